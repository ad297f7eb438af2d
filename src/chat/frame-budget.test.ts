/*
 * Checks the calculated length of a message's frame, then tries real gift wraps just within and
 * just beyond what each of three channels takes.
 */
import { expect, test } from 'vitest';
import type { NostrEvent } from '../core/nostr/events.ts';
import { buildGiftWrappedDm } from '../core/nostr/gift-wrap.ts';
import { testPerson } from '../core/nostr/test-wallet-core.ts';
import { b64DecodedLen, b64Len, wrapFrameEstimate } from './frame-budget.ts';
import { encodeMeshChat, fitsLora, wrapEventForMesh } from './mesh-strings.ts';

// NIP-44 pads in steps, so one byte can cost thousands. 28,450 + 222 is 28,672, exactly 7 × 4096;
// one byte more is padded to 32,768, which lifts the frame above the 65,536 of relays. Groups
// reach that step 1600 bytes earlier.
test.each([
  [0, false, 1543],
  [28_450, false, 55_131],
  [28_451, false, 66_055],
  [0, true, 5295],
  [26_850, true, 55_131],
  [26_851, true, 66_055],
])('%i bytes (in a group: %s) need a frame of %i bytes', (length, isGroup, expected) => {
  expect(wrapFrameEstimate(length, isGroup)).toBe(expected);
});

test.each([
  ['a relay', 28_450, (wrap: NostrEvent) => JSON.stringify(['EVENT', wrap]).length <= 65_536],
  ['the radio', 178, (wrap: NostrEvent) => fitsLora(meshStringOf(wrap))],
  ['a phone nearby', 1330, (wrap: NostrEvent) => meshStringOf(wrap) !== ''],
])('%s accepts a message of at most %i bytes', async (_, length, isTaken) => {
  const [ann, bob] = [await testPerson(), await testPerson()];
  // The ten characters before the dots take 15 bytes in JSON: two letters need two bytes each, and
  // both quotes and the line break need a backslash.
  const text = `Grüße "x"\n${'.'.repeat(length - 15)}`;
  expect(isTaken(await buildGiftWrappedDm(ann, bob.key, text))).toBe(true);
  expect(isTaken(await buildGiftWrappedDm(ann, bob.key, `${text}${'.'.repeat(17)}`))).toBe(false);
});

function meshStringOf(wrap: NostrEvent): string {
  const body = wrapEventForMesh(wrap, Date.now());
  return body ? encodeMeshChat(body) : '';
}

test('the length of a NIP-44 layer in base64', () => {
  expect([0, 1, 3, 4].map(b64Len)).toEqual([0, 4, 4, 8]);
  // The last string has no padding and an odd length: 5 × 3 / 4 is rounded down to 3.
  expect(['QQ==', 'QUI=', 'QUJD', 'QUJDQ'].map(b64DecodedLen)).toEqual([1, 2, 3, 3]);
});
