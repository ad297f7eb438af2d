import type { Browser, BrowserContext, Page } from 'playwright-core';
import { startSandbox } from '../sandbox/sandbox.ts';
import { APP_HOSTS_SANDBOX } from '../src/settings.ts';
import type { bridges } from './core-page/main.ts';
import { buildPage } from './page-kit.ts';

declare global {
  interface Window {
    readonly bridges: typeof bridges;
  }
}

/** Serves a page that gives tests the wallet core and the vault lock, with the app's HTTP headers. */
export async function serveBridges() {
  const built = await buildPage('core-page');
  const sandbox = await startSandbox({ app: built.app });
  return {
    address: `http://${APP_HOSTS_SANDBOX[0]}:${sandbox.port}/`,
    async close() {
      await sandbox.close();
      built.remove();
    },
  };
}

export async function openBridges(browser: Browser, address: string): Promise<Page> {
  return openBridgesIn(
    await browser.newContext({ viewport: { width: 390, height: 844 } }),
    address,
  );
}

export async function openBridgesIn(context: BrowserContext, address: string): Promise<Page> {
  context.setDefaultTimeout(45_000);
  const page = await context.newPage();
  await page.goto(address);
  await page.waitForFunction(() => 'bridges' in window);
  return page;
}

type VirtualBiometric = {
  /**
   * Whether the user's finger is on the fingerprint reader. Without it, a request to the reader stays open.
   */
  setPresent(isPresent: boolean): Promise<void>;
  /** Makes the reader refuse every finger, disappear, or work again with its old keys. */
  setState(state: BiometricState): Promise<void>;
  /** Deletes all keys, as a real reader does when a fingerprint is added or removed. */
  invalidate(): Promise<void>;
};

type BiometricState = 'works' | 'refuses' | 'missing';

/**
 * A script that simulates the state of the fingerprint reader in the page, because removing the browser's
 * virtual reader would delete its keys. While the reader is missing, a request to it stays open until it is
 * cancelled, as in a real browser.
 */
const playState = (state: BiometricState): string => `{
  const { credentials } = navigator;
  const reader = PublicKeyCredential;
  for (const name of ['create', 'get']) delete credentials[name];
  window.askForReader ??= reader.isUserVerifyingPlatformAuthenticatorAvailable;
  reader.isUserVerifyingPlatformAuthenticatorAvailable = window.askForReader;
  const answers = {
    refuses: async () => {
      throw new DOMException('refused', 'NotAllowedError');
    },
    missing: ({ signal }) =>
      new Promise((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason))),
  };
  const answer = answers['${state}'];
  if (answer) Object.assign(credentials, { create: answer, get: answer });
  if (answer === answers.missing) {
    reader.isUserVerifyingPlatformAuthenticatorAvailable = async () => false;
  }
}`;

/** Adds a fingerprint reader that answers without a user. */
export async function addBiometric(page: Page): Promise<VirtualBiometric> {
  const session = await page.context().newCDPSession(page);
  await session.send('Page.enable');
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
  let script: string | null = null;
  return {
    async setState(state) {
      if (script) {
        await session.send('Page.removeScriptToEvaluateOnNewDocument', { identifier: script });
      }
      const source = playState(state);
      const added = await session.send('Page.addScriptToEvaluateOnNewDocument', { source });
      script = added.identifier;
      await page.evaluate(source);
    },
    setPresent: async (enabled) => {
      await session.send('WebAuthn.setAutomaticPresenceSimulation', { authenticatorId, enabled });
    },
    invalidate: async () => {
      await session.send('WebAuthn.clearCredentials', { authenticatorId });
    },
  };
}

/** The encrypted seed exactly as it is stored. */
export async function readSeal(page: Page): Promise<Buffer> {
  const bytes = await page.evaluate(async () => {
    const opening = indexedDB.open('dadu-vault');
    await new Promise((resolve) => opening.addEventListener('success', resolve));
    const reading = opening.result.transaction('records').objectStore('records').get('vault');
    await new Promise((resolve) => reading.addEventListener('success', resolve));
    opening.result.close();
    const folder = await navigator.storage.getDirectory();
    const file = await folder.getFileHandle(`dadu-vault-${reading.result.contents}`);
    return [...new Uint8Array(await (await file.getFile()).arrayBuffer())];
  });
  return Buffer.from(bytes);
}

/** Moves the vault's clock forward, which ends the waiting times after wrong PIN entries. */
export async function moveVaultClock(page: Page, ms: number): Promise<void> {
  for (const worker of page.workers()) {
    await worker.evaluate((ms) => {
      const { now } = Date;
      Date.now = () => now() + ms;
    }, ms);
  }
}
