/*
 * Holds the seed operations against independent implementations: addresses, extended keys and
 * signatures are derived or verified again by other libraries, by Node's own crypto or against
 * published vectors. A single fixed phrase feeds one operations object, which is created on
 * loading and shared by the address and signature tests. Tests that need another phrase, or that
 * end the session, create their own object. The sessionless functions take their keys as arguments
 * and need no phrase. The last tests cover how typed phrases are read, how fresh ones are
 * generated and what happens after disposal.
 */
import {
  createHash,
  createHmac,
  createPublicKey,
  generateKeyPairSync,
  sign,
  verify,
} from 'node:crypto';
import { DEFAULT_ED25519_DERIVATION_PATH, Ed25519Keypair } from '@mysten/sui/keypairs/ed25519';
import { hexToBytes } from '@noble/hashes/utils.js';
import { encodeAddress } from '@polkadot/util-crypto';
import { getAddressDecoder } from '@solana/web3.js';
import { StrKey } from '@stellar/stellar-base';
import { b58Encode, getPkhfromPk, PrefixV2 } from '@taquito/utils';
import { deriveEd25519Path, keyPairFromSeed } from '@ton/crypto';
import { WalletContractV4 } from '@ton/ton';
import algosdk from 'algosdk';
import { networks, payments } from 'bitcoinjs-lib';
import { HDNodeWallet, Mnemonic } from 'ethers';
import { getConversationKey } from 'nostr-tools/nip44';
import { TronWeb, utils as tronUtils } from 'tronweb';
import { expect, test } from 'vitest';
import { encode, encodeForSigning, verifySignature, Wallet } from 'xrpl';
import type { CoinType } from '../wallet-core.ts';
import { packPhrase, phraseOf } from './contents.ts';
import {
  createSeedOperations,
  generatePhrase,
  sessionlessOperations,
  validatePhrase,
} from './seed-operations.ts';

/**
 * Eleven times 'abandon' and a last word that makes the BIP-39 checksum right. The phrase is
 * public and widely used for tests, so other sources publish addresses for it.
 */
const phrase = `${'abandon '.repeat(11)}about`;
const operations = createSeedOperations(phrase);
/** Full-width letters, as Japanese keyboards type them. */
const widePhrase = phrase.replace(/[a-z]/g, (letter) =>
  String.fromCharCode(letter.charCodeAt(0) + 0xfee0),
);

/** Keys derived by other libraries. */
const secp256k1Key = (path: string) =>
  hexToBytes(HDNodeWallet.fromPhrase(phrase, '', path).publicKey.slice(2));
/**
 * Ed25519 keys are derived by hardened steps only, so the marks in the path carry no information
 * here. The last two levels of the POLKADOT path are therefore hardened as well, although they are
 * written without a mark.
 */
async function ed25519Key(path: string): Promise<Buffer> {
  // The slice drops the leading 'm', and parseInt stops at the apostrophe: "m/44'/501'/0'/0'"
  // becomes [44, 501, 0, 0].
  const levels = path
    .split('/')
    .slice(1)
    .map((level) => Number.parseInt(level, 10));
  // The BIP-39 seed comes as hex text with '0x' in front, which Buffer can't read, so the first
  // two characters are cut off.
  const seed = Buffer.from(Mnemonic.fromPhrase(phrase).computeSeed().slice(2), 'hex');
  return keyPairFromSeed(await deriveEd25519Path(seed, levels)).publicKey;
}

/**
 * Undefined is allowed because the address of a bitcoinjs-lib payment is optional in its type.
 */
type Reference = (path: string) => Promise<string | undefined> | string | undefined;

