import { type ReactElement, type ReactNode, type Ref, useEffect, useRef, useState } from 'react';
import { type LayoutChangeEvent, type ScrollView, StyleSheet, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { RefreshScrollView } from '../../platform/RefreshScrollView.tsx';
import { useStyles, useT } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { useNearRows } from '../../ui/use-near-rows.ts';
import type { ScrollEvent } from '../../ui/use-scroll-place.ts';

type Props = {
  readonly head?: ReactNode;
  /** Each row needs a key. Only rows near the visible part are drawn. */
  readonly rows: readonly ReactElement[];
  /** Shown if there are no rows. */
  readonly empty: ReactNode;
  readonly foot?: ReactNode;
  readonly onRefresh?: () => void;
  readonly ref?: Ref<ScrollView>;
  /** The initial scroll position. */
  readonly startY?: number;
  readonly onScroll?: (event: ScrollEvent) => void;
  /** The key of the row to scroll to at first. `onFirstPlaced` gets its position. */
  readonly firstKey?: string | undefined;
  readonly onFirstPlaced?: (y: number) => void;
};

const SPINNER_MS = 1200;
/**
 * The number of rows that are drawn at first, so that the list appears quickly. They fill most of a screen;
 * the others follow a moment later.
 */
const FIRST_ROWS = 3;
/** The minimum height of a note. */
const LOWEST_NOTE = 100;

/** A scrolling list of notes. Pulling it down refreshes it. */
export function NoteScroll(props: Props) {
  const { head, rows, empty, foot, onRefresh, ref, startY = 0, onScroll } = props;
  const { firstKey, onFirstPlaced } = props;
  const firstRow = rows.findIndex(({ key }) => key === firstKey);
  const wasPlaced = useRef(false);
  const styles = useStyles(makeStyles);
  const { gold, bg } = useT();
  const { count, scrolling } = useNearRows(rows.length, {
    first: FIRST_ROWS + Math.max(0, firstRow) + Math.ceil(startY / LOWEST_NOTE),
    step: 3,
  });
  const [isRefreshing, setIsRefreshing] = useState(false);
  // The spinner only confirms the refresh. New notes appear in the list as they arrive.
  useEffect(() => {
    if (!isRefreshing) return;
    const timer = setTimeout(() => setIsRefreshing(false), SPINNER_MS);
    return () => clearTimeout(timer);
  }, [isRefreshing]);

  function refresh(): void {
    setIsRefreshing(true);
    onRefresh?.();
  }

  /** Runs only once, because after that the user scrolls himself. */
  function placeFirst({ nativeEvent }: LayoutChangeEvent): void {
    if (wasPlaced.current) return;
    wasPlaced.current = true;
    onFirstPlaced?.(nativeEvent.layout.y);
  }

  return (
    <RefreshScrollView
      {...scrolling}
      onScroll={(event) => {
        scrolling.onScroll(event);
        onScroll?.(event);
      }}
      ref={ref}
      refreshing={isRefreshing}
      refreshingLabel={t('Loading')}
      onRefresh={onRefresh && refresh}
      tintColor={gold}
      discColor={bg}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.content}
    >
      {head}
      {rows.length === 0 && empty}
      {rows.slice(0, count).map((row, at) => (
        <View
          key={row.key}
          onLayout={at === firstRow ? placeFirst : undefined}
          style={[styles.row, KEPT_APART]}
        >
          {row}
        </View>
      ))}
      {foot}
    </RefreshScrollView>
  );
}

/** CSS containment: a change in one row doesn't cause a new layout of the others. */
const KEPT_APART: object = { contain: 'content' };

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({
    content: { padding: space.gutter, paddingBottom: space.xxl },
    row: { marginBottom: space.md },
  });
