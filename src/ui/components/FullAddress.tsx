import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';

type Props = { readonly address: string; readonly style?: StyleProp<TextStyle> };

/** A whole address in lines of equal length: two lines, or more on a small phone. */
export function FullAddress({ address, style }: Props) {
  const styles = useStyles(makeStyles);
  const lines = Math.max(2, Math.ceil(address.length / MOST_IN_A_LINE));
  return (
    <Text selectable style={[styles.address, asWideAs(Math.ceil(address.length / lines)), style]}>
      {address}
    </Text>
  );
}

const MOST_IN_A_LINE = 36;

/** The width in characters (`ch`), because the system's settings may enlarge the type. */
const asWideAs = (characters: number): object => ({ width: `calc(${characters}ch + 1px)` });

const makeStyles = ({ muted }: ThemeTokens) =>
  StyleSheet.create({
    address: {
      ...TYPE.monoBody,
      color: muted,
      alignSelf: 'center',
      textAlign: 'center',
      maxWidth: '100%',
    },
  });
