import { expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { GameServer } from '../GameServer.ts';
import { Player } from '../testing/Player.ts';

const { Gold, Diamond, Power } = PropertyType;

test.each([
  ['more than there is', -51, errcode.ERR_PROPERTY_NOT_ENOUGH],
  ['more than can be counted', Number.MAX_SAFE_INTEGER, errcode.ERR_UPDATE_FAILED],
])('of several changes none counts when one would take the wallet to %s', async (_, Num, code) => {
  const player = await Player.logIn(new GameServer());
  const changes = [
    { Type: Gold, Num: 7 },
    { Type: Diamond, Num },
  ];
  expect((await player.ask(CMD.CMD_OPTION_PROPERTY_REQ, { OptionProperty: changes })).Code).toBe(code);
  const { PropertyItem } = await player.ask(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ);
  expect(PropertyItem).toContainEqual({ Type: Gold, Num: 30 });
});

test('power goes on growing when the clock was set back', async () => {
  let now = Date.UTC(2026, 5, 1);
  const server = new GameServer({ now: () => now });
  const player = await Player.logIn(server);
  server.accounts.ofPlayer('somebody').wallet[Power] = 90;
  const look = () => player.ask(CMD.CMD_GET_RECOVERY_POWER_REQ);
  await look();
  now = Date.UTC(2026, 0, 1);
  expect(await look()).toMatchObject({ CurrentPower: 90, Countdown: 120 });
  now += 240_000;
  expect(await look()).toMatchObject({ CurrentPower: 92 });
});
