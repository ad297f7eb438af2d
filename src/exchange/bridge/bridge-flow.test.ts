// @vitest-environment happy-dom
import { renderHook } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { BRIDGE_TRICKS, BRIDGE_WAYS } from '../../../sandbox/exchange/hostile.ts';
import { owner, waitUntil } from '../../outbox/engine/test-app.ts';
import { app, chain, disk, restart, world } from '../../outbox/engine/test-phone.ts';
import { settings } from '../../settings.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import type { Ask } from '../calls/approvals.ts';
import type { BridgeOrder } from './bridge-order.ts';
import type { BridgeFlow } from './bridge-way.ts';

const address = owner.address.toLowerCase();
/**
 * One whole token in base units, at 8 decimals.
 */
const REVIV = 10n ** 8n;
const ask = vi.fn<Ask>();

let flow: BridgeFlow;
let assets: readonly SendAsset[];
let burns: typeof import('./claim/burns.ts');
let claims: typeof import('./claim/claim-burn.ts');

// Gives each test a new flow, an approval that is granted by default, and modules imported after
// the unlock. The module variables above are therefore unset until this has run.
beforeEach(async () => {
  await app.unlock();
  const [{ createTradeFlow }, { bridgeWay }, wallet] = await Promise.all([
    import('../trade-flow.ts'),
    import('./bridge-way.ts'),
    import('../../wallet/assets.ts'),
  ]);
  burns = await import('./claim/burns.ts');
  claims = await import('./claim/claim-burn.ts');
  assets = wallet.getSendAssets();
  ask.mockReset().mockResolvedValue(true);
  flow = createTradeFlow(ask, bridgeWay);
  // Ten native coins on each of these chains, so that gas is no obstacle. Tests that start from
  // another chain fund it themselves.
  for (const id of [1, 137, 8453]) chain(id).setBalance(address, 10n ** 19n);
});

/**
 * The cast hides a miss: an unknown pair of symbol and chain gives undefined, and the test fails
 * only where the asset is used.
 */
const assetOf = (symbol: string, chainId: number) =>
  assets.find((asset) => asset.symbol === symbol && asset.chainId === chainId) as SendAsset;

/**
 * Takes an order through review and confirmation and returns the step reached. The check in the
 * middle makes it unsuitable for orders that the review should refuse. `hurry` wraps both calls,
 * as they wait for simulated services.
 */
async function confirm(order: BridgeOrder) {
  await hurry(flow.review(async () => order));
  expect(flow.get()).toMatchObject({ kind: 'review' });
  await hurry(flow.confirm());
  return flow.get();
}

/**
 * An order to burn 100 tokens on Polygon (137) for release on Ethereum (1). The explicit error
 * keeps a missing route from surfacing later as a confusing failure.
 */
async function burnOrder(): Promise<BridgeOrder> {
  const { canonicalRouteFor } = await import('./canonical.ts');
  const route = canonicalRouteFor(137, 1);
  if (!route) throw new Error('no way from Polygon');
  const amountBase = String(100n * REVIV);
  const sent = { asset: assetOf('REVIV', 137), address, toChain: 1, amountBase };
  return { ...sent, engine: 'canonical', route };
}

const burn = async () => confirm(await burnOrder());

test('a burn is stored before its broadcast, removed if the broadcast fails, and claimed only once', async () => {
  chain(137).refuse('eth_sendRawTransaction', 'transaction type not supported');
  // A failed broadcast leads back to the review with a reason, and the stored burn must be gone,
  // or the user would be offered a claim for tokens that were never burned.
  expect(await burn()).toMatchObject({ kind: 'review', reason: expect.any(String) });
  expect(burns.savedBurns.get()).toEqual([]);
  chain(137).refuse('eth_sendRawTransaction', null);

  expect(await burn()).toMatchObject({ kind: 'ended', end: { kind: 'sent' } });
  const [noted] = burns.savedBurns.get();
  expect(noted?.hashes).toEqual([chain(137).transactions.at(-1)?.hash]);
  await passTime(2000);
  const { probeBurn } = await import('./claim/exit-proof.ts');
  // The first hash is "0x" and 64 times "a": well-formed, but no transaction of this test. The
  // probe has to get past it to the real one.
  const probe = () => hurry(probeBurn(['0x'.padEnd(66, 'a'), ...(noted?.hashes ?? [])]));
  expect(await probe()).toEqual({ status: 'checkpoint-pending' });
  world.services.bridges.checkpoint();
  const proof = await probe();
  if (!noted || proof.status !== 'ready') throw new Error('no proof');

  const before = chain().token('REVIV').balanceOf(address);
  const claim = () => hurry(claims.claimBurn(noted, proof.payload, ask));
  // Started together, so the second claim begins before the first has finished. The balance below
  // must grow by 100 tokens and not by 200.
  await Promise.all([claim(), claim()]);
  await passTime(2000);
  expect(chain().token('REVIV').balanceOf(address)).toBe(before + 100n * REVIV);

  // The second phone has no record of this claim.
  const twin = { ...noted, purpose: 'bridge:twin' };
  await expect(hurry(claims.claimBurn(twin, proof.payload, ask))).rejects.toThrow('claimed before');
});

