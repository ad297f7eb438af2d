import type { Frame } from '../../platform/animate.ts';

type Curve = (x: number) => number;

/** A keyframe: its position, its value, and the curve that leads to it. */
export type Stop = readonly [at: number, value: number, curve?: Curve];

const linear: Curve = (x) => x;
export const smooth: Curve = (x) => x * x * (3 - 2 * x);
export const outQuad: Curve = (x) => 1 - (1 - x) ** 2;
export const inOutQuad: Curve = (x) => (x < 0.5 ? 2 * x ** 2 : 1 - 2 * (1 - x) ** 2);

/** CSS timing functions for whole animations. The cubic and quadratic ones are exact. */
export const EASE = {
  default: 'ease-in-out',
  outQuart: 'cubic-bezier(0.25, 1, 0.5, 1)',
  inQuad: 'cubic-bezier(0.3333, 0, 0.6667, 0.3333)',
  inCubic: 'cubic-bezier(0.3333, 0, 0.6667, 0)',
  inOutSine: 'cubic-bezier(0.37, 0, 0.63, 1)',
  breath: 'cubic-bezier(0.35, 0, 0.25, 1)',
} as const;

/** The value at a position between keyframes. */
export function valueAt(at: number, stops: readonly Stop[]): number {
  const next = stops.findIndex(([place]) => place >= at);
  const to = stops[next] ?? stops.at(-1);
  const from = stops[next - 1] ?? to;
  if (!from || !to) return 0;
  const [start, first] = from;
  const [end, last, curve = linear] = to;
  return end === start ? last : first + (last - first) * curve((at - start) / (end - start));
}

/**
 * Samples frames at equal steps from 0 to `end`, for animations with several curves or unevenly spaced
 * keyframes.
 */
export const sampleFrames = (
  end: number,
  steps: number,
  frameAt: (at: number) => Frame,
): readonly Frame[] =>
  Array.from({ length: steps + 1 }, (_, step) => frameAt((end * step) / steps));
