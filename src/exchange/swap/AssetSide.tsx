import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CoinIcon } from '../../ui/CoinIcon.tsx';
import { FieldLabel } from '../../ui/components/FieldLabel.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { ChoiceButton } from '../ChoiceButton.tsx';

type Props = {
  readonly title: string;
  readonly asset: SendAsset;
  /** The label of the button that opens the list of assets. */
  readonly label: string;
  readonly onPick: () => void;
  /** The amount. */
  readonly children: ReactNode;
};

/** One side of a trade, with its asset and amount. */
export function AssetSide({ title, asset, label, onPick, children }: Props) {
  const styles = useStyles(makeStyles);
  const { symbol, key, chainId, chainLabel } = asset;
  return (
    <View>
      <FieldLabel>{title}</FieldLabel>
      <View style={styles.row}>
        <ChoiceButton
          icon={<CoinIcon symbol={symbol} assetKey={key} chainId={chainId} size={28} />}
          title={symbol}
          // In large type on a small phone, "USDC" and "USDT" would both be cut to "US…".
          titleLines={2}
          note={chainLabel}
          accessibilityLabel={label}
          onPress={onPick}
          style={styles.asset}
        />
        {children}
      </View>
    </View>
  );
}

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: space.md },
    asset: { width: '48%', paddingHorizontal: space.sm },
  });
