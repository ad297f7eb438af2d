import { type Deal, type Incoming, lower } from '../../approval/deal/deal.ts';
import { diagMark } from '../../core/diagnostics.ts';
import { en } from '../../core/text.ts';
import { nativeSymbol } from '../../wallet/evm-chains.ts';
import { exchangeOn, KNOWN_TOKENS } from '../../wallet/known-tokens.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { ExchangeError } from '../exchange-error.ts';
import type { QuotedCall } from '../proxy/quoted.ts';

/** The most that the user pays for a trade. */
export type Sale = {
  readonly sold: SendAsset;
  /** In base units. */
  readonly amountBase: string;
  /** The user's own address, which gets the bought tokens. */
  readonly address: string;
};

export type Purchase = Sale & {
  readonly bought: SendAsset;
  /** The minimum that the review screen shows, in base units. */
  readonly leastBase: string;
};

export const OTHER_TRADE = en(
  'The exchange service answered with another trade than the one you asked for. Try again.',
);

const UNREADABLE = en(
  "The wallet can't check what this route takes, so it is not offered. Try another token or chain.",
);

/** The native coins that the call takes in addition to the sold amount, in wei. */
export const coinsBeside = ({ value }: QuotedCall, { sold, amountBase }: Sale): bigint =>
  BigInt(value) - (sold.native ? BigInt(amountBase) : 0n);

/**
 * Throws unless the call is exactly the trade that the user reviewed, because few users can read calldata
 * themselves.
 */
export function checkTrade(call: QuotedCall, deal: Deal, purchase: Purchase): void {
  const { sold, bought, leastBase, address } = purchase;
  expectSale(call, deal, purchase);
  const isBought = deal.gets.every(
    ({ token, to, chainId }) =>
      chainId === sold.chainId && token === tokenOf(bought) && to === lower(address),
  );
  const least = deal.gets.reduce((sum, { base }) => sum + (base ?? 0n), 0n);
  // A trade on one chain costs nothing but the sold amount.
  const isExact = coinsBeside(call, purchase) === 0n;
  if (!isBought || !isExact || least < BigInt(leastBase)) throw new ExchangeError(OTHER_TRADE);
}

/**
 * Like `checkTrade`, for a bridge. A bridge may also charge native coins, and its call may contain no
 * minimum.
 */
export function checkBridge(
  call: QuotedCall,
  deal: Deal,
  purchase: Purchase,
  toChain: number,
): void {
  const { bought, leastBase, address } = purchase;
  expectSale(call, deal, purchase);
  const arrives = deal.gets.every(
    (arrival) =>
      arrival.chainId === toChain &&
      (arrival.to === null || arrival.to === lower(address)) &&
      isPerhaps(bought, arrival),
  );
  const least = leastHeld(deal, purchase);
  const isEnough = least === null || least * 100n >= BigInt(leastBase) * ROUNDED_PERCENT;
  if (!arrives || !isEnough || coinsBeside(call, purchase) < 0n) {
    throw new ExchangeError(OTHER_TRADE);
  }
}

/**
 * Allows a difference of 1 %. Some bridges round the promised amount, or reserve a larger fee than they
 * take.
 */
const ROUNDED_PERCENT = 99n;

/**
 * The least that the bridge's contract must deliver, in base units of the bought token. Null if the call
 * doesn't contain it.
 */
export function leastHeld(
  { gets: [arrival], chainId }: Deal,
  { sold, bought }: Pick<Purchase, 'sold' | 'bought'>,
): bigint | null {
  if (!arrival || arrival.base === null) return null;
  if (arrival.tokenChainId === undefined) return arrival.base;
  const { token, base } = arrival;
  const coin = { symbol: nativeSymbol(chainId), decimals: 18 };
  const known = token === null ? coin : KNOWN_TOKENS[chainId]?.[token];
  const sent = token === tokenOf(sold) ? sold : known;
  if (!sent || plainSymbol(sent) !== plainSymbol(bought)) return null;
  return (base * 10n ** BigInt(bought.decimals)) / 10n ** BigInt(sent.decimals);
}

/** The symbol without the marks of wrapped and bridged tokens, such as WETH and USDC.e. */
const plainSymbol = ({ symbol }: Pick<SendAsset, 'symbol'>): string =>
  symbol.toUpperCase().replace(/^W(?=ETH$)|\.E$/, '');

/** False if the call names a different token on the other chain. A native coin may arrive wrapped. */
function isPerhaps(bought: SendAsset, { token, base, tokenChainId, chainId }: Incoming): boolean {
  const isCoin = (each: string | null) => each === null || each === exchangeOn(chainId)?.wrapped;
  const wanted = tokenOf(bought);
  if (base === null || tokenChainId !== undefined) return true;
  return token === wanted || (isCoin(token) && isCoin(wanted));
}

/** Throws if the call takes another token, takes more than the sold amount, or gives anybody an allowance. */
function expectSale(
  { data }: QuotedCall,
  { isWhole, gives, gets, allows }: Deal,
  { sold, amountBase }: Sale,
): void {
  if (!isWhole || gets.length === 0) {
    diagMark(`exchange: can't read ${data.slice(0, 10)}`);
    throw new ExchangeError(UNREADABLE);
  }
  const tokens = gives.filter(({ token }) => token !== null);
  const total = tokens.reduce((sum, { base }) => sum + base, 0n);
  const isSold = tokens.every(({ token }) => token === tokenOf(sold));
  if (!isSold || total > BigInt(amountBase) || allows.length > 0) {
    throw new ExchangeError(OTHER_TRADE);
  }
}

/**
 * The contract that needs an allowance for the sold token. Undefined if none is needed. Throws if the quote
 * names any other contract than the service's known one.
 */
export function spenderOf(
  { to }: QuotedCall,
  { native, contract }: SendAsset,
  named: string | undefined,
  known: string | null | undefined,
): string | undefined {
  const isCallOfToken = lower(to) === contract;
  if (native || isCallOfToken) return undefined;
  if (known && (named === undefined || lower(named) === known)) return known;
  throw new ExchangeError(OTHER_TRADE);
}

const tokenOf = ({ native, contract = '' }: SendAsset): string | null =>
  native ? null : lower(contract);
