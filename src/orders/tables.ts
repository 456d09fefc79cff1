import { Logger } from '../core/Logger.ts';
import { services } from '../core/services.ts';
import type { TableProcessors } from '../core/tables/TableManager.ts';
import { OrderAttr, OrderDetail } from './OrderAttr.ts';

const MOST_DUTIES = 2;

export const orderTables: TableProcessors = {
  Order({ Ary }) {
    const logger = new Logger('OrderTables');
    for (const { ID, Rewards, PassScore, Duty } of Ary) {
      if (!Duty.length) {
        logger.error('[TABLE] Order no duty!');
        continue;
      }
      if (Duty.length > MOST_DUTIES) logger.error('[TABLE] duty > 2!');
      const order = new OrderAttr(ID, Rewards, PassScore);
      order.orders.push(...Duty.slice(0, MOST_DUTIES).map(({ Thing, Count }) => new OrderDetail(Thing, Count)));
      services.dataManager.orderTable.push(order);
    }
  },
  Starawardv2(table) {
    services.dataManager.starAwardAry = table;
    services.dataManager.starAwards.push(...table.Ary);
  },
};
