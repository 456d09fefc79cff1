import { services } from '../../core/services.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import type { PropertyItem, UserVIPStatus, VIPConfig } from '../../net/schema/gen/gamesrv.ts';

export enum VIP_TYPE {
  /** the week card */
  DAYS_7,
  /** the month card */
  DAYS_30,
}
export enum VIP_STATUS {
  /** never bought */
  INACTIVATED,
  ACTIVATED,
  EXPIRED,
}
const { Diamond, Power } = PropertyType;
/** what each card counts as until the server tells, by its type */
const KINDS = [
  { days: 7, once: 60, daily: { Type: Power, Num: 100 } },
  { days: 30, once: 300, daily: { Type: Diamond, Num: 50 } },
] as const;
const DAY = 86_400;

/** One of the two cards that pay something each day. */
export class VipInfo {
  vipStatus = VIP_STATUS.INACTIVATED;
  /** when it ends, in seconds of the server's clock; 0 for one that was never bought */
  expire = 0;
  /** today's award waits */
  hasVipAward = false;
  /** the gift pack that is bought, by which its award is claimed as well */
  goodsID = 0;
  price = 0;
  /** is paid once, with the purchase */
  buyAward: PropertyItem;
  /** the daily currency; for the month card perhaps advert tickets behind it */
  dailyAward: readonly PropertyItem[];
  powerCapacityAdd = 0;

  constructor(readonly vipType: VIP_TYPE) {
    const { once, daily } = KINDS[vipType];
    this.buyAward = { Type: Diamond, Num: once };
    this.dailyAward = [daily];
  }

  /** A part that the server left out changes nothing. */
  initialize(status: UserVIPStatus | undefined, config: VIPConfig | undefined): void {
    if (status) {
      this.expire = status.EndTime;
      this.hasVipAward = status.CanGetReward;
      if (this.expire > services.timeHolder.getTime() / 1000) this.vipStatus = VIP_STATUS.ACTIVATED;
      else this.vipStatus = this.expire > 0 ? VIP_STATUS.EXPIRED : VIP_STATUS.INACTIVATED;
    }
    if (config) {
      this.goodsID = config.ID;
      this.price = config.Price;
      this.buyAward = config.PaidReward[0] ?? this.buyAward;
      if (config.DailyReward.length) this.dailyAward = config.DailyReward;
      this.powerCapacityAdd = config.ExEquityParam;
    }
  }

  get isActivated(): boolean {
    return this.vipStatus === VIP_STATUS.ACTIVATED;
  }
  /** what a daily amount comes to over the whole term */
  overTerm(amount: number): number {
    return KINDS[this.vipType].days * amount;
  }
  get extraAward(): number {
    return this.overTerm(this.dailyAward[0]!.Num);
  }
  /** whole ones */
  get remainDays(): number {
    return Math.max(0, Math.floor((this.expire - services.timeHolder.getTime() / 1000) / DAY));
  }
}
