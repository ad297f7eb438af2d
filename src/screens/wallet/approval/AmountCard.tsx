import { StyleSheet, Text, View } from 'react-native';
import { shortAddr } from '../../../core/format/short-address.ts';
import { t } from '../../../i18n/translate.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';

type Props = {
  readonly amount: string;
  /** Who gets it, or may take it. */
  readonly to?: string | null | undefined;
  /** Introduces the address. */
  readonly describeTo?: (address: string) => string;
  readonly isDangerous?: boolean;
  readonly notes?: readonly string[];
};

/** How much goes to whom: the two things to read before a signature. */
export function AmountCard({
  amount,
  to,
  describeTo = (address) => t('to {address}', { address }),
  isDangerous = false,
  notes = [],
}: Props) {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.card}>
      {amount !== '' && (
        <Text
          numberOfLines={2}
          style={[styles.amount, sizeFor(amount), isDangerous && styles.danger]}
        >
          {amount}
        </Text>
      )}
      {!!to && (
        <>
          <Text style={styles.to}>{describeTo(shortAddr(to))}</Text>
          {/* Forged addresses share their ends with the real one. */}
          {shortAddr(to) !== to && (
            <Text selectable style={styles.address}>
              {to}
            </Text>
          )}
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

/** No digit may be cut: the longer the amount, the smaller it is written. */
function sizeFor({ length }: string) {
  if (length <= 28) return null;
  return length <= 44 ? TYPE.screenTitle : TYPE.secondary;
}

const makeStyles = ({ text, muted, red, panel, line, rM, space }: ThemeTokens) =>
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
    amount: { ...TYPE.amount, color: text, textAlign: 'center', maxWidth: '100%' },
    danger: { color: red },
    to: { ...TYPE.bodyEmphasis, color: text, textAlign: 'center' },
    address: { ...TYPE.monoBody, color: muted, textAlign: 'center', maxWidth: '100%' },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
  });
