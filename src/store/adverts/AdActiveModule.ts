import { EVT } from '../../core/EVT.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { PopupId } from '../../core/PopupId.ts';
import { Singleton } from '../../core/Singleton.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { NetCallback } from '../../net/NetOpt.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { UserGuidesType } from '../../net/schema/enums.ts';
import { GetAdvertCollectionInfoRsp } from '../../net/schema/gen/gamesrv.ts';
import type { Tables } from '../../net/schema/tables.ts';

const UNLOCK_STARS = 10;

/** The advert collection: rewards for watching several adverts a day. */
export class AdActiveModule extends Singleton<AdActiveModule>() {
  readonly AdvertCollections: Tables['AdvertCollectionLevel'][] = [];
  private state: GetAdvertCollectionInfoRsp | null = null;

  get adActives(): GetAdvertCollectionInfoRsp | null {
    return this.state;
  }
  set adActives(state: GetAdvertCollectionInfoRsp | null) {
    this.state = state;
    services.eventMgr.emit(EVT.CS_GET_ADVERT_COLLECTION_RSP);
    if (this.isBtnAvailable())
      services.moduleManager.funUnlockModule?.doUnlockCheck(UserGuidesType.AdvertCollectionUnlock);
  }

  initialize(): void {
    if (!PlatformConfig.ADVERT) return;
    this.sendGetAdvertCollectionReq();
    this.adActives = GetAdvertCollectionInfoRsp.create();
    services.timeManager.register(this, TIME_TYPE.SECOND);
  }

  /** Counts down what is left of the day. */
  uniUpdate(seconds: number): void {
    const { state } = this;
    if (!state?.IsOpen || state.LeftSec <= 0) return;
    state.LeftSec = Math.max(0, state.LeftSec - seconds);
    if (state.LeftSec > 0) return;
    services.popupManager?.closeById(PopupId.AD_ACTIVE);
    this.sendGetAdvertCollectionReq(); // the next day's
  }
  get CD(): number {
    return this.state?.LeftSec ?? 0;
  }

  isBtnAvailable(): boolean {
    return !!this.state?.IsOpen && services.dataManager.property.star >= UNLOCK_STARS && this.state.LeftSec > 0;
  }
  /** Those who pay aren't asked to watch adverts. */
  isPopAvailable(): boolean {
    return !services.dataManager.isRMB && this.isBtnAvailable();
  }

  isReached({ Count }: Tables['AdvertCollectionLevel']): boolean {
    return !!this.state && Count <= this.state.Count;
  }
  isGetAward(level: number): boolean {
    return this.state?.Claimed.includes(level) ?? false;
  }
  isDot(): boolean {
    const isDue = (step: Tables['AdvertCollectionLevel']) => this.isReached(step) && !this.isGetAward(step.Level);
    return PlatformConfig.ADVERT && this.AdvertCollections.some(isDue);
  }

  sendGetAdvertCollectionReq(): void {
    services.networkManager.send(CMD.CMD_GET_ADVERT_COLLECTION_INFO_REQ, {});
  }
  sendClaimAdvertCollectionRewardReq(Level: number, callback: NetCallback): void {
    services.networkManager.send(CMD.CMD_CLAIM_ADVERT_COLLECTION_REWARD_REQ, { Level }, callback);
  }
}
