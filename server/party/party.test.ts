import { expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { BOX_EVERY } from '../content/collections/party.ts';
import { opensAt } from '../content/opensAt.ts';
import { GameServer } from '../GameServer.ts';
import { passTutorial } from '../guides/guides.ts';
import { Player } from '../testing/Player.ts';

test('a gift is paid once; whoever asks again hears of it for a minute, and then waits for the next', async () => {
  let now = Date.UTC(2026, 0, 5);
  const server = new GameServer({ now: () => now });
  const account = passTutorial(server.accounts.ofPlayer('somebody'));
  account.wallet[PropertyType.Star] = opensAt.danceParty;
  const player = await Player.logIn(server);
  const seen = [];
  for (const seconds of [0, 50, 20, BOX_EVERY]) {
    now += seconds * 1000;
    const { Code, RewardProps } = await player.ask(CMD.CMD_KTV_BOX_REWARD_REQ);
    seen.push([Code, RewardProps.length, account.wallet[PropertyType.KtvScore]]);
  }
  expect(seen).toEqual([
    [0, 2, 10],
    [0, 2, 10],
    [errcode.ERR_BAD_REQUEST, 0, 10],
    [0, 2, 20],
  ]);
});
