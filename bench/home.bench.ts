import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import react from '@vitejs/plugin-react';
import { type CDPSession, chromium, type Page } from 'playwright-core';
import { build } from 'vite';
import { serveApp } from '../sandbox/app-site.ts';
import { startSandbox } from '../sandbox/sandbox.ts';
import { findChromium } from '../scripts/chromium.mjs';
import { APP_HOSTS_SANDBOX } from '../src/settings.ts';
import { report } from './kit.ts';

/** Two pictures in a row were late: the eye sees a list stop. */
const LATE_MS = 34;

/** How much slower a common phone is. */
const PHONE_SLOWNESS = 4;

const SCROLL_PX = 3000;

const folder = mkdtempSync(join(tmpdir(), 'dadu-home-'));
await build({
  root: join(import.meta.dirname, 'home-page'),
  configFile: false,
  logLevel: 'warn',
  plugins: [react()],
  resolve: { alias: [{ find: /^react-native$/, replacement: 'react-native-web' }] },
  build: { outDir: folder, emptyOutDir: true, target: 'es2023', chunkSizeWarningLimit: 2000 },
});
const sandbox = await startSandbox({ app: serveApp(folder) });
const browser = await chromium.launch({ executablePath: findChromium() ?? undefined });
try {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, deviceScaleFactor: 2 });
  page.on('pageerror', (error) => console.log(error));
  const phone = await page.context().newCDPSession(page);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: PHONE_SLOWNESS });
  await page.goto(`http://${APP_HOSTS_SANDBOX[0]}:${sandbox.port}/`);
  await page.waitForFunction(() => 'open' in window);
  await page.evaluate('open()');
  await page.getByRole('button', { name: 'Add a wallet' }).waitFor();
  await scroll('while balances arrive', page, phone);
  await page.waitForFunction(() => (window as never as { hasAllBalances(): boolean }).hasAllBalances(), null, { timeout: 120_000 });
  await scroll('with all balances', page, phone);
} finally {
  await browser.close();
  await sandbox.close();
  rmSync(folder, { recursive: true });
}

/** Down and up again, three times. */
async function scroll(when: string, page: Page, phone: CDPSession): Promise<void> {
  await page.evaluate('window.endWatch = watchFrames()');
  for (const yDistance of [1, 2, 3].flatMap(() => [-SCROLL_PX, SCROLL_PX])) {
    await phone.send('Input.synthesizeScrollGesture', { x: 195, y: 500, yDistance, speed: 2000 });
  }
  const frames = await page.evaluate<readonly number[]>('window.endWatch()');
  const late = frames.filter((ms) => ms > LATE_MS).length;
  report(`late pictures of ${frames.length}, ${when}`, late, Math.ceil(frames.length / 100), '');
  if (process.env.V) console.log(frames.map((x, i) => x > 34 ? `${i}:${Math.round(x)}` : '').filter(Boolean).join(' '), await page.evaluate(`Math.max(...[...document.querySelectorAll('*')].map((e) => e.scrollTop))`));
}
