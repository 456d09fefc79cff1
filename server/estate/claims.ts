/*
 * Answers the claims for finished chapters, for complete skin collections and for steps of stars,
 * and tells which of the first two have been taken. Each claim is checked against the content
 * tables and the player's progress, then paid and noted in the account. Chapters and collections
 * may be asked for again: they are paid once, but the reply shows the reward each time. Star steps
 * go strictly one after the other, and a repeated claim is refused with the current step.
 */
import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Account } from '../Account.ts';
import type { Rules } from '../Call.ts';
import { EstateUnit, NewChapterReward, SkinCollectionReward } from '../content/estate/estate.ts';
import { Starawardv2 } from '../content/orders/Starawardv2.ts';
import { currency, thing } from '../content/rewards.ts';
import { Refusal } from '../Refusal.ts';
import { pay } from '../wallet/pay.ts';
import { amount, totals } from '../wallet/wallet.ts';
import { findUnit, levelOf } from './units.ts';

type Row = Pick<(typeof NewChapterReward)[number], 'CompleteRewards' | 'RewardItem'>;

function payRow(account: Account, { CompleteRewards = [], RewardItem = [] }: Row) {
  pay(account, [
    ...CompleteRewards.map(({ Type, Num }) => currency(Type!, Num!)),
    ...RewardItem.map(({ ID, Num }) => thing(ID!, Num!)),
  ]);
}
/** A client that missed the reply asks again, and learns of the same rewards. */
function paid(account: Account, { CompleteRewards, RewardItem }: Row) {
  // The totals are read when the reply is made, so this has to run after `payRow` to include the
  // reward.
  return { CurProperty: totals(account), RewardProperty: CompleteRewards, Thing: RewardItem };
}

/** What a player takes for a chapter, a collection of skins or a number of stars. */
export const claimRules: Rules = {
  [CMD.CMD_CHECK_NEW_CHAPTER_REWARD_STATUS_REQ]: ({ account }) => ({
    ChapterInfo: Object.fromEntries(
      Object.entries(account.claimedChapters).map(([stage, ChapterId]) => [stage, { ChapterId }]),
    ),
  }),
  [CMD.CMD_CHECK_SKIN_COLLECTION_REWARD_STATUS_REQ]: ({ account }) => ({ CompleteUnit: account.claimedUnits }),

  [CMD.CMD_GET_NEW_CHAPTER_REWARD_REQ]({ account }, { StageId, ChapterId }) {
    // Chapter numbers count only together with their stage, and the same test serves the reward
    // rows and the estate units.
    const isIts = (row: { StageId?: number; ChapterId?: number }) =>
      row.StageId === StageId && row.ChapterId === ChapterId;
    const reward = NewChapterReward.find(isIts);
    if (!reward) throw new Refusal(errcode.ERR_CHAPTER_REWARD_CONFIG_NOT_FOUND);
    account.claimedChapters[StageId] ??= [];
    // This is the account's own list, so the `push` further down is what records the claim.
    const claimed = account.claimedChapters[StageId];
    // Every unit of the chapter needs a level other than 0 in skin 1; other skins don't matter
    // here.
    if (!EstateUnit.filter(isIts).every(({ UnitId }) => levelOf(account, UnitId!, 1)))
      throw new Refusal(errcode.ERR_ESTATE_UNIT_NOT_UNLOCK);
    if (!claimed.includes(ChapterId)) {
      payRow(account, reward);
      claimed.push(ChapterId);
    }
    return paid(account, reward);
  },

  [CMD.CMD_GET_SKIN_COLLECTION_REWARD_REQ]({ account }, { UnitId }) {
    const { Skins } = findUnit(UnitId);
    const reward = SkinCollectionReward.find((row) => row.UnitId === UnitId);
    // Here each skin of the unit must have a level, not just one of them.
    if (!reward || !Skins!.every(({ SkinId }) => levelOf(account, UnitId, SkinId!)))
      throw new Refusal(errcode.ERR_ESTATE_SKIN_NOT_UNLOCK);
    if (!account.claimedUnits.includes(UnitId)) {
      payRow(account, reward);
      account.claimedUnits.push(UnitId);
    }
    return paid(account, reward);
  },

  [CMD.CMD_GET_STAR_REWARD_REQ]({ account }, { StarStage }) {
    // Takes the first row above the step reached, which relies on rows in ascending order: with
    // steps 10, 20 and 30 and 10 taken, only 20 can be claimed.
    const next = Starawardv2.find((row) => row.StarStage! > account.starStage);
    // the client takes over the stage of a refusal too
    const refuse = (code: errcode) => new Refusal(code, { CurStarStage: account.starStage });
    if (next?.StarStage !== StarStage) throw refuse(errcode.ERR_STAR_REWARD_CAN_NOT_GET);
    // The number of a step is also the number of stars it takes; claiming it spends none.
    if (amount(account, PropertyType.Star) < StarStage) throw refuse(errcode.ERR_STAR_COUNT_NOT_ENOUGH);
    account.starStage = StarStage;
    pay(
      account,
      next.Thing!.map(({ ID, Num }) => thing(ID!, Num!)),
    );
    // The reply lists things one by one: an entry with `Num` 3 becomes three entries with the same
    // `Id`.
    const single = next.Thing!.flatMap(({ ID, Num }) => Array.from({ length: Num! }, () => ({ Id: ID! })));
    return { CurStarStage: StarStage, Reward: single };
  },
};
