import type { ReactNode } from 'react';
import { useT } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';

export type IconProps = { readonly size?: number; readonly color?: string | undefined };

/** The shapes are SVG path data in a view box of 24 by 24 units. */
type Props = IconProps & {
  /** The theme colour for an icon without a `color`. */
  readonly ink?: keyof Pick<ThemeTokens, 'goldText' | 'muted' | 'text' | 'green' | 'amber'>;
  readonly lines?: string;
  /** In view-box units. A function works it out from the icon's size. */
  readonly lineWidth?: number | ((size: number) => number);
  /** Path segments of 0.01 units, which appear as round dots. */
  readonly dots?: string;
  readonly filled?: string;
  /** More SVG shapes. "currentColor" is the icon's colour. */
  readonly children?: ReactNode;
};

const KEEP_SIZE = { flexShrink: 0 };

/** An icon in one colour, hidden from screen readers. The button around it has the label. */
export function Icon({
  size = 24,
  color,
  ink = 'goldText',
  lines,
  lineWidth = 1.5,
  dots,
  filled,
  children,
}: Props) {
  const tokens = useT();
  return (
    <svg
      aria-hidden
      width={size}
      height={size}
      viewBox="0 0 24 24"
      fill="none"
      color={color ?? tokens[ink]}
      stroke="currentColor"
      strokeWidth={typeof lineWidth === 'number' ? lineWidth : lineWidth(size)}
      strokeLinecap="round"
      strokeLinejoin="round"
      style={KEEP_SIZE}
    >
      {filled && <path d={filled} fill="currentColor" stroke="none" />}
      {lines && <path d={lines} />}
      {dots && <path d={dots} strokeWidth={1.8} />}
      {children}
    </svg>
  );
}

/** A line width of at least 1.5 pixels on the screen, also in small icons. */
export const firmLine = (size: number): number => Math.max(size / 12, 1.5) * (24 / size);
export const boldLine = (size: number): number => 1.25 * firmLine(size);
