/*
 * Turns a grouped row into a sheet with one line for each of its wallets. The sheet reports the
 * line that was chosen, which is mapped back to the wallet entry before the caller's open or
 * manage callback runs.
 */
import { t } from '../../../i18n/translate.ts';
import type { WalletEntry } from '../../../wallet/registry.ts';
import { type AddressRow, toAddressRows, type WalletRow } from '../../../wallet/wallet-rows.ts';
import { WalletAddressSheet } from '../WalletAddressSheet.tsx';
import { useShownBalances } from './resting-balances.ts';
import { withSaved } from './saved-balances.ts';

type Props = {
  readonly row: WalletRow & { readonly kind: 'group' };
  readonly onOpen: (wallet: WalletEntry) => void;
  readonly onManage: (wallet: WalletEntry) => void;
  readonly onClose: () => void;
};

/** Lets the user select one wallet of a grouped row. */
export function WalletChooser({ row, onOpen, onManage, onClose }: Props) {
  const { wallets, asset, symbol } = row;
  const byId = withSaved(wallets, useShownBalances().byId);
  // The sheet knows only address rows, so the wallet is found again by its id. If the group holds
  // no wallet with that id, the choice does nothing.
  const withWallet = (run: (wallet: WalletEntry) => void) => (chosen: AddressRow) => {
    const wallet = wallets.find(({ id }) => id === chosen.id);
    if (wallet) run(wallet);
  };
  return (
    <WalletAddressSheet
      visible
      title={t('Choose a wallet')}
      coinSymbol={symbol}
      rows={toAddressRows(wallets, asset, byId)}
      onSelect={withWallet(onOpen)}
      onEdit={withWallet(onManage)}
      onClose={onClose}
    />
  );
}
