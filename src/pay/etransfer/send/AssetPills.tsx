/*
 * Draws a pill for each entry of `ETRANSFER_ASSETS` and reports the key of the pressed one. The
 * component keeps no choice of its own: `value` decides which pill gets the chosen look and
 * `aria-pressed`, so the parent must pass the key from `onChange` back in. With a `value` that
 * isn't in the table, no pill is marked.
 */
import { Pressable, ScrollView, StyleSheet, Text } from 'react-native';
import { CoinIcon } from '../../../ui/CoinIcon.tsx';
import { pillStyles } from '../../../ui/components/pill-styles.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { ETRANSFER_ASSETS } from '../../../wallet/etransfer-assets.ts';

type Props = {
  /** A key of `ETRANSFER_ASSETS`. */
  readonly value: string;
  /**
   * Is also called when the chosen pill is pressed again, so the handler must accept a repeated
   * key.
   */
  readonly onChange: (key: string) => void;
};

/** A row with all assets that can be transferred. It scrolls sideways. */
export function AssetPills({ value, onChange }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.row}
      contentContainerStyle={styles.pills}
    >
      {Object.entries(ETRANSFER_ASSETS).map(([key, { symbol, chainId, chainLabel }]) => (
        <Pressable
          key={key}
          accessibilityRole="button"
          accessibilityLabel={`${symbol} ${chainLabel}`}
          // Browsers announce a toggled button by `aria-pressed`.
          aria-pressed={key === value}
          onPress={() => onChange(key)}
          style={[styles.pill, key === value && styles.chosen]}
        >
          <CoinIcon symbol={symbol} chainId={chainId} size={20} />
          <Text style={[styles.label, key === value && styles.chosenLabel]}>
            {`${symbol} · ${chainLabel}`}
          </Text>
        </Pressable>
      ))}
    </ScrollView>
  );
}

const makeStyles = (tokens: ThemeTokens) => {
  const { space } = tokens;
  const shared = pillStyles(tokens);
  // The spread must stay first, because `pill` below replaces the shared entry of the same name.
  // The negative margin of `row` and the padding of `pills` cancel out, so the first pill lines up
  // with the page's content until the row is scrolled.
  return StyleSheet.create({
    ...shared,
    /** The row extends to the screen's edges, which shows that it scrolls. */
    row: { marginHorizontal: -space.gutter },
    pills: { gap: space.sm, paddingHorizontal: space.gutter },
    pill: {
      ...shared.pill,
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.sm,
      minHeight: 44,
      paddingHorizontal: space.md,
    },
  });
};
