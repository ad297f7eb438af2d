/*
 * Moves its children down with a finger and turns a long enough drag into a call of `onClose`. The
 * pan responder claims a touch only once it moves mainly downwards, and each further move writes
 * the distance into one animated value that shifts the layer. A short or interrupted drag brings
 * that value back to 0.
 */
import { type ReactNode, useMemo, useRef } from 'react';
import { Animated, PanResponder, StyleSheet } from 'react-native';
import { isMotionReduced } from '../../platform/animate.ts';
import { isInScrolledList } from '../../platform/scrolled-list.ts';

const DRAG_FROM_PX = 8;
const CLOSE_FROM_PX = 90;

type Props = {
  /** Without it, the sheet can't be dragged. */
  readonly onClose: (() => void) | undefined;
  readonly children?: ReactNode;
};

/** A layer that follows a finger downwards. If it is dragged far enough, it calls `onClose`. */
export function SheetDragToClose({ onClose, children }: Props) {
  // The pan responder is created once, so its handlers read the latest `onClose` through this ref.
  const close = useRef(onClose);
  close.current = onClose;
  const distance = useRef(new Animated.Value(0)).current;

  const { panHandlers } = useMemo(() => {
    const springBack = () => {
      if (isMotionReduced()) distance.setValue(0);
      else Animated.spring(distance, SPRING_BACK).start();
    };
    return PanResponder.create({
      onMoveShouldSetPanResponder: (event, { dx, dy }) =>
        close.current !== undefined &&
        dy > DRAG_FROM_PX &&
        dy > Math.abs(dx) &&
        !isInScrolledList(event),
      onPanResponderMove: (_, { dy }) => distance.setValue(Math.max(0, dy)),
      // A distance of exactly 90 still springs back, 91 closes.
      onPanResponderRelease: (_, { dy }) => (dy > CLOSE_FROM_PX ? close.current?.() : springBack()),
      onPanResponderTerminate: springBack,
    });
  }, [distance]);

  return (
    <Animated.View
      {...panHandlers}
      pointerEvents="box-none"
      style={[styles.layer, { transform: [{ translateY: distance }] }]}
    >
      {children}
    </Animated.View>
  );
}

const SPRING_BACK = { toValue: 0, speed: 30, bounciness: 5, useNativeDriver: false };

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end' },
});
