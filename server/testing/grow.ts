/*
 * Brings a new player far along for tests, partly by real requests and partly by writing to the
 * server's account directly. The requests come first, and the wallet is set to fixed amounts after
 * them.
 */
import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType, UserGuidesType } from '../../src/net/schema/enums.ts';
import type { Account } from '../Account.ts';
import { TaskV2 } from '../content/estate/estate.ts';
import { Starawardv2 } from '../content/orders/Starawardv2.ts';
import type { GameServer } from '../GameServer.ts';
import { Player } from './Player.ts';

/** Somebody who has built a number of places, opened the star chests and been introduced to all there is. */
export async function grow(server: GameServer, openId: string, places: number): Promise<Account> {
  const player = await Player.logIn(server, openId);
  const account = server.accounts.ofPlayer(openId);
  const { wallet } = account;
  // A numeric enum's values hold its names as well, which the check for numbers leaves out.
  for (const GuidesType of Object.values(UserGuidesType))
    if (typeof GuidesType === 'number') await player.ask(CMD.CMD_USER_GUIDES_COMPLETED_REQ, { GuidesType });
  // Plenty for the tasks that follow; it is set back to 500 below.
  wallet[PropertyType.Crystal] = 1e6;
  for (const { TaskId } of TaskV2.slice(0, places)) await player.ask(CMD.CMD_DO_ESTATE_TASK_REQ, { TaskId });
  for (const type of [PropertyType.Crystal, PropertyType.Gold, PropertyType.Diamond, PropertyType.Power])
    wallet[type] = 500;
  // The stars are those that the wallet holds after the tasks; with no stage reached it stays 0.
  const reached = Starawardv2.filter(({ StarStage }) => StarStage! <= wallet[PropertyType.Star]!);
  account.starStage = reached.at(-1)?.StarStage ?? 0;
  player.socket.close();
  return account;
}
