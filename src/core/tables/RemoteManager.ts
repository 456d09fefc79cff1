import type { Tables } from '../../net/schema/tables.ts';
import { LOCAL_SERVER } from '../../net/schema/transport.ts';
import { Singleton } from '../Singleton.ts';
import { services } from '../services.ts';

/** Set by the build. */
const HOST: string = import.meta.env?.VITE_STATIC_HOST || LOCAL_SERVER;

/** Pictures that aren't packed with the client, by their row in the table. */
export enum REMOTE {
  WX_GROUP_QR_CODE,
}

export class RemoteManager extends Singleton<RemoteManager>() {
  private rows: Tables['Remote'][] | undefined;

  async loadTable(): Promise<void> {
    await services.tableManager.loadOwn('Remote');
  }

  /** A picture's address, empty while it isn't known. */
  getUrl(index: REMOTE): string {
    this.rows ??= services.tableManager.get('Remote');
    const row = this.rows?.[index];
    return row ? `${HOST}/res/${row.Path}` : '';
  }
}
