/*
 * Searches coins and transactions in a full-screen modal as the user types. One query runs over
 * three lists: the coins of the given accounts, the coins at the user's further wallets, and the
 * activity of the EVM address. The matches are worked out anew on each render, so new balances and
 * activity show up without another search. Both coin lists share one growing limit on drawn rows.
 * A pressed result goes through a handler that closes the search first and then tells the caller.
 */
import { memo, useEffect, useState, useSyncExternalStore } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { Modal } from '../../../platform/Modal.tsx';
import { useSafeAreaInsets } from '../../../platform/safe-area.ts';
import { CoinRow } from '../../../ui/components/CoinRow.tsx';
import { Contained } from '../../../ui/components/Contained.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { SectionLabel } from '../../../ui/components/SectionLabel.tsx';
import { TextButton } from '../../../ui/components/TextButton.tsx';
import { TextField } from '../../../ui/components/TextField.tsx';
import { Search } from '../../../ui/icons/icons.tsx';
import { useKeyboardOverlap } from '../../../ui/keyboard-hooks.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { useLatest } from '../../../ui/use-latest.ts';
import { useNearRows } from '../../../ui/use-near-rows.ts';
import { type AccountMap, evmAddress } from '../../../wallet/accounts.ts';
import {
  fetchActivity,
  getActivity,
  subscribeActivity,
} from '../../../wallet/activity/activity.ts';
import type { ActivityItem } from '../../../wallet/activity/activity-item.ts';
import type { AssetBalance } from '../../../wallet/balances.ts';
import { type HeldAsset, useHeldBeside } from '../../../wallet/held-assets.ts';
import { useAssetBalances } from '../../../wallet/hooks.ts';
import { HeldAssetRow } from '../home/HeldAssetRow.tsx';
import { type OpenedCoin, toOpenedHeld } from '../home/opened-coin.ts';
import { FoundTransaction } from './FoundTransaction.tsx';
import { findCoins, findTransactions } from './find.ts';

type Props = {
  readonly accounts: AccountMap;
  /**
   * For a coin of the given accounts this gets only the asset; for one at a further wallet, the
   * result of toOpenedHeld.
   */
  readonly onOpenCoin: (coin: OpenedCoin) => void;
  readonly onOpenEntry: (item: ActivityItem) => void;
  readonly onClose: () => void;
};

/** Searches the user's coins and his latest transactions on EVM chains. */
export function SearchModal({ accounts, onOpenCoin, onOpenEntry, onClose }: Props) {
  const styles = useStyles(makeStyles);
  const { top } = useSafeAreaInsets();
  // Becomes the screen's bottom padding, so that the results end above the keyboard.
  const overlap = useKeyboardOverlap();
  const [query, setQuery] = useState('');
  const coins = findCoins(useAssetBalances(accounts).list, query);
  // Entries without a wallet are dropped, which leaves the coins held at a further one.
  const atFurtherAccounts = findCoins(useHeldBeside(), query).filter(({ wallet }) => wallet);
  const owner = evmAddress(accounts);
  // React compares snapshots by identity, so getActivity must return the same object until the
  // activity changes, or this would render without end.
  const { items } = useSyncExternalStore(subscribeActivity, () => getActivity(owner));
  const transactions = findTransactions(items, query);
  // Counts the matches before the row limit is applied, so the limit can grow up to the full
  // number and the "No coins found." text isn't shown by mistake.
  const coinCount = coins.length + atFurtherAccounts.length;
  // The accounts' own coins use up the count first. With 10 of them, 5 held elsewhere and a count
  // of 12, 10 and 2 rows are drawn. With 30 own coins the rest would be -18, which slice would
  // count from the end of the list, hence the Math.max below.
  const { count, scrolling } = useNearRows(coinCount, { first: 12, step: 10 });
  // Loads the activity when the search opens and again if the owner changes, but not for each
  // typed letter. The void matters: React would take a returned value for a cleanup function.
  useEffect(() => void (owner && fetchActivity(owner)), [owner]);
  // The search closes before a result opens.
  const openCoin = useLatest((coin: OpenedCoin) => {
    onClose();
    onOpenCoin(coin);
  });
  // Goes through openCoin, which already closes the search, so onClose isn't called a second time
  // here.
  const openHeld = useLatest((held: HeldAsset) => openCoin(toOpenedHeld(held)));
  const openEntry = useLatest((item: ActivityItem) => {
    onClose();
    onOpenEntry(item);
  });
  // Transactions stand above the coins and ignore the row limit, since findTransactions already
  // stops at eight.
  return (
    <Modal accessibilityLabel={t('Search')} animationType="fade" onRequestClose={onClose}>
      <View style={[styles.screen, { paddingTop: top, paddingBottom: overlap }]}>
        <View style={styles.head}>
          <TextField
            autoFocus
            value={query}
            onChange={setQuery}
            placeholder={t('Search coins...')}
            right={<Search size={18} />}
            style={styles.field}
          />
          <TextButton
            title={t('Cancel')}
            accessibilityLabel={t('Cancel search')}
            onPress={onClose}
          />
        </View>
        <ScrollView
          {...scrolling}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.results}
        >
          {transactions.length > 0 && (
            <>
              <SectionLabel>{t('Activity')}</SectionLabel>
              <GroupedList inset={12}>
                {transactions.map((item) => (
                  <Contained key={item.hash} name="found transaction" of={item}>
                    <FoundTransaction item={item} onOpen={openEntry} />
                  </Contained>
                ))}
              </GroupedList>
            </>
          )}
          {coinCount > 0 && (
            <GroupedList inset={60} style={styles.coins}>
              {coins.slice(0, count).map((asset) => (
                <FoundCoin key={asset.key} asset={asset} onOpen={openCoin} />
              ))}
              {atFurtherAccounts.slice(0, Math.max(0, count - coins.length)).map((held) => (
                <HeldAssetRow key={held.rowKey} asset={held} onPress={openHeld} />
              ))}
            </GroupedList>
          )}
          {coinCount + transactions.length === 0 && (
            <Text style={styles.nothing}>{t('No coins found.')}</Text>
          )}
        </ScrollView>
      </View>
    </Modal>
  );
}

/**
 * memo compares both props by identity, so a row is skipped only while its asset object and onOpen
 * stay the same.
 */
type FoundProps = {
  readonly asset: AssetBalance;
  readonly onOpen: (coin: OpenedCoin) => void;
};

/** Memoised, so that a typed letter or a new balance doesn't draw all rows again. */
const FoundCoin = memo(({ asset, onOpen }: FoundProps) => (
  <Contained name="coin" of={asset}>
    <CoinRow asset={asset} onPress={() => onOpen({ asset })} />
  </Contained>
));

/**
 * The field's minWidth of 0 lets it shrink, so that "Cancel" keeps its place on narrow screens.
 */
const makeStyles = ({ bg, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: bg },
    head: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.xs,
      paddingTop: space.sm,
      paddingLeft: space.gutter,
      paddingRight: space.xs,
    },
    field: { flex: 1, minWidth: 0 },
    results: { padding: space.gutter, paddingTop: 0 },
    coins: { marginTop: space.lg },
    nothing: { ...TYPE.body, color: muted, textAlign: 'center', padding: space.xxl },
  });
