/*
 * Runs the shared account-coin tests on a simulated Tezos ledger and adds what is special there:
 * the cost of opening an account, an indexer that lags behind the nodes, and errors wrapped in
 * longer texts. The first two cases use the `phone` that the shared setup refills. The last one
 * swaps the HTTP client for a fixed answer and asks the family directly how it reads it.
 */
import { expect, test } from 'vitest';
import type { createTezos } from '../../../sandbox/ledgers/tezos.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { testAccountCoin } from './test-account-coin.ts';

const FRIEND = 'tz1VSUr8wwNhLAzempoch5d6hLRiTh8Cjcjb';
const phone = testAccountCoin({
  family: 'tezos',
  ledger: ({ tezos }) => tezos,
  friend: FRIEND,
  amount: 2_500_000n,
  validMinutes: 8,
});

test('the whole balance except one mutez can be sent, also to a new address, which costs more', async () => {
  const { ledger, coin, received } = phone;
  const known = await hurry(coin.quote(FRIEND));
  ledger.close(FRIEND);
  const { feeBase, maxBase } = await hurry(coin.quote(FRIEND));
  // The surcharge for opening an account. Whether the sender's key is known affects both quotes
  // alike, so it cancels out.
  expect(feeBase - known.feeBase).toBe(64_250n);
  const before = received();
  await hurry(coin.send(maxBase, FRIEND));
  await passTime(3000);
  expect(received() - before).toBe(maxBase);
  // The quote has to be exact to the mutez. With 10,000,000 mutez, a fee of 65,450 and a rest of
  // 1, the most to send is 9,934,549; a fee set too high would leave more than 1 behind.
  expect(ledger.account(coin.address).balance).toBe(1n);
});

test('no payment is called lost while the indexer is behind', async () => {
  const { app, draft } = phone;
  const tezos = phone.ledger as ReturnType<typeof createTezos>;
  tezos.setBalance(draft.fromAddress, 100_000_000n);
  tezos.indexerLag = 60;
  await hurry(app.payNow(draft, { purpose: 'rent' }));
  await passTime(50_000);
  // While the indexer lags, `isOver` throws instead of giving a verdict. A payment taken for lost
  // would stand here as an open entry.
  expect(app.getOutbox()).toEqual([]);
  tezos.indexerLag = 0;
  await passTime(60_000);
  expect(await app.findPayment('rent')).toMatchObject({ fate: 'landed' });
});

test.each([
  [
    'Error while validating injected operation op1:\nError:\n  The operation op1 cannot be added because the mempool already contains a conflicting operation. To replace the latter, this particular operation would need a total fee of at least 557 mutez.\n',
    'used',
    'already contains a conflicting operation',
  ],
  [
    'Error while applying operation op1:\nbranch refused (Error:\n  Counter 936 already used for contract tz1 (expected 937)\n)',
    'used',
    'Counter 936 already used for contract tz1 (expected 937)',
  ],
  [
    'Error while applying operation op1:\nError:\n Empty implicit contract (tz1)\n',
    'refused',
    'Empty',
  ],
  [
    'Error while validating injected operation op1:\nError:\n  Balance of contract tz1 too low (0.1) to spend 0.6\n',
    'refused',
    'Balance of contract tz1 too low (0.1) to spend 0.6',
  ],
])('newer nodes wrap their reason: %s', async (msg, kind, words) => {
  const [{ tezosFamily }, { replaceHttpClient }] = await Promise.all([
    import('./tezos.ts'),
    import('../../platform/http.ts'),
  ]);
  // The first error is only the wrapping. Its "permanent" alone would make `judge` say "refused",
  // so the rows that expect "used" pass only if the text in `msg` is read.
  const errors = [
    { kind: 'permanent', id: 'async_injection_failed' },
    { kind: 'temporary', id: 'failure', msg },
  ];
  replaceHttpClient(async () => Response.json(errors, { status: 500 }));
  // The fixed answer ignores what is sent, so the bytes and slots can stay empty.
  const answer = await hurry(tezosFamily.broadcast({ txid: msg, raw: '', slots: [] }, 0));
  expect(answer).toMatchObject({ kind, reason: expect.stringContaining(words) });
});
