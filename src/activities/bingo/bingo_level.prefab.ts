import { Animation } from '../../engine/motion/Animation.ts';
import { pulse } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { BingoLotteryStepRewardItem } from './BingoLotteryStepRewardItem.ts';
import { bareReward } from './parts.ts';
import { twoLooks } from './twoLooks.ts';

const size = [124, 150] as const;

/** A level of the bingo: its reward, and below it the draws that it takes or the button that claims it. */
export default prefab(() => {
  const { either, host } = twoLooks();
  const rewardItem = bareReward('reward_item', 92);
  const lbProgress = label('', { fontSize: 34, outline: colors.brown });
  const btnClaim = button('claim', { y: -50, color: 'green', size: [124, 68] }, [
    text(i18nKeys.COMMON_CLAIM, captionLook('green', 28)),
  ]);
  btnClaim.node.attach(make(Animation, { clips: { pulse: pulse(1, 1.06) }, playOnLoad: true }));
  const done = node('done', { x: 30, y: 0, size: [56, 48] }, [picture('ui/check')]);
  return node('level', { size }, [
    make(BingoLotteryStepRewardItem, { rewardItem, btnClaim, lbProgress, done, host }),
    host,
    node('back', { y: 18, size: [108, 108] }, either(['bingo/face_1', 'bingo/face_2'])),
    node('reward', { y: 20 }, [rewardItem.node]),
    node('number', { y: -52 }, lbProgress),
    done,
    btnClaim.node,
  ]);
});
