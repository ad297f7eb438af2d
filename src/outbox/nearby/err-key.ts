/*
 * Reduces whatever a handoff threw to a short code, and turns that code into the sentence the user
 * reads.
 */
import { en } from '../../core/text.ts';
import { NearbyError } from '../../platform/nearby/nearby-error.ts';

export const PERMISSION_TEXT = en('Nearby handoff needs the Nearby devices permission.');

const BLUETOOTH_TEXT = en('Nearby handoff needs Bluetooth turned on.');
const LOST_TEXT = en('The nearby connection dropped. Nothing was delivered.');

const TEXTS = new Map([
  ['no_bluetooth', BLUETOOTH_TEXT],
  ['bluetooth_off', BLUETOOTH_TEXT],
  ['not_supported', en('Nearby handoff needs Android 12 or newer.')],
  ['no_permission', PERMISSION_TEXT],
  ['unconfirmed', en('The nearby connection dropped. It may have arrived.')],
  ['busy', en('This phone is already in a handoff.')],
]);

/** The text that explains an error code to the user. */
export const errKey = (code: string): string => TEXTS.get(code) ?? LOST_TEXT;

/**
 * Anything but a NearbyError, such as a session's own 'session expired', becomes link_lost. TEXTS
 * has no entry for that code, so errKey answers with LOST_TEXT.
 */
export const codeOf = (error: unknown): string =>
  error instanceof NearbyError ? error.code : 'link_lost';
