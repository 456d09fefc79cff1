import { Module } from '../core/Module.ts';
import type { CMD } from '../net/schema/CMD.ts';
import type { GetGoodsInfoRsp } from '../net/schema/gen/gamesrv.ts';

/** The shop's shelves. */
export class ShopModule extends Module {
  procData(_command: CMD, _reply: GetGoodsInfoRsp): void {}
}
