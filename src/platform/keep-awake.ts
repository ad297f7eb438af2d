import { getAppState, subscribeAppState } from './app-state.ts';

/** Keeps the screen on while the app is in front, until it is ended. */
export function keepAwake(): () => void {
  let lock: WakeLockSentinel | null = null;
  let isEnded = false;

  /** The system takes the lock back whenever the app leaves the front, and refuses it on a low battery. */
  async function take(): Promise<void> {
    if (getAppState() !== 'active' || lock?.released === false) return;
    lock = (await navigator.wakeLock?.request('screen').catch(() => null)) ?? null;
    if (isEnded) await lock?.release();
  }

  const stopListening = subscribeAppState(() => void take());
  void take();
  return () => {
    isEnded = true;
    stopListening();
    void lock?.release();
  };
}
