import { lower } from '../../approval/deal/deal.ts';
import { readTransaction } from '../../approval/deal/read-deal.ts';
import { readSignature } from '../../approval/deal/read-signature.ts';
import { PERMIT2_ADDRESS, stripEip712DomainForSigning } from '../../chains/evm/abi.ts';
import { findSolScales, toHeld, toShown } from '../../chains/solana/scale.ts';
import { exchangeOn } from '../../wallet/known-tokens.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { checkTrade, OTHER_TRADE, spenderOf } from '../calls/check-call.ts';
import { ExchangeError } from '../exchange-error.ts';
import { type JupiterQuote, quoteJupiter } from '../jupiter/client.ts';
import { feeAccountFor, toMint } from '../jupiter/mints.ts';
import type { DexConfig } from '../proxy/config.ts';
import { fetchSameChainLifi } from '../proxy/lifi.ts';
import { describeRoute, type QuotedCall } from '../proxy/quoted.ts';
import { findSettler } from '../proxy/settlers.ts';
import type { SwapLogEntry } from '../proxy/swap-log.ts';
import { type Eip712, fetchFirmQuote, fetchIndicativeQuote, NO_QUOTE } from '../proxy/zerox.ts';
import { toFraction } from '../slippage/slippage.ts';

/** The complete terms of a swap. They don't change during the review. */
export type SwapOrder = {
  readonly sell: SendAsset;
  readonly buy: SendAsset;
  /** In base units. */
  readonly sellAmount: string;
  /** The user's address on the chain of both assets. */
  readonly address: string;
  /** The swap proxy's fees; null if they are unknown. */
  readonly config: DexConfig | null;
};

/** The service that executes the swap, and by which method. */
export type Aggregator = SwapLogEntry['aggregator'];

/** A quote that can be signed. Amounts are in base units. */
export type SwapQuote = (EvmTrade | SolanaTrade) & {
  readonly aggregator: Aggregator;
  readonly slippageBps: number;
  readonly quotedAt: number;
  readonly buyAmount: string;
  readonly minBuyAmount: string;
  /** The markets that the trade uses. */
  readonly route: string;
  readonly feeBps: number;
  readonly feeToken: string;
};

export type EvmTrade = {
  readonly call: QuotedCall;
  /** The contract that needs the token allowance. */
  readonly spender?: string | undefined;
  /** Typed data that has to be signed first. Its signature becomes part of the call. */
  readonly permit?: Eip712;
  /** The service's contracts that were checked and are genuine. */
  readonly trusted?: readonly string[];
};

export type SolanaTrade = {
  /** The amounts as the token accounts hold them. Some tokens show scaled amounts to users. */
  readonly jupiter: JupiterQuote;
  /** The sold amount, in the same units as `jupiter`. */
  readonly soldHeld: string;
  readonly feeAccount: string | null;
};

/** Thrown if a quote lacks valid Permit2 data for exactly the sold tokens. */
export class NoPermit extends Error {
  override readonly name = 'NoPermit';
}

export async function fetchSwapQuote(
  aggregator: Aggregator,
  order: SwapOrder,
  slippageBps: number,
): Promise<SwapQuote> {
  const trade = await QUOTES[aggregator](order, slippageBps);
  if (BigInt(trade.minBuyAmount) === 0n) throw new ExchangeError(NO_QUOTE);
  if (isMinimumTooLow(trade, slippageBps)) throw new ExchangeError(OTHER_TRADE);
  const checked = 'call' in trade ? { ...trade, ...(await checkEvmTrade(trade, order)) } : trade;
  return { ...checked, aggregator, slippageBps, quotedAt: Date.now() };
}

const WHOLE_BPS = 10_000;
/** Some quotes deduct fees only from the minimum, not from the estimate. This difference is tolerated. */
const MOST_FEES_BPS = 200;

/**
 * A minimum far below the estimate invites a sandwich attack, which takes the difference. Only slippage and
 * fees may lie between the two.
 */
