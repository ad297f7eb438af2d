import { StyleSheet, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { CoinIcon } from '../../../ui/CoinIcon.tsx';
import { QrCode } from '../../../ui/qr/QrCode.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { RequestChip } from './RequestChip.tsx';

type Props = {
  readonly value: string;
  readonly symbol: string;
  readonly coinId: string;
  /** The requested amount as the user typed it; null if there is none. */
  readonly amount: string | null;
  readonly onClear: () => void;
};

const CODE_SIZE = 252;

export function RequestCode({ value, symbol, coinId, amount, onClear }: Props) {
  const styles = useStyles(makeStyles);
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
        {amount !== null && <RequestChip symbol={symbol} amount={amount} onClear={onClear} />}
      </View>
    </View>
  );
}

/** How far the coin's icon and the chip overlap the white plate. The QR code needs a free white border. */
const REACH = 10;
const MEDALLION = 36;

const makeStyles = ({ panel2, lineGold, pill, space }: ThemeTokens) =>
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
    // Also reserves the chip's height without an amount, so that nothing moves when the user adds one.
    foot: { maxWidth: '100%', minHeight: 36, marginTop: -REACH },
  });
