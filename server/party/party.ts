import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { KTVUserInfo } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import { DressSuit } from '../content/collections/DressSuit.ts';
import { BOX_EVERY, boxRewards, partyPack, points } from '../content/collections/party.ts';
import { opensAt } from '../content/opensAt.ts';
import { nameOfPlayer } from '../content/social/otherPlayers.ts';
import { DAY, startOfDay } from '../days.ts';
import type { Delivery } from '../purchases/deliveries.ts';
import { timesBought } from '../purchases/timesBought.ts';
import { Refusal } from '../Refusal.ts';
import { seededRandom } from '../random.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { nameOf } from '../social/profile.ts';
import { type Claim, claimOnce } from '../wallet/claimOnce.ts';
import { amount } from '../wallet/wallet.ts';

/** seconds in which a client that missed the reply about a box may ask for it again */
const REPEATED = 60;

interface PartyState {
  party: {
    /** the player has been shown around */
    isKnown: boolean;
    /** how many boxes were opened, what the last one brought, and when the next one opens, in milliseconds */
    boxes: number;
    lastBox: Claim;
    nextBoxAt: number;
  };
}

/** Everybody on the floor, the best first. Each day brings others. */
function dancers(account: Account, now: number): KTVUserInfo[] {
  const random = seededRandom(Math.round(startOfDay(now) / DAY));
  const first = Math.floor(random() * 1000);
  const others = points.map((points, i) => ({
    points,
    UID: `guest${i}`,
    Name: nameOfPlayer(first + i),
    CurrentDressSuitID: DressSuit[Math.floor(random() * DressSuit.length)]!.ID!,
  }));
  const own = amount(account, PropertyType.KtvScore);
  const player = { points: own, UID: account.uid, Name: nameOf(account), CurrentDressSuitID: account.suit };
  return [player, ...others].sort((a, b) => b.points - a.points);
}
const nextBox = ({ party }: Account, now: number) => ({
  BoxLeftTime: Math.max(0, Math.ceil((party.nextBoxAt - now) / 1000)),
});
const hasPack = (account: Account) => timesBought(account, partyPack.id) > 0;

export const party: ServerFeature<PartyState> = {
  newState: () => ({ party: { isKnown: false, boxes: 0, lastBox: {}, nextBoxAt: 0 } }),
  rules: {
    [CMD.CMD_KTV_ACTIVITY_INFO_REQ]: ({ account }) => ({
      IsFinishNewbie: account.party.isKnown,
      GiftPackId: partyPack.id,
      UnlockStar: opensAt.danceParty,
    }),

    [CMD.CMD_KTV_DETAIL_REQ]: ({ account, now }) => ({
      UserList: dancers(account, now),
      BoxInfo: nextBox(account, now),
      HasBuyGiftPack: hasPack(account),
    }),

    [CMD.CMD_KTV_FINISH_NEWBIE_REQ]({ account }) {
      account.party.isKnown = true;
      return {};
    },

    [CMD.CMD_KTV_BOX_REWARD_REQ]({ account, now }) {
      if (amount(account, PropertyType.Star) < opensAt.danceParty) throw new Refusal(errcode.ERR_STAR_COUNT_NOT_ENOUGH);
      const { party } = account;
      const isDue = now >= party.nextBoxAt;
      const isMissed = party.nextBoxAt - now > (BOX_EVERY - REPEATED) * 1000;
      if (!isDue && !isMissed) throw new Refusal(errcode.ERR_BAD_REQUEST);
      if (isDue) {
        party.lastBox = {};
        party.nextBoxAt = now + BOX_EVERY * 1000;
        party.boxes++;
      }
      return { ...claimOnce(account, party.lastBox, boxRewards(party.boxes - 1)), BoxInfo: nextBox(account, now) };
    },
  },
};

export const partyDeliveries: Record<number, Delivery> = {
  [partyPack.id]: { isOffered: (account) => !hasPack(account) },
};
