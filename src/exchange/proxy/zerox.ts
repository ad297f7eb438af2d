import { isFilled, isRecord } from '../../core/parse.ts';
import { en } from '../../core/text.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { readServiceAnswer } from '../ask-service.ts';
import { ExchangeError } from '../exchange-error.ts';
import { askProxy } from './ask-proxy.ts';
import { describeRoute, isBase, type QuotedCall, readQuotedCall } from './quoted.ts';

/** The terms of a swap on one chain. The amount is in base units of the sold asset. */
export type ZeroxOrder = {
  readonly sell: SendAsset;
  readonly buy: SendAsset;
  readonly sellAmount: string;
};

/** A quote of 0x that can be signed, with its transaction. */
export type FirmQuote = QuotedCall & {
  readonly buyAmount: string;
  /** If less arrives, the swap fails as a whole. */
  readonly minBuyAmount: string;
  /** The markets that the trade uses; empty if they are unknown. */
  readonly sources: string;
  /** The contract that needs the token allowance, unless a signature replaces it. */
  readonly allowanceTarget?: string;
  readonly buyTokenAddress: string;
  /** Typed data whose signature lets this one swap take the tokens. */
  readonly permit2?: { readonly eip712: Eip712 };
};

export type Eip712 = {
  readonly domain: Readonly<Record<string, unknown>>;
  readonly types: Readonly<Record<string, unknown>>;
  readonly primaryType: string;
  readonly message: unknown;
};

const LIMITS = { timeoutMs: 12_000, retries: 1 };
export const NO_QUOTE = en('No quote (no liquidity or unsupported pair)');

/** The amount that the swap would give now. */
export async function fetchIndicativeQuote(order: ZeroxOrder): Promise<string> {
  const { buyAmount } = readServiceAnswer(
    await askProxy('zerox-quote', queryOf(order), LIMITS),
    NO_QUOTE,
  );
  if (!isBase(buyAmount)) throw new ExchangeError(NO_QUOTE);
  return buyAmount;
}

type FirmOrder = ZeroxOrder & {
  /** The address that sends the transaction. */
  readonly taker: string;
  readonly slippageBps?: number;
  readonly permit2: boolean;
};

export async function fetchFirmQuote(order: FirmOrder): Promise<FirmQuote> {
  const { taker, slippageBps = 50, permit2 } = order;
  const allowance = permit2 ? 'permit2' : undefined;
  const query = { ...queryOf(order), taker, slippageBps, allowance };
  const quote = readQuote(readServiceAnswer(await askProxy('zerox-swap', query, LIMITS), NO_QUOTE));
  if (!quote) throw new ExchangeError(NO_QUOTE);
  return quote;
}

const queryOf = ({ sell, buy, sellAmount }: ZeroxOrder) => ({
  chainId: sell.chainId,
  sellToken: tokenParam(sell),
  buyToken: tokenParam(buy),
  sellAmount,
});

/** 0x calls the native coin of every chain "ETH". */
const tokenParam = ({ native, contract = '' }: SendAsset): string => (native ? 'ETH' : contract);

function readQuote(answer: Readonly<Record<string, unknown>>): FirmQuote | null {
  const { buyAmount, minBuyAmount, sources, allowanceTarget, buyTokenAddress, permit2 } = answer;
  const call = readQuotedCall(answer);
  if (!call || !isBase(buyAmount) || !isBase(minBuyAmount)) return null;
  const names: readonly unknown[] = Array.isArray(sources) ? sources : [sources];
  const eip712 = isRecord(permit2) ? readTypedData(permit2.eip712) : null;
  return {
    ...call,
    buyAmount,
    minBuyAmount,
    sources: describeRoute(names),
    ...(isFilled(allowanceTarget) && { allowanceTarget }),
    buyTokenAddress: isFilled(buyTokenAddress) ? buyTokenAddress : '',
    ...(eip712 && { permit2: { eip712 } }),
  };
}

function readTypedData(input: unknown): Eip712 | null {
  if (!isRecord(input)) return null;
  const { domain, types, primaryType, message } = input;
  if (!isRecord(domain) || !isRecord(types) || !isRecord(message)) return null;
  return typeof primaryType === 'string' ? { domain, types, primaryType, message } : null;
}
