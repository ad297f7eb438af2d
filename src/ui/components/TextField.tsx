import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, TextInput, View, type ViewStyle } from 'react-native';
import { useStyles, useT } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';

type Props = {
  readonly value: string;
  /** Called with the whole new text. */
  readonly onChange: (text: string) => void;
  readonly placeholder?: string;
  /** Digits of one width, for addresses and codes. */
  readonly mono?: boolean;
  readonly multiline?: boolean;
  readonly autoFocus?: boolean;
  /** The placeholder, unless given. */
  readonly accessibilityLabel?: string;
  /** Stands inside the frame, after the text. */
  readonly right?: ReactNode;
  /** For the frame. */
  readonly style?: StyleProp<ViewStyle>;
};

export function TextField({
  value,
  onChange,
  placeholder,
  mono = false,
  multiline = false,
  autoFocus = false,
  accessibilityLabel = placeholder,
  right,
  style,
}: Props) {
  const styles = useStyles(makeStyles);
  const { muted2 } = useT();
  const [isFocused, setIsFocused] = useState(false);
  return (
    <View style={[styles.frame, isFocused && styles.focused, style]}>
      <TextInput
        value={value}
        onChangeText={onChange}
        placeholder={placeholder}
        placeholderTextColor={muted2}
        accessibilityLabel={accessibilityLabel}
        multiline={multiline}
        autoFocus={autoFocus}
        autoCorrect={false}
        autoCapitalize="none"
        spellCheck={false}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        style={[styles.input, mono && styles.mono, multiline && GROWING]}
      />
      {right}
    </View>
  );
}

/** A field of several lines is as high as its text, as on a phone. */
const GROWING: object = { fieldSizing: 'content' };

const makeStyles = ({ panel, lineStrong, lineGold, text, r, space }: ThemeTokens) =>
  StyleSheet.create({
    frame: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.sm,
      minHeight: 48,
      paddingHorizontal: space.md,
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: lineStrong,
      borderRadius: r,
    },
    focused: { borderColor: lineGold },
    input: {
      ...TYPE.body,
      flex: 1,
      minWidth: 0,
      paddingVertical: space.md,
      color: text,
      // The frame shows the focus.
      outlineStyle: 'solid',
      outlineWidth: 0,
    },
    mono: { fontFamily: TYPE.monoBody.fontFamily, fontVariant: ['tabular-nums'] },
  });
