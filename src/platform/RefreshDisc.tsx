import type { Ref } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

/** The distance that a finger has to pull. */
export const PULL_TRIGGER_PX = 64;

export type RefreshDiscProps = {
  readonly refreshing?: boolean;
  /** Tells screen readers what the spinner means while it spins. */
  readonly refreshingLabel?: string;
  readonly tintColor?: string | undefined;
  /** The colour of the disc behind the spinner, which lies over the content. */
  readonly discColor?: string | undefined;
  readonly ref?: Ref<View>;
};

/** The spinner of pull-to-refresh. It follows the finger and spins until the refresh has ended. */
export const RefreshDisc = ({
  refreshing = false,
  refreshingLabel,
  tintColor,
  discColor = '#ffffff',
  ref,
}: RefreshDiscProps) => (
  <View
    ref={ref}
    aria-hidden={!refreshing}
    pointerEvents="none"
    style={[styles.spinner, refreshing ? styles.shown : styles.hidden]}
  >
    <View style={[styles.disc, { backgroundColor: discColor }]}>
      <ActivityIndicator
        accessibilityLabel={refreshingLabel}
        animating={refreshing}
        hidesWhenStopped={false}
        color={tintColor}
      />
    </View>
  </View>
);

/** Changes the style directly, because React couldn't render as fast as a finger moves. */
export function drawPull(disc: View | null, px: number): void {
  if (!disc) return;
  const { style } = disc as unknown as HTMLElement;
  style.opacity = px > 0 ? String(Math.min(1, px / PULL_TRIGGER_PX)) : '';
  style.transform = px > 0 ? `translateY(${px}px)` : '';
}

const styles = StyleSheet.create({
  spinner: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    alignItems: 'center',
    paddingTop: 12,
  },
  disc: { padding: 8, borderRadius: 18, boxShadow: '0 1px 6px rgba(0, 0, 0, 0.25)' },
  shown: { opacity: 1 },
  hidden: { opacity: 0 },
});
