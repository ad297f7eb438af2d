/*
 * Bundles primitiveOutputs for the browser, runs it in an empty page and expects the same list
 * that the function returns in Node.
 */
import { join } from 'node:path';
import { build } from 'vite';
import { expect } from 'vitest';
import { journey } from './kit.ts';
import { primitiveOutputs } from './primitives-outputs.ts';

// Unit tests compare Node's results with published test vectors.
journey('the browser computes the same digests and ciphers as Node', async ({ browser }) => {
  // The bundle stays in memory. Its iife format puts the exports into a global named primitives,
  // which the page's expression below relies on.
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
  // Vite returns one result, a list of them or a watcher. Flattening evens out the first two, and
  // the check for output rules out the watcher.
  const [bundle] = [built].flat();
  if (!bundle || !('output' in bundle)) throw new Error('nothing was built');

  const page = await browser.newPage();
  await page.addScriptTag({ content: bundle.output[0].code });
  const outputs = await page.evaluate('primitives.primitiveOutputs()');
  expect(outputs).toEqual(primitiveOutputs());
});
