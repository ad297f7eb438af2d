/*
 * Checks the signing of EVM transactions, personal messages and typed data in three ways.
 * Published examples must give their fixed signatures, other valid input must agree with viem or
 * ethers, and input that is ambiguous, out of range or too costly must be refused. The key pair at
 * the top is shared: its address is the sender that transactions have to name, and viem's account
 * holds the same key. The published typed-data examples use their own keys instead.
 */
import { secp256k1 } from '@noble/curves/secp256k1.js';
import { keccak_256 } from '@noble/hashes/sha3.js';
import { hexToBytes, utf8ToBytes } from '@noble/hashes/utils.js';
import { Transaction, verifyMessage } from 'ethers';
import { privateKeyToAccount } from 'viem/accounts';
import { expect, test } from 'vitest';
import { signEvmTransaction, signPersonalMessage, signTypedData } from './evm.ts';

/** The private key of the example in EIP-155. */
const KEY = '46'.repeat(32);
const pair = {
  privateKey: hexToBytes(KEY),
  publicKey: secp256k1.getPublicKey(hexToBytes(KEY)),
};
const reference = privateKeyToAccount(`0x${KEY}`);
const from = reference.address;
const to = '0x3535353535353535353535353535353535353535';

test("EIP-155's example", () => {
  const tx = {
    from,
    to,
    nonce: 9,
    gasPrice: '20000000000',
    gas: '0x5208',
    value: '0xde0b6b3a7640000',
  };
  // The input mixes a number, decimal text and hex; in the result they are 09, 8504a817c800 and
  // 825208. The 25 after the empty data (80) is v: 2 * chain 1 + 35 + parity 0 = 37.
  expect(signEvmTransaction(JSON.stringify(tx), 1, pair)).toBe(
    '0xf86c098504a817c800825208943535353535353535353535353535353535353535880de0b6b3a76400008025a028ef61340bd939bc2195fe537567866003e1a15d3c71ff63e1590620aa636276a067cbe9d8997f761aecb703304b3800ccf555c9f3dc64214b297fb1966a3b6d83',
  );
});

/**
 * These are 4 + 32 + 32 = 68 bytes. RLP writes data of more than 55 bytes with a separate length,
 * here b8 44.
 */
const call = `0xa9059cbb${'0'.repeat(24)}${'ab'.repeat(20)}${'0'.repeat(63)}1` as const;
/**
 * 300 bytes need a length of two bytes: b9 012c.
 */
const code = `0x${'60'.repeat(300)}` as const;
const fees = { maxFeePerGas: 3n * 10n ** 9n, maxPriorityFeePerGas: 10n ** 9n };

// The nonces 127 and 128 lie on both sides of an RLP limit: 127 is its own byte 7f, 128 becomes
// 8180. The second case also fixes that `gas` wins over `gasLimit` when both are given.
test.each([
  {
    name: 'EIP-1559 with data and a gas limit',
    tx: {
      to,
      value: '0x0',
      data: call,
      nonce: '0x7f',
      gasLimit: 90000,
      maxFeePerGas: '3000000000',
      maxPriorityFeePerGas: '0x3b9aca00',
    },
    same: { type: 'eip1559', to, value: 0n, data: call, nonce: 127, gas: 90000n, ...fees },
  },
  {
    name: 'a missing tip is 0, null counts as missing, unknown fields and chainId are ignored',
    tx: {
      to,
      value: '5',
      nonce: 0,
      gas: 21000,
      maxFeePerGas: 3e9,
      gasPrice: null,
      gasLimit: 1,
      chainId: 5,
      x: 1,
    },
    same: {
      type: 'eip1559',
      to,
      value: 5n,
      nonce: 0,
      gas: 21000n,
      maxFeePerGas: fees.maxFeePerGas,
    },
  },
  {
    name: 'a new contract with long data at the old kind of price',
    tx: {
      from,
      value: 0,
      data: code,
      nonce: 128,
      gas: 3000000,
      gasPrice: '0x1',
    },
    same: {
      type: 'legacy',
      data: code,
      nonce: 128,
      gas: 3000000n,
      gasPrice: 1n,
    },
  },
] as const)('the same bytes as an independent signer: $name', async ({ tx, same }) => {
  // In the old transaction kind, v is 2 * chain id + 35 or 36, so these chains need one, two and
  // four bytes for it: 37, 309 and 22310257 at parity 0.
  for (const chainId of [1, 137, 11155111]) {
    const raw = signEvmTransaction(JSON.stringify({ from, ...tx }), chainId, pair);
    // Whole transactions can be compared because both signers derive the signature's nonce from
    // key and digest (RFC 6979), not from chance.
    expect(raw).toBe(await reference.signTransaction({ ...same, chainId }));
    // ethers recovers the sender from the signature, so a wrong parity would show up as another
    // address.
    const decoded = Transaction.from(raw);
    expect([decoded.from, decoded.chainId]).toEqual([from, BigInt(chainId)]);
  }
});

const valid = { from: from.toLowerCase(), to, value: 1, nonce: 0, gas: 21000, gasPrice: 1 };

