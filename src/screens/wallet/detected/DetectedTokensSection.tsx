import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { SectionLabel } from '../../../ui/components/SectionLabel.tsx';
import { TextButton } from '../../../ui/components/TextButton.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { useReconnects } from '../../../ui/use-reconnects.ts';
import { type AccountMap, evmAddress } from '../../../wallet/accounts.ts';
import { hiddenKeyOf, useDetectedAssets } from '../../../wallet/detected/detected-assets.ts';
import { hiddenTokens } from '../../../wallet/detected/hidden-list.ts';
import { ensureDetected } from '../../../wallet/detected/token-detection.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { useAmounts } from '../coin/use-amounts.ts';
import type { OpenedCoin } from '../home/opened-coin.ts';
import { DetectedTokenRow } from './DetectedTokenRow.tsx';

type Props = {
  readonly accounts: AccountMap;
  readonly onOpenCoin: (coin: OpenedCoin) => void;
};

/** Tokens that the user received without adding them, and tokens that he has hidden. */
export function DetectedTokensSection({ accounts, onOpenCoin }: Props) {
  const owner = evmAddress(accounts);
  const { detected, hidden } = useDetectedAssets(owner);
  const balances = useAmounts(detected.map((asset) => ({ key: asset.key, owner, asset })));
  const reconnects = useReconnects();
  // biome-ignore lint/correctness/useExhaustiveDependencies: what failed is read again with the network
  useEffect(() => void ensureDetected(owner), [owner, reconnects]);
  return (
    <>
      {detected.length > 0 && (
        <>
          <SectionLabel>{t('Detected tokens')}</SectionLabel>
          <GroupedList inset={12}>
            {detected.map((asset) => (
              <Contained key={asset.key} name="detected token" of={asset}>
                <DetectedTokenRow
                  asset={asset}
                  balance={balances[asset.key]}
                  onOpen={() => onOpenCoin({ asset })}
                  onHide={() => hiddenTokens.hide(hiddenKeyOf(asset))}
                />
              </Contained>
            ))}
          </GroupedList>
        </>
      )}
      {hidden.length > 0 && (
        <>
          <SectionLabel>{t('Hidden tokens')}</SectionLabel>
          <GroupedList inset={12}>
            {hidden.map((asset) => (
              <Contained key={asset.key} name="hidden token" of={asset}>
                <HiddenTokenRow asset={asset} />
              </Contained>
            ))}
          </GroupedList>
        </>
      )}
    </>
  );
}

function HiddenTokenRow({ asset }: { readonly asset: SendAsset }) {
  const styles = useStyles(makeStyles);
  const { symbol, chainLabel } = asset;
  return (
    <View style={styles.row}>
      <Text style={styles.name}>{`${symbol} · ${chainLabel}`}</Text>
      <TextButton
        title={t('Show')}
        accessibilityLabel={t('Show {symbol} again', { symbol })}
        onPress={() => hiddenTokens.show(hiddenKeyOf(asset))}
      />
    </View>
  );
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', minHeight: 48, paddingLeft: space.md },
    name: { ...TYPE.body, color: muted, flex: 1 },
  });
