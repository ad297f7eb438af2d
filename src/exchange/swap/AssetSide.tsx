import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CoinIcon } from '../../ui/CoinIcon.tsx';
import { FieldLabel } from '../../ui/components/FieldLabel.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { ChevronRight } from '../../ui/icons/icons.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';

type Props = {
  readonly title: string;
  readonly asset: SendAsset;
  /** For the button that leads to other assets. */
  readonly label: string;
  readonly onPick: () => void;
  /** How much of it. */
  readonly children: ReactNode;
};

/** One side of a trade: the asset, and how much of it. */
export function AssetSide({ title, asset, label, onPick, children }: Props) {
  const styles = useStyles(makeStyles);
  const { symbol, key, chainId, chainLabel } = asset;
  return (
    <View>
      <FieldLabel>{title}</FieldLabel>
      <View style={styles.row}>
        <PressableScale
          accessibilityRole="button"
          accessibilityLabel={label}
          onPress={onPick}
          style={styles.asset}
        >
          <CoinIcon symbol={symbol} assetKey={key} chainId={chainId} size={28} />
          <View style={styles.names}>
            <Text numberOfLines={1} style={styles.symbol}>
              {symbol}
            </Text>
            <Text numberOfLines={1} style={styles.chain}>
              {chainLabel}
            </Text>
          </View>
          <ChevronRight size={16} />
        </PressableScale>
        {children}
      </View>
    </View>
  );
}

const makeStyles = ({ text, muted, panel, lineStrong, r, space }: ThemeTokens) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: space.md },
    asset: {
      width: '48%',
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.sm,
      minHeight: 56,
      paddingHorizontal: space.sm,
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: lineStrong,
      borderRadius: r,
    },
    names: { flex: 1, minWidth: 0 },
    symbol: { ...TYPE.bodyEmphasis, color: text },
    chain: { ...TYPE.caption, color: muted },
  });
