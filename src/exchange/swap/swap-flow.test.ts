/*
 * Runs whole swaps through the flow against the sandbox chain and its swap services, then checks
 * the step, the approval sheets, the transactions and the balances. Each test starts from the
 * flow, balances and `ask` mock that `beforeEach` prepares. `review` brings the flow to the step
 * "review", or back to "edit" if no quote can be offered, and `flow.confirm()` goes on from there.
 * Service behaviour is changed through `world.services.swap`, and changes that would outlast a
 * test are undone in it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { LIFI_TRICKS, THIEF, ZEROX_TRICKS } from '../../../sandbox/exchange/hostile.ts';
import { Refusal } from '../../../sandbox/host.ts';
import { PERMIT2_ADDRESS } from '../../chains/evm/abi.ts';
import { owner } from '../../outbox/engine/test-app.ts';
import { app, chain, world } from '../../outbox/engine/test-phone.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import type { Ask } from '../calls/approvals.ts';
import type { Aggregator } from './quotes.ts';
import type { SwapReview, SwapStep } from './swap-flow.ts';

const address = owner.address.toLowerCase();
/**
 * Base units of one ETH, so `String(WEI)` as a sell amount means 1 ETH and the starting balance of
 * `10n * WEI` means 10 ETH.
 */
const WEI = 10n ** 18n;

let createSwapFlow: typeof import('./swap-flow.ts').createSwapFlow;
let flow: ReturnType<typeof createSwapFlow>;
let setSlippageBps: (bps: number) => void;
let assets: readonly SendAsset[];
/**
 * Plays the user at the approval sheets: true approves, false rejects. The recorded calls tell
 * which sheets were opened and in which order.
 */
const ask = vi.fn<Ask>();

beforeEach(async () => {
  await app.unlock();
  // The modules are loaded after the unlocking, which is why the top of the file imports only
  // their types.
  ({ createSwapFlow } = await import('./swap-flow.ts'));
  ({ setSlippageBps } = await import('../slippage/slippage.ts'));
  assets = (await import('../../wallet/assets.ts')).getSendAssets();
  // The reset also drops an implementation or a rejection set by an earlier test, and the calls
  // counted there.
  ask.mockReset().mockResolvedValue(true);
  flow = createSwapFlow(ask);
  chain().setBalance(address, 10n * WEI);
  // USDC has six decimals, so this is 1,000 USDC.
  usdc().setBalance(address, 1_000_000_000n);
  // Without an allowance for Permit2, a USDC sale with a permit has to ask for one during the
  // review.
  usdc().setAllowance(address, PERMIT2_ADDRESS, 0n);
});

const usdc = () => chain().token('USDC');
const assetOf = (symbol: string) =>
  assets.find((asset) => asset.symbol === symbol && asset.chainId === 1) as SendAsset;

type Options = {
  readonly preferred?: Aggregator;
  readonly permit2Enabled?: boolean;
  readonly isMost?: boolean;
};

/**
 * Reviews a sale on Ethereum and waits for the outcome. `sellAmount` is in base units, so
 * '100000000' is 100 USDC. By default 0x is preferred, Permit2 is enabled and the amount is exact.
 */
function review(sell: string, buy: string, sellAmount: string, options: Options = {}) {
  const { preferred = 'zerox', permit2Enabled = true, isMost = false } = options;
  const config = { feeBps: 30, permit2Enabled };
  const order = { sell: assetOf(sell), buy: assetOf(buy), sellAmount, address, config };
  return hurry(flow.review(async () => ({ ...order, preferred, isMost })));
}

/**
 * Narrows the current step to the expected kind. Otherwise the error contains the whole step, so
 * the reason of a failed review appears in the test output.
 */
function stepOf<Kind extends SwapStep['kind']>(kind: Kind): Extract<SwapStep, { kind: Kind }> {
  const step = flow.get();
  if (step.kind !== kind) throw new Error(`${kind} expected: ${JSON.stringify(step)}`);
  return step as Extract<SwapStep, { kind: Kind }>;
}
const shown = (): SwapReview => stepOf('review').review;

