import { CMD } from './schema/CMD.ts';
import type { Packet } from './schema/gen/packet.ts';
import { BOARD_CHANGES, CLAIMS, happensOnce, QUESTIONS } from './schema/repeats.ts';

/** milliseconds that a request waits for its answer */
export const REQUEST_TIMEOUT = 5000;
/** the player sees a use or a sale that has timed out undone, so it must really have failed */
export const CHANGE_TIMEOUT = 15_000;

/** The reply frame, or null when none came. */
export type NetCallback = (frame: Packet | null) => void;

/** One request. The record serves another one as soon as this one is answered. */
export class NetOpt {
  cmd = CMD.CMD_UNDEFINED;
  /** encoded when its frame is written, so until then it may change */
  data: unknown = null;
  seq = 0;
  callback: NetCallback | null = null;
  /**
   * since when the wait for its answer counts, by the device's uptime; Infinity while it doesn't: before it's written, and
   * between two lines for what must arrive
   */
  timestamp = Infinity;
  isTimeout = false;
  /** how many lines left it without its answer */
  linesTried = 0;
  receive!: (reply: unknown) => void;
  private reply!: Promise<unknown>;

  fill(cmd: CMD, data: unknown, seq: number, callback: NetCallback | null): this {
    Object.assign(this, { cmd, data, seq, callback, timestamp: Infinity, isTimeout: false, linesTried: 0 });
    this.reply = new Promise((resolve) => {
      this.receive = resolve;
    });
    return this;
  }

  /** Whether it must reach the server, over however many lines. */
  get isNeeded(): boolean {
    return this.cmd === CMD.CMD_NEW_SYNC_GRID_REQ || happensOnce(this.cmd);
  }
  get isClaim(): boolean {
    return CLAIMS.has(this.cmd);
  }
  get onlyAsks(): boolean {
    return QUESTIONS.has(this.cmd);
  }
  /** The milliseconds after which nobody waits for its answer any longer. A claim goes on over further lines. */
  get patience(): number {
    if (this.isClaim) return Infinity;
    return BOARD_CHANGES.has(this.cmd) ? CHANGE_TIMEOUT : REQUEST_TIMEOUT;
  }

  /** Whether the answer to a later request does for this one as well. */
  isRepeatedBy({ cmd, data, callback }: NetOpt): boolean {
    const isAlike = this.onlyAsks && cmd === this.cmd && !callback === !this.callback;
    return isAlike && JSON.stringify(data) === JSON.stringify(this.data);
  }
  /** Has its answer serve an earlier request as well. */
  serve({ callback: first, receive }: NetOpt): void {
    const { callback } = this;
    if (first)
      this.callback = (frame) => {
        first(frame);
        callback?.(frame);
      };
    this.getRsp().then(receive);
  }

  /** The decoded reply, or null when none came; nothing for a request with a callback. */
  getRsp(): Promise<unknown> {
    return this.reply;
  }
}
