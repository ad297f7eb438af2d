import { type ReactNode, type Ref, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { useStyles, useT } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';

type InputProps = Omit<
  TextInputProps,
  'onBlur' | 'onChange' | 'onChangeText' | 'onFocus' | 'style'
>;

type Props = InputProps & {
  readonly value: string;
  /** Called with the whole new text. */
  readonly onChange: (text: string) => void;
  /** Digits of one width, for addresses and codes. */
  readonly mono?: boolean;
  /** Stands inside the frame, after the text. */
  readonly right?: ReactNode;
  /** For the frame. */
  readonly style?: StyleProp<ViewStyle>;
  readonly ref?: Ref<TextInput>;
};

/** A text that nothing corrects, completes or sends away to be checked. Its placeholder names it. */
export function TextField({
  onChange,
  mono = false,
  multiline = false,
  placeholder,
  accessibilityLabel = placeholder,
  right,
  style,
  ...input
}: Props) {
  const styles = useStyles(makeStyles);
  const { muted2 } = useT();
  const [isFocused, setIsFocused] = useState(false);
  return (
    <View style={[styles.frame, isFocused && styles.focused, style]}>
      <TextInput
        placeholderTextColor={muted2}
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        spellCheck={false}
        {...input}
        placeholder={placeholder}
        accessibilityLabel={accessibilityLabel}
        multiline={multiline}
        onChangeText={onChange}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        style={[
          styles.input,
          mono && styles.mono,
          multiline ? (input.value ? GROWING : EMPTY) : ENDING,
        ]}
      />
      {right}
    </View>
  );
}

/** A field of several lines is as high as its text, as on a phone. */
const GROWING: object = { alignSelf: 'stretch', fieldSizing: 'content' };

/** A word of the placeholder that is too long for the field is cut off, not broken: it would add lines. */
const EMPTY: object = { ...GROWING, overflowWrap: 'normal', overflow: 'hidden' };

/** A text too long for its line ends in dots, as on a phone. */
const ENDING: object = { textOverflow: 'ellipsis' };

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
