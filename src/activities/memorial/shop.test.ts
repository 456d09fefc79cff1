import { beforeEach, expect, test } from 'vitest';
import { openFair } from '../../app/testing/openFair.ts';
import { openPayments } from '../../app/testing/openPayments.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { BOARD_ID, PropertyType } from '../../net/schema/enums.ts';
import { ShopShelfStall } from '../../store/shelves/kit/ShopShelfStall.ts';
import type { ActBoardShopPop } from './ActBoardShopPop.ts';

const PINATA = 405;
const PACK = 2701;

let opened: Awaited<ReturnType<typeof openFair>>;
beforeEach(async () => {
  opened = await openFair();
  const { game, world } = opened;
  game.account.wallet[PropertyType.Diamond] = 100;
  game.networkManager.send(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ, {});
  game.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, [E_curView.Merge, BOARD_ID.MEMORIAL]);
  await world.pass(4);
  await open();
});
const shop = () =>
  opened.game.popupManager!.getExistsPopup(PopupId.ACT_BOARD_SHOP_POP)!.popup as unknown as ActBoardShopPop;
const stalls = () => shop().boxContent.findComponents(ShopShelfStall);
const stall = (id: number) => stalls().find(({ data }) => data!.ClaimID === id)!;
const diamonds = () => shop().counters.counters.find(({ type }) => type === PropertyType.Diamond)!.number.shown;
async function open() {
  await opened.world.finish(opened.game.popupManager!.open(PopupId.ACT_BOARD_SHOP_POP));
  await opened.world.until(() => !shop().boxJuhua.active);
  await opened.world.frames(3);
}

test('what is bought waits on the board of the fair, and the shelf has one less', async () => {
  const { game, world } = opened;
  expect([diamonds(), stall(PINATA).data!.CountLeft]).toEqual([100, 3]);
  stall(PINATA).buyBtn.node.emit('click');
  await world.pass(3);
  expect([diamonds(), stall(PINATA).data!.CountLeft, shop().boxJuhua.active]).toEqual([85, 2, false]);
  const { cacheThings } = game.dataManager.getBoardDataByID(BOARD_ID.MEMORIAL)!;
  expect([[...cacheThings], game.account.boards[BOARD_ID.MEMORIAL]!.gifts]).toEqual([[2034], [2034]]);
});

test('a pack for money brings its things to the fair, and is sold once a day', async () => {
  const { game, tap } = opened;
  openPayments(game, () => 'pay');
  await tap(stall(PACK).buyBtn.node);
  await opened.takeRewards();
  expect([diamonds(), stall(PACK).data!.CountLeft]).toEqual([130, 0]);
  const { cacheThings } = game.dataManager.getBoardDataByID(BOARD_ID.MEMORIAL)!;
  expect([...cacheThings].sort()).toEqual([2013, 2013, 913].sort());
});

test('the shop is built anew for each opening, and a late answer builds nothing in a closed one', async () => {
  const { game, world } = opened;
  const count = stalls().length;
  expect(count).toBe(12);
  const { boxContent } = shop();
  await world.finish(shop().close());
  await world.finish(game.moduleManager.actBoardModule.loadGoodsInfo());
  expect(boxContent.children).toEqual([]);
  await open();
  expect([stalls().length, world.errors]).toEqual([count, []]);
});