function isMinimumTooLow({ buyAmount, minBuyAmount }: Trade, slippageBps: number): boolean {
  const leastShareBps = WHOLE_BPS - slippageBps - MOST_FEES_BPS;
  // The service may have rounded the minimum down.
  const minimum = BigInt(minBuyAmount) + 1n;
  return minimum * BigInt(WHOLE_BPS) < BigInt(buyAmount) * BigInt(leastShareBps);
}

/** Throws unless the call, together with its signature, does exactly what the review will show. */
async function checkEvmTrade(
  { call, permit, minBuyAmount }: Trade & EvmTrade,
  { sell, buy, sellAmount, address }: SwapOrder,
): Promise<Pick<EvmTrade, 'trusted'>> {
  const { chainId } = sell;
  const settler = await findSettler(call, chainId);
  const trusted = settler ? [settler] : [];
  const tx = { from: address, ...call };
  const deal = readTransaction({ tx, chainId, trusted, permit: permit && toJson(permit) });
  const sale = { sold: sell, amountBase: sellAmount, address };
  checkTrade(call, deal, { ...sale, bought: buy, leastBase: minBuyAmount });
  return { trusted };
}

type Trade = Omit<SwapQuote, 'aggregator' | 'slippageBps' | 'quotedAt'> & (EvmTrade | SolanaTrade);

const QUOTES: Readonly<
  Record<Aggregator, (order: SwapOrder, slippageBps: number) => Promise<Trade>>
> = {
  zerox: async (order, slippageBps) => {
    const quote = await fetchFirmQuote({ ...zeroxOrder(order), slippageBps, permit2: false });
    const { zerox } = exchangeOn(order.sell.chainId) ?? {};
    return {
      ...readZerox(quote, order),
      spender: spenderOf(quote, order.sell, quote.allowanceTarget, zerox),
    };
  },

  'zerox-permit2': async (order, slippageBps) => {
    const quote = await fetchFirmQuote({ ...zeroxOrder(order), slippageBps, permit2: true });
    const { eip712 } = quote.permit2 ?? {};
    if (!eip712 || !isPermitFor(eip712, quote.to, order)) throw new NoPermit();
    return { ...readZerox(quote, order), spender: PERMIT2_ADDRESS, permit: eip712 };
  },

  lifi: async ({ sell, buy, sellAmount, address }, slippageBps) => {
    const slippage = toFraction(slippageBps);
    const step = await fetchSameChainLifi({ sell, buy, sellAmount, address, slippage });
    const { toAmount, toAmountMin, approvalAddress } = step.estimate;
    const call = step.transactionRequest;
    return {
      call,
      spender: spenderOf(call, sell, approvalAddress, exchangeOn(sell.chainId)?.lifi),
      buyAmount: toAmount,
      minBuyAmount: toAmountMin,
      route: step.toolName,
      feeBps: 0,
      feeToken: '',
    };
  },

  jupiter: async (order, slippageBps) => {
    const { feeAccount, showBought, ...terms } = await jupiterOrder(order);
    const jupiter = await quoteJupiter({ ...terms, slippageBps });
    const { buyAmount, minBuyAmount, venues } = jupiter;
    return {
      jupiter,
      soldHeld: terms.amount,
      feeAccount,
      buyAmount: showBought(buyAmount),
      minBuyAmount: showBought(minBuyAmount),
      route: describeRoute(venues) || 'Jupiter',
      feeBps: terms.platformFeeBps,
      feeToken: terms.outputMint,
    };
  },
};

/** The typed data in the form that gets signed. */
export const toJson = ({ domain, types, primaryType, message }: Eip712): string =>
  JSON.stringify({ domain, types: stripEip712DomainForSigning(types), primaryType, message });

/**
 * Checks the Permit2 data strictly: a signature for more could give away every token that the user ever
 * allowed to Permit2.
 */
