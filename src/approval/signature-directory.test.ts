import { beforeAll, expect, test, vi } from 'vitest';
import { replaceHttpClient } from '../platform/http.ts';
import { settings } from '../settings.ts';
import { lookupSignature } from './signature-directory.ts';

beforeAll(() => void Object.assign(settings, { signatureDirectory: 'https://names.example' }));

const listing = (...names: readonly unknown[]) => ({
  results: names.map((text_signature, id) => ({ id, text_signature })),
});

test.each([
  ['the only name', listing('mint(address)', '', 'mint(address)'), 'mint(address)'],
  [
    'what is left without spam',
    listing('join_tg_InvmRu_1(bool)', 'burn(uint256)'),
    'burn(uint256)',
  ],
  ['nothing of several names', listing('mint(address)', 'many(uint8)'), null],
  ['nothing that is endless', listing(`burn(${'uint256,'.repeat(999)}bool)`), null],
  ['nothing of spam alone', listing('func_2093253501(bytes)'), null],
  ['nothing of an answer in another form', { results: [null, 5], count: 1 }, null],
  ['nothing of no list', [], null],
])('takes %s', async (_, answer, name) => {
  const client = vi.fn(async () => Response.json(answer));
  replaceHttpClient(client);
  expect(await lookupSignature('0x6a627842')).toBe(name);
  const url = 'https://names.example/api/v1/signatures/?hex_signature=0x6a627842';
  expect(client).toHaveBeenCalledExactlyOnceWith(url, expect.anything());
});

test('a directory out of reach gives no name', async () => {
  replaceHttpClient(async () => new Response('', { status: 404 }));
  expect(await lookupSignature('0x6a627842')).toBeNull();
});
