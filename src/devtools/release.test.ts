import { build, type Rolldown } from 'vite';
import { afterEach, expect, test, vi } from 'vitest';

afterEach(() => vi.unstubAllEnvs());

test("a release holds nothing of the developers' tools but the stand-ins for what can't be had here", async () => {
  vi.stubEnv('NODE_ENV', 'production');
  const { output } = (await build({
    logLevel: 'error',
    build: { write: false, minify: false },
  })) as Rolldown.RolldownOutput;
  const kept = output.flatMap((file) =>
    file.type === 'chunk'
      ? Object.entries(file.modules).flatMap(([id, { renderedLength }]) => (renderedLength ? [id] : []))
      : [],
  );
  expect(kept.some((id) => id.includes('/src/app/'))).toBe(true);
  expect(
    kept.filter((id) => /\/src\/(devtools\/(?!outside\/)|app\/(entry\/TestEntry|scenes\/test_))/.test(id)),
  ).toEqual([]);
});
