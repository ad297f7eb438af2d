/*
 * Checks parsing and hashing against nostr-tools: an event signed there must keep its id and pass
 * through unchanged, while each damaged copy must give null.
 */
import { finalizeEvent, generateSecretKey } from 'nostr-tools/pure';
import { expect, test } from 'vitest';
import { eventHashValid, type NostrEvent, parseEvent, wireEvent } from './events.ts';

/**
 * Mixes characters that `JSON.stringify` escapes with some that it leaves alone, such as U+007F
 * and U+2028. One different escape would change the id.
 */
const CONTENT = 'a "quote"\\ \b\t\n\f\r \u0001\u001f\u007f\u2028 </é€😀';
const template = { created_at: 1700000000, kind: 1, tags: [['t', CONTENT], []], content: CONTENT };
const text = JSON.stringify(finalizeEvent(template, generateSecretKey()));
const event: NostrEvent = JSON.parse(text);

test('the id of another program’s event is computed correctly, and the event is parsed unchanged', () => {
  expect(eventHashValid(event)).toBe(true);
  expect(eventHashValid({ ...event, content: `${CONTENT} ` })).toBe(false);
  const read = parseEvent(JSON.stringify({ extra: 1, ...event }));
  expect(read).toEqual(event);
  expect(read && parseEvent(wireEvent(read))).toEqual(read);
});

// The 'A' in the first row is for an id that has only digits. `JSON.stringify` drops an undefined
// value, so that row tests a missing field.
test.each<[string, unknown]>([
  ['id', event.id.toUpperCase().replace(/^./, 'A')],
  ['id', `${event.id}\n`],
  ['pubkey', event.pubkey.slice(1)],
  ['created_at', '1700000000'],
  ['kind', null],
  ['tags', undefined],
  ['tags', [['p', 1]]],
  ['tags', ['p']],
  ['content', { text: '' }],
  ['sig', event.sig.slice(1)],
])('an event is refused if its %s is %j', (field, value) => {
  expect(parseEvent(JSON.stringify({ ...event, [field]: value }))).toBeNull();
});

test.each(['', '{', 'null', '[]', '"text"'])('%j isn’t an event', (other) => {
  expect(parseEvent(other)).toBeNull();
});
