import { useSyncExternalStore } from 'react';
import type { View } from 'react-native';

/** What an animation may change: all of it runs beside the app's scripts. */
export type Frame = {
  readonly opacity?: number;
  readonly translateX?: number;
  readonly translateY?: number;
  readonly scale?: number;
  readonly scaleX?: number;
  readonly scaleY?: number;
  readonly rotateDeg?: number;
  /** When the frame is reached, from 0 to 1; evenly spread by default. */
  readonly offset?: number;
  /** The way to the next frame. */
  readonly easing?: string;
};

export type Timing = {
  readonly durationMs: number;
  readonly delayMs?: number;
  /** A CSS timing function; `spring` makes one. */
  readonly easing?: string;
  /** Runs until it is cancelled. */
  readonly loops?: boolean;
  /** Every second run goes backwards. */
  readonly alternates?: boolean;
};

export type Running = {
  /** Settles at the end, at once where nothing moves, and also when the animation is cancelled. */
  readonly finished: Promise<void>;
  cancel(): void;
  /** Stops where it stands. */
  hold(): void;
};

/**
 * Moves a view through the frames; the last one stays. The view's own style keeps the last frame from
 * the start, so that a screen without animations, or one that is redrawn meanwhile, ends up alike.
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

/** Where nothing moves. */
export const STILL: Running = { finished: Promise.resolve(), cancel() {}, hold() {} };

/** A damped spring from 0 to 1, sampled into a timing function, with the time it takes to rest. */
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
  const steps = 40;
  const points = Array.from({ length: steps + 1 }, (_, at) =>
    at === steps ? '1' : positionAt((at / steps) * restSec).toFixed(4),
  );
  return { easing: `linear(${points.join(', ')})`, durationMs: Math.round(restSec * 1000) };
}

const motionQuery =
  typeof matchMedia === 'function' ? matchMedia('(prefers-reduced-motion: reduce)') : null;

/** The user asked the system for less motion: nothing moves on its own. */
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
