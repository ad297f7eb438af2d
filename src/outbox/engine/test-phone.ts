import { afterEach, beforeEach } from 'vitest';
import { passTime } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { startApp, type TestApp } from './test-app.ts';

/** The simulated services, shared by all tests. Every test gets a new phone and a new recipient. */
export const world = startTestWorld();
export const chain = (id = 1) => world.services.evm.chain(id);

export let app: TestApp;
export let disk: Parameters<typeof startApp>[0]['disk'];
export let to: `0x${string}` = '0x';
let people = 0;
/** The first phone loads the app's modules. */
const LOADING_LIMIT_MS = 30_000;

/** Restarts the app. The wallet stays locked. */
export async function restart(): Promise<void> {
  app.end();
  app = await startApp({ disk });
}

beforeEach(async () => {
  people += 1;
  to = `0x${people.toString(16).padStart(40, 'b')}`;
  disk = { outbox: null };
  app = await startApp({ disk });
}, LOADING_LIMIT_MS);

afterEach(async () => {
  app.end();
  for (const node of chain().nodes) node.fallBehind(false);
  for (const method of ['eth_getTransactionByHash', 'eth_sendRawTransaction']) {
    chain().refuse(method, null);
  }
  chain().behave('normal');
  chain().fees = chain().network.fees;
  chain().countsWaiting = true;
  chain().isMining = true;
  await passTime(2000);
  chain().mine();
});

export const isEmpty = () => app.getOutbox().length === 0;
export const isParked = () => app.getOutbox().every(({ status }) => status === 'parked');
export const firstError = () => app.getOutbox()[0]?.lastError;
