import { Animation } from '../../engine/motion/Animation.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { BingoLotteryLineReward } from './BingoLotteryLineReward.ts';
import { prizeLight, unlocking } from './cardClips.ts';
import { bareReward } from './parts.ts';
import { twoLooks } from './twoLooks.ts';

const size = [112, 112] as const;

/** What stands at the end of a line of the bingo card. */
export default prefab(() => {
  const { either, host } = twoLooks();
  const rewardItem = bareReward('reward_item', 88);
  const bgNodes = (['bingo/plate_1', 'bingo/plate_2', 'bingo/plate_3'] as const).map((frame) =>
    node('plate', { size }, [picture(frame)]),
  );
  const cover = node('cover', { size }, either(['bingo/veil_1', 'bingo/veil_2']));
  const lock = node('lock', { x: 41, y: 37, scale: 0.6, size: [66, 72] }, [picture('ui/padlock')]);
  const skeleton = make(Skeleton, { data: prizeLight });
  const anim = make(Animation, { clips: { open: unlocking } });
  return node('line_reward', { size }, [
    make(BingoLotteryLineReward, { rewardItem, lock, bgNodes, cover, anim, skeleton, host }),
    anim,
    host,
    node('light', { active: false }, [skeleton]),
    ...bgNodes,
    rewardItem.node,
    cover,
    lock,
  ]);
});
