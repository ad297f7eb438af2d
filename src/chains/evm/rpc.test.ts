/*
 * Runs fee estimates, broadcasts, nonces and balance reads against a local sandbox whose nodes can
 * be told to refuse a method, fail or quote other fees. One sandbox serves the whole file, and
 * `beforeAll` points the HTTP client to it. What a test changes on a chain mostly stays changed,
 * so the tests largely keep to different chains and their order matters. The last tests replace
 * the client with stubs and don't restore it, so a test that needs the sandbox has to come before
 * them.
 */
import { parseGwei, toHex } from 'viem';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { openWallet, RECIPIENT } from '../../../sandbox/evm/test-wallet.ts';
import { REFUSALS } from '../../../sandbox/refusals.ts';
import { type Sandbox, startSandbox } from '../../../sandbox/sandbox.ts';
import { requestLocal } from '../../../sandbox/test-client.ts';
import { replaceHttpClient } from '../../platform/http.ts';
import { isChainShutDown } from '../../wallet/evm-chains.ts';
import { estimateGas } from './estimate-gas.ts';
import {
  CHAIN_RPC,
  estimateFee,
  feeUnitOf,
  getNativeBalanceRaw,
  getNonce,
  getTokenAllowance,
  getTokenBalance,
  rpcCall,
  sendRawTransaction,
} from './rpc.ts';

const OWNER = '0x00000000000000000000000000000000000B0B01';
const USDC = '0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48';

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
  replaceHttpClient(requestLocal(sandbox.port));
});
afterAll(() => sandbox.close());

/**
 * Looks up `sandbox` at each call, because it is only set once `beforeAll` has run. The tables of
 * `test.each` are built earlier and can't use it.
 */
const chainOf = (id: number) => sandbox.services.evm.chain(id);

/** Signs a payment. The sandbox gives its account play money at the first request. */
async function signPayment(id: number): Promise<string> {
  const { account, chain, signPayment } = openWallet(sandbox, id);
  chain.balanceOf(account.address);
  return signPayment();
}

/** Counts the requests to each node of a chain from now on. */
function countRequests(id: number): () => readonly number[] {
  // The nodes' counters keep running across tests, so the counts so far are subtracted. The result
  // lists the nodes in their order: [1, 0] means one request to the first and none to the second.
  const { nodes } = chainOf(id);
  const before = nodes.map((node) => node.requestCount);
  return () => nodes.map((node, at) => node.requestCount - (before[at] ?? 0));
}

// Has to run before the tests that make chains refuse methods. The final nonce of 0x1 also
// requires that the account hasn't sent anything on the chain before.
test('every chain accepts a payment with its own estimates of fee, gas and nonce', async () => {
  const pay = async (id: number) => {
    const { account } = openWallet(sandbox, id);
    const quote = await estimateFee(id);
    // The transaction below is of type eip1559, so a chain that only gets a legacy gas price fails
    // here, with its id in the message. The check also narrows the type of the quote.
    if (!('maxFeePerGas' in quote)) throw new Error(`chain ${id}: no priority fee`);
    const call = { to: RECIPIENT, value: '0x1', from: account.address };
    const raw = await account.signTransaction({
      type: 'eip1559',
      chainId: id,
      to: RECIPIENT,
      value: 1n,
      nonce: Number(await getNonce(id, account.address)),
      gas: BigInt(await estimateGas(id, call)),
      maxFeePerGas: BigInt(quote.maxFeePerGas),
      maxPriorityFeePerGas: BigInt(quote.maxPriorityFeePerGas),
    });
    const hash = await sendRawTransaction(id, raw);
    expect(chainOf(id).transaction(hash)?.from).toBe(account.address.toLowerCase());
    expect(await getNonce(id, account.address)).toBe('0x1');
  };
  const ids = Object.keys(CHAIN_RPC)
    .map(Number)
    .filter((id) => !isChainShutDown(id));
  // With an empty list `Promise.all` would succeed without testing a chain, so the number of
  // chains is fixed here.
  expect(ids).toHaveLength(25);
  await Promise.all(ids.map(pay));
});

/**
 * The form in which quotes are returned: '3' becomes 0xb2d05e00.
 */
const gwei = (amount: string) => toHex(parseGwei(amount));

// After the chain id come the node's base fee and tip, then the expected maximum fee and tip, all
// in gwei. The maximum is twice the capped base fee plus the tip. With a base fee of 5000 and a
// tip of 7 that is 2 × 1000 + 7 = 2007. Without a lowest tip in the settings, the tip is limited
// to the base fee or 0.1 gwei, whichever is larger: for a base fee of 1 and a tip of 3 it is 1,
// and the maximum is 3.
test.each([
  ['the tip never exceeds the base fee', 10, '1', '3', '3', '1'],
  ['almost no base fee: a tip of 0.1 gwei', 10, '0.000000007', '3', '0.100000014', '0.1'],
  ['almost no base fee: the smaller tip', 59144, '0.000000007', '0.05', '0.050000014', '0.05'],
  ['the base fee is capped at 1000 gwei', 10, '5000', '7', '2007', '7'],
  ['the tip is capped at 1000 gwei', 10, '5000', '4000', '3000', '1000'],
  ['without a base fee, the chain’s lowest tip is used', 56, '0', '0', '0.05', '0.05'],
  ['a chain with a lowest tip: a higher tip is used', 137, '4', '30', '38', '30'],
  ['a chain with a lowest tip: at most 1000 gwei', 100, '1', '90000', '1002', '1000'],
])('%s', async (_, id, baseFee, tip, maxFeePerGas, maxPriorityFeePerGas) => {
  const chain = chainOf(id);
  chain.fees = { ...chain.fees, baseFee: parseGwei(baseFee), tip: parseGwei(tip) };
  expect(await estimateFee(id)).toEqual({
    maxFeePerGas: gwei(maxFeePerGas),
    maxPriorityFeePerGas: gwei(maxPriorityFeePerGas),
  });
});

