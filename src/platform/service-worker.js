/** Stores all files of one build on the device. The build inserts its name and file list here. */
const CACHE = 'build-__BUILD__';
/** The digest of each file, by its path. */
const FILES = new Map(Object.entries(__FILES__));
const PAGE = '/index.html';

self.addEventListener('install', (event) => {
  event.waitUntil(caches.open(CACHE).then((cache) => keep(cache, [...FILES.keys()])));
});

self.addEventListener('activate', (event) => {
  event.waitUntil(
    caches
      .keys()
      .then((names) =>
        Promise.all(names.filter((name) => name !== CACHE).map((name) => caches.delete(name))),
      )
      .then(() => self.clients.claim()),
  );
});

self.addEventListener('message', (event) => {
  if (event.data === 'replace') self.skipWaiting();
});

/** Pressing a notification shows the app, or starts it if it was closed. */
self.addEventListener('notificationclick', (event) => {
  event.notification.close();
  event.waitUntil(
    self.clients
      .matchAll({ type: 'window', includeUncontrolled: true })
      .then(([page]) => (page ? page.focus() : self.clients.openWindow('/'))),
  );
});

self.addEventListener('fetch', (event) => {
  const { request } = event;
  const url = new URL(request.url);
  if (request.method !== 'GET' || url.origin !== self.location.origin) return;
  const file = request.mode === 'navigate' && url.pathname === '/' ? PAGE : url.pathname;
  if (!FILES.has(file)) return;
  const kept = caches.open(CACHE).then((cache) => cache.match(file));
  // If the stored copy can't be read, the file comes from the network.
  event.respondWith(kept.catch(() => undefined).then((answer) => answer ?? fetch(request)));
  event.waitUntil(kept.then((answer) => answer ?? mend()).catch(() => {}));
});

/**
 * Downloads and stores files. While a new build is published, servers and proxies may still send files of
 * the old one. An app with files of both builds can't start, so a file with another digest is refused, and
 * the next start tries again.
 */
async function keep(cache, files) {
  const page = files.includes(PAGE) ? await loadPage() : null;
  await cache.addAll(
    files
      .filter((file) => file !== PAGE)
      .map((file) => new Request(file, { cache: 'reload', integrity: FILES.get(file) })),
  );
  if (page) await cache.put(PAGE, page);
}

/**
 * The page has no digest, because many CDNs add a script to it. The page of another build is recognised by
 * its scripts and styles: their names contain their digests. `root` is missing if the page was cut off.
 */
async function loadPage() {
  // Many hosts redirect "/index.html" to "/", and browsers refuse to open a stored redirect.
  const answer = await fetch('/', { cache: 'reload' });
  const text = await answer.clone().text();
  const named = text.match(/\/assets\/[^\s"'>]+\.(js|css)\b/g);
  const isOurs = named?.every((file) => FILES.has(file)) && /\bid="?root\b/.test(text);
  if (!answer.ok || !isOurs) throw new TypeError('the page belongs to another build');
  return answer;
}

let mending = null;

/** Stores missing files again. It fails if the server has a newer build by now. */
function mend() {
  mending ??= (async () => {
    const worker = await fetch('/sw.js', { cache: 'no-store' });
    if (!(await worker.text()).includes(CACHE)) return;
    const cache = await caches.open(CACHE);
    const kept = new Set((await cache.keys()).map(({ url }) => new URL(url).pathname));
    await keep(
      cache,
      [...FILES.keys()].filter((file) => !kept.has(file)),
    );
  })().finally(() => {
    mending = null;
  });
  return mending;
}
