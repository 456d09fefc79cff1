import type { Logger } from '../core/Logger.ts';
import { services } from '../core/services.ts';
import { platform } from '../engine/platform.ts';

export interface LoginAdInfo {
  loginAds: string;
  loginAdsPos: string;
  attributionAds: string;
  attributionAdsPos: string;
}

const UNKNOWN = 'unknown';

function device(hardware: { BRAND: string } | null, logger: Logger) {
  if (!platform.host)
    return hardware
      ? { brand: hardware.BRAND, os: 'Android', os_info: UNKNOWN }
      : { brand: UNKNOWN, os: UNKNOWN, os_info: UNKNOWN };
  try {
    const { model, platform: os, system } = platform.host.system;
    return { brand: model, os, os_info: system };
  } catch (error) {
    logger.error('wx getSystemInfoSync fail. ', error);
    return { brand: UNKNOWN, os: UNKNOWN, os_info: UNKNOWN };
  }
}

/** The gateway's address with all that it wants to know of a client. */
export function gatewayUrl(
  address: string,
  token: string,
  hardware: { BRAND: string } | null,
  ads: LoginAdInfo,
  logger: Logger,
): string {
  const query = {
    token,
    version: services.wxConfig.version,
    ...device(hardware, logger),
    login_ad: ads.loginAds,
    login_ad_pos: ads.loginAdsPos,
    attribution_ad: ads.attributionAds,
    attribution_ad_pos: ads.attributionAdsPos,
  };
  const parts = Object.entries(query).map(([key, value]) => `${key}=${encodeURIComponent(value)}`);
  return `${address}?${parts.join('&')}`;
}
