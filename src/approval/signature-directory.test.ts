/*
 * Feeds lookupSignature made-up directory answers through a replaced HTTP client, and checks that
 * a name comes back only if exactly one plausible name is left. The directory's address must be in
 * the shared settings first, because the lookup returns null without one. Each test installs its
 * own client before it calls the lookup.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { replaceHttpClient } from '../platform/http.ts';
import { settings } from '../settings.ts';
import { lookupSignature } from './signature-directory.ts';

beforeAll(() => void Object.assign(settings, { signatureDirectory: 'https://names.example' }));

const listing = (...names: readonly unknown[]) => ({
  results: names.map((text_signature, id) => ({ id, text_signature })),
});

// Repeated names count once, because the lookup gathers them in a set. The long name has 5 + 999 ×
// 8 + 5 = 8002 characters, far above the limit of 1000.
test.each([
  ['the only name in the list', listing('mint(address)', '', 'mint(address)'), 'mint(address)'],
  [
    "the only name that isn't spam",
    listing('join_tg_InvmRu_1(bool)', 'burn(uint256)'),
    'burn(uint256)',
  ],
  ['null for several names', listing('mint(address)', 'many(uint8)'), null],
  ['null for a name that is too long', listing(`burn(${'uint256,'.repeat(999)}bool)`), null],
  ['null if all names are spam', listing('func_2093253501(bytes)'), null],
  ['null for malformed entries', { results: [null, 5], count: 1 }, null],
  ['null if the answer is no list', [], null],
])('returns %s', async (_, answer, name) => {
  const client = vi.fn(async () => Response.json(answer));
  replaceHttpClient(client);
  expect(await lookupSignature('0x6a627842')).toBe(name);
  const url = 'https://names.example/api/v1/signatures/?hex_signature=0x6a627842';
  // One call is enough even when the result is null: an answer without a usable name isn't asked
  // for again.
  expect(client).toHaveBeenCalledExactlyOnceWith(url, expect.anything());
});

test('returns null if the directory answers with an error', async () => {
  replaceHttpClient(async () => new Response('', { status: 404 }));
  expect(await lookupSignature('0x6a627842')).toBeNull();
});
