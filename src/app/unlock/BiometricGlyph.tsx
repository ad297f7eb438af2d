/*
 * Shows the fingerprint as a button. A press starts a short squeeze and the unlock at the same
 * time. While `api.prompting` is set the glyph fades away, and afterwards it fades back in. The
 * way to the PIN appears only if the parent passes `onUsePin` and a PIN is set.
 */
import { useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { spring } from '../../platform/animate.ts';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { FingerprintGlyph } from '../../ui/icons/glyphs.tsx';
import { MOTION, play } from '../../ui/motion.ts';
import { darkTokens } from '../../ui/tokens.ts';
import { type Movement, Moving } from '../splash/Moving.tsx';
import type { UnlockApi } from './use-unlock.ts';

type Props = {
  readonly api: UnlockApi;
  readonly busy: boolean;
  readonly onUsePin?: (() => void) | undefined;
};

/** A press asks for the fingerprint. The app never asks by itself. */
export function BiometricGlyph({ api, busy, onUsePin }: Props) {
  // Refers to the view around `Moving`, so the squeeze and the fade scale different views and
  // don't disturb each other.
  const glyph = useRef<View>(null);

  function press(): void {
    void squeeze(glyph.current);
    void api.biometricUnlock();
  }

  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t('Unlock with biometrics')}
        accessibilityState={{ disabled: busy }}
        disabled={busy}
        onPress={press}
        style={styles.key}
      >
        <View ref={glyph}>
          <Moving by={api.prompting ? AWAY : BACK}>
            <FingerprintGlyph size={77} color={darkTokens.goldLight} />
          </Moving>
        </View>
      </Pressable>
      {onUsePin && api.cfg?.pinSet && <TextButton title={t('Or use PIN')} onPress={onUsePin} />}
    </>
  );
}

async function squeeze(glyph: View | null): Promise<void> {
  const tight = { scale: 0.88 };
  const inward = { durationMs: 90, easing: MOTION.EASE_OUT_QUAD };
  // Waits for the inward movement of 90 ms, as the spring back starts from the scale of 0.88 that
  // it ends with.
  await play(glyph, [{ scale: 1 }, tight], inward).finished;
  play(glyph, [tight, { scale: 1 }], BOUNCE);
}

const BOUNCE = spring({ stiffness: 639, damping: 31 });

const FADING = { durationMs: 150, easing: MOTION.EASE_OUT_QUAD };
const HERE = { opacity: 1, scale: 1 };
const GONE = { opacity: 0, scale: 0.9 };
const AWAY: Movement = { ...FADING, frames: [HERE, GONE] };
/**
 * The frames of `AWAY` in reverse, so the glyph ends at full size and opacity.
 */
const BACK: Movement = { ...FADING, frames: [GONE, HERE] };

const styles = StyleSheet.create({ key: { padding: 12 } });
