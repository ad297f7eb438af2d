/*
 * Draws the row that starts adding a wallet; a press does nothing but call `onPress`. The layout
 * comes from the styles shared with the asset rows, and only the gold title and pressed background
 * are its own.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { makeAssetRowStyles } from '../../../ui/components/asset-row.ts';
import { GlyphCircle } from '../../../ui/components/GlyphCircle.tsx';
import { Plus } from '../../../ui/icons/icons.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';

export function AddWalletRow({ onPress }: { readonly onPress: () => void }) {
  const layout = useStyles(makeAssetRowStyles);
  const styles = useStyles(makeStyles);
  // The accessibility label stands for the whole row in a screen reader, in place of the two texts
  // inside. Own styles come last in each array, so they win over the shared ones.
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('Add a wallet')}
      onPress={onPress}
      style={({ pressed }) => [layout.row, pressed && styles.pressed]}
    >
      <GlyphCircle size={36}>
        <Plus size={18} />
      </GlyphCircle>
      <View style={layout.names}>
        <Text style={[layout.symbol, styles.title]}>{t('Add wallet')}</Text>
        <Text style={layout.name}>{t('Choose a coin or token, label it if you like')}</Text>
      </View>
    </Pressable>
  );
}

const makeStyles = ({ goldDim, goldText }: ThemeTokens) =>
  StyleSheet.create({
    pressed: { backgroundColor: goldDim },
    title: { color: goldText },
  });
