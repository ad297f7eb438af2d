/*
 * Checks that the accepted spellings of a key all give the same hex text, and that handles are
 * resolved through the directory. The npub and nprofile are encoded by nostr-tools, so the reading
 * code is tested against another implementation. The last test replaces `fetch` step by step, and
 * its order matters because a loaded directory changes the later answers.
 */
import { nprofileEncode, npubEncode } from 'nostr-tools/nip19';
import { afterEach, expect, test, vi } from 'vitest';
import { settings } from '../settings.ts';
import { findPeer, normalizePeer } from './peer.ts';
import { testKey } from './test-messages.ts';

const key = testKey(0xabcdef);
const npub = npubEncode(key);
const nprofile = nprofileEncode({ pubkey: key, relays: ['wss://a.example', 'wss://b.example'] });

afterEach(() => void vi.unstubAllGlobals());

const codes = [npub, npub.toUpperCase(), nprofile];
const links = [`nostr:${npub}`, `NOSTR:${nprofile.toUpperCase()}`];

test.each([` ${key.toUpperCase()}\n`, ...codes, ...links])('%j is a valid key', (text) => {
  expect(normalizePeer(text)).toBe(key);
});

// A changed last character breaks the checksum, and `Npub1` mixes upper and lower case, which
// bech32 forbids.
test.each([
  '',
  key.slice(1),
  `0x${key}`,
  npub.replace(/.$/, (last) => (last === 'q' ? 'p' : 'q')),
  npub.replace('npub1', 'Npub1'),
  'nprofile1qqspjh2wc',
  'bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4',
])('%j is no valid key', (text) => {
  expect(normalizePeer(text)).toBeNull();
});

test('a handle is looked up in the directory, and a failed request isn’t reported as a wrong handle', async () => {
  const fetch = vi.fn(async () => {
    throw new Error('offline');
  });
  vi.stubGlobal('fetch', fetch);
  expect(await findPeer(npub)).toEqual({ pubkey: key, handle: null });
  expect(await findPeer('two words')).toEqual({ error: expect.stringContaining('not look like') });
  // Neither search needs the directory: the npub is read directly, and the space rules out a
  // handle.
  expect(fetch).not.toHaveBeenCalled();
  // This has to run before the first successful load, since the error about a failed lookup is
  // given only while no directory is loaded.
  expect(await findPeer('Ann')).toEqual({ error: expect.stringContaining('right now') });

  vi.stubGlobal('fetch', async () => Response.json({ names: { ann: key } }));
  const loud = `Ann@${settings.chatHost.toUpperCase()}`;
  // The domain is matched in any case and cut off, while the handle keeps its typed spelling.
  expect(await findPeer(` ${loud} `)).toEqual({ pubkey: key, handle: 'Ann' });
  expect(await findPeer('ann@elsewhere.example')).toHaveProperty('error');

  // Ben registers his handle later.
  vi.stubGlobal('fetch', async () => Response.json({ names: { ann: key, ben: testKey(5) } }));
  // The directory loaded above lacks Ben, so this succeeds only if an unknown handle triggers a
  // reload.
  expect(await findPeer('ben')).toEqual({ pubkey: testKey(5), handle: 'ben' });
});
