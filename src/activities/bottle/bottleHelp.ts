import '../../engine/frames/activities.gen.ts';
import { helpSteps } from '../shared/helpSteps.ts';

export const bottleHelp = helpSteps(
  { picture: 'hud/producers', words: ['在合成棋盘上消耗体力', 'Spend energy on the merge board'] },
  { picture: 'hud/wish', words: ['消耗的每点体力都会存进许愿瓶', 'Every bit of it gathers in the bottle'] },
  { picture: 'property/3-1', words: ['打开瓶子，体力全部回来！', 'Open the bottle and get it all back!'] },
);
