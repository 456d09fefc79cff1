import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Account } from '../Account.ts';
import { sendLeftovers } from '../activities/leftovers.ts';
import type { Call } from '../Call.ts';
import { blindBoxPrizes, blindBoxSteps, FRIENDS_BOXES_A_DAY } from '../content/activities/blindBoxes.ts';
import { opensAt } from '../content/opensAt.ts';
import { nextMidnight, startOfDay } from '../days.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { pay } from '../wallet/pay.ts';
import { amount } from '../wallet/wallet.ts';
import { BOXES, type BoxSet, madeUpSet, newSet, openBoxes, prizesOf } from './BoxSet.ts';

interface BlindBoxState {
  /** the player's own, of the last day on which anybody looked */
  boxSet: BoxSet | null;
  /** the day's set was looked at */
  boxSetSeen: boolean;
  /** the steps claimed of it */
  boxSteps: number[];
  /** the boxes opened in friends' sets on that day, by whose they are */
  friendsBoxes: Record<string, number>;
}

/** What a day's boxes had earned by its end. */
function leftSteps({ boxSet, boxSteps }: Account) {
  const opened = boxSet ? openBoxes(boxSet, nextMidnight(boxSet.day) - 1).length : 0;
  return blindBoxSteps.flatMap(({ OpenCount, Award }, i) =>
    OpenCount <= opened && !boxSteps.includes(i) ? Award : [],
  );
}

function ownSet(call: Pick<Call, 'account' | 'now' | 'push'>): BoxSet {
  const { account, now } = call;
  if (account.boxSet?.day !== startOfDay(now)) {
    sendLeftovers(call, 'blindBox', leftSteps(account));
    Object.assign(account, { boxSet: newSet(account.uid, now), boxSetSeen: false, boxSteps: [], friendsBoxes: {} });
  }
  return account.boxSet!;
}

/** Whose set a request means; without an owner it's the player's. */
function findSet(call: Call, uid: string, linkTime: number): BoxSet {
  const { account, accounts, now } = call;
  const own = ownSet(call);
  if (!uid || uid === account.uid) return own;
  if (!/^\d+$/.test(uid)) throw new Refusal(errcode.ERR_BAD_REQUEST); // anybody can write a link, also with "__proto__"
  if (startOfDay(linkTime * 1000) !== startOfDay(now)) throw new Refusal(errcode.ERR_BLIND_BOX_LINK_EXPIRED);
  const friend = accounts.ofUid(uid);
  if (friend) return ownSet({ account: friend, now, push: () => {} }); // he isn't on this line
  const box = account.friendsBoxes[uid];
  return madeUpSet(uid, now, box === undefined ? {} : { [box]: account.uid });
}

const openedBy = ({ openers }: BoxSet, uid: string) =>
  Object.keys(openers)
    .map(Number)
    .filter((box) => openers[box] === uid);

export const blindbox: ServerFeature<BlindBoxState> = {
  newState: () => ({ boxSet: null, boxSetSeen: false, boxSteps: [], friendsBoxes: {} }),
  rules: {
    [CMD.CMD_GET_USER_BLIND_BOX_INFO_REQ](call, { UID, LinkTS }) {
      const { account, now } = call;
      const set = findSet(call, UID, LinkTS);
      const isOwn = set.owner === account.uid;
      // a client that has no set yet asks for it when the stars are there
      if (isOwn && amount(account, PropertyType.Star) < opensAt.blindBox) return { OpenStar: opensAt.blindBox };
      const prizes = prizesOf(set);
      const open = openBoxes(set, now);
      return {
        OpenStar: opensAt.blindBox,
        IsSelf: isOwn,
        IsNew: !account.boxSetSeen,
        BoxStatus: Object.fromEntries(open.map((box) => [box, true])),
        BoxAwards: Object.fromEntries(open.map((box) => [box, prizes[box]])),
        SelfOpenIDs: openedBy(set, account.uid),
        StepAwardStatus: blindBoxSteps.map((_, i) => account.boxSteps.includes(i)),
        StepAwards: blindBoxSteps,
        AwardCfgs: blindBoxPrizes,
        RefreshTime: nextMidnight(now) / 1000,
        OpenBoxCnt: Object.keys(account.friendsBoxes).length,
        MaxOpenCnt: FRIENDS_BOXES_A_DAY,
      };
    },

    [CMD.CMD_BLIND_BOX_REPORT_REQ](call) {
      ownSet(call);
      call.account.boxSetSeen = true;
      return {};
    },

    [CMD.CMD_OPEN_BLIND_BOX_REQ](call, { BoxID, UID, LinkTS }) {
      const { account, accounts, now } = call;
      if (amount(account, PropertyType.Star) < opensAt.blindBox) throw new Refusal(errcode.ERR_STAR_COUNT_NOT_ENOUGH);
      if (BoxID < 0 || BoxID >= BOXES) throw new Refusal(errcode.ERR_BAD_REQUEST);
      const set = findSet(call, UID, LinkTS);
      const isOwn = set.owner === account.uid;
      const open = openBoxes(set, now);
      if (openedBy(set, account.uid).length) throw new Refusal(errcode.ERR_BLIND_BOX_OTHER_OPENED);
      if (open.length === BOXES) throw new Refusal(errcode.ERR_BLIND_BOX_ALL_OPENED);
      if (open.includes(BoxID)) throw new Refusal(errcode.ERR_BLIND_BOX_ALREADY_OPENED);
      if (!isOwn && Object.keys(account.friendsBoxes).length >= FRIENDS_BOXES_A_DAY)
        throw new Refusal(errcode.ERR_BLIND_BOX_REACH_DAILY_LIMIT);

      set.openers[BoxID] = account.uid;
      if (isOwn) set.visitedSince = now;
      else {
        account.friendsBoxes[set.owner] = BoxID;
        const friend = accounts.ofUid(set.owner);
        if (friend) accounts.save(friend);
      }
      return pay(account, [prizesOf(set)[BoxID]!]);
    },

    [CMD.CMD_CLAIM_BLIND_BOX_STEP_AWARD_REQ](call, { Step }) {
      const { account, now } = call;
      const opened = openBoxes(ownSet(call), now).length;
      const step = blindBoxSteps[Step - 1];
      if (!step || step.OpenCount > opened || account.boxSteps.includes(Step - 1))
        throw new Refusal(errcode.ERR_BAD_REQUEST);
      account.boxSteps.push(Step - 1);
      return pay(account, [step.Award]);
    },
  },
};
