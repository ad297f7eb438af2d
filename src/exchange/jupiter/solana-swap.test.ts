/*
 * Runs whole swaps on Solana through the real swap flow, against a simulated chain and swap
 * service. Before each test the wallet is unlocked, gets fresh balances and a new flow. `review`
 * takes an order as far as the quote, and `swap` also confirms it and returns the step that the
 * flow has reached. The tests compare that step with the balances on the simulated chain.
 * `address` and `flow` are shared by the helpers, so these work only after the setup.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import type { Trick } from '../../../sandbox/exchange/jupiter-swap.ts';
import { scaledMint, USDC } from '../../../sandbox/solana/accounts.ts';
import { app, world } from '../../outbox/engine/test-phone.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import type { SwapStep } from '../swap/swap-flow.ts';

const SOL = 1_000_000_000n;

let address = '';
let flow: ReturnType<typeof import('../swap/swap-flow.ts').createSwapFlow>;

/** Loading the simulated chain's library takes a while. */
beforeAll(() => world.services.solana.load(), 60_000);
beforeEach(async () => {
  const session = await app.unlock();
  ({ address } = await app.core.deriveAddressWithPath(session, 'SOLANA', ''));
  world.services.solana.setBalance(address, 10n * SOL);
  // USDC has 6 decimals, so this is 500 USDC.
  world.services.solana.setTokens(address, USDC, 500_000_000n);
  const { createSwapFlow } = await import('../swap/swap-flow.ts');
  flow = createSwapFlow(async () => true);
}, 60_000);

const assetOf = (key: string) => getSendAssets().find((asset) => asset.key === key) as SendAsset;
const usdc = () => world.services.solana.tokens(address, USDC) ?? 0n;
const sol = () => world.services.solana.account(address).balance;

async function review(
  sell: string,
  buy: string,
  sellAmount: bigint,
  config = CONFIG,
): Promise<void> {
  const pair = { sell: assetOf(sell), buy: assetOf(buy) };
  const order = { ...pair, sellAmount: String(sellAmount), address, config };
  await hurry(flow.review(async () => ({ ...order, preferred: 'jupiter' })));
  // Stops the test here if no quote came, so that a later `confirm` doesn't act on some other
  // step.
  expect(flow.get()).toMatchObject({ kind: 'review' });
}

async function swap(...order: Parameters<typeof review>): Promise<SwapStep> {
  await review(...order);
  await hurry(flow.confirm());
  await passTime(1000);
  return flow.get();
}

/**
 * Stands below `review`, which uses it as a default value. That works because a default is
 * evaluated at the call, when the module has been loaded.
 */
const CONFIG = {
  feeBps: 30,
  permit2Enabled: false,
  feeRecipientSolana: '4Nd1mBQtrMJVYVfKf2PJy9NZUZdTAsp7D4xWLs4gDB4T',
};

test('SOL is swapped for USDC, and back', async () => {
  const sold = await swap('native-solana', 'solana-usdc', SOL);
  expect(sold).toMatchObject({ kind: 'ended', end: { kind: 'sent' } });
  expect(usdc()).toBeGreaterThan(500_000_000n);
  // Selling 1 of 10 SOL leaves 9, and the costs of the transaction come off as well.
  expect(sol()).toBeLessThan(9n * SOL);
  flow.edit();
  const before = sol();
  const bought = await swap('solana-usdc', 'native-solana', 100_000_000n);
  expect(bought).toMatchObject({ kind: 'ended', end: { kind: 'sent' } });
  expect(sol()).toBeGreaterThan(before);
  expect(world.services.swap.log.at(-1)).toMatchObject({ aggregator: 'jupiter', fee_bps: 30 });
});

test('a token after a share split (scaled UI amount) is traded by its displayed amount', async () => {
  const { solana } = world.services;
  const mint = assetOf('solana-spyx').contract as string;
  const held = () => solana.tokens(address, mint) ?? 0n;
  // One raw unit now counts as 5 displayed ones: the 300,000,000 raw units below are displayed as
  // 1,500,000,000. Selling 1,000,000,000 displayed units takes 200,000,000 raw ones, so
  // 100,000,000 must remain.
  solana.put(mint, scaledMint(mint, 5));
  solana.setTokens(address, mint, 300_000_000n);
  const sold = await swap('solana-spyx', 'native-solana', 1_000_000_000n);
  expect(sold).toMatchObject({ kind: 'ended', end: { kind: 'sent' } });
  expect(held()).toBe(100_000_000n);
  flow.edit();
  await review('native-solana', 'solana-spyx', SOL);
  const step = flow.get();
  // The check of `kind` is needed to reach the quote in the type. The fallback 0 would fail the
  // comparison below as soon as any tokens arrive.
  const buyAmount = BigInt(step.kind === 'review' ? step.review.quote.buyAmount : 0);
  await hurry(flow.confirm());
  await passTime(1000);
  // The chain counts raw units and the quote displayed ones, so the raw gain is multiplied by 5.
  expect(5n * (held() - 100_000_000n)).toBe(buyAmount);
});

test.each<Trick>([
  'takes-more',
  'pays-less',
  'leaves-delegate',
  'takes-account',
  'may-close',
  'touches-stake',
  'burns-fee',
  'swaps-others',
  'takes-others',
])('a swap transaction with the trick "%s" is never signed', async (trick) => {
  // This trick is refused with a different message from the others, so the test also tells which
  // check stopped it.
  const reason = trick === 'takes-others' ? 'does more than swap' : 'would do more';
  for (const pair of [
    ['native-solana', 'solana-usdc', SOL],
    ['solana-usdc', 'native-solana', 100_000_000n],
  ] satisfies Parameters<typeof review>[]) {
    // Set again for each pair, because both directions must be refused: selling SOL and selling a
    // token.
    world.services.jupiter.onNextSwap(trick);
    const step = await swap(...pair);
    expect(step).toMatchObject({
      kind: 'review',
      reason: expect.stringContaining(reason),
    });
    // The refused order is still in review, so the next pair starts with a new flow.
    flow = (await import('../swap/swap-flow.ts')).createSwapFlow(async () => true);
  }
  // Neither attempt may have cost anything, not even a network fee.
  expect([sol(), usdc()]).toEqual([10n * SOL, 500_000_000n]);
});

test('a swap without a platform fee has no fee account', async () => {
  // The fee recipient stays configured; only the rate is zero.
  const step = await swap('native-solana', 'solana-usdc', SOL, { ...CONFIG, feeBps: 0 });
  expect(step).toMatchObject({ kind: 'ended', end: { kind: 'sent' } });
});

test('a price that has moved too far stops the swap before it is signed', async () => {
  const move = world.services.jupiter.move;
  await review('native-solana', 'solana-usdc', SOL);
  move(-500);
  await hurry(flow.confirm());
  // Moves the price back before the expectations, so that a failing one doesn't leave the shifted
  // price to the next test, which uses the same service.
  move(500);
  expect(flow.get()).toMatchObject({ reason: expect.stringContaining('price may have moved') });
  expect(sol()).toBe(10n * SOL);
});

test('a swap without SOL for the network fee is refused for that reason, not for a moved price', async () => {
  // Replaces the 10 SOL from the setup with 6000 lamports. The USDC balance stays sufficient, so
  // only the SOL for fees is short.
  world.services.solana.setBalance(address, 6000n);
  const step = await swap('solana-usdc', 'native-solana', 100_000_000n);
  expect(step).toMatchObject({ reason: 'Insufficient funds for the network fee.' });
});
