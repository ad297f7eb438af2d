import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import {
  animate,
  type Frame,
  isMotionReduced,
  type Running,
  STILL,
  spring,
  type Timing,
  useReducedMotion,
} from '../platform/animate.ts';

/**
 * Durations in milliseconds, and curves for the `easing` of `play` and `animate`. The first two are exactly
 * 1 - (1 - x)³ and 1 - (1 - x)².
 */
export const MOTION = {
  EASE_OUT: 'cubic-bezier(0.3333, 1, 0.6667, 1)',
  EASE_OUT_QUAD: 'cubic-bezier(0.3333, 0.6667, 0.6667, 1)',
  EASE_IN_OUT_QUAD: 'cubic-bezier(0.455, 0.03, 0.515, 0.955)',
  DUR: { fast: 140, base: 200, slow: 260 },
} as const;

/** `press` is for a view that shrinks under a finger, `settle` for a view that moves to its final place. */
export const SPRING = {
  press: spring({ stiffness: 937, damping: 57 }),
  settle: spring({ stiffness: 724, damping: 43 }),
} as const;

/**
 * Animates a view. If the system asks for reduced motion, the last frame is shown at once, and loops don't
 * start.
 */
export function play(view: View | null, frames: readonly Frame[], timing: Timing): Running {
  if (!isMotionReduced()) return animate(view, frames, timing);
  return timing.loops ? STILL : animate(view, frames.slice(-1), { durationMs: 0 });
}

/**
 * Returns a ref. Its view moves in a loop from `travel` pixels left of its place to `travel` pixels right
 * of it. With reduced motion, the view doesn't move.
 */
export function useShimmer(travel: number) {
  const band = useRef<View>(null);
  const isReduced = useReducedMotion();

  useEffect(() => {
    if (isReduced) return;
    const sweep = [
      { translateX: -travel, opacity: 1 },
      { translateX: travel / 2, opacity: 1, offset: 0.75 },
      // Fades out, because the band would otherwise disappear suddenly at the end.
      { translateX: travel, opacity: 0 },
    ];
    return animate(band.current, sweep, { durationMs: 1200, easing: 'linear', loops: true }).cancel;
  }, [travel, isReduced]);
  return band;
}
