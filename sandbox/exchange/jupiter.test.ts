/*
 * Trades through the sandbox's HTTP interfaces as an app would: it asks for a quote, has it turned
 * into a transaction, then simulates or signs and sends that through the Solana node, and compares
 * the outcome with the ledger. One sandbox serves the whole file, so the market's price and its
 * queue of attacks are shared state. A test that moves the price moves it back, and a queued
 * attack is used up by the next build. Each test opens a trader with a new key, which keeps the
 * balances apart.
 */
import { base58 } from '@scure/base';
import {
  createKeyPairSignerFromPrivateKeyBytes,
  getBase64EncodedWireTransaction,
  getTransactionDecoder,
  signTransaction,
} from '@solana/web3.js';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { sandboxSettings } from '../../src/settings.ts';
import { type Sandbox, startSandbox } from '../sandbox.ts';
import { tokenPlace, USDC, WRAPPED_SOL } from '../solana/accounts.ts';
import { requestLocal } from '../test-client.ts';
import type { Trick } from './jupiter-swap.ts';

const SOL = 1_000_000_000n;
const FEE = 5000n;

/** The account's state after a simulated transaction. */
type After = {
  /**
   * Not part of the simulation's answer. It is carried along so that a check can compare the owner
   * with the trader.
   */
  readonly address: string;
  readonly sol: bigint;
  readonly usdc: bigint;
  readonly rights: { readonly owner: string; readonly delegate: number | undefined };
};

let sandbox: Sandbox;
let settings: ReturnType<typeof sandboxSettings>;
beforeAll(async () => {
  sandbox = await startSandbox();
  // The settings depend on the port, which is known only once the sandbox runs.
  settings = sandboxSettings(sandbox.port);
  await sandbox.services.solana.load();
});
afterAll(() => sandbox.close());

async function request(url: string, body?: object) {
  // Without a body this stays undefined and the request is a GET, which the quote route needs. The
  // swap route takes only POST.
  const init = body && {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  };
  return (await requestLocal(sandbox.port)(url, init)).json();
}

/**
 * Returns the whole JSON-RPC answer, so callers look for `result` or `error` themselves.
 */
const callNode = async (method: string, ...params: readonly unknown[]) =>
  request(settings.solanaRpc[0] ?? '', { jsonrpc: '2.0', id: 1, method, params });

/** A test account with 40 SOL and 250 USDC. */
async function openTrader() {
  const bytes = crypto.getRandomValues(new Uint8Array(32));
  const { address, keyPair } = await createKeyPairSignerFromPrivateKeyBytes(bytes);
  const { solana } = sandbox.services;

  return {
    address,
    // The quote goes back to the service unchanged, because the swap reads its amounts, tolerance
    // and promised minimum from it.
    async build([inputMint, outputMint]: readonly [string, string], amount: bigint) {
      const query = `inputMint=${inputMint}&outputMint=${outputMint}&amount=${amount}&slippageBps=50`;
      const quote = await request(`${settings.jupiterApi}/swap/v1/quote?${query}`);
      const order = { quoteResponse: quote, userPublicKey: address };
      const { swapTransaction } = await request(`${settings.jupiterApi}/swap/v1/swap`, order);
      return { least: BigInt(quote.otherAmountThreshold), transaction: swapTransaction as string };
    },
    async send(transaction: string) {
      // The trader is the only signer, so this one signature completes the transaction.
      const unsigned = getTransactionDecoder().decode(Buffer.from(transaction, 'base64'));
      const wire = getBase64EncodedWireTransaction(await signTransaction([keyPair], unsigned));
      return callNode('sendTransaction', wire, { encoding: 'base64' });
    },
    async simulate(transaction: string) {
      // Asks for the raw bytes of the trader's USDC account after the run. `sigVerify: false` lets
      // the unsigned transaction be simulated.
      const accounts = { encoding: 'base64', addresses: [tokenPlace(address, USDC)] };
      const options = { encoding: 'base64', sigVerify: false, accounts };
      return (await callNode('simulateTransaction', transaction, options)).result.value;
    },
    // Functions rather than values, so that `expect.poll` reads the ledger anew on each attempt.
    sol: () => solana.account(address).balance,
    usdc: () => solana.tokens(address, USDC) ?? 0n,
  };
}

