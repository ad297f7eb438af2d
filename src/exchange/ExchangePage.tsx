/*
 * Wraps its children in a scroll view whose bottom padding grows with the keyboard.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useKbPad } from '../ui/keyboard-hooks.ts';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';

/** The scrolling body of an exchange mode, which stays above the keyboard. */
export function ExchangePage({ children }: { readonly children: ReactNode }) {
  const styles = useStyles(makeStyles);
  const { pad, ref, onLayout } = useKbPad();
  return (
    <ScrollView
      ref={ref}
      onLayout={onLayout}
      keyboardShouldPersistTaps="handled"
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingBottom: pad + BOTTOM }]}
    >
      {children}
    </ScrollView>
  );
}

/**
 * Space below the last child, on top of the keyboard's share: a `pad` of 300 gives 324. Even with
 * a `pad` of 0 it replaces the gutter at the bottom edge.
 */
const BOTTOM = 24;

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({
    page: { flex: 1 },
    content: { gap: space.lg, padding: space.gutter },
  });
