import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import react from '@vitejs/plugin-react';
import { chromium } from 'playwright-core';
import { build } from 'vite';
import { serveApp } from '../sandbox/app-site.ts';
import { startSandbox } from '../sandbox/sandbox.ts';
import { findChromium } from '../scripts/chromium.mjs';
import { APP_HOSTS_SANDBOX } from '../src/settings.ts';
import type { Measured } from './balances-page/main.tsx';
import { report } from './kit.ts';

/** Two pictures in a row were late: the eye sees a list stop. */
const LATE_MS = 34;

/** How much slower a common phone is. */
const PHONE_SLOWNESS = 4;

const folder = mkdtempSync(join(tmpdir(), 'dadu-balances-'));
await build({
  root: join(import.meta.dirname, 'balances-page'),
  configFile: false,
  logLevel: 'warn',
  plugins: [react()],
  resolve: { alias: [{ find: /^react-native$/, replacement: 'react-native-web' }] },
  build: { outDir: folder, emptyOutDir: true, target: 'es2023', chunkSizeWarningLimit: 2000 },
});
const sandbox = await startSandbox({ app: serveApp(folder) });
const browser = await chromium.launch({ executablePath: findChromium() ?? undefined });
try {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  page.on('pageerror', (error) => console.log(error));
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: PHONE_SLOWNESS });
  await page.goto(`http://${APP_HOSTS_SANDBOX[0]}:${sandbox.port}/`);
  await page.waitForFunction(() => 'measure' in window);
  const { assets, seconds, frames }: Measured = await page.evaluate('measure()');
  const late = frames.filter((ms) => ms > LATE_MS).length;
  report(`reading ${assets} balances`, Math.round(seconds), 60, 's');
  report(`late pictures of ${frames.length} meanwhile`, late, Math.ceil(frames.length / 100), '');
} finally {
  await browser.close();
  await sandbox.close();
  rmSync(folder, { recursive: true });
}
