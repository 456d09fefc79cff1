/*
 * Wraps another line and makes its traffic late, lost, doubled or broken off, as a test demands.
 * HTTP requests, openings, frames and ordinary closings go through `pass`, which queues them while
 * the line is held and otherwise puts them on the clock, separately for each way. A socket from
 * here stands in `sockets` until it ends and relays between its user and an inner socket, which is
 * opened once the request for it has made its way up. What `fate` decides concerns frames alone,
 * not HTTP.
 */
import { Packet } from '../../src/net/schema/gen/packet.ts';
import type { HttpReply, HttpRequest, Line, Socket } from '../../src/net/schema/transport.ts';

interface Clock {
  uptime(): number;
  after(milliseconds: number, run: () => void): unknown;
}
type Way = 'up' | 'down';
/** what becomes of one frame */
type Fate = 'pass' | 'drop' | 'repeat' | 'cut';

/** The way to a server, with faults on demand. */
export class FaultyLine implements Line {
  /** milliseconds that the next thing needs for its way; nothing overtakes */
  delay = () => 0;
  /** no connection comes about, and no HTTP request is answered */
  refusing = false;
  fate: (frame: Packet, way: Way) => Fate = () => 'pass';
  readonly sockets = new Set<FaultySocket>();
  private held: (() => void)[] | null = null;
  private busyUntil = { up: 0, down: 0 };

  constructor(
    private readonly line: Line,
    private readonly clock: Clock,
  ) {}

  /** From now on nothing passes, until `release` lets everything pass in its order. */
  hold(): void {
    // A second call keeps the queue, so nothing that already waits is lost.
    this.held ??= [];
  }
  release(): void {
    const held = this.held ?? [];
    // Must come before the loop: each entry calls `pass` again, which would otherwise append to
    // the very list being walked, without end.
    this.held = null;
    for (const go of held) go();
  }
  /** Breaks all connections; what is under way is lost. */
  cut(): void {
    // Works on a copy, so that a socket which a close handler opens at once is not broken as well.
    for (const socket of [...this.sockets]) socket.break();
  }

  async http(request: HttpRequest): Promise<HttpReply> {
    await new Promise<void>((go) => this.pass('up', go));
    // Looked at after the way up, so what counts is the setting when the request arrives, not when
    // it was made.
    if (this.refusing) return { status: 0, bytes: new Uint8Array() };
    const reply = await this.line.http(request);
    await new Promise<void>((go) => this.pass('down', go));
    return reply;
  }
  openSocket(url: string): Socket {
    return new FaultySocket(this, () => (this.refusing ? null : this.line.openSocket(url)));
  }

  pass(way: Way, go: () => void): void {
    if (this.held) {
      this.held.push(() => this.pass(way, go));
      return;
    }
    const now = this.clock.uptime();
    // Something sent at 100 with a delay of 50 arrives at 150; if the next follows at 110 with a
    // delay of 0, it also waits until 150, that is 40 more.
    this.busyUntil[way] = Math.max(this.busyUntil[way], now + this.delay());
    this.clock.after(this.busyUntil[way] - now, go);
  }
}

class FaultySocket implements Socket {
  onopen: Socket['onopen'] = null;
  onmessage: Socket['onmessage'] = null;
  onclose: Socket['onclose'] = null;
  onerror: Socket['onerror'] = null;
  state: Socket['state'] = 'connecting';
  private inner: Socket | null = null;

  constructor(
    private readonly line: FaultyLine,
    open: () => Socket | null,
  ) {
    line.sockets.add(this);
    line.pass('up', () => {
      // The socket may have been closed or broken while its opening was under way; then no inner
      // one is opened.
      if (this.state !== 'connecting') return;
      this.inner = open();
      if (this.inner) this.listen(this.inner);
      else this.fail();
    });
  }

  send(frame: Uint8Array): void {
    if (this.state === 'open') this.carry('up', frame, (bytes) => this.inner?.send(bytes));
  }
  close(code = 1000, reason = ''): void {
    if (this.state === 'closed') return;
    // The state changes at once, though `onclose` comes later by the way down; frames still under
    // way are dropped on arrival.
    this.end();
    this.line.pass('down', () => this.onclose?.(code, reason));
  }
  /** Both ends learn that the other one is gone. */
  break(): void {
    if (this.state === 'closed') return;
    this.end();
    this.onclose?.(1006, '');
  }

  private listen(inner: Socket): void {
    inner.onopen = () =>
      this.line.pass('down', () => {
        if (this.state !== 'connecting') return;
        this.state = 'open';
        this.onopen?.();
      });
    inner.onmessage = (frame) => this.carry('down', frame, (bytes) => this.onmessage?.(bytes));
    inner.onerror = () => this.line.pass('down', () => this.fail());
    inner.onclose = (code, reason) =>
      this.line.pass('down', () => {
        // Ending a socket closes the inner one too, whose own close event then stops here instead
        // of being told twice.
        if (this.state === 'closed') return;
        this.end();
        this.onclose?.(code, reason);
      });
  }

  private carry(way: Way, frame: Uint8Array, deliver: (frame: Uint8Array<ArrayBuffer>) => void): void {
    const packet = read(frame);
    const fate = packet ? this.line.fate(packet, way) : 'pass';
    if (fate === 'drop') return;
    if (fate === 'cut') {
      this.line.pass(way, () => this.break());
      return;
    }
    // Delivery comes later, so it gets a copy that the sender can't change meanwhile.
    const bytes = new Uint8Array(frame);
    const go = () => {
      if (this.state === 'open') deliver(bytes);
    };
    this.line.pass(way, go);
    // The second delivery takes its own turn, with a delay of its own.
    if (fate === 'repeat') this.line.pass(way, go);
  }

  private fail(): void {
    if (this.state === 'closed') return;
    this.end();
    this.onerror?.();
    this.onclose?.(1006, '');
  }
  private end(): void {
    this.state = 'closed';
    this.line.sockets.delete(this);
    this.inner?.close();
  }
}

function read(frame: Uint8Array): Packet | null {
  try {
    return Packet.decode(frame);
  } catch {
    return null; // a test may send anything
  }
}
