/*
 * Checks the signing of payments for four coins by reading the finished bytes back with another
 * library, and checks how addresses turn into output scripts. One fixed seed phrase supplies the
 * keys, and the COINS table lets the same test bodies run through three different signing calls.
 * The first tests sign a payment, decode the raw hex and compare outputs, fee, lock time and
 * signatures with values worked out here. The later ones feed broken requests and addresses and
 * expect a refusal, then compare CashAddr encoding and decoding with known pairs.
 */
import { hexToBytes } from '@noble/hashes/utils.js';
import { verify } from '@noble/secp256k1';
import { address, networks, payments, script, Transaction } from 'bitcoinjs-lib';
import { expect, test } from 'vitest';
import { createSeedOperations } from '../seed-operations.ts';
import { cashAddrDecode, cashAddrEncode } from './cash-addr.ts';
import { addressScript, UTXO_COINS } from './utxo-coins.ts';

/**
 * This is a publicly known test phrase, so the derived addresses are the same in every run. The
 * fixed address in `own` below depends on it.
 */
const operations = createSeedOperations(`${'abandon '.repeat(11)}about`);
const { buildAndSignBchTx, buildAndSignP2pkhTx, buildAndSignUtxoTx } = operations;
type Arguments = Parameters<typeof buildAndSignBchTx>;

/**
 * `dust` is the smallest change that still gets its own output, so it has to agree with the coin's
 * `dustLimit`. `as const` keeps the coin names as literal types, which lets a row index
 * UTXO_COINS.
 */
const COINS = [
  {
    coin: 'bitcoin',
    coinType: 'BITCOIN',
    to: '1BvBMSEYstWetqTFn5Au4m4GFg7xJaNVN2',
    dust: 294,
    sign: (...request: Arguments) => buildAndSignUtxoTx('bitcoin', ...request),
  },
  {
    coin: 'litecoin',
    coinType: 'LITECOIN',
    to: 'ltc1qw508d6qejxtdg4y5r3zarvary0c5xw7kgmn4n9',
    dust: 2940,
    sign: (...request: Arguments) => buildAndSignUtxoTx('litecoin', ...request),
  },
  {
    coin: 'dogecoin',
    coinType: 'DOGECOIN',
    to: 'DH5yaieqoZN36fDVciNyRueRGvGLR3mr7L',
    dust: 1_000_000,
    sign: (...request: Arguments) => buildAndSignP2pkhTx('dogecoin', ...request),
  },
  {
    coin: 'bitcoin-cash',
    coinType: 'BITCOINCASH',
    to: 'bitcoincash:qpm2qsznhks23z7629mms6s4cwef74vcwvy22gdx6a',
    dust: 546,
    sign: (...request: Arguments) => buildAndSignBchTx(...request),
  },
] as const;

/**
 * The values are chosen to expose mistakes in byte order and width. The ids read differently
 * backwards, 300 needs two bytes (2c 01, low byte first), and 2^52 doesn't fit in 32 bits.
 */
const utxos = [
  { txid: 'aa'.repeat(31).concat('01'), vout: 0, value: 40_000_000 },
  { txid: 'bb'.repeat(31).concat('02'), vout: 300, value: 2 ** 52 },
];
/**
 * The sum stays below 2^53, so a plain number still holds it exactly.
 */
const inputsValue = 40_000_000 + 2 ** 52;

