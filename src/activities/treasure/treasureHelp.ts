import '../../engine/frames/activities.gen.ts';
import { helpSteps } from '../shared/helpSteps.ts';

export const treasureHelp = helpSteps(
  {
    picture: 'thing/1-1',
    words: ['合成任务需要的物品，也可以用订单币完成', 'Merge what a task asks for, or pay for it with order coins'],
  },
  {
    picture: 'treasure/panda_head',
    words: ['任务带来竹子，竹子让熊猫越爬越高', 'Tasks bring bamboo, and with it the panda climbs'],
  },
  {
    picture: 'treasure/box_3',
    words: ['每一级都有宝箱，越高越丰厚', 'A treasure waits on every ledge, the best at the top'],
  },
);
