import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { PropertyItem, UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import type { Rules } from '../Call.ts';
import { currency } from '../content/rewards.ts';
import { POWER_GROWTH } from '../content/store/power.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { powerLimitBonus } from '../vip/terms.ts';

interface WalletState {
  /** amounts by `PropertyType` */
  wallet: Record<number, number>;
  /** how much of each was ever spent */
  spent: Record<number, number>;
  /** when the next point of power began to grow, in milliseconds; 0 while power is at its limit */
  powerSince: number;
  /** how many there are of all else that rewards bring, by `UniPropType` and id */
  goods: Record<number, Record<number, number>>;
}

export const amount = (account: Account, type: PropertyType) => account.wallet[type] ?? 0;

/** Adds an amount, or takes it when it is negative. */
export function change(account: Account, type: PropertyType, by: number) {
  const total = amount(account, type) + by;
  if (!Number.isSafeInteger(total)) throw new Refusal(errcode.ERR_UPDATE_FAILED);
  if (total < 0) throw new Refusal(errcode.ERR_PROPERTY_NOT_ENOUGH);
  account.wallet[type] = total;
  if (by < 0) account.spent[type] = (account.spent[type] ?? 0) - by;
}

export const spentPower = ({ spent }: Pick<Account, 'spent'>): number => spent[PropertyType.Power] ?? 0;

export const totals = (account: Account): PropertyItem[] =>
  Object.entries(account.wallet).map(([type, Num]) => ({ Type: Number(type), Num }));

/** The same totals in the form that board steps are answered with. */
export const totalProps = (account: Account): Partial<UniProp>[] =>
  totals(account).map(({ Type, Num }) => currency(Type, Num));

/** Adds the power that has grown since the last look, and tells the seconds until the next point. */
export function growPower(account: Account, now: number): number {
  const limit = amount(account, PropertyType.PowerLimit) + powerLimitBonus(account, now);
  const missing = limit - amount(account, PropertyType.Power);
  if (missing <= 0) {
    account.powerSince = 0;
    return 0;
  }
  account.powerSince = Math.min(account.powerSince || now, now); // a clock may have been set back
  const grown = Math.min(missing, Math.floor((now - account.powerSince) / POWER_GROWTH));
  change(account, PropertyType.Power, grown);
  if (grown === missing) {
    account.powerSince = 0;
    return 0;
  }
  account.powerSince += grown * POWER_GROWTH;
  return Math.ceil((account.powerSince + POWER_GROWTH - now) / 1000);
}

const rules: Rules = {
  [CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ]: ({ account }) => ({ PropertyItem: totals(account) }),

  [CMD.CMD_GET_RECOVERY_POWER_REQ]({ account, now }) {
    const Countdown = growPower(account, now);
    return { CurrentPower: amount(account, PropertyType.Power), Countdown };
  },

  [CMD.CMD_OPTION_PROPERTY_REQ]({ account, development }, { OptionProperty }) {
    if (!development) throw new Refusal(errcode.ERR_UPDATE_FAILED);
    for (const { Type, Num } of OptionProperty) change(account, Type, Num);
    return { CurProperty: totals(account) };
  },
};

export const wallet: ServerFeature<WalletState> = {
  rules,
  newState: () => ({
    wallet: {
      [PropertyType.Gold]: 30,
      [PropertyType.Power]: 100,
      [PropertyType.Star]: 0,
      [PropertyType.Crystal]: 0,
      [PropertyType.Diamond]: 50,
      [PropertyType.PowerLimit]: 100,
      [PropertyType.AdvertTicket]: 0,
    },
    spent: {},
    powerSince: 0,
    goods: {},
  }),
  userInfo: ({ account }) => ({ PropertyItem: totals(account) }),
};
