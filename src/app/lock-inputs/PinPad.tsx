/*
 * Takes a PIN by touch or from a real keyboard without holding the digits itself: the owner passes
 * the value in, and each change goes out through onChange and comes back with the next rendering.
 * Presses on the pad and keyboard keys end in the same addDigit, deleteDigit and go. An effect
 * watches the value and submits a full entry after a short delay. Two refs link these paths: they
 * remember which length was submitted and whether an attempt is over, so that digits left standing
 * aren't submitted again by themselves.
 */
import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { type BlurEvent, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { KEEP_FOCUS } from '../../platform/keep-focus.ts';
import { useScreenSize } from '../../platform/screen-size.ts';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { DeleteKeyGlyph, UnlockKeyGlyph } from '../../ui/icons/glyphs.tsx';
import { MOTION, play } from '../../ui/motion.ts';
import { darkTokens, FONT } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { onHardwareKey } from './hardware-keys.ts';
import { PinStars } from './PinStars.tsx';

type Props = {
  readonly value: string;
  readonly onChange: (value: string) => void;
  readonly onSubmit: (value: string) => void;
  readonly disabled?: boolean;
  /** An entry with this many digits is submitted by itself. */
  readonly lengthTarget?: number;
};

const MOST_DIGITS = 8;
/**
 * A change of the value within this time cancels the submission. With a target of 6, a seventh
 * digit 100 ms after the sixth stops it.
 */
const SUBMIT_DELAY_MS = 190;
const DIGIT_ROWS = ['123', '456', '789'];

/** The lock screen's keypad, dark in both themes. It also takes keys of a real keyboard. */
export function PinPad({ value, onChange, onSubmit, disabled = false, lengthTarget = 4 }: Props) {
  const { width, height } = useScreenSize();
  const isLow = width > height;
  const pad = useRef<View>(null);
  const goGlyph = useRef<View>(null);
  /** An entry of this length was submitted. Until the digits are cleared, only the go key submits again. */
  const submittedLength = useRef(0);
  /** An attempt failed and its digits remain. The go key submits them again; a new digit replaces them. */
  const isOver = useRef(false);

  function addDigit(digit: string): void {
    // If 123456 is left from a failed attempt, pressing 6 gives "6" and not "1234566". The
    // submitted length goes back to 0, so that the new entry can submit itself once it is full.
    if (isOver.current) {
      isOver.current = false;
      submittedLength.current = 0;
      onChange(digit);
    } else if (value.length < MOST_DIGITS) onChange(value + digit);
  }
  function deleteDigit(): void {
    isOver.current = false;
    // Only deleting the last digit resets the length. If 123456 was submitted and is corrected to
    // 123457, the length is 6 again, equals the submitted one, and the entry waits for the go key.
    if (value.length <= 1) submittedLength.current = 0;
    onChange(value.slice(0, -1));
  }
  function go(): void {
    submittedLength.current = value.length;
    if (value.length >= lengthTarget) onSubmit(value);
  }

  function pressKey(key: string): boolean {
    if (disabled) return false;
    if (/^\d$/.test(key)) addDigit(key);
    else if (key === 'Backspace') deleteDigit();
    else if (key === 'Enter') go();
    else return false;
    return true;
  }

  // As an effect event, this reads the current value and onSubmit without making onSubmit a
  // dependency. Otherwise an owner that passes a new function with each rendering would restart
  // the delay.
  const submitLater = useEffectEvent(() => {
    submittedLength.current = value.length;
    void pulse(goGlyph.current);
    return setTimeout(() => onSubmit(value), SUBMIT_DELAY_MS);
  });
  useEffect(() => {
    if (value === '') submittedLength.current = 0;
    // Digits in a disabled pad count as an attempt in progress. The mark outlasts the moment when
    // the pad is enabled again, until the value is emptied, a digit is deleted or a new one
    // replaces the entry.
    isOver.current = value !== '' && (disabled || isOver.current);
    const isFull = lengthTarget >= 4 && value.length === lengthTarget;
    if (disabled || !isFull || submittedLength.current === value.length) return;
    const timer = submitLater();
    return () => clearTimeout(timer);
  }, [value, lengthTarget, disabled]);

  // Keys arrive only while the focus is in the pad, so it takes the focus as soon as it is
  // mounted.
  useEffect(() => pad.current?.focus(), []);
  /** A press beside the pad would leave the focus nowhere, so the pad takes it back. */
  function stayInFocus({ nativeEvent }: BlurEvent): void {
    // The element that gets the focus next, or null if there is none. The cast is needed because
    // the event's type doesn't list it.
    const { relatedTarget } = nativeEvent as { relatedTarget?: unknown };
    if (!relatedTarget) pad.current?.focus();
  }

  return (
    <View
      ref={pad}
      tabIndex={-1}
      {...onHardwareKey(pressKey)}
      {...KEEP_FOCUS}
      onBlur={stayInFocus}
      style={[styles.pad, isLow && styles.padLow]}
    >
      <PinStars value={value} target={lengthTarget} />
      <View style={[styles.keys, isLow && styles.keysLow]}>
        {DIGIT_ROWS.map((digits) => (
          <View key={digits} style={styles.row}>
            {[...digits].map((digit) => (
              <DigitKey key={digit} digit={digit} disabled={disabled} onPress={addDigit} />
            ))}
          </View>
        ))}
        <View style={styles.row}>
          <Key label={t('Delete digit')} disabled={disabled} onPress={deleteDigit}>
            <DeleteKeyGlyph color={darkTokens.muted} size={26} />
          </Key>
          <DigitKey digit="0" disabled={disabled} onPress={addDigit} />
          <Key
            label={t('Unlock')}
            disabled={disabled}
            isFaint={value.length < lengthTarget}
            onPress={go}
          >
            <View ref={goGlyph}>
              <UnlockKeyGlyph color={darkTokens.goldLight} />
            </View>
          </Key>
        </View>
      </View>
    </View>
  );
}

type DigitKeyProps = {
  readonly digit: string;
  readonly disabled: boolean;
  readonly onPress: (digit: string) => void;
};

const DigitKey = ({ digit, disabled, onPress }: DigitKeyProps) => (
  <Key label={digit} disabled={disabled} onPress={() => onPress(digit)}>
    <Text style={styles.digit}>{digit}</Text>
  </Key>
);

type KeyProps = {
  readonly label: string;
  readonly disabled: boolean;
  readonly isFaint?: boolean;
  readonly onPress: () => void;
  readonly children: ReactNode;
};

/**
 * A faint key can still be pressed, unlike a disabled one. The go key is faint while the entry is
 * too short, and go then submits nothing.
 */
function Key({ label, disabled, isFaint = false, onPress, children }: KeyProps) {
  const { width, height } = useScreenSize();
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      scaleTo={0.92}
      style={[
        styles.key,
        { height: width > height ? 44 : 54 },
        (disabled || isFaint) && styles.faint,
      ]}
    >
      {children}
    </PressableScale>
  );
}

/** Animates the go key when a full entry is submitted. */
async function pulse(glyph: View | null): Promise<void> {
  // Growing and shrinking take 90 + 140 = 230 ms, so the submission after 190 ms comes while the
  // glyph is still shrinking.
  const easing = MOTION.EASE_OUT_QUAD;
  await play(glyph, [{ scale: 1 }, { scale: 1.25 }], { durationMs: 90, easing }).finished;
  play(glyph, [{ scale: 1.25 }, { scale: 1 }], { durationMs: 140, easing: 'ease-in-out' });
}

const styles = StyleSheet.create({
  pad: { alignItems: 'center', gap: 16, outlineStyle: 'solid', outlineWidth: 0 },
  padLow: { gap: 6 },
  keys: { gap: 8, width: 268 },
  keysLow: { gap: 6, width: 252 },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  key: {
    width: 76,
    borderRadius: 27,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: darkTokens.panel,
  },
  faint: { opacity: 0.35 },
  digit: { ...TYPE.amount, fontFamily: FONT.regular, fontSize: 26, color: darkTokens.text },
});
