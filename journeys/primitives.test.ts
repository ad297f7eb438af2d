import { join } from 'node:path';
import { build } from 'vite';
import { expect } from 'vitest';
import { journey } from './kit.ts';
import { primitiveOutputs } from './primitives-outputs.ts';

// The unit tests hold Node's results against published ones.
journey('the browser computes every digest and cipher as Node does', async ({ browser }) => {
  const built = await build({
    configFile: false,
    logLevel: 'warn',
    build: {
      write: false,
      lib: {
        entry: join(import.meta.dirname, 'primitives-outputs.ts'),
        formats: ['iife'],
        name: 'primitives',
      },
    },
  });
  const [bundle] = [built].flat();
  if (!bundle || !('output' in bundle)) throw new Error('nothing was built');

  const page = await browser.newPage();
  await page.addScriptTag({ content: bundle.output[0].code });
  const outputs = await page.evaluate('primitives.primitiveOutputs()');
  expect(outputs).toEqual(primitiveOutputs());
});
