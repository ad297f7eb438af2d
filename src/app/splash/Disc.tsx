/*
 * Draws a slanted galaxy from nested views, each with one movement, so that scaling, turning,
 * fading and spinning don't overwrite one another. With `isIntro`, the disc grows and turns into
 * place while its particles fly in; otherwise the static styles show the same final state at once.
 * The endless spin runs either way and carries the particles along, until `isExiting` holds it.
 * `DiscCore` is separate, so it isn't slanted and can be dimmed on its own.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import galaxyCore from '../../assets/images/galaxy-core.webp';
import galaxyDisc from '../../assets/images/galaxy-disc.webp';
import { MOTION } from '../../ui/motion.ts';
import { EASE, outQuad, sampleFrames, smooth, valueAt } from './keyframes.ts';
import { type Movement, Moving } from './Moving.tsx';
import { Picture } from './Picture.tsx';
import { createParticles, DISC_SIZE, type DiscParticle } from './particles.ts';

type Props = { readonly isIntro: boolean; readonly isExiting: boolean };

/** The golden galaxy, tilted. */
export function Disc({ isIntro, isExiting }: Props) {
  const [particles] = useState(createParticles);
  return (
    <View style={styles.slant}>
      <Moving by={isIntro ? GROW : null}>
        <Moving by={isIntro ? TURN : null} style={styles.turned}>
          <Moving by={isIntro ? APPEAR : null}>
            <Moving by={SPIN} isHeld={isExiting} style={styles.disc}>
              <Picture source={galaxyDisc} style={styles.disc} />
              {particles.map((particle) => (
                <Particle key={particle.delay} particle={particle} isIntro={isIntro} />
              ))}
            </Moving>
          </Moving>
        </Moving>
      </Moving>
    </View>
  );
}

export const DiscCore = () => (
  <Moving by={CORE_SPIN}>
    <Picture source={galaxyCore} style={styles.core} />
  </Moving>
);

type ParticleProps = Pick<Props, 'isIntro'> & { readonly particle: DiscParticle };

function Particle({ particle, isIntro }: ParticleProps) {
  // `x` and `y` count from the disc's centre, so half the disc is added and half the particle
  // subtracted. With `x` 0 and `size` 2, `left` is 314.5 - 1 = 313.5.
  const { x, y, size, color } = particle;
  // Kept in state because `Moving` restarts whenever it gets a new object.
  const [arrival] = useState(() => arrivalOf(particle));
  return (
    <Moving
      by={isIntro ? arrival : null}
      style={[
        styles.particle,
        {
          left: DISC_SIZE / 2 + x - size / 2,
          top: DISC_SIZE / 2 + y - size / 2,
          width: size,
          height: size,
          borderRadius: size / 2,
          backgroundColor: color,
        },
      ]}
    />
  );
}

const ARRIVAL_MS = 880;

/** The particle flies to its place, lights up at once and then dims. */
function arrivalOf({ x, y, x0, y0, delay }: DiscParticle): Movement {
  // `away` falls from 1 to 0. After 440 ms, `outQuad(0.5)` is 0.75, so a quarter of the distance
  // is left.
  const frameAt = (ms: number) => {
    const away = 1 - outQuad(ms / ARRIVAL_MS);
    return {
      translateX: away * (x0 - x),
      translateY: away * (y0 - y),
      opacity: valueAt(ms, [
        [0, 0],
        [130, 1, smooth],
        [ARRIVAL_MS, DIMMED, outQuad],
      ]),
    };
  };
  // Linear, because the samples already contain the curves.
  return {
    frames: sampleFrames(ARRIVAL_MS, 22, frameAt),
    durationMs: ARRIVAL_MS,
    delayMs: delay,
    easing: 'linear',
  };
}

/**
 * Both the last frame and the resting style use this value, so particles look the same with or
 * without the intro.
 */
const DIMMED = 0.6;

const GROWING = { delayMs: 60, durationMs: 1150, easing: MOTION.EASE_OUT };
const GROW: Movement = { ...GROWING, frames: [{ scale: 0.62 }, { scale: 1 }] };
const APPEAR: Movement = {
  ...GROWING,
  frames: sampleFrames(1, 25, (at) => ({
    opacity: valueAt(at, [
      [0, 0],
      [0.28, 0.85],
      [1, 1],
    ]),
  })),
};
/**
 * Must end at the angle of `styles.turned`.
 */
const TURN: Movement = {
  frames: [{ rotateDeg: -150 }, { rotateDeg: -8 }],
  delayMs: 60,
  durationMs: 1300,
  easing: EASE.outQuart,
};

/**
 * Both ends look alike, so the loop has no visible seam.
 */
const WHOLE_TURN = [{ rotateDeg: 0 }, { rotateDeg: 360 }];
const SPIN: Movement = {
  frames: WHOLE_TURN,
  durationMs: 40_000,
  easing: 'linear',
  loops: true,
};
const CORE_SPIN: Movement = { ...SPIN, durationMs: 26_000 };

const styles = StyleSheet.create({
  slant: { transform: [{ scaleY: 20 / 37 }] },
  turned: { transform: [{ rotate: '-8deg' }] },
  disc: { width: DISC_SIZE, height: DISC_SIZE },
  core: { width: 314, height: 314 },
  particle: { position: 'absolute', opacity: DIMMED },
});
