import { services } from '../../core/services.ts';

/** Brings the order of the season pass onto the order bar. */
export class PassportOrderPlugin {
  init(): void {}

  refreshCurOrders(): void {
    const { dataManager, moduleManager, passportManager } = services;
    const { available, order } = passportManager;
    if (!dataManager.isGuide && available && order) moduleManager.orderModule.ctrl?.addOrderEx(order);
  }
}