// Each row names a coin, the path that an empty path must stand for, and a function that derives
// the address independently. The references for LITECOIN and DOGECOIN borrow Bitcoin's network and
// replace just the prefix that their kind of address uses.
test.each<[CoinType, string, Reference]>([
  ['ETHEREUM', "m/44'/60'/0'/0/0", (path) => HDNodeWallet.fromPhrase(phrase, '', path).address],
  [
    'SOLANA',
    "m/44'/501'/0'/0'",
    async (path) => getAddressDecoder().decode(await ed25519Key(path)),
  ],
  ['BITCOIN', "m/84'/0'/0'/0/0", (path) => payments.p2wpkh({ pubkey: secp256k1Key(path) }).address],
  [
    'LITECOIN',
    "m/84'/2'/0'/0/0",
    (path) =>
      payments.p2wpkh({
        pubkey: secp256k1Key(path),
        network: { ...networks.bitcoin, bech32: 'ltc' },
      }).address,
  ],
  [
    'DOGECOIN',
    "m/44'/3'/0'/0/0",
    (path) =>
      payments.p2pkh({
        pubkey: secp256k1Key(path),
        network: { ...networks.bitcoin, pubKeyHash: 0x1e },
      }).address,
  ],
  [
    'RIPPLE',
    "m/44'/144'/0'/0/0",
    (path) => Wallet.fromMnemonic(phrase, { derivationPath: path }).classicAddress,
  ],
  ['TRON', "m/44'/195'/0'/0/0", (path) => TronWeb.fromMnemonic(phrase, path).address],
  [
    'STELLAR',
    "m/44'/148'/0'",
    async (path) => StrKey.encodeEd25519PublicKey(await ed25519Key(path)),
  ],
  ['ALGORAND', "m/44'/283'/0'", async (path) => algosdk.encodeAddress(await ed25519Key(path))],
  [
    'TEZOS',
    "m/44'/1729'/0'",
    async (path) => getPkhfromPk(b58Encode(await ed25519Key(path), PrefixV2.Ed25519PublicKey)),
  ],
  ['POLKADOT', "m/44'/354'/0'/0/0", async (path) => encodeAddress(await ed25519Key(path), 0)],
  [
    'TON',
    "m/44'/607'/0'",
    async (path) => {
      const publicKey = await ed25519Key(path);
      const { address } = WalletContractV4.create({ workchain: 0, publicKey });
      // The flag is part of the address text, so the same account reads differently with
      // bounceable set to true.
      return address.toString({ bounceable: false });
    },
  ],
  [
    'SUI',
    DEFAULT_ED25519_DERIVATION_PATH,
    (path) => Ed25519Keypair.deriveKeypair(phrase, path).toSuiAddress(),
  ],
])(
  '%s: the address that another library derives, at the default path and at others',
  async (coinType, path, derive) => {
    // Changes the account level: "m/44'/60'/0'/0/0" becomes "m/44'/60'/7'/0/0". A path that
    // doesn't match would stay as it is, and the third comparison would then only repeat the
    // second.
    const next = path.replace(/^(m(?:\/\d+'){2})\/0'/, "$1/7'");
    const found = [];
    for (const asked of ['', path, next])
      found.push(await operations.deriveAddressWithPath(coinType, asked));
    // The first two entries are equal on purpose: the empty path and the default path written out
    // must lead to the same address.
    expect(found.map(({ address }) => address)).toEqual([
      await derive(path),
      await derive(path),
      await derive(next),
    ]);
    // The result names the path that was really used, so the empty path comes back as the full
    // default.
    expect(found.map(({ derivationPath }) => derivationPath)).toEqual([path, path, next]);
  },
);

test('the other published addresses and keys of this phrase', async () => {
  const address = async (coin: CoinType, path = '') =>
    (await operations.deriveAddressWithPath(coin, path)).address;
  expect(await address('BITCOINCASH')).toBe('qqyx49mu0kkn9ftfj6hje6g2wfer34yfnq5tahq3q6');
  expect(await address('MONERO')).toBe(
    '49vDbkSo7eve3J41sBdjvjaBUyz8qHohsQcGtRf63qEUTMBvmA45fpp5pSacMdSg7A3b71RejLzB8EkGbfjp5PELVF2N4Zn',
  );
  // Only the address is compared; toMatchObject ignores further fields of the result.
  expect(await operations.deriveAddress('evm', 0)).toMatchObject({
    address: await address('ETHEREUM'),
  });
  // BIP-84
  expect(await address('BITCOIN', "m/84'/0'/0'/0/1")).toBe(
    'bc1qnjg0jd8228aq7egyzacy8cys3knf9xvrerkf9g',
  );
  expect(await operations.getExtendedPublicKey('BITCOIN', 'BIP84', 'ZPUB', 0)).toBe(
    'zpub6rFR7y4Q2AijBEqTUquhVz398htDFrtymD9xYYfG1m4wAcvPhXNfE3EfH1r1ADqtfSdVCToUG868RvUUkgDKf31mGDtKsAYz2oz2AGutZYs',
  );
  // The reference stops at the account level, and neuter() drops the private key, so its extended
  // key is the public one.
  expect(await operations.getExtendedPublicKey('TRON', 'BIP44', 'XPUB', 0)).toBe(
    HDNodeWallet.fromPhrase(phrase, '', "m/44'/195'/0'").neuter().extendedKey,
  );
  // The error is thrown at once and not as a rejected promise, hence the wrapping function.
  // Ed25519 has no public derivation here that an extended key could serve.
  expect(() => operations.getExtendedPublicKey('SOLANA', 'BIP44', 'XPUB', 0)).toThrow(
    'no extended',
  );
});

test('the Monero phrase encodes the spend key, and its last word is the checksum', async () => {
  const words = (await operations.moneroMnemonic()).split(' ');
  expect(words.slice(0, 4)).toEqual(['tavern', 'judge', 'beyond', 'bifocals']);
  expect(words).toHaveLength(25);
  // Monero's checksum adds no new word but repeats one of the first 24. These encode the 32 bytes
  // of the key, three words for every four bytes.
  expect(words.slice(0, 24)).toContain(words[24]);
});

/** Verifies an Ed25519 signature with Node's own crypto. */
function isSignedBy(publicKey = '', message: Uint8Array, signatureHex: string): boolean {
  // Node expects a key in a DER envelope, so the fixed header goes before the raw key in hex.
  const der = Buffer.from(`302a300506032b6570032100${publicKey}`, 'hex');
  const key = createPublicKey({ key: der, format: 'der', type: 'spki' });
  // The algorithm is null because Ed25519 does its own hashing.
  return verify(null, message, key, Buffer.from(signatureHex, 'hex'));
}

/**
 * Taken off the object and called on their own, so these methods must work without 'this'.
 */
const { signEd25519AtPath, signEd25519CoinAt, signSolana } = operations;

// The signers take their arguments in different orders. signEd25519AtPath already has the order of
// the table, (path, base64), and the others are wrapped to fit it.
test.each<[CoinType, string, (path: string, base64: string) => string | Promise<string>]>([
  ['SOLANA', '', (path, bytes) => signSolana(bytes, path)],
  ['SOLANA', "m/44'/501'/1'/0'", (path, bytes) => signSolana(bytes, path)],
  ['STELLAR', "m/44'/148'/0'", signEd25519AtPath],
  ['TEZOS', "m/44'/1729'/1'", signEd25519AtPath],
  ['POLKADOT', '', (path, bytes) => signEd25519CoinAt('POLKADOT', path, bytes)],
  ['POLKADOT', "m/44'/354'/1'/0/0", (path, bytes) => signEd25519CoinAt('POLKADOT', path, bytes)],
])(
  '%s at "%s" signs exactly the given bytes with the key of its address',
  async (coinType, path, signBytes) => {
    const { publicKey } = await operations.deriveAddressWithPath(coinType, path);
    // No bytes at all, and 1000 bytes that include zeros. A prefix, a hash or a cut at the first
    // zero would make the verification fail.
    for (const message of [Buffer.alloc(0), Buffer.from('00ff'.repeat(500), 'hex')]) {
      const signature = await signBytes(path, message.toString('base64'));
      expect(isSignedBy(publicKey, message, signature)).toBe(true);
    }
  },
);

test('XRP: the ledger library accepts the signed payment', async () => {
  const { address, publicKey = '' } = await operations.deriveAddressWithPath('RIPPLE', '');
  // The public key is one of the signed fields, so it has to be set before the payment is encoded
  // for signing.
  const payment = {
    TransactionType: 'Payment',
    Account: address,
    Destination: 'rPT1Sjq2YGrBMTttX4GZHjKu9dyfzbpAYe',
    Amount: '1000000',
    Fee: '12',
    Sequence: 5,
    SigningPubKey: publicKey.toUpperCase(),
  } as const;
  // The wallet signs without the prefix, with which the library's text begins.
  const { der } = await operations.signXrp(encodeForSigning(payment).slice(8), '');
  // The check reads the key from the transaction itself, so it passes only if the signature fits
  // both the fields and SigningPubKey.
  expect(verifySignature(encode({ ...payment, TxnSignature: der.toUpperCase() }))).toBe(true);
});

test('TRON: the signer is recovered from the hash of the raw data', async () => {
  const { address } = await operations.deriveAddressWithPath('TRON', '');
  const rawData = '0a02db7f2208';
  const { signature } = await operations.signTron(rawData, '');
  // Hashes the bytes that the hex stands for, not its characters.
  const txid = createHash('sha256').update(rawData, 'hex').digest('hex');
  // 130 hex digits are 65 bytes: 32 each for r and s, and one that tells which public key to
  // recover.
  expect(signature).toMatch(/^[0-9a-f]{130}$/);
  expect(TronWeb.address.fromHex(tronUtils.crypto.ecRecover(txid, signature))).toBe(address);
});

const { nostrEcdhRaw, nostrEphemeral, nostrPubkeyRaw, nostrSignRaw, nostrVerify, rsaVerifySha256 } =
  sessionlessOperations;

/** From NIP-06. */
test.each([
  [
    'leader monkey parrot ring guide accident before fence cannon height naive bean',
    '17162c921dc4d2518f9a101db33695df1afb56ab82f5ff3e5da6eec3ca5cd917',
  ],
  [
    'what bleak badge arrange retreat wolf trade produce cricket blur garlic valid proud rude strong choose busy staff weather area salt hollow arm fade',
    'd41b22899549e1f3d335a31002cfd382174006e166d3e658e3a5eecdb6463573',
  ],
])('Nostr: the published key of "%.13s…" signs and shares secrets', async (words, pub) => {
  const { nostrDerivePubkey, nostrEcdh, nostrSign } = createSeedOperations(words);
  expect(await nostrDerivePubkey()).toBe(pub);

  const id = 'ab'.repeat(32);
  const signature = await nostrSign(id);
  expect(await nostrVerify(pub, id, signature)).toBe(true);
  // Another id under the same signature must fail, or a verifier that accepts everything would
  // pass this test.
  expect(await nostrVerify(pub, 'ac'.repeat(32), signature)).toBe(false);

  const other = await nostrEphemeral();
  const shared = await nostrEcdh(other.pub);
  // Each side combines its own private key with the other's public key, and both must get the same
  // secret.
  expect(await nostrEcdhRaw(other.priv, pub)).toBe(shared);
  // NIP-44 computes its conversation key as this HMAC over the plain x coordinate of the shared
  // point. If the operation returned a hash of it, as some libraries do, the keys would differ.
  const conversationKey = createHmac('sha256', 'nip44-v2').update(shared, 'hex').digest();
  expect(conversationKey).toEqual(Buffer.from(getConversationKey(hexToBytes(other.priv), pub)));
});

/** From the test vectors of BIP-340. */
test.each([
  [
    'right',
    'dff1d77f2a671c5f36183726db2341be58feae1da2deced843240f7b502ba659',
    '243f6a8885a308d313198a2e03707344a4093822299f31d0082efa98ec4e6c89',
    '6896bd60eeae296db48a229ff71dfe071bde413e6d43f917dc8dcf8c78de33418906d11ac976abccb20b091292bff4ea897efcb639ea871cfa95f6de339e4b0a',
    true,
  ],
  [
    'a negated s',
    'dff1d77f2a671c5f36183726db2341be58feae1da2deced843240f7b502ba659',
    '243f6a8885a308d313198a2e03707344a4093822299f31d0082efa98ec4e6c89',
    '6cff5c3ba86c69ea4b7376f31a9bcb4f74c1976089b2d9963da2e5543e177769961764b3aa9b2ffcb6ef947b6887a226e8d7c93e00c5ed0c1834ff0d0c2e6da6',
    false,
  ],
  [
    'a key off the curve',
    'eefdea4cdb677750a420fee807eacf21eb9898ae79b9768766e4faa04a2d4a34',
    '243f6a8885a308d313198a2e03707344a4093822299f31d0082efa98ec4e6c89',
    '6cff5c3ba86c69ea4b7376f31a9bcb4f74c1976089b2d9963da2e5543e17776969e89b4c5564d00349106b8497785dd7d1d713a8ae82b32fa79d5f7fc407d39b',
    false,
  ],
  ['garbage', 'zz', '', 'not hex', false],
])('Nostr signature: %s', async (_, pub, id, signature, expected) => {
  // Malformed input has to resolve to false as well; a rejection would fail the row with
  // 'garbage'.
  expect(await nostrVerify(pub, id, signature)).toBe(expected);
});

test('raw Nostr keys: the pair matches, and no error repeats a refused key', async () => {
  const { priv, pub } = await nostrEphemeral();
  expect(await nostrPubkeyRaw(priv)).toBe(pub);
  expect(await nostrVerify(pub, 'cd'.repeat(32), await nostrSignRaw(priv, 'cd'.repeat(32)))).toBe(
    true,
  );
  // Zero and 'ff…' have the right length but lie outside the curve's range of private keys. The
  // third isn't hex, and the fourth has only two bytes.
  for (const bad of ['00'.repeat(32), 'ff'.repeat(32), 'abcdefg', 'abcd']) {
    // The lookahead refuses a message that contains a piece of these keys: 'bad private key abcd'
    // would fail, although it mentions the private key.
    expect(() => nostrPubkeyRaw(bad)).toThrow(/^(?!.*(abcd|00|ff)).*private key/);
  }
});

test('RSA with SHA-256', async () => {
  const pair = generateKeyPairSync('rsa', { modulusLength: 2048 });
  const { n = '', e = '' } = pair.publicKey.export({ format: 'jwk' });
  // The 'ö' takes two bytes in UTF-8, so the nine characters are ten bytes. The verifier gets the
  // text itself and must encode it in the same way.
  const signature = sign('sha256', Buffer.from('head.bödy'), pair.privateKey).toString('hex');
  expect(await rsaVerifySha256(n, e, 'head.bödy', signature)).toBe(true);
  expect(await rsaVerifySha256(n, e, 'head.body', signature)).toBe(false);
  // Without its first byte the signature has 255 bytes instead of 256. This, an empty modulus and
  // text that isn't hex must all give false, not an error.
  expect(await rsaVerifySha256(n, e, 'head.bödy', signature.slice(2))).toBe(false);
  expect(await rsaVerifySha256('', e, 'head.bödy', signature)).toBe(false);
  expect(await rsaVerifySha256(n, e, 'head.bödy', 'xy')).toBe(false);
});

// The accepted rows differ in case, spacing, separators or numbering. Of the refused ones, twelve
// times 'abandon' has only listed words but a wrong checksum, and 'abouts' isn't in the word list.
test.each([
  [` \n${phrase.replaceAll(' ', ' \r\n\t ').toUpperCase()} `, phrase],
  [widePhrase, phrase],
  [phrase.replaceAll(' ', '\u3000\u200b'), phrase],
  [phrase.replaceAll(' ', ', '), phrase],
  [
    phrase
      .split(' ')
      .map((word, at) => `${at + 1}. ${word}`)
      .join('\n'),
    phrase,
  ],
  [phrase.replace('about', 'abandon'), null],
  [phrase.replace('about', 'abouts'), null],
  ['abandon', null],
  ['', null],
])('the typed phrase %o is read as %o', (text, expected) => {
  expect(validatePhrase(text)).toBe(expected);
});

test('a phrase in full-width letters is read as plain letters', () => {
  // Checks the way through the packed contents, which doesn't call validatePhrase in this test.
  expect(phraseOf(packPhrase(widePhrase))).toBe(phrase);
});

test('fresh phrases are valid, of the asked length and never the same', () => {
  // A word carries 11 bits, checksum included: 128 + 4 bits make 12 words, and 256 + 8 make 24.
  for (const [strength, count] of [
    [128, 12],
    [256, 24],
  ] as const) {
    const phrases = Array.from({ length: 20 }, () => generatePhrase(strength));
    expect(new Set(phrases).size).toBe(20);
    for (const fresh of phrases) {
      expect(fresh.split(' ')).toHaveLength(count);
      // Getting the same text back also shows that a fresh phrase already has the form to which
      // typed ones are brought.
      expect(validatePhrase(fresh)).toBe(fresh);
    }
  }
});

test('once disposed of, no operation answers', () => {
  // An object of its own, because disposing of the shared one would end it for other tests.
  const closed = createSeedOperations(phrase);
  closed.dispose();
  expect(() => closed.nostrDerivePubkey()).toThrow('Wallet session has ended');
  // Empty bytes and an empty path are valid in an open session, as the SOLANA signature test
  // shows, so this error comes from the disposal.
  expect(() => closed.signSolana('', '')).toThrow('Wallet session has ended');
});
