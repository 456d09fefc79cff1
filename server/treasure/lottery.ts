import { PropertyType, UniPropActType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { ActTreasureLotteryReq, UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import type { Call } from '../Call.ts';
import { tickets } from '../content/treasure.ts';
import { ALL, DIAMONDS_A_DRAW, prizeGroups } from '../content/treasurePrizes.ts';
import { Refusal } from '../Refusal.ts';
import { allTotals, pay } from '../wallet/pay.ts';
import { change } from '../wallet/wallet.ts';
import { held, openHunt } from './hunt.ts';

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

function drawPrize(random: () => number): Partial<UniProp> {
  let rest = random() * ALL;
  for (const { share, prizes } of prizeGroups) {
    if (rest < share) return prizes[Math.floor(random() * prizes.length)]!;
    rest -= share;
  }
  throw new Error('the shares of all prizes are less than ALL');
}

/** Draws some prizes, of which tickets pay for some and diamonds for the others. */
export function draw(call: Call, { DrawTimes, PropTimes }: ActTreasureLotteryReq) {
  const { account, random } = call;
  openHunt(call);
  if (!DRAWS.includes(DrawTimes) || PropTimes < 0 || PropTimes > DrawTimes) throw new Refusal(errcode.ERR_BAD_REQUEST);
  if (held(account, TICKETS) < PropTimes) throw new Refusal(errcode.ERR_PROPERTY_NOT_ENOUGH);
  if (PropTimes) pay(account, [tickets(-PropTimes)]);
  change(account, PropertyType.Diamond, (PropTimes - DrawTimes) * DIAMONDS_A_DRAW);
  const prizes = Array.from({ length: DrawTimes }, () => drawPrize(random));
  const { RewardProps } = pay(account, prizes);
  return { PropLeft: held(account, TICKETS), RewardProps, CurrProps: allTotals(account, RewardProps) };
}
