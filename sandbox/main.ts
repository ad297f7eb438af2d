import { lookup } from 'node:dns/promises';
import {
  APP_HOST_LIVE,
  APP_HOSTS_SANDBOX,
  DEFAULT_LIVE_PORT,
  DEFAULT_PORT,
  sandboxSettings,
} from '../src/settings.ts';
import { startLive, startSandbox } from './sandbox.ts';
import { serveSources } from './source-site.ts';

const isLive = process.argv.includes('--live');
const isDev = process.argv.includes('--dev');
const usualPort = Number(process.env.PORT) || (isLive ? DEFAULT_LIVE_PORT : DEFAULT_PORT);

/**
 * Uses the same port at every start if it is free. Browsers store a wallet by address and port, so the
 * wallet is missing at another port.
 */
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

const running = await startOnUsualPort();
const { port } = running;
if ('services' in running) {
  // Wallets remember the nonces that they used in earlier runs of the sandbox, so new chains have to start
  // above them.
  const firstNonce = Math.floor((Date.now() - Date.UTC(2026, 0)) / 1000);
  for (const chain of running.services.evm.chains) chain.firstNonce = firstNonce;
  running.services.social.greetNewcomers();
}
console.log(`Dadu App: http://${isLive ? APP_HOST_LIVE : APP_HOSTS_SANDBOX[0]}:${port}/`);
if (isLive) {
  const isOnline = await lookup('example.com').then(
    () => true,
    () => false,
  );
  if (!isOnline) console.log('This machine is offline: the public networks do not answer.');
} else {
  console.log(`A second phone: http://${APP_HOSTS_SANDBOX[1]}:${port}/`);
  console.log(`E-mails: ${sandboxSettings(port).payOrigin}/mail`);
  console.log(`Lightning wallets: http://lightning.net.localhost:${port}/`);
}
