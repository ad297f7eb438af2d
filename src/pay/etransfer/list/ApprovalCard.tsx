/*
 * Draws one claim that waits for the user's consent, with the amount, the recipient, the full
 * destination address and the reason why it wasn't paid automatically. The amount in the title
 * comes from the claim, while the warning about a difference quotes the user's own intent, so both
 * figures can be compared. A press goes straight to `onRelease`, except for a discarded payment,
 * which first opens a question. The card pays nothing itself and keeps no state but whether that
 * question is open.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { formatAmount } from '../../../core/format/amount.ts';
import { en } from '../../../core/text.ts';
import { groupInt } from '../../../i18n/currency.ts';
import { t } from '../../../i18n/translate.ts';
import { BorderedButton } from '../../../ui/components/BorderedButton.tsx';
import { FullAddress } from '../../../ui/components/FullAddress.tsx';
import { GlassCard } from '../../../ui/components/GlassCard.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { findEtransferAsset } from '../../../wallet/etransfer-assets.ts';
import type { EtransferCompletion } from '../answers.ts';
import { describeAmount } from '../describe-amount.ts';
import { Question } from '../Question.tsx';
import { DISCARDED_TEXT } from '../release/payment-stage.ts';
import { isAsSent, type TapItem } from '../release/plan-releases.ts';
import type { TapReason } from '../release/release-policy.ts';

type Props = {
  readonly card: TapItem;
  /** Null while a claim is being paid. */
  readonly onRelease: (() => void) | null;
};

/**
 * The `Record` type makes the compiler demand a text for each new `TapReason`. The 'not-as-sent'
 * text has an `{amount}` to fill in, so the card leaves it out of the plain reason line and draws
 * it separately. That line depends on `isAsSent` and not on the reason, so a claim held for
 * 'auto-off' still shows a differing amount.
 */
const REASONS: Readonly<Record<TapReason, string>> = en({
  discarded: 'You discarded the payment of this transfer.',
  undone:
    'The last payment of this transfer was undone; only its fee was taken. That can happen again.',
  costly:
    'This payment takes much more gas than usual. Look at its network fee before you approve.',
  codeless: 'This transfer has no claim code, so it needs your approval.',
  'over-cap': 'Over your daily auto-release cap.',
  'tap-threshold': 'Over your tap threshold.',
  'auto-off': 'Auto-release is off.',
  'unknown-rate': 'No live rate for this asset - confirm the amount before releasing.',
  'not-as-sent': 'You sent {amount}. Release this only if you know why the amount differs.',
});

/** A claimed transfer that is paid only with the user's approval. */
export function ApprovalCard({ card, onRelease }: Props) {
  const styles = useStyles(makeStyles);
  const { completion, reason, intent } = card;
  // Set only by a press on a 'discarded' claim. The question can still be open when `onRelease`
  // becomes null because a payment has started; its confirm button then does nothing, thanks to
  // the optional call.
  const [isAsked, setIsAsked] = useState(false);
  return (
    <GlassCard style={styles.card}>
      <Text style={styles.title}>
        {t('{amount} to {email}', {
          amount: describePayment(completion),
          email: completion.recipient_email,
        })}
      </Text>
      <FullAddress address={completion.destination} style={styles.address} />
      {reason !== 'not-as-sent' && <Text style={styles.reason}>{t(REASONS[reason])}</Text>}
      {!isAsSent(completion, intent) && (
        <Text style={styles.reason}>
          {t(REASONS['not-as-sent'], { amount: describeAmount(intent.amount, intent.asset) })}
        </Text>
      )}
      {reason === 'codeless' && (
        <Text style={styles.reason}>
          {t('Ask the recipient whether this address is theirs: nobody has proved it.')}
        </Text>
      )}
      <BorderedButton
        isPrimary
        title={t('Release now')}
        disabled={onRelease === null}
        onPress={() => (reason === 'discarded' ? setIsAsked(true) : onRelease?.())}
      />
      {isAsked && (
        <Question
          text={t(DISCARDED_TEXT)}
          action={t('Release now')}
          onConfirm={() => onRelease?.()}
          onClose={() => setIsAsked(false)}
        />
      )}
    </GlassCard>
  );
}

/** The amount that will be paid. The service's field `amount` is only a text and could differ. */
function describePayment({ asset, amount, amount_base, symbol }: EtransferCompletion): string {
  // The decimals come from the app's own asset table, since base units mean nothing without them.
  const info = findEtransferAsset(asset);
  // For an unknown asset, or a base amount that isn't purely digits (empty, signed or with a
  // decimal point), no conversion is possible, so the service's own text and symbol are shown
  // instead.
  if (!info || !/^\d+$/.test(amount_base)) return `${amount} ${symbol}`;
  return `${groupInt(formatAmount(amount_base, info.decimals))} ${info.symbol}`;
}

const makeStyles = ({ text, amber, space }: ThemeTokens) =>
  StyleSheet.create({
    card: { gap: space.sm, padding: space.lg },
    title: { ...TYPE.bodyEmphasis, color: text },
    address: { alignSelf: 'flex-start', textAlign: 'left' },
    reason: { ...TYPE.secondary, color: amber },
  });
