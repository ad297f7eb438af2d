import { useCallback, useRef, useState } from 'react';
import type { ScrollViewProps } from 'react-native';

/** What fills the first screen, and how much follows at a time. */
const FIRST_COUNT = 5;
const STEP = 3;
/** So far below the view rows are drawn ahead of the finger. */
const AHEAD_PX = 5000;

type Scrolling = Required<
  Pick<ScrollViewProps, 'onScroll' | 'onLayout' | 'onContentSizeChange' | 'scrollEventThrottle'>
>;

/**
 * How many rows of a long list to draw, whatever their heights: those down to a few screens below the view.
 * What has been drawn stays.
 */
export function useNearRows(all: number): {
  readonly count: number;
  readonly scrolling: Scrolling;
} {
  const [count, setCount] = useState(FIRST_COUNT);
  const place = useRef({ end: 0, contentHeight: 0 });
  const rows = useRef(all);
  rows.current = all;

  const follow = useCallback((change: Partial<typeof place.current>) => {
    Object.assign(place.current, change);
    const { end, contentHeight } = place.current;
    if (contentHeight - end > AHEAD_PX) return;
    setCount((now) => (now < rows.current ? now + STEP : now));
  }, []);
  const [scrolling] = useState<Scrolling>(() => ({
    scrollEventThrottle: 50,
    onLayout: ({ nativeEvent: { layout } }) => follow({ end: layout.height }),
    onContentSizeChange: (_width, contentHeight) => follow({ contentHeight }),
    onScroll: ({ nativeEvent: { contentOffset, layoutMeasurement } }) =>
      follow({ end: contentOffset.y + layoutMeasurement.height }),
  }));
  return { count, scrolling };
}
