/*
 * Joins the amount field with everything the form knows about the money behind it. Each value is
 * read from the form and each change goes back through form.change or form.fillMax, so this part
 * keeps no amount of its own. Amounts in base units are turned into grouped decimal text just
 * before they are shown. Notes come first, then errors, then the warning about a last known
 * balance, which is kept apart from the errors because it tells of a doubt and not of a refusal.
 */
import { StyleSheet, Text, View } from 'react-native';
import { isOnline } from '../../core/connectivity.ts';
import { formatAmount } from '../../core/format/amount.ts';
import { groupInt } from '../../i18n/currency.ts';
import { t } from '../../i18n/translate.ts';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { describePending } from '../../wallet/wallet-rows.ts';
import { AmountField } from './AmountField.tsx';
import { FieldNote } from './FieldNote.tsx';
import { FormErrors } from './FormErrors.tsx';
import { useIsSettled } from './use-is-settled.ts';
import type { PaymentForm } from './use-payment-form.ts';

type Props = { readonly form: PaymentForm; readonly placeholder: string };

/** The amount field of a payment with its balance, notes and errors. */
export function PaymentAmount({ form, placeholder }: Props) {
  const styles = useStyles(makeStyles);
  const { sender, asset } = form;
  // The sender's decimals win over those of the asset, since the same digits mean another amount
  // with other decimals: 100000000 is 100 with 6 decimals but 1 with 8. An unknown balance is
  // passed on as it is and not formatted.
  const { balance, decimals } = sender;
  return (
    <View>
      <AmountField
        value={form.amount}
        onChange={(amount) => form.change({ amount })}
        symbol={asset.symbol}
        balance={balance && groupInt(formatAmount(balance, decimals ?? asset.decimals))}
        note={describeBalance(form)}
        placeholder={placeholder}
        inputLabel={t('Amount to send')}
        onMax={() => void form.fillMax()}
        canFillMax={form.canFillMax}
      />
      {sender.pending && <FieldNote>{describePending(sender.pending, asset)}</FieldNote>}
      {form.heldBase > 0n && <FieldNote>{describeHeld(form)}</FieldNote>}
      {form.queuedBase > 0n && <FieldNote>{describeQueued(form)}</FieldNote>}
      <FormErrors errors={useErrors(form)} />
      {form.isAboveLastKnown && (
        <Text style={styles.warning}>
          {t(
            'More than the last known balance. The wallet may have received more since - the payment is checked when it is broadcast.',
          )}
        </Text>
      )}
    </View>
  );
}

/**
 * Called only if heldBase is above 0. With 6 decimals, 10000000n of USDC becomes "10 USDC", passed
 * to the translation as one piece.
 */
function describeHeld({ heldBase, sender, asset }: PaymentForm): string {
  const amount = groupInt(formatAmount(heldBase, sender.decimals ?? asset.decimals));
  return t('{amount} held for a transfer', { amount: `${amount} ${asset.symbol}` });
}

function describeQueued({ queuedBase, sender, asset }: PaymentForm): string {
  const amount = groupInt(formatAmount(queuedBase, sender.decimals ?? asset.decimals));
  return t('Queued to send {amount} {symbol}', { amount, symbol: asset.symbol });
}

/** A text that replaces the normal line with the balance: while it loads, or if it is the last known one. */
function describeBalance({ sender, asset: { symbol } }: PaymentForm): string | undefined {
  const { balance, decimals, isLastKnown, isLoading } = sender;
  // Without confirmed decimals even a known balance can't be written as an amount, so this counts
  // as loading too.
  if (decimals === null || (balance === null && isLoading)) return t('Loading…');
  // While a new balance is being read, the last known one is shown without a remark.
  if (balance === null || !isLastKnown || (isLoading && isOnline())) return undefined;
  // Reached only with a known balance and known decimals, when the balance is an old one and no
  // new reading is under way, or one is but the device is offline and it can't be expected to
  // finish soon.
  return t('Balance: {balance} {symbol} (last known)', {
    balance: groupInt(formatAmount(balance, decimals)),
    symbol,
  });
}

/**
 * A hook because of useIsSettled, so PaymentAmount has to call it on every render and not behind a
 * condition.
 */
function useErrors({ step, amount, isAmount, isCovered }: PaymentForm): readonly string[] {
  const isSettled = useIsSettled(amount);
  // Each entry is a translated text or false. An empty or blank field is no error, and the
  // complaint about an invalid amount waits until the text is settled, so that a half-typed number
  // such as "0." isn't called wrong at once.
  const errors = [
    step.kind === 'refused' && t(step.reason),
    amount.trim() !== '' && !isAmount && isSettled && t('Enter a valid amount.'),
    !isCovered && t('Amount exceeds balance.'),
  ];
  // A refusal can have the same text as one of the other checks. The Set keeps it once, which
  // FormErrors needs because it uses the texts as keys.
  return [...new Set(errors)].filter((error) => error !== false);
}

const makeStyles = ({ amber, space }: ThemeTokens) =>
  StyleSheet.create({ warning: { ...TYPE.secondary, color: amber, marginTop: space.xs } });
