/*
 * Draws a section's label, an optional number and a line that fills the rest of the width.
 */
import { StyleSheet, Text, View } from 'react-native';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

/**
 * Undefined means that the number isn't known yet and leaves it out. Zero is a real count and is
 * shown.
 */
type Props = { readonly label: string; readonly count?: number | undefined };

/** A section's heading with the number of its rows. */
export function SectionHead({ label, count }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.head}>
      <SectionLabel>{label}</SectionLabel>
      {count !== undefined && <Text style={styles.count}>{count}</Text>}
      <View style={styles.rule} />
    </View>
  );
}

/**
 * The line has no width of its own; `flex: 1` gives it whatever the label and number leave.
 */
const makeStyles = ({ muted, lineGold, space }: ThemeTokens) =>
  StyleSheet.create({
    head: { flexDirection: 'row', alignItems: 'baseline', gap: space.sm },
    count: { ...TYPE.caption, color: muted, fontVariant: ['tabular-nums'] },
    rule: { flex: 1, height: 1, backgroundColor: lineGold },
  });
