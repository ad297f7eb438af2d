import { memo } from 'react';
import { StyleSheet } from 'react-native';
import deepfield from '../../assets/images/deepfield.webp';
import { useScreenSize } from '../../platform/screen-size.ts';
import { MOTION } from '../../ui/motion.ts';
import { darkTokens } from '../../ui/tokens.ts';
import { EASE } from './keyframes.ts';
import { Lockup, lockupCenter } from './Lockup.tsx';
import { type Movement, Moving } from './Moving.tsx';
import { Picture } from './Picture.tsx';
import { ShootingStars } from './ShootingStars.tsx';

type Props = {
  readonly isIntro: boolean;
  readonly isRevealed: boolean;
  readonly isExiting: boolean;
  /** Called after the exit animation, when the scene is no longer visible. */
  readonly onGone: (() => void) | undefined;
};

/** The sky behind the panel. It renders again only when the splash enters another stage. */
export const Scene = memo(function Scene({ isIntro, isRevealed, isExiting, onGone }: Props) {
  const disc = lockupCenter(useScreenSize(), isRevealed);
  return (
    <Moving
      by={isExiting ? FADE : isIntro ? null : APPEAR}
      onEnd={onGone}
      pointerEvents="none"
      style={styles.ground}
    >
      <Moving by={isIntro ? BREATH : null} style={styles.all}>
        <Moving
          by={isExiting ? ZOOM : null}
          style={[styles.all, { transformOrigin: [disc.x, disc.y, 0] }]}
        >
          <Moving by={DRIFT} style={styles.sky}>
            <Picture source={deepfield} style={styles.all} />
          </Moving>
          <ShootingStars isIntro={isIntro} isExiting={isExiting} />
          <Lockup isIntro={isIntro} isLifted={isRevealed} isExiting={isExiting} />
        </Moving>
      </Moving>
    </Moving>
  );
});

// Starts above 0, because a frame without the scene would flash in the theme's background colour, which may
// be light.
const APPEAR: Movement = {
  frames: [{ opacity: 0.3 }, { opacity: 1 }],
  durationMs: MOTION.DUR.base,
  easing: MOTION.EASE_OUT,
};
const BREATH: Movement = {
  frames: [
    { scale: 1, translateY: 0 },
    { scale: 1.05, translateY: -5 },
    { scale: 1, translateY: 0 },
  ],
  delayMs: 2400,
  durationMs: 2600,
  easing: EASE.breath,
};
const DRIFT: Movement = {
  frames: [{ translateX: 4 }, { translateX: -4 }],
  durationMs: 14_000,
  easing: EASE.inOutSine,
  loops: true,
  alternates: true,
};
const ZOOM: Movement = {
  frames: [{ scale: 1 }, { scale: 2.6 }],
  durationMs: 600,
  easing: EASE.inCubic,
};
const FADE: Movement = {
  frames: [{ opacity: 1 }, { opacity: 0 }],
  delayMs: 300,
  durationMs: 300,
  easing: MOTION.EASE_IN_OUT_QUAD,
};

const styles = StyleSheet.create({
  all: { ...StyleSheet.absoluteFill },
  /** The wide picture must not overflow the splash, which a browser could then scroll sideways. */
  ground: { ...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: darkTokens.bg },
  sky: { position: 'absolute', top: -8, right: -8, bottom: -8, left: -8 },
});