test('a burn is not broadcast if the phone cannot store its hash', async () => {
  let looks = 0;
  // The storage is full from the third check on, so that the payment is stored, but not the burn's hash.
  Object.defineProperty(disk, 'isFull', { get: () => ++looks > 2 });
  // An unchanged number of transactions is the proof that nothing reached the chain. The message
  // alone wouldn't show it.
  const before = chain(137).transactions.length;
  expect(await burn()).toMatchObject({ reason: expect.stringContaining('could not note') });
  expect(chain(137).transactions).toHaveLength(before);
  expect(burns.savedBurns.get()).toEqual([]);
});

test('the app is closed right after it has stored a signed burn: it is sent after the restart, and can be claimed', async () => {
  let noted: string | null = null;
  let isClosed = false;
  // Copied before the property is replaced below, because the new getter has to return what was
  // stored so far.
  let { outbox } = disk;
  Object.defineProperties(disk, {
    isStuck: { get: () => isClosed },
    outbox: {
      get: () => outbox,
      set(text: string) {
        outbox = text;
        // Taken at the very moment of the outbox write, so the burn is in this text only if it was
        // noted before that. The reverse order would leave a payment that is sent after the
        // restart with no burn to claim.
        noted = burns.savedBurns.toText();
        isClosed = true;
      },
    },
  });
  // Not awaited, since the app is to be closed in the middle of the confirmation. The test goes on
  // once the outbox write has set `isClosed`.
  void flow.review(burnOrder).then(flow.confirm);
  await waitUntil(() => isClosed);
  await restart();
  isClosed = false;
  // Imported again, because `burns` was assigned before the restart. The saved text is loaded
  // before the unlock, and the unlock is what gets the payment sent.
  const { savedBurns } = await import('./claim/burns.ts');
  savedBurns.load(noted);
  const before = chain(137).transactions.length;
  await app.unlock();
  await waitUntil(() => chain(137).transactions.length > before);
  expect(savedBurns.get()).toMatchObject([{ hashes: [chain(137).transactions.at(-1)?.hash] }]);
});

test('nodes have forgotten a burn: it can still be claimed after the user has discarded its payment', async () => {
  await burn();
  app.end();
  await passTime(2000);
  const { hash = '' } = chain(137).transactions.at(-1) ?? {};
  chain(137).forgotten.add(hash);
  // Moves the clock five hours ahead while the app is ended. After the unlock, the payment of the
  // forgotten transaction gets parked, which is the state from which the test discards it.
  vi.setSystemTime(Date.now() + 5 * 60 * 60_000);
  await app.unlock();
  await waitUntil(() => app.getOutbox()[0]?.status === 'parked');
  app.discardIntent(app.getOutbox()[0]?.id ?? '');
  await waitUntil(() => app.outboxToJson().includes('"end":"dead"'));
  // The payment has ended as "dead" by now, yet the burn must still be listed: its transaction did
  // take place, and the claim is the way to the tokens.
  const { result, unmount } = renderHook(() => claims.useOpenBurns(address));
  expect(result.current).toMatchObject([{ hashes: [hash] }]);
  unmount();
});

type Step = { readonly action: object; readonly transactionRequest: object };

