/*
 * Signs events with real keys, passes them through the event check and looks at what is left of
 * them. Reposts and zaps are then read with the app's own parsers, so the tests show which inner
 * note or sender comes out. One key belongs to the author, and the other signs the reposts and
 * receipts around her events.
 */
import { finalizeEvent, generateSecretKey, getPublicKey } from 'nostr-tools/pure';
import { expect, test, vi } from 'vitest';
import type { NostrEvent } from '../../core/nostr/events.ts';
import { testPerson } from '../../core/nostr/test-wallet-core.ts';
import { parseRepost, parseZap } from '../parse-social.ts';
import { ANN, BOB, hexId } from '../test-events.ts';
import { createEventCheck } from './check-event.ts';

const [ann, server] = [generateSecretKey(), generateSecretKey()];
const { verify } = await testPerson();
const check = createEventCheck(verify);

/**
 * JSON leaves only the plain fields, as a relay would send them, without the mark that nostr-tools
 * puts on an event it has signed.
 */
const sign = (secret: Uint8Array, kind: number, content = '', tags: string[][] = []): NostrEvent =>
  JSON.parse(JSON.stringify(finalizeEvent({ kind, content, tags, created_at: 1000 }, secret)));

test('only events with a valid signature count, and each is verified once', async () => {
  const count = vi.fn(verify);
  const counting = createEventCheck(count);
  const note = sign(ann, 1, 'hi');
  expect([await counting(note), await counting(note)]).toEqual([note, note]);
  expect(count).toHaveBeenCalledTimes(1);
  // The id no longer matches the hash of the content, so this fails before any signature is
  // verified.
  expect(await check({ ...note, content: 'no' })).toBeNull();
  expect(await check({ ...note, sig: sign(server, 1, 'hi').sig })).toBeNull();
});

test('the note inside a repost only counts with its author’s signature', async () => {
  const note = sign(ann, 1, 'hi');
  const repost = (content: object) => sign(server, 6, JSON.stringify(content), [['e', note.id]]);
  const read = async (content: object) => {
    const checked = await check(repost(content));
    return checked && parseRepost(checked);
  };
  expect(await read(note)).toMatchObject({ target: note.id, inner: { text: 'hi' } });
  // Needs a new note: the id of `note` is remembered by now, so its signature wouldn't be verified
  // again.
  expect(await read({ ...sign(ann, 1, 'new'), sig: 'f'.repeat(128) })).toMatchObject({
    inner: null,
  });
  expect(await read({ ...note, content: 'no' })).toMatchObject({ target: note.id, inner: null });
});

test('the sender of a zap is the signer of its request, not the name in the receipt', async () => {
  const noteId = hexId('note');
  const tags = [
    ['p', BOB],
    ['e', noteId],
  ];
  const request = sign(ann, 9734, '', tags);
  const sender = getPublicKey(ann);
  const read = async (description: object, receiptTags = tags, named = [['P', sender]]) => {
    const rest = [...named, ['bolt11', 'lnbc10u1xx'], ['description', JSON.stringify(description)]];
    const checked = await check(sign(server, 9735, '', [...receiptTags, ...rest]));
    return checked && parseZap(checked)?.sender;
  };
  expect(await read(request)).toBe(sender);
  expect(await read(request, tags, [])).toBe(sender);
  // In the cases below, the receipt's P tag still names Ann. The check removes it, and `parseZap`
  // falls back to the signer of the receipt.
  const stranger = getPublicKey(server);
  expect(await read({})).toBe(stranger);
  expect(await read({ ...request, content: 'x' })).toBe(stranger);
  expect(
    await read(request, [
      ['p', ANN],
      ['e', noteId],
    ]),
  ).toBe(stranger);
  expect(
    await read(request, [
      ['p', BOB],
      ['e', hexId('other')],
    ]),
  ).toBe(stranger);
  expect(await read(sign(server, 9734, '', tags))).toBe(stranger);
});
