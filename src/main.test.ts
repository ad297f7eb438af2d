import { build, type Plugin } from 'vite';
import { expect, test } from 'vitest';

/** Leaves out what the page loads later. */
const startOnly: Plugin = {
  name: 'start-only',
  resolveDynamicImport: (id) => ({ id: String(id), external: true }),
};

test('nothing that the page loads at its start has a top-level await, for which Safari reloads it for ever', async () => {
  const started = build({
    configFile: false,
    logLevel: 'silent',
    plugins: [startOnly],
    resolve: { alias: [{ find: /^react-native$/, replacement: 'react-native-web' }] },
    build: {
      write: false,
      minify: false,
      target: 'esnext',
      // Scripts of this format can't contain a top-level await, so the build refuses it.
      rolldownOptions: { input: 'src/main.tsx', output: { format: 'iife' } },
    },
  });
  await expect(started).resolves.toBeTruthy();
});
