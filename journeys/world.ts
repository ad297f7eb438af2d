import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core';
import { type Sandbox, startSandbox } from '../sandbox/sandbox.ts';
import { findChromium } from '../scripts/chromium.mjs';
import { APP_HOSTS_SANDBOX } from '../src/settings.ts';
import { readStored } from './read-stored.ts';

export type PhoneOptions = {
  /** The second phone opens the app under another host name, so it has its own storage. */
  readonly which?: 1 | 2;
  readonly theme?: 'light' | 'dark';
  /** Opens the app in a wide window with a mouse, instead of on a phone with a touch screen. */
  readonly isDesktop?: boolean;
  /** Turns animations on. By default the phone asks for reduced motion. */
  readonly hasMotion?: boolean;
  readonly permissions?: readonly string[];
  /** Runs in every page before its own scripts. */
  readonly initScript?: string;
  /** How many times slower the phone is than this machine. */
  readonly slowness?: number;
};

export type Phone = {
  readonly page: Page;
  readonly context: BrowserContext;
  readonly address: string;
  /** Closes the app and starts it again on the same phone. */
  restart(): Promise<void>;
  /** Cuts or restores all connections of the phone, including the one to the app's own server. */
  setOnline(isOnline: boolean): Promise<void>;
  /**
   * Makes the phone this many times slower than this machine; 1 restores its speed. Workers aren't slowed.
   */
  setSlowness(times: number): Promise<void>;
};

export type World = {
  readonly sandbox: Sandbox;
  openPhone(options?: PhoneOptions): Promise<Phone>;
};

/** A long time limit for a busy machine. A wait ends as soon as its condition is true. */
const PATIENCE_MS = 45_000;

const PHONE = {
  viewport: { width: 390, height: 844 },
  deviceScaleFactor: 2,
  hasTouch: true,
  isMobile: true,
};
const DESKTOP = { viewport: { width: 1366, height: 768 } };

/**
 * After its first start, a phone copies the app's files. Few journeys need the copy, so it is delayed until
 * the network is turned off.
 */
const COPY_LATER = `{
  const isAsked = new Promise((resolve) => {
    window.copyFiles = resolve;
  });
  const { prototype } = globalThis.ServiceWorkerContainer ?? {};
  const register = prototype?.register;
  if (register) prototype.register = (...wish) =>
    isAsked.then(() => register.apply(navigator.serviceWorker, wish));
}`;

/** Resolves when the files are on the phone and the page uses them. */
async function copyFiles(): Promise<void> {
  const { serviceWorker } = navigator;
  if (!serviceWorker) return;
  const isTaken = new Promise((resolve) => {
    if (serviceWorker.controller) resolve(true);
    else serviceWorker.addEventListener('controllerchange', resolve, { once: true });
  });
  Reflect.get(window, 'copyFiles')?.();
  await isTaken;
}

/** Options that keep a headless Chromium from making requests of its own. */
const QUIET = [
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-quic',
  '--disable-sync',
  '--no-first-run',
];

/**
 * Features that journeys don't need. Chromium would keep two hidden pages ready beside each window, which
 * cost as much as the app. Only the last option of this kind counts, so the list repeats the features that
 * Playwright turns off.
 */
const UNUSED = [
  ...['WebUIOmniboxPopup', 'WebUIOmniboxAimPopup'],
  ...['AimEnabled', 'LensOverlay', 'MediaRouter', 'OptimizationHints', 'PaintHolding'],
  ...['PreconnectToSearch', 'NetworkTimeServiceQuerying', 'TcpPortRandomizationWin'],
  ...['HttpsUpgrades', 'HttpsFirstBalancedModeAutoEnable', 'ThirdPartyStoragePartitioning'],
  ...['AvoidUnnecessaryBeforeUnloadCheckSync', 'AvoidCorsURLLoaderRestartOnRedirect'],
  ...['DestroyProfileOnBrowserClose', 'SuppressFullscreenFromUnfocusedView'],
];

export async function launchBrowser(args: readonly string[] = []): Promise<Browser> {
  const executablePath = findChromium() ?? undefined;
  return chromium.launch({
    executablePath,
    args: [...QUIET, `--disable-features=${UNUSED}`, ...args],
  });
}

/** Starts a sandbox on a free port, with its own phones. */
export async function createWorld(browser: Browser): Promise<World & { close(): Promise<void> }> {
  const sandbox = await startSandbox();
  sandbox.services.social.letTroubleIn();
  const contexts: BrowserContext[] = [];

  async function openPhone(options: PhoneOptions = {}): Promise<Phone> {
    const context = await browser.newContext({
      ...(options.isDesktop ? DESKTOP : PHONE),
      colorScheme: options.theme ?? 'light',
      reducedMotion: options.hasMotion ? 'no-preference' : 'reduce',
      permissions: [...(options.permissions ?? [])],
    });
    contexts.push(context);
    context.setDefaultTimeout(PATIENCE_MS);
    // Notifications need the service worker that copies the files.
    if (!options.permissions?.includes('notifications')) {
      await context.addInitScript({ content: COPY_LATER });
    }
    if (options.initScript) await context.addInitScript({ content: options.initScript });
    const address = `http://${APP_HOSTS_SANDBOX[(options.which ?? 1) - 1]}:${sandbox.port}/`;
    let { slowness = 1 } = options;
    let page = await start();

    async function start(): Promise<Page> {
      const next = await context.newPage();
      if (slowness > 1) await throttle(next, slowness);
      await next.goto(address);
      return next;
    }

    return {
      context,
      address,
      get page() {
        return page;
      },
      async restart() {
        // Waits for the app's writes, because a user can't close the app before his last change is stored.
        await readStored({ page }).catch(() => {});
        await page.close();
        page = await start();
      },
      async setOnline(isOnline) {
        // Without the network the app starts only from its installed files.
        if (!isOnline) await page.evaluate(copyFiles);
        await context.setOffline(!isOnline);
      },
      async setSlowness(times) {
        slowness = times;
        await throttle(page, times);
      },
    };
  }

  return {
    sandbox,
    openPhone,
    async close() {
      await Promise.all(contexts.map((context) => context.close()));
      await sandbox.close();
    },
  };
}

async function throttle(page: Page, rate: number): Promise<void> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate });
}
