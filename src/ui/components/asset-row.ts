import { StyleSheet } from 'react-native';
import { FLAT } from '../../platform/flat.ts';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';

type Named = { readonly symbol: string; readonly name: string; readonly chainLabel: string };

/** What stands below an asset's symbol, where many are called by it or as their chain. */
export const describeAsset = ({ symbol, name, chainLabel }: Named): string =>
  name === symbol || name === chainLabel ? chainLabel : `${name} · ${chainLabel}`;

/** The layout that all rows of an asset list share, whatever state they show. */
export const makeAssetRowStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.md,
      minHeight: 60,
      padding: space.md,
    },
    names: { ...FLAT, flex: 1, minWidth: 88 },
    symbol: { ...FLAT, ...TYPE.title, color: text },
    name: { ...FLAT, ...TYPE.caption, color: muted },
  });
