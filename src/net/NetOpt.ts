import { goesAgain } from './schema/boardChanges.ts';
import { CMD } from './schema/CMD.ts';
import type { Packet } from './schema/gen/packet.ts';

/** The reply frame, or null when none came. */
export type NetCallback = (frame: Packet | null) => void;

/** One request. The record serves another one as soon as this one is answered. */
export class NetOpt {
  cmd = CMD.CMD_UNDEFINED;
  /** encoded when its frame is written, so until then it may change */
  data: unknown = null;
  seq = 0;
  callback: NetCallback | null = null;
  /** when it was last written, by the device's uptime */
  timestamp = 0;
  isTimeout = false;
  receive!: (reply: unknown) => void;
  private reply!: Promise<unknown>;

  fill(cmd: CMD, data: unknown, seq: number, callback: NetCallback | null, timestamp: number): this {
    Object.assign(this, { cmd, data, seq, callback, timestamp, isTimeout: false });
    this.reply = new Promise((resolve) => {
      this.receive = resolve;
    });
    return this;
  }

  /** Whether it goes again when the line is lost before the answer comes. */
  get goesAgain(): boolean {
    return this.cmd === CMD.CMD_NEW_SYNC_GRID_REQ || goesAgain(this.cmd);
  }

  /** The decoded reply, or null when none came; nothing for a request with a callback. */
  getRsp(): Promise<unknown> {
    return this.reply;
  }
}
