import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { FLAT } from '../../platform/flat.ts';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';

type Props = {
  /** The amount, with or without its unit. */
  readonly amount: string;
  readonly numberOfLines?: number;
  /** For an element with a label of its own that refers to this text by `aria-describedby`. */
  readonly nativeID?: string;
  readonly style?: StyleProp<TextStyle>;
};

/**
 * Shows an amount with all its digits. In long fractions, the digits after the fourth decimal place are
 * small.
 */
export function AmountText({ amount, style, ...text }: Props) {
  const styles = useStyles(makeStyles);
  const [, main = amount, fine, unit] = FINE_DIGITS.exec(amount) ?? [];
  return (
    <Text {...text} style={style}>
      {main}
      {fine && (
        <>
          {/* If the digits don't fit on one line, it breaks here. */}
          <wbr />
          <Text style={styles.fine}>
            {fine}
            {unit}
          </Text>
        </>
      )}
    </Text>
  );
}

/** Matches at least nine decimal places. For fewer, a second type size isn't worth it. */
const FINE_DIGITS = /^(.+\.\d{4})(\d{5,})( .+)?$/;

const makeStyles = ({ muted2 }: ThemeTokens) =>
  StyleSheet.create({ fine: { ...FLAT, fontSize: 10, color: muted2 } });
