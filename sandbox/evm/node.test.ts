/*
 * Tests the simulated nodes over HTTP, from the outside. Each test gets a new sandbox, changes its
 * chain or one of its nodes directly, and then looks at what a client sees, either with bare
 * JSON-RPC requests or through a wallet's client. Because the sandbox is replaced each time,
 * offline nodes, changed fees and payments don't reach the next test.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { sandboxSettings } from '../../src/settings.ts';
import { type Sandbox, startSandbox } from '../sandbox.ts';
import { requestLocal } from '../test-client.ts';
import { openWallet } from './test-wallet.ts';

const OWNER = `0x${'ab'.repeat(20)}`;

let sandbox: Sandbox;
beforeEach(async () => {
  sandbox = await startSandbox();
});
// Returns the result of `close`, so that the runner can wait for it.
afterEach(() => sandbox.close());

/**
 * Turns an error reply into text such as "-32000 not here", so that results and refusals can be
 * compared alike. A body that isn't JSON makes the promise reject.
 */
async function ask(method: string, params: unknown[] = [], chainId = 1, node = 0) {
  const url = sandboxSettings(sandbox.port).evmRpc[chainId]?.[node] ?? '';
  const response = await requestLocal(sandbox.port)(url, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ jsonrpc: '2.0', id: 1, method, params }),
  });
  const { result, error } = await response.json();
  return error ? `${error.code} ${error.message}` : result;
}

test('every endpoint of the settings answers for its own chain', async () => {
  const settings = sandboxSettings(sandbox.port);
  // The keys of the settings arrive as text, hence the conversions to numbers.
  for (const [id, urls] of Object.entries(settings.evmRpc)) {
    for (const node of urls.keys()) {
      expect(Number(await ask('eth_chainId', [], Number(id), node))).toBe(Number(id));
    }
  }
});

// The expected text need only be a part of the answer. 0x01 fails for its leading zero, while 0x1
// is well formed but names a block too far below the head. The large value is 2^80 - 1 wei, about
// 1.2 million coins, against the 2 that a new address holds on chain 1.
test.each([
  ['eth_unknown', [], '-32601 the method eth_unknown does not exist/is not available'],
  ['eth_getBalance', [OWNER], '-32602 missing value for required argument 1'],
  ['eth_getBalance', [OWNER.slice(2), 'latest'], '-32602 invalid argument 0: want an address'],
  ['eth_getBalance', [OWNER, '0x01'], '-32602 invalid argument 1: want a hex number'],
  ['eth_getBalance', [OWNER, '0x1'], '-32000 historical state is not available'],
  ['eth_gasPrice', [1], '-32602 too many arguments, want at most 0'],
  ['eth_feeHistory', ['two', 'latest', []], '-32602 invalid argument 0'],
  ['eth_estimateGas', [{ to: OWNER, value: '0x00' }], '-32602 invalid argument 0'],
  [
    'eth_estimateGas',
    [{ from: OWNER, to: OWNER, value: '0xffffffffffffffffffff' }],
    '-32000 insufficient funds for transfer',
  ],
  ['eth_sendRawTransaction', ['0x02c0'], '-32000 rlp: '],
])('%s %j is refused: %s', async (method, params, error) => {
  expect(await ask(method, params)).toContain(error);
});

test('fees can be set for the chain or for one node, and can be raised', async () => {
  const { chain } = openWallet(sandbox);
  chain.fees = { ...chain.fees, baseFee: 10n, tip: 2n };
  // Asks for two blocks, so three base fees come back.
  const quote = async (node: number) => {
    const { baseFeePerGas } = await ask('eth_feeHistory', ['2', 'latest', []], 1, node);
    return [baseFeePerGas, await ask('eth_maxPriorityFeePerGas', [], 1, node)];
  };
  expect(await quote(0)).toEqual([['0xa', '0xa', '0xa'], '0x2']);
  // Only the base fee is set for this node; its tip still follows the chain.
  chain.nodes[1]?.quoteFees({ baseFee: 9n });
  // 10 becomes 15 (0xf) and 2 becomes 3, but the node's own base fee of 9 stays.
  chain.raiseFees(1.5);
  expect(await quote(0)).toEqual([['0xf', '0xf', '0xf'], '0x3']);
  expect(await quote(1)).toEqual([['0x9', '0x9', '0x9'], '0x3']);
  chain.refuse('eth_maxPriorityFeePerGas', 'not here');
  expect(await ask('eth_maxPriorityFeePerGas')).toBe('-32000 not here');
  // The gas price is 15 + 3 = 18, and the refusal of the other method doesn't touch it.
  expect(await ask('eth_gasPrice')).toBe('0x12');
});

