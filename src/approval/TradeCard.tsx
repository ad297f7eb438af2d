import { StyleSheet, Text, View } from 'react-native';
import { t } from '../i18n/translate.ts';
import { FullAddress } from '../ui/components/FullAddress.tsx';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { makeCardStyles, sizeFor } from './AmountCard.tsx';

/** What goes, or what comes, with units. */
export type Side = {
  readonly label: string;
  readonly amounts: readonly string[];
  /** Contracts of tokens that the app doesn't know by itself. */
  readonly strangers?: readonly string[];
  readonly note?: string | undefined;
  /** Somebody else's. */
  readonly address?: string | undefined;
  /** The user hasn't named that address himself. */
  readonly isStrange?: boolean;
};

/** One thing for another. */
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