// The mixed-case recipient has one letter in the wrong case, which breaks its EIP-55 checksum.
// 1e18 is a whole number but lies above 2 ** 53 - 1, where a JSON number may have lost digits;
// EIP-155's example passes the same amount as hex text.
test.each([
  [{ from: to }, "the sender is not this wallet's address"],
  [{ from: undefined }, "the sender is not this wallet's address"],
  [{ to: undefined }, 'the recipient is missing'],
  [{ to: '' }, 'the recipient has the wrong length'],
  [{ to: '0x5aaeb6053F3E94C9b9A09f33669435E7Ef1BeAed' }, 'invalid address'],
  [{ nonce: undefined }, 'nonce is missing'],
  [{ gas: undefined }, 'gas is missing'],
  [{ gasPrice: undefined }, 'gasPrice is missing'],
  [{ value: 1.5 }, 'value is invalid'],
  [{ value: 1e18 }, 'value is invalid'],
  [{ value: '-1' }, 'value is invalid'],
  [{ value: '0x' }, 'value is invalid'],
  [{ data: '0x123' }, 'data is not hexadecimal'],
  [{ maxFeePerGas: 1, maxPriorityFeePerGas: 2 }, 'maxPriorityFeePerGas exceeds maxFeePerGas'],
])('refuses %o', (change, reason) => {
  // `JSON.stringify` leaves out fields that are undefined, so those rows test a missing field.
  const json = JSON.stringify({ ...valid, ...change });
  expect(() => signEvmTransaction(json, 1, pair)).toThrow(`Cannot sign: ${reason}`);
});

test('refuses chain 0 and malformed transactions', () => {
  expect(() => signEvmTransaction(JSON.stringify(valid), 0, pair)).toThrow('chainId is invalid');
  expect(() => signEvmTransaction('{', 1, pair)).toThrow('the transaction is not JSON');
  // `typeof` calls an array an object too, so it needs a case of its own.
  expect(() => signEvmTransaction('[]', 1, pair)).toThrow('the transaction is not an object');
});

test.each([
  ['plain text, in bytes of UTF-8', 'Grüße 🌍', 'Grüße 🌍'],
  ['hex stands for its bytes', '0x00ff41', hexToBytes('00ff41')],
  ['an odd number of digits is text', '0xabc', '0xabc'],
  ['no bytes at all', '0x', new Uint8Array()],
])('personal message: %s', (_, text, message) => {
  // ethers takes a string as UTF-8 text and a byte array as it is, so the third column states how
  // the signer must read the second.
  expect(verifyMessage(message, signPersonalMessage(text, pair.privateKey))).toBe(from);
});

const person = [
  { name: 'name', type: 'string' },
  { name: 'wallet', type: 'address' },
];
/**
 * Two fixed signatures below depend on this domain, and other tests reuse its people, so its
 * values must stay as they are.
 */
const mail = {
  domain: {
    name: 'Ether Mail',
    version: '1',
    chainId: 1,
    verifyingContract: '0xCcCCccccCCCCcCCCCCCcCcCccCcCCCcCcccccccC',
  },
  primaryType: 'Mail',
  types: {
    Mail: [
      { name: 'from', type: 'Person' },
      { name: 'to', type: 'Person' },
      { name: 'contents', type: 'string' },
    ],
    Person: person,
  },
  message: {
    from: { name: 'Cow', wallet: '0xCD2a3d9F938E13CD947Ec05AbC7FE734Df8DD826' },
    to: { name: 'Bob', wallet: '0xbBbBBBBbbBBBbbbBbbBbbbbBBbBbbbbBbBbbBBbB' },
    contents: 'Hello, Bob!',
  },
} as const;

test("EIP-712's example, with and without the type of its domain", () => {
  const cow = keccak_256(utf8ToBytes('cow'));
  const EIP712Domain = [
    { name: 'name', type: 'string' },
    { name: 'version', type: 'string' },
    { name: 'chainId', type: 'uint256' },
    { name: 'verifyingContract', type: 'address' },
  ];
  // Where the domain's type isn't listed, the signer must arrive at the same type from the fields
  // that the domain has.
  const spelledOut = { ...mail, types: { EIP712Domain, ...mail.types } };
  for (const data of [mail, spelledOut]) {
    expect(signTypedData(JSON.stringify(data), cow)).toBe(
      '0x4355c47d63924e8a72e509b65029052eb6c299d53a04e167c5775fd466751c9d07299936d304c153f6443dfa05f40ff007d72911b6f72307f996231605b915621c',
    );
  }
});