// Each case changes one thing: the destination chain, the token that arrives, or the data of the
// call.
test.each([
  { action: { toChainId: 10 } },
  { action: { toToken: { address: `0x${'66'.repeat(20)}` } } },
  { transactionRequest: { data: `0x12345678${'66'.repeat(32)}` } },
])('a route that differs from the order is refused: %j', async (change: Partial<Step>) => {
  world.services.swap.onNext('lifi-quote', (answer) => {
    const { action, transactionRequest, ...step } = answer as Step;
    const call = { ...transactionRequest, ...change.transactionRequest };
    // The change is merged over the genuine answer, so all other fields stay valid and the refusal
    // can only come from the changed one.
    return { ...step, action: { ...action, ...change.action }, transactionRequest: call };
  });
  const sent = { asset: assetOf('ETH', 1), address, toChain: 42161 };
  const order = { ...sent, token: assetOf('USDC', 42161), amountBase: '1000000000000000' };
  await hurry(flow.review(async () => ({ ...order, engine: 'lifi', side: 'send' })));
  expect(flow.get()).toMatchObject({ kind: 'edit', reason: expect.any(String) });
});

/**
 * 100000000 base units are 100 USDC, which has 6 decimals. The symbol selects the asset that
 * arrives on Arbitrum (42161).
 */
const usdcToArbitrum = (symbol: string) => ({
  ...({ engine: 'lifi', side: 'send', amountBase: '100000000' } as const),
  ...{ asset: assetOf('USDC', 8453), address, toChain: 42161, token: assetOf(symbol, 42161) },
});

test.each(Object.keys(BRIDGE_TRICKS))(
  'a bridge quote is refused if the service %s',
  async (name) => {
    chain(8453).token('USDC').setBalance(address, 500_000_000n);
    world.services.swap.onNext('lifi-quote', BRIDGE_TRICKS[name] ?? (() => null));
    await hurry(flow.review(async () => usdcToArbitrum('ETH')));
    expect(flow.get()).toMatchObject({ kind: 'edit', reason: expect.any(String) });
    // The refusal has to come during the review, before the user is asked to approve anything.
    expect(ask).not.toHaveBeenCalled();
  },
);

test.each(Object.keys(BRIDGE_WAYS))(
  'a transfer over the bridge %s delivers the tokens',
  async (name) => {
    chain(8453).token('USDC').setBalance(address, 500_000_000n);
    const way = BRIDGE_WAYS[name] ?? (() => null);
    // Registered twice, so that a second quote within the same transfer takes the same form as the
    // first.
    for (let quotes = 0; quotes < 2; quotes++) world.services.swap.onNext('lifi-quote', way);
    const there = chain(42161).token('USDC');
    const before = there.balanceOf(address);
    expect(await confirm(usdcToArbitrum('USDC'))).toMatchObject({ kind: 'ended' });
    await passTime(8000);
    chain(42161).mine();
    // Of the 100 USDC sent, more than 98 must arrive, which leaves room for fees and slippage.
    // Comparing with the earlier balance keeps other holdings out of the sum.
    expect(there.balanceOf(address) - before).toBeGreaterThan(98_000_000n);
  },
);

test('"MAX" sends the balance without the gas and the delivery fee', async () => {
  const held = 10n ** 17n;
  chain(324).setBalance(address, held);
  const sent = {
    asset: assetOf('ETH', 324),
    address,
    toChain: 42161,
    token: assetOf('ETH', 42161),
  };
  // The amount is the whole balance of 0.1 ETH, so nothing is left for gas. As a plain order it is
  // refused, while with `isMost` the same amount may be cut.
  const order = { ...sent, engine: 'lifi', side: 'send', amountBase: String(held) } as const;
  await hurry(flow.review(async () => order));
  expect(flow.get()).toMatchObject({ reason: 'Insufficient funds for the amount + fee.' });
  expect(await confirm({ ...order, isMost: true })).toMatchObject({ end: { kind: 'sent' } });
  await passTime(2000);
  expect(chain(324).transactions.at(-1)?.state).toBe('mined');
  // Less than a twentieth, 0.005 ETH, may remain. This guards against cutting far more than the
  // fees need.
  expect(chain(324).balanceOf(address)).toBeLessThan(held / 20n);
});

test('a bridged token appears on the home screen only if the user is its recipient', async () => {
  const { registryShowsAsset } = await import('../../wallet/registry.ts');
  const there = assetOf('REVIV', 42161);
  const sendTo = async (recipient: string) => {
    // The sender keeps the spelling of `owner.address`, while the user's own recipient is passed
    // in lower case, so recognizing the user must not depend on capitals.
    const sent = { asset: assetOf('REVIV', 10), address: owner.address, toChain: 42161, recipient };
    const end = await confirm({ ...sent, amountBase: String(REVIV), engine: 'oft' });
    expect(end).toMatchObject({ kind: 'ended', end: { kind: 'sent' } });
    return registryShowsAsset(there);
  };
  chain(10).setBalance(address, 10n ** 18n);
  // The foreign recipient goes first. After a transfer to the user the token would already be
  // shown, and this check would say nothing.
  expect(await sendTo(`0x${'12'.repeat(20)}`)).toBe(false);
  await passTime(2000);
  expect(await sendTo(address)).toBe(true);
});

