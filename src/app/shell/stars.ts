import { mulberry32 } from '../../core/mulberry32.ts';

export type BackdropStar = {
  readonly leftPct: number;
  readonly topPct: number;
  readonly size: number;
  readonly color: string;
  /** Stars of one group twinkle together. */
  readonly group: 0 | 1 | 2;
};

const SEED = 20260820;
const COUNT = 48;
const COLORS = {
  dark: [
    'rgba(230,189,109,0.95)',
    'rgba(255,246,224,0.85)',
    'rgba(163,122,41,0.9)',
    'rgba(200,154,61,0.8)',
  ],
  // Faint colours: on a light background, a dot next to a number would look like a decimal point.
  light: [
    'rgba(138,101,26,0.25)',
    'rgba(111,83,32,0.21)',
    'rgba(163,122,41,0.2)',
    'rgba(94,71,26,0.175)',
  ],
};

/** Creates the star field, which is the same at every start. */
export function makeStars(isDark: boolean): readonly BackdropStar[] {
  const colors = isDark ? COLORS.dark : COLORS.light;
  const draw = mulberry32(SEED);
  return Array.from({ length: COUNT }, () => {
    const leftPct = draw() * 100;
    const topPct = draw() * 100;
    const spread = draw();
    const size = 1 + spread * (draw() > 0.85 ? 2.2 : 1.1);
    const color = colors[Math.floor(draw() * 4)] as string;
    return { leftPct, topPct, size, color, group: Math.floor(draw() * 3) as 0 | 1 | 2 };
  });
}
