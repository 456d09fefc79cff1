import { expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { opensAt } from '../content/opensAt.ts';
import { wear } from '../estate/units.ts';
import { GameServer } from '../GameServer.ts';
import { passTutorial } from '../guides/guides.ts';
import { Player, post } from '../testing/Player.ts';

test("a friend counts once, at his first login by the player's link, which pays both of them once", async () => {
  const server = new GameServer();
  passTutorial(server.accounts.ofPlayer('ann')).wallet[PropertyType.Star] = opensAt.invites;
  const come = (openid: string, query: object) =>
    post(server, 'wxlogin', { openid, param: JSON.stringify({ scene: 1, query }) });
  const link = { intent: 'invite', inviter: 'ann' };
  for (const openid of ['ben', 'ben', 'ann', 'carl']) await come(openid, link);
  await come('dora', { intent: 'invite', inviter: 'nobody' });
  await come('emil', { ...link, intent: 'blind_box' });
  await post(server, 'wxlogin', { openid: 'fred', param: '{' });

  const player = await Player.logIn(server, 'ann');
  const claim = (RewardID: number) => player.ask(CMD.CMD_GET_INVITE_REWARD_V2_REQ, { RewardID });
  expect(await player.ask(CMD.CMD_GET_USER_INVITE_STATUS_V2_REQ)).toMatchObject({ CurrInviteNum: 2 });
  const power = () => server.accounts.ofPlayer('ann').wallet[PropertyType.Power]!;
  const before = power();
  for (const _ of ['first', 'again, since its reply was lost'])
    expect(await claim(1)).toMatchObject({ Code: 0, AlreadyGetRewards: [1], RewardProps: [{ Num: 60 }] });
  expect(power() - before).toBe(60);
  for (const id of [2, 99]) expect((await claim(id)).Code).toBe(errcode.ERR_INVITE_REWARD_CAN_NOT_GET);

  const presents = async (name: string) => {
    wear(passTutorial(server.accounts.ofPlayer(name)), 'arch', 1, 1); // the postman comes through it
    const guest = await Player.logIn(server, name);
    const { Mails } = await guest.ask(CMD.CMD_GET_MAIL_LIST_REQ, { limit: 50 });
    return Mails.filter(({ Title }: { Title: string }) => Title === 'letter.invited').length;
  };
  for (const [name, count] of Object.entries({ ben: 1, carl: 1, dora: 0 })) expect(await presents(name)).toBe(count);
  expect(await presents('ben')).toBe(1);
});
