import { expect, test } from 'vitest';
import { DAY } from '../../server/days.ts';
import { seededRandom } from '../../server/random.ts';
import { spentPower } from '../../server/wallet/wallet.ts';
import { openGrownUp } from '../app/testing/openGrownUp.ts';
import { openPayments } from '../app/testing/openPayments.ts';
import { seeds } from '../app/testing/seeds.ts';
import { Wanderer } from '../app/testing/Wanderer.ts';
import { PopupId } from '../core/PopupId.ts';
import { playVideos } from '../devtools/outside/videos.ts';
import { CMD } from '../net/schema/CMD.ts';
import { PropertyType } from '../net/schema/enums.ts';
import { CheckGoodsInfoRsp } from '../net/schema/gen/gamesrv.ts';

const GAMES = import.meta.env.LONG ? 5 : 1;
const PAUSES = import.meta.env.LONG ? 100 : 6;
/** seconds */
const LONGEST = (3 * DAY) / 1000;
/** seconds for which a purchase may be on its way, which would come too late after a pause */
const LATE = 15;
/** how many frames are lost, or the line with them */
const LOST = 0.004;

/**
 * Shops for some weeks, with pauses of up to three days, and tells which orders were refused and how many packs were
 * bought.
 */
async function shop(seed: number) {
  const random = seededRandom(seed * 7919);
  const pick = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)]!;
  const opened = await openGrownUp(seed, [], (game) => {
    const native = openPayments(game, () => (random() < 0.8 ? 'pay' : 'cancel'));
    playVideos(native, async () => (random() < 0.9 ? 'watched' : 'closed'));
  });
  const { game, world } = opened;
  const { account, adActiveModule, dataManager, floatGiftModule, giftPackManager, line, moduleManager } = game;
  const { popupManager, sevenGiftModule, storeModule, unitAwardModule } = game;
  const open = (id: PopupId) => () => popupManager!.open(id, { data: { index: Math.ceil(random() * 8) } });
  const lack = (type: PropertyType) => () => storeModule.checkCanBuy(type, 1e9);
  /** each way into a popup of the store, with whether it is there now */
  const ways: [isThere: () => unknown, go: () => unknown][] = [
    [() => true, open(PopupId.STORE)],
    [() => true, open(PopupId.ITEM_SUPPLY)],
    [() => true, open(PopupId.SHOP_SIMPLE)],
    [() => true, open(PopupId.VIP_INFO)],
    [() => true, lack(PropertyType.Power)],
    [() => true, lack(PropertyType.Gold)],
    [() => true, lack(PropertyType.Diamond)],
    [() => dataManager.canOnceBonus, open(PopupId.ONCE_BONUS)],
    [() => game.gameManager!.bonusModule.isDailyAvailable, open(PopupId.DAILY_BONUS)],
    [() => unitAwardModule.unitAwardInfo_one, () => unitAwardModule.open(1)],
    [() => moduleManager.buyProdModule.data.length, open(PopupId.BUY_PROD)],
    [() => adActiveModule.isBtnAvailable(), open(PopupId.AD_ACTIVE)],
    [() => floatGiftModule.isActivated, open(PopupId.FLOAT_GIFT)],
    [() => sevenGiftModule.isAvailable(), open(PopupId.SEVEN_GIFT)],
    [() => moduleManager.growthFundModule.isAvailable, open(PopupId.GROWTH_FUND_POP)],
    [() => moduleManager.wishingBottleModule.isOpen, open(PopupId.WISHING_BOTTLE)],
  ];
  const refused: unknown[] = [];
  line.fate = ({ Head, Body }) => {
    // all other refusals are in the log, where he finds them
    if (Head!.Cmd === CMD.CMD_CHECK_GOODS_INFO_RSP && CheckGoodsInfoRsp.decode(Body).Head?.Code)
      refused.push(`${new Date(world.now()).toISOString()} ${popupManager!.openedPopupArr.at(-1)?.id}`);
    return random() < LOST ? pick(['cut', 'drop']) : 'pass';
  };

  const shopper = new Wanderer(opened, seed, async () => {
    pick(ways.filter(([isThere]) => isThere()))[1]();
    await world.pass(1);
  });
  for (let pauses = 0; pauses < PAUSES; pauses++) {
    await shopper.wander(5 + random() * 30);
    await world.pass(LATE);
    world.sleep(LONGEST ** random());
    if (random() < 0.5) line.cut();
    await world.pass(1);
    // what he did meanwhile: a chapter is complete, a producer was merged, power was spent
    account.chapterPackEnds[701 + Math.floor(random() * 6)] = world.now() + 2 * DAY;
    account.spent[PropertyType.Power] = spentPower(account) + 100;
    giftPackManager.askForData();
    moduleManager.buyProdModule.sendProducerPackTriggerReq(0, 26);
  }
  line.fate = () => 'pass';
  await shopper.rest();
  return { refused, bought: Object.values(account.packsBought).reduce((sum, { count }) => sum + count, 0) };
}

test('whoever shops for weeks is refused nothing that is on offer, and ends with what the server has', async () => {
  for (const seed of seeds(GAMES)) {
    const { refused, bought } = await shop(seed);
    expect({ seed, refused }).toEqual({ seed, refused: [] });
    expect(bought).toBeGreaterThan(PAUSES / 10);
  }
});
