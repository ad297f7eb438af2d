import { lookup } from 'node:dns/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import {
  APP_HOST_LIVE,
  APP_HOSTS_SANDBOX,
  DEFAULT_LIVE_PORT,
  DEFAULT_PORT,
} from '../src/settings.ts';
import { startLive, startSandbox } from './sandbox.ts';
import type { Handler } from './server.ts';

const isLive = process.argv.includes('--live');
const isDev = process.argv.includes('--dev');
const usualPort = Number(process.env.PORT) || (isLive ? DEFAULT_LIVE_PORT : DEFAULT_PORT);

/** The wallet belongs to the address with its port, so another port means another, empty wallet. */
async function startOnUsualPort() {
  const app = isDev ? await serveSources() : undefined;
  const start = isLive ? startLive : startSandbox;
  try {
    return await start({ port: usualPort, app });
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    const running = await start({ port: 0, app });
    console.log(`Port ${usualPort} is taken, so another one serves: the usual wallet isn't there.`);
    return running;
  }
}

/** Sources as they stand, with changes shown at once; "/gallery.html" shows every component. */
async function serveSources(): Promise<Handler> {
  const { createServer } = await import('vite');
  const vite = await createServer({
    server: { middlewareMode: true, allowedHosts: true, hmr: { port: usualPort + 20_000 } },
    appType: 'mpa',
  });
  return ({ request, response }) =>
    vite.middlewares(request as IncomingMessage, response as ServerResponse, () => {
      response.writeHead(404).end();
    });
}

const { port } = await startOnUsualPort();
console.log(`Dadu App: http://${isLive ? APP_HOST_LIVE : APP_HOSTS_SANDBOX[0]}:${port}/`);
if (isLive) {
  const isOnline = await lookup('example.com').then(
    () => true,
    () => false,
  );
  if (!isOnline) console.log('This machine is offline: the public networks do not answer.');
} else {
  console.log(`A second phone: http://${APP_HOSTS_SANDBOX[1]}:${port}/`);
}
