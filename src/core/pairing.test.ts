/*
 * Checks the transfer of a recovery phrase between two phones, first as a whole and then piece by
 * piece. A simulated old phone seals the phrase for the new phone's public key, and the new phone
 * opens it with its secret key. Both identities are created once when the module loads, and the
 * tests only read them. Further tests seal damaged contents by hand, compare keys with published
 * values, and pin a finished response and a check code, so that a change of format shows up here.
 */
import { utils } from '@noble/secp256k1';
import { expect, test } from 'vitest';
import { asciiBytes, b64url, bytesToHex, hexToBytes } from './bytes.ts';
import { conversationKeyFromEcdh, nip44Encrypt } from './nip44.ts';
import { testPerson } from './nostr/test-wallet-core.ts';
import {
  buildPairOffer,
  buildPairResponse,
  ecdhX,
  looksLikePairResponse,
  newPairingIdentity,
  openPairResponse,
  pairVerifyCode,
  parsePairOffer,
  pubXOf,
} from './pairing.ts';

/**
 * Eleven times "abandon" and one "about" make 12 words, one of the accepted lengths.
 */
const PHRASE = `${'abandon '.repeat(11)}about`;
const KEY = 'ab'.repeat(32);
const oldPhone = await testPerson();
/**
 * Ignores the requested length, but a secret key has the 32 bytes that `newPairingIdentity` asks
 * for.
 */
const random = async () => utils.randomSecretKey();
const newPhone = await newPairingIdentity(random);

test('the phrase gets from the old phone to the new one, and both show the same code', async () => {
  // An offer may be read in capitals and with space around it, because its key is hex and is
  // converted to lower case.
  const offer = parsePairOffer(` ${buildPairOffer(newPhone.pub).toUpperCase()}\n`);
  expect(offer).toEqual({ eph: newPhone.pub });
  const { payload, code } = await buildPairResponse(oldPhone, PHRASE, newPhone.pub);
  expect(payload).toMatch(/^dadu2:[\w-]+$/);
  expect(code).toMatch(/^\d{3}-\d{3}$/);
  expect(looksLikePairResponse(payload)).toBe(true);

  const opened = { mnemonic: PHRASE, fromPub: oldPhone.key, code };
  expect(openPairResponse(payload, newPhone.priv)).toEqual(opened);
  // Only the prefix may change its case. The rest is base64url, where case carries data, so the
  // lower-case copy below must fail.
  expect(openPairResponse(` DADU2:${payload.slice(6)}\n`, newPhone.priv)).toEqual(opened);
  expect(openPairResponse(payload.toLowerCase(), newPhone.priv)).toBeNull();
  // Another secret key leads to another shared secret, so decryption fails and gives null instead
  // of throwing.
  expect(openPairResponse(payload, (await newPairingIdentity(random)).priv)).toBeNull();
});

test.each([
  ['two spaces in a row', PHRASE.replace(' ', '  ')],
  ['a capital letter', PHRASE.replace('a', 'A')],
  ['13 words', `${PHRASE} about`],
  ['a number instead of text', 12],
])('refuses a phrase with %s', async (_, phrase) => {
  // `buildPairResponse` doesn't check the phrase, so the refusal has to come from the phone that
  // opens it.
  const { payload } = await buildPairResponse(oldPhone, phrase as string, newPhone.pub);
  expect(openPairResponse(payload, newPhone.priv)).toBeNull();
});

test('refuses a response that is damaged or of another version', async () => {
  const key = conversationKeyFromEcdh(await oldPhone.ecdh(newPhone.pub));
  // Seals with the real shared key, so that bad contents decrypt well and are refused by the
  // checks that follow.
  const seal = (inner: unknown) => nip44Encrypt(JSON.stringify(inner), key, new Uint8Array(32));
  const open = (outer: unknown) =>
    openPairResponse(`dadu2:${b64url(asciiBytes(JSON.stringify(outer)))}`, newPhone.priv);
  const good = { v: 1, a: oldPhone.key, x: seal({ v: 1, m: PHRASE }) };
  // Proves that the envelope built by hand is valid. Each later refusal is then due to the one
  // field that was changed.
  expect(open(good)?.mnemonic).toBe(PHRASE);
  const damaged = [
    null,
    { ...good, v: 2 },
    { ...good, a: oldPhone.key.toUpperCase() },
    { ...good, a: 5 },
    { ...good, x: '' },
    { ...good, x: null },
    { ...good, x: seal({ v: 2, m: PHRASE }) },
    { ...good, x: seal(null) },
  ];
  expect(damaged.map(open)).toEqual(damaged.map(() => null));
  for (const text of ['', 'dadu2:', 'dadu2:!', 'dadu2:e30', `dadu1:${KEY}`]) {
    expect(openPairResponse(text, newPhone.priv)).toBeNull();
  }
});

