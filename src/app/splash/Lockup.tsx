/*
 * Stacks the galaxy, its core, a flash and the logo in one box whose centre depends on the screen
 * and on `isLifted`. When the panel appears during the intro, the box is laid out at its final
 * place at once, and a movement that starts from the old place hides the jump. The exit replaces
 * the flash with a weaker one and holds the disc. `lockupCenter` is shared with the scene, which
 * zooms around the same point.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import logo from '../../assets/images/dadu-logo-dark.png';
import lockupShadow from '../../assets/images/lockup-shadow.png';
import { t, useTexts } from '../../i18n/translate.ts';
import { spring } from '../../platform/animate.ts';
import { getScreenSize, type ScreenSize, useScreenSize } from '../../platform/screen-size.ts';
import { MOTION } from '../../ui/motion.ts';
import { darkTokens } from '../../ui/tokens.ts';
import { FIXED_TYPE, TYPE } from '../../ui/typography.ts';
import { Disc, DiscCore } from './Disc.tsx';
import { EASE, outQuad, type Stop, sampleFrames, smooth, valueAt } from './keyframes.ts';
import { type Movement, Moving } from './Moving.tsx';
import { Picture } from './Picture.tsx';

type Props = {
  readonly isIntro: boolean;
  /** True when the panel is shown. The logo has then moved to make room for it. */
  readonly isLifted: boolean;
  readonly isExiting: boolean;
};

const WIDTH = 629;
const HEIGHT = 370;
/**
 * Distance of the lifted centre from the top of the screen.
 */
const LIFTED_CENTER = 135;
const DIMMED = 0.55;
const LOGO_WIDTH = 268;
const LOGO_MARGIN = 20;

/** The logo in front of its galaxy. */
export function Lockup({ isIntro, isLifted, isExiting }: Props) {
  const screen = useScreenSize();
  // Kept in state, because a new object would make `Moving` start the lift again.
  const [lift] = useState(() => createLift(getScreenSize()));
  const center = lockupCenter(screen, isLifted);
  // Without the intro, the lifted styles apply directly and nothing travels.
  const isRising = isIntro && isLifted;
  // Equals the last frame of the dimming, so the layers keep their look after the lift.
  const dimmed = { opacity: isLifted ? DIMMED : 1 };
  return (
    <Moving
      by={isRising ? lift.lockup : null}
      style={[styles.lockup, { left: center.x - WIDTH / 2, top: center.y - HEIGHT / 2 }]}
    >
      <Moving
        by={isRising ? lift.disc : null}
        style={[styles.layer, dimmed, { left: isLifted ? -sideStep(screen) : 0 }]}
      >
        <Disc isIntro={isIntro} isExiting={isExiting} />
      </Moving>
      <Moving by={isRising ? DIM : null} style={[styles.layer, dimmed]}>
        <DiscCore />
      </Moving>
      {/* Drawn after the disc, which would cover the flash otherwise. */}
      <Moving by={isExiting ? LAST_FLASH : isIntro ? FLASH : null} style={[styles.layer, GLOW]} />
      <Logo isIntro={isIntro} scale={isLifted ? logoScale(screen) : 1} />
    </Moving>
  );
}

type LogoProps = Pick<Props, 'isIntro'> & { readonly scale: number };

/**
 * Each scale has its own view, so heartbeat, breath and landing multiply instead of replacing one
 * another. The fixed `scale` for small screens sits on a plain view outside them for the same
 * reason.
 */
function Logo({ isIntro, scale }: LogoProps) {
  useTexts();
  return (
    <Moving by={isIntro ? LOGO_APPEARS : null} style={styles.layer}>
      <Picture source={lockupShadow} style={styles.shadow} />
      <View style={[styles.layer, { transform: [{ scale }] }]}>
        <Moving by={HEARTBEAT}>
          <Moving by={isIntro ? BREATH : null}>
            <Moving by={isIntro ? LOGO_LANDS : null} style={styles.column}>
              <View accessibilityRole="header">
                <Picture source={logo} name="Dadu App" style={styles.logo} />
              </View>
              <Moving by={isIntro ? TAGLINE : null}>
                <Text style={styles.tagline}>{t('One App. Infinite Possibilities')}</Text>
              </Moving>
            </Moving>
          </Moving>
        </Moving>
      </View>
    </Moving>
  );
}

/**
 * Rounds the distance, not the result, so the lift covers whole pixels. At a height of 701, the
 * centre goes from 350.5 to 135.5.
 */
export function lockupCenter({ width, height }: ScreenSize, isLifted: boolean) {
  const x = width / 2;
  const y = height / 2;
  if (!isLifted) return { x, y };
  return { x: x - sideStep({ width, height }), y: y + Math.round(LIFTED_CENTER - y) };
}

