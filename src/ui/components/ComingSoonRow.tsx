import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { CoinIcon } from '../CoinIcon.tsx';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';

export type ComingSoonAsset = {
  readonly symbol: string;
  readonly name: string;
  /** The coin's own colour. */
  readonly color: string;
};

export function ComingSoonRow({ asset }: { readonly asset: ComingSoonAsset }) {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.row}>
      <CoinIcon symbol={asset.symbol} color={asset.color} size={36} />
      <View style={styles.names}>
        <Text style={styles.symbol}>{asset.symbol}</Text>
        <Text style={styles.name}>{asset.name}</Text>
      </View>
      <Text style={styles.soon}>{t('Coming soon')}</Text>
    </View>
  );
}

const makeStyles = ({ text, muted, muted2, space }: ThemeTokens) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.md,
      minHeight: 60,
      padding: space.md,
    },
    names: { flex: 1, minWidth: 88 },
    symbol: { ...TYPE.title, color: text },
    name: { ...TYPE.caption, color: muted },
    soon: {
      ...TYPE.caption,
      color: muted2,
      fontStyle: 'italic',
      flexShrink: 1,
      textAlign: 'right',
    },
  });
