/** How bytes travel between the client and a server; the page, the tests and the local server each bring their own. */

export interface HttpRequest {
  method: 'GET' | 'POST';
  url: string;
  headers?: Record<string, string>;
  body?: string;
  /** milliseconds until the request is given up */
  timeout?: number;
}

/** The one answer to a request. Status 0 means that none came: no line, refused, or out of time. */
export interface HttpReply {
  status: number;
  bytes: Uint8Array<ArrayBuffer>;
}

/** One end of a binary WebSocket. The handlers can be exchanged or emptied at any time. */
export interface Socket {
  onopen: (() => void) | null;
  onmessage: ((frame: Uint8Array<ArrayBuffer>) => void) | null;
  onclose: ((code: number, reason: string) => void) | null;
  onerror: (() => void) | null;
  readonly state: 'connecting' | 'open' | 'closing' | 'closed';
  send(frame: Uint8Array): void;
  close(code?: number, reason?: string): void;
}

/** The way to a server. */
export interface Line {
  http(request: HttpRequest): Promise<HttpReply>;
  openSocket(url: string): Socket;
}

/** Where the local game server listens. */
export const LOCAL_SERVER = 'http://127.0.0.1:8787';
/** Names the server's own configuration, whatever it holds just now; for clients that no game server tells the id. */
export const NEWEST_CONFIG = '0'.repeat(32);
/** With this and a tab the game server begins each line of its log. */
export const LOG_SOURCE = 'gamesrv';
