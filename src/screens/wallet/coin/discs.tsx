/*
 * Draws the round icons beside history entries: an arrow where the direction is known, a coloured
 * dot where just the status is. Both share one disc, and their colours come from the theme.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ArrowDown, ArrowUp } from '../../../ui/icons/icons.tsx';
import { useT } from '../../../ui/theme.tsx';

/** An icon for incoming or outgoing entries. */
export function DirectionDisc({ received }: { readonly received: boolean }) {
  // Only incoming entries are green; outgoing ones stay neutral, because red stands for failure in
  // `StatusDisc`.
  const { green, greenBg, muted, panel } = useT();
  return (
    <Disc color={received ? greenBg : panel}>
      {received ? <ArrowDown size={18} color={green} /> : <ArrowUp size={18} color={muted} />}
    </Disc>
  );
}

/** An icon for entries without a direction. */
export function StatusDisc({ ok }: { readonly ok: boolean }) {
  const { green, greenBg, red, redBg } = useT();
  return (
    <Disc color={ok ? greenBg : redBg}>
      <View style={{ ...DOT, backgroundColor: ok ? green : red }} />
    </Disc>
  );
}

const Disc = ({ color, children }: { readonly color: string; readonly children: ReactNode }) => (
  <View style={{ ...DISC, backgroundColor: color }}>{children}</View>
);

/**
 * The radius is half the side, which makes the square a circle; `DOT` does the same.
 */
const DISC = {
  width: 36,
  height: 36,
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: 18,
} as const;
const DOT = { width: 8, height: 8, borderRadius: 4 };
