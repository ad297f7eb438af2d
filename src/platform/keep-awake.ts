import { getAppState, subscribeAppState } from './app-state.ts';

/** Keeps the screen on while the app is visible, until the returned function is called. */
export function keepAwake(): () => void {
  let lock: WakeLockSentinel | null = null;
  let isEnded = false;

  /** The system releases the lock whenever the app is hidden, and refuses it when the battery is low. */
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
