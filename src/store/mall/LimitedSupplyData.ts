import { services } from '../../core/services.ts';
import type { MONEY_TYPE } from '../../net/schema/enums.ts';

/** A thing of the limited supply. */
export interface LimitedSupply {
  /** how often it can still be bought */
  frequency: number;
  readonly price: number;
  readonly type: MONEY_TYPE;
  readonly thingID: number;
}

/** The things that the store sells until the next selection comes. */
export class LimitedSupplyData {
  constructor(
    /** how many hours a selection stays */
    readonly time: number,
    /** how often an advert can still bring a new one */
    readonly adTimes: number,
    /** the diamonds that a new one costs */
    readonly refreshCost: number,
    readonly limitedSupply_goods: readonly LimitedSupply[],
    /** seconds of the server's clock */
    readonly lastRefreshTime: number,
  ) {}

  get refreshTime(): number {
    return this.lastRefreshTime + 3600 * this.time;
  }
  /** Seconds, below 0 once it has passed. */
  getTimeToRefresh(): number {
    return this.refreshTime - services.timeHolder.getTimeSec();
  }
}
