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

/** The bridges alone on a page of their own, served with the app's headers. */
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

export type VirtualBiometric = {
  /** Whether the owner's finger comes by itself; without it a question waits. */
  setPresent(isPresent: boolean): Promise<void>;
  /** Refuses every finger, is missing, or works again with the keys that it had. */
  setState(state: BiometricState): Promise<void>;
  /** Drops every key, as a change of the enrolled fingers does. */
  invalidate(): Promise<void>;
};

export type BiometricState = 'works' | 'refuses' | 'missing';

/**
 * A browser's virtual reader would lose its keys for good, so the page is told about it instead. A
 * question to a missing reader gets no answer until it is given up, as in a real browser.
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

/** Gives the phone a fingerprint reader that answers by itself. */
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

/** The sealed seed as it is stored now. */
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
