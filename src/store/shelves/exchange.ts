import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import type { ExchangeShopGoodsRsp, GoodsInfo } from '../../net/schema/gen/gamesrv.ts';
import { sendForTap } from '../../ui/tips/tellWhenSlow.ts';
import { reloadPossessions } from '../../wallet/reloadPossessions.ts';

/**
 * Buys a good of a shelf, and gives the reply to this very purchase; what it brings is the caller's to take. One that was
 * refused, or that nobody answered, gives null: then the server tells what the player has.
 */
export async function exchange({
  Type,
  ClaimID,
}: Pick<GoodsInfo, 'Type' | 'ClaimID'>): Promise<ExchangeShopGoodsRsp | null> {
  // it goes again over a new line, and the server then answers as the first time
  const reply = await sendForTap(CMD.CMD_EXCHANGE_SHOP_GOODS_REQ, { Type, ClaimID });
  if (reply && !isRefused(reply)) return reply;
  reloadPossessions();
  return null;
}
