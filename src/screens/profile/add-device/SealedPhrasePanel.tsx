/*
 * Draws the step in which the phone that holds the phrase shows a QR code of `pairPayload` and,
 * below it, the digits of `pairCode`. It keeps no state: both texts come ready from the caller and
 * are shown unchanged. `PairPage` and the Done button get the same `onClose`, so leaving by either
 * ends the step in the same way.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { QrCode } from '../../../ui/qr/QrCode.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { PairPage } from './PairPage.tsx';

type Props = {
  readonly pairPayload: string;
  readonly pairCode: string;
  /**
   * Must be fit for leaving at any moment, because it is not only the answer to Done but also the
   * page's own way out.
   */
  readonly onClose: () => void;
};

/** The new phone scans this and then shows the same digits. */
export function SealedPhrasePanel({ pairPayload, pairCode, onClose }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <PairPage
      note={t('Show this code only to your new device.')}
      subject={
        <View style={styles.code}>
          <QrCode value={pairPayload} size={250} accessibilityLabel={t('Add a device')} />
        </View>
      }
      onClose={onClose}
    >
      <Text style={styles.check}>{t('Both devices show this code:')}</Text>
      <Text style={styles.digits}>{pairCode}</Text>
      <GoldButton title={t('Done')} onPress={onClose} />
    </PairPage>
  );
}

const makeStyles = ({ text, textBright, space }: ThemeTokens) =>
  StyleSheet.create({
    code: { marginBottom: space.xl },
    check: { ...TYPE.body, color: text, textAlign: 'center' },
    digits: {
      ...TYPE.display,
      marginTop: space.sm,
      marginBottom: space.xl,
      color: textBright,
      textAlign: 'center',
    },
  });
