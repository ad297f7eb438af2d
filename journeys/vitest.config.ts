import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['journeys/**/*.test.ts'],
    testTimeout: 90_000,
    hookTimeout: 30_000,
    // Each has a browser, a sandbox and several phones.
    maxWorkers: '50%',
    // A busy machine needs longer than the usual second.
    expect: { poll: { timeout: 15_000 } },
  },
});
