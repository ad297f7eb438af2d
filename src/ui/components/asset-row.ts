import { StyleSheet } from 'react-native';
import { FLAT } from '../../platform/flat.ts';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';

type Named = { readonly symbol: string; readonly name: string; readonly chainLabel: string };

/** The line below an asset's symbol. It leaves out what would be repeated. */
export function describeAsset({ symbol, name, chainLabel }: Named): string {
  if (name === symbol || name === chainLabel) return chainLabel;
  return name.endsWith(`(${chainLabel})`) ? name : `${name} · ${chainLabel}`;
}

/** The common layout of all rows in an asset list, also of placeholders. */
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
