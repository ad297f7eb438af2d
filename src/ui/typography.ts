import type { TextStyle } from 'react-native';
import { FONT } from './tokens.ts';

export type TypeStyle = Required<
  Pick<TextStyle, 'fontFamily' | 'fontSize' | 'lineHeight' | 'letterSpacing'>
> &
  Pick<TextStyle, 'fontVariant'>;

type TypeName =
  | 'display'
  | 'amount'
  | 'screenTitle'
  | 'title'
  | 'body'
  | 'bodyEmphasis'
  | 'secondary'
  | 'caption'
  | 'microCaps'
  | 'tabLabel'
  | 'monoBody'
  | 'monoBalance';

/** Text styles without a colour. Styles for amounts have digits of equal width. */
export const TYPE: Readonly<Record<TypeName, TypeStyle>> = {
  display: {
    fontFamily: FONT.extra,
    fontSize: 40,
    lineHeight: 48,
    letterSpacing: 0,
    fontVariant: ['tabular-nums'],
  },
  amount: {
    fontFamily: FONT.extra,
    fontSize: 30,
    lineHeight: 36,
    letterSpacing: 0,
    fontVariant: ['tabular-nums'],
  },
  screenTitle: {
    fontFamily: FONT.semi,
    fontSize: 17,
    lineHeight: 22,
    letterSpacing: 0,
  },
  title: {
    fontFamily: FONT.semi,
    fontSize: 15,
    lineHeight: 20,
    letterSpacing: 0,
  },
  body: {
    fontFamily: FONT.regular,
    fontSize: 15,
    lineHeight: 21,
    letterSpacing: 0,
  },
  bodyEmphasis: {
    fontFamily: FONT.semi,
    fontSize: 15,
    lineHeight: 20,
    letterSpacing: 0,
  },
  secondary: {
    fontFamily: FONT.regular,
    fontSize: 13,
    lineHeight: 18,
    letterSpacing: 0,
  },
  caption: {
    fontFamily: FONT.regular,
    fontSize: 11,
    lineHeight: 15,
    letterSpacing: 0,
  },
  microCaps: {
    fontFamily: FONT.semi,
    fontSize: 11,
    lineHeight: 14,
    letterSpacing: 2,
  },
  tabLabel: {
    fontFamily: FONT.semi,
    fontSize: 10,
    lineHeight: 12,
    letterSpacing: 0.5,
  },
  monoBody: {
    fontFamily: FONT.mono,
    fontSize: 13,
    lineHeight: 18,
    letterSpacing: 0,
  },
  monoBalance: {
    fontFamily: FONT.mono,
    fontSize: 14,
    lineHeight: 18,
    letterSpacing: 0,
    fontVariant: ['tabular-nums'],
  },
};

/** The width of a digit, relative to the type size. */
const DIGIT_EM = 0.65;

/** Chinese, Japanese and Korean characters are as wide as they are high. */
const WIDE = /[\u2e80-\uffef]/g;

/** The type size at which the text fits on one line of this width, at most the style's own size. */
export function sizeToFit(text: string, { fontSize }: TypeStyle, widthPx: number): number {
  const wideCount = text.match(WIDE)?.length ?? 0;
  return Math.min(fontSize, widthPx / (DIGIT_EM * (text.length - wideCount) + wideCount));
}

/** For a box in a row: it may take more than its share of the width, so that a long word isn't broken. */
export const WHOLE_WORDS: object = { minWidth: 'min-content' };

/** For a text in a box of fixed size. The system's larger type would be cut off there. */
export const FIXED_TYPE: object = { textSizeAdjust: 'none' };

/** Lines of similar length. Avoids a single word on the last line. */
export const BALANCED: object = { textWrap: 'balance' };
