import { withLimit } from '../core/with-limit.ts';

/** A new build that can't take its place by then does so at a later start. */
const SWITCH_LIMIT_MS = 5000;
/** No start waits longer to hear about a newer build. */
const ASK_LIMIT_MS = 3000;

/** Whose files this window began with; null when they came from the network. */
const loadedBy = globalThis.navigator?.serviceWorker?.controller;

/**
 * An installed phone app has all its files: a service worker keeps every file of the build. A newer
 * build waits until the app starts again and then replaces the old one whole. Only the running app
 * may call this: the switch takes the old files away. It may not replace them (`mayReplace`) while
 * another window is starting with them.
 */
export async function prepareInstalledFiles(mayReplace: boolean): Promise<void> {
  if (!import.meta.env.PROD) return;
  try {
    const { serviceWorker } = navigator;
    const asked = serviceWorker.getRegistration();
    const current = await withLimit(asked, ASK_LIMIT_MS, 'installed files: no answer');
    // While this window waited for its turn as the app, another one may have begun the newer build.
    const isOutdated = loadedBy && serviceWorker.controller !== loadedBy;
    const canSwitch = mayReplace && current?.waiting && serviceWorker.controller;
    if (isOutdated || (canSwitch && (await switchTo(current.waiting)))) {
      window.location.reload();
      return new Promise(() => {});
    }
    // Not awaited: no start waits for the copy, and one without a network works.
    (current?.update() ?? serviceWorker.register('/sw.js')).catch(() => {});
  } catch {
    // The browser may keep nothing for the app: its files come from the network each time.
  }
}

function switchTo(next: ServiceWorker): Promise<boolean> {
  return new Promise((resolve) => {
    const options = { once: true };
    navigator.serviceWorker.addEventListener('controllerchange', () => resolve(true), options);
    setTimeout(() => resolve(false), SWITCH_LIMIT_MS);
    next.postMessage('replace');
  });
}
