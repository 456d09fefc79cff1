import { expect, test } from 'vitest';
import { openHunt } from '../../../app/testing/openHunt.ts';
import { E_curView } from '../../../core/E_curView.ts';
import { EVT } from '../../../core/EVT.ts';
import { PopupId } from '../../../core/PopupId.ts';
import { SCENARIO } from '../../../net/schema/configEnums.ts';
import { UserGuidesType } from '../../../net/schema/enums.ts';
import type { ActTreasureGuidePanel } from './ActTreasureGuidePanel.ts';

const GUIDE = PopupId.ACT_TREASURE_GUIDE_PANEL;
const { ActTreasureGuides } = UserGuidesType;

/** The player comes to the board and meets the panda. */
async function meet() {
  const opened = await openHunt([GUIDE], false);
  const { game, world } = opened;
  const arising = game.popupManager!.broker.arise(SCENARIO.GO_MERGE);
  await world.until(() => game.popupManager!.isPopupExists(GUIDE));
  await world.pass(1);
  const guide = game.popupManager!.getExistsPopup(GUIDE)!.popup as ActTreasureGuidePanel;
  return { ...opened, arising, guide };
}

test('the panda asks to come along, and leads from the task beside the orders to the climb', async () => {
  const { game, guide, tap, world } = await meet();
  const lines: string[] = [];
  for (let taps = 0; !guide.btn.node.active; taps++) {
    if (taps % 3 === 1) lines.push(guide.conversation.lbConversation.text);
    guide.btnNext.node.emit('click');
    await world.pass(0.5);
    expect(taps).toBeLessThan(7);
  }
  expect(lines.map((line) => line.slice(-5))).toEqual(['的宝藏吗？', '寻宝吧！♥']);
  await world.pass(0.5);
  await tap(game.moduleManager.actTreasureModule.orderContentNode!.find('order_tray')!);
  await world.until(() => game.dataManager.curView === E_curView.ActTreasure);
  await world.pass(3);
  expect(game.popupManager!.openedPopupArr.map(({ id }) => id)).toEqual([PopupId.ACT_TREASURE_VIEW]);
  expect([game.account.guidesDone[ActTreasureGuides], world.errors]).toEqual([true, []]);
});

test('a guide that was skipped counts as seen', async () => {
  const { arising, game, guide, world } = await meet();
  guide.btnSkip.node.emit('click');
  await world.finish(arising);
  await world.pass(1);
  expect([game.popupManager!.isPopupExists(GUIDE), game.account.guidesDone[ActTreasureGuides]]).toEqual([false, true]);
});

test('whoever left the board before a slow line brought the panda meets it there the next time', async () => {
  const { closeAll, delayPopups, game, world } = await openHunt([GUIDE], false);
  const isMet = () => game.popupManager!.isPopupExists(GUIDE);
  delayPopups(5);
  game.popupManager!.broker.arise(SCENARIO.GO_MERGE);
  await world.pass(1);
  game.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, E_curView.Estate);
  await world.pass(9);
  expect(isMet()).toBe(false);
  await closeAll(); // his stars have brought a chest
  game.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, E_curView.Merge);
  await world.until(isMet);
});
