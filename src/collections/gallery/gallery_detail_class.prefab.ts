import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { GalleryDetailClass } from './GalleryDetailClass.ts';
import { GalleryDetailElement } from './GalleryDetailElement.ts';
import { GalleryDetailLine } from './GalleryDetailLine.ts';

const PITCH = 176;
const CELL = 150;
const WIDTH = 4 * PITCH;

function element(k: number): GalleryDetailElement {
  const thing = make(Sprite);
  const level = label('', { fontSize: 26, color: colors.white, outline: colors.brown, align: 'right' });
  const info = make(ButtonFixed);
  const reward = make(RewardItem, { thing, count: level, countFormat: 'Lv.{0}', info });
  const property = make(Sprite);
  const amount = label('', { fontSize: 32, color: colors.white, outline: 0x2c6d14, align: 'left' });
  const prop = make(RewardItem, { property, count: amount, countFormat: '+{0}' });
  const getBtn = make(ButtonFixed);
  const rewawrdNode = node('claim', { y: -74, size: [150, 66] }, [
    getBtn,
    sliced('ui/button_green'),
    node('prop', { x: -28, y: 5, size: [44, 44] }, [prop, property]),
    node('amount', { x: 0, y: 5, anchor: [0, 0.5] }, amount),
  ]);
  const arrow = k
    ? node('arrow', { x: (k - 2) * PITCH, y: 26, size: [22, 32] }, [
        Object.assign(picture('ui/arrow'), { color: 0xd99a5b }),
      ])
    : null;
  if (arrow) arrow.scaleX = -1;
  const made = make(GalleryDetailElement, { reward, arrow, thing, rewawrdNode, getBtn, prop });
  node(`thing${k}`, { x: (k - 1.5) * PITCH, size: [PITCH, 220] }, [
    made,
    // the whole cell leads to the book
    node('cell', { y: 26 }, [
      reward,
      node('info', { size: [CELL, CELL] }, [
        info,
        sliced('ui/cell'),
        node('picture', { y: 6, size: [108, 108] }, [thing]),
        node('level', { x: CELL / 2 - 12, y: 24 - CELL / 2, anchor: [1, 0.5] }, level),
      ]),
    ]),
    rewawrdNode,
  ]);
  return made;
}

const linePf = prefab(() => {
  const elems = [0, 1, 2, 3].map(element);
  return node('line', { size: [WIDTH, 220] }, [
    make(GalleryDetailLine, { elems }),
    node('things', {}, [...elems.map((made) => made.node), ...elems.flatMap(({ arrow }) => arrow ?? [])]),
  ]);
});

export default prefab(() => {
  const title = label('', { fontSize: 32, color: colors.white, overflow: 'shrink' });
  const container = node('lines', { size: [WIDTH, 0] }, [make(Layout, { grows: true })]);
  return node('gallery_detail_class', { size: [WIDTH, 0] }, [
    make(Layout, { gap: 8, grows: true }),
    make(GalleryDetailClass, { title, container, linePf }),
    node('heading', { size: [420, 58] }, [sliced('ui/pill'), node('name', { y: 1, size: [370, 46] }, title)]),
    container,
  ]);
});
