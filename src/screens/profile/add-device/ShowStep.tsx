/*
 * Draws the QR code of `pairPayload` as the subject of a `StepPage`, and the digits of `pairCode`
 * with a Done button as its children. `StepPage` decides where the code goes: between the note and
 * the digits, or in a column beside them. No state is kept here, and the Done button is the one
 * place that calls `onDone`.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { QrCode } from '../../../ui/qr/QrCode.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { StepPage } from './StepPage.tsx';

type Props = {
  readonly pairPayload: string;
  /**
   * Has to belong to the same response as `pairPayload`, or the digits on the two phones would
   * differ.
   */
  readonly pairCode: string;
  readonly onDone: () => void;
};

/** Shows a QR code for the new phone, and digits that the new phone shows too after scanning the code. */
export function ShowStep({ pairPayload, pairCode, onDone }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <StepPage
      note={t('Show this code only to your new device.')}
      subject={<QrCode value={pairPayload} size={250} accessibilityLabel={t('Add a device')} />}
    >
      <Text style={styles.check}>{t('Both devices show this code:')}</Text>
      <Text style={styles.digits}>{pairCode}</Text>
      <GoldButton title={t('Done')} onPress={onDone} />
    </StepPage>
  );
}

const makeStyles = ({ text, textBright, space }: ThemeTokens) =>
  StyleSheet.create({
    check: { ...TYPE.body, color: text, textAlign: 'center' },
    digits: {
      ...TYPE.display,
      marginTop: space.sm,
      marginBottom: space.xl,
      color: textBright,
      textAlign: 'center',
    },
  });
