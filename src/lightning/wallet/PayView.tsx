/*
 * Draws the state that usePay holds and hands each edit back to it. A typed or scanned text goes
 * through pay.change, the hook reads it into an invoice, and the amount appears above the button
 * that calls pay.pay. The view's own state is only whether the scanner is open, so leaving the
 * view closes the scanner, while the text and the step live on in the caller's hook.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { cutText } from '../../core/format/cut-text.ts';
import { satsLabel } from '../../core/format/sats.ts';
import { t } from '../../i18n/translate.ts';
import { FieldPill } from '../../outbox/form/FieldPill.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { TextField } from '../../ui/components/TextField.tsx';
import { takeLightningPart } from '../../ui/qr/parse-scanned.ts';
import { ScanQR } from '../../ui/qr/ScanQR.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { UnansweredNote } from '../UnansweredNote.tsx';
import type { usePay } from './use-pay.ts';

type Props = { readonly pay: ReturnType<typeof usePay>; readonly onBack: () => void };

/**
 * Passed to cutText as the limit for the payee's description, which can be long; numberOfLines
 * also caps it at two lines on narrow screens.
 */
const LONGEST_DESCRIPTION = 40;

/** Shows the amount of an invoice and pays it. */
export function PayView({ pay, onBack }: Props) {
  const styles = useStyles(makeStyles);
  // invoice is null while the text holds no readable invoice with an amount. open is undefined
  // during a payment, so the note about an unanswered payment disappears until the attempt ends.
  const { text, step, invoice, open } = pay;
  // Locks the field during a payment. An edit would call pay.change, which sets the step back to
  // 'edit' and so enables the button while the first attempt still runs.
  const isPaying = step.kind === 'paying';
  const [isScanning, setIsScanning] = useState(false);
  // The Scan pill shows only for an empty text. After a payment usePay empties the text, so the
  // pill returns and the button is disabled, while the "Paid" line stays until the next change.
  return (
    <>
      <Text style={styles.hint}>
        {t('Paste or scan a Lightning invoice (lnbc... or lightning:...).')}
      </Text>
      <TextField
        mono
        multiline
        editable={!isPaying}
        value={text}
        onChange={pay.change}
        placeholder="lnbc..."
        accessibilityLabel={t('Lightning invoice')}
        right={
          text === '' && (
            <FieldPill
              title={t('Scan')}
              accessibilityLabel={t('Scan a Lightning invoice')}
              onPress={() => setIsScanning(true)}
            />
          )
        }
      />
      {isScanning && (
        <ScanQR
          hint={t('Point at a Lightning invoice')}
          match={findInvoice}
          onScan={(found: string) => {
            // A scan only fills in the text. Nothing is sent until the user has the amount on
            // screen and presses the button.
            pay.change(found);
            setIsScanning(false);
          }}
          onClose={() => setIsScanning(false)}
        />
      )}
      {invoice && (
        <View role="status">
          <Text style={styles.amount}>{`${satsLabel(invoice.msat)} sats`}</Text>
          {!!invoice.description && (
            <Text numberOfLines={2} style={styles.hint}>
              {cutText(invoice.description, LONGEST_DESCRIPTION)}
            </Text>
          )}
        </View>
      )}
      {step.kind === 'paid' && (
        <Text role="status" style={styles.paid}>
          {step.proof === null ? t('Paid') : `${t('Paid')} • ${step.proof}…`}
        </Text>
      )}
      {open && <UnansweredNote invoice={open} />}
      <GoldButton
        title={isPaying ? t('Paying...') : open ? t('Check again') : t('Pay invoice')}
        disabled={!pay.canPay}
        onPress={() => void pay.pay()}
      />
      <TextButton title={t('Back')} onPress={onBack} />
    </>
  );
}

/** Takes any text that looks like an invoice. If it can't be paid, the user is told why. */
function findInvoice(text: string): string | null {
  // Only the beginning is tested, in either case: "LNBC210n..." and "lightning:lnbc..." pass,
  // "lntb..." gives null. Whether the rest can be decoded is found out by usePay.
  const invoice = takeLightningPart(text).trim();
  return /^(lightning:)?lnbc/i.test(invoice) ? invoice : null;
}

const makeStyles = ({ text, muted, green }: ThemeTokens) =>
  StyleSheet.create({
    hint: { ...TYPE.secondary, color: muted },
    amount: { ...TYPE.amount, color: text },
    paid: { ...TYPE.bodyEmphasis, color: green, textAlign: 'center' },
  });
