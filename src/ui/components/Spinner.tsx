/*
 * Draws a ring with one differently coloured side and turns it for as long as it is mounted. The
 * rotation runs outside React's rendering: an effect starts it on the ring's element and cancels
 * it again, so a turning spinner causes no renders. Without motion, the same ring and the same
 * label for screen readers remain.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { animate, useReducedMotion } from '../../platform/animate.ts';
import { FLAT } from '../../platform/flat.ts';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';

type Props = {
  readonly size?: 'small' | 'large';
  /** For lists with very many spinners: each animation costs the browser a layer. */
  readonly isStill?: boolean;
};

/** Shows that something is loading. It doesn't turn if the system asks for reduced motion. */
export function Spinner({ size = 'small', isStill = false }: Props) {
  const styles = useStyles(makeStyles);
  const circle = useRef<View>(null);
  const isReduced = useReducedMotion();
  // Either reason is enough to keep the ring still. The effect depends on this one value, so the
  // animation restarts only when the outcome changes.
  const turns = !isReduced && !isStill;

  useEffect(() => {
    if (!turns) return;
    // The cancel function becomes the effect's cleanup. React calls it on unmounting and before
    // the effect runs again, so an endless animation never outlives its ring.
    return animate(circle.current, TURN, { durationMs: 750, easing: 'linear', loops: true }).cancel;
  }, [turns]);

  return (
    <View role="progressbar" accessibilityLabel={t('Loading')} style={styles.place}>
      <View ref={circle} style={[styles.circle, styles[size]]} />
    </View>
  );
}

/**
 * The last frame looks like the first, so at a linear pace the loop has no visible seam.
 */
const TURN = [{ rotateDeg: 0 }, { rotateDeg: 360 }];

/**
 * The keys small and large must match the values of the size prop, which picks its style by name.
 */
const makeStyles = ({ gold, lineGold }: ThemeTokens) =>
  StyleSheet.create({
    place: { ...FLAT, alignItems: 'center', justifyContent: 'center' },
    circle: { ...FLAT, borderColor: lineGold, borderTopColor: gold, borderRadius: 999 },
    small: { width: 20, height: 20, borderWidth: 2.5 },
    large: { width: 36, height: 36, borderWidth: 4.5 },
  });
