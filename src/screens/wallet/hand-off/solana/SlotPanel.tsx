/*
 * Shows the state of the offline slots of one Solana address and offers to prepare or reclaim
 * them. The hook useSlots supplies the numbers, the running job, the last error and which actions
 * are possible, and this component turns them into text and buttons. As long as the hook gives
 * nothing, no panel is drawn.
 */
import { StyleSheet, Text, View } from 'react-native';
import { formatAmount } from '../../../../core/format/amount.ts';
import { t } from '../../../../i18n/translate.ts';
import { FormErrors } from '../../../../outbox/form/FormErrors.tsx';
import { SOL_NONCE_SLOTS } from '../../../../outbox/hand-off/solana/slots.ts';
import { BorderedButton } from '../../../../ui/components/BorderedButton.tsx';
import { TextButton } from '../../../../ui/components/TextButton.tsx';
import { useStyles } from '../../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../../ui/tokens.ts';
import { TYPE } from '../../../../ui/typography.ts';
import { useSlots } from './use-slots.ts';

type Props = {
  /** The owner's address. */
  readonly address: string;
  readonly path?: string | undefined;
};

/** Shows how many payments can be signed offline, and lets the user prepare more. */
export function SlotPanel({ address, path }: Props) {
  const styles = useStyles(makeStyles);
  const slots = useSlots(address, path);
  if (!slots) return null;
  // While job isn't null, both buttons are disabled, so that one action can't be started from here
  // on top of another. Just the value 'open' changes the title of the first button. The error
  // comes untranslated and goes through t when it is drawn.
  const { ready, rentLamports, online, job, error, canPrepare, canReclaim } = slots;
  // One SOL is 1,000,000,000 lamports, hence the 9 decimals: 1,500,000 lamports are 0.0015 SOL.
  // The sentence begins with a space because it is appended to the note, and it is left out when
  // offline or while the rent is null.
  const perSlot =
    online && rentLamports !== null
      ? ` ${t('Each slot holds {amount} SOL.', { amount: formatAmount(String(rentLamports), 9) })}`
      : '';
  return (
    <View style={styles.panel}>
      <Text role="status" style={styles.title}>
        {describeReady(ready, online)}
      </Text>
      <Text style={styles.note}>
        {t(
          'A slot is a small account that holds one pre-paid send. Each offline send uses one slot. The SOL is refundable.',
        )}
        {perSlot}
      </Text>
      <FormErrors errors={error === null ? [] : [t(error)]} />
      {canPrepare && (
        // In gold it would outshine the form's own button.
        <BorderedButton
          title={job === 'open' ? t('Preparing...') : t('Prepare offline slots')}
          disabled={job !== null}
          onPress={() => void slots.prepare()}
        />
      )}
      {canReclaim && (
        <TextButton
          title={t('Turn offline SOL off and reclaim the slots')}
          disabled={job !== null}
          onPress={() => void slots.reclaim()}
        />
      )}
    </View>
  );
}

/**
 * Online, the sentence names the total, so it reads well for one slot too. Offline, the total is
 * dropped and one slot needs its own wording, while 0 takes the plural.
 */
function describeReady(ready: number, online: boolean): string {
  const count = String(ready);
  if (online) {
    const total = String(SOL_NONCE_SLOTS);
    return t('Offline slots: {ready} of {total} ready.', { ready: count, total });
  }
  return ready === 1 ? t('One slot ready.') : t('{count} slots ready.', { count });
}

const makeStyles = ({ text, muted, line, r, space }: ThemeTokens) =>
  StyleSheet.create({
    panel: {
      gap: space.md,
      padding: space.lg,
      borderWidth: 1,
      borderColor: line,
      borderRadius: r,
    },
    title: { ...TYPE.bodyEmphasis, color: text },
    note: { ...TYPE.secondary, color: muted },
  });
