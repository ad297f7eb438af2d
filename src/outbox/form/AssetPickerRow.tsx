/*
 * Shows the chosen asset as an icon beside two lines of text, the symbol above the chain, inside a
 * LinkRow that takes the press. The texts share one container whose generated id is handed to
 * LinkRow as describedBy, so the names stay tied to the row when a caller sets a label of its own.
 * The row keeps no state: a new choice arrives through the props.
 */
import { type ReactNode, useId } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { LinkRow } from '../../ui/components/LinkRow.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

type Props = {
  readonly icon: ReactNode;
  readonly symbol: string;
  readonly chain: string;
  /** Opens the choice of assets. Without it the row can't be pressed. */
  readonly onPress?: () => void;
  readonly accessibilityLabel?: string;
};

/** A row that shows the selected asset. A press lets the user choose another one. */
export function AssetPickerRow({ icon, symbol, chain, onPress, accessibilityLabel }: Props) {
  const styles = useStyles(makeStyles);
  // Each mounted row gets its own id, so two rows on one screen don't point to each other's names.
  const namesId = useId();
  return (
    <LinkRow
      accessibilityLabel={accessibilityLabel}
      describedBy={namesId}
      onPress={onPress}
      style={styles.row}
    >
      {icon}
      <View nativeID={namesId} style={styles.names}>
        <Text style={styles.symbol}>{symbol}</Text>
        <Text style={styles.chain}>{chain}</Text>
      </View>
    </LinkRow>
  );
}

/**
 * The names take the width that the icon leaves. The minWidth of 0 lets them get narrower than
 * their text, which a flex item on the web otherwise doesn't.
 */
const makeStyles = ({ text, muted, panel, lineStrong, r, space }: ThemeTokens) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.md,
      minHeight: 60,
      paddingVertical: space.sm,
      paddingHorizontal: space.md,
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: lineStrong,
      borderRadius: r,
    },
    names: { flex: 1, minWidth: 0 },
    symbol: { ...TYPE.bodyEmphasis, color: text },
    chain: { ...TYPE.secondary, color: muted },
  });
