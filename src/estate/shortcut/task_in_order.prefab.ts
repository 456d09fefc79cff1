import '../../engine/frames/estate.gen.ts';
import '../../engine/frames/orders.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { breathe, pop } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { PathSprite } from '../../ui/pictures/PathSprite.ts';
import { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import { captionLook } from '../../ui/widgets/button.ts';
import { sliced } from '../../ui/widgets/panel.ts';
import { text } from '../../ui/widgets/text.ts';
import { TaskInOrderHandler } from './TaskInOrderHandler.ts';

/** as high as the cards of the orders, beside which it hangs */
const size = [170, 200] as const;
const PICTURE = 130;

export default prefab(() => {
  const taskIcon = make(Sprite);
  const taskBubble = make(ButtonFixed);
  const handler = make(TaskInOrderHandler, { taskIcon, taskBubble, default: 'icon/build' });
  return node('task_in_order', { size, anchor: [0, 0.5] }, [
    handler,
    node('bubble', { x: size[0] / 2, size }, [
      taskBubble,
      make(Animation, { clips: { pop: pop(0.35) }, playOnLoad: true }),
      node('card', { y: 10, size: [160, 160] }, [sliced('order/card_ready')]),
      node('unit', { y: 22 }, [
        taskIcon,
        make(SizeLimitedScaler, { limitedWidth: PICTURE, limitedHeight: PICTURE }),
        make(PathSprite),
        make(Animation, { clips: { breathe: breathe(1.6, 1.06) }, playOnLoad: true }),
      ]),
      node('build', { y: -75, size: [150, 62] }, [
        sliced('ui/button_green'),
        node('caption', { y: 4, size: [124, 42] }, text(i18nKeys.ESTATE_BUILD, captionLook('green', 30))),
      ]),
    ]),
  ]);
});
