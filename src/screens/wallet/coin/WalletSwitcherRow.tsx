/*
 * Draws the row that names the page's wallet and, when pressed, opens a sheet with the addresses
 * of all members. The balances from `useMemberBalances` and the members are joined into rows, and
 * the row marked current supplies the name. A choice in the sheet comes back as a row and is
 * turned into its wallet entry, which goes either to the parent through `onPick` or into local
 * state for the label editor.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { ChevronRight } from '../../../ui/icons/icons.tsx';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { AccountMap } from '../../../wallet/accounts.ts';
import type { WalletEntry } from '../../../wallet/registry.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { type AddressRow, toAddressRows } from '../../../wallet/wallet-rows.ts';
import { WalletAddressSheet } from '../WalletAddressSheet.tsx';
import { LabelEditModal } from './LabelEditModal.tsx';
import { PanelRow } from './PanelRow.tsx';
import { useMemberBalances } from './use-member-balances.ts';

type Props = {
  /** The wallets that the user can select. */
  readonly members: readonly WalletEntry[];
  readonly asset: SendAsset;
  readonly accounts: AccountMap;
  readonly currentAddress: string;
  readonly onPick: (wallet: WalletEntry) => void;
};

/** Shows the page's wallet and opens the list of the others. */
export function WalletSwitcherRow({ members, asset, accounts, currentAddress, onPick }: Props) {
  const styles = useStyles(makeStyles);
  const { muted } = useT();
  const [isOpen, setIsOpen] = useState(false);
  // Null keeps the editor unmounted, so each opening starts with fresh state for the chosen
  // wallet.
  const [edited, setEdited] = useState<WalletEntry | null>(null);
  const byId = useMemberBalances(members, asset, accounts);
  const rows = toAddressRows(members, asset, byId, currentAddress);
  const current = rows.find(({ isCurrent }) => isCurrent);
  // `||` lets an empty label fall back to the short address. Without a current row the name is
  // undefined, and a muted prompt takes its place.
  const name = current?.label || current?.shortAddress;
  // Adapts a callback for wallets to the sheet, which reports rows. The id links the two; a row
  // whose wallet is no longer among `members` does nothing.
  const withWallet = (run: (wallet: WalletEntry) => void) => (row: AddressRow) => {
    const wallet = members.find(({ id }) => id === row.id);
    if (wallet) run(wallet);
  };
  return (
    <>
      <PanelRow
        accessibilityLabel={t('Current wallet {name}. Tap to switch.', { name: name ?? '' })}
        onPress={() => setIsOpen(true)}
      >
        <View style={styles.names}>
          <Text style={styles.caption}>{t('Current wallet')}</Text>
          <Text numberOfLines={1} style={[styles.name, !name && styles.missing]}>
            {name ?? t('Choose a wallet')}
          </Text>
        </View>
        <Text style={styles.caption}>{t('{count} addresses', { count: rows.length })}</Text>
        <ChevronRight size={16} color={muted} />
      </PanelRow>
      <WalletAddressSheet
        visible={isOpen}
        title={t('Choose a wallet')}
        coinSymbol={asset.symbol}
        rows={rows}
        onSelect={withWallet(onPick)}
        onEdit={withWallet(setEdited)}
        onClose={() => setIsOpen(false)}
      />
      {edited && <LabelEditModal entry={edited} onClose={() => setEdited(null)} />}
    </>
  );
}

/**
 * `minWidth: 0` lets the name column shrink, so a long name is cut to one line instead of pushing
 * out the count and the arrow.
 */
const makeStyles = ({ text, muted }: ThemeTokens) =>
  StyleSheet.create({
    names: { flex: 1, minWidth: 0 },
    caption: { ...TYPE.caption, color: muted },
    name: { ...TYPE.bodyEmphasis, color: text },
    missing: { color: muted },
  });
