import type { Platform } from '../../engine/platform.ts';
import { AllEnvNativeAndroid } from '../../net/Env.ts';
import { SimulatedNative } from './SimulatedNative.ts';
import type { Surroundings } from './Surroundings.ts';
import { simulatedHost } from './simulatedHost.ts';

/** Puts a stand-in behind the platform for what can't be had here: the mini-game runtime for "wx", else the native layer. */
export function simulateOutside(platform: Platform, entry: string, page: Surroundings): void {
  const askId = () => page.ask('Log in as');
  if (entry === 'wx') Object.assign(platform, { host: simulatedHost(askId, page) });
  else Object.assign(platform, { native: new SimulatedNative(async () => nativeAccount(platform, askId())) });
}

/** The account service gives the proof that the game server's login asks for. */
async function nativeAccount(platform: Platform, openid: string | null) {
  if (!openid) return null;
  const url = `${AllEnvNativeAndroid.ProdEnv!.HTTP}nativelogin`;
  const { status, bytes } = await platform.http({ method: 'POST', url, body: JSON.stringify({ Openid: openid }) });
  if (status !== 200) return null;
  const { Token } = JSON.parse(new TextDecoder().decode(bytes)) as { Token: string };
  return { openid, token: Token };
}
