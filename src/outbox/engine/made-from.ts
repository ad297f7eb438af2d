import { COINS } from '../../chains/coins.ts';
import { DEFAULT_PATHS } from '../../platform/default-paths.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import type { WalletEntry } from '../../wallet/registry.ts';
import { assetForWallet, isTokenEntry } from '../../wallet/wallet-coins.ts';
import type { OutboxEntry } from './entry.ts';
import { discardQueued, getOutbox } from './outbox.ts';
import { delayOf } from './payment.ts';

/** The queued payments that are deleted when the user removes this row of the wallet list. Sent ones stay. */
export const queuedFrom = (wallet: WalletEntry): readonly OutboxEntry[] =>
  getOutbox().filter((entry) => !delayOf(entry.status) && isMadeFrom(entry, wallet));

/** Discards the queued payments of a removed row. The user has confirmed that. */
export const discardQueuedFrom = (wallet: WalletEntry): void => discardQueued(queuedFrom(wallet));

/**
 * Whether the user made a payment from this row of the wallet list: it has the row's asset and account.
 * Many payments belong to no row, because the forms also pay in coins that the list doesn't show.
 */
function isMadeFrom(payment: OutboxEntry, wallet: WalletEntry): boolean {
  // E-transfers, swaps and web pages pay from the account, not from a row of the list.
  if (payment.kind === 'intent' && (payment.purpose || payment.isCall)) return false;
  const { asset, derivationPath } = payment;
  if (assetForWallet(wallet, getSendAssets())?.key !== asset.key) return false;
  const defaultPath = DEFAULT_PATHS[COINS[asset.family].coinType];
  const rowPath = isTokenEntry(wallet) ? defaultPath : wallet.derivationPath;
  return (derivationPath || defaultPath) === rowPath;
}
