/*
 * Checks the text form of a signed payment and the link around it: what survives a round trip,
 * what is refused and where the size limits lie. The cases are small changes to one valid EVM
 * packet, so each refusal comes from the changed field. The link depends on the shared settings,
 * which are restored after each test.
 */
import { afterEach, expect, test } from 'vitest';
import { settings } from '../../settings.ts';
import { encodePacket, parsePacket, type SignedPacket, validatePacket } from './packet.ts';
import { decodeRelayUrl, looksLikeRelayUrl, relayUrlForCode } from './relay-link.ts';

const packet: SignedPacket = {
  v: 1,
  fam: 'evm',
  chainId: 1,
  raw: 'ab'.repeat(110),
  txid: 'c'.repeat(64),
  meta: { sym: '円🦄', amt: '1.5 円🦄', to: '0xb', from: '0xa', at: 1, exp: 2 },
};
const bitcoin = { ...packet, fam: 'bitcoin', chainId: undefined };

const { payOrigin } = settings;
afterEach(() => void Object.assign(settings, { payOrigin }));

test('a packet is read back unchanged from its text and from its link', () => {
  const envelope = encodePacket(packet);
  expect(parsePacket(envelope)).toEqual(packet);
  expect(encodePacket(parsePacket(envelope) as SignedPacket)).toBe(envelope);
  const link = relayUrlForCode(envelope) ?? '';
  expect(link).toMatch(/^http:\/\/pay\.dadu\.localhost:\d+\/relay\/#p=[\w-]+$/);
  expect(decodeRelayUrl(link)).toBe(envelope);
  // Base64 padding at the end is tolerated, but a space makes the link unreadable.
  expect(decodeRelayUrl(`${link}=`)).toBe(envelope);
  expect(decodeRelayUrl(`${link} `)).toBeNull();
});

test('there is no link without a pay service, or if it would be too long', () => {
  // 600 hex digits alone become 800 characters of Base64, and the packet's other fields push the
  // link past 900.
  expect(relayUrlForCode(encodePacket({ ...packet, raw: 'ab'.repeat(300) }))).toBeNull();
  Object.assign(settings, { payOrigin: '' });
  expect(relayUrlForCode(encodePacket(packet))).toBeNull();
  expect(looksLikeRelayUrl('https://elsewhere.example/relay/#p=RA')).toBe(false);
});

test('a QR code never gets too dense for a camera', () => {
  const filled = (bytes: number) => encodePacket({ ...packet, raw: 'ab'.repeat(bytes) });
  // Each byte adds two hex digits. If the packet were 300 characters long with 20 bytes, 700 more
  // bytes would fit, which makes 720 bytes and exactly 1700 characters.
  const room = Math.floor((1700 - filled(20).length) / 2) + 20;
  expect(filled(room).length).toBeGreaterThan(1698);
  expect(() => filled(room + 1)).toThrow('packet too large for a scannable QR');
});

test.each([
  ['another version', { ...packet, v: 2 }],
  ['an unknown family', { ...packet, fam: 'tron' }],
  ['a missing chain', { ...packet, chainId: undefined }],
  ['an invalid chain', { ...packet, chainId: 1.5 }],
  ['a chain id for Bitcoin', { ...bitcoin, chainId: 1 }],
  ['upper-case hex', { ...packet, raw: 'AB'.repeat(110) }],
  ['an odd number of hex digits', { ...packet, raw: `${packet.raw}a` }],
  ['a transaction of 19 bytes', { ...packet, raw: 'ab'.repeat(19) }],
  ['an id that is too short', { ...packet, txid: 'c'.repeat(63) }],
  ['a list instead of an object', [packet]],
])('refuses %s', (_, value) => {
  expect(validatePacket(value)).toBeNull();
});

test('damaged descriptions are removed, and the packet stays', () => {
  // The symbol is one character over its limit, the expiry is negative and the recipient isn't a
  // text. Each is dropped by itself, as is the unknown field.
  const meta = { ...packet.meta, sym: 'x'.repeat(13), exp: -1, to: 7, more: 1 };
  const { amt, from, at } = packet.meta ?? {};
  expect(validatePacket({ ...packet, meta, more: 1 })).toEqual({
    ...packet,
    meta: { amt, from, at },
  });
  expect(validatePacket({ ...bitcoin, meta: 'text' })).toEqual(
    validatePacket({ ...bitcoin, meta: undefined }),
  );
});

// The last text is a valid packet padded with spaces, which JSON allows at the end, so only the
// length limit of 4500 refuses it.
test.each(['', null, 'dadu1{}', 'DADU1', 'DADU1{', encodePacket(packet).padEnd(4501)])(
  'refuses the text "%.20s"',
  (text) => {
    expect(parsePacket(text)).toBeNull();
  },
);
