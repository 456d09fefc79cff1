/*
 * Plays through a started game with its test server and popups: winning and wearing skins, the
 * daily power, and a pack that is paid at once or late. Each test gets a new game, with payments
 * that succeed unless it changes end. win and grow alter the server's account and tell the client,
 * and openPetTab returns handles on the opened tab. Several checks look at both client and
 * account, which have to agree.
 */
import { beforeEach, expect, test } from 'vitest';
import { PetSkin, petSkin } from '../../../server/content/collections/pets.ts';
import { payOrder } from '../../../server/purchases/testing/payOrder.ts';
import { pay } from '../../../server/wallet/pay.ts';
import { openPayments } from '../../app/testing/openPayments.ts';
import { openSceneOf } from '../../app/testing/openScene.ts';
import { startGame } from '../../app/testing/startGame.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { UniProp } from '../../net/schema/gen/gamesrv.ts';
import { Dog } from '../../orders/Dog.ts';
import { PersonalSettingDogItem } from './PersonalSettingDogItem.ts';
import { PersonalSettingDogMain } from './PersonalSettingDogMain.ts';
import { PersonalSettingTabView } from './PersonalSettingTabView.ts';
import { PetGiftPackPop } from './PetGiftPackPop.ts';

const { AVATAR_FRAME_SETTING_POP, PET_GIFTPACK_POP } = PopupId;
let opened: Awaited<ReturnType<typeof openSceneOf>>;
let end: 'pay' | 'no answer';
beforeEach(async () => {
  const game = await startGame({ knowsAll: true });
  end = 'pay';
  // Passed as a function, so a test can still change end after the scene is open.
  openPayments(game, () => end);
  opened = await openSceneOf(game, AVATAR_FRAME_SETTING_POP, PET_GIFTPACK_POP);
});

/** The player wins a skin. */
async function win(skin: PetSkin) {
  const { game, world } = opened;
  // The server's account gets the skin first; the client then receives the same reward and the new
  // totals.
  const { CurrProps, RewardProps } = pay(game.account, [petSkin(skin)]);
  const props = (list: typeof RewardProps) => list.map((prop) => UniProp.fromPartial(prop));
  game.petModule!.onGainPetSkin(props(RewardProps)[0]!, props(CurrProps));
  await world.pass(0.5);
}
async function openPetTab() {
  const { game, scene, world } = opened;
  await world.finish(game.popupManager!.open(AVATAR_FRAME_SETTING_POP));
  const tabs = scene.findComponent(PersonalSettingTabView)!;
  // Read before the tab is switched, because the dot is gone once the pet's tab has been opened.
  const wasNew = tabs.petTabRedDot.active;
  tabs.curTabID = 1;
  await world.pass(0.5);
  const main = scene.findComponent(PersonalSettingDogMain)!;
  const cells = main.content.findComponents(PersonalSettingDogItem);
  // The place of the cell with the check mark, or -1 without one.
  const worn = () => cells.findIndex(({ hookNode }) => hookNode.active);
  // Cells lie in the order of the skins, so the distance from Plain is the index.
  const choose = (skin: PetSkin) => cells[skin - PetSkin.Plain]!.selectBtn.node.emit('click');
  return { tabs, wasNew, main, cells, worn, choose };
}

test('a skin that is won is worn at once, and another one as soon as it is chosen', async () => {
  const { game, world } = opened;
  await win(PetSkin.Scarf);
  expect([game.account.petSkin, game.petModule!.petSkinRedDotNum]).toEqual([PetSkin.Scarf, 1]);
  const { cells, choose, main, tabs, wasNew, worn } = await openPetTab();
  // The dot was on and went out, the second cell is worn, and a worn skin has no button to put it
  // on.
  expect([wasNew, tabs.petTabRedDot.active, worn(), main.useBtn.node.active]).toEqual([true, false, 1, false]);
  // Plain and Scarf are owned, the other four are locked.
  expect(cells.map(({ lockNode }) => lockNode.active)).toEqual([false, false, true, true, true, true]);

  choose(PetSkin.Plain);
  // Choosing only selects: the scarf stays worn until the button is clicked.
  expect([main.useBtn.node.active, main.getBtn.node.active, worn()]).toEqual([true, false, 1]);
  main.useBtn.node.emit('click');
  await world.pass(0.5);
  expect([worn(), game.account.petSkin, Dog.instance!.newbieSp.node.active]).toEqual([0, PetSkin.Plain, true]);

  await win(PetSkin.Scarf);
  // A second scarf is no news: the dot's count goes back to 0, while the number owned rises to 2.
  expect([game.petModule!.petSkinRedDotNum, game.petModule!.petDog.skins.get(PetSkin.Scarf)]).toEqual([0, 2]);
  expect(world.errors).toEqual([]);
});

