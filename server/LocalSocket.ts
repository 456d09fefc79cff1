import type { Socket } from '../src/net/schema/transport.ts';

type Frame = Uint8Array<ArrayBuffer>;

/** The client's end of a line within one process. What either end sends arrives a moment later, in order. */
export class LocalSocket implements Socket {
  onopen: Socket['onopen'] = null;
  onmessage: Socket['onmessage'] = null;
  onclose: Socket['onclose'] = null;
  onerror: Socket['onerror'] = null;
  state: Socket['state'] = 'connecting';

  /** the server's ears */
  received: (frame: Frame) => void = () => {};
  left: () => void = () => {};

  send(frame: Uint8Array) {
    if (this.state !== 'open') return;
    const copy = new Uint8Array(frame);
    queueMicrotask(() => this.received(copy));
  }

  close(code = 1000, reason = '') {
    if (this.state === 'closing' || this.state === 'closed') return;
    this.state = 'closing';
    queueMicrotask(() => {
      this.left();
      this.end(code, reason);
    });
  }

  // ---- the server's side ----

  open() {
    queueMicrotask(() => {
      if (this.state !== 'connecting') return;
      this.state = 'open';
      this.onopen?.();
    });
  }

  deliver(frame: Frame) {
    queueMicrotask(() => {
      if (this.state === 'open') this.onmessage?.(frame);
    });
  }

  end(code: number, reason = '') {
    queueMicrotask(() => {
      if (this.state === 'closed') return;
      const refused = this.state === 'connecting';
      this.state = 'closed';
      if (refused) this.onerror?.();
      this.onclose?.(code, reason);
    });
  }
}
