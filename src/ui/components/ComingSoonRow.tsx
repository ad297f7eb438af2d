/*
 * Draws an asset that is announced but has no balance yet: icon, symbol and name, with a short
 * note on the right. It is a plain view, so it can't be pressed.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { CoinIcon } from '../CoinIcon.tsx';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';
import { makeAssetRowStyles } from './asset-row.ts';

type ComingSoonAsset = {
  readonly symbol: string;
  readonly name: string;
  /** The coin's own colour. */
  readonly color: string;
};

export function ComingSoonRow({ asset }: { readonly asset: ComingSoonAsset }) {
  // `CoinRow` uses the same layout styles, so both kinds of row line up in a list, and a change to
  // those styles moves both.
  const layout = useStyles(makeAssetRowStyles);
  const styles = useStyles(makeStyles);
  return (
    <View style={layout.row}>
      <CoinIcon symbol={asset.symbol} color={asset.color} size={36} />
      <View style={layout.names}>
        <Text style={layout.symbol}>{asset.symbol}</Text>
        <Text style={layout.name}>{asset.name}</Text>
      </View>
      <Text style={styles.soon}>{t('Coming soon')}</Text>
    </View>
  );
}

/**
 * `flexShrink` lets a long translation wrap instead of pushing out the names.
 */
const makeStyles = ({ muted2 }: ThemeTokens) =>
  StyleSheet.create({
    soon: {
      ...TYPE.caption,
      color: muted2,
      fontStyle: 'italic',
      flexShrink: 1,
      textAlign: 'right',
    },
  });
