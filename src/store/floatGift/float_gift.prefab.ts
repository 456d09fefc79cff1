import '../../engine/frames/activities.gen.ts';
import '../../engine/frames/store.gen.ts';
import { Mask } from '../../engine/Mask.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { panel, picture, sliced, titleLook } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { rewardItemNode } from '../../wallet/rewards/rewardItemParts.ts';
import { videoButton } from '../adverts/advertCells.ts';
import { FloatGiftView } from './FloatGiftView.ts';

const size = [680, 820] as const;
const MOST = 3;

export default prefab(() => {
  const closeBtn = closeButton();
  const items = Array.from({ length: MOST }, (_, i) => rewardItemNode(`reward_${i}`, RewardItem));
  const { button, caption } = videoButton('claim', { y: -296, size: [340, 116] });
  caption.text = textOf(['看影片领取', 'Watch & Claim']);
  const time = label('', { fontSize: 30 });
  const tips = label('', { fontSize: 27, color: colors.brown, wrap: 560, overflow: 'shrink' });
  return node('float_gift', { size }, [
    make(FloatGiftView, {
      closeBtn,
      btnClaim: button,
      tipsLabel: tips,
      cdLabel: time,
      rewardItems: items.map((item) => item.getComponent(RewardItem)!),
    }),
    panel({ size, title: label(textOf(['天降礼物', 'Flying Gift']), titleLook), closeBtn }, [
      node('scenery', { y: 180, size: [624, 330] }, [
        make(Mask),
        node('stage', { size: [624, 374] }, [picture('activity/adverts-far')]),
        node('balloon', { x: 14, y: 84, size: [190, 190] }, [picture('float_gift/balloon')]),
        node('box', { y: -70, size: [170, 170] }, [picture('float_gift/box')]),
      ]),
      node('time', { x: 210, y: 46, size: [160, 50] }, [
        sliced('ui/pill'),
        node('clock', { x: -52, size: [38, 38] }, [picture('icon/clock')]),
        node('text', { x: 16 }, time),
      ]),
      node('rewards', { y: -80, size: [0, 150] }, [make(Layout, { kind: 'row', gap: 26, grows: true }), ...items]),
      node('tips', { y: -212, size: [580, 64] }, tips),
      button.node,
    ]),
  ]);
});
