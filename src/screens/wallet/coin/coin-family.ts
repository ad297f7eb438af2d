import type { ComponentType } from 'react';
import type { OutboxDraft } from '../../../outbox/engine/entry.ts';
import type { ActivityItem } from '../../../wallet/activity/activity-item.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';

/** What the page of a coin has to know of its family. */
export type CoinFamily = {
  /** Null where no service tells the history of an address. */
  readonly history: CoinHistory | null;
  /** Pays from the page's wallet. */
  readonly SendForm: ComponentType<SendFormProps>;
};

export type CoinHistory = {
  /** The latest entries, newest first. A rejection means that nobody could tell. */
  readonly read: (address: string, asset: SendAsset) => Promise<readonly HistoryEntry[]>;
  /** How much of a transaction's id shows where the entry has no direction: from its start and its end. */
  readonly idEnds?: readonly [head: number, tail: number];
};

/** EVM entries have a screen of their own. */
export type HistoryEntry = CoinEntry | ActivityItem;

/** One line of a history. What a service doesn't tell is absent. */
export type CoinEntry = {
  readonly txid: string;
  /** The id of the message that ordered it, where the chain tells both apart. */
  readonly messageId?: string;
  /** In base units, without a sign. */
  readonly amount?: bigint;
  /** Seen from the page's wallet. */
  readonly direction?: 'in' | 'out';
  readonly isFailed?: boolean;
  readonly isPending?: boolean;
  readonly timeSec?: number;
  readonly block?: number;
  readonly memo?: string;
  /** Whom a payment goes to that the explorer doesn't list yet. */
  readonly to?: string;
};

export type SendFormProps = {
  readonly asset: SendAsset;
  /** The sender's. */
  readonly address: string;
  /** The path of its key, for a wallet other than the family's default one. */
  readonly path: string | undefined;
  /** Leaves the form. */
  readonly onBack: () => void;
  /** Leads to a payment's row; absent where nothing does. */
  readonly onShowPayment?: ((draft: OutboxDraft) => void) | undefined;
};
