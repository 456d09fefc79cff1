/*
 * Writes the player's progress to the runtime's cloud storage as one JSON text under a single key,
 * where friends can read it. Each call writes the whole record afresh.
 */
import { services } from '../../core/services.ts';
import type { MiniGameHost } from '../../engine/MiniGameHost.ts';
import { platform } from '../../engine/platform.ts';

/** What friends see of the player, on the map of chapters and in their rankings. */
interface CloudBaseInfo {
  uid?: string;
  star?: number;
  openid?: string;
  /** milliseconds since 1970 */
  lastLoginTime: number;
  stageId: number;
  regionId: number;
}

export async function writeFriendRecord(host: MiniGameHost): Promise<void> {
  const { dataManager, estateManager, socialManager } = services;
  // Stage and region are read only after the estate's data has arrived.
  await estateManager.waitDataReady();
  // Empty values become undefined, which JSON.stringify drops: a player with 0 stars has no star
  // entry at all.
  const record: CloudBaseInfo = {
    uid: dataManager.userInfo?.Uid || undefined,
    star: dataManager.property.star || undefined,
    openid: platform.storage.get('openid') || undefined,
    lastLoginTime: platform.now(),
    stageId: estateManager.curStageId,
    regionId: estateManager.curStageInfo?.curRegionId ?? 1,
  };
  // The log gets a copy without the openid.
  socialManager.logger.info('friend record', { ...record, openid: undefined });
  try {
    await host.setUserCloudStorage?.([{ key: 'base_info', value: JSON.stringify(record) }]);
  } catch (error) {
    // The failure ends here, as the callers don't wait for the write; the next change of stars or
    // finished task writes again.
    socialManager.logger.error('friend record not written', error);
  }
}
