import { services } from '../core/services.ts';
import { platform, type Timer } from '../engine/platform.ts';
import { KeepAliveRSP } from './schema/gen/gateway.ts';
import type { Packet } from './schema/gen/packet.ts';

/** Keeps the connection alive and the server clock right. */
export class HeartBeatManager {
  readonly timeOut = 10_000;
  private serverTimeObj: Timer | null = null;

  constructor(private readonly connection: { send_Ping(): void }) {}

  start(): void {
    this.connection.send_Ping();
    this.serverTimeObj = platform.every(this.timeOut, () => this.connection.send_Ping());
  }
  close(): void {
    this.serverTimeObj?.cancel();
    this.serverTimeObj = null;
  }

  recPong(frame: Packet): void {
    services.timeManager.setClock(KeepAliveRSP.decode(frame.Body).ServerTimestamp);
  }
}
