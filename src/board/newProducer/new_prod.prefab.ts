/*
 * Builds the popup that presents a producer, and the cell prefab for its row of products. Sprites,
 * labels, animations and the list are made first, then both handed to the components that work
 * with them and hung into the node tree, so one instance serves both ends. NewProdPop at the root
 * receives the parts of the whole popup, while NewProdThing receives the picture and the two
 * progress rows. A part that is replaced must therefore change in both places.
 */
import { Mask } from '../../engine/Mask.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { pulse, spin } from '../../engine/motion/clips.ts';
import { burst, Particles } from '../../engine/motion/Particles.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { TextKey } from '../../ui/i18n/languages.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { ScrollViewHelperResize } from '../../ui/scroll/ScrollViewHelperResize.ts';
import { button, buttonSize, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { NewProdList } from './NewProdList.ts';
import { NewProdListThing } from './NewProdListThing.ts';
import { NewProdPop } from './NewProdPop.ts';
import { NewProdThing } from './NewProdThing.ts';

const CELL = 140;
const sparkle = burst({
  count: 26,
  colors: [0xffe27a, 0xffffff, 0xd9a6ff],
  speed: [300, 820],
  life: [0.6, 1.2],
  scale: [0.4, 1],
  radius: 90,
});

/** A mark in the corner of a cell. */
const mark = (name: string, color: 'red' | 'green', words: string) =>
  node(name, { x: 36, y: 56, size: [86, 70], scale: 0.72 }, [
    sliced(`ui/button_${color}`),
    node('word', { y: 4, size: [70, 40] }, label(words, captionLook(color, 32))),
  ]);

const item = prefab(() => {
  const thing = make(Sprite);
  // The background is a square of 140 in a cell 168 high. Measured from the centre it ends at 70
  // and the cell at 84, which leaves room for the marks: at y 56 and 70 × 0.72 = 50.4 high, they
  // reach 81.2.
  const bg = node('bg', { size: [CELL, CELL] }, [sliced('ui/cell')]);
  // Both marks sit on the same spot and would cover each other if shown together, so
  // NewProdListThing is given both.
  const [newThing, up] = [mark('new', 'red', textOf(['新', 'NEW'])), mark('up', 'green', textOf(['升', 'UP']))];
  return node('product', { size: [CELL, 168] }, [
    make(NewProdListThing, { thing, bg, newThing, up }),
    bg,
    node('icon', { y: 4, size: [104, 104] }, [thing]),
    newThing,
    up,
  ]);
});

/** Something that is better than before. */
const progress = (name: string, y: number, key: TextKey) =>
  node(name, { x: 0, y, size: [360, 64] }, [
    sliced('ui/pill'),
    node('caption', { x: -24, size: [260, 44] }, text(key, { fontSize: 30, color: colors.white, overflow: 'shrink' })),
    Object.assign(node('up', { x: 140, size: [26, 36] }, [make(Sprite, { frame: 'ui/arrow', color: 0x9df06a })]), {
      angle: -90,
    }),
  ]);

export default prefab(() => {
  const icon = make(Sprite);
  // The two rows lie 74 apart and are 64 high, which leaves 10 between them.
  const countUp = progress('holds_more', -4, i18nKeys.NEW_PROD_CONTENT);
  const timeDown = progress('faster', -78, i18nKeys.NEW_PROD_RECOVER);
  const thing = make(NewProdThing, { thing: icon, countUp, timeDown });
  const thingName = label('', { fontSize: 54, color: colors.white, outline: colors.violet, overflow: 'shrink' });
  const thingLevel = label('', { fontSize: 40, color: 0xffe27a, outline: colors.violet });
  const lightAnim = make(Animation, { clips: { turn: spin(16) } });
  const starAnim = make(Animation, { clips: { swell: pulse(1.8, 1.05) } });
  // The width starts at 0 and is left to the growing layout. With cells of 140, gaps of 14 and 24
  // at either end, five products take 804 of the view's 810; six take 958 and have to be scrolled.
  const content = node('products', { size: [0, 168] }, [
    make(Layout, { kind: 'row', gap: 14, grows: true, padding: { left: 24, right: 24, top: 0, bottom: 0 } }),
  ]);
  const list = make(NewProdList, { item });
  content.attach(list);
  // The content hangs below the mask to be cut off at the view's edges, while the ScrollView one
  // node higher holds the same content node.
  const view = node('view', { size: [810, 190] }, [make(Mask), content]);
  const resizer = make(ScrollViewHelperResize, { nodeList: [view] });
  const closeBtn = button(
    'close',
    { y: -540, color: 'green', size: buttonSize.large },
    text(i18nKeys.COMMON_CONFIRM, captionLook('green', 40)),
  );
  // The button goes to the popup as a component, and its node is added again as the last child,
  // which is what puts it into the tree.
  return node('new_prod', { size: [810, 1300] }, [
    make(NewProdPop, {
      closeBtn,
      list,
      resizer,
      thing,
      lightAnim,
      starAnim,
      thingName,
      thingLevel,
    }),
    node('rays', { y: 250, size: [1500, 1500], opacity: 130 }, [
      make(Sprite, { frame: 'reward/rays', color: 0xe0a8ff }),
      lightAnim,
    ]),
    node('glow', { y: 250, size: [820, 820], opacity: 170 }, [make(Sprite, { frame: 'effect/glow', color: 0xffd9ff })]),
    node('sparks', { y: 250 }, [make(Particles, { data: sparkle, frame: 'effect/spark' })]),
    node('name', { y: 560, size: [720, 76] }, thingName),
    node('level', { y: 492 }, thingLevel),
    node('producer', { y: 250 }, [thing, node('icon', { y: 20, size: [320, 320] }, [icon, starAnim])]),
    node('progress', { y: 46 }, [countUp, timeDown]),
    node(
      'title',
      { y: -120 },
      text(i18nKeys.NEW_PROD_PROBABILITY, { fontSize: 36, color: colors.white, outline: colors.violet }),
    ),
    node('list', { y: -250, size: [810, 190] }, [
      make(ScrollView, { content, horizontal: true, vertical: false }),
      resizer,
      view,
    ]),
    closeBtn.node,
  ]);
});