test('coins are sold at the reviewed price, and the swap is reported to the proxy', async () => {
  await review('ETH', 'USDC', String(WEI));
  const { quote } = shown();
  await hurry(flow.confirm());
  expect(stepOf('ended').end).toMatchObject({ kind: 'sent' });
  await passTime(3000);
  expect(usdc().balanceOf(address)).toBeGreaterThanOrEqual(
    1_000_000_000n + BigInt(quote.minBuyAmount),
  );
  // One ETH was sold from ten, and the network fee comes on top, so less than nine must be left.
  expect(chain().balanceOf(address)).toBeLessThan(9n * WEI);
  expect(world.services.swap.log.at(-1)).toMatchObject({
    ...{ aggregator: 'zerox', src_chain: 'ethereum', src_token: 'ETH', dst_token: 'USDC' },
    ...{ amount_in: String(WEI), amount_out: quote.buyAmount, taker_address: address, fee_bps: 30 },
  });
});

test('a sale with a permit shows three sheets, and lists the bought token before the broadcast', async () => {
  await review('USDC', 'UNI', '100000000');
  const before = chain().transactions.length;
  let sentByThen: number | undefined;
  app.registry.subscribeWalletRegistry(() => {
    // `??=` keeps the count from the first registry change, and later changes don't overwrite it,
    // even if that count was 0.
    sentByThen ??= chain().transactions.length;
  });
  await hurry(flow.confirm());
  expect(sentByThen).toBe(before);
  // The first sheet is the token allowance, shown during the review. The permit and the trade
  // itself follow on confirmation.
  expect(ask.mock.calls.map(([{ kind }]) => kind)).toEqual(['evm-tx', 'evm-typed', 'evm-tx']);
  await passTime(3000);
  expect(usdc().balanceOf(address)).toBe(900_000_000n);
  const { wallets } = app.registry.getWalletRegistry();
  expect(wallets.at(-1)?.coinId).toBe(`custom-1-${assetOf('UNI').contract}`);
});

test('a quote is refreshed twice, and then it expires', async () => {
  await review('ETH', 'USDC', '1000000000000000');
  const quotes = [shown().quote];
  // Two refreshes succeed, 45 seconds apart. The third one, after the loop, leads back to the
  // form.
  for (let refreshes = 1; refreshes <= 2; refreshes += 1) {
    await passTime(45_000);
    await hurry(flow.refresh(true));
    quotes.push(shown().quote);
    expect(shown().refreshes).toBe(refreshes);
  }
  expect(new Set(quotes.map(({ quotedAt }) => quotedAt)).size).toBe(3);
  await flow.refresh(true);
  expect(stepOf('edit').reason).toContain('Quote expired. Adjust');
});

test('an outdated quote is ignored, and the displayed quote is the one that is signed', async () => {
  await review('ETH', 'USDC', '1000000000000000');
  world.services.swap.onNext('zerox-swap', 'overtaken');
  setSlippageBps(900);
  const late = flow.refresh(false);
  await passTime(100);
  // The slippage marks which request a quote belongs to: 900 for the overtaken refresh, 10 for the
  // later one that has to stay on display.
  setSlippageBps(10);
  await hurry(flow.refresh(false));
  await hurry(late);
  await passTime(500);
  expect(shown().quote.slippageBps).toBe(10);

  // Here a refresh is still running when the user confirms. The transaction must carry the call
  // data of the quote that was displayed before both started. A coin sale has no permit, so
  // nothing is appended to that data.
  const { quote } = shown();
  const slow = flow.refresh(true);
  const end = flow.confirm();
  await hurry(Promise.all([slow, end]));
  expect(quote).toHaveProperty('call.data', chain().transactions.at(-1)?.data);
});

test('a failed confirmation shows the reason, and the next one trades only once', async () => {
  await review('ETH', 'USDC', String(WEI));
  // The balance now equals the sold amount, which leaves nothing for the fee.
  chain().setBalance(address, WEI);
  await hurry(flow.confirm());
  expect(stepOf('review').reason).toBe('Insufficient funds for the amount + fee.');
  chain().setBalance(address, 10n * WEI);
  const before = chain().transactions.length;
  // Two confirmations at once and a third after the end may add only one transaction in total.
  await hurry(Promise.all([flow.confirm(), flow.confirm()]));
  await flow.confirm();
  expect(chain().transactions).toHaveLength(before + 1);
});

type Told = Record<string, unknown> & { readonly permit2?: { readonly eip712: Typed } };
type Typed = { readonly domain: object; readonly message: { readonly permitted: object } };
type Changes = { readonly [part in 'domain' | 'message' | 'permitted']?: object };

