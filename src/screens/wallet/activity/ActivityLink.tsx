/*
 * Renders one pressable row, in a list card of its own, that leads to the activity screen. The row
 * holds no state and loads nothing: a press goes straight to the caller's onPress, which decides
 * where to navigate.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { makeAssetRowStyles } from '../../../ui/components/asset-row.ts';
import { GlyphCircle } from '../../../ui/components/GlyphCircle.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { ChevronRight, TabActivity } from '../../../ui/icons/icons.tsx';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';

/** Opens the transaction history from the home tab. */
export function ActivityLink({ onPress }: { readonly onPress: () => void }) {
  // The same row styles serve ActivityRow and CoinChoiceRow, so a change to them moves those rows
  // too. What is special to this row stays in makeStyles below.
  const layout = useStyles(makeAssetRowStyles);
  const styles = useStyles(makeStyles);
  const { muted, goldText } = useT();
  return (
    <GroupedList style={styles.list}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t('Activity')}
        onPress={onPress}
        style={({ pressed }) => [layout.row, pressed && styles.pressed]}
      >
        <GlyphCircle size={36}>
          <TabActivity size={18} color={goldText} />
        </GlyphCircle>
        <View style={layout.names}>
          <Text style={layout.symbol}>{t('Activity')}</Text>
          <Text style={layout.name}>{t('Recent sends, receives and trades')}</Text>
        </View>
        <ChevronRight size={16} color={muted} />
      </Pressable>
    </GroupedList>
  );
}

/**
 * The pressed colour is laid over the shared row style, because it comes later in the style array.
 */
const makeStyles = ({ goldDim, space }: ThemeTokens) =>
  StyleSheet.create({
    list: { marginTop: space.sectionRhythm },
    pressed: { backgroundColor: goldDim },
  });
