/*
 * Tests the simulated chains through viem: a coin transfer with its fees, token transfers and
 * allowances, refused transactions and the queue of waiting payments. Each test opens wallets on a
 * shared sandbox, sends or signs transactions with viem, and uses the chain object directly to set
 * balances, hold back or trigger mining, or read a transaction's state. The recipient is shared
 * between tests, so its balance is compared with an earlier reading.
 */
import { erc20Abi, type Hex, parseEther, parseGwei } from 'viem';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Sandbox, startSandbox } from '../sandbox.ts';
import { openWallet, RECIPIENT } from './test-wallet.ts';

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
});
afterAll(() => sandbox.close());

test.each([
  [1, false],
  [137, false],
  [8453, true],
])(
  'chain %i moves a coin and takes the fee; with a data fee on top: %s',
  async (id, hasDataFee) => {
    const { chain, account, client, wallet } = openWallet(sandbox, id);
    const before = await client.getBalance({ address: account.address });
    const there = await client.getBalance({ address: RECIPIENT });

    chain.isMining = false;
    const hash = await wallet.sendTransaction({ to: RECIPIENT, value: parseEther('0.1') });
    expect((await client.getTransaction({ hash })).blockNumber).toBeNull();
    chain.isMining = true;
    const receipt = await client.waitForTransactionReceipt({ hash });

    // A missing receipt gives -1n. On chains without a data fee that would pass the next check,
    // but `spent` would then be 1 too low and the balance check would fail.
    const dataFee = chain.transaction(hash)?.receipt?.dataFee ?? -1n;
    expect(dataFee > 0n).toBe(hasDataFee);
    const spent = parseEther('0.1') + 21_000n * receipt.effectiveGasPrice + dataFee;
    expect(before - (await client.getBalance({ address: account.address }))).toBe(spent);
    expect((await client.getBalance({ address: RECIPIENT })) - there).toBe(parseEther('0.1'));
  },
);

test('a token moves by transfer and by allowance; a refused transfer costs gas only', async () => {
  const owner = openWallet(sandbox);
  const spender = openWallet(sandbox);
  const usdc = owner.chain.token('USDC');
  const token = { address: usdc.address, abi: erc20Abi } as const;
  const read = { ...token, functionName: 'balanceOf', args: [RECIPIENT] } as const;
  const there = await owner.client.readContract(read);
  usdc.setBalance(owner.account.address, 100n);

  // Without `gas`, viem estimates it before sending, so a call that would revert is rejected and
  // doesn't become a transaction. With a given `gas` the estimate is skipped, and the transaction
  // is mined as failed.
  const send = async (
    { wallet, chain }: typeof owner,
    ...call: [string, readonly unknown[], bigint?]
  ) => {
    const [functionName, args, gas] = call;
    const hash = await wallet.writeContract({ ...token, functionName, args, gas } as never);
    chain.mine();
    return chain.transaction(hash)?.state;
  };
  expect(await send(owner, 'transfer', [RECIPIENT, 60n])).toBe('mined');
  expect(await send(owner, 'approve', [spender.account.address, 30n])).toBe('mined');
  const pull = [owner.account.address, RECIPIENT, 25n];
  expect(await send(spender, 'transferFrom', pull)).toBe('mined');
  // The recipient gets 60 + 25 = 85, the allowance falls from 30 to 5, and the owner keeps 100 -
  // 60 - 25 = 15.
  expect((await owner.client.readContract(read)) - there).toBe(85n);
  expect(usdc.allowance(owner.account.address, spender.account.address)).toBe(5n);

  await expect(send(owner, 'transfer', [RECIPIENT, 16n])).rejects.toThrow(
    'ERC20: transfer amount exceeds balance',
  );
  // The first transfer fails because 16 exceeds the balance of 15, the second because 30,000 gas
  // is too little, though the balance would cover the amount. Neither moves tokens, but both use a
  // nonce: with the transfer and the approval that makes 4. The rejected call above used none.
  expect(await send(owner, 'transfer', [RECIPIENT, 16n], 90_000n)).toBe('failed');
  expect(await send(owner, 'transfer', [RECIPIENT, 15n], 30_000n)).toBe('failed');
  expect(usdc.balanceOf(owner.account.address)).toBe(15n);
  expect(await owner.client.getTransactionCount(owner.account)).toBe(4);
});

