/*
 * Checks the keyring against fixed keys for both derivation schemes, then its refusals and its
 * wiping of secrets. The seeds are kept as hex text and decoded anew for each keyring, because
 * `createKeyring` overwrites the bytes that it gets. Expected values are compared as text, so a
 * wrong byte anywhere in a key fails the test.
 */
import { bytesToHex, hexToBytes } from '@noble/hashes/utils.js';
import { expect, test } from 'vitest';
import { createKeyring } from './keyring.ts';

const XPUB = 0x0488b21e;
const SEED_1 = '000102030405060708090a0b0c0d0e0f';
const SEED_2 =
  'fffcf9f6f3f0edeae7e4e1dedbd8d5d2cfccc9c6c3c0bdbab7b4b1aeaba8a5a29f9c999693908d8a8784817e7b7875726f6c696663605d5a5754514e4b484542';
/** The hardened child key of this seed has a leading zero, which naive code drops. */
const SEED_3 =
  '4b381541583be4423346c643850da4b320e46a87ae3d2a4e6da11eba819cd4acba45d239319ac14f863b8d5ab5a0d0c64d2e8a1e7d1457df2e5a3c51c73235be';

// The paths mix hardened and normal levels. Index 2147483647 is the highest that a level can have,
// and with the hardened offset it becomes 4294967295, the largest 32-bit number.
test.each([
  [
    SEED_1,
    "m/0'",
    'xpub68Gmy5EdvgibQVfPdqkBBCHxA5htiqg55crXYuXoQRKfDBFA1WEjWgP6LHhwBZeNK1VTsfTFUHCdrfp1bgwQ9xv5ski8PX9rL2dZXvgGDnw',
  ],
  [
    SEED_1,
    "m/0'/1/2'/2/1000000000",
    'xpub6H1LXWLaKsWFhvm6RVpEL9P4KfRZSW7abD2ttkWP3SSQvnyA8FSVqNTEcYFgJS2UaFcxupHiYkro49S8yGasTvXEYBVPamhGW6cFJodrTHy',
  ],
  [
    SEED_2,
    "m/0/2147483647'/1/2147483646'/2",
    'xpub6FnCn6nSzZAw5Tw7cgR9bi15UV96gLZhjDstkXXxvCLsUXBGXPdSnLFbdpq8p9HmGsApME5hQTZ3emM2rnY5agb9rXpVGyy3bdW6EEgAtqt',
  ],
  [
    SEED_3,
    "m/0'",
    'xpub68NZiKmJWnxxS6aaHmn81bvJeTESw724CRDs6HbuccFQN9Ku14VQrADWgqbhhTHBaohPX4CjNLf9fq9MYo6oDaPPLPxSb7gwQN3ih19Zm4Y',
  ],
])('BIP-32, seed %.8s at %s', (seed, path, expected) => {
  expect(createKeyring(hexToBytes(seed)).extendedPublicKey(path, XPUB)).toBe(expected);
});

// Every level is hardened here, since this scheme has no other kind.
test.each([
  [
    SEED_1,
    "m/0'",
    '68e0fe46dfb67e368c75379acec591dad19df3cde26e63b93a8e704f1dade7a3',
    '8c8a13df77a28f3445213a0f432fde644acaa215fc72dcdf300d5efaa85d350c',
  ],
  [
    SEED_1,
    "m/0'/1'/2'/2'/1000000000'",
    '8f94d394a8e8fd6b1bc2f3f49f5c47e385281d5c17e65324b0f62483e37e8793',
    '3c24da049451555d51a7014a37337aa4e12d41e485abccfa46b47dfb2af54b7a',
  ],
  [
    SEED_2,
    "m/0'/2147483647'/1'/2147483646'/2'",
    '551d333177df541ad876a60ea71f00447931c0a9da16f227c11ea080d7391b8d',
    '47150c75db263559a70d5778bf36abbab30fb061ad69f69ece61a72b0cfa4fc0',
  ],
])('SLIP-10, seed %.8s at %s', (seed, path, privateKey, publicKey) => {
  const keys = createKeyring(hexToBytes(seed));
  // The keys are turned into text inside the callback, because the private key is all zeros once
  // `withEd25519` returns.
  const found = keys.withEd25519(path, (pair) => [pair.privateKey, pair.publicKey].map(bytesToHex));
  expect(found).toEqual([privateKey, publicKey]);
});

// A bare "m" is refused because at least one level is required. 2147483648 has the right form,
// with ten digits, and is refused only when its index is read, as it equals the hardened offset.
test.each(['', 'm', '44/60', "m/44'/x", "m/44'//0", 'm/2147483648', "m/44'/60'/"])(
  'refuses the path "%s" for both curves',
  (path) => {
    const keys = createKeyring(hexToBytes(SEED_1));
    expect(() => keys.withSecp256k1(path, () => 0)).toThrow('the derivation path is malformed');
    expect(() => keys.withEd25519(path, () => 0)).toThrow('the derivation path is malformed');
  },
);

test('overwrites the seed, each key after its use, and answers nothing once disposed', () => {
  const seed = hexToBytes(SEED_1);
  const keys = createKeyring(seed);
  // The callbacks let the key arrays escape on purpose: they are the same arrays that the keyring
  // overwrites, so the test can look at them afterwards.
  const kept = [keys.withSecp256k1, keys.withEd25519].map((withKey) =>
    withKey("m/0'", ({ privateKey }) => privateKey),
  );
  for (const secret of [seed, ...kept]) expect(secret.every((byte) => byte === 0)).toBe(true);

  keys.dispose();
  // These paths are well formed and were used above, so the error can come only from the ended
  // session, and no cached node may answer.
  const asks = [
    () => keys.withSecp256k1("m/0'", () => 0),
    () => keys.withEd25519("m/0'", () => 0),
    () => keys.extendedPublicKey("m/0'", XPUB),
  ];
  for (const ask of asks) expect(ask).toThrow('Wallet session has ended');
});
