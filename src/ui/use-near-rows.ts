import { useCallback, useEffect, useRef, useState } from 'react';
import type { ScrollViewProps } from 'react-native';

/** Rows are drawn this far beyond the visible part, before the user scrolls there. */
const AHEAD_PX = 5000;

type Counts = {
  /** The number of rows that fill the first screen. */
  readonly first: number;
  /** The number of rows to add at a time. */
  readonly step: number;
};

type Scrolling = Required<
  Pick<ScrollViewProps, 'onScroll' | 'onLayout' | 'onContentSizeChange' | 'scrollEventThrottle'>
>;

/**
 * How many rows of a long list to draw: those up to a few screens beyond the visible part. Rows may have
 * any height, and drawn rows stay. Lists that start at the bottom are supported too.
 */
export function useNearRows(
  all: number,
  { first, step }: Counts,
): {
  readonly count: number;
  readonly scrolling: Scrolling;
} {
  const [count, setCount] = useState(first);
  const place = useRef({ end: 0, contentHeight: 0 });
  const rows = useRef(all);
  rows.current = all;

  const follow = useCallback(
    (change: Partial<typeof place.current>) => {
      Object.assign(place.current, change);
      const { end, contentHeight } = place.current;
      const isMeasured = contentHeight > 0;
      if (!isMeasured || contentHeight - end > AHEAD_PX) return;
      setCount((now) => (now < rows.current ? now + step : now));
    },
    [step],
  );
  // A new row may replace another one without a change of the height, so `onContentSizeChange` isn't called.
  // biome-ignore lint/correctness/useExhaustiveDependencies: also runs when rows are added
  useEffect(() => follow({}), [follow, all]);
  const [scrolling] = useState<Scrolling>(() => ({
    scrollEventThrottle: 50,
    onLayout: ({ nativeEvent: { layout } }) => follow({ end: layout.height }),
    onContentSizeChange: (_width, contentHeight) => follow({ contentHeight }),
    onScroll: ({ nativeEvent: { contentOffset, layoutMeasurement } }) =>
      follow({ end: Math.abs(contentOffset.y) + layoutMeasurement.height }),
  }));
  return { count, scrolling };
}
