import { createContext, type ReactNode, useContext, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { ignoreStrayTaps } from '../../platform/Modal.tsx';
import { MOTION, play } from '../motion.ts';
import { leaveToast } from '../toast.tsx';

type Props = {
  /** When the key changes, the content is mounted anew and animated. */
  readonly changeKey: string;
  /** The content's depth in the navigation stack. Going deeper takes a little longer. */
  readonly depth?: number;
  readonly children?: ReactNode;
};

const OnStage = createContext(false);

/**
 * Animates a change of screens. Inside another StageChange, the first content isn't animated, because it
 * moves with the outer one.
 */
export function StageChange({ changeKey, depth = 0, children }: Props) {
  const stage = useRef<View>(null);
  const lastDepth = useRef(-1);
  const isOnStage = useContext(OnStage);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the animation runs only for a new key
  useLayoutEffect(() => {
    const isFirst = lastDepth.current < 0;
    const isPush = depth > lastDepth.current;
    lastDepth.current = depth;
    if (isFirst && isOnStage) return;
    if (!isFirst) leaveToast();
    // The second tap of a double tap was meant for the former screen, so it is ignored.
    if (!isFirst && stage.current) ignoreStrayTaps(stage.current as unknown as Element);
    const arrival = play(stage.current, ARRIVAL, {
      durationMs: isPush ? MOTION.DUR.slow : MOTION.DUR.base,
      easing: MOTION.EASE_OUT,
      delayMs: -LATE_MS,
    });
    return arrival.cancel;
  }, [changeKey]);

  return (
    <View key={changeKey} ref={stage} style={styles.stage}>
      <OnStage value>{children}</OnStage>
    </View>
  );
}

/** The animation starts this far in, because its first frame would be blank. */
const LATE_MS = 24;

const ARRIVAL = [
  { opacity: 0, translateY: 12, scale: 0.995 },
  { opacity: 1, translateY: 0, scale: 1 },
];

const styles = StyleSheet.create({ stage: { flex: 1 } });
