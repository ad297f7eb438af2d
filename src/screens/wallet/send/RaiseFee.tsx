import { StyleSheet, Text } from 'react-native';
import { SignSheet } from '../../../approval/SignSheet.tsx';
import { t } from '../../../i18n/translate.ts';
import type { OutboxEntry } from '../../../outbox/entry.ts';
import { reviewEvmPayment } from '../../../outbox/form/evm.ts';
import { useSendFlow } from '../../../outbox/form/use-send-flow.ts';
import { ActionButton } from '../../../ui/components/ActionButton.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';

/** Signs a payment once more whose fee the network has left behind. */
export function RaiseFee({ entry }: { readonly entry: OutboxEntry }) {
  const styles = useStyles(makeStyles);
  const { step, review } = useSendFlow(() => {});
  const isBusy = step.kind === 'building' || step.kind === 'sending';
  // The page that started a call has to make it again.
  if (entry.kind === 'intent' && entry.isCall) return null;

  const raise = () =>
    review(async () => ({
      draft: entry,
      ...(await reviewEvmPayment(entry)),
      options: { replaces: entry.id },
    }));
  return (
    <>
      <Text style={styles.note}>
        {t('You can also send it now with a higher fee. The network takes only one of the two.')}
      </Text>
      {step.kind === 'refused' && <Text style={styles.error}>{t(step.reason)}</Text>}
      <ActionButton
        title={isBusy ? t('Checking fees…') : t('Send with a higher fee')}
        disabled={isBusy}
        onPress={() => void raise()}
      />
      {step.kind === 'approval' && <SignSheet req={step.request} />}
    </>
  );
}

const makeStyles = ({ muted, red }: ThemeTokens) =>
  StyleSheet.create({
    note: { ...TYPE.secondary, color: muted },
    error: { ...TYPE.secondary, color: red },
  });
