/*
 * Draws a bordered button with an optional icon, on top of `PressableScale`, which gets the press
 * handler and the disabled state. The button keeps no state: the caller sets `done` to show a
 * result and clears it to bring the title back. Both layers use the same `content` layout, so the
 * result is centred just as the title was.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Check } from '../icons/icons.tsx';
import { useStyles, useT } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE, WHOLE_WORDS } from '../typography.ts';
import { PressableScale } from './PressableScale.tsx';

type Props = {
  readonly title: string;
  readonly onPress: () => void;
  /** True for the main action, which is gold. */
  readonly isPrimary?: boolean;
  readonly disabled?: boolean;
  readonly icon?: ReactNode;
  /** A short text about the completed action. It covers icon and title, so the button keeps its size. */
  readonly done?: string | undefined;
  /** By default the title. */
  readonly accessibilityLabel?: string;
  readonly style?: StyleProp<ViewStyle>;
};

/** A button for one of several actions side by side. */
export function BorderedButton({
  title,
  onPress,
  isPrimary = false,
  disabled = false,
  icon,
  done,
  accessibilityLabel = title,
  style,
}: Props) {
  const styles = useStyles(makeStyles);
  const { text, onGold } = useT();
  // The title, the `done` text and its check mark share this colour. `icon` is drawn as it is, so
  // the caller has to give it a fitting colour.
  const color = isPrimary ? onGold : text;
  // Later styles win: a disabled main action keeps the gold of `primary` at half opacity, and the
  // caller's `style` can override both. `done` is compared with undefined, so even an empty string
  // hides the title and shows the check mark. It doesn't block presses; only `disabled` does.
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, isPrimary && styles.primary, disabled && styles.disabled, style]}
    >
      <View style={[styles.content, done !== undefined && styles.hidden]}>
        {icon}
        <Text style={[styles.title, { color }]}>{title}</Text>
      </View>
      {done !== undefined && (
        <View style={[styles.content, StyleSheet.absoluteFill]}>
          <Check size={16} color={color} />
          <Text style={[styles.title, { color }]}>{done}</Text>
        </View>
      )}
    </PressableScale>
  );
}

/**
 * `hidden` uses opacity because the title row must stay in the layout: it alone gives the button
 * its size, as the `done` layer is positioned absolutely.
 */
const makeStyles = ({ gold, lineStrong, r, space }: ThemeTokens) =>
  StyleSheet.create({
    button: {
      ...WHOLE_WORDS,
      justifyContent: 'center',
      minHeight: 48,
      paddingVertical: space.md,
      paddingHorizontal: space.md,
      borderWidth: 1,
      borderColor: lineStrong,
      borderRadius: r,
    },
    content: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: space.sm,
    },
    hidden: { opacity: 0 },
    primary: { backgroundColor: gold, borderColor: gold },
    disabled: { opacity: 0.5 },
    title: { ...TYPE.bodyEmphasis, textAlign: 'center', flexShrink: 1 },
  });
