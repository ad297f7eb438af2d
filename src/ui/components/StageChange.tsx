import { createContext, type ReactNode, useContext, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { ignoreStrayTaps } from '../../platform/Modal.tsx';
import { MOTION, play } from '../motion.ts';
import { leaveToast } from '../toast.tsx';

type Props = {
  /** New content arrives, mounted afresh, whenever this changes. */
  readonly changeKey: string;
  /** How deep in the stack the content lies: going deeper takes a little longer. */
  readonly depth?: number;
  readonly children?: ReactNode;
};

const OnStage = createContext(false);

/** Lets the next screen rise into place. What a stage on a stage begins with rises with that one. */
export function StageChange({ changeKey, depth = 0, children }: Props) {
  const stage = useRef<View>(null);
  const lastDepth = useRef(-1);
  const isOnStage = useContext(OnStage);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new key lets content arrive
  useLayoutEffect(() => {
    const isFirst = lastDepth.current < 0;
    const isPush = depth > lastDepth.current;
    lastDepth.current = depth;
    if (isFirst && isOnStage) return;
    if (!isFirst) leaveToast();
    // Whoever taps twice means the button that was there, not what has come in its place.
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

/** The press was a moment ago: the first frame isn't blank. */
const LATE_MS = 24;

const ARRIVAL = [
  { opacity: 0, translateY: 12, scale: 0.995 },
  { opacity: 1, translateY: 0, scale: 1 },
];

const styles = StyleSheet.create({ stage: { flex: 1 } });
