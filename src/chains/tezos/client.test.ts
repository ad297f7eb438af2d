import { expect, test } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { getTezosActivity, getTezosLimits } from './client.ts';

test.each([
  // The real answer has about a hundred more constants.
  [{ max_operations_time_to_live: 450, minimal_block_delay: '6' }, 450, 6000],
  // If the constant is missing or renamed, the longest lifetime is used, so that no payment counts as
  // expired too early.
  [{ minimal_block_delay: '6' }, 1000, 6000],
])('how long an operation stays valid: %j', async (constants, ttlBlocks, blockDelayMs) => {
  replaceHttpClient(async () => Response.json(constants));
  expect(await getTezosLimits()).toEqual({ ttlBlocks, blockDelayMs });
});

test('the history leaves out transfers between others that the account started, and failed ones', async () => {
  const row = (hash: string, sender: string, target: string, status = 'applied') => ({
    ...{ hash, status, amount: 7, initiator: { address: 'me' } },
    ...{ sender: { address: sender }, target: { address: target } },
  });
  replaceHttpClient(async () =>
    Response.json([
      row('A', 'contract', 'you'),
      row('B', 'contract', 'me'),
      row('C', 'me', 'you', 'backtracked'),
      row('D', 'me', 'you'),
    ]),
  );
  expect(await getTezosActivity('me')).toEqual([
    { txid: 'B', direction: 'in', amount: 7n },
    { txid: 'D', direction: 'out', amount: 7n },
  ]);
});
