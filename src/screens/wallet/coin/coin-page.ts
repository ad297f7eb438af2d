import { createRouteStates } from '../../../core/route-states.ts';
import type { Reading } from '../../../wallet/leaving.ts';
import type { WalletEntry } from '../../../wallet/registry.ts';
import type { HistoryEntry } from './coin-family.ts';

export type CoinTab = 'receive' | 'send' | 'swap' | 'buy' | 'sell' | 'bridge';

/** What was read of one wallet. Absent is what nobody has told yet. */
export type Holding = {
  /** Only of what the wallet list doesn't show. */
  readonly reading?: Reading;
  /** The latest read of the balance has failed. */
  readonly isStale?: boolean;
  readonly entries?: readonly HistoryEntry[];
  /** The latest read of the history has failed: the entries are those of an earlier one. */
  readonly isUnread?: boolean;
};

export type CoinPage = {
  /** The wallet that the user has switched to. */
  readonly picked: WalletEntry | null;
  readonly tab: CoinTab;
  /** The user was led to a payment: the page shows its activity, and not its top. */
  readonly isAtActivity: boolean;
  readonly isCodeLarge: boolean;
  /** The requested amount, as typed. */
  readonly amount: string;
  /** By address. */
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

/** For a route that leads to a payment: its page begins at the activity. */
export function atActivity<Route extends object>(route: Route): Route {
  const page = pageOf(route);
  page.set({ ...page.get(), isAtActivity: true });
  return route;
}
