import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { fillThings, sampleRewards } from '../../wallet/rewards/sampleRewards.ts';
import { InvitePop } from './InvitePop.ts';

/** One reward claimed, one to claim, and two to earn. */
const sample: Sample = (root) => {
  fillThings();
  const inviteConfigs = [1, 3, 5, 10].map((InviteNum, i) => ({ ID: i, InviteNum, Reward: sampleRewards.slice(i) }));
  Object.assign(services.socialManager, { inviteConfigs, currInviteNum: 4, alreadyGetRewards: [0] });
  root.getComponent(InvitePop)!._updateView();
};
export default sample;
