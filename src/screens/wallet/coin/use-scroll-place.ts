import { useCallback } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { createRouteStates } from './route-states.ts';

type Scroller = {
  scrollTo(place: { readonly y: number; readonly animated: boolean }): void;
};

const placeOf = createRouteStates(0);

/** For a scroll view whose screen another one may cover: on the way back it is where it was. */
export function useScrollPlace(route: object) {
  const place = placeOf(route);
  const ref = useCallback(
    (scroller: Scroller | null) => {
      if (place.get() > 0) scroller?.scrollTo({ y: place.get(), animated: false });
    },
    [place],
  );
  const onScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) =>
    place.set(event.nativeEvent.contentOffset.y);
  return { ref, onScroll, scrollEventThrottle: 100 };
}
