/*
 * Draws the given text as a large centred headline, exactly as passed in, so the caller hands over
 * words that are ready to show.
 */
import { StyleSheet, Text } from 'react-native';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';

/** One sentence about a request that has no amount to show. */
export function Statement({ text }: { readonly text: string }) {
  const styles = useStyles(makeStyles);
  return <Text style={styles.text}>{text}</Text>;
}

/**
 * The spread stands first, so the size and line height below override those of `TYPE.screenTitle`.
 */
const makeStyles = ({ text, space }: ThemeTokens) =>
  StyleSheet.create({
    text: {
      ...TYPE.screenTitle,
      fontSize: 22,
      lineHeight: 28,
      color: text,
      textAlign: 'center',
      marginVertical: space.sm,
    },
  });
