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

/** Durations in milliseconds, and curves in the form that `play` and `animate` take as `easing`. */
export const MOTION = {
  EASE_OUT: sampleCurve((x) => 1 - (1 - x) ** 3),
  EASE_OUT_QUAD: sampleCurve((x) => 1 - (1 - x) ** 2),
  EASE_IN_OUT_QUAD: sampleCurve((x) => (x < 0.5 ? 2 * x ** 2 : 1 - 2 * (1 - x) ** 2)),
  DUR: { fast: 140, base: 200, slow: 260 },
} as const;

/** What gives way under a finger, and what comes back or slides to its new place. */
export const SPRING = {
  press: spring({ stiffness: 937, damping: 57 }),
  settle: spring({ stiffness: 724, damping: 43 }),
} as const;

/**
 * Moves a view through the frames. Where the system asks for less motion the last frame stands at
 * once, and a loop doesn't start.
 */
export function play(view: View | null, frames: readonly Frame[], timing: Timing): Running {
  if (!isMotionReduced()) return animate(view, frames, timing);
  return timing.loops ? STILL : animate(view, frames.slice(-1), { durationMs: 0 });
}

/**
 * Sweeps the view that gets this ref from `travel` left of its place to `travel` right of it, without
 * end. With reduced motion it stays where its style puts it.
 */
export function useShimmer(travel: number) {
  const band = useRef<View>(null);
  const isReduced = useReducedMotion();

  useEffect(() => {
    if (isReduced) return;
    const sweep = [
      { translateX: -travel, opacity: 1 },
      { translateX: travel / 2, opacity: 1, offset: 0.75 },
      // It would vanish in plain sight at the end of its way.
      { translateX: travel, opacity: 0 },
    ];
    return animate(band.current, sweep, { durationMs: 1200, easing: 'linear', loops: true }).cancel;
  }, [travel, isReduced]);
  return band;
}

function sampleCurve(curve: (x: number) => number): string {
  const steps = 32;
  const points = Array.from({ length: steps + 1 }, (_, at) => curve(at / steps).toFixed(4));
  return `linear(${points.join(', ')})`;
}