/** Changes the Permit2 data, for example to another token or another contract. */
const permitFor = (changes: Changes) => (answer: unknown) => {
  const { permit2, ...quote } = answer as Told;
  // Answers without Permit2 data pass unchanged, such as the one for an ordinary allowance.
  if (!permit2) return answer;
  const { domain, message, ...data } = permit2.eip712;
  // The parts are merged level by level, so a case replaces a single field and the others keep the
  // values of the genuine answer.
  const permitted = { ...message.permitted, ...changes.permitted };
  const changed = {
    domain: { ...domain, ...changes.domain },
    message: { ...message, ...changes.message, permitted },
  };
  return { ...quote, permit2: { eip712: { ...data, ...changed } } };
};

// Each case alters one field. The amount is one base unit more than the 100000000 that are sold.
test.each<Changes>([
  { permitted: { token: `0x${'66'.repeat(20)}` } },
  { permitted: { amount: '100000001' } },
  { message: { spender: THIEF } },
  { domain: { chainId: 137 } },
  { domain: { verifyingContract: THIEF } },
])(
  'a permit with the changes %j is not signed, and the sale uses an allowance instead',
  async (changes) => {
    world.services.swap.onNext('zerox-swap', permitFor(changes));
    await review('USDC', 'ETH', '100000000');
    // The plain 'zerox' shows that the Permit2 quote was dropped and that `quoteZerox` asked again
    // for one with an allowance.
    expect(shown().quote.aggregator).toBe('zerox');
  },
);

test.each(Object.keys(ZEROX_TRICKS))('the swap uses LI.FI if 0x %s', async (name) => {
  const trick = ZEROX_TRICKS[name] ?? (() => null);
  world.services.swap.onNext('zerox-swap', trick);
  // With Permit2 disabled, 0x is asked only once, so a single altered answer is enough to make the
  // flow turn to LI.FI.
  await review('USDC', 'ETH', '100000000', { permit2Enabled: false });
  const { quote } = shown();
  expect(quote.aggregator).toBe('lifi');
  await hurry(flow.confirm());
  await passTime(3000);
  expect(usdc().balanceOf(address)).toBe(900_000_000n);
});

test('0x gets no signature for a trade that pays another address, with or without a permit', async () => {
  const trick = ZEROX_TRICKS['has somebody else paid, with the user named behind the call'];
  // The trick is queued twice, because `quoteZerox` asks a second time without a permit after the
  // first quote has failed.
  for (const _ of ['with a permit', 'without']) {
    world.services.swap.onNext('zerox-swap', trick ?? (() => null));
  }
  await review('USDC', 'ETH', '100000000');
  expect(shown().quote.aggregator).toBe('lifi');
});

test.each(Object.keys(LIFI_TRICKS))(
  'the swap uses 0x if LI.FI %s, and the attacker gets no allowance',
  async (name) => {
    world.services.swap.onNext('lifi-quote', LIFI_TRICKS[name] ?? (() => null));
    await review('USDC', 'ETH', '100000000', { preferred: 'lifi' });
    // Matches 'zerox' and 'zerox-permit2', since either may replace LI.FI.
    expect(shown().quote.aggregator).toMatch(/^zerox/);
    expect(usdc().allowance(address, THIEF)).toBe(0n);
  },
);

test('the swap uses LI.FI while the registry of 0x names no genuine contract', async () => {
  world.services.swap.registry.isPaused = true;
  vi.setSystemTime(Date.now() + 6 * 60_000);
  await review('ETH', 'USDC', String(WEI));
  // Resumed before the expectation, so that a failure there doesn't leave the registry paused for
  // the next tests.
  world.services.swap.registry.isPaused = false;
  expect(shown().quote.aggregator).toBe('lifi');
});

test('the swap uses LI.FI if 0x does not answer within five seconds', async () => {
  world.services.swap.onNext('zerox-swap', 'silence');
  const reviewing = review('ETH', 'USDC', String(WEI));
  const startMs = Date.now();
  await reviewing;
  expect(shown().quote.aggregator).toBe('lifi');
  // LI.FI is asked after the five seconds of `PATIENCE_MS`, which leaves about two seconds for its
  // answer.
  expect(Date.now() - startMs).toBeLessThan(7000);
});

