/*
 * Collects the order and starts the check of the recipient. The form keeps no typed values itself:
 * each input passes its one field to `change`, and the merged `fields` come back as the inputs'
 * values. They therefore survive when another phase replaces the form. The main button calls
 * `quote`, or `onSignIn` while the user is signed out.
 */
import { useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isOnline, subscribeConnectivity } from '../../../core/connectivity.ts';
import { t } from '../../../i18n/translate.ts';
import { FieldLabel } from '../../../ui/components/FieldLabel.tsx';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { SectionLabel } from '../../../ui/components/SectionLabel.tsx';
import { TextField } from '../../../ui/components/TextField.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { SignInNotice } from '../../PayNotices.tsx';
import { FundsNotes } from '../FundsNotes.tsx';
import { useIsSignedOut } from '../sign-in-state.ts';
import { TransferPage } from '../TransferPage.tsx';
import { AmountEntry, EmailEntry, ExpiryPicker } from '../transfer-fields.tsx';
import { AssetPills } from './AssetPills.tsx';
import type { SendTransfer } from './use-send-transfer.ts';

type Props = { readonly transfer: SendTransfer; readonly onSignIn: () => void };

export function TransferForm({ transfer, onSignIn }: Props) {
  const styles = useStyles(makeStyles);
  // The subscription renders the form again when the connection comes or goes, so the button is
  // enabled or disabled without any input.
  const isConnected = useSyncExternalStore(subscribeConnectivity, isOnline);
  // `funds.isShort` is replaced below by `transfer.isShort`, which also needs a valid e-mail
  // address. If the amount exceeds the balance while the recipient is still empty, the notes
  // aren't told of the shortage yet.
  const { fields, change, funds } = transfer;
  // Changes what the button does, not when it is enabled: it still needs a valid recipient, a
  // covered amount and a connection. `SignInNotice` offers the sign-in without these conditions.
  const isSignedOut = useIsSignedOut();
  // During a quote, touches don't reach the inputs and the button is disabled. The quote was made
  // from the values at the time of the press, but `sendLink` and `sendDirectly` read the current
  // fields, so the two should not drift apart.
  const isQuoting = transfer.phase.kind === 'quoting';
  return (
    <TransferPage>
      <SectionLabel>{t('New vIrer')}</SectionLabel>
      {isSignedOut && <SignInNotice onSignIn={onSignIn} />}
      <View pointerEvents={isQuoting ? 'none' : 'auto'} style={styles.fields}>
        <EmailEntry
          label={t('Recipient email')}
          value={fields.email}
          onChange={(email) => change({ email })}
        />
        <AmountEntry value={fields.amount} onChange={(amount) => change({ amount })}>
          <FundsNotes funds={{ ...funds, isShort: transfer.isShort }} />
        </AmountEntry>
        <View>
          <FieldLabel>{t('Asset')}</FieldLabel>
          <AssetPills value={fields.asset} onChange={(key) => change({ asset: key })} />
        </View>
        <ExpiryPicker value={fields.expiry} onChange={(expiry) => change({ expiry })} />
        <View>
          <FieldLabel>{t('Security code (optional)')}</FieldLabel>
          <TextField
            value={fields.passphrase}
            onChange={(passphrase) => change({ passphrase })}
            placeholder={t('4-8 digit PIN or passphrase')}
            accessibilityLabel={t('Security code (optional)')}
          />
        </View>
        <View>
          <FieldLabel>{t('Memo (optional)')}</FieldLabel>
          <TextField
            multiline
            value={fields.memo}
            onChange={(memo) => change({ memo })}
            placeholder={t('A note for the recipient')}
            accessibilityLabel={t('Memo (optional)')}
          />
        </View>
      </View>
      <GoldButton
        title={isQuoting ? t('Checking recipient...') : t('Continue')}
        disabled={isQuoting || !transfer.isReady || !isConnected}
        // Sending needs a sign-in. The typed values are still there afterwards.
        onPress={isSignedOut ? onSignIn : () => void transfer.quote()}
      />
      <Text style={styles.note}>
        {t('Recipients always receive the full amount. Fees apply when a transfer is delivered.')}
      </Text>
    </TransferPage>
  );
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    fields: { gap: space.lg, marginBottom: space.sm },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
  });
