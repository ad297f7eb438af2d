import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { CoinIcon } from '../../../ui/CoinIcon.tsx';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { Close } from '../../../ui/icons/icons.tsx';
import { QrCode } from '../../../ui/qr/QrCode.tsx';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';

type Props = {
  readonly value: string;
  readonly symbol: string;
  readonly coinId: string;
  /** What the code asks for, as typed; null when it asks for nothing. */
  readonly amount: string | null;
  readonly onClear: () => void;
};

const CODE_SIZE = 252;

export function RequestCode({ value, symbol, coinId, amount, onClear }: Props) {
  const styles = useStyles(makeStyles);
  const { text } = useT();
  return (
    <View style={styles.plate}>
      <QrCode
        value={value}
        size={CODE_SIZE}
        accessibilityLabel={
          amount === null
            ? t('QR code of your {symbol} receive address', { symbol })
            : t('QR code of your {symbol} receive address including requested amount', { symbol })
        }
      />
      <View style={styles.medallion}>
        <CoinIcon symbol={symbol} assetKey={coinId} size={26} />
      </View>
      <View style={styles.foot}>
        {amount !== null && (
          <View style={styles.chip}>
            <Text style={styles.chipText}>
              {t('Asks for {amount} {symbol}', { amount, symbol })}
            </Text>
            <PressableScale
              accessibilityRole="button"
              accessibilityLabel={t('Clear requested amount')}
              hitSlop={12}
              onPress={onClear}
            >
              <Close size={16} color={text} />
            </PressableScale>
          </View>
        )}
      </View>
    </View>
  );
}

/** The medallion and the chip reach this far into the plate: the code needs its white border. */
const REACH = 10;
const MEDALLION = 36;

const makeStyles = ({ text, panel2, panel3, lineGold, rL, pill, space }: ThemeTokens) =>
  StyleSheet.create({
    plate: {
      alignSelf: 'center',
      alignItems: 'center',
      marginTop: MEDALLION - REACH - space.sm,
      maxWidth: '100%',
    },
    medallion: {
      position: 'absolute',
      top: REACH - MEDALLION,
      width: MEDALLION,
      height: MEDALLION,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: panel2,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: pill,
    },
    // As high as the chip also without it: an amount moves nothing.
    foot: { maxWidth: '100%', minHeight: 36, marginTop: -REACH },
    chip: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.sm,
      maxWidth: '100%',
      paddingVertical: space.sm,
      paddingHorizontal: space.md,
      backgroundColor: panel3,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: rL,
    },
    chipText: { ...TYPE.secondary, color: text, flexShrink: 1 },
  });
