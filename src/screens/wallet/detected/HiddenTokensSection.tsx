/*
 * Merges two kinds of removed tokens into one list: assets that were taken off and detected tokens
 * that were hidden. Each row carries its own function for bringing its token back, so the drawing
 * code needn't know which kind it has. If both sources are empty, the heading is left out too.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { SectionLabel } from '../../../ui/components/SectionLabel.tsx';
import { TextButton } from '../../../ui/components/TextButton.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { hiddenKeyOf, useDetectedAssets } from '../../../wallet/detected/detected-assets.ts';
import { hiddenTokens } from '../../../wallet/detected/hidden-list.ts';
import { useTakenOffAssets } from '../../../wallet/held-assets.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { putRowBack } from '../../../wallet/taken-off.ts';

/** The tokens that the user has removed from the home tab, with buttons that bring them back. */
export function HiddenTokensSection({ owner }: { readonly owner: string }) {
  const { hidden } = useDetectedAssets(owner);
  // Taken-off assets come first, then the hidden ones, each in the order of its source. Keys must
  // differ across the joined list, because React tells the rows apart by them. The owner narrows
  // just the hidden tokens; the hook for the taken-off ones is called without it.
  const rows = [
    ...useTakenOffAssets().map((asset) => ({
      key: asset.rowKey,
      asset,
      // Goes by the row key, whereas a hidden token is shown again by what hiddenKeyOf gives. The
      // two aren't interchangeable, as each belongs to its own store.
      show: () => putRowBack(asset.rowKey),
    })),
    ...hidden.map((asset) => ({
      key: asset.key,
      asset,
      show: () => hiddenTokens.show(hiddenKeyOf(asset)),
    })),
  ];
  if (rows.length === 0) return null;
  return (
    <>
      <SectionLabel>{t('Hidden tokens')}</SectionLabel>
      <GroupedList inset={12}>
        {rows.map(({ key, asset, show }) => (
          <Contained key={key} name="hidden token" of={asset}>
            <HiddenTokenRow asset={asset} onShow={show} />
          </Contained>
        ))}
      </GroupedList>
    </>
  );
}

type RowProps = { readonly asset: SendAsset; readonly onShow: () => void };

/**
 * The visible title is the same in each row, so the accessibility label adds the symbol to tell
 * the buttons apart.
 */
function HiddenTokenRow({ asset, onShow }: RowProps) {
  const styles = useStyles(makeStyles);
  const { symbol, chainLabel } = asset;
  return (
    <View style={styles.row}>
      <Text style={styles.name}>{`${symbol} · ${chainLabel}`}</Text>
      <TextButton
        title={t('Show')}
        accessibilityLabel={t('Show {symbol} again', { symbol })}
        onPress={onShow}
      />
    </View>
  );
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', minHeight: 48, paddingLeft: space.md },
    name: { ...TYPE.body, color: muted, flex: 1 },
  });
