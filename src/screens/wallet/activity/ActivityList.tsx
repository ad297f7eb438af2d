import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { RefreshScrollView } from '../../../platform/RefreshScrollView.tsx';
import { GlassCard } from '../../../ui/components/GlassCard.tsx';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import type { ActivityItem } from '../../../wallet/activity/activity-item.ts';
import { useRowsNear } from '../coin/use-rows-near.ts';
import { ActivityRow } from './ActivityRow.tsx';

type Props = {
  readonly route: object;
  readonly items: readonly ActivityItem[];
  readonly onOpen: (item: ActivityItem) => void;
  readonly refreshing: boolean;
  readonly onRefresh: () => void;
};

export function ActivityList({ route, items, onOpen, refreshing, onRefresh }: Props) {
  const styles = useStyles(makeStyles);
  const { bg, gold } = useT();
  const { rows, scrolling } = useRowsNear(route, ROW_PX);
  const undrawn = Math.max(0, items.length - rows.end);
  return (
    <RefreshScrollView
      {...scrolling}
      refreshing={refreshing}
      onRefresh={onRefresh}
      tintColor={gold}
      discColor={bg}
      contentContainerStyle={styles.content}
    >
      <GlassCard style={styles.card}>
        <View style={{ height: Math.min(rows.first, items.length) * ROW_PX }} />
        {items.slice(rows.first, rows.end).map((item) => (
          <Slot key={item.hash} item={item} onOpen={onOpen} />
        ))}
        <View style={{ height: undrawn * ROW_PX }} />
      </GlassCard>
    </RefreshScrollView>
  );
}

/** Room for an amount in two lines. */
const ROW_PX = 84;

/** Entries that arrive among the others draw themselves only. */
const Slot = memo(({ item, onOpen }: Pick<Props, 'onOpen'> & { readonly item: ActivityItem }) => {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.slot}>
      <ActivityRow r={item} onOpen={onOpen} />
      <View style={styles.line} />
    </View>
  );
});

const makeStyles = ({ line, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { paddingBottom: space.xl },
    card: { overflow: 'hidden' },
    slot: { height: ROW_PX, overflow: 'hidden' },
    line: { height: 1, marginLeft: 60, backgroundColor: line },
  });
