import { Singleton } from '../../core/Singleton.ts';
import type { GetPassInfoRsp } from '../../net/schema/gen/gamesrv.ts';
import type { OrderData } from '../../orders/OrderData.ts';
import type { PassportOrderChainAttr } from './PassportOrderChainAttr.ts';

/** The season pass. */
export class PassportManager extends Singleton<PassportManager>() {
  readonly PASSPORT_PACK_ID = 5001;
  readonly available: boolean = false;
  readonly order: OrderData | null = null;
  /** whether common orders still bring it points today */
  readonly takesOrderPoints: boolean = false;
  readonly chainTable: PassportOrderChainAttr[] = [];

  async updateData(_info: GetPassInfoRsp): Promise<void> {}
}