test('a node can be offline, silent, slow or broken, and can recover', async () => {
  const { chain } = openWallet(sandbox);
  const first = chain.nodes[0];
  // Gives "late" if no answer comes within 60 ms, so the delay of 90 ms below counts as late just
  // as silence does.
  const probe = () =>
    Promise.race([ask('eth_chainId'), new Promise((resolve) => setTimeout(resolve, 60, 'late'))]);
  first?.behave('gone');
  await expect(probe()).rejects.toThrow('socket hang up');
  expect(await ask('eth_chainId', [], 1, 1)).toBe('0x1');
  first?.behave('silent');
  expect(await probe()).toBe('late');
  first?.behave({ delayMs: 90 });
  expect(await probe()).toBe('late');
  first?.behave({ status: 503 });
  // The body of the 503 reply isn't JSON, so parsing it fails.
  await expect(probe()).rejects.toThrow('JSON');
  first?.behave('normal');
  expect(await probe()).toBe('0x1');
  // The five probes count, even those that got no answer. The request to the second node doesn't.
  expect(first?.requestCount).toBe(5);
});

// The last value tells whether the nodes can still be reached right after the reaction.
test.each([
  ['break-off', 'aborted', true],
  ['vanish', 'aborted', false],
  ['silence', 'took too long', true],
  ['already-known', 'already known', true],
] as const)('after a payment: %s', async (reaction, message, isThere) => {
  const { chain, account, client, signPayment } = openWallet(sandbox);
  await client.getBalance(account);
  const pay = async (nonce: number) =>
    client.sendRawTransaction({ serializedTransaction: await signPayment({ nonce }) });
  chain.onNextSend(reaction);
  await expect(pay(0)).rejects.toThrow(message);
  // The client saw an error, yet the payment is on the chain in all four cases.
  expect(chain.transactions.map(({ from }) => from)).toEqual([account.address.toLowerCase()]);
  // The reaction holds for one payment only, so this one is answered normally unless all nodes are
  // offline.
  const next = expect(pay(1));
  await (isThere ? next.resolves.toMatch(/^0x/) : next.rejects.toThrow('socket hang up'));
  // Needed after "vanish", or the count below couldn't be read.
  chain.behave('normal');
  expect(await client.getTransactionCount({ ...account, blockTag: 'pending' })).toBe(
    isThere ? 2 : 1,
  );
});

test('a lost payment lands later, unless another payment has taken its nonce', async () => {
  const { chain, account, client, signPayment } = openWallet(sandbox);
  await client.getBalance(account);
  const pay = async (nonce: number, value: bigint) =>
    client.sendRawTransaction({ serializedTransaction: await signPayment({ nonce, value }) });
  // Loses a payment of 1 wei with nonce 0 and one of 2 wei with nonce 1. The nodes must be
  // restored each time, because "lose" takes all of them offline.
  for (const value of [1n, 2n]) {
    chain.onNextSend('lose');
    await expect(pay(Number(value) - 1, value)).rejects.toThrow('aborted');
    chain.behave('normal');
  }
  expect(chain.transactions).toEqual([]);
  await pay(0, 3n);
  chain.mine();
  await chain.bringBack();
  // The payment of 3 wei has used nonce 0, so the lost one of 1 wei can't land any more. Nonce 1
  // is still free for the one of 2 wei.
  expect(chain.transactions.map(({ value }) => value)).toEqual([3n, 2n]);
});

test('without play money a new address is empty, and known addresses keep their balance', async () => {
  const { chain } = openWallet(sandbox, 8453);
  const read = async (address: string) =>
    BigInt(await ask('eth_getBalance', [address, 'latest'], 8453));
  // This read must come before the switch: it makes the address known while play money is still
  // given.
  const known = await read(OWNER);
  sandbox.services.evm.givesPlayMoney = false;
  expect(known).toBeGreaterThan(0n);
  expect(await read(OWNER)).toBe(known);
  expect(await read(`0x${'cd'.repeat(20)}`)).toBe(0n);
  expect(chain.token('USDC').balanceOf(OWNER)).toBe(0n);
});