function isPermitFor(permit: Eip712, settler: string, { sell, sellAmount }: SwapOrder): boolean {
  const { chainId, contract = '' } = sell;
  const deal = readSignature(toJson(permit));
  const [leave, ...others] = deal.allows;
  if (!leave || others.length > 0 || !deal.isWhole || deal.chainId !== chainId) return false;
  return (
    lower(permit.domain.verifyingContract) === lower(PERMIT2_ADDRESS) &&
    leave.token === lower(contract) &&
    leave.spender === lower(settler) &&
    leave.base <= BigInt(sellAmount)
  );
}

export type SwapEstimate = { readonly aggregator: Aggregator; readonly buyAmount: string };

/**
 * The best current estimate for a swap; null if no service offers one. `tell` is called with the first
 * answer and again with every better one. It never rejects.
 */
export async function estimateSwap(
  order: SwapOrder,
  isWanted: () => boolean,
  tell: (estimate: SwapEstimate) => void,
): Promise<SwapEstimate | null> {
  let best: SwapEstimate | null = null;
  const hear = (aggregator: Aggregator, buyAmount: string) => {
    const gain = BigInt(buyAmount) - BigInt(best?.buyAmount ?? 0);
    // For equal amounts 0x is preferred, because its transactions cost less gas.
    if (best && (gain < 0n || (gain === 0n && aggregator !== 'zerox'))) return;
    best = { aggregator, buyAmount };
    tell(best);
  };
  const { sell, address } = order;
  if (sell.family === 'solana') {
    await askJupiter(order, isWanted).then(
      (buyAmount) => hear('jupiter', buyAmount),
      () => {},
    );
    return best;
  }
  await Promise.allSettled([
    hasZerox(order) && fetchIndicativeQuote(order).then((buyAmount) => hear('zerox', buyAmount)),
    address !== '' &&
      fetchSameChainLifi(order).then(({ estimate }) => hear('lifi', estimate.toAmount)),
  ]);
  return best;
}

async function askJupiter(order: SwapOrder, isWanted: () => boolean): Promise<string> {
  const { feeAccount: _, showBought, ...terms } = await jupiterOrder(order);
  return showBought((await quoteJupiter(terms, isWanted)).buyAmount);
}

export const hasZerox = ({ sell }: SwapOrder): boolean => !!exchangeOn(sell.chainId)?.zerox;

const zeroxOrder = ({ sell, buy, sellAmount, address }: SwapOrder) => ({
  sell,
  buy,
  sellAmount,
  taker: address,
});

const readZerox = (quote: Awaited<ReturnType<typeof fetchFirmQuote>>, { config }: SwapOrder) => {
  const { to, value, data, gas, buyAmount, minBuyAmount, sources, buyTokenAddress } = quote;
  return {
    call: { to, value, data, ...(gas && { gas }) },
    buyAmount,
    minBuyAmount,
    route: sources,
    feeBps: config?.feeBps ?? 0,
    feeToken: buyTokenAddress,
  };
};

/** Builds the terms of a quote. The fee is included only if there is an account that can receive it. */
async function jupiterOrder({ sell, buy, sellAmount, config }: SwapOrder) {
  const [inputMint, outputMint] = [toMint(sell), toMint(buy)];
  const scaleOf = await findSolScales([inputMint, outputMint]);
  const [soldScale, boughtScale] = [scaleOf(inputMint), scaleOf(outputMint)];
  if (soldScale === null || boughtScale === null) throw new ExchangeError(NO_QUOTE);
  const { feeBps = 0, feeRecipientSolana } = config ?? {};
  const feeAccount = feeBps > 0 ? feeAccountFor(outputMint, feeRecipientSolana) : null;
  const platformFeeBps = feeAccount ? feeBps : 0;
  return {
    inputMint,
    outputMint,
    amount: String(toHeld(BigInt(sellAmount), soldScale)),
    feeAccount,
    platformFeeBps,
    showBought: (held: string) => String(toShown(BigInt(held), boughtScale)),
  };
}
