import '../../engine/frames/activities.gen.ts';
import '../../engine/frames/jigsaw.gen.ts';
import { Mask } from '../../engine/Mask.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { clip, endless, jump, on, pop, pulse, slideIn, together } from '../../engine/motion/clips.ts';
import { glitter, Particles } from '../../engine/motion/Particles.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { PageView } from '../../engine/ui/PageView.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { ButtonPageView } from '../../ui/buttons/ButtonPageView.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { button, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { bodyLook, inset, panel, picture, sliced, titleLook } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { JigsawChipKeeper } from './JigsawChipKeeper.ts';
import { JigsawFragment } from './JigsawFragment.ts';
import { JigsawFragmentKeeper } from './JigsawFragmentKeeper.ts';
import { JigsawPop } from './JigsawPop.ts';
import { JigsawRewardPreview } from './JigsawRewardPreview.ts';
import { JigsawUseWild } from './JigsawUseWild.ts';
import { JigsawWildBtn } from './JigsawWildBtn.ts';
import popPf from './jigsaw_use.prefab.ts';
import { chip, PIECE, PLACE, pieceNumber } from './pieceParts.ts';

const size = [770, 1240] as const;
const FRAME = 3 * PLACE + 28;
const MIDDLE = 168;
const INVENTORY = -262;
const CELL = [114, 150] as const;
/** of the pieces' pictures */
const SMALL = 0.42;
const [PAGES, A_PAGE] = [2, 5];
const PAGE = [A_PAGE * CELL[0] + 4 * 4, 158] as const;
/** between two pages, or the locks of one's pieces would show on the other */
const APART = 50;

const places = Array.from({ length: 9 }, (_, i) => [((i % 3) - 1) * PLACE, (1 - Math.floor(i / 3)) * PLACE] as const);

function fragment(id: number) {
  const bg = make(Sprite, { frame: 'jigsaw/joker' });
  const idLbl = pieceNumber('number', 40, { x: -34, y: 44 });
  const countLbl = label('0', { fontSize: 32, color: colors.white, outline: colors.brown });
  const marks = [
    node('new', { x: 40, y: 50, active: false }, [picture('ui/dot')]),
    node('heart', { x: 40, y: 50, size: [40, 40], active: false }, [picture('jigsaw/heart')]),
  ] as const;
  const side = id ? PIECE * SMALL : 110;
  const anim = make(Animation, {
    clips: {
      anim_pingtu_wannengka_fly: on(
        'picture',
        clip('flies', 0.55, {
          scale: [
            [0, 1],
            [0.3, 1.25, 'quadOut'],
            [1, id ? 1 / SMALL : 1.6, 'quadIn'],
          ],
        }),
      ),
    },
  });
  const countNode = node('count', { x: 34, y: -52 }, countLbl);
  const labelNode = node('labels', {}, [idLbl.node, ...marks]);
  return node(`piece${id}`, { size: CELL }, [
    make(ButtonFixed),
    make(JigsawFragment, {
      idLbl,
      countLbl,
      bg,
      new: marks[0],
      heart: marks[1],
      anim,
      countNode,
      labelNode,
    }),
    anim,
    node('picture', { y: 2, size: [side, side] }, [bg]),
    labelNode,
    countNode,
  ]);
}

function inventory() {
  const pages = Array.from({ length: PAGES }, (_, page) =>
    node(`page${page}`, { size: PAGE }, [
      make(Layout, { kind: 'row', gap: 4 }),
      ...Array.from({ length: A_PAGE }, (_, i) => fragment(page * A_PAGE + i)),
    ]),
  );
  const anim = make(Animation, { clips: { in: slideIn('right', 0.4, 200) } });
  const fragKeeper = make(JigsawFragmentKeeper, { anim });
  const content = node('pages', { size: [PAGES * PAGE[0] + APART, PAGE[1]] }, [
    fragKeeper,
    make(Layout, { kind: 'row', gap: APART }),
    ...pages,
  ]);
  const view = make(PageView, { content });
  const arrow = (name: string, x: number, scaleX: number) => {
    const made = make(ButtonFixed);
    const sign = node('arrow', { size: [22, 32] }, [Object.assign(picture('ui/arrow'), { color: 0xb3622b })]);
    sign.scaleX = scaleX;
    node(name, { x, size: [64, 64] }, [made, picture('ui/knob'), sign]);
    return made;
  };
  const [left, right] = [arrow('left', -324, 1), arrow('right', 324, -1)];
  const pageview = make(ButtonPageView, { left, right, pageview: view });
  const made = inset('inventory', { y: INVENTORY, size: [690, 180] }, [
    pageview,
    anim,
    node('window', { size: PAGE }, [view, make(Mask), content]),
    left.node,
    right.node,
  ]);
  return { node: made, fragKeeper, pageview };
}