test('for a node without priority fees the gas price is used, at most 1000 gwei', async () => {
  const chain = chainOf(146);
  // `quoteFee` asks for the tip first, so this refusal sends it to its fallback, `eth_gasPrice`.
  // The sandbox answers with base fee plus tip, 40 + 1 = 41 gwei.
  chain.refuse('eth_maxPriorityFeePerGas', 'method not found');
  chain.fees = { ...chain.fees, baseFee: parseGwei('40'), tip: parseGwei('1') };
  expect(await estimateFee(146)).toEqual({ gasPrice: gwei('41') });
  chain.raiseFees(50);
  // This is 10^12 wei, the value of `FEE_UNIT_CEILING_WEI`.
  expect(await estimateFee(146)).toEqual({ gasPrice: '0xe8d4a51000' });
});

test('the second node’s fee is only used if it is cheaper, and one node is enough', async () => {
  const [first, second] = chainOf(25).nodes;
  const unitOf = async () => feeUnitOf(await estimateFee(25));
  first?.quoteFees({ baseFee: 30n, tip: 0n });
  second?.quoteFees({ baseFee: 25n, tip: 0n });
  // Without tips the quotes are 2 × 30 = 60 and 2 × 25 = 50 wei.
  expect(await unitOf()).toBe(50n);
  // Now both quotes are 60, since 2 × 28 + 4 = 60. Sorting keeps the order of equal quotes, so the
  // first node's quote wins, which shows in its tip of 0.
  second?.quoteFees({ baseFee: 28n, tip: 4n });
  expect(await estimateFee(25)).toEqual({ maxFeePerGas: '0x3c', maxPriorityFeePerGas: '0x0' });
  second?.behave('gone');
  expect(await unitOf()).toBe(60n);
  first?.behave('gone');
  second?.behave('normal');
  // This 60 comes from the second node, whose tip of 4 is included.
  expect(await unitOf()).toBe(60n);
  second?.behave('gone');
  await expect(unitOf()).rejects.toThrow();
});

test('a legacy gas price isn’t used if another node has a quote with a base fee', async () => {
  const { nodes, fees } = chainOf(100);
  chainOf(100).fees = { ...fees, baseFee: parseGwei('1'), tip: parseGwei('1') };
  // Each node in turn loses its fee history and falls back to a gas price of 1 + 1 = 2 gwei. That
  // is less than the other node's 2 × 1 + 1 = 3, so it would win if both kinds of quote were
  // compared.
  for (const node of nodes) {
    node.refuse('eth_feeHistory', REFUSALS.usageLimit);
    expect(await estimateFee(100)).toEqual({
      maxFeePerGas: gwei('3'),
      maxPriorityFeePerGas: gwei('1'),
    });
    // Lifts the refusal, so that in the next round only the other node lacks a base fee.
    node.refuse('eth_feeHistory', null);
  }
});

test('a payment is sent once, to the first node', async () => {
  const chain = chainOf(1088);
  const counts = countRequests(1088);
  const before = chain.transactions.length;
  chain.onNextSend('break-off');
  await expect(sendRawTransaction(1088, await signPayment(1088))).rejects.toThrow();
  // The call failed although the chain has the payment. An error therefore doesn't prove that
  // nothing was sent, which is why a broadcast is neither repeated nor passed to another node.
  expect(chain.transactions).toHaveLength(before + 1);
  expect(counts()).toEqual([1, 0]);
  chain.behave({ status: 503 });
  await expect(sendRawTransaction(1088, await signPayment(1088))).rejects.toThrow('HTTP 503');
  expect(counts()).toEqual([2, 0]);
});

test('a read fails over to the next node, but not after an error of the chain itself', async () => {
  const chain = chainOf(5000);
  const counts = countRequests(5000);
  chain.nodes[0]?.behave({ status: 503 });
  chain.setBalance(OWNER, 7n);
  expect(await getNativeBalanceRaw(5000, OWNER)).toBe('7');
  expect(counts()).toEqual([1, 1]);

  // The text mentions a rate limit, but a revert is the chain's own answer, so it has to be
  // reported without asking another node.
  chain.refuse('eth_chainId', 'execution reverted: rate limit');
  await expect(rpcCall(5000, 'eth_chainId', [])).rejects.toThrow('rate limit (-32000)');
  chain.refuse('eth_chainId', 'busy');
  await expect(rpcCall(5000, 'eth_chainId', [])).rejects.toThrow('RPC eth_chainId: busy (-32000)');
  // Each of the two errors cost one request to the second node. The first node, which failed
  // before, wasn't asked again.
  expect(counts()).toEqual([1, 3]);
  await expect(rpcCall(3, 'eth_chainId', [])).rejects.toThrow(
    'Chain 3 has no configured RPC endpoint',
  );
});

