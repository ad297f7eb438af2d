import { pause } from '../core/pace.ts';
import { withLimit } from '../core/with-limit.ts';

/** The longest time that a start waits for a new build to replace the old one. */
const SWITCH_LIMIT_MS = 5000;
/** The longest time that a start waits for the answer whether there is a new build. */
const ASK_LIMIT_MS = 3000;

/** The service worker that served this window's files; null if they came from the network. */
const loadedBy = globalThis.navigator?.serviceWorker?.controller;

/**
 * Keeps all files of the build on the device with a service worker, as an installed phone app has them. A
 * newer build waits until the app's next start and then replaces the old one completely. Only the window
 * that runs the app may call this, because the switch deletes the old files. `mayReplace` is false while
 * another window is starting with the old files.
 */
export async function prepareInstalledFiles(mayReplace: boolean): Promise<void> {
  if (!import.meta.env.PROD) return;
  try {
    const { serviceWorker } = navigator;
    const asked = serviceWorker.getRegistration();
    const current = await withLimit(asked, ASK_LIMIT_MS, 'installed files: no answer');
    // While this window waited for its turn to run the app, another one may have switched to the new build.
    const isOutdated = loadedBy && serviceWorker.controller !== loadedBy;
    const canSwitch = mayReplace && current?.waiting && serviceWorker.controller;
    if (isOutdated) await restart();
    if (canSwitch) await switchTo(current.waiting);
    // Not awaited, because a start must not wait for the copy, and has to work without a network.
    (current?.update() ?? serviceWorker.register('/sw.js')).catch(() => {});
  } catch {
    // The browser may store nothing for the app. Then its files come from the network at each start.
  }
}

/**
 * Reloads the window when the new build takes over, even if that happens late, because the old files are
 * gone by then.
 */
function switchTo(next: ServiceWorker): Promise<void> {
  navigator.serviceWorker.addEventListener('controllerchange', restart, { once: true });
  next.postMessage('replace');
  return pause(SWITCH_LIMIT_MS);
}

/** Whether the server with the app's files can be reached. */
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
