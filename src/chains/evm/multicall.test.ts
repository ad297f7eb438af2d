/*
 * Checks the combined balance request in two ways: against contracts in a local sandbox, and
 * against made-up answers that must be refused as a whole. The second group replaces the HTTP
 * client, so it runs after the sandbox tests.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Revert } from '../../../sandbox/evm/contract.ts';
import { type Sandbox, startSandbox } from '../../../sandbox/sandbox.ts';
import { requestLocal } from '../../../sandbox/test-client.ts';
import { replaceHttpClient } from '../../platform/http.ts';
import { readBalancesTogether } from './multicall.ts';

const OWNER = `0x${'b0'.repeat(20)}`;
const OTHER = `0x${'0b'.repeat(20)}`;
const NO_CONTRACT = `0x${'99'.repeat(20)}`;

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
  replaceHttpClient(requestLocal(sandbox.port));
});
afterAll(() => sandbox.close());

test.each([1, 324, 2741, 4663])('chain %i returns many balances with one request', async (id) => {
  const chain = sandbox.services.evm.chain(id);
  const token = chain.deployToken({ address: `0x${'70'.repeat(20)}`, symbol: 'T', decimals: 0 });
  const refuses = `0x${'4e'.repeat(20)}`;
  chain.deploy(refuses, {
    run() {
      throw new Revert('paused');
    },
  });
  chain.setBalance(OWNER, 5n);
  chain.setBalance(OTHER, 2n ** 255n);
  token.setBalance(OTHER, 7n);
  const asked = [
    { owner: OWNER },
    { owner: OTHER },
    { owner: OTHER, contract: token.address },
    { owner: OWNER, contract: refuses },
    { owner: OWNER, contract: NO_CONTRACT },
  ];
  // The second value shows that large balances keep every digit. A contract that reverts gives
  // null, but a call to an address without code succeeds with empty data, which is read as 0.
  const balances = ['5', String(2n ** 255n), '7', null, '0'];
  expect(await readBalancesTogether(id, asked)).toEqual(balances);
});

const word = (value: number) => value.toString(16).padStart(64, '0');

test.each([
  ['the chain has no Multicall contract', '0x'],
  ['the answer has another form', `0x${word(7)}`],
  [
    'balances are missing',
    `0x${word(32)}${word(1)}${word(32)}${word(1)}${word(64)}${word(32)}${word(9)}`,
  ],
  ['an offset points beyond the answer', `0x${word(32)}${word(2)}${'f'.repeat(128)}`],
  ['the answer is null', null],
])('%s: the answer is refused, so that each balance is requested separately', async (_, result) => {
  // Two balances are asked for. The list with missing balances states a length of 1, so the count
  // differs; the huge offsets lead to an empty slice, on which BigInt throws.
  replaceHttpClient(async () => Response.json({ jsonrpc: '2.0', id: 1, result }));
  expect(await readBalancesTogether(1, [{ owner: OWNER }, { owner: OTHER }])).toBeNull();
});
