import { useCallback, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';
import { createRouteStates } from './route-states.ts';

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

const placeOf = createRouteStates(0);

/** For a scroll view whose screen another one may cover: on the way back it is where it was. */
export function useScrollPlace(route: object) {
  const place = placeOf(route);
  const ref = useCallback(
    (scroller: ScrollView | null) => {
      if (place.get() > 0) scroller?.scrollTo({ y: place.get(), animated: false });
    },
    [place],
  );
  const onScroll = (event: ScrollEvent) => place.set(event.nativeEvent.contentOffset.y);
  return { ref, onScroll, scrollEventThrottle: 100 };
}

/** Rows are drawn so many at a time, and as many beyond the screen. */
const STEP = 40;

/**
 * The same for a list of any length: `count` rows are enough until the user comes near their end. No row
 * may be lower than `rowPx`.
 */
export function useLongList(route: object, rowPx: number) {
  const { onScroll, ...scrolling } = useScrollPlace(route);
  const countFor = (y: number) => STEP * (2 + Math.floor(y / rowPx / STEP));
  const [count, setCount] = useState(() => countFor(placeOf(route).get()));
  const follow = (event: ScrollEvent) => {
    onScroll(event);
    setCount((now) => Math.max(now, countFor(event.nativeEvent.contentOffset.y)));
  };
  return { count, scrolling: { ...scrolling, onScroll: follow } };
}
