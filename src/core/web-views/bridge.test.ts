import { expect, test } from 'vitest';
import { settings } from '../../settings.ts';
import { newBridgeNonce, readBridgeText } from './bridge.ts';

const { payOrigin, accountsOrigin } = settings;
const nonce = newBridgeNonce();
const message = { ok: true, text: '{}', origin: payOrigin, n: nonce };

test('every web view has a nonce of its own', () => {
  expect(nonce).toMatch(/^[0-9a-f]{32}$/);
  expect(newBridgeNonce()).not.toBe(nonce);
});

test.each<[string, unknown, string | null, string?]>([
  ['an answer', message, '{}'],
  ['a failure', { ...message, ok: false, text: undefined, err: 'gone' }, null],
  ["another view's answer", { ...message, n: newBridgeNonce() }, null],
  ['another origin', { ...message, origin: `${payOrigin}/` }, null],
  ['a page that the view has left', message, null, `${accountsOrigin}/`],
  ['no flag', { ...message, ok: 'true' }, null],
  ['no text', { ...message, text: 1 }, null],
  ['no record', [message], null],
])('%s', (_, posted, text, url = `${payOrigin}/account`) => {
  expect(readBridgeText(JSON.stringify(posted), nonce, url, payOrigin)).toBe(text);
});
