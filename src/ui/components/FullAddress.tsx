import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';

type Props = { readonly address: string; readonly style?: StyleProp<TextStyle> };

/** Every character of an address, in equal lines: two, or as many as the smallest phone needs. */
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

/** In characters, which the system may make larger. */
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
