import { defineConfig } from 'vitest/config';

export default defineConfig({
  resolve: { alias: [{ find: /^react-native$/, replacement: 'react-native-web' }] },
  test: {
    include: ['{src,sandbox}/**/*.test.{ts,tsx}'],
    // A component test asks for a DOM in its first line: // @vitest-environment happy-dom
    environment: 'node',
    // Animations are off in component tests unless a test switches them on.
    environmentOptions: { happyDOM: { settings: { device: { prefersReducedMotion: 'reduce' } } } },
    testTimeout: 30_000,
    hookTimeout: 30_000,
    setupFiles: ['vitest.setup.ts'],
    server: { deps: { inline: [/react-native/] } },
  },
});
