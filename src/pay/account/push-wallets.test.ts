/*
 * Runs pushing and unpushing against a fake pay service, with the real wallet registry, linkage
 * record and unlink queue. A wallet is first pushed, then put into the queue and removed from the
 * registry, so that later calls can find its address in the queue alone. The shared state is
 * cleared before each test.
 */
import { beforeEach, expect, test } from 'vitest';
import { addWallet, clearWalletRegistry, removeWallet } from '../../wallet/registry.ts';
import { clearLinkage, getPayLinkage, isPushed } from './pay-linkage.ts';
import { doPush, doUnpush } from './push-wallets.ts';
import {
  advanceToRelink,
  clearUnlinkQueue,
  getUnlinkQueue,
  peekUnlink,
  withdrawWallet,
} from './unlink-queue.ts';

const sent: unknown[] = [];
const request = async (body: string) => {
  sent.push(JSON.parse(new URLSearchParams(body).get('addresses') ?? ''));
  // The 7 differs from the number of pushed coins, which shows that the service's own count is
  // recorded.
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

test('a removed wallet that is still published is withdrawn with all others, and not forgotten before', async () => {
  const [bitcoin, solana] = [add('bitcoin', 'B'), add('solana', 'S')];
  add('tron', 'T');
  await doPush(request);
  expect(getPayLinkage()).toMatchObject({ keys: 7, pushedCoins: ['bitcoin', 'solana', 'tron'] });

  withdrawWallet(solana);
  removeWallet(solana.id);
  await doUnpush(request, ['bitcoin']);
  expect(isPushed(bitcoin)).toBe(false);
  await doUnpush(request, ['tron']);
  // S is still marked as pushed and solana wasn't included, so the queue isn't cleared.
  expect(getUnlinkQueue()).toHaveLength(1);
  await doUnpush(request);
  // B and T come from the registry, S from the queue.
  expect(sent.at(-1)).toEqual({ bitcoin: 'B', tron: 'T', solana: 'S' });
  expect(getUnlinkQueue()).toEqual([]);
  expect(getPayLinkage()).toMatchObject({ pushedCoins: [], pushedAddrs: {} });
});

test("an unpushed coin's next address doesn't take the place of a removed one later", async () => {
  const former = add('bitcoin', 'B1');
  add('bitcoin', 'B2');
  add('tron', 'T');
  await doPush(request);
  withdrawWallet(former);
  removeWallet(former.id);
  const entry = peekUnlink();
  if (entry) advanceToRelink(entry);
  // This also fails if the queue was empty and the step above was skipped.
  expect(getUnlinkQueue()).toMatchObject([{ coinId: 'bitcoin', phase: 'relink' }]);

  await doUnpush(request, ['bitcoin']);
  expect(getUnlinkQueue()).toEqual([]);
});
