/*
 * Switches between a link that offers to request an amount and a field for typing it. It keeps no
 * state: the parent holds both the amount and whether it is being edited, and learns of each step
 * through the callbacks.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { DecimalField } from '../../../outbox/form/DecimalField.tsx';
import { BorderedButton } from '../../../ui/components/BorderedButton.tsx';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { ChevronRight } from '../../../ui/icons/icons.tsx';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';

type Props = {
  readonly symbol: string;
  /**
   * The text as typed, not a number, so that unfinished input can stay in the field.
   */
  readonly amount: string;
  /** Called while the user types, so that the QR code follows. */
  readonly onChange: (amount: string) => void;
  /**
   * Set by the parent. If it doesn't change this after the two calls below, the display stays as
   * it is.
   */
  readonly isEditing: boolean;
  readonly onEdit: () => void;
  /**
   * Called by the keyboard's submit key and by the button alike. It passes no amount, because the
   * parent already has the latest one from the changes before.
   */
  readonly onDone: () => void;
};

/** Adds a requested amount to the QR code. */
export function AmountRequest({ symbol, amount, onChange, isEditing, onEdit, onDone }: Props) {
  const styles = useStyles(makeStyles);
  const { goldText } = useT();
  // The link doesn't show an amount that is already set, so displaying it is up to the parent.
  if (!isEditing) {
    return (
      <PressableScale
        accessibilityRole="button"
        accessibilityLabel={t('Request a specific amount')}
        onPress={onEdit}
        style={styles.link}
      >
        <Text style={styles.linkText}>{t('Request an amount')}</Text>
        <ChevronRight size={16} color={goldText} />
      </PressableScale>
    );
  }
  // The field is mounted only when editing begins, so it takes the focus each time the link is
  // pressed.
  return (
    <View style={styles.row}>
      <DecimalField
        autoFocus
        value={amount}
        onChange={onChange}
        onSubmitEditing={onDone}
        placeholder={t('0.00 {symbol}', { symbol })}
        accessibilityLabel={t('Requested {symbol} amount', { symbol })}
        style={styles.input}
      />
      <BorderedButton
        isPrimary
        title={t('Set')}
        accessibilityLabel={t('Set requested amount')}
        onPress={onDone}
      />
    </View>
  );
}

/**
 * The link is only one line of text, so its minimum height gives it enough room for a finger. In
 * the row, the field takes all the width that the button leaves.
 */
const makeStyles = ({ goldText, space }: ThemeTokens) =>
  StyleSheet.create({
    link: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'center',
      gap: space.xs,
      minHeight: 44,
    },
    linkText: { ...TYPE.bodyEmphasis, color: goldText, flexShrink: 1 },
    row: { flexDirection: 'row', gap: space.md },
    input: { flex: 1 },
  });
