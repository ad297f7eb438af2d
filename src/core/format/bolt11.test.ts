/*
 * Reads invoices from the BOLT #11 examples and checks the decoded fields, then expects a given
 * reason for each one that has to be refused. The last two tests take the coffee invoice apart
 * into its 5-bit words, change or sign it anew and encode it again with a correct checksum, so
 * that the decoder gets past the checksum to the rule under test.
 */
import { secp256k1 } from '@noble/curves/secp256k1.js';
import { bech32 } from '@scure/base';
import { expect, test } from 'vitest';
import { asciiBytes, concatBytes } from '../bytes.ts';
import { decodeBolt11 } from './bolt11.ts';

// All examples of BOLT #11 have the same time, payment hash and payment secret.
const HASH = '0001020304050607080900010203040506070809000102030405060708090102';
/**
 * A field is a letter for its type, two for its length and then the data. "p5" is 1 * 32 + 20 = 52
 * characters, which hold 32 bytes and 4 bits of padding.
 */
const SECRET = 'sp5zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zygs';
const HASH_FIELD = 'pp5qqqsyqcyq5rqwzqfqqqsyqcyq5rqwzqfqqqsyqcyq5rqwzqfqypq';
/**
 * The hash of a description, in place of the text itself; the expected description is then null.
 */
const DIGEST = 'hp58yjmdan79s6qqdhdzgynm4zwqd5d7xmw5fk98klysy043l2ahrqs';
/**
 * The "1" ends the readable prefix. The next seven characters are the time, 35 bits that give
 * 1496314658.
 */
const START = `1pvjluez${SECRET}${HASH_FIELD}`;
/**
 * Without a payment secret. Where a row below uses it and expects another reason, that reason has
 * to be found before the missing secret.
 */
const OLD_START = `1pvjluez${HASH_FIELD}`;
/**
 * The description "1 cup coffee", then an expiry of two characters, "pu": 1 * 32 + 28 = 60
 * seconds.
 */
const COFFEE_FIELDS = 'dq5xysxxatsyp3k7enxv4jsxqzpu';
/**
 * 2500u is 2500 millionths of a bitcoin. One bitcoin is 10 ** 11 millisatoshi, so this makes
 * 250,000,000.
 */
const COFFEE = `lnbc2500u${START}${COFFEE_FIELDS}9qrsgquk0rl77nj30yxdy8j9vdx85fkpmdla2087ne0xh8nhedh8w27kyke0lp53ut353s06fv3qfegext0eh0ymjpf39tuven09sam30g4vgpfna3rh`;

