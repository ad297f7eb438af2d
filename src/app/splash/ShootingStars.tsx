/*
 * Renders a fixed table of streaks that are invisible at rest, and flies them through refs without
 * rendering again. One effect launches them all for the intro, each with its own delay. Another
 * runs a timer from the start until the exit and launches one star per tick, in table order. Each
 * effect cancels its own flights when it is cleaned up.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import shootingStar from '../../assets/images/shooting-star.webp';
import type { Running } from '../../platform/animate.ts';
import { getScreenSize } from '../../platform/screen-size.ts';
import { play } from '../../ui/motion.ts';
import { EASE, sampleFrames, valueAt } from './keyframes.ts';
import { Picture } from './Picture.tsx';

type Star = {
  /** The starting point, as fractions of the screen's width and height. */
  readonly x: number;
  readonly y: number;
  /** 1 flies to the right, -1 to the left. */
  readonly dir: 1 | -1;
  /**
   * Multiplies the climb; the horizontal distance doesn't depend on it.
   */
  readonly steep: number;
  readonly delay: number;
  readonly dur: number;
};

/**
 * `x` also serves as the React key, so no two stars may share it.
 */
const SHOOTING_STARS: readonly Star[] = [
  { x: 0.12, y: 0.3, dir: 1, steep: 1, delay: 420, dur: 620 },
  { x: 0.45, y: 0.72, dir: 1, steep: 1, delay: 1240, dur: 560 },
  { x: 0.72, y: 0.2, dir: -1, steep: 0.8, delay: 800, dur: 540 },
  { x: 0.08, y: 0.84, dir: 1, steep: 1.3, delay: 1600, dur: 500 },
  { x: 0.68, y: 0.12, dir: -1, steep: 0.9, delay: 1850, dur: 480 },
  { x: 0.2, y: 0.55, dir: 1, steep: 1.6, delay: 1050, dur: 520 },
];

/**
 * Longer than the intro flights, the last of which ends at 1850 + 480 = 2330 ms, so the timer
 * never restarts a star in flight.
 */
const NEXT_STAR_MS = 5000;

type Props = { readonly isIntro: boolean; readonly isExiting: boolean };

/** During the intro each star flies once. After that, a star flies every five seconds. */
export function ShootingStars({ isIntro, isExiting }: Props) {
  const views = useRef<(View | null)[]>([]);

  useEffect(() => {
    if (!isIntro) return;
    const flights = SHOOTING_STARS.map((star, row) =>
      fly(views.current[row] ?? null, star, star.delay),
    );
    return () => {
      for (const flight of flights) flight.cancel();
    };
  }, [isIntro]);

  useEffect(() => {
    // The cleanup of the previous run has already stopped the timer and the current flight.
    if (isExiting) return;
    let turn = 0;
    let flight: Running | null = null;
    const timer = setInterval(() => {
      // After the sixth star, the remainder is 0 again and the table starts over.
      const row = turn % SHOOTING_STARS.length;
      turn += 1;
      const star = SHOOTING_STARS[row];
      if (star) flight = fly(views.current[row] ?? null, star, 0);
    }, NEXT_STAR_MS);
    return () => {
      clearInterval(timer);
      flight?.cancel();
    };
  }, [isExiting]);

  return SHOOTING_STARS.map(({ x, y, dir }, row) => (
    <View
      key={x}
      ref={(view) => {
        views.current[row] = view;
      }}
      style={[styles.star, { left: `${100 * x}%`, top: `${100 * y}%` }]}
    >
      <Picture
        source={shootingStar}
        style={[
          styles.streak,
          {
            transform: [
              { scale: 0.8 + 0.25 * (row % 3) },
              { rotate: `${-13 * dir}deg` },
              { scaleX: dir },
            ],
          },
        ]}
      />
    </View>
  ));
}

/**
 * On a 400 by 800 screen, a star with `dir` -1 and `steep` 0.8 flies 96 to the left and 35.2 up.
 * The screen is measured at launch, so later flights follow a rotation.
 */
function fly(view: View | null, { dir, steep, dur }: Star, delayMs: number): Running {
  const { width, height } = getScreenSize();
  const frames = sampleFrames(1, 20, (at) => ({
    translateX: at * dir * 0.24 * width,
    translateY: at * -0.055 * steep * height,
    opacity: valueAt(at, [
      [0, 0],
      [0.15, 1],
      [0.75, 0.8],
      [1, 0],
    ]),
  }));
  return play(view, frames, { durationMs: dur, delayMs, easing: EASE.inQuad });
}

const styles = StyleSheet.create({
  star: { position: 'absolute', opacity: 0 },
  streak: { width: 220, height: 16 },
});
