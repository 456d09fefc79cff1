import '../../engine/frames/collections.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { numberBar } from '../../ui/widgets/bars.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { GalleryThingClass } from './GalleryThingClass.ts';
import { GalleryThingClassLine } from './GalleryThingClassLine.ts';

const CELL = [226, 316] as const;
const FRAME = [212, 204] as const;
const ABOVE = 50;

/** A group's picture hangs on the wall, with its name below. */
function tile(i: number): GalleryThingClass {
  const icon = make(Sprite);
  const classIcon = make(RewardItem, { thing: icon });
  const hung = (name: string, frame: 'gallery/frame' | 'gallery/frame_gold' | 'gallery/sheet') =>
    node(name, { size: FRAME }, [picture(frame)]);
  const [full, mask] = [hung('full', 'gallery/frame_gold'), hung('mask', 'gallery/sheet')];
  const detail = make(ButtonFixed, { pressedScale: 0.97 });
  const dot = node('red_dot', { x: -92, y: 126, size: [40, 40] }, [picture('ui/dot')]);
  const star = label('', { fontSize: 28, color: colors.white, outline: colors.brown, align: 'left' });
  const starNode = node('stars', { x: 66, y: 132, size: [98, 44] }, [
    sliced('ui/pill'),
    node('icon', { x: -28, y: 2, size: [46, 46] }, [picture('property/2-1')]),
    node('count', { x: -4, y: 1, anchor: [0, 0.5] }, star),
  ]);
  const className = label('', { fontSize: 27, color: colors.brown, overflow: 'shrink' });
  const progress = numberBar('progress', { y: -120, size: [180, 38] });
  const get = button('get', { y: -122, color: 'green', size: [180, 66] }, [
    text(i18nKeys.COMMON_CLAIM, captionLook('green', 30)),
  ]);
  const validNode = node('valid', { size: CELL }, [
    node('detail', { y: ABOVE, size: FRAME }, [
      detail,
      picture('gallery/frame'),
      full,
      node('icon', { y: -8, size: [112, 112] }, [classIcon, icon]),
      mask,
    ]),
    node('name', { y: -70, size: [214, 38] }, className),
    progress.node,
    get.node,
    starNode,
    dot,
  ]);
  const todoNode = node('todo', { size: CELL }, [
    node('frame', { y: ABOVE, size: FRAME, opacity: 110 }, [picture('gallery/frame')]),
    node('text', { y: ABOVE - 8, size: [140, 100] }, [
      label(textOf(['敬请期待', 'Coming soon']), { fontSize: 28, color: colors.soft, wrap: 140 }),
    ]),
  ]);
  const made = make(GalleryThingClass, {
    className,
    classIcon,
    progress,
    validNode,
    todoNode,
    mask,
    full,
    dot,
    detail,
    get,
    star,
    starNode,
  });
  node(`group${i}`, { x: (i - 1) * (CELL[0] + 8), size: CELL }, [made, validNode, todoNode]);
  return made;
}

export default prefab(() => {
  const thingClasses = [0, 1, 2].map(tile);
  return node('gallery_thing_class_line', { size: [706, CELL[1]] }, [
    make(GalleryThingClassLine, { thingClasses }),
    node(
      'groups',
      {},
      thingClasses.map((made) => made.node),
    ),
  ]);
});
