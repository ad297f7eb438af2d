/*
 * Shows a thin bar whose slider loops until `isDone` is set. The bar then fades, and the end of
 * the fade sets `isGone`, which removes both views and so ends the loop too.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { darkTokens } from '../../ui/tokens.ts';
import { EASE, inOutQuad, sampleFrames, valueAt } from './keyframes.ts';
import { type Movement, Moving } from './Moving.tsx';

/** Moves until the panel appears, then fades out. */
export function LoadingBar({ isDone }: { readonly isDone: boolean }) {
  const [isGone, setGone] = useState(false);
  if (isGone) return null;
  return (
    <Moving by={isDone ? FADE : null} onEnd={() => setGone(true)} style={styles.bar}>
      <Moving by={SLIDE} style={styles.slider} />
    </Moving>
  );
}

const FADE: Movement = {
  frames: [{ opacity: 1 }, { opacity: 0 }],
  durationMs: 300,
  easing: EASE.default,
};
/**
 * The slider is 56 wide and starts just outside the bar, which clips it. Samples are 20 ms apart,
 * so the turning point at 1000 ms is hit exactly.
 */
const SLIDE: Movement = {
  frames: sampleFrames(1220, 61, (ms) => ({
    translateX: valueAt(ms, [
      [0, -56],
      [1000, 112, inOutQuad],
      [1220, -56],
    ]),
  })),
  durationMs: 1220,
  easing: 'linear',
  loops: true,
};

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    bottom: 118,
    alignSelf: 'center',
    width: 132,
    height: 2,
    overflow: 'hidden',
    backgroundColor: 'rgba(255,255,255,0.06)',
  },
  slider: { width: 56, height: 2, opacity: 0.85, backgroundColor: darkTokens.goldLight },
});
