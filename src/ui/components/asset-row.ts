import { StyleSheet } from 'react-native';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';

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
    names: { flex: 1, minWidth: 88 },
    symbol: { ...TYPE.title, color: text },
    name: { ...TYPE.caption, color: muted },
  });
