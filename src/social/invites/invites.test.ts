import { expect, test } from 'vitest';
import { opensAt } from '../../../server/content/opensAt.ts';
import { openPopup } from '../../app/testing/openPopup.ts';
import { startGame } from '../../app/testing/startGame.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import type { InvitePop } from './InvitePop.ts';
import { InviteTaskHandler } from './InviteTaskHandler.ts';

const reward = (ID: number, InviteNum: number) => ({ ID, InviteNum, Reward: [] });

test('each reward shows how far it is, surplus rows hide, and the popup goes with the last reward', async () => {
  const { game, world, popup } = await openPopup<InvitePop>(PopupId.INVITE);
  const { socialManager, eventMgr, popupManager } = game;
  const rows = () =>
    popup.container.children
      .filter(({ active }) => active)
      .map((row) => {
        const { go_invite, claim_btn, claimed, bg_claim, task_num } = row.getComponent(InviteTaskHandler)!;
        const shown = [go_invite.node, claim_btn.node, claimed, bg_claim].map((node) => (node.active ? 'x' : '-'));
        return `${task_num.text} ${shown.join('')}`;
      });
  const inviteConfigs = [reward(1, 1), reward(2, 3), reward(3, 5), reward(4, 9)];
  Object.assign(socialManager, { inviteConfigs, currInviteNum: 4, alreadyGetRewards: [1, 4] });
  eventMgr.emit(EVT.INVITE_SHOW, true);
  expect(rows()).toEqual(['4/1 --xx', '4/3 -x--', '4/5 x---', '4/9 x--x']);
  socialManager.inviteConfigs = inviteConfigs.slice(0, 2);
  eventMgr.emit(EVT.INVITE_SHOW, true);
  expect([rows().length, popup.container.children.length]).toEqual([2, 4]);
  eventMgr.emit(EVT.INVITE_SHOW, false);
  await world.until(() => !popupManager!.isPopupExists(PopupId.INVITE));
});

test('the invitations come while one plays, with the star that opens them', async () => {
  const { account, eventMgr, socialManager, world } = await startGame();
  const build = async (stars: number) => {
    account.wallet[PropertyType.Star] = stars;
    eventMgr.emit(EVT.ESTATE_STAR_GROW_COMPLETE, { from: 0, to: stars });
    await world.pass(1);
    return socialManager.isOnline;
  };
  expect([await build(opensAt.invites - 1), await build(opensAt.invites)]).toEqual([false, true]);
});