test('selling and buying SOL gives the simulated result', async () => {
  const { address, build, send, simulate, sol, usdc } = await openTrader();
  const sale = await build([WRAPPED_SOL, USDC], SOL);
  const trial = await simulate(sale.transaction);
  expect(trial.err).toBeNull();
  expect(await send(sale.transaction)).toHaveProperty('result');
  // 40 SOL less 1 SOL sold and 5000 lamports of network fee: 38,999,995,000 lamports.
  await expect.poll(sol).toBe(39n * SOL - FEE);
  expect(usdc()).toBeGreaterThanOrEqual(250_000_000n + sale.least);
  const held = trial.postTokenBalances.find(({ owner }: { owner: string }) => owner === address);
  // The fee payer is the first account of a Solana transaction, so index 0 is the trader.
  expect(trial.postBalances[0]).toBe(Number(sol()));
  expect(held.uiTokenAmount.amount).toBe(String(usdc()));

  const purchase = await build([USDC, WRAPPED_SOL], 180_000_000n);
  const before = [sol(), usdc()] as const;
  await send(purchase.transaction);
  await expect.poll(usdc).toBe(before[1] - 180_000_000n);
  // The network fee comes out of the same SOL balance, so the gain may fall short of the minimum
  // by that much.
  expect(sol() - before[0]).toBeGreaterThanOrEqual(purchase.least - FEE);
});

test('a transaction fails once the price has moved beyond the tolerance', async () => {
  const { build, send, simulate, sol } = await openTrader();
  const { transaction } = await build([WRAPPED_SOL, USDC], SOL);
  const { jupiter } = sandbox.services;
  jupiter.move(-40);
  expect((await simulate(transaction)).err).toBeNull();
  // Together the two moves exceed the tolerance of 50 basis points, so the market empties the
  // account from which it would pay.
  jupiter.move(-20);
  expect((await simulate(transaction)).err).toEqual({ InstructionError: [6, { Custom: 1 }] });
  expect(await send(transaction)).toHaveProperty('error');
  // Moves the price back for the tests after this one, which use the same market.
  jupiter.move(60);
  // The rejected transaction cost nothing, not even the network fee.
  expect(sol()).toBe(40n * SOL);
});

// Each check must be false for an honest trade and true for the attack. Selling twice as much
// leaves 40 - 2 = 38 SOL less the fee. The limit for USDC is 100 above the starting 250.
test.each<[Trick, (after: After) => unknown]>([
  ['takes-more', ({ sol }) => sol === 38n * SOL - FEE],
  ['pays-less', ({ usdc }) => usdc < 350_000_000n],
  ['leaves-delegate', ({ rights }) => rights.delegate === 1],
  ['takes-account', ({ rights, address }) => rights.owner !== address],
])('the simulation reveals a transaction with the attack %s', async (trick, isBad) => {
  const { address, build, simulate } = await openTrader();
  const look = async () => {
    const { transaction } = await build([WRAPPED_SOL, USDC], SOL);
    const { postBalances, postTokenBalances, accounts } = await simulate(transaction);
    // In a token account, bytes 32 to 63 hold the owner, and byte 72 starts the delegate's option
    // tag, which is 1 if a delegate is set.
    const data = Buffer.from(accounts[0].data[0], 'base64');
    const { uiTokenAmount } = postTokenBalances[0];
    return {
      address,
      sol: BigInt(postBalances[0]),
      usdc: BigInt(uiTokenAmount.amount),
      rights: { owner: base58.encode(data.subarray(32, 64)), delegate: data[72] },
    };
  };
  // The honest trade comes first and shows that the check doesn't fire by itself. The attack is
  // queued only afterwards, since the next build takes it.
  expect(isBad(await look())).toBe(false);
  sandbox.services.jupiter.onNextSwap(trick);
  expect(isBad(await look())).toBe(true);
});
