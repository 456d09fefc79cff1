import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Account } from '../Account.ts';
import type { Accounts } from '../Accounts.ts';
import { opensAt } from '../content/opensAt.ts';
import { invites as rewards } from '../content/social/invites.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { type Claim, claimOnce } from '../wallet/claimOnce.ts';
import { amount } from '../wallet/wallet.ts';

interface InviteState {
  /** players who came by this one's invitation */
  invited: number;
  /** by the reward's id */
  inviteClaims: Record<number, Claim>;
}

const status = (account: Account) => ({
  Config: amount(account, PropertyType.Star) >= opensAt.invites ? rewards : [],
  CurrInviteNum: account.invited,
  AlreadyGetRewards: Object.keys(account.inviteClaims).map(Number),
});

export const invites: ServerFeature<InviteState> = {
  newState: () => ({ invited: 0, inviteClaims: {} }),
  rules: {
    [CMD.CMD_GET_USER_INVITE_STATUS_V2_REQ]: ({ account }) => status(account),

    [CMD.CMD_GET_INVITE_REWARD_V2_REQ]({ account }, { RewardID }) {
      const reward = rewards.find(({ ID }) => ID === RewardID);
      if (!reward || account.invited < reward.InviteNum) throw new Refusal(errcode.ERR_INVITE_REWARD_CAN_NOT_GET);
      account.inviteClaims[RewardID] ??= {};
      return { ...claimOnce(account, account.inviteClaims[RewardID], reward.Reward), ...status(account) };
    },
  },
};

/** Somebody logged in for the first time; @param launch how he came, as the runtime tells it */
export function countInvitation(accounts: Accounts, guest: Account, launch: unknown) {
  const inviter = inviterOf(launch);
  const host = inviter && accounts.find(inviter);
  if (!host || host === guest) return;
  host.invited++;
  guest.isInvited = true;
  accounts.save(host);
  accounts.save(guest);
}

function inviterOf(launch: unknown): string | null {
  try {
    const { intent, inviter } = JSON.parse(String(launch)).query;
    return intent === 'invite' && typeof inviter === 'string' ? inviter : null;
  } catch {
    return null; // anybody can write a link
  }
}
