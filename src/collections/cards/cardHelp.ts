import '../../engine/frames/collections.gen.ts';
import { helpSteps } from '../../activities/shared/helpSteps.ts';

export const cardHelp = helpSteps(
  {
    picture: 'box_icon/kp_bx_02',
    words: ['打开卡牌宝箱，收集奶奶寄来的卡牌', "Open card boxes to collect Granny's pictures"],
  },
  { picture: 'card/star', words: ['每张新卡牌带来一颗星星和一份奖励', 'Each new card brings a star and a reward'] },
  { picture: 'icon/gift', words: ['集齐九张，领取整组大奖', 'All nine of a group bring its great prize'] },
);
