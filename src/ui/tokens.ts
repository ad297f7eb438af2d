/** The complete set of shadow styles. Use it with the spread operator. */
export type ShadowStyle = {
  /**
   * Android draws its shadow from this number, while the opacity, radius and offset below take
   * effect on iOS.
   */
  readonly elevation: number;
  readonly shadowColor: string;
  readonly shadowOpacity: number;
  readonly shadowRadius: number;
  readonly shadowOffset: { readonly width: number; readonly height: number };
};

/**
 * The light palette decides the names. Its values have the type `string`, so another theme can
 * give each name its own colour.
 */
type Colors = Readonly<Record<keyof typeof lightColors, string>>;
type Shadows = Readonly<Record<keyof typeof lightShadows, ShadowStyle>>;

/**
 * Colours, radii and shadows lie side by side in one flat object, while spacing, brand colours and
 * fonts are nested, as in `space.md`. A name must not occur in two of the flat groups: a colour
 * called `r` would get the type `string & 12`, which no value fits.
 */
export type ThemeTokens = Colors &
  typeof RADII &
  Shadows & {
    readonly space: typeof SPACE;
    readonly coinBrand: typeof COIN_BRAND;
    readonly font: typeof FONT;
  };

const lightColors = {
  bg: '#fbfaf8',
  panel: 'rgba(24,21,14,0.04)',
  panelSolid: '#f8f6f3',
  panel2: '#ecebe4',
  panel3: '#e5e3da',
  line: 'rgba(28,25,18,0.10)',
  lineStrong: 'rgba(28,25,18,0.18)',
  lineGold: 'rgba(163,122,41,0.35)',
  gold: '#a37a29',
  goldBright: '#bf9233',
  goldText: '#8a651a',
  goldLight: '#d8b15a',
  goldDeep: '#6f5320',
  goldSheen: '#fff6e0',
  goldGlow: 'rgba(163,122,41,0.16)',
  goldDim: 'rgba(163,122,41,0.08)',
  text: '#201d16',
  textBright: '#000000',
  onGold: '#16100a',
  muted: '#6d675c',
  muted2: '#706a5d',
  red: '#bb3a3a',
  green: '#127a4f',
  amber: '#955708',
  redBg: 'rgba(192,61,61,0.10)',
  amberBg: 'rgba(176,106,18,0.10)',
  greenBg: 'rgba(26,146,96,0.10)',
  scrim: 'rgba(20,16,8,0.45)',
  qrPlate: '#ffffff',
  qrInk: '#111111',
};

/**
 * The annotation turns a missing or extra name into a compile error. `qrPlate` and `qrInk` equal
 * those of the light theme, so a QR code stays dark on white.
 */
const darkColors: Colors = {
  bg: '#0a0a0d',
  panel: 'rgba(255,255,255,0.045)',
  panelSolid: 'rgba(16,16,20,0.5)',
  panel2: '#17171d',
  panel3: '#1e1e26',
  line: 'rgba(255,255,255,0.08)',
  lineStrong: 'rgba(255,255,255,0.16)',
  lineGold: 'rgba(214,170,88,0.38)',
  gold: '#a37a29',
  goldBright: '#c89a3d',
  goldText: '#e6bd6d',
  goldLight: '#e0bd6e',
  goldDeep: '#5d4517',
  goldSheen: '#fff6e0',
  goldGlow: 'rgba(226,185,102,0.20)',
  goldDim: 'rgba(226,185,102,0.10)',
  text: '#e6e6eb',
  textBright: '#ffffff',
  onGold: '#16100a',
  muted: '#a9abb8',
  muted2: '#858998',
  red: '#f08484',
  green: '#5ec98a',
  amber: '#e8a33d',
  redBg: 'rgba(240,132,132,0.12)',
  amberBg: 'rgba(232,163,61,0.12)',
  greenBg: 'rgba(94,201,138,0.12)',
  scrim: 'rgba(0,0,0,0.62)',
  qrPlate: '#ffffff',
  qrInk: '#111111',
};

/**
 * `pill` is more than half the height of any ordinary control, so the ends become semicircles: a
 * box 40 high is rounded by 20.
 */
const RADII = { rS: 10, r: 12, rM: 14, rL: 20, rXL: 28, pill: 999 } as const;

const SPACE = {
  xs: 4,
  sm: 8,
  md: 12,
  lg: 16,
  xl: 24,
  xxl: 32,
  /** The space between a screen's edge and its content. */
  gutter: 16,
  /** The space above a section's heading. */
  sectionRhythm: 24,
} as const;

/**
 * `shadow` can be called above its definition because function declarations are hoisted. An arrow
 * function in a `const` would throw here while the module loads.
 */
const lightShadows = {
  shadowCard: shadow(2, 0.07, 14, 5),
  shadowSheet: shadow(12, 0.16, 28, 12),
  shadowFloat: shadow(6, 0.12, 18, 8),
  shadowOverlay: shadow(9, 0.14, 24, 10),
};

/**
 * Black hardly shows on a nearly black background, so the opacity is much higher than in the light
 * theme: 0.5 instead of 0.07 for a card.
 */
const darkShadows: Shadows = {
  shadowCard: shadow(3, 0.5, 10, 6),
  shadowSheet: shadow(12, 0.6, 18, 10),
  shadowFloat: shadow(8, 0.55, 12, 6),
  shadowOverlay: shadow(10, 0.58, 15, 8),
};

/** The background colour of a coin's icon, by symbol. */
export const COIN_BRAND: Readonly<Record<string, string>> = {
  BTC: '#f7931a',
  LTC: '#345d9d',
  DOGE: '#c2a633',
  SOL: '#14f195',
  BCH: '#0ac18e',
  XRP: '#23292f',
  TRX: '#ff060a',
  XLM: '#14b6e6',
  ALGO: '#404040',
  XTZ: '#2c7df7',
  DOT: '#e6007a',
  TON: '#0098ea',
  USDT: '#26a17b',
  USDC: '#2775ca',
  XMR: '#ff6600',
};

/** The font families that `fonts.css` defines. Each one has a single weight. */
export const FONT = {
  regular: 'Inter-Regular',
  semi: 'Inter-SemiBold',
  bold: 'Inter-Bold',
  extra: 'Inter-ExtraBold',
  mono: 'JetBrainsMono-Medium',
} as const;

/**
 * The spreads copy the values while the module loads, so the groups must be defined further up.
 */
export const lightTokens: ThemeTokens = {
  ...lightColors,
  ...RADII,
  space: SPACE,
  ...lightShadows,
  coinBrand: COIN_BRAND,
  font: FONT,
};

export const darkTokens: ThemeTokens = {
  ...darkColors,
  ...RADII,
  space: SPACE,
  ...darkShadows,
  coinBrand: COIN_BRAND,
  font: FONT,
};

/**
 * The light falls straight from above: `shadow(2, 0.07, 14, 5)` moves the shadow down by 5 and not
 * sideways.
 */
function shadow(elevation: number, opacity: number, radius: number, height: number): ShadowStyle {
  return {
    elevation,
    shadowColor: '#000000',
    shadowOpacity: opacity,
    shadowRadius: radius,
    shadowOffset: { width: 0, height },
  };
}
