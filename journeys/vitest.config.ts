import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['journeys/**/*.test.ts'],
    // Only a test that hangs reaches these limits: a busy machine may take many times as long as an idle one.
    testTimeout: 400_000,
    hookTimeout: 120_000,
    // Each journey has a browser, a sandbox and several phones.
    maxWorkers: '50%',
    expect: { poll: { timeout: 45_000 } },
  },
});
