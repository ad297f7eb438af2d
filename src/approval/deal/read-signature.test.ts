/*
 * Checks which effects are read from EIP-712 data, and that values outside the signature never
 * change the result. The rows of one table feed two tests: the first compares the allowances found
 * with the expected ones, the second alters one value at a time and lets viem's hash decide
 * whether that value was signed. A separate table covers transactions signed as typed data, with
 * their fee, paymaster and gas refund. Those rows are never hashed, so their declared types can be
 * rough.
 */
import { hashTypedData, maxUint160, maxUint256 } from 'viem';
import { expect, test } from 'vitest';
import { describeTypedData } from '../typed-data.ts';
import { readSignature } from './read-signature.ts';

const TOKEN = '0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48';
const SPENDER = '0x00000000000000000000000000000000000a11ce';
/**
 * Stands for owners, makers and the decoy's spender. If it turns up as the spender of an
 * allowance, the wrong field was read.
 */
const OTHER = '0x0000000000000000000000000000000000000b0b';

/**
 * Turns 'address token, uint160 amount' into [{ type: 'address', name: 'token' }, { type:
 * 'uint160', name: 'amount' }]. The separators must be exactly one comma with one space, and one
 * space.
 */
const fields = (text: string) =>
  text.split(', ').map((field) => {
    const [type, name] = field.split(' ');
    return { type, name };
  });
const DETAILS = fields('address token, uint160 amount, uint48 expiration, uint48 nonce');
/**
 * The amount becomes text because JSON.stringify throws on a bigint. It must fit into uint160, or
 * viem refuses to hash the data.
 */
const details = (amount: bigint) => ({
  token: TOKEN,
  amount: String(amount),
  expiration: '9',
  nonce: '0',
});
/**
 * For a plain permit the token is the verifyingContract, while Permit2 names it in each item. Both
 * are the same address here, so all rows can share one expected token.
 */
const domain = { name: 'Token', chainId: 1, verifyingContract: TOKEN };
/**
 * Fields of other permits, which a page may add to mislead the app. The types don't declare them, so they
 * aren't signed.
 */
const decoy = {
  details: { token: TOKEN, amount: '1000000' },
  permitted: { token: TOKEN, amount: '1000000' },
  spender: OTHER,
  value: '1000000',
  allowed: false,
};
const one = { token: TOKEN, spender: SPENDER };

/**
 * Each row holds a title, the data and the expected allowances. A row may bring its own domain,
 * which replaces the shared one because the data is spread last.
 */
const CASES: readonly (readonly [string, object, readonly object[]])[] = [
  [
    'a plain permit',
    {
      primaryType: 'Permit',
      types: { Permit: fields('address owner, address spender, uint256 value, uint256 nonce') },
      message: { ...decoy, owner: OTHER, spender: SPENDER, value: String(maxUint256), nonce: '0' },
    },
    [{ ...one, base: maxUint256 }],
  ],
  [
    'a permit without an amount (DAI)',
    {
      primaryType: 'Permit',
      types: { Permit: fields('address holder, address spender, uint256 nonce, bool allowed') },
      message: { ...decoy, holder: OTHER, spender: SPENDER, nonce: '0', allowed: true },
    },
    [{ ...one, base: maxUint256 }],
  ],
  [
    'a Permit2 allowance',
    {
      primaryType: 'PermitSingle',
      types: {
        PermitSingle: fields('PermitDetails details, address spender, uint256 sigDeadline'),
        PermitDetails: DETAILS,
      },
      message: { ...decoy, details: details(maxUint160), spender: SPENDER, sigDeadline: '9' },
    },
    [{ ...one, base: maxUint160 }],
  ],
  [
    'several Permit2 allowances',
    {
      primaryType: 'PermitBatch',
      types: {
        EIP712Domain: fields('string name, uint256 chainId, address verifyingContract'),
        PermitBatch: fields('PermitDetails[] details, address spender, uint256 sigDeadline'),
        PermitDetails: DETAILS,
      },
      message: {
        ...decoy,
        details: [details(5n), details(maxUint160)],
        spender: SPENDER,
        sigDeadline: '9',
      },
    },
    [
      { ...one, base: 5n },
      { ...one, base: maxUint160 },
    ],
  ],
  [
    'a Permit2 transfer, as swaps use it',
    {
      primaryType: 'PermitTransferFrom',
      types: {
        PermitTransferFrom: fields('TokenPermissions permitted, address spender, uint256 nonce'),
        TokenPermissions: fields('address token, uint256 amount'),
      },
      message: {
        ...decoy,
        permitted: { token: TOKEN, amount: '7', symbol: 'USDC' },
        spender: SPENDER,
        nonce: '0',
      },
    },
    [{ ...one, base: 7n }],
  ],
  [
    'an order without an allowance',
    {
      primaryType: 'Order',
      types: { Order: fields('address maker, uint256 price') },
      message: { ...decoy, maker: OTHER, price: '1' },
    },
    [],
  ],
  [
    'a signature of the domain only',
    {
      primaryType: 'EIP712Domain',
      types: { EIP712Domain: fields('uint256 chainId, address spender, uint256 value') },
      domain: { ...domain, spender: SPENDER, value: '5' },
      message: decoy,
    },
    [],
  ],
];

