/*
 * Draws whichever step a pairing has reached and sends the user's taps and scans back to
 * `usePairing`, which holds the state. The public key goes out in a QR code, and the scanned reply
 * comes back through `takeReply`. Once that is opened, its mnemonic goes to `onImport`, but only
 * after the user has been asked to compare the code on both devices. Every way out calls `onEnd`,
 * with which `OnboardScreen` returns to the view for a new wallet.
 */
import { StyleSheet, Text, View } from 'react-native';
import { buildPairOffer, looksLikePairResponse } from '../../core/pairing.ts';
import { t } from '../../i18n/translate.ts';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { Spinner } from '../../ui/components/Spinner.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { QrCode } from '../../ui/qr/QrCode.tsx';
import { ScanQR } from '../../ui/qr/ScanQR.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { OnboardPage } from './OnboardPage.tsx';
import { usePairing } from './use-pairing.ts';

type Props = {
  /**
   * Disables both buttons of the last step, so that a second press can't start another import and
   * Cancel can't leave during one.
   */
  readonly isImporting: boolean;
  /**
   * Must resolve for a refused phrase too, because `onEnd` is chained to it. This view shows no
   * import error: `OnboardScreen` passes it to the view that follows.
   */
  readonly onImport: (phrase: string) => Promise<void>;
  /**
   * Can come at any step, since `usePairing` also calls it when the app leaves the foreground.
   */
  readonly onEnd: () => void;
};

/** Receives the phrase from the user's other phone. Each phone shows a QR code that the other one scans. */
export function PairView({ isImporting, onImport, onEnd }: Props) {
  const styles = useStyles(makeStyles);
  const { step, problem, takeReply, setIsScanning } = usePairing(onEnd);
  // Steps with an `identity` are 'offering' and 'scanning', so the QR code stays rendered while
  // the scanner is open, and closing the scanner returns to the same key. If preparing fails, the
  // step stays 'preparing': the problem replaces the spinner, and only the way back is left.
  return (
    <OnboardPage
      title={t('Pair with your other device')}
      note={t(
        'Show this code to your existing device, then scan the code it shows you. Your wallet and your people move over - nothing goes through any server.',
      )}
      error={problem}
    >
      {step.kind === 'preparing' && (
        <>
          <View style={styles.waiting}>{!problem && <Spinner size="large" />}</View>
          <TextButton title={t('Back to new wallet')} onPress={onEnd} />
        </>
      )}
      {'identity' in step && (
        <>
          <View style={styles.code}>
            <QrCode
              value={buildPairOffer(step.identity.pub)}
              size={230}
              accessibilityLabel={t('Pair with your other device')}
            />
          </View>
          <GoldButton title={t('Scan the reply code')} onPress={() => setIsScanning(true)} />
          <TextButton title={t('Back to new wallet')} onPress={onEnd} />
          {/* Before the other phone hands over the phrase, it shows the key that it has scanned. */}
          <View style={styles.key}>
            <Text style={styles.keyCaption}>{t('New device key')}</Text>
            <Text selectable style={styles.keyDigits}>
              {step.identity.pub}
            </Text>
          </View>
        </>
      )}
      {step.kind === 'scanning' && (
        <ScanQR
          hint={t('Point at the reply code on your other device')}
          match={(text) => looksLikePairResponse(text) && text}
          onScan={takeReply}
          onClose={() => setIsScanning(false)}
        />
      )}
      {step.kind === 'opened' && (
        <>
          <Text style={styles.check}>
            {t('Check that both devices show this code, then continue.')}
          </Text>
          <Text style={styles.checkCode}>{step.reply.code}</Text>
          <GoldButton
            title={t('Continue')}
            disabled={isImporting}
            onPress={() => void onImport(step.reply.mnemonic).then(onEnd)}
          />
          <TextButton title={t('Cancel')} disabled={isImporting} onPress={onEnd} />
        </>
      )}
    </OnboardPage>
  );
}

/**
 * Defined outside the component, so `useStyles` gets the same function at each render.
 */
const makeStyles = ({ text, textBright, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    waiting: { minHeight: 264, justifyContent: 'center' },
    code: { marginBottom: space.xl },
    key: { gap: space.sm, marginTop: space.lg, paddingHorizontal: space.lg },
    keyCaption: { ...TYPE.caption, color: muted },
    keyDigits: { ...TYPE.monoBody, color: text },
    check: { ...TYPE.body, color: text, textAlign: 'center' },
    checkCode: {
      ...TYPE.display,
      marginTop: space.sm,
      marginBottom: space.xl,
      color: textBright,
      textAlign: 'center',
    },
  });
