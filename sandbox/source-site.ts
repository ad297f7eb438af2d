import { once } from 'node:events';
import {
  createServer as createHttpServer,
  type IncomingMessage,
  type ServerResponse,
} from 'node:http';
import type { AddressInfo } from 'node:net';
import { type Handler, sendText } from './server.ts';

/**
 * The built app keeps all its files in the browser and would go on showing them here. Its worker asks
 * for a newer one at each start: this one takes the files away and itself too.
 */
const REMOVING_WORKER = `
addEventListener('install', () => skipWaiting());
addEventListener('activate', async () => {
  for (const name of await caches.keys()) await caches.delete(name);
  await registration.unregister();
  for (const client of await clients.matchAll()) client.navigate(client.url);
});
`;

/** Serves the sources as they stand, with changes shown at once; "/gallery.html" shows every component. */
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
