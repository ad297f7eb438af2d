/*
 * Shows the activity of one address from a store outside React, and asks that store to load. Loads
 * start when the tab opens, when the network returns, when a payment has landed, and by the button
 * or the pull gesture; their results arrive through the subscription and not as return values.
 * From the state the tab chooses between the list, a loading text, an empty card and a card for
 * unreachable explorers. Payments still under way are shown in all of these cases.
 */
import { useEffect, useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { EmptyCard } from '../../../ui/components/EmptyCard.tsx';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { HistoryGlyph } from '../../../ui/icons/glyphs.tsx';
import { Refresh, Warning } from '../../../ui/icons/icons.tsx';
import { useOnline } from '../../../ui/need-network.ts';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { useReconnects } from '../../../ui/use-reconnects.ts';
import {
  type ActivityState,
  fetchActivity,
  getActivity,
  readActivityOf,
  subscribeActivity,
} from '../../../wallet/activity/activity.ts';
import type { ActivityItem } from '../../../wallet/activity/activity-item.ts';
import { EVM_CHAIN_IDS } from '../../../wallet/assets.ts';
import { alsoReadAgain } from '../../../wallet/balances.ts';
import { usePullRefresh } from '../../../wallet/hooks.ts';
import { ActivityList } from './ActivityList.tsx';
import { UnderWay } from './UnderWay.tsx';

type Props = {
  /** The list keeps its scroll position with this route. */
  readonly route: object;
  /** The user's default EVM address. */
  readonly address: string;
  readonly onOpenDetail: (item: ActivityItem) => void;
};

/** Routes that have been open before: returning to one doesn't reload fresh data. */
const seen = new WeakSet<object>();

/** The history of the user's EVM address on all chains. */
export function ActivityTab({ route, address, onOpenDetail }: Props) {
  const styles = useStyles(makeStyles);
  // React compares snapshots by identity, so getActivity must return the same object until the
  // state changes; a new object on each call would render without end.
  const state = useSyncExternalStore(subscribeActivity, () => getActivity(address));
  const reconnects = useReconnects();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a failed load is repeated when the network is back
  useEffect(() => {
    // The first opening always loads, because the user may have just paid.
    void fetchActivity(address, !seen.has(route));
    // Must follow the fetch, which passes true just for a route that isn't in the set yet. The set
    // knows routes and not addresses: a reconnect or another address on the same route passes
    // false. Being weak, it doesn't keep closed routes in memory.
    seen.add(route);
  }, [route, address, reconnects]);
  // Reloads when one of the user's payments has landed.
  useEffect(() => alsoReadAgain(async (assetKeys) => void readActivityOf(assetKeys)), []);
  // The button and the pull gesture share this function. It passes true, as the first opening
  // does.
  const { refreshing, refresh } = usePullRefresh(() => fetchActivity(address, true));
  const { items, loadedAt } = state;
  // Offline, it would take most of a minute until the explorers' requests fail.
  const isHopeless = !useOnline() && items.length === 0 && loadedAt === null;
  // Takes precedence over the items: if it is true, the card for unreachable explorers replaces
  // the list and the note above stays empty.
  const isMissing = isHopeless || isUnavailable(state);
  return (
    <View style={styles.screen}>
      <View style={styles.head}>
        <Text style={styles.note}>{isMissing ? '' : describeList(state)}</Text>
        <RefreshButton onPress={refresh} />
      </View>
      {items.length > 0 && !isMissing ? (
        <ActivityList
          route={route}
          address={address}
          activity={state}
          onOpen={onOpenDetail}
          refreshing={refreshing}
          onRefresh={refresh}
        />
      ) : (
        <View style={styles.nothing}>
          <UnderWay
            address={address}
            activity={state}
            otherwise={!isMissing && <Nothing state={state} />}
          />
          {isMissing && <Unavailable />}
        </View>
      )}
    </View>
  );
}

/**
 * A load in progress may still succeed, so failures count after it has ended. One chain that
 * answered is enough to make the activity available, even if its history is empty.
 */
const isUnavailable = ({ isLoading, failedChains }: ActivityState): boolean =>
  !isLoading && failedChains.length >= EVM_CHAIN_IDS.length;

/**
 * Chooses the note beside the refresh button. Loading comes first, because the failed chains
 * aren't final until then. For example, 3 items and 2 failed chains give “History for 2 chains
 * could not load.”
 */
function describeList(state: ActivityState): string {
  const { isLoading, items, failedChains } = state;
  // While nothing has arrived, the middle of the screen says that the activity is loading.
  if (isLoading) return items.length === 0 ? '' : t('Loading activity…');
  // With an empty list the failures are not counted, and the general note below is chosen.
  const count = items.length === 0 ? 0 : failedChains.length;
  if (count === 0) return t('EVM chains only. Other coins list their payments on their own page.');
  // Singular and plural are two whole sentences, so that each can be translated on its own.
  return count === 1
    ? t('History for {count} chain could not load.', { count })
    : t('History for {count} chains could not load.', { count });
}

/**
 * Works without the pull gesture, which exists just while the list is shown: the empty, loading
 * and unavailable views have no scroll view.
 */
function RefreshButton({ onPress }: { readonly onPress: () => void }) {
  const styles = useStyles(makeStyles);
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={t('Refresh activity')}
      onPress={onPress}
      style={styles.refresh}
    >
      <Refresh size={16} />
      <Text style={styles.refreshText}>{t('Refresh')}</Text>
    </PressableScale>
  );
}

function Unavailable() {
  const { amber } = useT();
  return (
    <EmptyCard
      icon={<Warning size={26} color={amber} />}
      title={t('Activity unavailable')}
      hint={t('Could not reach any chain explorer. Check your connection and refresh.')}
    />
  );
}

/**
 * Fills the screen when there are neither items nor payments under way. It distinguishes a history
 * that is still loading from one that is empty, so that “No activity yet” doesn't appear too
 * early.
 */
function Nothing({ state }: { readonly state: ActivityState }) {
  const styles = useStyles(makeStyles);
  if (state.isLoading) {
    return <Text style={styles.loading}>{t('Loading activity…')}</Text>;
  }
  return (
    <EmptyCard
      icon={<HistoryGlyph size={26} />}
      title={t('No activity yet')}
      hint={t('Your sends, swaps, and receives will show up here.')}
    />
  );
}

const makeStyles = ({ muted, goldText, space }: ThemeTokens) =>
  StyleSheet.create({
    screen: { flex: 1 },
    head: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.md,
      minHeight: 48,
      paddingHorizontal: space.gutter,
    },
    nothing: { paddingHorizontal: space.gutter },
    note: { ...TYPE.secondary, color: muted, flex: 1 },
    refresh: { flexDirection: 'row', alignItems: 'center', gap: space.sm, minHeight: 44 },
    refreshText: { ...TYPE.bodyEmphasis, color: goldText },
    loading: { ...TYPE.body, color: muted, textAlign: 'center', padding: space.xxl },
  });
