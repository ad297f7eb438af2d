import { useCallback, useEffect, useRef, useState } from 'react';
import type { ScrollViewProps } from 'react-native';

/** So far past the view rows are drawn ahead of the finger. */
const AHEAD_PX = 5000;

type Counts = {
  /** What fills the first screen. */
  readonly first: number;
  /** How many follow at a time. */
  readonly step: number;
};

type Scrolling = Required<
  Pick<ScrollViewProps, 'onScroll' | 'onLayout' | 'onContentSizeChange' | 'scrollEventThrottle'>
>;

/**
 * How many rows of a long list to draw, whatever their heights: those up to a few screens past the view.
 * What has been drawn stays. A list that begins at its end scrolls the other way.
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
  // A new row that pushes another one out may leave the height as it was.
  // biome-ignore lint/correctness/useExhaustiveDependencies: follows what comes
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
