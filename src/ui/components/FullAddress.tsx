import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';

type Props = { readonly address: string; readonly style?: StyleProp<TextStyle> };

/** Every character of an address, in two equal lines where they fit. */
export function FullAddress({ address, style }: Props) {
  const styles = useStyles(makeStyles);
  const width = Math.ceil(address.length / 2) * CHARACTER_WIDTH + 1;
  return (
    <Text selectable style={[styles.address, { width }, style]}>
      {address}
    </Text>
  );
}

const CHARACTER_WIDTH = 0.6 * TYPE.monoBody.fontSize;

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
