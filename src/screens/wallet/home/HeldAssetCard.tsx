/*
 * Shows a sheet that asks whether a held asset should leave the app, and acts on the answer. The
 * caller decides if the sheet is mounted: cancelling, closing and removing all end in `onClose`,
 * and only removing calls `takeOffHeld` first. No second question follows the press on the primary
 * button.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { describeAsset } from '../../../ui/components/asset-row.ts';
import { BorderedButton } from '../../../ui/components/BorderedButton.tsx';
import { FittedSheet } from '../../../ui/components/FittedSheet.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { type HeldAsset, takeOffHeld } from '../../../wallet/held-assets.ts';

type Props = { readonly asset: HeldAsset; readonly onClose: () => void };

/** Lets the user remove an asset without a wallet entry from the home tab. */
export function HeldAssetCard({ asset, onClose }: Props) {
  const styles = useStyles(makeStyles);
  // Closes last, so if `takeOffHeld` throws, the sheet stays open instead of closing as if the
  // asset were gone.
  function remove(): void {
    takeOffHeld(asset);
    onClose();
  }
  return (
    <FittedSheet onClose={onClose} closeLabel={t('Close sheet')}>
      <View style={styles.content}>
        <Text accessibilityRole="header" style={styles.title}>
          {asset.symbol}
        </Text>
        <Text style={styles.note}>{describeAsset(asset)}</Text>
        <Text style={styles.note}>{t('Once removed, it comes back when more arrives.')}</Text>
        <View style={styles.actions}>
          <BorderedButton title={t('Cancel')} onPress={onClose} style={styles.action} />
          <BorderedButton
            isPrimary
            title={t('Remove from app')}
            onPress={remove}
            style={styles.action}
          />
        </View>
      </View>
    </FittedSheet>
  );
}

/**
 * `flex: 1` on both buttons gives them equal shares of the row, whatever the length of their
 * translated titles.
 */
const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { gap: space.md, padding: space.gutter, paddingTop: space.sm },
    title: { ...TYPE.screenTitle, color: text, textAlign: 'center' },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
    actions: { flexDirection: 'row', flexWrap: 'wrap', gap: space.md, marginTop: space.sm },
    action: { flex: 1 },
  });
