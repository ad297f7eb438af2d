import { defineConfig } from 'vitest/config';

export default defineConfig({
  resolve: { alias: [{ find: /^react-native$/, replacement: 'react-native-web' }] },
  test: {
    include: ['{src,sandbox}/**/*.test.{ts,tsx}'],
    // A component's test names its page in its first line: // @vitest-environment happy-dom
    environment: 'node',
    // Component tests stand still unless they watch something move.
    environmentOptions: { happyDOM: { settings: { device: { prefersReducedMotion: 'reduce' } } } },
    testTimeout: 30_000,
    hookTimeout: 30_000,
    setupFiles: ['vitest.setup.ts'],
    server: { deps: { inline: [/react-native/] } },
  },
});
