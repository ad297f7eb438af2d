import { useCallback } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';
import { createRouteStates } from '../core/route-states.ts';

export type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

const placeOf = createRouteStates(0);

/**
 * Restores the scroll position when the user returns to a screen. The position is stored with `owner`, for
 * example a route.
 */
export function useScrollPlace(owner: object) {
  const place = placeOf(owner);
  const ref = useCallback(
    (scroller: ScrollView | null) => {
      if (place.get() > 0) scroller?.scrollTo({ y: place.get(), animated: false });
    },
    [place],
  );
  const onScroll = (event: ScrollEvent) => place.set(event.nativeEvent.contentOffset.y);
  return { startY: place.get(), scrolling: { ref, onScroll, scrollEventThrottle: 100 } };
}
