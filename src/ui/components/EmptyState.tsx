/*
 * Shows an `EmptyNotice` with an optional button below it, and fades both in together when they
 * are mounted.
 */
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { MOTION, play } from '../motion.ts';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { EmptyNotice } from './EmptyNotice.tsx';
import { quietButtonStyles } from './quiet-button-styles.ts';

type Props = {
  /** By default a diamond. */
  readonly icon?: ReactNode;
  readonly title: string;
  readonly hint?: string;
  /**
   * Without it, no button is drawn. The label is both the visible text and the name for screen
   * readers.
   */
  readonly action?: { readonly label: string; readonly onPress: () => void };
};

/** Replaces an empty list. It fades in. */
export function EmptyState({ icon, title, hint, action }: Props) {
  const styles = useStyles(makeStyles);
  const view = useRef<View>(null);

  // A layout effect runs before the first paint, so the content doesn't flash at full opacity
  // before the fade. The empty list plays it once per mount, not when the texts change. The
  // returned `cancel` stops it on unmount.
  useLayoutEffect(() => play(view.current, FADE_IN, FADE_TIMING).cancel, []);

  return (
    <View ref={view} style={styles.state}>
      <EmptyNotice icon={icon} title={title} hint={hint} />
      {action && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={action.label}
          onPress={action.onPress}
          style={styles.button}
        >
          <Text style={styles.buttonTitle}>{action.label}</Text>
        </Pressable>
      )}
    </View>
  );
}

const FADE_IN = [{ opacity: 0 }, { opacity: 1 }];
const FADE_TIMING = { durationMs: 320, easing: MOTION.EASE_OUT_QUAD };

/**
 * `button` and `buttonTitle` come from the shared quiet button styles.
 */
const makeStyles = (tokens: ThemeTokens) =>
  StyleSheet.create({
    ...quietButtonStyles(tokens),
    state: { alignItems: 'center', gap: tokens.space.lg, padding: tokens.space.xl },
  });
