import { en } from '../../../core/text.ts';

const PATTERN = /^[a-z0-9]{3,16}$/;

/** Handles with which a user could pretend to be the makers of the app. */
const RESERVED: readonly string[] = [
  ...['dadu', 'reviv', 'admin', 'administrator', 'root', 'support', 'help', 'nostr', 'relay'],
  ...['official', 'team', 'staff', 'mod', 'moderator', 'security', 'contact', 'info', 'billing'],
  ...['pay', 'app', 'apps', 'wallet', 'cash', 'bank', 'founder', 'operator', 'dev', 'developer'],
  'test',
];

export const cleanHandle = (text: string): string => text.toLowerCase().replace(/[^a-z0-9]/g, '');

export const canClaim = (handle: string): boolean =>
  PATTERN.test(handle) && !RESERVED.includes(handle);

const ERRORS: Readonly<Record<string, string>> = en({
  'handle-taken': 'That handle is taken.',
  'handle-locked': 'You already picked a handle.',
  'invalid-handle': 'Handles are 3-16 characters: lowercase letters and numbers.',
  'not-signed-in': 'Login first, then try again.',
  'no-linked-key': 'Open Private chat once first, then try again.',
});

/** The untranslated text for an error code of the accounts site. */
export const claimErrorText = (code: string): string =>
  (Object.hasOwn(ERRORS, code) && ERRORS[code]) || en('Could not claim that handle.');
