import { en } from '../../core/text.ts';
import type { SoftKind } from '../wallet-core.ts';

export const STAND_IN_WARNING = en(
  'This device has no biometric that the app can use. A button stands in for it: anyone can press it, so it protects nothing.',
);

export type BiometricAnswer =
  | { readonly kind: 'confirmed'; readonly secret: Uint8Array }
  | { readonly kind: 'cancelled' }
  /** The device has no biometric now, and so nobody to ask. */
  | { readonly kind: 'missing' }
  /** The key is gone or no longer the same: the biometrics of this device have changed. */
  | { readonly kind: 'invalidated' };

export type NewBiometricKey = { readonly id: string; readonly secret: Uint8Array };

/** Keys of 32 bytes that the device gives out only after its owner has confirmed with a biometric. */
export type Biometric = {
  isEnrolled(): Promise<boolean>;
  /** Shows the system's enrolment. */
  enroll(): Promise<void>;
  /** Includes a confirm; null when the user refuses. */
  createKey(reason: string): Promise<NewBiometricKey | null>;
  readKey(id: string, reason: string): Promise<BiometricAnswer>;
  /** False for a key that everybody gets who holds the device: a button stands in for the biometric. */
  provesOwner(id: string): Promise<boolean>;
  removeKey(id: string): Promise<void>;
};

/** The system's own question for the PIN or the pattern. */
export type EntryPrompt = {
  /** Null when the user refuses. */
  ask(kind: SoftKind, reason: string, note: string): Promise<string | null>;
};
