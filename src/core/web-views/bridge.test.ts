/*
 * Checks that text from a hidden page is passed on only if the nonce, the sender's origin, the
 * shown URL's host and the field types match. The rows of the table are built from one valid
 * message, so a failing row points at the check it names.
 */
import { expect, test } from 'vitest';
import { settings } from '../../settings.ts';
import { newBridgeNonce, readBridgeText } from './bridge.ts';

const { payOrigin, accountsOrigin } = settings;
const nonce = newBridgeNonce();
const message = { ok: true, text: '{}', origin: payOrigin, n: nonce };

test('every web view has a nonce of its own', () => {
  // 16 random bytes give 32 hex digits.
  expect(nonce).toMatch(/^[0-9a-f]{32}$/);
  expect(newBridgeNonce()).not.toBe(nonce);
});

// The origin is compared as exact text, so one trailing slash is enough for a refusal.
test.each<[string, unknown, string | null, string?]>([
  ['a valid answer is read', message, '{}'],
  ['an error is ignored', { ...message, ok: false, text: undefined, err: 'gone' }, null],
  ['an answer for another web view is ignored', { ...message, n: newBridgeNonce() }, null],
  ['an answer for another origin is ignored', { ...message, origin: `${payOrigin}/` }, null],
  ['an answer is ignored if the web view shows another site', message, null, `${accountsOrigin}/`],
  ['an answer without a valid `ok` is ignored', { ...message, ok: 'true' }, null],
  ['an answer without a text is ignored', { ...message, text: 1 }, null],
  ['an answer that is no object is ignored', [message], null],
])('%s', (_, posted, text, url = `${payOrigin}/account`) => {
  expect(readBridgeText(JSON.stringify(posted), nonce, url, payOrigin)).toBe(text);
});
