import type { Logger } from '../core/Logger.ts';
import { platform } from '../engine/platform.ts';
import { type NetCallback, NetOpt, REQUEST_TIMEOUT } from './NetOpt.ts';
import { CMD } from './schema/CMD.ts';
import type { Packet } from './schema/gen/packet.ts';

const LAST_SEQ = 100_000_000;
/** how long a question may stay unanswered over a line that brings other answers, before it goes again */
const ASKS_AGAIN = 4 * REQUEST_TIMEOUT;

/** What the game asks its server for, from the call to the answer, over however many lines. */
export class RequestQueue {
  /** the number of the newest one that did more than ask */
  lastChange = 0;
  private _seq = 0;
  /** not yet written */
  private _netOpts: NetOpt[] = [];
  /** written and not yet answered */
  private _waitRspOpts: NetOpt[] = [];
  private readonly _netOptPool: NetOpt[] = [];

  constructor(private readonly logger: Logger) {}

  add(cmd: CMD, body: unknown, callback: NetCallback | null): NetOpt {
    this._seq = (this._seq % LAST_SEQ) + 1;
    if (!CMD[cmd].startsWith('CMD_GET_')) this.lastChange = this._seq;
    const opt = this._netOptPool.shift() ?? new NetOpt();
    opt.fill(cmd, body, this._seq, callback);
    // whoever takes the other answers counts on the player's record, also when the first line broke
    if (cmd === CMD.CMD_GET_USERINFO_REQ) this._netOpts.unshift(opt);
    else this._netOpts.push(opt);
    return opt;
  }

  get isEmpty(): boolean {
    return !this._netOpts.length;
  }
  /** those that the line has taken */
  get waiting(): readonly NetOpt[] {
    return this._waitRspOpts;
  }
  get unanswered(): readonly NetOpt[] {
    return [...this._netOpts, ...this._waitRspOpts];
  }

  // ---- over a line

  writeAll(send: (opt: NetOpt) => void): void {
    for (let opt = this._netOpts.shift(); opt; opt = this._netOpts.shift()) this.write(opt, send);
  }
  private write(opt: NetOpt, send: (opt: NetOpt) => void): void {
    const repeated = this._netOpts.find((later) => opt.isRepeatedBy(later));
    if (repeated) {
      // views go on asking while the line is down
      repeated.serve(opt);
      this.remove(opt);
      return;
    }
    this._waitRspOpts.push(opt);
    opt.timestamp = Math.min(opt.timestamp, platform.uptime());
    try {
      send(opt);
    } catch (error) {
      this.logger.error('[NET] send fail. cmd:', CMD[opt.cmd], error);
      this.giveUp(opt);
    }
  }

  /**
   * No reply comes over the old line any more. Some requests go again, ahead of what came later. Those that only ask come
   * last: their new answers count what the first answers to the others bring.
   * @returns whether any go again
   */
  takeBack(): boolean {
    const { waiting } = this;
    const again = [...waiting.filter((opt) => opt.isNeeded), ...waiting.filter((opt) => opt.onlyAsks)];
    this._waitRspOpts = waiting.filter((opt) => !again.includes(opt) && !opt.isTimeout);
    this._netOpts.unshift(...again);
    // nobody is to wait longer for a mere answer
    for (const opt of again) if (!opt.onlyAsks || opt.isTimeout) opt.timestamp = Infinity;
    return again.length > 0;
  }

  /**
   * The server may have lost a question though the line lives. All go at once, as alike ones are written once.
   * @returns whether any go again
   */
  askAgain(now: number): boolean {
    const lost = this._waitRspOpts.filter(({ onlyAsks, isTimeout }) => onlyAsks && isTimeout);
    if (!lost.some(({ timestamp }) => now - timestamp >= ASKS_AGAIN)) return false;
    this._waitRspOpts = this._waitRspOpts.filter((opt) => !lost.includes(opt));
    for (const opt of lost) opt.timestamp = Infinity;
    this._netOpts.push(...lost);
    return true;
  }

  // ---- their end

  /** Has those who ask wait no longer than they may. */
  endWaits(now: number): void {
    for (const opt of this.unanswered) {
      if (opt.isTimeout || now - opt.timestamp < opt.patience) continue;
      this.logger.warn(`[NET] netOpt timeout. cmd:${CMD[opt.cmd]} seq:${opt.seq}`);
      opt.isTimeout = true; // it stays in its list, since its reply may still come
      this.fail(opt);
    }
  }
  /** Drops those that aren't written yet. */
  drop(isDropped: (opt: NetOpt) => boolean = () => true): void {
    const dropped = this._netOpts.filter(isDropped);
    this._netOpts = this._netOpts.filter((opt) => !dropped.includes(opt));
    for (const opt of dropped) this.fail(opt);
  }
  giveUp(opt: NetOpt): void {
    this.fail(opt);
    this.remove(opt);
  }
  /** @param reply what whoever awaits it gets */
  end(opt: NetOpt, reply: unknown): void {
    opt.receive(reply);
    this.remove(opt);
  }

  private fail(opt: NetOpt): void {
    this.callBack(opt, null);
    opt.receive(null);
  }
  callBack(opt: NetOpt, frame: Packet | null): void {
    try {
      opt.callback?.(frame);
    } catch (error) {
      this.logger.error('[NET] callback error. cmd:', CMD[opt.cmd], error);
    }
  }
  private remove(opt: NetOpt): void {
    this._waitRspOpts = this._waitRspOpts.filter((other) => other !== opt);
    opt.data = opt.callback = null;
    this._netOptPool.push(opt);
  }
}
