import { createRouteStates } from '../../../core/route-states.ts';
import type { Reading } from '../../../wallet/leaving.ts';
import type { WalletEntry } from '../../../wallet/registry.ts';
import type { HistoryEntry } from './coin-family.ts';

export type CoinTab = 'receive' | 'send' | 'swap' | 'buy' | 'sell' | 'bridge';

/** The data of one wallet. A field is absent until it has been read. */
export type Holding = {
  /** Only for balances that the wallet list doesn't show. */
  readonly reading?: Reading;
  /** True if the latest read of the balance failed. */
  readonly isStale?: boolean;
  readonly entries?: readonly HistoryEntry[];
  /** True if the latest read of the history failed, so that the entries come from an earlier one. */
  readonly isUnread?: boolean;
};

export type CoinPage = {
  /** The wallet to which the user has switched. */
  readonly picked: WalletEntry | null;
  readonly tab: CoinTab;
  /** The page was opened for a payment, so it starts at the activity instead of the top. */
  readonly isAtActivity: boolean;
  readonly isCodeLarge: boolean;
  /** The requested amount, as the user typed it. */
  readonly amount: string;
  /** The data of each wallet, by address. */
  readonly holdings: Readonly<Record<string, Holding>>;
};

export const pageOf = createRouteStates<CoinPage>({
  picked: null,
  tab: 'receive',
  isAtActivity: false,
  isCodeLarge: false,
  amount: '',
  holdings: {},
});

/** Makes a route's page start at the activity. */
export function atActivity<Route extends object>(route: Route): Route {
  const page = pageOf(route);
  page.set({ ...page.get(), isAtActivity: true });
  return route;
}
