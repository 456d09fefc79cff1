import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createLogger, createServer } from 'vite';
import { gameServer } from '../../scripts/gameServer.ts';
import type { AccountStore } from '../../server/Accounts.ts';
import { FileStore } from '../../server/FileStore.ts';

interface Pages {
  address: string;
  close(): Promise<void>;
}

/**
 * Serves the client as it is now. Changes of files don't reload its pages.
 * @param playable brings a game server, which knows nobody yet
 * @param prepare adds players that it does know
 */
export async function servePages(playable: boolean, prepare?: (store: AccountStore) => Promise<void>): Promise<Pages> {
  const folder = ownFolder();
  await prepare?.(new FileStore(folder));
  const customLogger = createLogger('error');
  customLogger.error = (message) => console.error(message.split('\n')[0]);
  // with these the browser's clock is exact enough to time a frame
  const headers = { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' };
  const server = await createServer({
    configFile: false,
    cacheDir: 'node_modules/.vite-test', // a running `npm start` has its own
    optimizeDeps: { include: ['pixi.js', '@bufbuild/protobuf/wire'] },
    customLogger,
    plugins: playable ? [gameServer(folder)] : [],
    server: { port: 0, hmr: { overlay: false }, watch: null, headers },
  });
  await server.listen();
  return { address: server.resolvedUrls!.local[0]!, close: () => server.close() };
}

function ownFolder(): string {
  const folder = mkdtempSync(join(tmpdir(), 'accounts-'));
  process.once('exit', () => rmSync(folder, { recursive: true, force: true }));
  return folder;
}