test.each(COINS)(
  '$coin: an independent decoder reads the payment, and every signature is valid',
  async (row) => {
    const { address: from, publicKey = '' } = await operations.deriveAddressWithPath(
      row.coinType,
      '',
    );
    const outputs = [{ address: row.to, value: 25_000_000 }];
    const signed = await row.sign(JSON.stringify(utxos), JSON.stringify(outputs), 1000, from, '');
    const transaction = Transaction.fromHex(signed.rawHex);

    // The decoder works out the id from the bytes without the witnesses, so this also covers the
    // separate serialization that the signer hashes for a segwit coin. The fee stays at 1000
    // because the change is far above the dust limit.
    expect([transaction.getId(), signed.feeSat]).toEqual([signed.txid, 1000]);
    const coin = UTXO_COINS[row.coin];
    // The order counts: the payment comes first, the change is appended last. The change is
    // 4,503,599,667,370,496 - 25,000,000 - 1000 = 4,503,599,642,369,496.
    expect(transaction.outs.map((out) => [Buffer.from(out.script), out.value])).toEqual([
      [Buffer.from(addressScript(coin, row.to)), 25_000_000n],
      [Buffer.from(addressScript(coin, from)), BigInt(inputsValue - 25_000_000 - 1000)],
    ]);

    const key = hexToBytes(publicKey);
    // The P2PKH script is right for segwit inputs as well, because BIP-143 signs it in place of
    // the witness script.
    const keyScript = payments.p2pkh({ pubkey: key }).output ?? new Uint8Array();
    transaction.ins.forEach((input, index) => {
      const { txid, vout, value } = utxos[index] ?? { txid: '', vout: 0, value: 0 };
      // Ids are written in the reverse of their byte order in a transaction. `Buffer.from` copies
      // the hash before `reverse` changes it in place; without the copy, the digest below would be
      // computed over a reversed id.
      expect([Buffer.from(input.hash).reverse().toString('hex'), input.index]).toEqual([
        txid,
        vout,
      ]);
      const isSegwit = coin.signing === 'segwit';
      // A segwit input carries the signature and the key in its witness, the others as two pushes
      // in the input script. The order is the same in both.
      const [signature, signer] = isSegwit ? input.witness : (script.toStack(input.script) ?? []);
      expect(signer).toEqual(key);
      const hashType = signature?.at(-1) ?? 0;
      // The last byte of the signature names what it covers. 0x41 is SIGHASH_ALL (0x01) plus the
      // fork's flag (0x40).
      expect(hashType).toBe(coin.signing === 'fork-id' ? 0x41 : 0x01);
      // The legacy digest doesn't contain the input's value. The BIP-143 digest does, and the
      // fork-id coin uses it too, although its signatures are not in a witness.
      const digest =
        coin.signing === 'legacy'
          ? transaction.hashForSignature(index, keyScript, hashType)
          : transaction.hashForWitnessV0(index, keyScript, BigInt(value), hashType);
      // The library's decoder refuses the hash type 0x41, so the last byte is replaced with 1.
      // That byte isn't part of the DER signature, and the real one was checked above.
      const compact = script.signature.decode(Uint8Array.of(...(signature ?? []).slice(0, -1), 1));
      // The digest is already hashed, so `prehash` must be off. `lowS` also rejects the high twin
      // of a valid signature, which nodes don't relay.
      expect(verify(compact.signature, digest, key, { prehash: false, lowS: true })).toBe(true);
    });
  },
);

test.each(COINS)(
  '$coin: a signature of one try is invalid in the next one, so nobody can combine them',
  async (row) => {
    const { address: from } = await operations.deriveAddressWithPath(row.coinType, '');
    const outputs = JSON.stringify([{ address: row.to, value: 25_000_000 }]);
    const sign = () => row.sign(JSON.stringify(utxos), outputs, 1000, from, '');
    // Both tries get identical arguments, so the difference must come from the lock time that the
    // signer picks.
    const tries = await Promise.all([sign(), sign()]);
    const lockTimes = tries.map(({ rawHex }) => Transaction.fromHex(rawHex).locktime);
    expect(new Set(lockTimes).size).toBe(2);
    // A lock time from 500,000,000 on would be a date, and a later block would delay the payment.
    expect(Math.max(...lockTimes)).toBeLessThan(500_000);
  },
);

test.each(COINS)('$coin: a change below the dust limit goes to the fee', async (row) => {
  const { address: from } = await operations.deriveAddressWithPath(row.coinType, '');
  const pay = async (change: number) => {
    // The input covers the payment, the fee of 300 and exactly the wanted change. With Bitcoin's
    // limit of 294, a change of 294 gives two outputs and a fee of 300, while 293 gives one output
    // and a fee of 593.
    const inputs = [{ txid: 'cc'.repeat(32), vout: 1, value: 5_000_000 + 300 + change }];
    const outputs = [{ address: row.to, value: 5_000_000 }];
    const signed = await row.sign(JSON.stringify(inputs), JSON.stringify(outputs), 300, from, '');
    return [Transaction.fromHex(signed.rawHex).outs.length, signed.feeSat];
  };
  expect(await pay(row.dust)).toEqual([2, 300]);
  expect(await pay(row.dust - 1)).toEqual([1, 300 + row.dust - 1]);
  expect(await pay(0)).toEqual([1, 300]);
});

/**
 * These two are valid together, and the rows below break one thing at a time. In the first row,
 * 10,000 - 5000 - 5001 = -1, so the money is short by a single unit.
 */
const input = { txid: 'aa'.repeat(32), vout: 0, value: 10_000 };
const output = { address: COINS[0].to, value: 5000 };
/**
 * The phrase's own Bitcoin address on the default path. The sender is checked before the lists are
 * read, so with a wrong address here the other rows would fail with the sender's message instead
 * of their own.
 */
const own = 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu';

