import { RichText } from '../../engine/Label.ts';
import { Mask } from '../../engine/Mask.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { bodyLook, inset, panel, picture, sliced, titleLook } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { SpecialThingHandler } from './SpecialThingHandler.ts';
import { SpecialThingPop } from './SpecialThingPop.ts';

const size = [740, 1040] as const;
const LEVEL = 132;

const specialThingItem = prefab(() => {
  const icon = make(Sprite);
  const DesBtn = make(ButtonFixed);
  const [curLevel, otherLevel] = [
    label('', { fontSize: 32, color: colors.violet }),
    label('', { fontSize: 28, color: colors.soft }),
  ];
  const curGrid = node('current', {}, [
    node('mark', { y: 16, size: [LEVEL + 6, LEVEL + 6] }, [picture('ui/selected')]),
    node('level', { y: -72 }, curLevel),
  ]);
  const otherGrid = node('other', {}, [node('level', { y: -72 }, otherLevel)]);
  const arrows = Object.assign(
    node('arrow', { y: 88, size: [24, 34] }, [make(Sprite, { frame: 'ui/arrow', color: 0xff8f1f })]),
    { angle: 90 },
  );
  return node('level', { size: [LEVEL, 190] }, [
    make(SpecialThingHandler, {
      curGrid,
      otherGrid,
      arrows,
      icon,
      DesBtn,
      curLevel,
      otherLevel,
    }),
    DesBtn,
    node('frame', { y: 16, size: [LEVEL - 8, LEVEL - 8] }, [sliced('ui/cell')]),
    node('icon', { y: 19, size: [96, 96] }, [icon]),
    otherGrid,
    curGrid,
    arrows,
  ]);
});

const item = prefab(() =>
  node('product', { size: [146, 210] }, [
    node('frame', { y: 30, size: [126, 126] }, [sliced('ui/cell')]),
    node('icon', { y: 34, size: [92, 92] }, [make(Sprite)]),
    node(
      'name',
      { y: -68, size: [150, 56] },
      label('', { fontSize: 24, lineHeight: 27, wrap: 150, color: colors.brown, overflow: 'shrink' }),
    ),
    node('level', { x: 40, y: -16 }, label('', { fontSize: 28, outline: colors.brown })),
  ]),
);

export default prefab(() => {
  const title = make(RichText, titleLook);
  const thingDes = label('', { ...bodyLook, wrap: 630, overflow: 'shrink' });
  const specialThingsContent = node('levels', { size: [0, 190] }, [
    make(Layout, { kind: 'row', gap: 12, grows: true }),
  ]);
  const specialThingsScroll = make(ScrollView, { content: specialThingsContent, horizontal: true, vertical: false });
  const contentItem = node('products', { y: -225, size: [640, 0] });
  const closeBtn = closeButton();
  const root = panel({ size, title, closeBtn }, [
    make(SpecialThingPop, {
      closeBtn,
      item,
      title,
      thingDes,
      specialThingsContent,
      specialThingsScroll,
      contentItem,
      specialThingItem,
    }),
    node('text', { y: 388, size: [640, 84] }, thingDes),
    inset('levels', { y: 216, size: [670, 220] }, [
      specialThingsScroll,
      node('view', { size: [640, 214] }, [make(Mask), specialThingsContent]),
    ]),
    node('brings', { y: 66 }, label(textOf(['可以得到', 'What it brings']), { fontSize: 32, color: colors.brown })),
    inset('products_back', { y: -228, size: [670, 524] }),
    contentItem,
  ]);
  root.name = 'special_thing';
  return root;
});
