import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { MiniGameHost, UserInfoResult } from '../../engine/MiniGameHost.ts';
import { within } from '../../engine/within.ts';
import { textOf } from '../../ui/i18n/textOf.ts';

export const FRIENDS = 'scope.WxFriendInteraction';
const USER_INFO = 'scope.userInfo';
/** seconds for which a player may wait for the question */
const PATIENCE = 3;
const AVATAR: string = import.meta.env?.VITE_SAMPLE_AVATAR ?? '';

/** whether there is a result, and the result; a refusal may say why in its place */
export type UserInfoAnswer = readonly [ok: boolean, result?: unknown];

export const userInfoOptions = { withCredentials: true, lang: 'zh_CN' } as const;

/** Who the player is outside; without the runtime a made-up person serves development. */
export async function userInfo(host: MiniGameHost | null, asks: boolean): Promise<UserInfoAnswer> {
  if (!host) return services.Env.PLATFORM === 'Android' ? [false] : [true, sampleInfo()];
  const granted = await host.getSetting?.();
  if (granted?.[USER_INFO])
    try {
      return [true, await host.getUserInfo!(userInfoOptions)];
    } catch (error) {
      return [false, error];
    }
  if (!asks) return [false];
  const { popupManager } = services;
  // over a slow line he goes on without the question, which comes the next time
  if (!(await within(PATIENCE, popupManager!.preload(PopupId.AUTH_REQUEST_POPUP)))) return [false];
  const left = await popupManager!.openUntilClosed(PopupId.AUTH_REQUEST_POPUP);
  return (left as UserInfoAnswer | undefined) ?? [false];
}

function sampleInfo(): UserInfoResult {
  const nickName = `${textOf(['玩家', 'Player'])}-${services.dataManager.userInfo?.Uid ?? ''}`;
  const place = { province: '广东', city: '深圳', country: '中国' };
  const empty = { rawData: '', signature: '', encryptedData: '', iv: '', cloudID: '' };
  return { userInfo: { nickName, avatarUrl: AVATAR, gender: 1, ...place }, ...empty };
}

interface Asking {
  authorises: boolean;
  /** after a refusal the player may still change his mind on the settings page */
  offersSettings: boolean;
  reason: string;
}

/** Whether the player allows something. Without the runtime everything is allowed. */
export async function isAllowed(host: MiniGameHost | null, scope: string, asking: Asking): Promise<boolean> {
  if (!host) return true;
  const granted = await host.getSetting?.();
  services.socialManager.logger.info('settings', granted);
  if (granted?.[scope]) return true;
  if (!granted || !asking.authorises || !host.authorize) return false;
  try {
    await host.authorize(scope);
    return true;
  } catch {
    if (!asking.offersSettings) return false;
  }
  const content = asking.reason || '开通好友权限，便于查看愿意接受你邀请的朋友都是谁';
  const agrees = await host.showModal?.({ title: '微信授权', content });
  return !!agrees && !!(await host.openSetting?.())?.[scope];
}
