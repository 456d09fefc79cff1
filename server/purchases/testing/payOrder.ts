import type { GameServer } from '../../GameServer.ts';

/** Does what a payment screen does at its end; gives the HTTP status. */
export async function payOrder(server: GameServer, OrderId: string, IsPaid = true): Promise<number> {
  const body = JSON.stringify({ OrderId, IsPaid });
  return (await server.http({ method: 'POST', url: 'http://here/pay/order', body })).status;
}
