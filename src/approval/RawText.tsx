/*
 * Shows text in a padded monospace panel where it can be selected, for example to copy it; the
 * text itself is passed on unchanged, line breaks included.
 */
import { StyleSheet, Text } from 'react-native';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';

/** A block of raw text that the user can select. */
export function RawText({ text }: { readonly text: string }) {
  const styles = useStyles(makeStyles);
  return (
    <Text selectable style={styles.text}>
      {text}
    </Text>
  );
}

const makeStyles = ({ muted, panel, r, space }: ThemeTokens) =>
  StyleSheet.create({
    text: {
      ...TYPE.monoBody,
      color: muted,
      padding: space.md,
      backgroundColor: panel,
      borderRadius: r,
    },
  });
