/*
 * Filters coins and transactions by a typed query, ignoring case and keeping the order of the
 * input.
 */
import type { ActivityItem } from '../../../wallet/activity/activity-item.ts';
import type { AssetBalance } from '../../../wallet/balances.ts';

const SHORTEST_QUERY = 3;
const MOST_TRANSACTIONS = 8;

/** All coins if the query is empty. */
export function findCoins<Coin extends AssetBalance>(
  coins: readonly Coin[],
  query: string,
): readonly Coin[] {
  if (query.trim() === '') return coins;
  // Spaces stay in the query, so "usdc opt" finds USDC on Optimism across two of the joined
  // fields.
  const wanted = query.toLowerCase();
  return coins.filter(({ name, symbol, chainLabel }) =>
    `${name} ${symbol} ${chainLabel}`.toLowerCase().includes(wanted),
  );
}

/** The newest transactions whose hash or token symbol contains the query. */
export function findTransactions(
  items: readonly ActivityItem[],
  query: string,
): readonly ActivityItem[] {
  const wanted = query.trim().toLowerCase();
  if (wanted.length < SHORTEST_QUERY) return [];
  // The first eight matches are kept, so they are the newest only if the items arrive newest
  // first.
  return items
    .filter((item) =>
      [item.hash, item.kind === 'token' ? item.tokenSymbol : ''].some((text) =>
        text.toLowerCase().includes(wanted),
      ),
    )
    .slice(0, MOST_TRANSACTIONS);
}
