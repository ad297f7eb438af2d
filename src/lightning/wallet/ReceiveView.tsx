/*
 * Shows one of two screens, depending on whether useReceive holds an invoice: the form that
 * creates one, or its QR code with the payment state. The hook creates the invoice, watches it and
 * sets isPaid, so this view keeps no state and merely draws again when the hook's state changes.
 * Clearing the invoice leads back to the form.
 */
import { StyleSheet, Text } from 'react-native';
import { satsLabel } from '../../core/format/sats.ts';
import { t } from '../../i18n/translate.ts';
import { FormErrors } from '../../outbox/form/FormErrors.tsx';
import { BorderedButton } from '../../ui/components/BorderedButton.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { TextField } from '../../ui/components/TextField.tsx';
import { copyText } from '../../ui/copy-text.ts';
import { QrCode } from '../../ui/qr/QrCode.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import type { useReceive } from './use-receive.ts';

type Props = {
  /**
   * Owned by the caller, so an unpaid invoice is still watched after this view has closed.
   */
  readonly receive: ReturnType<typeof useReceive>;
  /**
   * Only chooses the wording of the hint; the invoice is created the same way in both cases.
   */
  readonly isNode: boolean;
  /**
   * Leaves the invoice in place. It is cleared when the user opens this view again from the home
   * view.
   */
  readonly onBack: () => void;
};

/** Creates an invoice and shows it until it is paid. */
export function ReceiveView({ receive, isNode, onBack }: Props) {
  const styles = useStyles(makeStyles);
  const { fields, change, invoice, problem, isBusy } = receive;
  // The amount comes from the invoice itself if it can be decoded, otherwise from what was asked
  // for. The QR code carries the "lightning:" scheme, whereas the copied text is the bare invoice.
  // "New invoice" clears the invoice and the problem but not the fields, so the last amount and
  // note are still filled in.
  if (invoice) {
    return (
      <>
        <QrCode
          lean
          size={200}
          value={`lightning:${invoice.bolt11}`}
          accessibilityLabel={t('Lightning invoice')}
        />
        <Text style={styles.amount}>{`${satsLabel(invoice.msat)} sats`}</Text>
        <Text role="status" style={[styles.state, invoice.isPaid && styles.paid]}>
          {invoice.isPaid ? t('Paid - invoice settled') : t('Waiting for payment...')}
        </Text>
        <BorderedButton
          isPrimary
          title={t('Copy invoice')}
          onPress={() => void copyText(invoice.bolt11, t('Invoice copied'))}
        />
        <BorderedButton title={t('New invoice')} onPress={receive.clear} />
        <TextButton title={t('Back')} onPress={onBack} />
      </>
    );
  }
  // The button is disabled only for a blank amount; other input is judged by create. "1,000" is
  // read as 1000 sats, but "1.5" is read as 0 and shows the problem in FormErrors.
  return (
    <>
      <Text style={styles.hint}>
        {isNode
          ? t('Create an invoice on your node. The QR and code work in any Lightning wallet.')
          : t('Create an invoice on your wallet. The QR and code work in any Lightning wallet.')}
      </Text>
      <TextField
        value={fields.sats}
        onChange={(sats) => change({ sats })}
        keyboardType="number-pad"
        placeholder={t('Amount (sats)')}
      />
      <TextField
        value={fields.note}
        onChange={(note) => change({ note })}
        placeholder={t('Note (optional)')}
      />
      <FormErrors errors={problem === null ? [] : [t(problem)]} />
      <GoldButton
        title={isBusy ? t('Creating...') : t('Create invoice')}
        disabled={isBusy || fields.sats.trim() === ''}
        onPress={() => void receive.create()}
      />
      <TextButton title={t('Back')} onPress={onBack} />
    </>
  );
}

/**
 * paid must follow state in the style array, because the later colour wins and turns the muted
 * text green.
 */
const makeStyles = ({ text, muted, green }: ThemeTokens) =>
  StyleSheet.create({
    hint: { ...TYPE.secondary, color: muted },
    amount: { ...TYPE.amount, color: text, textAlign: 'center' },
    state: { ...TYPE.bodyEmphasis, color: muted, textAlign: 'center' },
    paid: { color: green },
  });
