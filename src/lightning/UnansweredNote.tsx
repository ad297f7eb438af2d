import { StyleSheet, Text } from 'react-native';
import { t } from '../i18n/translate.ts';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import { isExpired, type SentInvoice } from './sent-invoices.ts';

/**
 * Shown for a payment whose result is unknown. Until the invoice expires, the user can safely pay it again,
 * because nodes and wallets pay an invoice only once.
 */
export function UnansweredNote({ invoice }: { readonly invoice: SentInvoice }) {
  const styles = useStyles(makeStyles);
  return (
    <Text role="status" style={styles.note}>
      {isExpired(invoice)
        ? t(
            'Nobody can say yet whether this was paid. Look into your Lightning wallet before you pay again: it could be paid twice.',
          )
        : t(
            'No answer yet: the payment may still go through. Checking again will not pay it twice.',
          )}
    </Text>
  );
}

const makeStyles = ({ amber, amberBg, r, space }: ThemeTokens) =>
  StyleSheet.create({
    note: {
      ...TYPE.secondary,
      padding: space.md,
      color: amber,
      backgroundColor: amberBg,
      borderRadius: r,
    },
  });
