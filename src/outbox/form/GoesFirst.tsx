/*
 * Builds one sentence around the name that namePayment gives the earlier payment, and shows it
 * either as a link or as plain text. PaymentEnd uses it for the payment that holds up the current
 * one.
 */
import { Text } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { ChevronRight } from '../../ui/icons/icons.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { OutboxEntry } from '../engine/entry.ts';
import { namePayment } from '../engine/name-payment.ts';
import { sendScreenStyles } from './send-screen-styles.ts';

type Props = {
  readonly payment: OutboxEntry;
  /** Opens the earlier payment. */
  readonly onShow?: ((payment: OutboxEntry) => void) | undefined;
};

/** Names the earlier payment that must be mined before this one. */
export function GoesFirst({ payment, onShow }: Props) {
  const styles = useStyles(sendScreenStyles);
  const text = t('First, this earlier payment has to go through: {payment}.', {
    payment: namePayment(payment),
  });
  // Without a handler the sentence stays, but the button role and the arrow go, so nothing looks
  // pressable that leads nowhere.
  if (!onShow) return <Text style={styles.linkText}>{text}</Text>;
  return (
    <PressableScale accessibilityRole="button" onPress={() => onShow(payment)} style={styles.link}>
      <Text style={styles.linkText}>{text}</Text>
      <ChevronRight size={16} />
    </PressableScale>
  );
}
