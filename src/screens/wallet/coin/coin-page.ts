import { createRouteStates } from '../../../core/route-states.ts';
import type { ShownBalance } from '../../../wallet/last-good.ts';
import type { WalletEntry } from '../../../wallet/registry.ts';
import type { HistoryEntry } from './coin-family.ts';

export type CoinTab = 'receive' | 'send' | 'swap' | 'buy' | 'sell' | 'bridge';

/** What was read of one wallet. Absent is what nobody has told yet. */
export type Holding = {
  /** Only of what the wallet list doesn't show. */
  readonly balance?: ShownBalance;
  readonly entries?: readonly HistoryEntry[];
  /** The latest read of the history has failed: the entries are those of an earlier one. */
  readonly isUnread?: boolean;
};

export type CoinPage = {
  /** The wallet that the user has switched to. */
  readonly picked: WalletEntry | null;
  readonly tab: CoinTab;
  readonly isCodeLarge: boolean;
  /** The requested amount, as typed. */
  readonly amount: string;
  /** By address. */
  readonly holdings: Readonly<Record<string, Holding>>;
};

export const pageOf = createRouteStates<CoinPage>({
  picked: null,
  tab: 'receive',
  isCodeLarge: false,
  amount: '',
  holdings: {},
});
