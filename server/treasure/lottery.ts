/*
 * Draws prizes of the treasure hunt and describes them to the client. A draw is checked first,
 * then paid for with tickets and diamonds, and then its prizes are paid into the account. The
 * shares shown in the status are the same ones that weigh the groups in a draw.
 */
import { PropertyType, UniPropActType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { ActTreasureLotteryReq, UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import { held } from '../activities/held.ts';
import type { Call } from '../Call.ts';
import { tickets } from '../content/activities/treasure.ts';
import { DIAMONDS_A_DRAW, prizeGroups } from '../content/activities/treasurePrizes.ts';
import { Refusal } from '../Refusal.ts';
import { drawWeighted } from '../random.ts';
import { allTotals, pay } from '../wallet/pay.ts';
import { change } from '../wallet/wallet.ts';
import { openHunt } from './hunt.ts';

const TICKETS = UniPropActType.UniPropActTypeTreasureLottery;
/** as many as the client draws at once */
const DRAWS = [1, 10];

export const lotteryStatus = {
  LotteryDiamond: DIAMONDS_A_DRAW,
  LotteryCfg: prizeGroups.map(({ tag, share, prizes }) => ({
    Tag: tag,
    Probability: share,
    Items: prizes.map((Prop) => ({ Prop })),
  })),
};

/**
 * Takes two random numbers or more: first a group is drawn by its share, then one of its prizes,
 * all of them equally likely.
 */
function drawPrize(random: () => number): Partial<UniProp> {
  const { prizes } = drawWeighted(prizeGroups, ({ share }) => share, random);
  return prizes[Math.floor(random() * prizes.length)]!;
}

/** Draws some prizes, of which tickets pay for some and diamonds for the others. */
export function draw(call: Call, { DrawTimes, PropTimes }: ActTreasureLotteryReq) {
  const { account, random } = call;
  // Refuses if no hunt is on, and must precede the look at the tickets, since the start of a new
  // run clears the old ones.
  openHunt(call);
  if (!DRAWS.includes(DrawTimes) || PropTimes < 0 || PropTimes > DrawTimes) throw new Refusal(errcode.ERR_BAD_REQUEST);
  if (held(account, TICKETS) < PropTimes) throw new Refusal(errcode.ERR_PROPERTY_NOT_ENOUGH);
  if (PropTimes) pay(account, [tickets(-PropTimes)]);
  // With 10 draws and 3 tickets this is 3 - 10 = -7 times the price of a draw; with 10 tickets it
  // is 0.
  change(account, PropertyType.Diamond, (PropTimes - DrawTimes) * DIAMONDS_A_DRAW);
  const prizes = Array.from({ length: DrawTimes }, () => drawPrize(random));
  const { RewardProps } = pay(account, prizes);
  // Counted after the prizes are paid, so tickets among them are included.
  return { PropLeft: held(account, TICKETS), RewardProps, CurrProps: allTotals(account, RewardProps) };
}
