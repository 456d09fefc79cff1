import { beforeEach, expect, test } from 'vitest';
import { DIAMONDS_A_DRAW } from '../../../../server/content/activities/treasurePrizes.ts';
import { openHunt } from '../../../app/testing/openHunt.ts';
import { E_curView } from '../../../core/E_curView.ts';
import { PopupId } from '../../../core/PopupId.ts';
import { CMD } from '../../../net/schema/CMD.ts';
import { BOARD_ID, PropertyType, UniPropActType, UniPropType } from '../../../net/schema/enums.ts';
import { ActTreasureLotteryReq } from '../../../net/schema/gen/gamesrv.ts';
import type { ActTreasureLotteryExchangeConfirmPop } from './ActTreasureLotteryExchangeConfirmPop.ts';
import type { ActTreasureLotteryPop } from './ActTreasureLotteryPop.ts';

const { Diamond, Gold, Power } = PropertyType;
const { ACT_TREASURE_LOTTERY_POP: LOTTERY, ACT_TREASURE_LOTTERY_EXCHANGE_CONFIRM_POP: CONFIRM } = PopupId;
const TICKETS = UniPropActType.UniPropActTypeTreasureLottery;
const REQUEST = CMD.CMD_ACT_TREASURE_LOTTERY_REQ;

let opened: Awaited<ReturnType<typeof openHunt>>;
/** what was asked for, and on which way what happens to it */
let asked: ActTreasureLotteryReq[];
let lost: readonly [way: 'up' | 'down', fate: 'drop' | 'cut'] | null;
beforeEach(async () => {
  opened = await openHunt([LOTTERY, CONFIRM]);
  const { game, world } = opened;
  [asked, lost] = [[], null];
  game.line.fate = ({ Head, Body }, way) => {
    if (way === 'up' && Head!.Cmd === REQUEST) asked.push(ActTreasureLotteryReq.decode(Body));
    return lost?.[0] === way && Head!.Cmd === (way === 'up' ? REQUEST : REQUEST + 1) ? lost[1] : 'pass';
  };
  await own(3, 500);
  await opened.enter();
  await world.finish(game.popupManager!.open(LOTTERY));
});
const module = () => opened.game.moduleManager.actTreasureModule;
const popup = <P>(id: PopupId) => opened.game.popupManager!.getExistsPopup(id)?.popup as P | undefined;
const lottery = () => popup<ActTreasureLotteryPop>(LOTTERY)!;
const confirm = () => popup<ActTreasureLotteryExchangeConfirmPop>(CONFIRM);

async function own(tickets: number, diamonds: number) {
  const { account, networkManager, world } = opened.game;
  account.goods[UniPropType.UniPropTypeAct]![TICKETS] = tickets;
  account.wallet[Diamond] = diamonds;
  networkManager.send(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ, {});
  await world.finish(module().loadSummary());
}
/** Both sides hold the same tickets, currencies and gifts. */
function expectEqual() {
  const { account, dataManager } = opened.game;
  const { diamond, gold, power } = dataManager.property;
  expect([module().myLottery, diamond, gold, power]).toEqual([
    account.goods[UniPropType.UniPropTypeAct]![TICKETS],
    ...[Diamond, Gold, Power].map((type) => account.wallet[type]),
  ]);
  expect(dataManager.getBoardDataByID(BOARD_ID.MAIN)!.cacheThings).toEqual(account.boards[BOARD_ID.MAIN]!.gifts);
}

test('a ticket draws a prize, and a second tap meanwhile none', async () => {
  lottery().btnGetOne.node.emit('click');
  lottery().btnGetTen.node.emit('click');
  await opened.takeRewards();
  expect(asked).toEqual([{ DrawTimes: 1, PropTimes: 1 }]);
  expect([lottery().lbMyLottery.text, confirm()]).toEqual(['2', undefined]);
  expectEqual();
});

test('diamonds pay for missing tickets, once the player agrees and has them', async () => {
  const { game, world } = opened;
  await own(3, 7 * DIAMONDS_A_DRAW - 1);
  lottery().btnGetTen.node.emit('click');
  await world.pass(1);
  const { lbCurLotteryNum, lbExchangeLotteryNum, lbLackLotteryNum, lbUseDiamondNum } = confirm()!;
  const shown = [lbCurLotteryNum, lbLackLotteryNum, lbExchangeLotteryNum, lbUseDiamondNum].map(({ text }) => text);
  expect(shown).toEqual(['3', '7', '7', String(7 * DIAMONDS_A_DRAW)]);
  confirm()!.lbConfirm.node.emit('click');
  await world.pass(1);
  expect([asked, !!confirm(), game.storeModule.lackType]).toEqual([[], true, Diamond]);
  await own(3, 7 * DIAMONDS_A_DRAW);
  confirm()!.lbConfirm.node.emit('click');
  await opened.takeRewards();
  expect([asked, module().myLottery]).toEqual([[{ DrawTimes: 10, PropTimes: 3 }], 0]);
  expectEqual();
});

test.each([
  ['up', 'drop'],
  ['down', 'drop'],
  ['up', 'cut'],
  ['down', 'cut'],
] as const)('after a draw that got lost on its way %s (%s) all is as the server has it', async (way, fate) => {
  const { game, world } = opened;
  await own(10, 0);
  lost = [way, fate];
  lottery().btnGetTen.node.emit('click');
  await world.pass(20);
  expect([module().myLottery, game.effectLayer!.inPlayingRewardAni]).toEqual([way === 'up' ? 10 : 0, false]);
  expectEqual();
  lost = null;
  await own(1, 0);
  lottery().btnGetOne.node.emit('click');
  await opened.takeRewards();
  expect(asked).toHaveLength(2);
  expectEqual();
});

test('prizes that a slow line brings late wait until the player is free', async () => {
  const { game, world } = opened;
  const { effectLayer, line, popupManager } = game;
  line.delay = () => 1600;
  lottery().btnGetOne.node.emit('click');
  await world.finish(popupManager!.closeById(LOTTERY));
  await world.finish(popupManager!.open(CONFIRM, { data: { param: { num: 1 } } }));
  await world.until(() => module().myLottery === 2);
  await world.pass(4);
  expect(effectLayer!.inPlayingRewardAni).toBe(false);
  await world.finish(popupManager!.closeById(CONFIRM));
  module().exitActTreasureView();
  await world.until(() => effectLayer!.inPlayingRewardAni);
});

test.each([
  ['while the player thinks about the exchange', 10, 1],
  ['while the question only opens', 10, 0.05],
  ['while the chest opens', 1, 0.5],
])('when the hunt ends %s, he is back at the board with all that is his', async (_, times, after) => {
  const { game, world } = opened;
  (times === 1 ? lottery().btnGetOne : lottery().btnGetTen).node.emit('click');
  await world.pass(after);
  game.account.treasure!.run.end = module().endTime = Math.floor(world.now() / 1000);
  if (times === 1) await opened.takeRewards();
  await world.pass(8);
  expect([game.dataManager.curView, game.popupManager!.isAnyPopupExists()]).toEqual([E_curView.Merge, false]);
  expect([asked.length, world.errors]).toEqual([times === 1 ? 1 : 0, []]);
  expectEqual();
});
