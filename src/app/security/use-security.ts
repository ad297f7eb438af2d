/*
 * Joins the lock settings, the gate, the lock changes and the recovery phrases, and ties them to
 * the life of a screen. The settings load on opening and on each return to the foreground, while
 * revealed phrases are hidden when the app leaves it or the screen closes.
 */
import { useEffect, useState } from 'react';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';
import { createGate } from './gate.ts';
import { createLockChange } from './lock-change.ts';
import { createLockSettings, type LockDevice } from './lock-settings.ts';
import { createPhrases } from './phrases.ts';

/** The state of the security settings, for as long as the screen is open. */
export function useSecurity(device: LockDevice, leaveWallet: () => void) {
  // Created once per mount. A different device or leaveWallet in a later rendering has no effect.
  const [parts] = useState(() => createSecurity(device, leaveWallet));
  const { settings, phrases } = parts;

  useEffect(() => {
    void settings.load();
    // The user may have enrolled a fingerprint meanwhile.
    const unsubscribe = subscribeAppState(() => {
      if (getAppState() === 'active') void settings.load();
      else phrases.hideAll();
    });
    return () => {
      unsubscribe();
      phrases.hideAll();
    };
  }, [settings, phrases]);
  return parts;
}

export function createSecurity(device: LockDevice, leaveWallet: () => void) {
  // The order matters: the gate needs the settings, and the lock change needs both.
  const settings = createLockSettings(device, leaveWallet);
  const gate = createGate(device, settings, leaveWallet);
  return {
    settings,
    gate,
    change: createLockChange(device, settings, gate),
    phrases: createPhrases(device, settings),
  };
}
