/*
 * Runs the id listing against the Negentropy implementation of nostr-tools as the relay, and feeds
 * `readIdList` malformed answers.
 */
import { nip77 } from 'nostr-tools';
import { expect, test } from 'vitest';
import { asciiBytes, bytesToHex } from '../../core/bytes.ts';
import { sha256 } from '../../core/digest/sha256.ts';
import { ASK_FOR_IDS, readIdList } from './id-list.ts';

test.each([0, 3, 31, 32, 600, 5000])('a relay tells the ids of all %i that it has', (count) => {
  const storage = new nip77.NegentropyStorageVector();
  const ids = Array.from({ length: count }, (_, at) => bytesToHex(sha256(asciiBytes(`${at}`))));
  // Many are of one second.
  for (const [at, id] of ids.entries()) storage.insert(1_800_000_000 + (at >> 1), id);
  storage.seal();
  const relay = new nip77.Negentropy(storage);
  const found: string[] = [];
  let byteCount = 0;
  for (let question: string | null = ASK_FOR_IDS; question; ) {
    const answer = relay.reconcile(question) as string;
    const list = readIdList(answer);
    found.push(...(list?.ids ?? []));
    question = list?.next ?? null;
    byteCount += answer.length;
  }
  expect(found.toSorted()).toEqual(ids.toSorted());
  // Lengths are in hex characters: an id takes 64, which leaves 36 per id for everything else,
  // plus 200 in total.
  expect(byteCount).toBeLessThan(200 + 100 * count);
});

// The longest one announces one id but brings 31 of its 32 bytes; the last holds a number beyond
// the safe integers.
test.each([
  undefined,
  '',
  '60',
  '6100',
  '61000005',
  `6100000201${'ab'.repeat(31)}`,
  '61ffffffffffffffffff00',
])('%s is no list', (answer) => expect(readIdList(answer)).toBeNull());
