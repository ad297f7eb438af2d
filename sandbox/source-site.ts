import { once } from 'node:events';
import {
  createServer as createHttpServer,
  type IncomingMessage,
  type ServerResponse,
} from 'node:http';
import type { AddressInfo } from 'node:net';
import { type Handler, sendText } from './server.ts';

/**
 * Replaces the built app's service worker, which would otherwise go on serving its cached files at this
 * address. The browser looks for a new worker at each start; this one deletes the cached files and then
 * itself.
 */
const REMOVING_WORKER = `
addEventListener('install', () => skipWaiting());
addEventListener('activate', async () => {
  for (const name of await caches.keys()) await caches.delete(name);
  await registration.unregister();
  for (const client of await clients.matchAll()) client.navigate(client.url);
});
`;

/** Serves the unbuilt sources with hot reloading. "/gallery.html" shows every component. */
export async function serveSources(): Promise<Handler> {
  const { createServer } = await import('vite');
  const changes = createHttpServer().listen(0, '127.0.0.1');
  await once(changes, 'listening');
  const vite = await createServer({
    server: {
      middlewareMode: true,
      allowedHosts: true,
      hmr: { server: changes, clientPort: (changes.address() as AddressInfo).port },
    },
    appType: 'mpa',
  });
  return ({ request, response, url }) => {
    if (url.pathname === '/sw.js') {
      return sendText(response, 200, REMOVING_WORKER, 'text/javascript; charset=utf-8');
    }
    vite.middlewares(request as IncomingMessage, response as ServerResponse, () => {
      response.writeHead(404).end();
    });
  };
}
