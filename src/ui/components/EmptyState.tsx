import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { MOTION, play } from '../motion.ts';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';
import { EmptyNotice } from './EmptyNotice.tsx';

type Props = {
  /** A diamond unless given. */
  readonly icon?: ReactNode;
  readonly title: string;
  readonly hint?: string;
  readonly action?: { readonly label: string; readonly onPress: () => void };
};

/** Fades in where a list has nothing to show. */
export function EmptyState({ icon, title, hint, action }: Props) {
  const styles = useStyles(makeStyles);
  const view = useRef<View>(null);

  useLayoutEffect(() => play(view.current, FADE_IN, FADE_TIMING).cancel, []);

  return (
    <View ref={view} style={styles.state}>
      <EmptyNotice icon={icon} title={title} hint={hint} />
      {action && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={action.label}
          onPress={action.onPress}
          style={styles.action}
        >
          <Text style={styles.actionLabel}>{action.label}</Text>
        </Pressable>
      )}
    </View>
  );
}

const FADE_IN = [{ opacity: 0 }, { opacity: 1 }];
const FADE_TIMING = { durationMs: 320, easing: MOTION.EASE_OUT_QUAD };

const makeStyles = ({ lineGold, goldText, pill, space }: ThemeTokens) =>
  StyleSheet.create({
    state: { alignItems: 'center', gap: space.lg, padding: space.xl },
    action: {
      minHeight: 44,
      justifyContent: 'center',
      paddingHorizontal: space.xl,
      paddingVertical: space.sm,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: pill,
    },
    actionLabel: { ...TYPE.bodyEmphasis, color: goldText, textAlign: 'center' },
  });