test('"Confirm" is ignored right after the price gets worse, and "Back" leads to the form', async () => {
  await review('ETH', 'USDC', String(WEI));
  // A lower price gives the refreshed quote a smaller `minBuyAmount`, which is what `isWorse`
  // compares.
  world.services.swap.zerox.move(-100);
  await hurry(flow.refresh(true));
  world.services.swap.zerox.move(100);
  const before = chain().transactions.length;
  await flow.confirm();
  expect(ask).not.toHaveBeenCalled();
  await passTime(1000);
  // After a second "Confirm" works again. The rejection keeps the flow in the review, so that
  // `leaveReview` has something to leave. Its second call returns false, because the form is
  // already shown.
  ask.mockResolvedValue(false);
  await hurry(flow.confirm());
  expect(ask).toHaveBeenCalledOnce();
  expect(chain().transactions).toHaveLength(before);
  expect(flow.leaveReview()).toBe(true);
  expect(flow.get()).toEqual({ kind: 'edit' });
  expect(flow.leaveReview()).toBe(false);
});

test.each([
  ['an estimated', true],
  ['a quoted', false],
])(
  'a trade with %s gas limit is not sent if the price moves while the approval sheet is open',
  async (_, permit2Enabled) => {
    await review('USDC', 'ETH', '100000000', { permit2Enabled });
    const before = chain().transactions.length;
    // With a permit the typed data is approved first, so the price moves only once the sheet of
    // the trade itself is open.
    ask.mockImplementation(async ({ kind }) => {
      if (kind === 'evm-tx') world.services.swap.zerox.move(-100);
      return true;
    });
    await hurry(flow.confirm());
    world.services.swap.zerox.move(100);
    expect(stepOf('review').reason).toContain('price may have moved');
    expect(chain().transactions).toHaveLength(before);
  },
);

test.each([
  ['an estimated', true],
  ['a quoted', false],
])(
  'a trade with %s gas limit is sent although one node does not know the new allowance yet',
  async (_, permit2Enabled) => {
    // Only the first node refuses to estimate the gas, with the error of a reverted call. The
    // others still answer.
    const [node] = chain().nodes;
    await review('USDC', 'ETH', '100000000', { permit2Enabled });
    const error = { code: 3, message: 'execution reverted' };
    node?.refuse('eth_estimateGas', new Refusal(200, { jsonrpc: '2.0', id: 1, error }));
    await hurry(flow.confirm());
    node?.refuse('eth_estimateGas', null);
    expect(stepOf('ended').end).toMatchObject({ kind: 'sent' });
  },
);

test('"MAX" sells the balance without the fees, and any other amount that leaves too little for them is refused', async () => {
  chain().setBalance(address, WEI);
  await review('ETH', 'USDC', String(WEI));
  // Selling 1 ETH from a balance of 1 ETH as an exact amount is refused, not silently reduced.
  expect(stepOf('edit').reason).toBe('Insufficient funds for the amount + fee.');
  await review('ETH', 'USDC', String(WEI), { isMost: true });
  const { order, quote } = shown();
  // The value of the call equals the reduced amount in the order, so the quote was fetched again
  // after the cut.
  expect(quote).toHaveProperty('call.value', `0x${BigInt(order.sellAmount).toString(16)}`);
  // At most 5% may go to the fees: more than 0.95 ETH has to be sold.
  expect(BigInt(order.sellAmount)).toBeGreaterThan((WEI * 95n) / 100n);
  await hurry(flow.confirm());
  expect(stepOf('ended').end).toMatchObject({ kind: 'sent' });
});

test('a quote that is approved after more than ten minutes is not signed', async () => {
  await review('ETH', 'USDC', String(WEI), { preferred: 'lifi' });
  const before = chain().transactions.length;
  ask.mockImplementation(async () => {
    // Eleven minutes pass while the sheet is open, so the approval itself comes too late.
    await passTime(11 * 60_000);
    return true;
  });
  await hurry(flow.confirm());
  expect(stepOf('review').reason).toContain('out of date');
  expect(chain().transactions).toHaveLength(before);
});

test('a rejected swap returns to the review, and a rejected token approval to the form', async () => {
  await review('ETH', 'USDC', '1000000000000000');
  ask.mockResolvedValue(false);
  const before = flow.get();
  await hurry(flow.confirm());
  // The step is unchanged, so a rejection adds no reason to the review.
  expect(flow.get()).toEqual(before);
  // The first flow is still in its review, so the second half starts with a new one. There the
  // rejected sheet is the allowance, `reviewSwap` returns null, and the form shows no error.
  flow = createSwapFlow(ask);
  await review('USDC', 'ETH', '100000000');
  expect(flow.get()).toEqual({ kind: 'edit' });
});
