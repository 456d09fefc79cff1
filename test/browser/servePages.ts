import { createLogger, createServer, type ViteDevServer } from 'vite';

/** Serves the client as it is now on a free port. Changes of files don't reload its pages. */
export async function servePages(): Promise<{ address: string; server: ViteDevServer }> {
  const customLogger = createLogger('error');
  customLogger.error = (message) => console.error(message.split('\n')[0]);
  // with these the browser's clock is exact enough to time a frame
  const headers = { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' };
  const server = await createServer({
    customLogger,
    server: { port: 0, hmr: { overlay: false }, watch: null, headers },
  });
  await server.listen();
  return { address: server.resolvedUrls!.local[0]!, server };
}
