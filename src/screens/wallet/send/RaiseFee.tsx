/*
 * Offers one button for a payment that waits in the outbox, with a text that explains it. The
 * entry's state decides what the button does, and build() prepares the matching transaction when
 * it is pressed. useSendFlow runs build() and reports its progress as a step, from which the
 * component draws the busy title, a refusal or the approval sheet.
 */
import { StyleSheet, Text } from 'react-native';
import { SignSheet } from '../../../approval/SignSheet.tsx';
import { t } from '../../../i18n/translate.ts';
import { isOutdatedCall, type OutboxEntry } from '../../../outbox/engine/entry.ts';
import { reviewEvmPayment } from '../../../outbox/form/evm.ts';
import type { ReadyPayment } from '../../../outbox/form/send-flow.ts';
import { useSendFlow } from '../../../outbox/form/use-send-flow.ts';
import { BorderedButton } from '../../../ui/components/BorderedButton.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';

/**
 * Sends a payment again with a higher fee, or cancels a transaction that can't be sent again: an outdated
 * contract call, or another app's transaction that holds the payment up.
 */
export function RaiseFee({ entry }: { readonly entry: OutboxEntry }) {
  const styles = useStyles(makeStyles);
  const { step, review } = useSendFlow(() => {});
  const isBusy = step.kind === 'building' || step.kind === 'sending';
  const isOutdated = isOutdatedCall(entry);
  // An outdated call takes precedence: if it is also behind another transaction, the button
  // cancels the call itself, not the earlier transaction.
  const isHeldUp = entry.status === 'behind' && !isOutdated;

  // Passed to review() and not called during render, so the fees are looked up only after a press.
  // stuck-call.ts is imported only in the cases that need it.
  async function build(): Promise<ReadyPayment> {
    if (isHeldUp) {
      const { cancelForeign } = await import('../../../outbox/form/stuck-call.ts');
      return cancelForeign(entry);
    }
    // The entry serves as its own draft here: the same payment is reviewed again to get new fees.
    if (entry.kind === 'hard' || !entry.isCall) {
      const options = { raisesFeeOf: entry.id };
      // The id tells the flow which entry this payment replaces. The options stand after the
      // spread, so they win over a property of the same name in the review's result.
      return { draft: entry, ...(await reviewEvmPayment(entry)), options };
    }
    // Only calls that aren't of the kind 'hard' get here. An outdated one is cancelled, any other
    // is sent again with a higher fee.
    const { cancelCall, raiseCall } = await import('../../../outbox/form/stuck-call.ts');
    return isOutdated ? cancelCall(entry) : raiseCall(entry);
  }
  // Has to distinguish the cases as build() does, or the button would announce something other
  // than what it carries out.
  const [title, note] = describe(isHeldUp, isOutdated);
  return (
    <>
      <Text style={styles.note}>{note}</Text>
      {step.kind === 'refused' && <Text style={styles.error}>{t(step.reason)}</Text>}
      <BorderedButton
        title={isBusy ? t('Checking fees…') : title}
        disabled={isBusy}
        onPress={() => void review(build)}
      />
      {step.kind === 'approval' && <SignSheet req={step.request} />}
    </>
  );
}

/** The button's title, and the text above the button. */
function describe(isHeldUp: boolean, isOutdated: boolean): readonly [title: string, note: string] {
  if (isHeldUp) {
    const note = t(
      "If you can't do that, you can cancel that one here for a network fee: then this payment goes through.",
    );
    return [t('Cancel the earlier payment'), note];
  }
  if (isOutdated) {
    const note = t(
      'Its price is out of date. You can cancel it for a network fee, unless the network takes it first.',
    );
    return [t('Cancel send'), note];
  }
  const note = t(
    'You can also send it now with a higher fee. The network takes only one of the two.',
  );
  return [t('Send with a higher fee'), note];
}

const makeStyles = ({ muted, red }: ThemeTokens) =>
  StyleSheet.create({
    note: { ...TYPE.secondary, color: muted },
    error: { ...TYPE.secondary, color: red },
  });
