/*
 * Shows a section's title in small, muted capitals and marks it as a level 2 heading for screen
 * readers. A number is turned into a string before it is capitalised, so 0 appears as "0".
 */
import { StyleSheet, Text } from 'react-native';
import { inCapitals } from '../../i18n/capitals.ts';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';

/** The heading of a section on a screen. */
export function SectionLabel({ children }: { readonly children: string | number }) {
  const styles = useStyles(makeStyles);
  return (
    <Text accessibilityRole="header" aria-level={2} style={styles.label}>
      {inCapitals(String(children))}
    </Text>
  );
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    label: {
      ...TYPE.microCaps,
      color: muted,
      marginTop: space.sectionRhythm,
      marginBottom: space.sm,
    },
  });