test.each([
  ['too little money', [input], [output], 5001, own, 'not enough'],
  ['an inexact amount', [{ ...input, value: 2 ** 53 }], [output], 1, own, '2^53 - 1'],
  ['an inexact payment', [input], [{ ...output, value: 2 ** 53 }], 1, own, '2^53 - 1'],
  ['a broken fee', [input], [output], 1.5, own, '2^53 - 1'],
  ['a negative fee', [input], [output], -1, own, '2^53 - 1'],
  ['nothing to pay', [input], [{ ...output, value: 0 }], 1, own, 'an amount is zero'],
  ['no outputs', [input], [], 1, own, 'the outputs are malformed'],
  ['no inputs', [], [output], 1, own, 'the inputs are malformed'],
  ['the same input twice', [input, input], [output], 1, own, 'an input is listed twice'],
  ['a short txid', [{ ...input, txid: 'aa' }], [output], 1, own, 'wrong length'],
  ['a broken vout', [{ ...input, vout: -1 }], [output], 1, own, 'an input is malformed'],
  [
    "another wallet's address for the change",
    [input],
    [output],
    1,
    COINS[0].to,
    'the sender is not',
  ],
  ['another coin', [input], [{ ...output, address: COINS[1].to }], 1, own, 'invalid address'],
])('refuses %s', (_, inputs, outputs, fee, from, reason) => {
  const request = [JSON.stringify(inputs), JSON.stringify(outputs), fee, from, ''] as const;
  // `toThrow` sees only an error thrown during the call, so a signer that returned a rejected
  // promise would not pass.
  expect(() => buildAndSignUtxoTx('bitcoin', ...request)).toThrow(reason);
});

// The sender's address must belong to the key that signs, not just to the same phrase. Account 1
// has another key, so its script differs from that of `own`.
test('refuses the default address for the change when another path signs', () => {
  const request = [JSON.stringify([input]), JSON.stringify([output]), 1, own] as const;
  expect(() => buildAndSignUtxoTx('bitcoin', ...request, "m/84'/0'/1'/0/0")).toThrow('the sender');
});

const hash = hexToBytes('76a04053bda0a88bda5177b86a15c3b29f559873');
const longHash = new Uint8Array(32).fill(7);
const taproot = 'bc1p0xlxvlhemja6c4dqv22uapctqupfhlxm9h8z3k2e72q4k9hcz7vqzk5jj0';
const cash = 'qpm2qsznhks23z7629mms6s4cwef74vcwvy22gdx6a';
/**
 * Only the fields that the library reads for an address are replaced. The rows for Dogecoin are
 * all Base58, so its bech32 prefix is never matched.
 */
const litecoin = { ...networks.bitcoin, bech32: 'ltc', pubKeyHash: 0x30, scriptHash: 0x32 };
const dogecoin = { ...networks.bitcoin, bech32: '-', pubKeyHash: 0x1e, scriptHash: 0x16 };
/**
 * Bitcoin's network also serves the Bitcoin Cash rows, because the old address form of both coins
 * has the same version bytes.
 */
const toScript = (text: string, network = networks.bitcoin) =>
  address.toOutputScript(text, network);

test.each([
  [
    'bitcoin',
    ' 1BvBMSEYstWetqTFn5Au4m4GFg7xJaNVN2 ',
    toScript('1BvBMSEYstWetqTFn5Au4m4GFg7xJaNVN2'),
  ],
  ['bitcoin', '3J98t1WpEZ73CNmQviecrnyiWrnqRhWNLy', toScript('3J98t1WpEZ73CNmQviecrnyiWrnqRhWNLy')],
  [
    'bitcoin',
    'BC1QW508D6QEJXTDG4Y5R3ZARVARY0C5XW7KV8F3T4',
    hexToBytes('0014751e76e8199196d454941c45d1b3a323f1433bd6'),
  ],
  [
    'bitcoin',
    'bc1qrp33g0q5c5txsp9arysrx4k6zdkfs4nce4xj0gdcccefvpysxf3qccfmv3',
    hexToBytes('00201863143c14c5166804bd19203356da136c985678cd4d27a1b8c6329604903262'),
  ],
  [
    'bitcoin',
    taproot,
    hexToBytes('512079be667ef9dcbbac55a06295ce870b07029bfcdb2dce28d959f2815b16f81798'),
  ],
  ...[
    address.toBase58Check(hash, 0x30),
    address.toBase58Check(hash, 0x32),
    address.toBech32(hash, 0, 'ltc'),
    address.toBech32(longHash, 0, 'ltc'),
  ].map((text) => ['litecoin', text, toScript(text, litecoin)] as const),
  ['litecoin', address.toBech32(longHash, 1, 'ltc'), hexToBytes(`5120${'07'.repeat(32)}`)],
  ...[address.toBase58Check(hash, 0x1e), address.toBase58Check(hash, 0x16)].map(
    (text) => ['dogecoin', text, toScript(text, dogecoin)] as const,
  ),
  ...[cash, `bitcoincash:${cash}`, `BITCOINCASH:${cash.toUpperCase()}`].map(
    (text) => ['bitcoin-cash', text, toScript('1BpEi6DfDAUFd7GtittLSdBeYJvcoaVggu')] as const,
  ),
  [
    'bitcoin-cash',
    'bitcoincash:ppm2qsznhks23z7629mms6s4cwef74vcwvn0h829pq',
    toScript('3CWFddi6m4ndiGyKqzYvsFYagqDLPVMTzC'),
  ],
  [
    'bitcoin-cash',
    '3CWFddi6m4ndiGyKqzYvsFYagqDLPVMTzC',
    toScript('3CWFddi6m4ndiGyKqzYvsFYagqDLPVMTzC'),
  ],
] as const)('%s pays %s', (coin, text, expected) => {
  // Both sides become Buffers, so that the comparison is about the bytes and not about the class
  // of the array.
  expect(Buffer.from(addressScript(UTXO_COINS[coin], text))).toEqual(Buffer.from(expected));
});

