import { expect, test, vi } from 'vitest';
import { openScene } from '../app/testing/openScene.ts';
import { SCENARIO } from '../net/schema/configEnums.ts';
import { PropertyType } from '../net/schema/enums.ts';
import { i18n } from '../ui/i18n/i18n.ts';

const { Gold, Diamond, Power, Crystal, Star } = PropertyType;

test('a purchase spends what the wallet holds; what it lacks is offered, or named where nothing is sold', async () => {
  const { game } = await openScene();
  const { dataManager, gm, popupManager, storeModule } = game;
  i18n.init('en');
  const offered = vi.spyOn(popupManager!.broker, 'arise').mockResolvedValue(undefined as never);
  const told = vi.spyOn(gm.lightTips!, 'show').mockReturnValue(undefined as never);
  let bought = 0;
  const buy = (type: PropertyType, cost: number) => storeModule.checkCanBuy(type, cost, () => bought++);

  expect([buy(Diamond, 50), bought, dataManager.property.diamond]).toEqual([true, 1, 0]);
  expect([buy(Gold, 31), bought, dataManager.property.gold]).toEqual([false, 1, 30]);
  expect([storeModule.lackType, storeModule.lackTips]).toEqual([Gold, expect.stringContaining('You need 1 more')]);
  expect([buy(Diamond, 1), buy(Power, 101), buy(Crystal, 1), buy(Star, 1)]).toEqual([false, false, false, false]);
  expect(offered.mock.calls).toEqual([[SCENARIO.LACK_GOLD], [SCENARIO.LACK_DIAMOND], [SCENARIO.LACK_POWER]]);
  expect(told).toHaveBeenCalledTimes(1);
  dataManager.audit = true;
  buy(Gold, 31);
  expect([offered.mock.calls.length, told.mock.calls.length]).toEqual([3, 2]);
});
