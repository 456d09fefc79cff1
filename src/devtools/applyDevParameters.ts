import { DevSwitches } from '../core/DevSwitches.ts';
import { services } from '../core/services.ts';
import { platform } from '../engine/platform.ts';
import { ForTest } from './ForTest.ts';

/**
 * Does what a developer asks for in the address of the game's page: `?console` shows the developer console and makes
 * `forTest` known in the browser's own, `?play` lets the game play its first minutes by itself, and `?play=canned` does
 * so without a game server.
 */
export function applyDevParameters(entry: string, { console, play }: Record<string, string>): void {
  if (console !== undefined) {
    DevSwitches.SHOW_GM_CONSOLE = true;
    Object.assign(globalThis, { forTest: ForTest.Instance });
  }
  if (play === undefined) return;
  globalThis.__TC_SETTINGS__ = { VERSION: '2.0.0', WX_APPID: '', SERVER_ENV: 'TestEnv', AUTOMATIC_TEST: true };
  const player = services.autoMaticTestCtrl!;
  player.hasServer = play !== 'canned';
  if (entry !== 'dev') return;
  platform.storage.set('openid', `player${platform.now()}-${Math.random()}`); // somebody new each time, also for two pages at once
  player._waitNode('form/panel/login').then((button) => player._clickNode(button));
}