test('a LayerZero transfer pays the current fee, and stops before the approval sheet if the coins do not cover it', async () => {
  const sent = { asset: assetOf('REVIV', 10), address, toChain: 1, recipient: address };
  const order = { ...sent, amountBase: String(5n * REVIV), engine: 'oft' } as const;
  const tooLittle = 'Insufficient funds for the amount + fee.';
  chain(10).setBalance(address, 10n ** 14n);
  await hurry(flow.review(async () => order));
  expect(flow.get()).toEqual({ kind: 'edit', reason: tooLittle });
  chain(10).setBalance(address, 10n ** 18n);
  await hurry(flow.review(async () => order));
  // The balance drops from 1 coin to 0.0001 between review and confirmation, so the confirmation
  // has to check it again. The step stays a review, which allows the second attempt below.
  chain(10).setBalance(address, 10n ** 14n);
  await hurry(flow.confirm());
  expect(flow.get()).toMatchObject({ kind: 'review', reason: tooLittle });
  expect(ask).not.toHaveBeenCalled();
  chain(10).setBalance(address, 10n ** 18n);
  // Changed after the review, so the transfer can only succeed with a fee that is fetched again on
  // confirming.
  world.services.bridges.setLayerZeroFee(70);
  await hurry(flow.confirm());
  expect(flow.get()).toMatchObject({ kind: 'ended', end: { kind: 'sent' } });
  await passTime(2000);
  expect(chain(10).transactions.at(-1)).toMatchObject({
    ...{ state: 'mined', to: settings.makerToken[10] },
  });
});

// With the side "send" the 100 USDC are fixed and the received amount can get worse. With
// "receive" the 0.1 ETH are fixed and the price to pay can.
test.each([
  ['a lower amount received', 'send', 100_000_000n],
  ['a higher amount paid', 'receive', 10n ** 17n],
] as const)('"Confirm" is ignored right after a refresh that shows %s', async (_, side, amount) => {
  chain(8453).token('USDC').setBalance(address, 500_000_000n);
  const order = {
    ...({ engine: 'lifi', side, amountBase: String(amount) } as const),
    ...{ asset: assetOf('USDC', 8453), address, toChain: 42161, token: assetOf('ETH', 42161) },
  };
  await hurry(flow.review(async () => order));
  // Forgets the recorded calls but keeps the granted answer, so a confirmation that got through
  // would be counted.
  ask.mockClear();
  world.services.swap.lifi.move(-100);
  await hurry(flow.refresh(true));
  world.services.swap.lifi.move(100);
  // Not wrapped in `hurry`, unlike the other confirmations: the point is a press that follows the
  // refresh at once.
  await flow.confirm();
  expect(ask).not.toHaveBeenCalled();
});

test('an order by the amount received delivers at least that amount, and stops if the balance has become too low', async () => {
  const usdc = chain(8453).token('USDC');
  usdc.setBalance(address, 500_000_000n);
  const order = {
    ...({ engine: 'lifi', side: 'receive', amountBase: String(10n ** 17n) } as const),
    ...{ asset: assetOf('USDC', 8453), address, toChain: 42161, token: assetOf('ETH', 42161) },
  };
  await hurry(flow.review(async () => order));
  // Enough at the review, but 100 USDC cannot pay for 0.1 ETH on confirming. Once the balance is
  // back, the same review can be confirmed without a new order.
  usdc.setBalance(address, 100_000_000n);
  await hurry(flow.confirm());
  expect(flow.get()).toMatchObject({ reason: 'Insufficient USDC balance.' });
  usdc.setBalance(address, 500_000_000n);
  const there = chain(42161).balanceOf(address);
  await hurry(flow.confirm());
  await passTime(8000);
  // Equality is allowed, because for the side "receive" the amount is a lower bound on what
  // arrives.
  expect(chain(42161).balanceOf(address) - there).toBeGreaterThanOrEqual(10n ** 17n);
});
