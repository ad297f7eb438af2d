import { StyleSheet, Text, View } from 'react-native';
import { t } from '../i18n/translate.ts';
import { FullAddress } from '../ui/components/FullAddress.tsx';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { makeCardStyles, sizeFor } from './AmountCard.tsx';

/** One side of a trade: the amounts that the user pays or gets, with their units. */
export type Side = {
  readonly label: string;
  readonly amounts: readonly string[];
  /** Contract addresses of tokens that aren't in the app's lists. */
  readonly strangers?: readonly string[];
  readonly note?: string | undefined;
  /** The recipient, if it isn't the user's own address. */
  readonly address?: string | undefined;
  /** True if the user didn't choose that address himself. The amount is then shown in red. */
  readonly isStrange?: boolean;
};

/** What the user pays, and what he gets for it. */
export function TradeCard({ sides }: { readonly sides: readonly Side[] }) {
  const card = useStyles(makeCardStyles);
  const styles = useStyles(makeStyles);
  return (
    <View style={card.card}>
      {sides.map(({ label, amounts, strangers = [], note, address, isStrange }, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the sides never change
        <View key={at} style={[styles.side, at > 0 && styles.next]}>
          <Text style={card.note}>{label}</Text>
          {address && <FullAddress address={address} />}
          {amounts.filter(Boolean).map((amount, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the amounts never change
            <Text key={index} style={[card.amount, sizeFor(amount), isStrange && card.danger]}>
              {amount}
            </Text>
          ))}
          {note && <Text style={card.note}>{note}</Text>}
          {strangers.map((token) => (
            <View key={token}>
              <Text style={card.note}>{t('Contract of the token')}</Text>
              <FullAddress address={token} />
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

const makeStyles = ({ line, space }: ThemeTokens) =>
  StyleSheet.create({
    side: { alignItems: 'center', alignSelf: 'stretch', gap: space.xs },
    next: {
      marginTop: space.sm,
      paddingTop: space.md,
      borderTopWidth: 1,
      borderTopColor: line,
    },
  });
