import { pause } from '../core/pace.ts';
import { withLimit } from '../core/with-limit.ts';

/** No start waits longer for a new build to take its place. */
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
    if (isOutdated) await restart();
    if (canSwitch) await switchTo(current.waiting);
    // Not awaited: no start waits for the copy, and one without a network works.
    (current?.update() ?? serviceWorker.register('/sw.js')).catch(() => {});
  } catch {
    // The browser may keep nothing for the app: its files come from the network each time.
  }
}

/** However late the new build comes, the files of this window are gone by then. */
function switchTo(next: ServiceWorker): Promise<void> {
  navigator.serviceWorker.addEventListener('controllerchange', restart, { once: true });
  next.postMessage('replace');
  return pause(SWITCH_LIMIT_MS);
}

/** Whether the server that has the app's files answers now. */
export const canReachApp = (): Promise<boolean> =>
  fetch('/sw.js', { method: 'HEAD', cache: 'no-store' }).then(
    () => true,
    () => false,
  );

export const restartApp = (): void => window.location.reload();

function restart(): Promise<never> {
  restartApp();
  return new Promise(() => {});
}
