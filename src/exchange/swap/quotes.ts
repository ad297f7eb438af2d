import { PERMIT2_ADDRESS } from '../../chains/evm/abi.ts';
import { findSolScales, toHeld, toShown } from '../../chains/solana/scale.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { checkCall, checkLifiCall, coinsBeside, OTHER_TRADE } from '../calls/check-call.ts';
import { isPermitFor } from '../calls/check-permit.ts';
import { ExchangeError } from '../exchange-error.ts';
import { type JupiterQuote, quoteJupiter } from '../jupiter/client.ts';
import { feeAccountFor, toMint } from '../jupiter/mints.ts';
import type { DexConfig } from '../proxy/config.ts';
import { fetchSameChainLifi } from '../proxy/lifi.ts';
import type { QuotedCall } from '../proxy/quoted.ts';
import type { SwapLogEntry } from '../proxy/swap-log.ts';
import { type Eip712, fetchFirmQuote, fetchIndicativeQuote, NO_QUOTE } from '../proxy/zerox.ts';
import { toFraction } from '../slippage/slippage.ts';

/** All that a swap is made for. Nothing of it changes once it is under review. */
export type SwapOrder = {
  readonly sell: SendAsset;
  readonly buy: SendAsset;
  /** In base units. */
  readonly sellAmount: string;
  /** The user's, on the chain of both assets. */
  readonly address: string;
  /** What the swap proxy charges; null when it hasn't said so. */
  readonly config: DexConfig | null;
};

/** By whom, and how, a swap is made. */
export type Aggregator = SwapLogEntry['aggregator'];

/** A trade that can be signed. Amounts are in base units. */
export type SwapQuote = (EvmTrade | SolanaTrade) & {
  readonly aggregator: Aggregator;
  readonly slippageBps: number;
  readonly quotedAt: number;
  readonly buyAmount: string;
  readonly minBuyAmount: string;
  /** The markets that it goes through. */
  readonly route: string;
  readonly feeBps: number;
  readonly feeToken: string;
};

export type EvmTrade = {
  readonly call: QuotedCall;
  /** Who takes the sold tokens. */
  readonly spender?: string | undefined;
  /** To be signed ahead of the call, which carries the signature. */
  readonly permit?: Eip712;
};

export type SolanaTrade = {
  /** Its amounts are what accounts hold, which some tokens show scaled. */
  readonly jupiter: JupiterQuote;
  /** In the same units. */
  readonly soldHeld: string;
  readonly feeAccount: string | null;
};

/** 0x gave a quote without typed data that allows it just the sold tokens. */
export class NoPermit extends Error {
  override readonly name = 'NoPermit';
}

export async function fetchSwapQuote(
  aggregator: Aggregator,
  order: SwapOrder,
  slippageBps: number,
): Promise<SwapQuote> {
  const trade = await QUOTES[aggregator](order, slippageBps);
  checkTrade(trade, order, aggregator === 'lifi' ? checkLifiCall : checkCall);
  return { ...trade, aggregator, slippageBps, quotedAt: Date.now() };
}

function checkTrade(trade: Trade, order: SwapOrder, check: typeof checkCall): void {
  const { sell: sold, sellAmount: amountBase, address } = order;
  if (BigInt(trade.minBuyAmount) === 0n) throw new ExchangeError(NO_QUOTE);
  if (!('call' in trade)) return;
  const sale = { sold, amountBase, address };
  check(trade.call, sale);
  // On its own chain a trade has no price but what is sold.
  if (coinsBeside(trade.call, sale) > 0n) throw new ExchangeError(OTHER_TRADE);
}

type Trade = Omit<SwapQuote, 'aggregator' | 'slippageBps' | 'quotedAt'> & (EvmTrade | SolanaTrade);

const QUOTES: Readonly<
  Record<Aggregator, (order: SwapOrder, slippageBps: number) => Promise<Trade>>
> = {
  zerox: async (order, slippageBps) => {
    const quote = await fetchFirmQuote({ ...zeroxOrder(order), slippageBps, permit2: false });
    return { ...readZerox(quote, order), spender: quote.allowanceTarget };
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
    return {
      call: step.transactionRequest,
      spender: approvalAddress,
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
      route: venues.join(', ') || 'Jupiter',
      feeBps: terms.platformFeeBps,
      feeToken: terms.outputMint,
    };
  },
};

export type SwapEstimate = { readonly aggregator: Aggregator; readonly buyAmount: string };

/** What the swap would give now, from whoever gives most. Rejects when nobody gives anything. */
export async function estimateSwap(
  order: SwapOrder,
  isWanted: () => boolean,
): Promise<SwapEstimate> {
  if (order.sell.family === 'solana') {
    const { feeAccount: _, showBought, ...terms } = await jupiterOrder(order);
    const { buyAmount } = await quoteJupiter(terms, isWanted);
    return { aggregator: 'jupiter', buyAmount: showBought(buyAmount) };
  }
  const [zerox, lifi] = await Promise.allSettled([
    fetchIndicativeQuote(order),
    order.address ? fetchSameChainLifi(order) : Promise.reject(new ExchangeError('no address')),
  ]);
  if (lifi.status === 'fulfilled') {
    const { toAmount } = lifi.value.estimate;
    if (zerox.status === 'rejected' || BigInt(toAmount) > BigInt(zerox.value)) {
      return { aggregator: 'lifi', buyAmount: toAmount };
    }
  }
  if (zerox.status === 'rejected') throw zerox.reason;
  return { aggregator: 'zerox', buyAmount: zerox.value };
}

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

/** The fee is taken only where there is an account for it. */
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