test.each([
  ['bitcoin', 'a wrong letter', '1BvBMSEYstWetqTFn5Au4m4GFg7xJaNVN3'],
  ['bitcoin', 'two letters swapped', own.replace('609', '906').replace('kr6', 'k6r')],
  ['bitcoin', 'mixed case', own.replace('qcr8', 'qCr8')],
  [
    'bitcoin',
    'the old checksum on taproot',
    address.toBech32(hash, 0, 'bc').replace('bc1q', 'bc1p'),
  ],
  ['bitcoin', 'a witness version that nobody can spend', address.toBech32(longHash, 2, 'bc')],
  ['bitcoin', 'a test address', 'tb1qw508d6qejxtdg4y5r3zarvary0c5xw7kxpjzsx'],
  ['bitcoin', 'another coin', cash],
  ['bitcoin', 'nothing', ''],
  ['litecoin', 'a form that may be meant for Bitcoin', address.toBase58Check(hash, 0x05)],
  ['litecoin', "Bitcoin's form", own],
  ['dogecoin', "Bitcoin's form", '1BvBMSEYstWetqTFn5Au4m4GFg7xJaNVN2'],
  ['bitcoin-cash', 'a wrong letter', cash.replace('hks', 'hkz')],
  ['bitcoin-cash', "Bitcoin's new form", own],
  ['bitcoin-cash', 'a test address', `bchtest:${cash}`],
] as const)('%s refuses %s', (coin, _, text) => {
  // Several rows have a valid checksum, such as witness version 2 and Litecoin's 0x05 form, so
  // checking the checksum alone would not refuse them.
  expect(() => addressScript(UTXO_COINS[coin], text)).toThrow('Cannot sign: invalid address');
});

/** From the published CashAddr specification. */
test.each([
  [
    'bitcoincash',
    0,
    'F5BF48B397DAE70BE82B3CCA4793F8EB2B6CDAC9',
    'bitcoincash:qr6m7j9njldwwzlg9v7v53unlr4jkmx6eylep8ekg2',
  ],
  [
    'bchtest',
    1,
    'F5BF48B397DAE70BE82B3CCA4793F8EB2B6CDAC9',
    'bchtest:pr6m7j9njldwwzlg9v7v53unlr4jkmx6eyvwc0uz5t',
  ],
  [
    'bitcoincash',
    0,
    'D0F346310D5513D9E01E299978624BA883E6BDA8F4C60883C10F28C2967E67EC77ECC7EEEAEAFC6DA89FAD72D11AC961E164678B868AEEEC5F2C1DA08884175B',
    'bitcoincash:qlg0x333p4238k0qrc5ej7rzfw5g8e4a4r6vvzyrcy8j3s5k0en7calvclhw46hudk5flttj6ydvjc0pv3nchp52amk97tqa5zygg96mtky5sv5w',
  ],
])('CashAddr, %s type %i', (prefix, type, hex, text) => {
  expect(cashAddrEncode(prefix, type, hex)).toBe(text);
  const decoded = cashAddrDecode(text, prefix);
  // The decoded version is the address type without the size bits. For the 64-byte hash, the
  // version byte in the text is 7 (type 0, size code 7), and the expected result is 0.
  expect([decoded.version, Buffer.from(decoded.hash)]).toEqual([type, Buffer.from(hex, 'hex')]);
});
