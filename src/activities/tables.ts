import { services } from '../core/services.ts';
import type { TableProcessors } from '../core/tables/TableManager.ts';
import { PassportOrderChainAttr } from './passport/PassportOrderChainAttr.ts';

export const activityTables: TableProcessors = {
  PassOrder({ Ary }) {
    for (const { Day, Orders } of Ary) {
      const chain = new PassportOrderChainAttr(Day);
      chain.orders = Orders;
      services.passportManager.chainTable.push(chain);
    }
  },
};
