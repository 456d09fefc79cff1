import '../../engine/frames/activities.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { jump } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { CountDown } from '../../ui/progress/CountDown.ts';
import { captionLook } from '../../ui/widgets/button.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { BingoEntrance } from './BingoEntrance.ts';

const size = [144, 170] as const;
const FOOT = { y: -52, size: [136, 56] } as const;

/** Beside the order bar: the way to the bingo, with the time that is left or a call to claim something. */
export default prefab(() => {
  const btn = make(ButtonFixed);
  const btn_ani = make(Animation, { clips: { anim_renwuanniu_001_in: jump(0.6, 24) } });
  const time = label('', { fontSize: 26, overflow: 'shrink' });
  const countDown = make(CountDown, { lbl: time });
  node('time', FOOT, [countDown, sliced('ui/pill'), node('left', { size: [116, 36] }, time)]);
  const claim = node('claim', FOOT, [
    sliced('ui/button_green'),
    node('caption', { y: 3, size: [112, 38] }, text(i18nKeys.COMMON_CLAIM, captionLook('green', 28))),
  ]);
  return node('bingo_entrance', { size }, [
    make(BingoEntrance, { btn, claim, countDown, btn_ani }),
    node('button', { size }, [
      btn,
      btn_ani,
      node('icon', { y: 22, size: [124, 124] }, [picture('hud/bingo')]),
      countDown.node,
      claim,
    ]),
  ]);
});
