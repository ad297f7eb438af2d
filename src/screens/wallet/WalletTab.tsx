/*
 * Lays out the home tab and keeps its balances fresh while it is seen. The accounts and the wallet
 * registry feed the totals and the list, and presses go back to the caller through callbacks. Two
 * timers look for new balances at different rates, and pulling down runs refreshAll, which reads
 * the shown wallets and the prices under a time limit. Parts that need the explorer API are left
 * out where it isn't available.
 */
import { StyleSheet } from 'react-native';
import { hasExplorerApi } from '../../chains/explorer-api/client.ts';
import type { AppRecord } from '../../core/catalogue/apps.ts';
import { withLimit } from '../../core/with-limit.ts';
import { t } from '../../i18n/translate.ts';
import { LightningRow } from '../../lightning/LightningRow.tsx';
import { invalidatePayCredit } from '../../pay/account/pay-credit.ts';
import { PayNotices } from '../../pay/PayNotices.tsx';
import { RefreshScrollView } from '../../platform/RefreshScrollView.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { useStyles, useT } from '../../ui/theme.tsx';
import { toast } from '../../ui/toast.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { useScrollPlace } from '../../ui/use-scroll-place.ts';
import { useWhileSeen } from '../../ui/use-while-seen.ts';
import { type AccountMap, evmAddress } from '../../wallet/accounts.ts';
import { usePullRefresh } from '../../wallet/hooks.ts';
import { fetchPrices } from '../../wallet/prices.ts';
import { getWalletRegistry, useWalletRegistry } from '../../wallet/registry.ts';
import {
  refreshShownWallets,
  watchAllWallets,
  watchShownWallets,
} from '../../wallet/wallet-balances.ts';
import { ActivityLink } from './activity/ActivityLink.tsx';
import { DetectedTokensSection } from './detected/DetectedTokensSection.tsx';
import { HiddenTokensSection } from './detected/HiddenTokensSection.tsx';
import { BalanceNotes } from './home/BalanceNotes.tsx';
import { OneAddressNote } from './home/OneAddressNote.tsx';
import type { OpenedCoin } from './home/opened-coin.ts';
import { QuickActionRow } from './home/QuickActionRow.tsx';
import { noteScroll } from './home/resting-balances.ts';
import { TotalBalance } from './home/TotalBalance.tsx';
import { UnreadWallets } from './home/UnreadWallets.tsx';
import { isRead, useShownTotals } from './home/use-shown-totals.ts';
import { WalletList } from './home/WalletList.tsx';
import { NftStrip } from './nft/NftStrip.tsx';

/**
 * The tab doesn't navigate by itself: each way out of it is a callback of the caller.
 */
type Props = {
  readonly accounts: AccountMap;
  /** The user has selected a wallet in the list or in a group. */
  readonly onOpenCoin: (coin: OpenedCoin) => void;
  readonly onAddCoin: () => void;
  readonly onReceive: () => void;
  readonly onOpenApp: (app: AppRecord) => void;
  /** Whether this deployment has the app. */
  readonly canOpenApp: (app: AppRecord) => boolean;
  readonly onOpenActivity: () => void;
  readonly onPushNft: () => void;
  /** Opens the sign-in at the pay service. */
  readonly onSignIn?: (() => void) | undefined;
};

/** The home tab, with the user's balances and the buttons for receiving, sending and adding. */
export function WalletTab({ accounts, onOpenCoin, onAddCoin, onReceive, ...props }: Props) {
  // Without onSignIn the pay notices aren't rendered at all.
  const { onOpenApp, canOpenApp, onOpenActivity, onPushNft, onSignIn } = props;
  const styles = useStyles(makeStyles);
  const { bg, gold } = useT();
  // Computed once and shared by the total and both notes, so that they can't contradict each
  // other.
  const totals = useShownTotals(accounts);
  // An unread registry isn't the same as an empty one. Without this check, a user with wallets
  // could see an empty list until the reading is done.
  const hasWalletList = isRead(useWalletRegistry());
  // The function is made anew on each render, so it refreshes with the current accounts.
  const { refreshing, refresh } = usePullRefresh(() => refreshAll(accounts));
  const { scrolling } = useScrollPlace(accounts);
  // The rows in view are read four times as often as the full set of wallets, 30 against 120
  // seconds.
  useWhileSeen(watchShownWallets, ROWS_EVERY_MS);
  useWhileSeen(watchAllWallets, ALL_EVERY_MS);
  return (
    <RefreshScrollView
      refreshing={refreshing}
      refreshingLabel={t('Loading')}
      onRefresh={refresh}
      {...scrolling}
      onScroll={(event) => {
        // This handler comes after the spread and so replaces the one in scrolling, which has to
        // be called here or the scroll place would no longer be followed.
        noteScroll();
        scrolling.onScroll(event);
      }}
      scrollEventThrottle={50}
      tintColor={gold}
      discColor={bg}
      contentContainerStyle={styles.content}
    >
      <TotalBalance totals={totals} />
      <OneAddressNote totals={totals} />
      <QuickActionRow onReceive={onReceive} onOpenApp={onOpenApp} canOpenApp={canOpenApp} />
      {onSignIn && <PayNotices onSignIn={onSignIn} />}
      <SectionLabel>{t('Wallets')}</SectionLabel>
      {hasWalletList ? (
        <>
          <WalletList accounts={accounts} onOpenCoin={onOpenCoin} onAdd={onAddCoin} />
          <BalanceNotes totals={totals} />
        </>
      ) : (
        <UnreadWallets />
      )}
      <SectionLabel>{t('Lightning')}</SectionLabel>
      <LightningRow />
      {hasExplorerApi && (
        <>
          <ActivityLink onPress={onOpenActivity} />
          <DetectedTokensSection accounts={accounts} onOpenCoin={onOpenCoin} />
        </>
      )}
      <HiddenTokensSection owner={evmAddress(accounts)} />
      {hasExplorerApi && (
        <>
          <SectionLabel>{t('NFTs')}</SectionLabel>
          <NftStrip address={evmAddress(accounts)} onOpen={onPushNft} />
        </>
      )}
    </RefreshScrollView>
  );
}

/**
 * Limits how long the refresh spinner stays, not the requests themselves.
 */
const REFRESH_LIMIT_MS = 10_000;
/** How often the open home tab looks for new money: in its rows, and in every coin. */
const ROWS_EVERY_MS = 30_000;
const ALL_EVERY_MS = 120_000;

/** Refreshes everything. Requests that take too long continue in the background. */
async function refreshAll(accounts: AccountMap): Promise<void> {
  // Runs before the reads and isn't waited for, so it adds nothing to the time that the limit
  // measures.
  invalidatePayCredit();
  // Read at the moment of the refresh, so that wallets added since the last render are included.
  const { wallets } = getWalletRegistry();
  // Balances and prices are requested side by side, and the slower of the two decides when the
  // refresh is done. The argument true asks for prices anew.
  const reads = Promise.all([refreshShownWallets(wallets, accounts), fetchPrices(true)]);
  // A rejection ends in the notice instead of reaching the caller, so the pull gesture finishes
  // normally. With reads that never settle, the notice comes after 10 seconds; balances that
  // arrive later still show in the rows.
  await withLimit(reads, REFRESH_LIMIT_MS, 'late').catch(() =>
    toast(t('The network is slow to answer. New balances show as they arrive.')),
  );
}

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({
    content: {
      padding: space.gutter,
      paddingTop: space.sm,
      paddingBottom: space.xxl,
      // With a mouse, pulling down would select the texts.
      userSelect: 'none',
    },
  });