test.each(CASES)('%s: reads the allowances', (_, data, allows) => {
  // Extra properties such as untilSec are ignored, but the length of the list must match, so []
  // demands that no allowance is found.
  expect(readSignature(JSON.stringify({ domain, ...data }))).toMatchObject({ allows });
});

test.each(CASES)('%s: shows only signed values', (_, data) => {
  const json = JSON.stringify({ domain, ...data });
  const read = (text: string) => [readSignature(text), describeTypedData(text)];
  const hash = (text: string) => hashTypedData(JSON.parse(text));
  const changes = [...changeEachValue(json)];
  // An equal hash proves that the replaced value isn't covered by the signature.
  const unsigned = changes.filter((changed) => hash(changed) === hash(json));
  // Without an unsigned value the loop below would check nothing, and without a signed one the
  // hash would tell nothing apart.
  expect(unsigned.length).toBeGreaterThan(0);
  expect(unsigned.length).toBeLessThan(changes.length);
  for (const changed of unsigned) expect(read(changed)).toEqual(read(json));
});

/**
 * Signed messages of a rollup and of a smart-contract wallet, which can cost more than the payment in them.
 */
test.each<[string, string, object, object]>([
  [
    "reads the fee of a rollup's transaction",
    'Transaction',
    { txType: 113, from: 5, to: 6, value: '7', gasLimit: '100', maxFeePerGas: '3' },
    { isWhole: true, gives: [{ base: 7n }], feeBase: 300n },
  ],
  [
    "a rollup's transaction with a paymaster may cost more than it shows",
    'Transaction',
    { txType: 113, from: 5, to: 6, value: '7', paymaster: 8, paymasterInput: '0x949431dc' },
    { isWhole: false },
  ],
  [
    'a gas refund of a smart-contract wallet is an unlimited allowance',
    'SafeTx',
    { to: OTHER, value: '0', gasPrice: '1', gasToken: TOKEN, refundReceiver: SPENDER },
    { allows: [{ ...one, base: maxUint256, isFee: true }] },
  ],
  [
    'without a gas price there is no refund',
    'SafeTx',
    { to: OTHER, value: '0', gasPrice: '0', gasToken: TOKEN },
    { allows: [] },
  ],
])('%s', (_, primaryType, message, expected) => {
  // Only the names matter here: a field that isn't declared would be read as missing, while the
  // type of a flat field isn't looked at.
  const declared = Object.keys(message).map((name) => ({ name, type: 'uint256' }));
  const data = { domain, primaryType, message, types: { [primaryType]: declared } };
  // A row lists just the properties it is about. In the first one, the fee of 300 is the gas limit
  // 100 times the price 3.
  expect(readSignature(JSON.stringify(data))).toMatchObject(expected);
});

/** Yields copies of the data. In each, one value of the domain or the message is replaced. */
function* changeEachValue(json: string): Iterable<string> {
  for (let wanted = 0; ; wanted++) {
    let at = 0;
    const change = (_: string, value: unknown) => {
      // Objects, lists and null pass through uncounted, so the counter numbers only the single
      // values, in the order in which JSON.stringify visits them.
      if (typeof value === 'object' || at++ !== wanted) return value;
      if (typeof value === 'boolean') return !value;
      // The replacement must still suit the declared type, or viem would throw instead of
      // returning a hash.
      return String(value).startsWith('0x') ? '0x00000000000000000000000000000000000c0de0' : '3';
    };
    // The types and the primary type stay out of the replacement, so the declarations are the same
    // in each copy.
    const { domain, message, ...rest } = JSON.parse(json);
    const changed = JSON.parse(JSON.stringify({ domain, message }, change));
    // With three values, rounds 0 to 2 each yield a copy. In round 3 the counter ends at 3,
    // nothing was replaced, and the generator stops.
    if (at <= wanted) return;
    yield JSON.stringify({ ...rest, ...changed });
  }
}
