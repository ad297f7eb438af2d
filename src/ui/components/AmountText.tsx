import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { FLAT } from '../../platform/flat.ts';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';

type Props = {
  /** May end with its unit. */
  readonly amount: string;
  readonly numberOfLines?: number;
  /** For what is read out by its own label, and refers to this text. */
  readonly nativeID?: string;
  readonly style?: StyleProp<TextStyle>;
};

/** An amount to the last digit. Those that are worth next to nothing take little room. */
export function AmountText({ amount, style, ...text }: Props) {
  const styles = useStyles(makeStyles);
  const [, main = amount, fine, unit] = FINE_DIGITS.exec(amount) ?? [];
  return (
    <Text {...text} style={style}>
      {main}
      {fine && (
        <>
          {/* Where both don't fit, the line ends here. */}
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

/** A few digits more than four aren't worth a change of the type. */
const FINE_DIGITS = /^(.+\.\d{4})(\d{5,})( .+)?$/;

const makeStyles = ({ muted2 }: ThemeTokens) =>
  StyleSheet.create({ fine: { ...FLAT, fontSize: 10, color: muted2 } });
