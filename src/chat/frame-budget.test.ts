import { expect, test } from 'vitest';
import { buildGiftWrappedDm } from '../core/nostr/gift-wrap.ts';
import { testPerson } from '../core/nostr/test-wallet-core.ts';
import { b64DecodedLen, b64Len, wrapFrameEstimate } from './frame-budget.ts';

test.each([
  [0, false, 1711],
  [28_378, false, 55_131],
  [28_379, false, 66_055],
  [0, true, 5295],
  [26_778, true, 55_131],
  [26_779, true, 66_055],
])('%i bytes, in a group: %s, need a frame of %i', (length, isGroup, expected) => {
  expect(wrapFrameEstimate(length, isGroup)).toBe(expected);
});

test('the estimate is what a real wrap needs', async () => {
  const [ann, bob] = [await testPerson(), await testPerson()];
  const text = 'Grüße "x"\n'.repeat(50);
  const frame = JSON.stringify(['EVENT', await buildGiftWrappedDm(ann, bob.key, text)]);
  const bytes = new TextEncoder().encode(JSON.stringify(text)).length - 2;
  expect(Math.abs(wrapFrameEstimate(bytes) - frame.length)).toBeLessThan(10);
});

test('lengths of base64', () => {
  expect([0, 1, 3, 4].map(b64Len)).toEqual([0, 4, 4, 8]);
  expect(['QQ==', 'QUI=', 'QUJD', 'QUJDQ'].map(b64DecodedLen)).toEqual([1, 2, 3, 3]);
});
