import type { ComponentType } from 'react';
import type { CoinActivityRow } from '../../../chains/coin-activity.ts';
import type { OutboxDraft } from '../../../outbox/engine/entry.ts';
import type { ActivityItem } from '../../../wallet/activity/activity-item.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';

/** The differences between coin families on a coin's page. */
export type CoinFamily = {
  /** Null if no service has the history of an address. */
  readonly history: CoinHistory | null;
  /** The form that sends from the displayed wallet. */
  readonly SendForm: ComponentType<SendFormProps>;
};

export type CoinHistory = {
  /** The newest entries first. Rejects if they can't be read. */
  readonly read: (address: string, asset: SendAsset) => Promise<readonly HistoryEntry[]>;
  /**
   * For entries without a direction: how many characters of the transaction id are shown at its start and
   * end.
   */
  readonly idEnds?: readonly [head: number, tail: number];
};

/** EVM entries have a details screen of their own. */
export type HistoryEntry = CoinEntry | ActivityItem;

/** An entry in a coin's history. Facts that the service doesn't tell are absent. */
export type CoinEntry = CoinActivityRow & {
  readonly isFailed?: boolean;
  readonly isPending?: boolean;
  readonly block?: number;
  readonly memo?: string;
  /** The recipient of a payment from the displayed wallet. */
  readonly to?: string;
};

type SendFormProps = {
  readonly asset: SendAsset;
  /** The sender's address. */
  readonly address: string;
  /** The derivation path of the sender's key, unless it is the family's default account. */
  readonly path: string | undefined;
  /** Leaves the form. */
  readonly onBack: () => void;
  /** Opens the entry of a payment; absent if there is no such screen. */
  readonly onShowPayment?: ((draft: OutboxDraft) => void) | undefined;
};
