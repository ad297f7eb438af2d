/*
 * Draws one payment with the amount and date on the left and the status and type on the right. The
 * same content goes into a plain view or into a button, depending on whether there is something to
 * open. The colour of the status comes from a small word list in `useStatusColor`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { useStyles, useT } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import type { PayTransactionRow } from './payments.ts';

type Props = { readonly row: PayTransactionRow; readonly onPress: (() => void) | undefined };

/** Shown for a value that the service left out. */
const NOTHING = '·';

export function PaymentRow({ row, onPress }: Props) {
  const styles = useStyles(makeStyles);
  const color = useStatusColor(row.status);
  const { id, date, amount, crypto, status, type } = row;
  // Built once and used by both returns below. Empty strings are falsy, so an empty amount in BTC
  // reads '· BTC', and a payment without a date shows its id in that place.
  const content = (
    <>
      <View style={styles.what}>
        <Text style={styles.amount}>{`${amount || NOTHING} ${crypto}`}</Text>
        <Text numberOfLines={2} style={styles.date}>
          {date || id}
        </Text>
      </View>
      <View style={styles.how}>
        <Text style={[styles.status, { color }]}>{status || NOTHING}</Text>
        <Text style={styles.type}>{type}</Text>
      </View>
    </>
  );
  // Without a handler the row must not look or sound like a button to a screen reader, so it
  // becomes a plain view with the same layout.
  if (!onPress) return <View style={styles.row}>{content}</View>;
  return (
    <PressableScale
      dim
      accessibilityRole="button"
      accessibilityLabel={t('Payment {amount} {crypto}, {status}', { amount, crypto, status })}
      onPress={onPress}
      style={styles.row}
    >
      {content}
    </PressableScale>
  );
}

/**
 * Picks one of three theme colours. It is a hook because it reads the theme, so it has to be
 * called before the early return in `PaymentRow`.
 */
function useStatusColor(status: string): string {
  const { green, red, goldText } = useT();
  // Makes the comparison ignore case: 'Expired' becomes 'expired' and gets red.
  const word = status.toLowerCase();
  if (['c', 'confirmed', 'completed'].includes(word)) return green;
  // A status in neither list, including an empty one, gets the gold text colour, so an unfamiliar
  // word is not presented as a success or a failure.
  return ['x', 'e', 'cancelled', 'expired', 'error'].includes(word) ? red : goldText;
}

/**
 * The right side takes at most half of the row, and its automatic left margin keeps it at the
 * right edge even when it wraps onto a second line.
 */
const makeStyles = ({ text, muted, space, font }: ThemeTokens) =>
  StyleSheet.create({
    row: {
      minHeight: 60,
      flexDirection: 'row',
      // A long amount, or one in large type, gets a line of its own.
      flexWrap: 'wrap',
      alignItems: 'center',
      columnGap: space.md,
      rowGap: space.xs,
      paddingVertical: space.md,
      paddingHorizontal: space.lg,
    },
    what: { flexGrow: 1, flexShrink: 1, gap: 2 },
    amount: { ...TYPE.bodyEmphasis, color: text, fontVariant: ['tabular-nums'] },
    date: { ...TYPE.caption, fontFamily: font.mono, color: muted },
    how: { maxWidth: '50%', marginLeft: 'auto', alignItems: 'flex-end', gap: 2 },
    status: { ...TYPE.bodyEmphasis, textAlign: 'right' },
    type: { ...TYPE.caption, color: muted, textAlign: 'right', textTransform: 'capitalize' },
  });
