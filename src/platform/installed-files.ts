/**
 * An installed phone app has all its files: a service worker keeps every file of the build. A newer
 * build waits until the app starts again and then replaces the old one whole. Only the running app
 * may call this: the switch takes the old files away.
 */
export async function prepareInstalledFiles(): Promise<void> {
  if (!import.meta.env.PROD || !navigator.serviceWorker) return;
  const current = await navigator.serviceWorker.getRegistration();
  if (current?.waiting && navigator.serviceWorker.controller) {
    await switchTo(current.waiting);
    window.location.reload();
    return new Promise(() => {});
  }
  // Not awaited: the first start doesn't wait for the copy, and a start without a network works.
  navigator.serviceWorker.register('/sw.js').catch(() => {});
}

function switchTo(next: ServiceWorker): Promise<void> {
  return new Promise((resolve) => {
    navigator.serviceWorker.addEventListener('controllerchange', () => resolve(), { once: true });
    next.postMessage('replace');
  });
}
