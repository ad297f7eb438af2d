/*
 * Draws a short text in small muted capitals with a gap below it. A number is turned into a string
 * first, so 0 appears as "0".
 */
import { StyleSheet, Text } from 'react-native';
import { inCapitals } from '../../i18n/capitals.ts';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';

/** The label above a form field. */
export function FieldLabel({ children }: { readonly children: string | number }) {
  const styles = useStyles(makeStyles);
  return <Text style={styles.label}>{inCapitals(String(children))}</Text>;
}

const makeStyles = ({ muted2, space }: ThemeTokens) =>
  StyleSheet.create({
    label: { ...TYPE.microCaps, color: muted2, marginBottom: space.sm },
  });
