/*
 * Checks how a scanned text is read as a person or a group invitation, with groups switched on and
 * off.
 */
import { afterEach, expect, test } from 'vitest';
import { applyServerGates } from '../../../core/gates.ts';
import { encodeGroupCode } from '../../group-code.ts';
import { npubOf } from '../../npub.ts';
import { testKey } from '../../test-messages.ts';
import { readCode } from './read-code.ts';

// The gates outlive a test, so they are reset here for the next one.
afterEach(() => applyServerGates(undefined));

test('a scanned invitation is accepted only if groups are switched on', () => {
  const [ann, bob] = [testKey(1), testKey(2)];
  const invite = { id: 'a1', name: 'Boat trip', members: [ann, bob], creator: ann };
  expect(readCode(encodeGroupCode(invite))).toEqual(invite);
  applyServerGates({ groups: false });
  expect(readCode(encodeGroupCode(invite))).toBeNull();
  // A person's npub is still read after groups were switched off.
  expect(readCode(npubOf(bob))).toBe(bob);
});
