import { type ReactNode, useRef } from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type View,
  type ViewStyle,
} from 'react-native';
import type { Running } from '../../platform/animate.ts';
import { MOTION, play, SPRING } from '../motion.ts';
import { TouchRoom } from './TouchRoom.tsx';

type Props = Omit<PressableProps, 'children' | 'hitSlop' | 'style'> & {
  readonly scaleTo?: number;
  /** Also dims the view a little while it is pressed, for rows of a list. */
  readonly dim?: boolean;
  /** How far the touch area extends beyond the view. */
  readonly hitSlop?: number;
  readonly children?: ReactNode;
  readonly style?: StyleProp<ViewStyle>;
};

/** A button that shrinks while it is pressed. */
export function PressableScale({
  scaleTo = 0.97,
  dim = false,
  hitSlop = 0,
  children,
  style,
  onPressIn,
  onPressOut,
  ...rest
}: Props) {
  const view = useRef<View>(null);
  const opacity = Number(StyleSheet.flatten(style)?.opacity ?? 1);
  const isPressed = useRef(false);
  const shrinking = useRef<Running | null>(null);

  function pressIn(event: GestureResponderEvent): void {
    onPressIn?.(event);
    isPressed.current = true;
    if (shrinking.current) return;
    shrinking.current = play(view.current, [{ scale: 1 }, { scale: scaleTo }], SPRING.press);
    if (dim) play(view.current, [{ opacity }, { opacity: opacity * 0.9 }], DIMMING);
  }

  async function pressOut(event: GestureResponderEvent): Promise<void> {
    onPressOut?.(event);
    isPressed.current = false;
    // After a quick tap, the shrinking animation still finishes before the view grows back. Otherwise it
    // would not be visible.
    await shrinking.current?.finished;
    if (isPressed.current || !shrinking.current) return;
    shrinking.current = null;
    play(view.current, [{ scale: scaleTo }, { scale: 1 }], SPRING.settle);
    if (dim) play(view.current, [{ opacity: opacity * 0.9 }, { opacity }], DIMMING);
  }

  return (
    <Pressable
      ref={view}
      {...rest}
      onPressIn={pressIn}
      onPressOut={pressOut}
      style={[style, { opacity }]}
    >
      {hitSlop > 0 && <TouchRoom x={hitSlop} y={hitSlop} />}
      {children}
    </Pressable>
  );
}

const DIMMING = { durationMs: MOTION.DUR.fast, easing: MOTION.EASE_OUT_QUAD };
