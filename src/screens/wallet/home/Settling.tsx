/*
 * Wraps the content below the loading placeholders and slides it upwards when these go away, so
 * that it doesn't jump.
 */
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { MOTION, play } from '../../../ui/motion.ts';

type Props = { readonly hasSkeletons: boolean; readonly children: ReactNode };

/** Lets the wallets, and all below them, glide into the place that the skeletons leave. */
export function Settling({ hasSkeletons, children }: Props) {
  const content = useRef<View>(null);
  const hadSkeletons = useRef(hasSkeletons);
  useLayoutEffect(() => {
    // Only the change from skeletons to none plays the motion. Content that is mounted without
    // skeletons appears in place.
    if (hadSkeletons.current && !hasSkeletons) {
      // Three skeleton rows of 61 make 183: the content starts that far down and ends at 0.
      const from = { translateY: SKELETON_WIDTHS.length * ROW_HEIGHT };
      const timing = { durationMs: MOTION.DUR.slow, easing: MOTION.EASE_OUT };
      play(content.current, [from, { translateY: 0 }], timing);
    }
    hadSkeletons.current = hasSkeletons;
  }, [hasSkeletons]);
  return <View ref={content}>{children}</View>;
}

export const SKELETON_WIDTHS = [92, 110, 80];
const ROW_HEIGHT = 61;
