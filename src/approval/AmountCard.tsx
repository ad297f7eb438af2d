import { StyleSheet, Text, View } from 'react-native';
import { shortAddr } from '../core/format/short-address.ts';
import { t } from '../i18n/translate.ts';
import { FullAddress } from '../ui/components/FullAddress.tsx';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { FIXED_TYPE, TYPE } from '../ui/typography.ts';

type Props = {
  /** A small title above the amount. */
  readonly label?: string | null;
  /** Empty if only the address is known. */
  readonly amount: string;
  /** The recipient, or the address that is allowed to take the amount. */
  readonly to?: string | null | undefined;
  /** Returns the text around the address, such as "to …". */
  readonly describeTo?: (address: string) => string;
  /** The contract address, if the token isn't in the app's lists. */
  readonly token?: string | null | undefined;
  readonly isDangerous?: boolean;
  readonly notes?: readonly string[];
};

/** A card with an amount and its recipient: the two facts to check before signing. */
export function AmountCard({
  label,
  amount,
  to,
  describeTo = (address) => t('to {address}', { address }),
  token,
  isDangerous = false,
  notes = [],
}: Props) {
  const styles = useStyles(makeCardStyles);
  return (
    <View style={styles.card}>
      {!!label && <Text style={styles.note}>{label}</Text>}
      {amount !== '' && (
        <Text style={[styles.amount, sizeFor(amount), isDangerous && styles.danger]}>{amount}</Text>
      )}
      {!!token && (
        <>
          <Text style={styles.note}>{t('Contract of the token')}</Text>
          <FullAddress address={token} />
        </>
      )}
      {!!to && (
        <>
          <Text style={styles.to}>{describeTo(shortAddr(to))}</Text>
          {/* In address poisoning, the forged address has the same ends as the real one. */}
          {shortAddr(to) !== to && <FullAddress address={to} />}
        </>
      )}
      {notes.map((note) => (
        <Text key={note} style={styles.note}>
          {note}
        </Text>
      ))}
    </View>
  );
}

/** Picks a smaller type size for long numbers, so that they are neither cut off nor wrapped. */
export function sizeFor(amount: string) {
  const longest = Math.max(...amount.split(' ').map((word) => word.length));
  if (longest <= 14) return { ...TYPE.amount, ...FIXED_TYPE };
  return longest <= 24 ? TYPE.screenTitle : TYPE.caption;
}

export const makeCardStyles = ({ text, muted, red, panel, line, rM, space }: ThemeTokens) =>
  StyleSheet.create({
    card: {
      alignItems: 'center',
      gap: space.xs,
      marginVertical: space.sm,
      paddingVertical: space.lg,
      paddingHorizontal: space.md,
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: line,
      borderRadius: rM,
    },
    amount: { color: text, textAlign: 'center', maxWidth: '100%' },
    danger: { color: red },
    to: { ...TYPE.bodyEmphasis, color: text, textAlign: 'center' },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
  });
