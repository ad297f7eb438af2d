import { useEffect, useState } from 'react';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';
import { createGate } from './gate.ts';
import { createLockChange } from './lock-change.ts';
import { createLockSettings, type LockDevice } from './lock-settings.ts';
import { createPhrases } from './phrases.ts';

/** The parts of the screen that wait for the vault; they live as long as it does. */
export function useSecurity(device: LockDevice, leaveWallet: () => void) {
  const [parts] = useState(() => createSecurity(device, leaveWallet));
  const { settings, phrases } = parts;

  useEffect(() => {
    void settings.load();
    // A fingerprint may have been enrolled meanwhile.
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
  const settings = createLockSettings(device, leaveWallet);
  const gate = createGate(device, settings, leaveWallet);
  return {
    settings,
    gate,
    change: createLockChange(device, settings, gate),
    phrases: createPhrases(device, settings),
  };
}
