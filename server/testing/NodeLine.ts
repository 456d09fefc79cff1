/*
 * Carries HTTP requests by `fetch` and sockets by the `ws` library, both to the local port. The
 * events of a `ws` socket are handed to whatever handlers stand on the returned object at that
 * moment, so they may be set after opening.
 */
import { WebSocket } from 'ws';
import type { HttpReply, HttpRequest, Line, Socket } from '../../src/net/schema/transport.ts';

/** The real network, to a server on a port of this machine, whatever host is asked for. */
export class NodeLine implements Line {
  constructor(private readonly port: number) {}

  async http({ url, method, headers, body }: HttpRequest): Promise<HttpReply> {
    const reply = await fetch(this.here(url), { method, headers, body });
    return { status: reply.status, bytes: new Uint8Array(await reply.arrayBuffer()) };
  }

  openSocket(url: string): Socket {
    const ws = new WebSocket(this.here(url));
    const socket: Socket = {
      onopen: null,
      onmessage: null,
      onclose: null,
      onerror: null,
      get state() {
        // `readyState` counts from 0 to 3 in just this order.
        return (['connecting', 'open', 'closing', 'closed'] as const)[ws.readyState];
      },
      send: (frame) => ws.send(frame),
      close: (code, reason) => ws.close(code, reason),
    };
    ws.on('open', () => socket.onopen?.());
    ws.on('message', (data: Buffer) => socket.onmessage?.(new Uint8Array(data)));
    ws.on('close', (code, reason) => socket.onclose?.(code, reason.toString()));
    // Must be listened to even without a handler, since Node throws an `error` event that nobody
    // listens to.
    ws.on('error', () => socket.onerror?.());
    return socket;
  }

  /**
   * Scheme, path and query stay as they were.
   */
  private here(url: string): string {
    const at = new URL(url);
    at.host = `127.0.0.1:${this.port}`;
    return at.href;
  }
}
