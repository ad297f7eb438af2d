import { afterEach, beforeEach, expect, test } from 'vitest';
import { createStore } from '../../core/store.ts';
import { reportAppState } from '../../platform/app-state.ts';
import {
  addWallet,
  clearWalletRegistry,
  removeWallet,
  type WalletEntry,
} from '../../wallet/registry.ts';
import { driveLinkage } from './drive-linkage.ts';
import { clearLinkage, getPayLinkage, isPushed, recordPush } from './pay-linkage.ts';
import {
  clearUnlinkQueue,
  getUnlinkQueue,
  hydrateUnlinkQueue,
  unlinkQueueToJson,
  withdrawWallet,
} from './unlink-queue.ts';

let asked: string[] = [];
let refuses = false;
let end = () => {};

/** Tells each request as "kind coin=address". */
const start = () =>
  driveLinkage({
    user: createStore<string | null>('ann@example.com'),
    async ask(body) {
      const fields = new URLSearchParams(body);
      const sent: object = JSON.parse(fields.get('addresses') ?? '{}');
      const kind = fields
        .get('function')
        ?.replace(/-?dadu-?/, ' ')
        .trim();
      asked.push([kind, ...Object.entries(sent).map((pair) => pair.join('='))].join(' '));
      if (refuses) return { ok: false, text: '{"success":false}' };
      const wa = { bitcoin: [{ a: 'Second', p: 1 }] };
      return { ok: true, text: JSON.stringify({ response: { w: 'dadu001', keys: 1, wa } }) };
    },
  });
const settle = () => new Promise((resolve) => setTimeout(resolve));

const add = (coinId: string, address: string, isOwn = true): WalletEntry =>
  addWallet({ coinId, label: null, address, ...(isOwn && { derivationPath: `m/${address}` }) });
function remove(wallet: WalletEntry): void {
  withdrawWallet(wallet);
  removeWallet(wallet.id);
}

beforeEach(() => {
  clearWalletRegistry();
  clearLinkage();
  clearUnlinkQueue();
  asked = [];
  refuses = false;
  end = start();
});
afterEach(() => end());

test('a removed wallet is withdrawn, and the coin’s next own one takes its place', async () => {
  const first = add('bitcoin', 'First');
  add('bitcoin', 'Watched', false);
  add('bitcoin', 'Second');
  recordPush(['bitcoin', 'ethereum'], 4);
  remove(first);
  await settle();
  expect(asked).toEqual([
    'unlink wallet bitcoin=First',
    'link wallet bitcoin=Second',
    'get wallets',
  ]);
  expect(getPayLinkage()).toMatchObject({ pushedCoins: ['bitcoin'], keys: 1 });
  expect(isPushed({ coinId: 'bitcoin', address: 'SECOND' })).toBe(true);
});

test('nothing is published of a coin that wasn’t', async () => {
  const first = add('solana', 'First');
  add('solana', 'Second');
  recordPush(['bitcoin'], 1);
  remove(first);
  await settle();
  expect(asked).toEqual(['unlink wallet solana=First', 'get wallets']);
});

test('a refused withdrawal outlives a restart, and is tried again when the user comes back', async () => {
  const wallet = add('bitcoin', 'First');
  recordPush(['bitcoin'], 1);
  refuses = true;
  remove(wallet);
  await settle();
  expect(asked).toHaveLength(1);
  end();
  const saved = unlinkQueueToJson();
  clearUnlinkQueue();
  hydrateUnlinkQueue(saved);
  end = start();
  await settle();
  expect(asked).toHaveLength(2);

  refuses = false;
  reportAppState('background');
  reportAppState('active');
  await settle();
  expect(asked.slice(2)).toEqual(['unlink wallet bitcoin=First', 'get wallets']);
  expect(getUnlinkQueue()).toEqual([]);
});

test('a wallet that was added again stays published', async () => {
  const wallet = add('ethereum', '0xab');
  recordPush(['ethereum'], 1);
  refuses = true;
  remove(wallet);
  await settle();
  refuses = false;
  add('ethereum', '0xAB');
  reportAppState('background');
  reportAppState('active');
  await settle();
  expect(asked.slice(1)).toEqual(['get wallets']);
});

test('without a linkage nobody is asked; watched addresses were never published', async () => {
  remove(add('bitcoin', 'First'));
  recordPush(['bitcoin'], 1);
  remove(add('bitcoin', 'Watched', false));
  await settle();
  expect(asked).toEqual([]);
});
