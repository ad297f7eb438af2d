import { mulberry32 } from '../../core/mulberry32.ts';
import { darkTokens } from '../../ui/tokens.ts';

/** A golden particle of the disc. Positions are in pixels from the disc's centre. */
export type DiscParticle = {
  readonly x: number;
  readonly y: number;
  /** The position from which the particle flies in. */
  readonly x0: number;
  readonly y0: number;
  readonly size: number;
  readonly color: string;
  readonly delay: number;
};

export const DISC_SIZE = 629;

/** The spiral was designed for a disc of this size. */
const DRAWING_SIZE = 2048;
const ARMS = 4;
const GRAINS_PER_ARM = 14;

const { goldLight, goldBright } = darkTokens;
const COLORS = [goldLight, '#ffd98f', goldBright];

/** Creates four spiral arms of golden particles, the same at every start. */
export function createParticles(): readonly DiscParticle[] {
  const random = mulberry32(20260822);
  return Array.from({ length: ARMS * GRAINS_PER_ARM }, (_, at) => {
    const arm = Math.floor(at / GRAINS_PER_ARM);
    const outward = (at % GRAINS_PER_ARM) / GRAINS_PER_ARM;
    const turn = 8.6 * outward;
    const angle = turn + (arm * Math.PI) / 2;
    const radius = Math.min(880, 110 * Math.exp(0.24 * turn)) / (DRAWING_SIZE / DISC_SIZE);
    const startAngle = angle - 1.05 - 0.4 * outward;
    const startRadius = 2.2 * radius + 50;
    return {
      x: radius * Math.cos(angle),
      y: radius * Math.sin(angle),
      x0: startRadius * Math.cos(startAngle),
      y0: startRadius * Math.sin(startAngle),
      // The order of the `random` calls decides how the disc looks.
      size: outward < 0.25 ? 1.5 + random() : 1 + 1.6 * random(),
      color: (outward >= 0.2 && COLORS[Math.floor(3 * random())]) || goldLight,
      delay: 30 + 300 * (1 - outward) + 120 * random(),
    };
  });
}
