import { Formatter } from '../Formatter.ts';
import { Module } from '../Module.ts';
import { services } from '../services.ts';
import { TimeUtil } from './TimeUtil.ts';

const LOGIN_TIME = 'login_time';

/** A count that is kept in the settings. */
export class DailyTimesCounter {
  constructor(readonly key: string) {}

  get times(): number {
    return services.storeManager.getItem<number>(this.key) ?? 0;
  }
  increase(): void {
    services.storeManager.setItem(this.key, this.times + 1);
  }
  clear(): void {
    services.storeManager.setItem(this.key, 0);
  }
}

/** Counts that start anew at the first login of a day. */
export class DailyTimesCtrlModule extends Module {
  private _inited = false;
  private _firstLogin = false;
  private readonly _keys = new Map<string, DailyTimesCounter>();

  override init(): void {
    const { storeManager, timeHolder } = services;
    const stored = storeManager.getItem(LOGIN_TIME);
    const last = Number(stored);
    this._firstLogin = stored === undefined || !TimeUtil.isToay(last);
    this.logger.debug(`[DAILYTIMES] last login: ${last} ${Formatter.formatTimeStampMs2DateStr(last)}`);
    if (this._firstLogin) for (const counter of this._keys.values()) counter.clear();

    const now = timeHolder.getTime();
    storeManager.setItem(LOGIN_TIME, String(now));
    this.logger.debug(`[DAILYTIMES] login: ${now} ${Formatter.formatTimeStampMs2DateStr(now)}`);
    this._inited = true;
  }

  register(key: string): void {
    if (this._keys.has(key)) return;
    const counter = new DailyTimesCounter(key);
    this._keys.set(key, counter);
    if (this._firstLogin && this._inited) counter.clear();
    this.logger.debug(`[DAILYTIMES] register ${key}: ${counter.times}`);
  }
  get(key: string): DailyTimesCounter | undefined {
    return this._keys.get(key);
  }

  /** Asks with the count of today, and counts when the answer is yes. */
  checkExec(key: string, predicate: (times: number) => boolean): void {
    const counter = this._keys.get(key);
    if (!counter) this.logger.warn(`[DAILYTIMES] key not registered! key=${key}`);
    else if (!predicate) this.logger.warn('[DAILYTIMES] no callback!');
    else if (predicate(counter.times)) {
      counter.increase();
      this.logger.debug(`[DAILYTIMES] ${key} increased to ${counter.times}`);
    }
  }
}
