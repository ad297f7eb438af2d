import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['journeys/**/*.test.ts'],
    // Only what hangs comes to these limits: a busy machine may take many times as long as a quiet one.
    testTimeout: 400_000,
    hookTimeout: 120_000,
    // Each has a browser, a sandbox and several phones.
    maxWorkers: '50%',
    expect: { poll: { timeout: 45_000 } },
  },
});
