/*
 * Offers three ways on after a quote: a saved wallet, a claim link or a typed address. Saved and
 * typed addresses both go through `sendTo` to `transfer.sendDirectly`, the link goes to
 * `transfer.sendLink`. Both calls set the phase to `creating`, which replaces this view.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { isValidEvmAddress } from '../../../core/evm-address.ts';
import { t } from '../../../i18n/translate.ts';
import { FormErrors } from '../../../outbox/form/FormErrors.tsx';
import { BorderedButton } from '../../../ui/components/BorderedButton.tsx';
import { FieldLabel } from '../../../ui/components/FieldLabel.tsx';
import { FullAddress } from '../../../ui/components/FullAddress.tsx';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { SectionLabel } from '../../../ui/components/SectionLabel.tsx';
import { TextField } from '../../../ui/components/TextField.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { SavedWallet } from '../answers.ts';
import { TransferPage } from '../TransferPage.tsx';
import type { SendTransfer } from './use-send-transfer.ts';

/**
 * `wallets` comes from the quote and may be empty. The list is then left out, and the link and the
 * typed address remain.
 */
type Props = { readonly transfer: SendTransfer; readonly wallets: readonly SavedWallet[] };

/** Lets the sender choose: directly to a wallet, or with a link that the recipient opens. */
export function WayPicker({ transfer, wallets }: Props) {
  const styles = useStyles(makeStyles);
  // Holds the address without white space, since the field strips it on each change: a pasted
  // `0x12 34` becomes `0x1234`. The text is lost when the phase replaces this view.
  const [typed, setTyped] = useState('');
  // Gives a destination one spelling, however it was entered. Mixed case can carry a checksum,
  // which lower case loses, so a typed address must be checked before this step, as the button
  // does. The promise can be dropped because a failed order is shown as the `error` phase.
  const sendTo = (address: string) => void transfer.sendDirectly(address.trim().toLowerCase());
  // Keeps the wallets that have the form of an EVM address, `0x` and 40 hex digits in either case.
  // This tests the form only, not a checksum.
  const payable = wallets.filter(({ address }) => /^0x[\da-f]{40}$/i.test(address));
  // A complete address has 2 + 40 = 42 characters. Shorter text counts as unfinished: at 41
  // characters no error is shown, but the button is still disabled.
  const isMistyped = typed.length >= 42 && !isValidEvmAddress(typed);
  return (
    <TransferPage>
      <SectionLabel>{t('Choose how to send')}</SectionLabel>
      <Text style={styles.hint}>
        {payable.length > 0
          ? t(
              '{email} has saved wallets. Send directly, or send a claim link they open anywhere.',
              { email: transfer.fields.email.trim() },
            )
          : t('This recipient is not on Reviv yet. They will claim from a link in their email.')}
      </Text>
      {payable.length > 0 && (
        <GroupedList>
          {payable.map(({ address, label }) => (
            <Pressable
              key={address}
              accessibilityRole="button"
              accessibilityLabel={label}
              onPress={() => sendTo(address)}
              style={styles.wallet}
            >
              <Text style={styles.label}>{label}</Text>
              <FullAddress address={address} style={styles.address} />
            </Pressable>
          ))}
        </GroupedList>
      )}
      <GoldButton
        title={t('Send as a claim link instead')}
        onPress={() => void transfer.sendLink()}
      />
      <View style={styles.direct}>
        <FieldLabel>{t('Or enter an address directly')}</FieldLabel>
        <TextField
          mono
          multiline
          value={typed}
          onChange={(text) => setTyped(text.replace(/\s/g, ''))}
          placeholder="0x..."
          accessibilityLabel={t('Or enter an address directly')}
        />
        <FormErrors errors={isMistyped ? [t('Enter a valid 0x address.')] : []} />
      </View>
      <BorderedButton
        title={t('Send directly to this address')}
        disabled={!isValidEvmAddress(typed)}
        onPress={() => sendTo(typed)}
      />
    </TransferPage>
  );
}

const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    hint: { ...TYPE.secondary, color: muted },
    wallet: { gap: space.xs, padding: space.lg },
    label: { ...TYPE.bodyEmphasis, color: text },
    address: { alignSelf: 'flex-start', textAlign: 'left' },
    direct: { marginTop: space.lg },
  });
