/*
 * Takes the digits of a PIN from keys on the screen and from a hardware keyboard. The parent owns
 * the value: both inputs pass through the same addDigit and deleteDigit, which hand the whole new
 * string to onChange. Only the Enter key calls onSubmit here; reaching the target submits nothing
 * in this component, and the parent supplies any button as children. Hardware keys arrive at the
 * outer view, which is why it takes the focus when it is mounted.
 */
import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { KEEP_FOCUS } from '../../platform/keep-focus.ts';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { DeleteKeyGlyph } from '../../ui/icons/glyphs.tsx';
import { useStyles, useT } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { onHardwareKey } from '../lock-inputs/hardware-keys.ts';
import { PinStars } from '../lock-inputs/PinStars.tsx';

type Props = {
  readonly value: string;
  readonly onChange: (value: string) => void;
  readonly onSubmit: () => void;
  /** The number of digits to enter, if it is known. */
  readonly target?: number;
  readonly disabled?: boolean;
  /** The button below the keys. */
  readonly children: ReactNode;
};

/**
 * Matches the upper limit in the prompt for a new PIN. At 8 digits a further one is ignored and
 * onChange isn't called.
 */
const MOST_DIGITS = 8;
/**
 * Each string is split into its digits when drawn. The 0 isn't listed, because it shares its row
 * with the delete key.
 */
const ROWS = ['123', '456', '789'];

/** Dots and keys for a PIN, in the theme's colours. It also takes keys of a real keyboard. */
export function PinEntry({ value, onChange, onSubmit, target, disabled = false, children }: Props) {
  const styles = useStyles(makeStyles);
  const { muted } = useT();
  const keys = useRef<View>(null);
  // Runs once, at mount. The view can take the focus only because of its tabIndex; -1 keeps it out
  // of the Tab order.
  useEffect(() => keys.current?.focus(), []);

  const addDigit = (digit: string) => value.length < MOST_DIGITS && onChange(value + digit);
  // With an empty value nothing happens, so the parent gets no needless onChange.
  const deleteDigit = () => value && onChange(value.slice(0, -1));

  // Tells whether the key was used. A ninth digit or a Backspace on an empty value still counts as
  // used, though the value stays the same.
  function pressKey(key: string): boolean {
    // The keys on the screen are disabled by their own prop, but a hardware key gets here anyway.
    // Without this line the PIN could change, or be submitted again, while it is being tested.
    if (disabled) return false;
    // The pattern accepts exactly one digit, so key names such as "F1" don't match.
    if (/^\d$/.test(key)) addDigit(key);
    else if (key === 'Backspace') deleteDigit();
    else if (key === 'Enter') onSubmit();
    else return false;
    return true;
  }

  // The label is the React key and also the name for screen readers, so it has to be unique within
  // a row.
  const drawKey = (label: string, onPress: () => void, glyph: ReactNode) => (
    <PressableScale
      key={label}
      accessibilityRole="button"
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      scaleTo={0.92}
      style={styles.key}
    >
      {glyph}
    </PressableScale>
  );
  const drawDigit = (digit: string) =>
    drawKey(digit, () => addDigit(digit), <Text style={styles.digit}>{digit}</Text>);

  return (
    <View
      ref={keys}
      tabIndex={-1}
      {...onHardwareKey(pressKey)}
      {...KEEP_FOCUS}
      style={[styles.entry, SCROLL_MARGIN]}
    >
      <PinStars value={value} target={target} />
      <View style={[styles.keys, disabled && styles.disabled]}>
        {ROWS.map((digits) => (
          <View key={digits} style={styles.row}>
            {[...digits].map(drawDigit)}
          </View>
        ))}
        <View style={styles.row}>
          <View style={styles.gap} />
          {drawDigit('0')}
          {drawKey(t('Delete digit'), deleteDigit, <DeleteKeyGlyph color={muted} size={26} />)}
        </View>
      </View>
      {children}
    </View>
  );
}

/** Taking the focus scrolls the keys into view. This keeps some space below them. */
const SCROLL_MARGIN: object = { scrollMarginBottom: 24 };

/**
 * The gap is as wide as a key, which keeps the 0 in the middle column, below the 8.
 */
const makeStyles = ({ text, panel, line, space }: ThemeTokens) =>
  StyleSheet.create({
    entry: { gap: space.lg, outlineStyle: 'solid', outlineWidth: 0 },
    keys: { alignSelf: 'center', width: '100%', maxWidth: 288, gap: space.sm },
    disabled: { opacity: 0.35 },
    row: { flexDirection: 'row', gap: space.md },
    key: {
      flex: 1,
      height: 52,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: line,
      borderRadius: 26,
    },
    gap: { flex: 1 },
    digit: {
      ...TYPE.amount,
      fontFamily: TYPE.body.fontFamily,
      fontSize: 24,
      lineHeight: 30,
      color: text,
    },
  });
