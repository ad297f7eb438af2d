import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useCurrency } from '../../i18n/currency.ts';
import { t } from '../../i18n/translate.ts';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';
import { HeroCard } from './HeroCard.tsx';
import { Spinner } from './Spinner.tsx';

type Knowledge = {
  readonly unavailable?: boolean;
  /** The balances are known, but their prices aren't. */
  readonly unpriced?: boolean;
  readonly stale?: boolean;
};

type Props = Knowledge & {
  /** The amount to show. */
  readonly children?: ReactNode;
  readonly loading?: boolean;
  /** Screen readers read this text instead of the card's parts. */
  readonly accessibilityLabelText?: string;
};

/** The card with the total of all balances. */
export function BalanceHero({
  children,
  unavailable = false,
  unpriced = false,
  loading = false,
  stale = false,
  accessibilityLabelText,
}: Props) {
  const styles = useStyles(makeStyles);
  const note = describe({ unavailable, unpriced, stale }, useCurrency());
  return (
    <HeroCard>
      <View
        accessible={accessibilityLabelText !== undefined}
        // Screen readers treat an image as one element and read only its label.
        accessibilityRole={accessibilityLabelText === undefined ? undefined : 'image'}
        accessibilityLabel={accessibilityLabelText}
        style={styles.column}
      >
        <Text style={styles.label}>{t('TOTAL BALANCE')}</Text>
        <View style={styles.middle}>
          {unavailable || unpriced ? (
            <Text style={styles.unavailable}>{t('Unavailable')}</Text>
          ) : loading ? (
            <Spinner />
          ) : (
            children
          )}
        </View>
        <Text style={styles.note}>{note}</Text>
      </View>
    </HeroCard>
  );
}

function describe({ unavailable, unpriced, stale }: Knowledge, currency: string): string {
  if (unavailable) return t('Balances could not load');
  if (unpriced) return t('Prices in {currency} could not load', { currency });
  return stale
    ? t('{currency} value of all assets · last known (offline)', { currency })
    : t('{currency} value of all assets', { currency });
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    column: { alignItems: 'center', gap: space.sm },
    label: { ...TYPE.microCaps, color: muted, textAlign: 'center' },
    // The same height as the amount, so that nothing moves when the amount appears.
    middle: { minHeight: TYPE.display.lineHeight, justifyContent: 'center' },
    unavailable: { ...TYPE.amount, color: muted, textAlign: 'center' },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
  });
