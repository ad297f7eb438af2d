/*
 * Pops a panel with a check mark into view, keeps it for a moment, fades it out and then calls
 * onDone. One effect, run at mount, drives all of this through animations on the panel's ref and a
 * timer. The parent has to unmount the overlay in onDone, since the component never hides itself.
 * Closing the panel by hand calls onDone directly, without the fade.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { spring } from '../../platform/animate.ts';
import { Check } from '../../ui/icons/icons.tsx';
import { play } from '../../ui/motion.ts';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { CenteredPanel } from './CenteredPanel.tsx';

type Props = { readonly msg: string; readonly onDone: () => void };

/**
 * Counted from mounting, so it includes the entrance. With the fade of 220 ms, onDone comes after
 * about 1620 ms.
 */
const SHOWN_FOR_MS = 1400;
const POP = spring({ stiffness: 724, damping: 36.6 });

/** Tells that a lock is active, and disappears by itself. */
export function LockSavedOverlay({ msg, onDone }: Props) {
  const styles = useStyles(makeStyles);
  const panel = useRef<View>(null);
  // Lets the effect call the onDone of the latest render without depending on it. As a dependency,
  // a new function from the parent would restart the animation and the timer.
  const finish = useEffectEvent(onDone);

  useEffect(() => {
    play(panel.current, [{ scale: 0.4 }, { scale: 1 }], POP);
    play(panel.current, [{ opacity: 0 }, { opacity: 1 }], { durationMs: 140 });
    const timer = setTimeout(async () => {
      // Waits for the fade to end, as the parent would otherwise remove the panel while it is
      // still visible.
      await play(panel.current, [{ opacity: 1 }, { opacity: 0 }], { durationMs: 220 }).finished;
      finish();
    }, SHOWN_FOR_MS);
    // Stops the timer if the overlay is closed early. A fade that has already begun isn't
    // cancelled by this.
    return () => clearTimeout(timer);
  }, []);

  return (
    <CenteredPanel ref={panel} name={msg} onClose={onDone}>
      <View accessibilityRole="alert" style={styles.message}>
        <View style={styles.disc}>
          <Check size={32} />
        </View>
        <Text style={styles.title}>{msg}</Text>
      </View>
    </CenteredPanel>
  );
}

const makeStyles = ({ text, green, greenBg, space }: ThemeTokens) =>
  StyleSheet.create({
    message: { alignItems: 'center', gap: space.lg },
    disc: {
      width: 64,
      height: 64,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: greenBg,
      borderWidth: 1,
      borderColor: green,
      borderRadius: 32,
    },
    title: { ...TYPE.screenTitle, color: text, textAlign: 'center' },
  });