// The key must have exactly 64 digits right after the prefix: 65, 63 or a space between them is
// refused. Space is trimmed only at the ends.
test.each([
  [`dadu1:${KEY}`, KEY],
  [`dadu1:${KEY}a`, undefined],
  [`dadu1:${KEY.slice(1)}`, undefined],
  [`dadu1: ${KEY}`, undefined],
  [`dadu2:${KEY}`, undefined],
  [KEY, undefined],
])('the key in the offer %j is %s', (text, eph) => {
  expect(parsePairOffer(text)?.eph).toBe(eph);
});

// From the test vectors of BIP-340.
test.each([
  ['3'.padStart(64, '0'), 'f9308a019258c31049344f85f89d5229b531c845836f99b08601f113bce036f9'],
  [
    'b7e151628aed2a6abf7158809cf4f3c762e7160f38b4da56a784d9045190cfef',
    'dff1d77f2a671c5f36183726db2341be58feae1da2deced843240f7b502ba659',
  ],
])('the secret key %s has the published public key', (secret, pub) => {
  expect(pubXOf(hexToBytes(secret))).toBe(pub);
});

// From the test vectors of NIP-44.
test.each([
  [
    '315e59ff51cb9209768cf7da80791ddcaae56ac9775eb25b6dee1234bc5d2268',
    'c2f9d9948dc8c7c38321e4b85c8558872eafa0641cd269db76848a6073e69133',
    '3dfef0ce2a4d80a25e7a328accf73448ef67096f65f79588e358d9a0eb9013f1',
  ],
  [
    'fffffffffffffffffffffffffffffffebaaedce6af48a03bbfd25e8cd0364139',
    '2'.padStart(64, '0'),
    '8b6392dbf2ec6a2b2d5b1477fc2be84d63ef254b667cadd31bd3f444c44ae6ba',
  ],
])('the secret key %s and a peer share the published key', (secret, peer, shared) => {
  // The published value is the conversation key, not the raw shared x, so this covers both steps
  // of the derivation. A null from `ecdhX` fails the comparison.
  const sharedX = ecdhX(hexToBytes(secret), peer);
  expect(sharedX && bytesToHex(conversationKeyFromEcdh(sharedX))).toBe(shared);
});

// Phones with different releases may be paired, so a change to the envelope, the key derivation or
// the code label must not break this fixed response.
test('a response that an older release made still opens', () => {
  const payload =
    'dadu2:eyJ2IjoxLCJhIjoiNjJjMGEwNDZkYWNjZTg2ZGRkMDM0M2M2ZDNjN2M3OWMyMjA4YmEwZDljOWNmMjRhNmQwNDZkMjFkMjFmOTBmNyIsIngiOiJBZ2tKQ1FrSkNRa0pDUWtKQ1FrSkNRa0pDUWtKQ1FrSkNRa0pDUWtKQ1FrSlVFSDNVT1JGdXRkYTkyT3kxQVp6eEVwT1FaejYrbHpNZEtvTjlya2IySTkxdHhXVm1tNEZid2ZsU3RKdmtWQThpdzRoUG5vNGhWTFN0Q3F0S2R0NUZWZFNZSWlwYSsxbjlRZzFRcklDZW5CRHRCN0VTVjYwN2lsSkdWaEJIZEVQU0ZkaVI1a2J2eTFjTkMrUkdhenh2VjhLVnNVaUt6Q1hMWTBYamZrejdRd2pYanRXY1c5dVF2eDlySllCVGZkNDZ1NmNWMEZGdjRDNm1kUWZZYlpkRmFQdyJ9';
  expect(openPairResponse(payload, new Uint8Array(32).fill(7))).toMatchObject({
    mnemonic: PHRASE,
    code: '353-019',
  });
});

// The last key fails the check for hex digits; the others pass it and are refused by the curve
// check.
test.each([
  ['no point has this x', '5'.padStart(64, '0')],
  ['x is beyond the field', 'f'.repeat(64)],
  // The field's prime plus 1. Without a range check it would count as the point with x = 1.
  ['x is just beyond the field', `${'f'.repeat(55)}efffffc30`],
  ['x isn’t hex', 'x'.repeat(64)],
])('a key off the curve is refused: %s', (_, key) => {
  expect(ecdhX(newPhone.priv, key)).toBeNull();
});

test("the check code keeps leading zeros and doesn't change between releases", () => {
  // The number here is 11805, which is padded to six digits before it is split.
  expect(pairVerifyCode(new Uint8Array(32).fill(200))).toBe('011-805');
});
