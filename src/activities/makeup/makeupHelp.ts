import '../../engine/frames/activities.gen.ts';
import { helpSteps } from '../shared/helpSteps.ts';

export const makeupHelp = helpSteps(
  { picture: 'hud/makeup', words: ['在活动棋盘上完成客人的订单', "Serve the guests on the event's board"] },
  { picture: 'hud/pass', words: ['订单带来积分，积分升等级', 'Their points raise the level of your pass'] },
  {
    picture: 'icon/gift',
    words: ['每级都有奖励，满级后还能积攒宝箱', 'Each level pays, and after the last one the boxes fill'],
  },
);