// An invoice without an amount gives 0, one without an expiry 3600 seconds. The unit "p" is a
// tenth of a millisatoshi, so 9678785340p is 967,878,534.
test.each([
  [
    `lnbc${START}dpl2pkx2ctnv5sxxmmwwd5kgetjypeh2ursdae8g6twvus8g6rfwvs8qun0dfjkxaq9qrsgq357wnc5r2ueh7ck6q93dj32dlqnls087fxdwk8qakdyafkq3yap9us6v52vjjsrvywa6rt52cm9r9zqt8r2t7mlcwspyetp5h2tztugp9lfyql`,
    { msat: 0, description: 'Please consider supporting this project', expirySec: 3600 },
  ],
  [COFFEE, { msat: 250_000_000, description: '1 cup coffee', expirySec: 60 }],
  [
    `lnbc2500u${START}dpquwpc4curk03c9wlrswe78q4eyqc7d8d0xqzpu9qrsgqhtjpauu9ur7fw2thcl4y9vfvh4m9wlfyz2gem29g5ghe2aak2pm3ps8fdhtceqsaagty2vph7utlgj48u0ged6a337aewvraedendscp573dxr`,
    { msat: 250_000_000, description: 'ナンセンス 1杯', expirySec: 60 },
  ],
  [
    `lnbc20m${START}${DIGEST}9qrsgq7ea976txfraylvgzuxs8kgcw23ezlrszfnh8r6qtfpr6cxga50aj6txm9rxrydzd06dfeawfk6swupvz4erwnyutnjq7x39ymw6j38gp7ynn44`,
    { msat: 2_000_000_000, description: null, expirySec: 3600 },
  ],
  [
    'lnbc9678785340p1pwmna7lpp5gc3xfm08u9qy06djf8dfflhugl6p7lgza6dsjxq454gxhj9t7a0sd8dgfkx7cmtwd68yetpd5s9xar0wfjn5gpc8qhrsdfq24f5ggrxdaezqsnvda3kkum5wfjkzmfqf3jkgem9wgsyuctwdus9xgrcyqcjcgpzgfskx6eqf9hzqnteypzxz7fzypfhg6trddjhygrcyqezcgpzfysywmm5ypxxjemgw3hxjmn8yptk7untd9hxwg3q2d6xjcmtv4ezq7pqxgsxzmnyyqcjqmt0wfjjq6t5v4khxsp5zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zygsxqyjw5qcqp2rzjq0gxwkzc8w6323m55m4jyxcjwmy7stt9hwkwe2qxmy8zpsgg7jcuwz87fcqqeuqqqyqqqqlgqqqqn3qq9q9qrsgqrvgkpnmps664wgkp43l22qsgdw4ve24aca4nymnxddlnp8vh9v2sdxlu5ywdxefsfvm0fq3sesf08uf6q9a2ke0hc9j6z6wlxg5z5kqpu2v9wz',
    {
      msat: 967_878_534,
      timestampSec: 1572468703,
      expirySec: 604_800,
      paymentHash: '462264ede7e14047e9b249da94fefc47f41f7d02ee9b091815a5506bc8abf75f',
    },
  ],
])('reads %s', (invoice, fields) => {
  // `fields` comes after the time and the hash, so that the last row can replace them. The invoice
  // is expected in lower case even if it was read in upper case.
  const expected = { timestampSec: 1496314658, paymentHash: HASH, ...fields, bolt11: invoice };
  expect(decodeBolt11(invoice)).toMatchObject(expected);
  expect(decodeBolt11(invoice.toUpperCase())).toMatchObject(expected);
});

test.each([
  ['a changed letter', COFFEE.replace('coffee', 'x').replace('xxat', 'xxaq'), 'mistyped'],
  ['no separator', 'pvjluezpp5qqqsyqcyq5rqwzqfqqqsyqc', 'mistyped'],
  ['both cases', COFFEE.replace('lnbc', 'LNBC'), 'mistyped'],
  ['nothing in it', '', 'mistyped'],
  [
    'an unknown unit',
    `lnbc2500x${OLD_START}${COFFEE_FIELDS}jr6jxr9gq9pv6g46y7d20jfkegkg4gljz2ea2a3m9lmvvr95tq2s0kvu70u3axgelz3kyvtp2ywwt0y8hkx2869zq5dll9nelr83zzqqpgl2zg`,
    'amount',
  ],
  [
    'a tenth of a millisatoshi',
    `lnbc2500000001p${OLD_START}${COFFEE_FIELDS}7hqtk93pkf7sw55rdv4k9z2vj050rxdr6za9ekfs3nlt5lr89jqpdmxsmlj9urqumg0h9wzpqecw7th56tdms40p2ny9q4ddvjsedzcplva53s`,
    'whole millisatoshi',
  ],
  [
    'no payment secret',
    `lnbc${OLD_START}dpl2pkx2ctnv5sxxmmwwd5kgetjypeh2ursdae8g6twvus8g6rfwvs8qun0dfjkxaq8rkx3yf5tcsyz3d73gafnh3cax9rn449d9p5uxz9ezhhypd0elx87sjle52x86fux2ypatgddc6k63n7erqz25le42c4u4ecky03ylcqca784w`,
    'payment secret',
  ],
  [
    'a signature of nobody',
    `lnbc2500u${OLD_START}${COFFEE_FIELDS}axtrnwngzn3kdzw5hydlzf03qdgm2hdq27cqv3agm2awhz5se903vruatfhq77w3ls4evs3ch9zw97j25emudupq63nyw24cg27h2rspk28uwq`,
    'signature',
  ],
  [
    'a feature that nobody knows',
    'lnbc25m1pvjluezpp5qqqsyqcyq5rqwzqfqqqsyqcyq5rqwzqfqqqsyqcyq5rqwzqfqypqdq5vdhkven9v5sxyetpdeessp5zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zyg3zygs9q4psqqqqqqqqqqqqqqqqsgqtqyx5vggfcsll4wu246hz02kp85x4katwsk9639we5n5yngc3yhqkm35jnjw4len8vrnqnf5ejh0mzj9n3vz2px97evektfm2l6wqccp3y7372',
    'feature',
  ],
  [
    'another network',
    `lntb20m1pvjluez${SECRET}${DIGEST}${HASH_FIELD}fpp3x9et2e20v6pu37c5d9vax37wxq72un989qrsgqdj545axuxtnfemtpwkc45hx9d2ft7x04mt8q7y6t0k2dge9e7h8kpy9p34ytyslj3yu569aalz2xdk8xkd7ltxqld94u8h2esmsmacgpghe9k8`,
    'network',
  ],
])('refuses an invoice with %s', (_, invoice, reason) => {
  expect(() => decodeBolt11(invoice)).toThrow(reason);
});

