import { StyleSheet } from 'react-native';
import type { AppRecord } from '../../core/catalogue/apps.ts';
import { t } from '../../i18n/translate.ts';
import { RefreshScrollView } from '../../platform/RefreshScrollView.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { useStyles, useT } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import type { AccountMap } from '../../wallet/accounts.ts';
import { usePullRefresh, useWalletTotals } from '../../wallet/hooks.ts';
import { fetchPrices } from '../../wallet/prices.ts';
import { getWalletRegistry } from '../../wallet/registry.ts';
import { refreshShownWallets } from '../../wallet/wallet-balances.ts';
import { BalanceNotes } from './home/BalanceNotes.tsx';
import type { OpenedCoin } from './home/opened-coin.ts';
import { QuickActionRow } from './home/QuickActionRow.tsx';
import { noteScroll } from './home/resting-balances.ts';
import { TotalBalance } from './home/TotalBalance.tsx';
import { WalletList } from './home/WalletList.tsx';

type Props = {
  readonly accounts: AccountMap;
  /** A wallet of the list, or of a group's address list, was chosen. */
  readonly onOpenCoin: (coin: OpenedCoin) => void;
  readonly onAddCoin: () => void;
  readonly onReceive: () => void;
  readonly onOpenApp: (app: AppRecord) => void;
};

/** The app's home: what the user owns, and the ways to receive, send and add. */
export function WalletTab({ accounts, onOpenCoin, onAddCoin, onReceive, onOpenApp }: Props) {
  const styles = useStyles(makeStyles);
  const { bg, gold } = useT();
  const totals = useWalletTotals(accounts);
  const { refreshing, refresh } = usePullRefresh(() =>
    Promise.all([refreshShownWallets(getWalletRegistry().wallets, accounts), fetchPrices(true)]),
  );
  return (
    <RefreshScrollView
      refreshing={refreshing}
      onRefresh={refresh}
      onScroll={noteScroll}
      scrollEventThrottle={50}
      tintColor={gold}
      discColor={bg}
      contentContainerStyle={styles.content}
    >
      <TotalBalance totals={totals} />
      <QuickActionRow onReceive={onReceive} onOpenApp={onOpenApp} />
      <SectionLabel>{t('Wallets')}</SectionLabel>
      <WalletList accounts={accounts} onOpenCoin={onOpenCoin} onAdd={onAddCoin} />
      <BalanceNotes totals={totals} />
    </RefreshScrollView>
  );
}

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({
    content: {
      padding: space.gutter,
      paddingTop: space.sm,
      paddingBottom: space.xxl,
      // A pull by mouse would select all texts on its way.
      userSelect: 'none',
    },
  });