test('USDT on Ethereum accepts a new allowance only after the old one was reset to 0', async () => {
  const { wallet, chain } = openWallet(sandbox);
  const { address } = chain.token('USDT');
  chain.balanceOf(wallet.account.address);
  const allow = async (amount: bigint) => {
    const args = [RECIPIENT, amount] as const;
    await wallet.writeContract({ address, abi: erc20Abi, functionName: 'approve', args });
    chain.mine();
  };
  await allow(5n);
  await expect(allow(6n)).rejects.toThrow('reverted');
  await allow(0n);
  await allow(6n);
});

/**
 * Swaps the last digit for a different one, so the length stays the same and only the signature at
 * the end changes.
 */
const flipLastDigit = (raw: Hex): Hex =>
  `${raw.slice(0, -1)}${raw.endsWith('0') ? '1' : '0'}` as Hex;

const LEGACY = {
  type: 'legacy',
  chainId: undefined,
  gasPrice: parseGwei('30'),
  maxFeePerGas: undefined,
  maxPriorityFeePerGas: undefined,
};

test.each<[string, Record<string, unknown>, string]>([
  ['a used nonce', { nonce: 0 }, 'nonce too low: next nonce 1, tx nonce 0'],
  [
    'an amount above the balance',
    { value: parseEther('2.1') },
    'insufficient funds for gas * price + value',
  ],
  ['the id of another chain', { chainId: 5 }, 'invalid chain id for signer: have 5 want 137'],
  ['a missing chain id', LEGACY, 'only replay-protected (EIP-155) transactions allowed over RPC'],
  ['a low tip', { maxPriorityFeePerGas: parseGwei('24') }, 'transaction underpriced: gas tip cap'],
  ['too little gas', { gas: 20_999n }, 'intrinsic gas too low: gas 20999, minimum needed 21000'],
  ['too much gas', { gas: 30_000_001n }, 'exceeds block gas limit'],
])('refuses %s', async (_, changes, message) => {
  const { chain, account, client, signPayment } = openWallet(sandbox, 137);
  chain.setBalance(account.address, parseEther('2.1'));
  // This payment uses up nonce 0 and part of the balance. So nonce 1 is next, nonce 0 is too low,
  // and 2.1 is more than what is left.
  await client.sendRawTransaction({ serializedTransaction: await signPayment() });
  chain.mine();
  const serializedTransaction = await signPayment({ nonce: 1, ...changes });
  await expect(
    client.request({ method: 'eth_sendRawTransaction', params: [serializedTransaction] }),
  ).rejects.toThrow(message);
});

test('refuses a changed signature, and extra bytes at the end', async () => {
  const { account, client, signPayment } = openWallet(sandbox);
  await client.getBalance(account);
  const raw = await signPayment();
  for (const wrong of [flipLastDigit(raw), `${raw}00`] as const) {
    await expect(client.sendRawTransaction({ serializedTransaction: wrong })).rejects.toThrow();
  }
  // The refused transactions must not have entered the queue. The unchanged one is accepted
  // afterwards, so the changes alone caused the refusals.
  expect(await client.getTransactionCount({ ...account, blockTag: 'pending' })).toBe(0);
  await client.sendRawTransaction({ serializedTransaction: raw });
});

test('payments wait for lower nonces, and only one payment of each nonce lands', async () => {
  const { chain, account, client, signPayment } = openWallet(sandbox);
  const send = async (changes: Record<string, unknown>) =>
    client.sendRawTransaction({ serializedTransaction: await signPayment(changes) });
  const pendingNonce = () => client.getTransactionCount({ ...account, blockTag: 'pending' });
  await client.getBalance(account);
  chain.isMining = false;

  // Nonce 0 is missing, so this payment can't be mined yet and the pending count stays at 0. The
  // next payment fills the gap, and the count jumps to 2.
  const second = await send({ nonce: 1 });
  chain.mine();
  expect(await pendingNonce()).toBe(0);
  const first = await send({ value: 2n });
  expect(await pendingNonce()).toBe(2);
  // The same payment signed again gives the same bytes and hash. Another amount with the same
  // nonce is a replacement, which needs higher fees.
  await expect(send({ value: 2n })).rejects.toThrow('already known');
  await expect(send({ value: 3n })).rejects.toThrow('replacement transaction underpriced');
  const dearer = { maxFeePerGas: parseGwei('110'), maxPriorityFeePerGas: parseGwei('33') };
  const replacement = await send({ value: 3n, ...dearer });
  await expect(client.getTransaction({ hash: first })).rejects.toThrow('could not be found');

  // One call mines both nonces: the dearer payment for nonce 0, then the one that waited with
  // nonce 1.
  chain.mine();
  chain.isMining = true;
  const states = [first, replacement, second].map((hash) => chain.transaction(hash)?.state);
  expect(states).toEqual(['replaced', 'mined', 'mined']);
});
