import { request as ask, createServer } from 'node:http';
import { type AddressInfo, connect, type Socket } from 'node:net';

/**
 * A page's own line to all of its hosts, as a proxy.
 * @param gapAt hears each address that is asked for. If it gives some work, the line is gone until that is done: what
 * was under way is lost, web sockets too, and nobody answers.
 */
export async function openLine(gapAt: (url: string) => Promise<void> | undefined) {
  const sockets = new Set<Socket>();
  let isGone = false;
  const cut = async (gap: Promise<void>) => {
    isGone = true;
    for (const socket of sockets) socket.destroy();
    await gap;
    isGone = false;
  };

  const server = createServer((request, answer) => {
    const { url = '', method, headers } = request;
    const gap = gapAt(url);
    if (gap) return cut(gap);
    const passed = ask(url, { method, headers, agent: false }, (reply) => {
      answer.writeHead(reply.statusCode!, reply.headers);
      reply.pipe(answer);
    });
    passed.on('error', () => answer.destroy());
    request.pipe(passed);
  });
  // web sockets come this way
  server.on('connect', ({ url = '' }, near: Socket) => {
    const { hostname, port } = new URL(`http://${url}`);
    const far = connect(Number(port), hostname, () => near.write('HTTP/1.1 200 OK\r\n\r\n'));
    near.pipe(far).pipe(near);
    near.on('error', () => far.destroy()).on('close', () => far.destroy());
    far.on('error', () => near.destroy());
  });
  server.on('connection', (socket) => {
    if (isGone) return socket.destroy();
    sockets.add(socket);
    socket.on('close', () => sockets.delete(socket));
  });
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready));
  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    close() {
      server.close();
      server.closeAllConnections();
    },
  };
}
