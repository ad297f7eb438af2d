/*
 * Builds one benchmark page with Vite into a temporary folder, serves it from a fresh sandbox and
 * opens it in Chromium. The callback gets the page and the sandbox, and everything is removed when
 * it ends, even if it throws.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import react from '@vitejs/plugin-react';
import { chromium, type Page } from 'playwright-core';
import { build } from 'vite';
import { serveApp } from '../sandbox/app-site.ts';
import { type Sandbox, startSandbox } from '../sandbox/sandbox.ts';
import { findChromium } from '../scripts/chromium.mjs';
import { APP_HOSTS_SANDBOX } from '../src/settings.ts';

/** How much slower a typical phone is than this machine. */
const PHONE_SLOWNESS = 4;

/** Opens a page that is built for a benchmark, with the screen size and speed of a phone. */
export async function withPage(
  name: string,
  measure: (page: Page, sandbox: Sandbox) => Promise<void>,
): Promise<void> {
  const folder = mkdtempSync(join(tmpdir(), `dadu-${name}-`));
  // Takes no settings from a config file. The alias matches only the bare name "react-native", not
  // paths below it.
  await build({
    root: join(import.meta.dirname, name),
    configFile: false,
    logLevel: 'error',
    plugins: [react()],
    resolve: { alias: [{ find: /^react-native$/, replacement: 'react-native-web' }] },
    worker: { format: 'es' },
    build: { outDir: folder, emptyOutDir: true, target: 'es2023', chunkSizeWarningLimit: 2000 },
  });
  const sandbox = await startSandbox({ app: serveApp(folder) });
  const browser = await chromium.launch({ executablePath: findChromium() ?? undefined });
  try {
    const page = await browser.newPage({
      viewport: { width: 390, height: 844 },
      hasTouch: true,
      isMobile: true,
    });
    // Errors thrown in the page would otherwise not appear in the terminal.
    page.on('pageerror', (error) => console.log(error));
    const session = await page.context().newCDPSession(page);
    // Set before the page is loaded, so that its start is slowed down too.
    await session.send('Emulation.setCPUThrottlingRate', { rate: PHONE_SLOWNESS });
    await page.goto(`http://${APP_HOSTS_SANDBOX[0]}:${sandbox.port}/`);
    await measure(page, sandbox);
  } finally {
    // The browser closes before the server it is connected to, and the folder goes last, because
    // the sandbox serves it.
    await browser.close();
    await sandbox.close();
    rmSync(folder, { recursive: true });
  }
}
