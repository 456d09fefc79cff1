/** The program as it's written, by path. */
export const sources = import.meta.glob<string>(['/src/**/*.ts', '!**/*.test.ts'], {
  query: '?raw',
  import: 'default',
  eager: true,
});
/** imports and exports that are still there when the program runs, so not those of types alone */
const IMPORT = /^(?:import|export) (?!type )[^'=]*'(\.[^']+)'|import\('(\.[^']+)'\)/gm;

/** What a file imports as it loads, and what it may load later. */
export function importsOf(file: string): { path: string; isLater: boolean }[] {
  return [...(sources[file] ?? '').matchAll(IMPORT)].map(([, still, later]) => ({
    path: new URL(still ?? later!, `file://${file}`).pathname,
    isLater: !still,
  }));
}
