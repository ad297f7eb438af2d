/*
 * Checks which label a person gets from his stored profile: the display name, then the name, then
 * the shortened key.
 */
import { beforeEach, expect, test } from 'vitest';
import { shortPubOf } from '../../../chat/npub.ts';
import { emptySocialState, type StoredProfile } from '../../social-state.ts';
import { replaceSocial } from '../../social-store.ts';
import { ANN } from '../../test-events.ts';
import { authorLabel } from './author-label.ts';

beforeEach(() => replaceSocial(emptySocialState()));

// In the fifth row a zero-width space, a space and a combining accent leave nothing visible, so
// the label falls back to the key.
test.each([
  [{ displayName: 'Ann B.', name: 'ann' }, 'Ann B.'],
  [{ displayName: null, name: ' ann ' }, 'ann'],
  [{ displayName: '', name: 'ann' }, 'ann'],
  [{ displayName: '\u202Ekcab', name: null }, 'kcab'],
  [{ displayName: '\u200B \u0301', name: null }, shortPubOf(ANN)],
  [{ displayName: 'آن', name: null }, 'آن'],
])('%j is called %s', (profile, label) => {
  const profiles = new Map([[ANN, profile as StoredProfile]]);
  replaceSocial({ ...emptySocialState(), profiles });
  expect(authorLabel(ANN)).toBe(label);
});