// Rickard's parents are missing and Rhaegar's mother is null. Both mean an absent struct, which
// version 4 encodes as 32 zero bytes.
test("version 4's example of a recursive type with absent structs", () => {
  const names = ['name', 'mother', 'father'];
  const data = {
    domain: { ...mail.domain, name: 'Family Tree' },
    primaryType: 'Person',
    types: { Person: names.map((name) => ({ name, type: name === 'name' ? 'string' : 'Person' })) },
    message: {
      name: 'Jon',
      mother: { name: 'Lyanna', father: { name: 'Rickard' } },
      father: { name: 'Rhaegar', mother: null, father: { name: 'Aeris II' } },
    },
  };
  expect(signTypedData(JSON.stringify(data), keccak_256(utf8ToBytes('dragon')))).toBe(
    '0xf2ec61e636ff7bb3ac8bc2a4cc2c8b8f635dd1b2ec8094c963128b358e79c85c5ca6dd637ed7e80f0436fe8fce39c0e5f2082c9517fe677cc2917dcd6c84ba881c',
  );
});

// The numbers touch the limits of their types: -128 and 127, 2 ** 48 - 1, and 2 ** 256 - 1 as
// text. The fields of `Order` reach `Person` before `Asset`, but the type's text must list `Asset`
// first, so unsorted references would change the signature.
test('typed data with every kind of value signs as an independent signer does', async () => {
  const data = {
    domain: { name: 'Permit', salt: `0x${'01'.repeat(32)}` },
    primaryType: 'Order',
    types: {
      Order: [
        { name: 'people', type: 'Person[]' },
        { name: 'grid', type: 'int8[2][]' },
        { name: 'data', type: 'bytes' },
        { name: 'tag', type: 'bytes3' },
        { name: 'open', type: 'bool' },
        { name: 'amount', type: 'uint256' },
        { name: 'deadline', type: 'uint48' },
        { name: 'asset', type: 'Asset' },
      ],
      Asset: [{ name: 'owner', type: 'Person' }],
      Person: person,
    },
    message: {
      people: [mail.message.from, mail.message.to],
      grid: [
        [-128, 127],
        ['-1', '0x7f'],
      ],
      data: '0x0102',
      tag: '0xaabbcc',
      open: true,
      amount: '115792089237316195423570985008687907853269984665640564039457584007913129639935',
      deadline: 281474976710655,
      asset: { owner: mail.message.to },
    },
  } as const;
  const expected = await reference.signTypedData(data as never);
  expect(signTypedData(JSON.stringify(data), pair.privateKey)).toBe(expected);
});

// 2 ** 53 would fit into a uint256, but 2 ** 53 + 1 in JSON is read as the same number, so the
// signer can't know which was meant. The text 'false' must not pass as a boolean, since a
// non-empty string is truthy.
test.each([
  ['uint8', 256],
  ['uint8', -1],
  ['int8', 128],
  ['uint256', 2 ** 53],
  ['uint264', 1],
  ['bool', 'false'],
  ['address', '0x00'],
  ['address', 5],
  ['bytes3', '0x0102'],
  ['bytes33', `0x${'00'.repeat(33)}`],
  ['string', undefined],
  ['uint8[2]', [1]],
  ['Missing', {}],
])('refuses typed data where %s is %o', (type, value) => {
  const types = { Main: [{ name: 'value', type }] };
  const data = { domain: {}, primaryType: 'Main', types, message: { value } };
  expect(() => signTypedData(JSON.stringify(data), pair.privateKey)).toThrow('Cannot sign: ');
});

// Names go into the hashed text of the type. The second row would give
// `PermitWitnessTransferFrom(uint8[] permitted,address spender)`, which reads like a type with two
// fields although only one was declared.
test.each([
  ['PermitWitnessTransferFrom(TokenPermissions permitted,address spender,Order order)Order', 'a'],
  ['PermitWitnessTransferFrom', 'permitted,address spender'],
  ['PermitWitnessTransferFrom', 'orders', 'address spender,Order[]'],
])(
  'refuses the type %s with the field %s, which imitates another type',
  (primaryType, name, type = 'uint8[]') => {
    const types = { [primaryType]: [{ name, type }] };
    // An empty list is a valid value for an array type, so it gives no other reason for the
    // refusal.
    const data = { domain: {}, primaryType, types, message: { [name]: [] } };
    expect(() => signTypedData(JSON.stringify(data), pair.privateKey)).toThrow('Cannot sign: ');
  },
);

test('a page can’t block the vault with a short text', { timeout: 2000 }, () => {
  const fields = Array.from({ length: 400 }, (_, at) => ({ name: `f${at}`, type: 'bool' }));
  const sign = (List: object[], item: object, count: number) => {
    const types = { Main: [{ name: 'list', type: 'Item[]' }], Item: List, Absent: fields };
    // An item `{}` takes three characters of JSON with its comma, while each of its missing fields
    // still has to be encoded.
    const message = { list: Array(count).fill(item) };
    const data = { domain: {}, primaryType: 'Main', types, message };
    return signTypedData(JSON.stringify(data), pair.privateKey);
  };
  // Hashing the types' text again for each item would take seconds.
  expect(sign([{ name: 'x', type: 'Absent' }], {}, 9000)).toMatch(/^0x/);
  const many = fields.map(({ name }) => ({ name, type: 'Absent' }));
  // 100 absent structs in each of 9000 items make 900,000 values, which the signer must refuse
  // instead of working through them.
  expect(() => sign(many.slice(0, 100), {}, 9000)).toThrow('Cannot sign: ');
});
