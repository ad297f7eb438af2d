import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build } from 'vite';
import { serveApp } from '../sandbox/app-site.ts';

/** Builds a test page for parts of the app that have no screen of their own. */
export async function buildPage(name: string) {
  const folder = mkdtempSync(join(tmpdir(), `dadu-${name}-`));
  await build({
    root: join(import.meta.dirname, name),
    configFile: false,
    logLevel: 'error',
    resolve: { alias: [{ find: /^react-native$/, replacement: 'react-native-web' }] },
    worker: { format: 'es' },
    build: { outDir: folder, emptyOutDir: true, target: 'es2023', chunkSizeWarningLimit: 2000 },
  });
  return { app: serveApp(folder), remove: () => rmSync(folder, { recursive: true }) };
}