/** The box of a finished picture, and what it holds. */
function giftBox(words: Node) {
  const btn = make(ButtonFixed);
  const spine = make(Skeleton, {
    data: { animations: { in: on('box', pop(0.5)), jump: on('box', endless(jump(0.9, 24))) } },
  });
  const get = button(
    'claim',
    { x: 326, size: [340, 112], color: 'green' },
    text(i18nKeys.COMMON_CLAIM, captionLook('green', 44)),
  );
  get.node.attach(make(Animation, { clips: { waits: pulse(1.1, 1.06) }, playOnLoad: true }));
  const partical = node('glitter', { active: false }, [
    make(Particles, { data: glitter({ radius: 80 }), frame: 'effect/spark' }),
  ]);
  const close = closeButton();
  Object.assign(close.node, { x: 286, y: 66, scale: 0.85 });
  const content = node('rewards', { y: -18, size: [0, 120] }, [make(Layout, { kind: 'row', gap: 14, grows: true })]);
  const preview = node('preview', { x: 236, y: 182, size: [600, 220], active: false }, [
    make(BlockInput),
    make(Animation, { clips: { pop: pop(0.2) }, playOnLoad: true }),
    sliced('ui/panel'),
    node('title', { y: 70, size: [480, 40] }, text(i18nKeys.JIGSAW_BOX_TITLE, { ...bodyLook, fontSize: 32 })),
    content,
    close.node,
  ]);
  const rewardPf = prefab(() => smallRewardItem('reward', { size: [120, 120] }).node);
  const made = make(JigsawRewardPreview, { btn, get, words, close, preview, content, spine, partical, rewardPf });
  const box = () => node('box', { size: [150, 150] }, [picture('jigsaw/box')]);
  return node('gift_box', { x: -262 }, [
    made,
    node('closed', { size: [150, 150] }, [btn, box()]),
    node('waiting', { active: false }, [spine, box(), get.node]),
    partical,
    preview,
  ]);
}

function joker() {
  const btns = places.map(([x, y], i) => {
    const made = make(JigsawWildBtn);
    node(`place${i + 1}`, { x, y, size: [PLACE - 12, PLACE - 12] }, [
      made,
      node('glow', { size: [PLACE - 16, PLACE - 16] }, [
        sliced('ui/selected'),
        make(Animation, { clips: { waits: pulse(1, 1.05) }, playOnLoad: true }),
      ]),
    ]);
    return made;
  });
  const close = closeButton();
  Object.assign(close.node, { x: 320, y: INVENTORY - MIDDLE + 54 });
  return node('joker', { y: MIDDLE, active: false }, [
    make(JigsawUseWild, { close, btns }),
    ...btns.map((made) => made.node),
    node('prompt', { y: INVENTORY - MIDDLE, size: [700, 190] }, [
      make(BlockInput),
      sliced('ui/panel'),
      node('joker', { x: -262, size: [120, 120] }, [picture('jigsaw/joker')]),
      node('words', { x: 56, size: [470, 100] }, [
        text(i18nKeys.JIGSAW_CHOOSE_POSITION_MSG, { ...bodyLook, fontSize: 36, wrap: 470, overflow: 'shrink' }),
      ]),
    ]),
    close.node,
  ]);
}

export default prefab(() => {
  const closeBtn = closeButton();
  const chips = places.map(([x, y], i) => chip(`place${i + 1}`, x, y));
  const chipKeeper = make(JigsawChipKeeper, { chips });
  const pieces = inventory();
  const wild = joker();
  const pill = { fontSize: 28, color: colors.white, overflow: 'shrink' } as const;
  const cd = label('', pill);
  const [count, most] = [label('0', bodyLook), label('0', bodyLook)];
  const how = text(i18nKeys.JIGSAW_BOX_MSG, { ...bodyLook, fontSize: 31, wrap: 450, overflow: 'shrink' });
  const words = node('words', { x: 66 }, [
    node('how', { y: 28, size: [450, 84] }, how),
    node('today', { x: -50, y: -48 }, text(i18nKeys.JIGSAW_TODAY, { ...bodyLook, color: colors.soft })),
    node('count', { x: 24, y: -48 }, count),
    node('of', { x: 46, y: -48 }, label('/', bodyLook)),
    node('most', { x: 68, y: -48 }, most),
  ]);
  const box = giftBox(words);
  const [info, history] = [make(ButtonFixed), make(ButtonFixed)];
  const btnAnim = make(Animation, {
    clips: { in: together(on('time', pop(0.3)), on('history', pop(0.35)), on('info', pop(0.4))) },
  });
  const popNode = node('menu', { y: INVENTORY + 240 });
  const subContextView = node('friends', { x: 296, y: 520, size: [44, 44] });
  return node('jigsaw', { size }, [
    make(JigsawPop, {
      closeBtn,
      chipKeeper,
      fragKeeper: pieces.fragKeeper,
      pageview: pieces.pageview,
      info,
      history,
      useWild: wild.getComponent(JigsawUseWild)!,
      preview: box.getComponent(JigsawRewardPreview)!,
      cd,
      how,
      rewardCount: count,
      maxRewardCount: most,
      btnAnim,
      popNode,
      popPf,
      subContextView,
    }),
    panel({ size, title: text(i18nKeys.JIGSAW_TITLE, titleLook), closeBtn }, [
      inset('picture', { y: MIDDLE, size: [FRAME, FRAME] }, [chipKeeper, ...chips.map((made) => made.node)]),
      pieces.node,
      inset('reward', { y: -470, size: [690, 176] }, [words, box]),
      wild,
      popNode,
      node('buttons', {}, [
        btnAnim,
        node('time', { x: -232, y: 522, size: [210, 52] }, [
          sliced('ui/pill'),
          node('clock', { x: -76, size: [40, 40] }, [picture('icon/clock')]),
          node('left', { x: 20, size: [140, 38] }, cd),
        ]),
        node('history', { x: 226, y: 522, size: [58, 58] }, [history, picture('hud/invite')]),
        subContextView,
        node('info', { x: 306, y: 522, size: [56, 56] }, [info, picture('ui/info')]),
      ]),
    ]),
  ]);
});
