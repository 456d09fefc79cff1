import { CMD } from '../../src/net/schema/CMD.ts';
import { AdvertType, PropertyType } from '../../src/net/schema/enums.ts';
import type { Account } from '../Account.ts';
import { advertsLeft } from '../adverts/claims.ts';
import { adverts } from '../content/store/adverts.ts';
import { EXCHANGED_POWER, powerPrices } from '../content/store/power.ts';
import { startOfDay } from '../days.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { change, growPower, totals } from '../wallet/wallet.ts';

interface PowerState {
  /** how often power was bought for diamonds on a day */
  powerExchanges: { day: number; times: number };
}

function today(account: Account, now: number) {
  const day = startOfDay(now);
  if (account.powerExchanges.day !== day) account.powerExchanges = { day, times: 0 };
  return account.powerExchanges;
}
const price = (account: Account, now: number) =>
  powerPrices[Math.min(today(account, now).times, powerPrices.length - 1)]!;

export const power: ServerFeature<PowerState> = {
  newState: () => ({ powerExchanges: { day: 0, times: 0 } }),
  rules: {
    [CMD.CMD_GET_QUICK_PAY_INFO_REQ]: (call) => ({
      ADTimes: advertsLeft(call, AdvertType.AdvertTypePower),
      ADPowerCount: adverts.find(({ type }) => type === AdvertType.AdvertTypePower)!.Prop!.Num,
      Diamonds: price(call.account, call.now),
      DiamondPowerCount: EXCHANGED_POWER,
    }),

    [CMD.CMD_QUICK_PAY_EXCHANGE_REQ]({ account, now }) {
      growPower(account, now); // what has grown by now is the player's, also when the exchange lifts him over the limit
      change(account, PropertyType.Diamond, -price(account, now));
      change(account, PropertyType.Power, EXCHANGED_POWER);
      today(account, now).times++;
      return { ChangedItems: totals(account) };
    },
  },
};
