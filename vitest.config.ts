import { defineConfig } from 'vitest/config';

export default defineConfig(({ mode }) => ({
  test: {
    env: mode === 'long' ? { LONG: '1' } : {},
    reporters: ['default', './test/closingLine.ts'],
    isolate: false, // loading all modules anew for each file took half of the time
    testTimeout: 600_000, // a busy machine fails no test
    hookTimeout: 600_000,
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          include: ['{src,server}/**/*.test.ts'],
          setupFiles: './test/newProgram.ts',
          // said here, since what a project extends is read without the mode
          ...(mode === 'long' && { testTimeout: 3_600_000 }),
        },
      },
      {
        extends: true,
        test: { name: 'browser', include: ['test/browser/*.test.ts'] },
      },
    ],
  },
}));