test('balances and allowances: an amount, "0" without a contract, null without an answer', async () => {
  const token = chainOf(1).token('USDC');
  // Far beyond what a number holds exactly, so a conversion to `Number` on the way would change
  // the digits.
  token.setBalance(OWNER, 2n ** 255n);
  token.setAllowance(OWNER, RECIPIENT, 9n);
  expect(await getTokenBalance(1, USDC, OWNER)).toBe(String(2n ** 255n));
  expect(await getTokenAllowance(1, USDC, OWNER, RECIPIENT)).toBe('9');
  // No contract has this address, so the call returns no data, which is read as 0. This has to be
  // checked before `eth_call` is refused below.
  expect(await getTokenBalance(1, RECIPIENT, OWNER)).toBe('0');
  chainOf(1).refuse('eth_call', 'busy');
  expect(await getTokenBalance(1, USDC, OWNER)).toBeNull();
  expect(await getTokenAllowance(1, USDC, OWNER, RECIPIENT)).toBeNull();
  expect(await getNativeBalanceRaw(1, 'nobody')).toBeNull();
  expect(await getNativeBalanceRaw(3, OWNER)).toBeNull();
});

test('without an estimate from the node there is no gas limit, not even for a plain payment', async () => {
  chainOf(59144).refuse('eth_estimateGas', 'busy');
  const call = { from: OWNER, to: RECIPIENT, value: '0x1' };
  // Rejects instead of assuming the 21000 gas that a plain payment usually costs on Ethereum.
  await expect(estimateGas(59144, call)).rejects.toThrow('busy');
  await expect(estimateGas(59144, { ...call, data: '0xa9059cbb' })).rejects.toThrow('busy');
  // The recipient is a contract that accepts no coins. The payment would fail and still cost its fee.
  chainOf(59144).refuse('eth_estimateGas', 'execution reverted: no thanks');
  await expect(estimateGas(59144, call)).rejects.toThrow('reverted');
});

test('fees and payments don’t wait in the queue of the reads', async () => {
  const order: string[] = [];
  const note = (what: string) => () => void order.push(what);
  // All three reads start at once, but reads are spaced by 200 ms. The first finishes early, while
  // the other two are still waiting when the fee and the payment go out.
  const reads = [1, 2, 3].map(() => getNativeBalanceRaw(8453, OWNER).then(note('read')));
  await estimateFee(8453).then(note('fee'));
  await sendRawTransaction(8453, await signPayment(8453)).then(note('payment'));
  await Promise.all(reads);
  expect(order).toEqual(['read', 'fee', 'payment', 'read', 'read']);
});

test('a node that only supports the latest block still returns the nonce', async () => {
  // Judges a request by its last parameter, the block. `getNonce` asks for "pending" first, and
  // only tries "latest" because the refusal's text names a block.
  replaceHttpClient(async (_, init) => {
    const isLatest = JSON.parse(String(init?.body)).params.at(-1) === 'latest';
    const refusal = { code: -32602, message: 'only latest block is supported' };
    return Response.json(isLatest ? { result: '0x7' } : { error: refusal });
  });
  expect(await getNonce(999, OWNER)).toBe('0x7');
});

// These bodies arrive with status 200, so only `isUsable` can reject them. Apart from -32005,
// which is known by its code, a limit is recognised by its wording. The last body has neither
// `error` nor `result`.
test.each([
  ['with a rate limit', { error: { code: -32005, message: 'limit exceeded' } }],
  ['behind a gateway with a rate limit', { error: { code: -32016, message: 'over rate limit' } }],
  ['without a node behind it', { error: { code: -32011, message: 'no backends available' } }],
  ['with too many requests', { error: { code: 15, message: 'Too many request, try again' } }],
  ['with a free tier', { error: { code: 30, message: 'Request timeout on the free tier' } }],
  ['with a usage limit', { error: { code: -32001, message: "You've reached the usage limit" } }],
  ['for paid plans', { error: { code: 35, message: 'chain is not available on free plan' } }],
  ['that requires a token', { error: { code: -32602, message: 'requires a personal token' } }],
  ['that blocks us', { error: { code: -32000, message: 'Request blocked' } }],
  ['that answers without the JSON-RPC format', { message: 'try again later' }],
])('a read fails over from a node %s', async (_, busy) => {
  let count = 0;
  replaceHttpClient(async () => {
    count += 1;
    return Response.json(count === 1 ? busy : { result: '0x7' });
  });
  expect(await getNativeBalanceRaw(10, OWNER)).toBe('7');
  // One refused request and one more that succeeds. The stub ignores the host, so it only counts
  // requests.
  expect(count).toBe(2);
});
