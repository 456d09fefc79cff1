import { EVT } from '../../core/EVT.ts';
import { Singleton } from '../../core/Singleton.ts';
import { services } from '../../core/services.ts';
import { CMD } from '../../net/schema/CMD.ts';
import type { GetAdvertCollectionInfoRsp } from '../../net/schema/gen/gamesrv.ts';
import type { Tables } from '../../net/schema/tables.ts';

/** The advert collection. */
export class AdActiveModule extends Singleton<AdActiveModule>() {
  readonly AdvertCollections: Tables['AdvertCollectionLevel'][] = [];
  private state: GetAdvertCollectionInfoRsp | null = null;

  get adActives(): GetAdvertCollectionInfoRsp | null {
    return this.state;
  }
  set adActives(state: GetAdvertCollectionInfoRsp | null) {
    this.state = state;
    services.eventMgr.emit(EVT.CS_GET_ADVERT_COLLECTION_RSP);
  }

  initialize(): void {}

  sendGetAdvertCollectionReq(): void {
    services.networkManager.send(CMD.CMD_GET_ADVERT_COLLECTION_INFO_REQ, {});
  }
}
