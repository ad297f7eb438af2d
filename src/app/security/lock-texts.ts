/*
 * Holds the messages for changing the lock and words the errors of sealing. The constants leave
 * the translation to their users, while the two functions return finished text and serve as the
 * describe argument of settings.run. The setup texts have the same keys for both kinds, so that
 * the lock change can look them up by kind.
 */
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';

/** The texts for setting up a PIN and a pattern. */
export const SETUP_TEXTS = en({
  pin: {
    mismatch: 'PINs did not match. Start again.',
    notSaved: 'Could not save the PIN. Try again.',
    notSealed: 'Could not add the biometric seal; the PIN is saved.',
    twoStepOn: 'Two-step unlock on: your PIN first, then one biometric confirm.',
    staysSealed:
      'Your wallet stays biometrically sealed: unlocking will ask this PIN, then one biometric confirm.',
    active: 'PIN Lock Active',
  },
  pattern: {
    mismatch: 'Patterns did not match. Start again.',
    notSaved: 'Could not save the pattern. Try again.',
    notSealed: 'Could not add the biometric seal; the pattern is saved.',
    twoStepOn: 'Two-step unlock on: your pattern first, then one biometric confirm.',
    staysSealed:
      'Your wallet stays biometrically sealed: unlocking will ask this pattern, then one biometric confirm.',
    active: 'Pattern Lock Active',
  },
});

/**
 * Shown when the method becomes 'none' on a version 2 vault, whose seal that change doesn't
 * remove.
 */
export const LOCK_STAYS_SEALED = en(
  'Your wallet stays biometrically sealed: unlocking will ask this lock, then one biometric confirm.',
);
/**
 * Only a version 1 vault leads to this text, as a version 2 vault needs no new seal.
 */
export const NO_BIOMETRIC_AS_IS = en(
  'Biometric unlock is not available on this device as-is. Set a PIN or pattern first, then try again.',
);
/**
 * Shown before the gate opens, so that nobody confirms a change that can't go ahead.
 */
export const NO_BIOMETRIC_FOR_STEP = en(
  'No STRONG biometric on this device; a second factor needs one. Enroll below, then try again.',
);

/**
 * Used when the second step is removed. A refused write arrives here; a failed release of the seal
 * doesn't, because activate catches it and shows a note.
 */
export const orSealStays = (message: string): string =>
  t(message) || t('Could not switch; the biometric seal stays.');

/** The error text if the wallet can't be sealed behind the biometric. */
export function sealFailureText(message: string): string {
  // Matches anywhere in the message and in any case. Such an error gets the advice on recovery,
  // with the original message in the brackets.
  if (!/no v1/i.test(message)) return t(message);
  return t(
    'This device can no longer read the stored wallet key (this happens after an OS backup or restore). Recover with your 12-word phrase below to re-seal the wallet, or keep your current lock. [{error}]',
    { error: message },
  );
}