/** How far the logo moves to the left in landscape, where the panel is beside it. */
const sideStep = ({ width, height }: ScreenSize): number =>
  width > height ? Math.round(width / 4) : 0;

/** Shrinks the logo on small phones in landscape, where the panel takes half the width. */
const logoScale = ({ width, height }: ScreenSize): number =>
  width > height ? Math.min(1, (width / 2 - 2 * LOGO_MARGIN) / LOGO_WIDTH) : 1;

/**
 * The start frames undo the new layout. On an 800 by 400 screen the centre goes from (400, 200) to
 * (200, 135), so the box starts at an offset of (200, 65). The disc moves a further 200 to the
 * left within the box and ends centred on the screen's left edge, while its core stays behind the
 * logo.
 */
function createLift(screen: ScreenSize): { readonly lockup: Movement; readonly disc: Movement } {
  const from = lockupCenter(screen, false);
  const to = lockupCenter(screen, true);
  const start = { translateX: from.x - to.x, translateY: from.y - to.y };
  return {
    lockup: { ...LIFTING, frames: [start, { translateX: 0, translateY: 0 }] },
    disc: {
      ...LIFTING,
      frames: [
        { opacity: 1, translateX: sideStep(screen) },
        { opacity: DIMMED, translateX: 0 },
      ],
    },
  };
}

const LIFTING = { durationMs: 700, easing: MOTION.EASE_OUT };
const DIM: Movement = { ...LIFTING, frames: [{ opacity: 1 }, { opacity: DIMMED }] };

/**
 * One value drives both opacity and size. A peak of 1 gives opacity 0.6 and scale 1.6, a peak of
 * 0.7 gives 0.42 and 1.27.
 */
const flash = (stops: readonly Stop[], durationMs: number): Movement => ({
  frames: sampleFrames(durationMs, 20, (ms) => {
    const value = valueAt(ms, stops);
    return { opacity: 0.6 * value, scale: 0.5 + 1.1 * value };
  }),
  durationMs,
  easing: 'linear',
});
/**
 * Has the same delay as `LANDING`, so the light starts together with the logo.
 */
const FLASH: Movement = {
  ...flash(
    [
      [0, 0],
      [110, 1, outQuad],
      [670, 0, outQuad],
    ],
    670,
  ),
  delayMs: 560,
};
/**
 * Lasts 600 ms, as long as the scene's zoom and its delayed fade.
 */
const LAST_FLASH = flash(
  [
    [0, 0],
    [200, 0.7, smooth],
    [600, 0, outQuad],
  ],
  600,
);

const LANDING = { ...spring({ stiffness: 724, damping: 35 }), delayMs: 560 };
const LOGO_LANDS: Movement = { ...LANDING, frames: [{ scale: 1.45 }, { scale: 1 }] };
/**
 * Here the stops are fractions of the whole animation, not milliseconds.
 */
const LOGO_APPEARS: Movement = {
  ...LANDING,
  frames: sampleFrames(1, 20, (at) => ({
    opacity: valueAt(at, [
      [0, 0],
      [0.35, 0.9],
      [1, 1],
    ]),
  })),
};
const TAGLINE: Movement = {
  frames: [{ opacity: 0 }, { opacity: 1 }],
  delayMs: 1680,
  durationMs: 340,
  easing: MOTION.EASE_OUT,
};
/**
 * Delay, duration and easing match the scene's breath, so logo and sky swell together.
 */
const BREATH: Movement = {
  frames: [{ scale: 1 }, { scale: 1.18 }, { scale: 1 }],
  delayMs: 2400,
  durationMs: 2600,
  easing: EASE.breath,
};
/**
 * Runs back and forth, so the scale doesn't jump between rounds.
 */
const HEARTBEAT: Movement = {
  frames: [{ scale: 1 }, { scale: 1.02 }],
  durationMs: 1400,
  easing: EASE.inOutSine,
  loops: true,
  alternates: true,
};

/**
 * Invisible at rest; only the flash movements raise the opacity.
 */
const GLOW: object = {
  opacity: 0,
  backgroundImage: 'radial-gradient(circle 85px, rgb(255 246 224 / 0.55) 40%, transparent)',
};

const styles = StyleSheet.create({
  lockup: { position: 'absolute', width: WIDTH, height: HEIGHT },
  layer: {
    position: 'absolute',
    width: WIDTH,
    height: HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
  },
  shadow: { width: 340, height: 133.6 },
  column: { alignItems: 'center', gap: 12 },
  logo: { width: LOGO_WIDTH, height: 63 },
  tagline: { ...TYPE.caption, ...FIXED_TYPE, color: darkTokens.muted },
});
