/*
 * Draws a field of stars that drifts slowly as a whole while three groups of stars brighten and
 * fade at different rhythms. The stars are computed once per colour scheme and divided among the
 * groups. Each movement is handed to play in an effect and runs from there, and the effect's
 * cleanup cancels it.
 */
import { memo, useEffect, useMemo, useRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import deepfield from '../../assets/images/deepfield.webp';
import { useSafeAreaInsets } from '../../platform/safe-area.ts';
import { play } from '../../ui/motion.ts';
import { useTheme } from '../../ui/theme.tsx';
import { type BackdropStar, makeStars } from './stars.ts';

const DIM = 0.35;
const RISE_MS = 1200;
/**
 * The groups wait 0, 800 and 1600 ms, so their cycles last 2400, 3200 and 4000 ms and keep
 * shifting against each other.
 */
const GROUP_WAIT_MS = 800;
const DRIFT_MS = 11_000;
const SINE_IN_OUT = 'cubic-bezier(0.37, 0, 0.63, 1)';

/** The star field behind the whole app. It animates without rendering again. */
export const GalaxyBackdrop = memo(function GalaxyBackdrop() {
  const isDark = useTheme().scheme === 'dark';
  const stars = useMemo(() => makeStars(isDark), [isDark]);
  const { top } = useSafeAreaInsets();
  const field = useRef<View>(null);

  useEffect(() => {
    const frames = [
      { translateX: -7, translateY: -3 },
      { translateX: 7, translateY: 4 },
    ];
    // Alternating runs go there and back, 22 seconds in all, so the field doesn't jump when the
    // loop starts over.
    const timing = { durationMs: DRIFT_MS, easing: SINE_IN_OUT, loops: true, alternates: true };
    return play(field.current, frames, timing).cancel;
  }, []);

  // The negative top extends the frame over the safe area. It takes no touches and is hidden from
  // screen readers.
  return (
    <View pointerEvents="none" aria-hidden style={[styles.frame, { top: -top }]}>
      <View ref={field} style={styles.fill}>
        {isDark && <Image source={{ uri: deepfield }} resizeMode="stretch" style={styles.image} />}
        {[0, 1, 2].map((group) => (
          <StarGroup
            key={group}
            waitMs={group * GROUP_WAIT_MS}
            stars={stars.filter((star) => star.group === group)}
          />
        ))}
      </View>
    </View>
  );
});

type GroupProps = { readonly stars: readonly BackdropStar[]; readonly waitMs: number };

function StarGroup({ stars, waitMs }: GroupProps) {
  const group = useRef<View>(null);

  useEffect(() => {
    // A cycle is the wait, the rise and an equally long fall. For a wait of 800 ms it takes 3200,
    // so the offsets are 0, 0.25, 0.625 and 1.
    const periodMs = waitMs + 2 * RISE_MS;
    const easing = SINE_IN_OUT;
    const frames = [
      { opacity: DIM, offset: 0 },
      { opacity: DIM, offset: waitMs / periodMs, easing },
      { opacity: 1, offset: (waitMs + RISE_MS) / periodMs, easing },
      { opacity: DIM, offset: 1 },
    ];
    return play(group.current, frames, { durationMs: periodMs, easing: 'linear', loops: true })
      .cancel;
  }, [waitMs]);

  // The resting opacity equals that of the first and last frames, so nothing flashes before the
  // animation starts.
  return (
    <View ref={group} style={[styles.fill, { opacity: DIM }]}>
      {stars.map(({ leftPct, topPct, size, color }) => (
        <View
          key={`${leftPct} ${topPct}`}
          style={{
            position: 'absolute',
            left: `${leftPct}%`,
            top: `${topPct}%`,
            width: size,
            height: size,
            ...glow(color),
          }}
        />
      ))}
    </View>
  );
}

/** A soft dot that fades out towards its edge. */
const glow = (color: string): object => ({
  margin: -1,
  padding: 1,
  boxSizing: 'content-box',
  backgroundImage: `radial-gradient(closest-side, ${color} 40%, transparent)`,
});

/** The picture extends beyond the frame, because the animation moves it. */
const SPARE = -8;

/**
 * The drift moves at most 7 sideways and 4 down, so the 8 spare pixels on each side keep the
 * picture's edge out of sight.
 */
const styles = StyleSheet.create({
  frame: { position: 'absolute', inset: 0, overflow: 'hidden' },
  fill: { position: 'absolute', inset: 0 },
  image: { position: 'absolute', inset: SPARE },
});
