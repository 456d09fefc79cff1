/*
 * Builds the full-screen panel of received rewards: a dark backdrop, turning rays, confetti, a
 * title, a hint and the places for the rewards. Each entry of ROWS becomes a hidden layout node
 * with numbered empty places, and CommonReward gets their common parent together with the prefab
 * for a single reward. The clips for coming, clearing and going address the panel's children by
 * name, so clips and tree have to change together.
 */
import type { FrameName } from '../../engine/frames.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import type { Clip } from '../../engine/motion/Clip.ts';
import { fadeIn, fadeOut, on, pop, slideIn, spin, together, vanish } from '../../engine/motion/clips.ts';
import { burst, type ParticleData, Particles } from '../../engine/motion/Particles.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import { ScreenButton } from '../../ui/buttons/ScreenButton.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { layer, whole } from '../../ui/widgets/layer.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { text } from '../../ui/widgets/text.ts';
import { CommonReward } from './CommonReward.ts';
import item from './common_reward_item.prefab.ts';

/** how many rewards stand in each row, by their number */
const ROWS = [[1], [2], [3], [2, 2], [3, 2], [3, 3], [2, 3, 2], [3, 2, 3], [3, 3, 3], [3, 4, 3]];
const ROW_HEIGHT = 270;
const WIDTH = 780;

/**
 * Turns one entry of ROWS into a node named after its total: [3, 2] gives layout_5 with thing1 to
 * thing5, numbered from left to right and row by row. Two entries with the same total would get
 * the same name.
 */
function layout(rows: readonly number[]): Node {
  const places = rows.flatMap((count, row) => {
    // Up to two in a row stand 270 apart; more share the width, so three stand 260 apart and four
    // 195.
    const step = Math.min(270, WIDTH / count);
    // Both axes are centred on 0. Four in a row have x from -292.5 to 292.5, and three rows have y
    // at 270, 0 and -270.
    return Array.from({ length: count }, (_, i) => ({
      x: (i - (count - 1) / 2) * step,
      y: ((rows.length - 1) / 2 - row) * ROW_HEIGHT,
    }));
  });
  return node(
    `layout_${places.length}`,
    { size: [WIDTH, rows.length * ROW_HEIGHT], active: false },
    places.map((place, i) => node(`thing${i + 1}`, place)),
  );
}

const CONFETTI: readonly FrameName[] = ['confetti/strip', 'confetti/curl', 'confetti/disc', 'confetti/star'];
const COLORS = [0xff8d84, 0xffc94a, 0x6cc93f, 0x8fd3f4, 0xb98af2, 0xffffff];

/** Confetti from both lower corners towards the middle. */
const cannon = (side: -1 | 1) => {
  // The right range mirrors the left one about the vertical: 180 - 84 = 96 and 180 - 58 = 122.
  const aim = side < 0 ? ([58, 84] as const) : ([96, 122] as const);
  const data: ParticleData = burst({
    count: 13,
    colors: COLORS,
    direction: aim,
    speed: [1100, 2300],
    drag: 0.72,
    gravity: 620,
    life: [1.6, 2.8],
    scale: [0.8, 1.5],
    shrink: 0.8,
    spin: [-360, 360],
  });
  // One emitter for each of the four shapes, all with the same data, so a side throws 4 × 13 = 52
  // pieces.
  return node(
    side < 0 ? 'left' : 'right',
    { x: side * 420, y: -620 },
    CONFETTI.map((frame) => node(frame, {}, [make(Particles, { data, frame })])),
  );
};

/**
 * The name stands after the spread so that it replaces any name that the combined clip brings
 * along.
 */
const come: Clip = {
  ...together(on('sp_bg', fadeIn(0.45)), on('light', pop(0.45)), on('title', slideIn('top', 0.45, 260))),
  name: 'in',
};
/** lets the counters be seen that the rewards fly to */
const clear: Clip = {
  ...together(on('sp_bg', fadeOut(0.35)), on('light', fadeOut(0.35)), on('title', vanish(0.3))),
  name: 'clear',
};
const go: Clip = { ...fadeOut(0.25), name: 'out' };

/** What the player has received, over everything; a tap anywhere takes it. */
export default prefab(() => {
  // All ten layouts are built at once and start inactive, so nothing shows until one of them is
  // switched on.
  const boxContent = node('box_content', {}, ROWS.map(layout));
  const hint = text(i18nKeys.COMMON_CLICK_ANYWHERE_TO_CONTINUE, {
    fontSize: 36,
    color: colors.white,
    outline: colors.violet,
  });
  const hintNode = node('hint', {}, hint);
  // Kept in a constant because it is used twice: as the picture in the title and as the spTitle of
  // CommonReward.
  const emblem = picture('reward/starbox');
  const title = node('title', {}, [
    node('sp_title', { y: 100, size: [170, 170] }, [emblem]),
    node('ribbon', { size: [560, 118] }, [sliced('reward/ribbon-gold')]),
    node('words', { y: 12, size: [400, 70] }, [
      text(i18nKeys.COMMON_REWARD_TITLE, {
        fontSize: 52,
        color: colors.white,
        outline: 0x9a4a08,
        overflow: 'shrink',
      }),
    ]),
  ]);
  const anim = make(Animation, { clips: { in: come, out: go, clear } });
  return layer('common_rewards', [
    make(CommonReward, { boxContent, title, hintNode, spTitle: emblem, commonRewardItemPrefab: item, anim }),
    anim,
    make(ScreenButton),
    make(BlockInput),
    node('sp_bg', {}, [whole(), Object.assign(sliced('ui/white'), { color: 0x1d0a3a, alpha: 222 })]),
    node('light', {}, [
      node('rays', { size: [1700, 1700], opacity: 120 }, [
        make(Sprite, { frame: 'reward/rays', color: 0xd08bff }),
        make(Animation, { clips: { spin: spin(26) }, playOnLoad: true }),
      ]),
      node('glow', { size: [1300, 1300], opacity: 150 }, [make(Sprite, { frame: 'effect/glow', color: 0xa24dff })]),
    ]),
    node('lihua', {}, [cannon(-1), cannon(1)]),
    boxContent,
    title,
    hintNode,
  ]);
});
