import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser, Page } from 'playwright-core';
import { build } from 'vite';
import { serveApp } from '../sandbox/app-site.ts';
import { startSandbox } from '../sandbox/sandbox.ts';
import { APP_HOSTS_SANDBOX } from '../src/settings.ts';
import type { bridges } from './core-page/main.ts';

declare global {
  interface Window {
    readonly bridges: typeof bridges;
  }
}

/** The bridges alone on a page of their own, built as the app is and served with its headers. */
export async function serveBridges() {
  const folder = mkdtempSync(join(tmpdir(), 'dadu-bridges-'));
  await build({
    root: join(import.meta.dirname, 'core-page'),
    configFile: false,
    logLevel: 'warn',
    worker: { format: 'es' },
    build: { outDir: folder, emptyOutDir: true, target: 'es2023' },
  });
  const sandbox = await startSandbox({ app: serveApp(folder) });
  return {
    address: `http://${APP_HOSTS_SANDBOX[0]}:${sandbox.port}/`,
    async close() {
      await sandbox.close();
      rmSync(folder, { recursive: true });
    },
  };
}

export async function openBridges(browser: Browser, address: string): Promise<Page> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  context.setDefaultTimeout(15_000);
  const page = await context.newPage();
  await page.goto(address);
  await page.waitForFunction(() => 'bridges' in window);
  return page;
}

export type VirtualBiometric = {
  /** Whether the owner's finger comes by itself; without it a question waits. */
  setPresent(isPresent: boolean): Promise<void>;
  /** Drops every key, as a change of the enrolled fingers does. */
  invalidate(): Promise<void>;
};

/** Gives the phone a fingerprint reader that answers by itself. */
export async function addBiometric(page: Page): Promise<VirtualBiometric> {
  const session = await page.context().newCDPSession(page);
  await session.send('WebAuthn.enable');
  const { authenticatorId } = await session.send('WebAuthn.addVirtualAuthenticator', {
    options: {
      protocol: 'ctap2',
      ctap2Version: 'ctap2_1',
      transport: 'internal',
      hasResidentKey: true,
      hasUserVerification: true,
      hasPrf: true,
      isUserVerified: true,
      automaticPresenceSimulation: true,
    },
  });
  return {
    setPresent: async (enabled) => {
      await session.send('WebAuthn.setAutomaticPresenceSimulation', { authenticatorId, enabled });
    },
    invalidate: async () => {
      await session.send('WebAuthn.clearCredentials', { authenticatorId });
    },
  };
}

/** A script for a phone's start: its vault answers this operation only after a while. */
export const slowVault = (operation: string, ms: number): string => `{
  const send = Worker.prototype.postMessage;
  Worker.prototype.postMessage = function (message, ...rest) {
    const isSlow = message?.operation === ${JSON.stringify(operation)};
    if (isSlow) setTimeout(() => send.call(this, message, ...rest), ${ms});
    else send.call(this, message, ...rest);
  };
}`;

/** Lets the vault believe that so much time has passed: waits after wrong entries end sooner. */
export async function moveVaultClock(page: Page, ms: number): Promise<void> {
  for (const worker of page.workers()) {
    await worker.evaluate((ms) => {
      const { now } = Date;
      Date.now = () => now() + ms;
    }, ms);
  }
}
