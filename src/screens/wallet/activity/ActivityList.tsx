/*
 * Draws a long history inside a pull-to-refresh scroll view, but mounts just the rows near the
 * visible part. Two empty views stand in for the rows above and below, so the content keeps its
 * full height and the scroll position stays right. That arithmetic needs rows of equal height: the
 * first mounted row reports its height, which feeds both the spacers and the choice of rows.
 * Payments that the explorers don't list yet come before the card and are not part of this
 * calculation.
 */
import { memo, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { RefreshScrollView } from '../../../platform/RefreshScrollView.tsx';
import { GlassCard } from '../../../ui/components/GlassCard.tsx';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import type { ActivityState } from '../../../wallet/activity/activity.ts';
import type { ActivityItem } from '../../../wallet/activity/activity-item.ts';
import { useRowsNear } from '../coin/use-rows-near.ts';
import { ActivityRow } from './ActivityRow.tsx';
import { UnderWay } from './UnderWay.tsx';

type Props = {
  readonly route: object;
  /** The address to which this history belongs. */
  readonly address: string;
  readonly activity: ActivityState;
  readonly onOpen: (item: ActivityItem) => void;
  readonly refreshing: boolean;
  readonly onRefresh: () => void;
};

export function ActivityList({ route, address, activity, onOpen, refreshing, onRefresh }: Props) {
  const { items } = activity;
  const styles = useStyles(makeStyles);
  const { bg, gold } = useT();
  const { rowPx, measure } = useRowHeight();
  const { rows, scrolling } = useRowsNear(route, rowPx);
  // The range can reach past the end of a short list, so the difference is kept from going below
  // zero. With 100 items, rows 20 to 40 and 84 px a row, the spacers are 1680 and 5040 px; with
  // the 20 drawn rows that makes 8400 px, the height of all 100.
  const undrawn = Math.max(0, items.length - rows.end);
  return (
    <RefreshScrollView
      {...scrolling}
      refreshing={refreshing}
      refreshingLabel={t('Loading')}
      onRefresh={onRefresh}
      tintColor={gold}
      discColor={bg}
      contentContainerStyle={styles.content}
    >
      <UnderWay address={address} activity={activity} />
      <GlassCard style={styles.card}>
        <View style={{ height: Math.min(rows.first, items.length) * rowPx }} />
        {items.slice(rows.first, rows.end).map((item, at) => (
          <Slot
            key={item.hash}
            item={item}
            isLast={item === items.at(-1)}
            onOpen={onOpen}
            onLayout={at === 0 ? measure : undefined}
          />
        ))}
        <View style={{ height: undrawn * rowPx }} />
      </GlassCard>
    </RefreshScrollView>
  );
}

/** Enough for an amount in two lines. */
const LOWEST_ROW_PX = 84;

/** The measured height of a row, which grows with the system's font size. All rows have the same height. */
let lastRowPx = LOWEST_ROW_PX;

/**
 * Starts from the height last measured by any list, so a list that is opened again doesn't begin
 * with the estimate.
 */
function useRowHeight() {
  const [rowPx, setRowPx] = useState(lastRowPx);
  // Kept in state to have one identity for the life of the list: a new function on each render
  // would defeat the memo of the row that receives it. The outer arrow is React's initialiser, the
  // inner one the handler. A reported height of 0 leaves the previous height in place, since the
  // spacers would otherwise collapse.
  const [measure] = useState(() => ({ nativeEvent }: LayoutChangeEvent) => {
    lastRowPx = nativeEvent.layout.height || lastRowPx;
    setRowPx(lastRowPx);
  });
  return { rowPx, measure };
}

/**
 * Except for the item, these props change for few rows: isLast when the end of the list moves,
 * onLayout when another row becomes the first one drawn.
 */
type SlotProps = Pick<Props, 'onOpen'> & {
  readonly item: ActivityItem;
  readonly isLast: boolean;
  readonly onLayout: ((event: LayoutChangeEvent) => void) | undefined;
};

/** Memoised, so that new entries don't render the others again. */
const Slot = memo(({ item, isLast, onOpen, onLayout }: SlotProps) => {
  const styles = useStyles(makeStyles);
  return (
    <View onLayout={onLayout} style={styles.slot}>
      <ActivityRow r={item} onOpen={onOpen} />
      <View style={[styles.line, isLast && styles.end]} />
    </View>
  );
});

const makeStyles = ({ line, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { paddingHorizontal: space.gutter, paddingBottom: space.xl },
    card: { overflow: 'hidden' },
    slot: { minHeight: LOWEST_ROW_PX, overflow: 'hidden' },
    line: { height: 1, marginLeft: 60, backgroundColor: line },
    // The last row's line is transparent instead of absent, so that all rows have the same height.
    end: { backgroundColor: 'transparent' },
  });
