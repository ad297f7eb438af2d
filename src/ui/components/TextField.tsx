import { type ReactNode, type Ref, useLayoutEffect, useRef, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { fitText } from '../../platform/fit-text.ts';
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
  /** Uses digits of equal width, for addresses and codes. */
  readonly mono?: boolean;
  /** Shown inside the frame, after the text. */
  readonly right?: ReactNode;
  /** The style of the frame. */
  readonly style?: StyleProp<ViewStyle>;
  readonly ref?: Ref<TextInput>;
};

/**
 * A text field without correction, completion or spell checking, because a browser may send texts to a server
 * for that. The placeholder is also the label.
 */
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
  const frame = useRef<View>(null);
  useLayoutEffect(() => fitText(frame.current));
  return (
    <View ref={frame} style={[styles.frame, isFocused && styles.focused, style]}>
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

/** A multiline field grows with its text, as on a phone. */
const GROWING: object = { alignSelf: 'stretch', fieldSizing: 'content' };

/**
 * A placeholder word that is too long is cut off. If it were broken, the empty field would have more lines.
 */
const EMPTY: object = { ...GROWING, overflowWrap: 'normal', overflow: 'hidden' };

/** A text that is too long for the field ends in an ellipsis, as on a phone. */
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
      // The frame shows the focus, so the input needs no outline.
      outlineStyle: 'solid',
      outlineWidth: 0,
    },
    mono: { fontFamily: TYPE.monoBody.fontFamily, fontVariant: ['tabular-nums'] },
  });