test('a signature with a high S is refused', () => {
  // `false` lifts bech32's limit of 90 characters, which an invoice exceeds.
  const { words } = bech32.decode(COFFEE as `${string}1${string}`, false);
  // The signature is the last 104 words: 520 bits, or 64 bytes of r and s and one for the recovery
  // number.
  const signature = bech32.fromWords(words.slice(-104));
  const { r, s } = secp256k1.Signature.fromBytes(signature.subarray(0, 64));
  const other = new secp256k1.Signature(r, secp256k1.Point.Fn.neg(s)).toBytes();
  // Negating s mirrors the curve point, so the recovery number has to flip as well. The signature
  // then still yields the same key, and only its high S is left to object to.
  const recovery = 1 - (signature[64] ?? 0);
  const sealed = [
    ...words.slice(0, -104),
    ...bech32.toWords(Uint8Array.from([...other, recovery])),
  ];
  expect(() => decodeBolt11(bech32.encode('lnbc2500u', sealed, false))).toThrow('signature');
});

test('the named payee must have signed; fields of a wrong length are skipped', () => {
  // A new random key on each run, so the invoice has to be signed here and can't be a fixed text.
  const payee = secp256k1.keygen();
  const { words } = bech32.decode(COFFEE as `${string}1${string}`, false);
  // A compressed key has 33 bytes, which take 53 words.
  const key = bech32.toWords(payee.publicKey);
  const sign = (secretKey: Uint8Array) => {
    // The first seven words are the time. Then come fields as type, two words of length and data:
    // 1 is the payment hash, 19 the payee, and [1, 21] is 32 + 21 = 53 words. The short ones stand
    // before the right ones, so a decoder that took the first of a kind would fail.
    const data = [
      ...words.slice(0, 7),
      // A payment hash and a payee key that are one character too short.
      ...[1, 1, 19, ...new Array(51).fill(9)],
      ...[19, 1, 20, ...key.slice(1)],
      ...[19, 1, 21, ...key],
      ...words.slice(7, -104),
    ];
    // What is signed are bytes, so the 5-bit words are joined and the last byte is filled up with
    // zero bits.
    const bits = data.map((word) => word.toString(2).padStart(5, '0')).join('');
    const bytes = bits.match(/.{1,8}/g)?.map((byte) => Number.parseInt(byte.padEnd(8, '0'), 2));
    // The prefix is signed too, as text and without the separator.
    const message = concatBytes(asciiBytes('lnbc2500u'), Uint8Array.from(bytes ?? []));
    // The library puts the recovery number first, an invoice has it last.
    const [recovery = 0, ...rs] = secp256k1.sign(message, secretKey, { format: 'recovered' });
    const signature = bech32.toWords(Uint8Array.from([...rs, recovery]));
    return bech32.encode('lnbc2500u', [...data, ...signature], false);
  };
  // The payment hash has to be the one of the coffee invoice, not the short field full of nines.
  expect(decodeBolt11(sign(payee.secretKey))).toMatchObject({ paymentHash: HASH, expirySec: 60 });
  // This signature is valid in itself, but it comes from another key than the payee field names.
  expect(() => decodeBolt11(sign(secp256k1.keygen().secretKey))).toThrow('signature');
});
