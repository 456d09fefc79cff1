import { Formatter } from '../core/Formatter.ts';
import { services } from '../core/services.ts';

const KEY = 'ShopSimple';

interface DailySpecial {
  day: string;
  isUse: boolean;
}

/** Whether the daily special may show itself: once a day, while it can still be bought. */
export function getShopSimpleOpen(): boolean {
  const { dataManager, storeManager, timeHolder } = services;
  const { logger, shopSpecialData } = dataManager;
  if (!shopSpecialData) {
    logger.info('每日特惠数据为null');
    return false;
  }
  if (shopSpecialData.CountLeft <= 0) {
    logger.info('每日特惠没有剩余次数');
    return false;
  }
  const day = Formatter.formatDate(new Date(timeHolder.getTime()), 'yyyyMMdd');
  const stored = storeManager.getItem<DailySpecial>(KEY);
  if (stored?.day === day) {
    logger.info('每日特惠json.isUse ==', stored.isUse);
    return stored.isUse;
  }
  storeManager.setItem(KEY, { day, isUse: false });
  logger.info('每日特惠第一次进入');
  return true;
}

export function setShopSimpleOpen(isUse: boolean): void {
  const { storeManager } = services;
  storeManager.setItem(KEY, { day: storeManager.getItem<DailySpecial>(KEY)?.day, isUse });
}
