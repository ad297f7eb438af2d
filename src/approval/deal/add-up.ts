import { isUnlimitedAmount } from '../../chains/evm/decode-call.ts';
import { larger } from '../../core/bigint.ts';
import { getCurrencyInfo } from '../../i18n/currency.ts';
import { nativeSymbol } from '../../wallet/evm-chains.ts';
import { exchangeOn, KNOWN_TOKENS } from '../../wallet/known-tokens.ts';
import { getPrices, priceUsd } from '../../wallet/prices.ts';
import type { Allowance, Deal, Sum } from './deal.ts';

/** The most entries that the sheet shows. A page could ask for thousands. */
export const MOST_SUMS = 20;

/** The number of entries that don't fit on the sheet. If there are any, the request can't be approved. */
export const countMissing = ({ gives, gets, allows }: Deal): number =>
  Math.max(0, gives.length + gets.length + allows.length - MOST_SUMS);

type Timed = Sum & Partial<Pick<Allowance, 'untilSec'>>;

/**
 * Adds up all entries with the same token and recipient, and sorts the sums by worth. Otherwise a page
 * could hide a valuable token behind many worthless ones of its own.
 */
export function addUp<Item extends Timed>(
  items: readonly Item[],
  chainId: number,
  takerOf: (item: Item) => string,
): readonly Item[] {
  const sums = new Map<string, Item>();
  for (const item of items) {
    const isPiece = item.piece !== undefined;
    const key = [item.token, isPiece, item.isShares === true, takerOf(item)].join(' ');
    const sum = sums.get(key);
    sums.set(key, sum ? add(sum, item) : item);
  }
  return [...sums.values()]
    .map((sum) => ({ ...sum, worth: worthOf(sum, chainId) }))
    .sort((one, other) => (one.worth === other.worth ? 0 : other.worth - one.worth));
}

function add<Item extends Timed>(sum: Item, item: Item): Item {
  const { parts = [sum], untilSec } = sum;
  const base = sum.base + item.base;
  return {
    ...{ ...sum, base, parts: [...parts, item] },
    ...(untilSec !== undefined && { untilSec: laterOf(untilSec, item.untilSec ?? null) }),
  };
}

/** The later of two end times. Null means that there is no end. */
function laterOf(one: bigint | null, other: bigint | null): bigint | null {
  if (one === null || other === null) return null;
  return larger(one, other);
}

/** The worth of an NFT: less than that of any token with a price, but more than that of unknown tokens. */
const UNPRICED = 0;
const ENDLESS_STRANGER = -1;
const STRANGER = -2;

/** The worth in the display currency, by the last known prices. */
function worthOf({ token, base, piece }: Sum, chainId: number): number {
  const coin = { symbol: nativeSymbol(chainId), decimals: 18 };
  const isCoin = token === null || token === exchangeOn(chainId)?.wrapped;
  const known = isCoin ? coin : KNOWN_TOKENS[chainId]?.[token];
  const isEndless = isUnlimitedAmount(base, known?.decimals);
  if (piece !== undefined) return UNPRICED;
  if (!known) return isEndless ? ENDLESS_STRANGER : STRANGER;
  if (isEndless) return Number.POSITIVE_INFINITY;
  // Without a price, a token counts as 1 per unit, so that it sorts above dust amounts of other tokens.
  const price = priceUsd(known.symbol, getPrices(getCurrencyInfo().code) ?? {}) || 1;
  return (Number(base) / 10 ** known.decimals) * price;
}
