/*
 * Shows a warning as an alert box with an icon and a message. The level picks a pair of theme
 * colours, the first for the icon and the second for the background, while the message keeps the
 * normal text colour.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { TxWarning } from '../chains/evm/decode-call.ts';
import { Warning } from '../ui/icons/icons.tsx';
import { useStyles, useT } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';

type Props = Pick<TxWarning, 'level' | 'message'>;

export function Banner({ level, message }: Props) {
  const styles = useStyles(makeStyles);
  const { red, amber, goldText, redBg, amberBg, goldDim } = useT();
  // Any level other than "danger" and "warn" falls through to the gold pair, so no banner is left
  // without colours.
  const [color, backgroundColor] =
    level === 'danger' ? [red, redBg] : level === 'warn' ? [amber, amberBg] : [goldText, goldDim];
  return (
    <View accessibilityRole="alert" style={[styles.banner, { backgroundColor }]}>
      <Warning size={18} color={color} />
      <Text style={styles.message}>{message}</Text>
    </View>
  );
}

const makeStyles = ({ text, r, space }: ThemeTokens) =>
  StyleSheet.create({
    banner: {
      flexDirection: 'row',
      alignItems: 'flex-start',
      gap: space.sm,
      padding: space.md,
      borderRadius: r,
    },
    message: { ...TYPE.secondary, flex: 1, color: text },
  });
