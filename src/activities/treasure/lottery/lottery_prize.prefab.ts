import '../../../engine/frames/activities.gen.ts';
import { make, node, prefab } from '../../../engine/prefab.ts';
import { Sprite } from '../../../engine/Sprite.ts';
import { ActTreasureLotteryTag } from '../../../net/schema/enums.ts';
import { smallRewardItem } from '../../../wallet/rewards/rewardItemParts.ts';
import { ActTreasureLotteryRewardItem } from './ActTreasureLotteryRewardItem.ts';

export const SIDE = 122;

export default prefab(() => {
  const spLabel = make(Sprite);
  const rewardItem = smallRewardItem('reward', { size: [SIDE, SIDE] });
  return node('lottery_prize', { size: [SIDE, SIDE] }, [
    make(ActTreasureLotteryRewardItem, {
      spLabel,
      rewardItem,
      tagImageConfig: [
        { tag: ActTreasureLotteryTag.ActTreasureLotteryTagRare, spriteFrame: 'treasure/rare' },
        { tag: ActTreasureLotteryTag.ActTreasureLotteryTagBest, spriteFrame: 'treasure/best' },
      ],
    }),
    rewardItem.node,
    node('mark', { x: 20 - SIDE / 2, y: SIDE / 2 - 20, size: [54, 54] }, [spLabel]),
  ]);
});
