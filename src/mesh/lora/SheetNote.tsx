/*
 * Draws one centred, muted paragraph in the theme's colours; `children` must be a single string,
 * so callers translate and join their lines before passing them.
 */
import { StyleSheet, Text } from 'react-native';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

/** A paragraph of the sheet. */
export function SheetNote({ children }: { readonly children: string }) {
  const styles = useStyles(makeStyles);
  return <Text style={styles.note}>{children}</Text>;
}

const makeStyles = ({ muted }: ThemeTokens) =>
  StyleSheet.create({ note: { ...TYPE.secondary, color: muted, textAlign: 'center' } });
