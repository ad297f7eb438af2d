/*
 * Draws a short word in a small gold frame, for example the watch-only mark or the chain of a
 * token beside the title of a wallet row.
 */
import { StyleSheet, Text } from 'react-native';
import { FLAT } from '../../../platform/flat.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';

/** A framed word after a wallet's name. */
export function Tag({ children }: { readonly children: string }) {
  const styles = useStyles(makeStyles);
  return <Text style={styles.tag}>{children}</Text>;
}

/**
 * Without `flexShrink: 0` a long title could squeeze the tag; this way the title gives up the
 * width instead.
 */
const makeStyles = ({ goldText, goldDim, lineGold }: ThemeTokens) =>
  StyleSheet.create({
    tag: {
      ...FLAT,
      ...TYPE.tabLabel,
      flexShrink: 0,
      paddingHorizontal: 5,
      paddingVertical: 1,
      color: goldText,
      backgroundColor: goldDim,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: 5,
    },
  });
