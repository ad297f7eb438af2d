import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t, useTexts } from '../../i18n/translate.ts';
import { isMotionReduced } from '../../platform/animate.ts';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';
import { useScreenSize } from '../../platform/screen-size.ts';
import type { SessionToken } from '../../platform/wallet-core.ts';
import { loadScreens } from '../../ui/lazy-screen.ts';
import { MOTION } from '../../ui/motion.ts';
import { darkTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { noteFirstScreen } from '../first-screen.ts';
import { GoldAction } from '../unlock/GoldAction.tsx';
import { UnlockPanel } from '../unlock/UnlockPanel.tsx';
import { type UnlockDevice, useUnlock } from '../unlock/use-unlock.ts';
import { EASE } from './keyframes.ts';
import { LoadingBar } from './LoadingBar.tsx';
import { type Movement, Moving } from './Moving.tsx';
import { Scene } from './Scene.tsx';

type Props = {
  /** Null until the app knows whether there is a wallet. */
  readonly gate: 'new' | 'unlock' | null;
  /** Skips the intro. */
  readonly immediate?: boolean;
  readonly onUnlocked: (token: SessionToken) => void;
  readonly onFinished: () => void;
  readonly onVaultReset: () => void;
  /** Tests pass a simulated device. */
  readonly device?: UnlockDevice;
};

const REVEAL_MS = 4900;

/** The first screen and the lock screen. Every way out of it plays the exit animation once. */
export function Splash({
  gate,
  immediate = false,
  onUnlocked,
  onFinished,
  onVaultReset,
  device,
}: Props) {
  useTexts();
  useEffect(() => void loadScreens(), []);
  const { width, height } = useScreenSize();
  const [isIntro] = useState(() => !immediate && !isMotionReduced());
  const [isRevealed, setRevealed] = useState(!isIntro);
  const [exit, setExit] = useState<{ readonly next: () => void } | null>(null);

  const runExit = useCallback((next: () => void) => setExit((now) => now ?? { next }), []);
  const unlock = useUnlock((token) => runExit(() => onUnlocked(token)), onVaultReset, device);

  const isComplete = gate === 'new' || (gate === 'unlock' && unlock.cfg !== null);
  useEffect(() => {
    if (isComplete) noteFirstScreen();
  }, [isComplete]);

  useEffect(() => {
    if (!isIntro) return;
    const timer = setTimeout(() => setRevealed(true), REVEAL_MS);
    return () => clearTimeout(timer);
  }, [isIntro]);

  // A hidden app doesn't animate, so the exit would not end, and the timer of the automatic lock would
  // start late. The exit is skipped instead.
  useEffect(() => {
    if (!exit) return;
    const skipWhenHidden = () => getAppState() === 'background' && exit.next();
    skipWhenHidden();
    return subscribeAppState(skipWhenHidden);
  }, [exit]);

  return (
    <View {...FIRST_SCREEN} style={[styles.splash, DARK]}>
      <Scene
        isIntro={isIntro}
        isRevealed={isRevealed}
        isExiting={exit !== null}
        onGone={exit?.next}
      />
      {isIntro && <LoadingBar isDone={isRevealed} />}
      {isRevealed && (
        <Moving
          by={exit ? HIDE : isIntro ? SHOW : SHOW_LATER}
          pointerEvents={exit ? 'none' : 'box-none'}
          style={
            width > height ? styles.besides : [styles.below, { bottom: Math.round(height * 0.08) }]
          }
        >
          {gate === 'unlock' && <UnlockPanel api={unlock} />}
          {gate === 'new' && (
            <GoldAction title={t('Get started')} onPress={() => runExit(onFinished)} />
          )}
          {gate === null && <Text style={styles.waiting}>…</Text>}
        </Moving>
      )}
    </View>
  );
}

/** `index.html` uses this mark to darken the area around the phone in a wide window. */
const FIRST_SCREEN: object = { dataSet: { firstScreen: true } };

/** For the parts that the browser draws itself, such as the focus ring. */
const DARK: object = { colorScheme: 'dark' };

const SHOW: Movement = {
  frames: [
    { opacity: 0, translateY: 14 },
    { opacity: 1, translateY: 0 },
  ],
  durationMs: 450,
  easing: MOTION.EASE_OUT,
};
const SHOW_LATER: Movement = { ...SHOW, delayMs: 250 };
const HIDE: Movement = {
  frames: [{ opacity: 1 }, { opacity: 0 }],
  durationMs: 150,
  easing: EASE.default,
};

const styles = StyleSheet.create({
  splash: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  below: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  besides: {
    position: 'absolute',
    top: '12%',
    right: 0,
    bottom: 0,
    width: '50%',
    paddingHorizontal: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
  waiting: { ...TYPE.body, color: darkTokens.muted2 },
});
