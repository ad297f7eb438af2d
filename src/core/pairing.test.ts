import { getSharedSecret, schnorr, utils } from '@noble/secp256k1';
import { expect, test } from 'vitest';
import { asciiBytes, b64url, hexToBytes } from './bytes.ts';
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

const PHRASE = `${'abandon '.repeat(11)}about`;
const KEY = 'ab'.repeat(32);
const oldPhone = await testPerson();
const random = async () => utils.randomSecretKey();
const newPhone = await newPairingIdentity(random);

test('the phrase gets from the old phone to the new one, and both show the same code', async () => {
  const offer = parsePairOffer(` ${buildPairOffer(newPhone.pub).toUpperCase()}\n`);
  expect(offer).toEqual({ eph: newPhone.pub });
  const { payload, code } = await buildPairResponse(oldPhone, PHRASE, newPhone.pub);
  expect(payload).toMatch(/^dadu2:[\w-]+$/);
  expect(code).toMatch(/^\d{3}-\d{3}$/);
  expect(looksLikePairResponse(payload)).toBe(true);

  const opened = { mnemonic: PHRASE, fromPub: oldPhone.key, code };
  expect(openPairResponse(payload, newPhone.priv)).toEqual(opened);
  expect(openPairResponse(` DADU2:${payload.slice(6)}\n`, newPhone.priv)).toEqual(opened);
  expect(openPairResponse(payload.toLowerCase(), newPhone.priv)).toBeNull();
  expect(openPairResponse(payload, (await newPairingIdentity(random)).priv)).toBeNull();
});

test.each([
  ['two spaces in a row', PHRASE.replace(' ', '  ')],
  ['a capital letter', PHRASE.replace('a', 'A')],
  ['13 words', `${PHRASE} about`],
  ['a number instead of text', 12],
])('refuses a phrase with %s', async (_, phrase) => {
  const { payload } = await buildPairResponse(oldPhone, phrase as string, newPhone.pub);
  expect(openPairResponse(payload, newPhone.priv)).toBeNull();
});

test('refuses a response that is damaged or of another version', async () => {
  const key = conversationKeyFromEcdh(await oldPhone.ecdh(newPhone.pub));
  const seal = (inner: unknown) => nip44Encrypt(JSON.stringify(inner), key, new Uint8Array(32));
  const open = (outer: unknown) =>
    openPairResponse(`dadu2:${b64url(asciiBytes(JSON.stringify(outer)))}`, newPhone.priv);
  const good = { v: 1, a: oldPhone.key, x: seal({ v: 1, m: PHRASE }) };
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

test('the curve arithmetic agrees with an independent library', () => {
  const order = 0xfffffffffffffffffffffffffffffffebaaedce6af48a03bbfd25e8cd0364141n;
  const small = [1n, 2n, 3n, 4n, order - 2n, order - 1n].map((scalar) =>
    hexToBytes(scalar.toString(16).padStart(64, '0')),
  );
  for (const priv of [...small, ...Array.from({ length: 20 }, () => utils.randomSecretKey())]) {
    expect(pubXOf(priv)).toBe(Buffer.from(schnorr.getPublicKey(priv)).toString('hex'));
    const shared = getSharedSecret(priv, hexToBytes(`03${oldPhone.key}`)).slice(1);
    expect(ecdhX(priv, oldPhone.key)).toEqual(Uint8Array.from(shared));
  }
});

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
  expect(pairVerifyCode(new Uint8Array(32).fill(200))).toBe('011-805');
});
