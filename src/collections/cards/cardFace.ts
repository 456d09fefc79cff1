/*
 * Builds the node tree of a card and hands its parts to a `CardUI`, which later fills them from a
 * card's data. Everything that varies by card, such as texts, colours, stars and frame, is left
 * blank or at a default here. The order and names of the parts matter, because `CardUI` picks
 * frames and stars by index and the stack by card type.
 */
import '../../engine/frames/collections.gen.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import type { NodeProps } from '../../engine/Node.ts';
import { Outline } from '../../engine/Outline.ts';
import { make, node } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ViewStack } from '../../ui/views/ViewStack.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { CardAssetLoader } from './CardAssetLoader.ts';
import { CardUI } from './CardUI.ts';

export const CARD = [232, 312] as const;
const STARS = 5;

/** A card of 232 by 312. */
export function cardFace(name: string, props: NodeProps = {}): CardUI {
  const frame = (frame: FrameName) => node(frame, { size: CARD }, [picture(frame)]);
  // Position stands for stars: `CardUI` shows index `starNum - 1`, so a card with 3 stars gets
  // `card/frame3`. With 5 stars none of these four is shown.
  const frames = [frame('card/frame1'), frame('card/frame2'), frame('card/frame3'), frame('card/frame4')];
  const normal = node('normal', { size: CARD }, frames);
  const golden = frame('card/frame5');
  // The names are card types written as strings, since `CardUI` selects by `${attr.cardType}`;
  // another type needs an entry here.
  const viewStack = make(ViewStack, {
    viewStacks: [
      { name: '1', nodes: [normal] },
      { name: '2', nodes: [golden] },
    ],
  });

  const iconLoader = make(CardAssetLoader);
  // Measures 224 by 304, which leaves 4 on each side of the card's 232 by 312.
  const notGet = node('missing', { size: [224, 304] }, [
    Object.assign(sliced('ui/cell'), { color: 0xc9b2e8 }),
    node('outline', { size: CARD }, [picture('card/missing')]),
  ]);
  const nameBg = picture('card/ribbon');
  // Names differ in length, so a long one is made smaller to stay on the ribbon.
  const lbName = label('', { fontSize: 28, color: colors.white, overflow: 'shrink' });
  const nameOutLine = make(Outline, { color: colors.brown });
  // All five are built once, and `CardUI` switches on the first `starNum` of them.
  const stars = Array.from({ length: STARS }, (_, i) => node(`star${i}`, { size: [34, 34] }, [picture('card/star')]));
  const tagNew = node('new', { x: 92, y: 132, size: [72, 72] }, [picture('card/new')]);
  const more = label('', { fontSize: 26, color: colors.white, outline: colors.violet });
  const cardNumNode = node('more', { x: -84, y: 132, size: [76, 60] }, [
    picture('card/more'),
    node('count', { x: -4, y: -2 }, more),
  ]);
  const content = node('content', { size: CARD }, [
    viewStack,
    normal,
    golden,
    node('picture', { y: 40, size: [200, 200] }, [iconLoader]),
    notGet,
    node('ribbon', { y: -70, size: [236, 48] }, [
      nameBg,
      node('name', { y: 3, size: [186, 38] }, [lbName, nameOutLine]),
    ]),
    node('stars', { y: -112, size: [0, 34] }, [make(Layout, { kind: 'row', gap: 2, grows: true }), ...stars]),
    cardNumNode,
    tagNew,
  ]);
  // Starts switched off, so a new card shows its front until `setState` turns it over.
  const cardBack = node('back', { size: CARD, active: false }, [picture('card/back')]);
  const made = make(CardUI, {
    content,
    cardBack,
    iconLoader,
    notGet,
    tagNew,
    lbName,
    cardNumNode,
    lbCardNum: more,
    viewStack,
    frames,
    nameBg,
    nameOutLine,
    stars,
  });
  // `props` come after the size and can override it. The call also ties the component to its node,
  // so it has to happen before `made` is returned.
  node(name, { size: CARD, ...props }, [made, content, cardBack]);
  return made;
}
