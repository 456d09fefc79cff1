import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test } from 'vitest';
import { WebSocket } from 'ws';
import { CMD } from '../src/net/schema/CMD.ts';
import { Packet } from '../src/net/schema/gen/packet.ts';
import { listen } from './main.ts';

const folder = mkdtempSync(join(tmpdir(), 'accounts-'));
afterAll(() => rmSync(folder, { recursive: true }));

const post = (port: number, origin: string) =>
  fetch(`http://127.0.0.1:${port}/auth/api/applogin`, {
    method: 'POST',
    body: JSON.stringify({ Openid: 'somebody' }),
    headers: { origin },
  });
const login = async (port: number, origin: string) => {
  const reply = await post(port, origin);
  return { allowed: reply.headers.get('access-control-allow-origin'), token: (await reply.json()).Token as string };
};

const connect = (port: number, token: string, origin: string) =>
  new Promise<WebSocket | null>((resolve) => {
    const socket = new WebSocket(`ws://127.0.0.1:${port}/connect?token=${token}`, { origin });
    socket.once('open', () => resolve(socket));
    socket.once('error', () => resolve(null));
  });

test('a page of this machine plays over real lines, also after the server was started anew', async () => {
  const page = 'http://localhost:5173';
  const first = await listen(0, folder);
  const { allowed, token } = await login(first.port, page);
  expect(allowed).toBe(page);
  expect((await post(first.port, 'https://elsewhere.example')).status).toBe(403);
  await first.stop();

  const second = await listen(0, folder);
  expect(await connect(second.port, 'who', page)).toBe(null);
  expect(await connect(second.port, token, 'https://elsewhere.example')).toBe(null);
  const socket = await connect(second.port, (await login(second.port, page)).token, page);
  const answer = new Promise<Buffer>((resolve) => socket!.once('message', resolve));
  socket!.send(Packet.encode({ Head: { Cmd: CMD.CMD_KEEP_ALIVE_REQ, Seq: 0 }, Body: new Uint8Array() }).finish());
  expect(Packet.decode(await answer).Head).toEqual({ Cmd: CMD.CMD_KEEP_ALIVE_RSP, Seq: 1 });
  await second.stop();
});
