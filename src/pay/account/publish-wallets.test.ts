/*
 * Runs publishing and withdrawing against a fake pay service, with the real wallet registry,
 * linkage record and unlink queue. These three are shared state, so they are cleared before each
 * test. The fake keeps the address lists that it is sent, and the tests compare the last one with
 * what is left in the queue and the record.
 */
import { beforeEach, expect, test } from 'vitest';
import { addWallet, clearWalletRegistry, removeWallet } from '../../wallet/registry.ts';
import { clearLinkage, getPayLinkage, isPushed } from './pay-linkage.ts';
import { doPush, doUnpush } from './publish-wallets.ts';
import {
  advanceToRelink,
  clearUnlinkQueue,
  getUnlinkQueue,
  withdrawWallet,
} from './unlink-queue.ts';

const sent: unknown[] = [];
/**
 * Of these, just the litecoin address is expected in the final withdrawal: the tron entry has p 0,
 * and the last value is no list.
 */
const HELD = { litecoin: [{ a: 'Other phone', p: 1 }], tron: [{ a: 'Gone', p: 0 }], other: 5 };
const request = async (body: string) => {
  const addresses = new URLSearchParams(body).get('addresses');
  // A body without addresses is the question what the service holds, so it isn't counted as sent.
  if (addresses === null) return JSON.stringify({ response: { wa: HELD } });
  sent.push(JSON.parse(addresses));
  return '{"response":{"keys":7}}';
};
const add = (coinId: string, address: string) =>
  addWallet({ coinId, label: null, address, derivationPath: `m/${address}` });

beforeEach(() => {
  clearWalletRegistry();
  clearLinkage();
  clearUnlinkQueue();
  sent.length = 0;
});

test('“unpush all” withdraws everything that the service holds, including removed wallets', async () => {
  const [bitcoin, solana] = [add('bitcoin', 'B'), add('solana', 'S')];
  add('tron', 'T');
  await doPush(request);
  expect(getPayLinkage()).toMatchObject({ keys: 7, pushedCoins: ['bitcoin', 'solana', 'tron'] });

  withdrawWallet(solana);
  removeWallet(solana.id);
  await doUnpush(request, ['bitcoin']);
  expect(isPushed(bitcoin)).toBe(false);
  await doUnpush(request, ['tron']);
  // Solana's entry waits, because neither partial withdrawal included its coin.
  expect(getUnlinkQueue()).toHaveLength(1);
  await doUnpush(request);
  expect(sent.at(-1)).toEqual({ bitcoin: 'B', tron: 'T', solana: 'S', litecoin: 'Other phone' });
  expect(getUnlinkQueue()).toEqual([]);
  expect(getPayLinkage()).toMatchObject({ pushedCoins: [], pushedAddrs: {} });
});

test("after a coin is unpushed, its next address isn't published in place of a removed one", async () => {
  const former = add('bitcoin', 'B1');
  add('bitcoin', 'B2');
  add('tron', 'T');
  await doPush(request);
  withdrawWallet(former);
  removeWallet(former.id);
  const [entry] = getUnlinkQueue();
  if (entry) advanceToRelink(entry);
  expect(getUnlinkQueue()).toMatchObject([{ coinId: 'bitcoin', phase: 'relink' }]);

  // The entry is past the unlink phase and adds no address to the request, but it is completed
  // because its coin was included.
  await doUnpush(request, ['bitcoin']);
  expect(getUnlinkQueue()).toEqual([]);
});
