/*
 * Builds the node tree of the book popup in code, with the two cell prefabs that BookPop fills for
 * levels and origins. Components are made first and then used twice: handed to BookPop or a cell's
 * handler as fields, and placed in the tree, so that the script works on the same objects that are
 * on the page. Texts about the thing start empty, while fixed captions come from i18nKeys.
 */
import { RichText } from '../../engine/Label.ts';
import { Mask } from '../../engine/Mask.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { button, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { bodyLook, inset, panel, picture, sliced, titleLook } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { BookPop } from './BookPop.ts';
import { BookProduceThingHandler } from './BookProduceThingHandler.ts';
import { BookThingHandler } from './BookThingHandler.ts';
import { thingNormal, thingProduce } from './details.ts';

/**
 * The y values further down run from 523 to -545, so they count from the middle of this height,
 * 630 either way.
 */
const size = [740, 1260] as const;
/**
 * Half of it is 52, so the level numbers at y -68 stand 16 below the cell's lower edge. BookPop's
 * row height has to leave room for them.
 */
const CELL = 104;
/**
 * Serves as the size of an origin's cell and as the height of the row that holds them, so the two
 * change together.
 */
const ORIGIN = 136;
const left = { align: 'left', overflow: 'shrink' } as const;

/** A level of the chain: its picture, and its number below. */
const book_thing = prefab(() => {
  const icon = make(Sprite);
  const DesBtn = make(ButtonFixed);
  const [curLevel, otherLevel] = [
    label('', { fontSize: 30, color: colors.violet }),
    label('', { fontSize: 26, color: colors.soft }),
  ];
  const frame = { size: [CELL, CELL] } as const;
  // Current and other are alternatives, each with a label of its own because size and colour
  // differ; BookThingHandler writes the level into both and shows one. The mark is 12 larger than
  // the frame, so it stands out by 6 on each side.
  const curGrid = node('current', {}, [
    node('frame', frame, [sliced('ui/cell')]),
    node('mark', { size: [CELL + 12, CELL + 12] }, [picture('ui/selected')]),
    node('level', { y: -68 }, curLevel),
  ]);
  const otherGrid = node('other', {}, [
    node('frame', frame, [sliced('ui/cell')]),
    node('level', { y: -68 }, otherLevel),
  ]);
  // Takes the place of the icon while the player has no entry for this level.
  const hide = node('hidden', {}, [node('question', { y: 2 }, label('?', { fontSize: 60, color: 0xd9b98b }))]);
  const add = node('producer', { x: 36, y: 36, size: [40, 40] }, [picture('ui/info')]);
  // The button belongs to the cell's own node, so the whole square takes the tap and not just the
  // picture.
  return node('book_thing', { size: [CELL, CELL] }, [
    make(BookThingHandler, {
      curGrid,
      otherGrid,
      icon,
      add,
      DesBtn,
      hide,
      curLevel,
      otherLevel,
    }),
    DesBtn,
    otherGrid,
    curGrid,
    node('icon', { y: 3, size: [80, 80] }, [icon]),
    hide,
    add,
  ]);
});

/**
 * The info picture here is no field of the handler, so it stays on, unlike the producer mark of a
 * level: an origin can be tapped whatever it is.
 */
const getByThing = prefab(() => {
  const icon = make(Sprite);
  const DesBtn = make(ButtonFixed);
  return node('origin', { size: [ORIGIN, ORIGIN] }, [
    make(BookProduceThingHandler, { icon, DesBtn }),
    DesBtn,
    sliced('ui/cell'),
    node('icon', { y: 4, size: [104, 104] }, [icon]),
    node('more', { x: 46, y: 46, size: [40, 40] }, [picture('ui/info')]),
  ]);
});

export default prefab(() => {
  const titleTxt = make(RichText, { fontSize: 42, color: colors.brown, overflow: 'shrink' });
  const descTxt = label('', { ...bodyLook, fontSize: 26, color: colors.soft, wrap: 640, overflow: 'shrink' });
  const cur_icon = make(Sprite);
  const cur_name = label('', { fontSize: 34, color: colors.brown, ...left });
  const cur_des = label('', { fontSize: 26, color: colors.brown, wrap: 470, ...left });

  // a little higher than its ground, since numbers stand below its cells
  const book_content = node('book_content', { y: 10, size: [656, 0] });
  // Starts with no width; the growing row layout widens it with its origins, and BookPop decides
  // by their number whether it scrolls.
  const getBy = node('get_by', { size: [0, ORIGIN] }, [make(Layout, { kind: 'row', gap: 16, grows: true })]);
  // Its content must be the node that BookPop fills with origins, or the scroll view would move
  // something else.
  const scroll = make(ScrollView, { content: getBy, horizontal: true, vertical: false });

  const goto = button(
    'goto',
    { x: 245, color: 'green', size: [150, 84] },
    text(i18nKeys.COMMON_GOTO, captionLook('green', 32)),
  );
  // Tip and button share this node, so BookPop hides both by switching off one.
  const go = node('go', { y: -545 }, [
    node('tip', { x: -75, size: [470, 70] }, text(i18nKeys.BOOK_LAYER_MORE_THING, { ...bodyLook, ...left, wrap: 470 })),
    goto.node,
  ]);

  const [thing_normal, thing_produce] = [thingNormal(), thingProduce()];
  // Leaves the detail only; closeBtn below is the one for the whole popup. In a detail of 690 by
  // 830 this position is 35 inside the right and the upper edge.
  const backBtn = closeButton();
  Object.assign(backBtn.node, { x: 310, y: 380 });
  // Holds both panels and their back button, and starts hidden until BookPop.showDetail picks a
  // panel.
  const thingDes = node('detail', { size: [690, 830], active: false }, [
    sliced('ui/panel'),
    make(BlockInput),
    thing_normal.node,
    thing_produce.node,
    backBtn.node,
  ]);
  const closeBtn = closeButton();

  // closeBtn goes to panel, which builds the frame, and again to BookPop as a field.
  const root = panel({ size, title: text(i18nKeys.BOOK_LAYER_POP_TITLE, titleLook), closeBtn }, [
    make(BookPop, {
      closeBtn,
      book_content,
      titleTxt,
      descTxt,
      thingDes,
      backBtn,
      thing_produce,
      thing_normal,
      getBy,
      scroll,
      getByThing,
      book_thing,
      cur_icon,
      cur_name,
      cur_des,
      goto,
      go,
    }),
    node('chain', { y: 523, size: [560, 52] }, [titleTxt]),
    node('about', { y: 459, size: [640, 70] }, descTxt),
    inset('current', { y: 319, size: [660, 176] }, [
      node('icon', { x: -240, size: [140, 140] }, [cur_icon]),
      node('name', { x: 72, y: 44, size: [470, 46] }, cur_name),
      node('text', { x: 72, y: -28, size: [470, 92] }, cur_des),
    ]),
    inset('levels', { y: -5, size: [660, 446] }),
    book_content,
    node('from', { y: -261 }, text(i18nKeys.BOOK_LAYER_THING_FROM, { fontSize: 32, color: colors.brown })),
    inset('origins', { y: -391, size: [660, 186] }, [scroll, node('view', { size: [620, 170] }, [make(Mask), getBy])]),
    go,
    thingDes,
  ]);
  // Named afterwards, as panel is called without a name.
  root.name = 'book';
  return root;
});
