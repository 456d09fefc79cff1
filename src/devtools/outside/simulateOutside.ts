import type { Platform } from '../../engine/platform.ts';
import { AllEnvNativeAndroid } from '../../net/Env.ts';
import { askPayment, takePayments } from './payment.ts';
import { SimulatedNative } from './SimulatedNative.ts';
import type { Surroundings } from './Surroundings.ts';
import { simulatedHost } from './simulatedHost.ts';
import { playVideos, showVideo } from './videos.ts';

/** Puts stand-ins behind the platform for what can't be had here: the native layer, and for "wx" the mini-game runtime. */
export function simulateOutside(platform: Platform, entry: string, page: Surroundings): void {
  const askId = () => page.ask('Log in as');
  const native = new SimulatedNative(async () => nativeAccount(platform, askId()));
  takePayments(native, (bill) => askPayment(page, bill));
  const watch = import.meta.env.DEV ? () => showVideo(page) : null;
  playVideos(native, watch);
  Object.assign(platform, { native, host: entry === 'wx' ? simulatedHost(askId, page, watch) : null });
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
