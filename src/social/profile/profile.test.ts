/*
 * Plays the frame popup and the player's card against a started game, with clicks and answers made
 * by hand. The first test wins a frame, chooses it in the popup and wears it although one answer
 * is cut. The second replaces the function that asks who the player is, keeps its callback and
 * feeds answers through it into the card. Both end by checking that the world has gathered no
 * errors.
 */
import { expect, test } from 'vitest';
import { Frame, frameReward } from '../../../server/content/social/AvatarFrame.ts';
import { pay } from '../../../server/wallet/pay.ts';
import { openSceneOf } from '../../app/testing/openScene.ts';
import { startGame } from '../../app/testing/startGame.ts';
import { PopupId } from '../../core/PopupId.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { UniProp } from '../../net/schema/gen/gamesrv.ts';
import { AvatarFrameSettingItem } from './AvatarFrameSettingItem.ts';
import type { AvatarFrameSettingPop } from './AvatarFrameSettingPop.ts';
import { PlayerInfo } from './PlayerInfo.ts';
import { playerInfo } from './playerCard.ts';

test('a frame that is won is new until the popup closes, and is worn everywhere', async () => {
  const game = await startGame();
  const { account, dataManager } = game;
  const { world } = await openSceneOf(game, PopupId.AVATAR_FRAME_SETTING_POP);
  // The account is paid first and the client is told of the same props, both before the popup
  // opens, so its cells find the frame already won.
  const props = pay(account, [frameReward(Frame.Sea)]).RewardProps.map((prop) => UniProp.fromPartial(prop));
  dataManager.receiveUserPropChanged([], props);

  await world.finish(game.popupManager!.open(PopupId.AVATAR_FRAME_SETTING_POP));
  const popup = game.popupManager!.getExistsPopup(PopupId.AVATAR_FRAME_SETTING_POP)!.popup as AvatarFrameSettingPop;
  const cells = popup.content.findComponents(AvatarFrameSettingItem);
  const marked = (mark: 'selected' | 'done' | 'newIcon') =>
    cells.filter((cell) => cell[mark].active).map(({ config }) => config.ID);
  // In the order use, in use, not owned: [false, true, false] is the frame being worn, [true,
  // false, false] one that can be put on.
  const state = () => [popup.btnUse, popup.inUsingLb, popup.notGetLb].map(({ node }) => node.active);
  const choose = (frame: Frame) => cells.find(({ config }) => config.ID === frame)!.btn.node.emit('click');
  expect([marked('selected'), marked('done'), marked('newIcon')]).toEqual([
    [Frame.Sprout],
    [Frame.Sprout],
    [Frame.Sea],
  ]);
  expect(state()).toEqual([false, true, false]);
  choose(Frame.Crown);
  expect([state(), popup.tipsLb.text]).toEqual([[false, false, true], expect.stringContaining('皇冠')]);
  choose(Frame.Sea);
  expect(state()).toEqual([true, false, false]);

  let losses = 1;
  // Cuts one answer to the setting of a frame: losses is 1 and drops to 0, so the next answer
  // passes. Other commands leave the count alone, as && stops before it.
  game.line.fate = ({ Head }) => (Head!.Cmd === CMD.CMD_SET_AVATAR_FRAME_RSP && losses-- > 0 ? 'cut' : 'pass');
  popup.btnUse.node.emit('click');
  await world.pass(0.5);
  expect([account.frame, marked('done'), state()]).toEqual([Frame.Sea, [Frame.Sea], [false, true, false]]);
  await world.finish(popup.close());
  expect([dataManager.newAvatarFrames.size, account.frame]).toEqual([0, Frame.Sea]);
  expect(world.errors).toEqual([]);
});

test('the player is asked once in a run who he is, unless he opens his own look', async () => {
  // The flag is static and outlives a single card, so it is put back before the first question.
  PlayerInfo.authTriggered = false;
  const { socialManager, world, account } = await startGame();
  const asked: boolean[] = [];
  let answer: Parameters<typeof socialManager.checkAndAuthUserInfoEx>[1];
  socialManager.checkAndAuthUserInfoEx = (asks, given) => {
    asked.push(asks);
    answer = given;
  };
  const { info, node } = playerInfo(100, { size: [200, 40], fontSize: 30 });
  world.loop.scene.add(node);
  // The first call asks, the second doesn't, the forced third does again. Refusals leave the name
  // made from the uid.
  for (const force of [false, false, true]) {
    info.fetchInfo(force);
    answer!(false);
  }
  expect([asked, info.nick.text]).toEqual([[true, false, true], `玩家${account.uid}`]);
  info.fetchInfo();
  answer!(true, { userInfo: { nickName: '小满', avatarUrl: 'http://there/me.png' } });
  expect([info.nick.text, info.imgLoader.url]).toEqual(['小满', 'http://there/me.png']);
  // An empty picture must replace the earlier address, not leave it standing.
  answer!(true, { userInfo: { nickName: '小满', avatarUrl: '' } });
  expect([info.imgLoader.url, world.errors]).toEqual(['', []]);
});
