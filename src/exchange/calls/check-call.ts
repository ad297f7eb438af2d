import { type Deal, lower } from '../../approval/deal/deal.ts';
import { en } from '../../core/text.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { ExchangeError } from '../exchange-error.ts';
import type { QuotedCall } from '../proxy/quoted.ts';

/** What the user gives for a trade, at most. */
export type Sale = {
  readonly sold: SendAsset;
  /** In base units. */
  readonly amountBase: string;
  /** His own, to which comes what is bought. */
  readonly address: string;
};

export type Purchase = Sale & {
  readonly bought: SendAsset;
  /** What the review shows as the least that comes, in base units. */
  readonly leastBase: string;
};

export const OTHER_TRADE = en(
  'The exchange service answered with another trade than the one you asked for. Try again.',
);

const UNREADABLE = en(
  "The wallet can't check what this route takes, so it is not offered. Try another token or chain.",
);

/** What the call takes in coins beside what is sold, in wei. */
export const coinsBeside = ({ value }: QuotedCall, { sold, amountBase }: Sale): bigint =>
  BigInt(value) - (sold.native ? BigInt(amountBase) : 0n);

/** Hardly anybody can read the bytes that he approves: throws unless they are the trade under review. */
export function checkTrade(call: QuotedCall, deal: Deal, purchase: Purchase): void {
  const { sold, bought, leastBase, address } = purchase;
  expectSale(deal, purchase);
  const isBought = deal.gets.every(
    ({ token, to, chainId }) =>
      chainId === sold.chainId && token === tokenOf(bought) && to === lower(address),
  );
  const least = deal.gets.reduce((sum, { base }) => sum + (base ?? 0n), 0n);
  // On its own chain a trade has no price but what is sold.
  const isExact = coinsBeside(call, purchase) === 0n;
  if (!isBought || !isExact || least < BigInt(leastBase)) throw new ExchangeError(OTHER_TRADE);
}

/** The same for a way to another chain, whose bytes name no minimum. A bridge may take coins, too. */
export function checkBridge(call: QuotedCall, deal: Deal, sale: Sale, toChain: number): void {
  expectSale(deal, sale);
  const arrives = deal.gets.every(
    ({ chainId, to }) => chainId === toChain && (to === null || to === lower(sale.address)),
  );
  if (!arrives || coinsBeside(call, sale) < 0n) throw new ExchangeError(OTHER_TRADE);
}

/** No other token leaves the wallet, no more of it, and nobody may take anything later. */
function expectSale({ isWhole, gives, gets, allows }: Deal, { sold, amountBase }: Sale): void {
  if (!isWhole || gets.length === 0) throw new ExchangeError(UNREADABLE);
  const tokens = gives.filter(({ token }) => token !== null);
  const total = tokens.reduce((sum, { base }) => sum + base, 0n);
  const isSold = tokens.every(({ token }) => token === tokenOf(sold));
  if (!isSold || total > BigInt(amountBase) || allows.length > 0) {
    throw new ExchangeError(OTHER_TRADE);
  }
}

/**
 * Who has to be allowed to take what is sold; undefined when nobody does. That is only ever the service's contract as
 * the wallet knows it: throws when the quote names another one.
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