/** With these stars the pack is on sale. */
async function grow(star: number) {
  const { game, world } = opened;
  // Both sides need the stars: the module compares its own before it asks, and the account is the
  // server's record.
  game.account.wallet[PropertyType.Star] = game.dataManager.property.star = star;
  game.eventMgr.emit(EVT.ESTATE_STAR_GROW_COMPLETE, { from: 0, to: star });
  await world.pass(1);
}

test("an epic skin brings the new day's power also to a game that stays open", async () => {
  const { game, world } = opened;
  await win(PetSkin.Wizard);
  const { power } = game.dataManager.property;
  // A full day in seconds, so the game lives through a change of day without a new start.
  world.sleep(86_400);
  await world.pass(12);
  const both = [game.dataManager.property.power, game.account.wallet[PropertyType.Power]];
  // The client's number has to agree with the account's, each 5 higher than before.
  expect(both).toEqual([power + 5, power + 5]);
});

test('a missing skin leads to the pack, once it is on sale, and the pack brings it', async () => {
  const { game, scene, world } = opened;
  const first = await openPetTab();
  first.choose(PetSkin.Wizard);
  first.main.getBtn.node.emit('click');
  // Without enough stars there is no offer yet, so the button opens no pack.
  expect(game.popupManager!.getExistsPopup(PET_GIFTPACK_POP)).toBeFalsy();

  await grow(60);
  first.main.getBtn.node.emit('click');
  await world.pass(2);
  const pack = scene.findComponent(PetGiftPackPop)!;
  // The settings popup has to be gone once the pack is open.
  expect([!!game.popupManager!.getExistsPopup(AVATAR_FRAME_SETTING_POP), pack.lbPrice.text]).toEqual([false, '￥12']);
  expect(pack.rewards.map(({ node }) => node.active)).toEqual([true, true, true]);
  pack.btnPurchase.node.emit('click');
  await opened.takeRewards();
  // The purchase ends the offer, and the event of that closes the popup.
  expect([game.petModule!.isPackOnSale, !!game.popupManager!.getExistsPopup(PET_GIFTPACK_POP)]).toEqual([false, false]);
  expect(game.account.goods[10]).toEqual({ [PetSkin.Wizard]: 1 });
  expect(game.petModule!.petDog.curSkinID).toBe(PetSkin.Wizard);
});

test('the pack is sold also when its money comes after the purchase gave up', async () => {
  const { game, scene, world } = opened;
  await grow(60);
  await world.finish(game.popupManager!.open(PET_GIFTPACK_POP));
  // The payment now gets no answer; after 360 seconds the pack must still be on sale and its popup
  // open.
  end = 'no answer';
  scene.findComponent(PetGiftPackPop)!.btnPurchase.node.emit('click');
  await world.pass(360);
  expect([game.petModule!.isPackOnSale, !!game.popupManager!.getExistsPopup(PET_GIFTPACK_POP)]).toEqual([true, true]);
  // The order is paid on the server after all, which has to end the sale without another click.
  await payOrder(game.server, game.account.payOrders[0]!.id);
  await opened.takeRewards();
  expect([game.petModule!.isPackOnSale, !!game.popupManager!.getExistsPopup(PET_GIFTPACK_POP)]).toEqual([false, false]);
  expect(game.petModule!.petDog.curSkinID).toBe(PetSkin.Wizard);
});
