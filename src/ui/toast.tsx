import { useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { createStore } from '../core/store.ts';
import type { Frame } from '../platform/animate.ts';
import { riseOffFields } from '../platform/free-fields.ts';
import { TopLayer } from '../platform/TopLayer.tsx';
import { useKeyboardOverlap } from './keyboard-hooks.ts';
import { MOTION, play } from './motion.ts';
import { useStyles } from './theme.tsx';
import type { ThemeTokens } from './tokens.ts';
import { TYPE } from './typography.ts';

type ToastKind = 'info' | 'ok' | 'error';

export type ToastMessage = {
  readonly message: string;
  readonly kind: ToastKind;
  readonly id: number;
};

/** The time between the start of the fade-in and the start of the fade-out. */
const STAY_MS = 2600;
const FADE_OUT_MS = 240;
/** A toast younger than this stays when the screen changes, so that the user can read it. */
const READ_MS = 1000;

/**
 * The distance from the bottom. The toast is above the tabs or, with a keyboard, above the focused field.
 * On a small screen the distance shrinks.
 */
const FROM_BELOW = 96;

const BELOW: Frame = { opacity: 0, translateY: 24 };
const IN_PLACE: Frame = { opacity: 1, translateY: 0 };

const slot = createStore<ToastMessage | null>(null);
let lastId = 0;

/** Shows a translated text for a moment. It replaces the current toast. */
export function toast(message: string, kind: ToastKind = 'info'): void {
  lastId += 1;
  slot.set({ message, kind, id: lastId });
}

/** The current toast, and the time when it appeared. */
let seen = { id: 0, sinceMs: 0 };

/** Counts the changes of the screen. A toast that stays must move off the new screen's text fields. */
const screenChanges = createStore(0);

/**
 * Called when the screen changes. It removes the former screen's toast, but keeps a toast that has just
 * appeared.
 */
export function leaveToast(): void {
  if (slot.get()?.id === seen.id && Date.now() - seen.sinceMs > READ_MS) slot.set(null);
  screenChanges.set(screenChanges.get() + 1);
}

/**
 * Draws the toasts, also above open modals. If no host is mounted, the latest toast waits for the next
 * host.
 */
export function ToastHost() {
  const styles = useStyles(makeStyles);
  const shown = useSyncExternalStore(slot.subscribe, slot.get);
  const bar = useRef<View>(null);
  const overlap = useKeyboardOverlap();
  const [rise, setRise] = useState(0);
  const screenChange = useSyncExternalStore(screenChanges.subscribe, screenChanges.get);

  useLayoutEffect(() => {
    if (!shown) return setRise(0);
    seen = { id: shown.id, sinceMs: Date.now() };
    setRise((now) => riseOffFields(bar.current, now));
    play(bar.current, [BELOW, IN_PLACE], {
      durationMs: MOTION.DUR.base,
      easing: MOTION.EASE_OUT_QUAD,
    });
    const leave = setTimeout(() => {
      play(bar.current, [IN_PLACE, BELOW], { durationMs: FADE_OUT_MS, easing: 'ease-in-out' });
    }, STAY_MS);
    // The text must leave the store. Otherwise it would appear again after the next unlock.
    const clear = setTimeout(() => slot.set(null), STAY_MS + FADE_OUT_MS);
    return () => {
      clearTimeout(leave);
      clearTimeout(clear);
    };
  }, [shown]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: measures again on each new screen
  useLayoutEffect(() => {
    const measure = () => setRise((now) => riseOffFields(bar.current, now));
    measure();
    // Until then, the toast and the new screen may still be moving to their places.
    const inPlace = setTimeout(measure, MOTION.DUR.slow);
    return () => clearTimeout(inPlace);
  }, [screenChange]);

  const isError = shown?.kind === 'error';
  return (
    <TopLayer>
      <View role={isError ? 'alert' : 'status'} style={[styles.layer, { bottom: overlap }]}>
        {shown && (
          // Each toast gets a new element, so that screen readers announce the same text twice.
          <View
            key={shown.id}
            ref={bar}
            style={[styles.bar, isError && styles.barError, { marginBottom: rise }]}
          >
            <View style={[styles.accent, isError && styles.accentError]} />
            <Text numberOfLines={3} style={styles.message}>
              {shown.message}
            </Text>
          </View>
        )}
        <View style={styles.room} />
      </View>
    </TopLayer>
  );
}

const makeStyles = (tokens: ThemeTokens) =>
  StyleSheet.create({
    layer: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      justifyContent: 'flex-end',
      paddingHorizontal: tokens.space.gutter,
    },
    room: { flexBasis: FROM_BELOW, flexShrink: 1 },
    bar: {
      maxWidth: 330,
      paddingVertical: tokens.space.md,
      paddingHorizontal: tokens.space.md,
      overflow: 'hidden',
      backgroundColor: tokens.panel3,
      borderWidth: 1,
      borderColor: tokens.line,
      borderRadius: tokens.rM,
      ...tokens.shadowFloat,
    },
    barError: { borderColor: tokens.red },
    accent: {
      position: 'absolute',
      top: 0,
      bottom: 0,
      left: 0,
      width: 3,
      backgroundColor: tokens.gold,
    },
    accentError: { backgroundColor: tokens.red },
    message: {
      ...TYPE.secondary,
      color: tokens.text,
      textAlign: 'center',
      // Without this, the space at the end of a cut-off line would overflow.
      paddingHorizontal: tokens.space.xs,
    },
  });
