/*
 * Lays out one section of settings: a label with a glass card below it that holds the children.
 * The second style factory isn't used by the card itself; the components that go into such cards
 * pass it to useStyles, so that their chips, notes and warnings look alike.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GlassCard } from '../../ui/components/GlassCard.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

type Props = { readonly label: string; readonly children: ReactNode };

/** A card of the security settings, about one subject. */
export function SettingsCard({ label, children }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <>
      <SectionLabel>{label}</SectionLabel>
      <GlassCard style={styles.card}>{children}</GlassCard>
    </>
  );
}

/**
 * The gap falls between the children as they are laid out, so a child that returns a fragment has
 * its parts spaced too.
 */
const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({ card: { padding: space.lg, gap: space.md } });

/** Styles that the cards share. */
export const makeCardStyles = ({ muted, amber, space }: ThemeTokens) =>
  StyleSheet.create({
    chips: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm },
    note: { ...TYPE.secondary, color: muted },
    warning: { ...TYPE.secondary, color: amber },
    pattern: { alignItems: 'center' },
  });
