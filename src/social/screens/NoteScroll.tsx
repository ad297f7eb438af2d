import { type ReactElement, type ReactNode, type Ref, useEffect, useRef, useState } from 'react';
import { type LayoutChangeEvent, type ScrollView, StyleSheet, View } from 'react-native';
import { RefreshScrollView } from '../../platform/RefreshScrollView.tsx';
import { useStyles, useT } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { useNearRows } from '../../ui/use-near-rows.ts';
import type { ScrollEvent } from '../../ui/use-scroll-place.ts';

type Props = {
  readonly head?: ReactNode;
  /** Each with a key. Only those near the view are drawn. */
  readonly rows: readonly ReactElement[];
  /** In place of rows where there are none. */
  readonly empty: ReactNode;
  readonly foot?: ReactNode;
  readonly onRefresh?: () => void;
  readonly ref?: Ref<ScrollView>;
  /** How far down it begins. */
  readonly startY?: number;
  readonly onScroll?: (event: ScrollEvent) => void;
  /** The key of the row at which the user looks first, and who hears how far down it stands. */
  readonly firstKey?: string | undefined;
  readonly onFirstPlaced?: (y: number) => void;
};

const SPINNER_MS = 1200;
/** They fill most of a screen; the next ones come a moment later, and the list is there at once. */
const FIRST_ROWS = 3;
/** No note is lower. */
const LOWEST_NOTE = 100;

/** A column of notes that can be pulled to ask the relays again. */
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
  // What comes goes straight into the list: the spinner only says that it was asked for.
  useEffect(() => {
    if (!isRefreshing) return;
    const timer = setTimeout(() => setIsRefreshing(false), SPINNER_MS);
    return () => clearTimeout(timer);
  }, [isRefreshing]);

  function refresh(): void {
    setIsRefreshing(true);
    onRefresh?.();
  }

  /** Once: then the user scrolls. */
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

/** What changes in one row is none of the others' business, nor of what scrolls. */
const KEPT_APART: object = { contain: 'content' };

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({
    content: { padding: space.gutter, paddingBottom: space.xxl },
    row: { marginBottom: space.md },
  });
