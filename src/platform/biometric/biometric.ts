import { en } from '../../core/text.ts';
import type { SoftKind } from '../wallet-core.ts';

export const STAND_IN_WARNING = en(
  'This device has no biometric that the app can use. A button stands in for it: anyone can press it, so it protects nothing.',
);

export type BiometricAnswer =
  | { readonly kind: 'confirmed'; readonly secret: Uint8Array }
  | { readonly kind: 'cancelled' }
  /** The device has no biometric authenticator now. */
  | { readonly kind: 'missing' }
  /** The key is gone or has changed, because the fingerprints or faces on this device have changed. */
  | { readonly kind: 'invalidated' };

export type NewBiometricKey = { readonly id: string; readonly secret: Uint8Array };

/** Keys of 32 bytes that the device releases only after a biometric check. */
export type Biometric = {
  isEnrolled(): Promise<boolean>;
  /** Opens the system's screen for enrolling a biometric. */
  enroll(): Promise<void>;
  /** The user must confirm this with the biometric, too. Null if he refuses. */
  createKey(reason: string): Promise<NewBiometricKey | null>;
  readKey(id: string, reason: string): Promise<BiometricAnswer>;
  /** False for a key that anybody with the device can get, because a button stands in for the biometric. */
  provesOwner(id: string): Promise<boolean>;
  removeKey(id: string): Promise<void>;
};

/** The system's own dialog for a PIN or pattern. */
export type EntryPrompt = {
  /** Null if the user cancels. */
  ask(kind: SoftKind, reason: string, note: string): Promise<string | null>;
};
