import { useSyncExternalStore } from 'react';
import type { View } from 'react-native';

/**
 * The properties that an animation can change. The browser animates all of them without the script thread.
 */
export type Frame = {
  readonly opacity?: number;
  readonly translateX?: number;
  readonly translateY?: number;
  readonly scale?: number;
  readonly scaleX?: number;
  readonly scaleY?: number;
  readonly rotateDeg?: number;
  /** When this frame is reached, from 0 to 1. By default the frames are spread evenly. */
  readonly offset?: number;
  /** The timing function up to the next frame. */
  readonly easing?: string;
};

export type Timing = {
  readonly durationMs: number;
  readonly delayMs?: number;
  /** A CSS timing function, for example one made by `spring`. */
  readonly easing?: string;
  /** Repeats until it is cancelled. */
  readonly loops?: boolean;
  /** Every second run is reversed. */
  readonly alternates?: boolean;
};

export type Running = {
  /** Resolves when the animation has ended or was cancelled; immediately if animations are off. */
  readonly finished: Promise<void>;
  cancel(): void;
  /** Pauses the animation in its current position. */
  hold(): void;
};

/**
 * Animates a view. It stays in the last frame, whose values are also set as its style at the start, so that
 * the result is the same without animations or after another render.
 */
export function animate(view: View | null, frames: readonly Frame[], timing: Timing): Running {
  const element = view as unknown as HTMLElement | null;
  const last = frames.at(-1);
  if (!element?.style || !last) return STILL;
  const before = { opacity: element.style.opacity, transform: element.style.transform };
  if (!timing.loops) Object.assign(element.style, toStyle(last));
  if (typeof element.animate !== 'function') return STILL;

  const animation = element.animate(frames.map(toKeyframe), {
    duration: timing.durationMs,
    delay: timing.delayMs ?? 0,
    easing: timing.easing ?? 'ease',
    iterations: timing.loops ? Number.POSITIVE_INFINITY : 1,
    direction: timing.alternates ? 'alternate' : 'normal',
    fill: 'backwards',
  });
  return {
    finished: animation.finished.then(
      () => {},
      () => {},
    ),
    cancel() {
      animation.cancel();
      if (timing.loops) Object.assign(element.style, before);
    },
    hold: () => animation.pause(),
  };
}

/** Returned when nothing is animated. */
export const STILL: Running = { finished: Promise.resolve(), cancel() {}, hold() {} };

/** Safari 17.0 and 17.1 can't draw a curve through many points. */
const canDrawSpring =
  typeof CSS !== 'undefined' && CSS.supports('transition-timing-function', 'linear(0, 1)');

/** A single curve for all springs: fast at first, and slightly too far near the end. */
const LIKE_A_SPRING = 'cubic-bezier(0.31, 0.77, 0.06, 1.09)';

/** A damped spring from 0 to 1, converted to a CSS timing function, with its duration. */
export function spring({ stiffness = 100, damping = 10, mass = 1 } = {}): {
  easing: string;
  durationMs: number;
} {
  const frequency = Math.sqrt(stiffness / mass);
  const ratio = damping / (2 * Math.sqrt(stiffness * mass));
  const positionAt = (sec: number): number => {
    if (ratio >= 1) return 1 - Math.exp(-frequency * sec) * (1 + frequency * sec);
    const damped = frequency * Math.sqrt(1 - ratio * ratio);
    const swing = Math.cos(damped * sec) + ((ratio * frequency) / damped) * Math.sin(damped * sec);
    return 1 - Math.exp(-ratio * frequency * sec) * swing;
  };
  const restSec = Math.min(5, 7 / (Math.min(ratio, 1) * frequency));
  const durationMs = Math.round(restSec * 1000);
  if (!canDrawSpring) return { easing: LIKE_A_SPRING, durationMs };
  const steps = 40;
  const points = Array.from({ length: steps + 1 }, (_, at) =>
    at === steps ? '1' : positionAt((at / steps) * restSec).toFixed(4),
  );
  return { easing: `linear(${points.join(', ')})`, durationMs };
}

const motionQuery =
  typeof matchMedia === 'function' ? matchMedia('(prefers-reduced-motion: reduce)') : null;

/** Whether the user has asked the system for reduced motion. */
export const isMotionReduced = (): boolean => motionQuery?.matches ?? false;

export const useReducedMotion = (): boolean =>
  useSyncExternalStore((listener) => {
    motionQuery?.addEventListener('change', listener);
    return () => motionQuery?.removeEventListener('change', listener);
  }, isMotionReduced);

function toKeyframe(frame: Frame): Keyframe {
  const { offset, easing } = frame;
  return { ...toStyle(frame), ...(offset !== undefined && { offset }), ...(easing && { easing }) };
}

function toStyle(frame: Frame): { opacity?: string; transform?: string } {
  const moves = [
    frame.translateX !== undefined && `translateX(${frame.translateX}px)`,
    frame.translateY !== undefined && `translateY(${frame.translateY}px)`,
    frame.scale !== undefined && `scale(${frame.scale})`,
    frame.scaleX !== undefined && `scaleX(${frame.scaleX})`,
    frame.scaleY !== undefined && `scaleY(${frame.scaleY})`,
    frame.rotateDeg !== undefined && `rotate(${frame.rotateDeg}deg)`,
  ].filter(Boolean);
  return {
    ...(frame.opacity !== undefined && { opacity: String(frame.opacity) }),
    ...(moves.length > 0 && { transform: moves.join(' ') }),
  };
}
