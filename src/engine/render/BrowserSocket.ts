import type { Socket } from '../../net/schema/transport.ts';

const states = ['connecting', 'open', 'closing', 'closed'] as const;

/** A WebSocket whose handlers can be exchanged or emptied at any time. */
export class BrowserSocket implements Socket {
  onopen: (() => void) | null = null;
  onmessage: ((frame: Uint8Array<ArrayBuffer>) => void) | null = null;
  onclose: ((code: number, reason: string) => void) | null = null;
  onerror: (() => void) | null = null;
  private readonly line: WebSocket;

  constructor(url: string) {
    this.line = new WebSocket(url);
    this.line.binaryType = 'arraybuffer';
    this.line.onopen = () => this.onopen?.();
    this.line.onmessage = ({ data }) => {
      if (data instanceof ArrayBuffer) this.onmessage?.(new Uint8Array(data));
    };
    this.line.onclose = ({ code, reason }) => this.onclose?.(code, reason);
    this.line.onerror = () => this.onerror?.();
  }

  get state() {
    return states[this.line.readyState]!;
  }
  send(frame: Uint8Array): void {
    this.line.send(frame as Uint8Array<ArrayBuffer>);
  }
  close(code?: number, reason?: string): void {
    this.line.close(code, reason);
  }
}
