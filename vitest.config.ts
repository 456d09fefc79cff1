import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    reporters: ['default', './test/closingLine.ts'],
    projects: [
      { test: { name: 'unit', include: ['{src,server}/**/*.test.ts'] } },
      { test: { name: 'browser', include: ['test/browser/*.test.ts'], testTimeout: 120_000, hookTimeout: 120_000 } },
    ],
  },
});
