/*
 * Renders one string as small muted text with a gap above it, selectable so that an address or an
 * amount in it can be copied.
 */
import { StyleSheet, Text } from 'react-native';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

/** A line of explanation below a field. */
export function FieldNote({ children }: { readonly children: string }) {
  const styles = useStyles(makeStyles);
  return (
    <Text selectable style={styles.note}>
      {children}
    </Text>
  );
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({ note: { ...TYPE.secondary, marginTop: space.sm, color: muted } });
