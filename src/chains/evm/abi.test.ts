/*
 * Checks the hand-written ABI encoder against viem, which encodes the same calls independently,
 * and against fixed texts where the expected result is short. The calls are compared digit by
 * digit, because a contract would read a shifted word as another value. The rest covers the
 * refusal of invalid input, the appended permit signature and the removal of the domain type.
 */
import { encodeFunctionData, erc20Abi, maxUint256, parseAbi } from 'viem';
import { expect, test } from 'vitest';
import {
  type AbiArgument,
  abiUintWord,
  appendPermit2Signature,
  buildErc20ApproveCalldata,
  buildErc20TransferCalldata,
  encodeAbiCall,
  type IntegerInput,
  MAX_UINT256_BASE_UNITS,
  PERMIT2_ADDRESS,
  stripEip712DomainForSigning,
  toHexValue,
} from './abi.ts';

/**
 * The mixed case is a checksum that viem verifies, so changing a letter's case here makes viem
 * refuse the address. The app's encoder ignores case.
 */
const address = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed';

test('token calls are encoded like by an independent library', () => {
  expect(buildErc20TransferCalldata(address, '1000000')).toBe(
    encodeFunctionData({ abi: erc20Abi, functionName: 'transfer', args: [address, 1_000_000n] }),
  );
  expect(buildErc20ApproveCalldata(PERMIT2_ADDRESS, MAX_UINT256_BASE_UNITS)).toBe(
    encodeFunctionData({
      abi: erc20Abi,
      functionName: 'approve',
      args: [PERMIT2_ADDRESS, maxUint256],
    }),
  );
});

test('arguments of every type are encoded like by an independent library', () => {
  // The two `bytes` arguments test the offsets. Six heads take 6 * 32 = 192 bytes, so the first
  // offset is 192. Its tail has a length word and one data word, 64 bytes, so the second offset is
  // 256.
  const abi = parseAbi([
    'function send(address,bytes,uint32,bool,bytes,bool)',
    'function exit(bytes)',
  ]);
  // Uppercase digits come out in lowercase from the app's encoder, which is why viem's result is
  // lowercased before the comparison.
  const short = '0xABCDEF';
  // 40 bytes don't fit into one word, so the data is filled up to 64 bytes.
  const long = `0x${'12'.repeat(40)}` as const;
  expect(
    encodeAbiCall('send(address,bytes,uint32,bool,bytes,bool)', [
      { type: 'address', value: address },
      { type: 'bytes', value: short },
      { type: 'uint', value: 7 },
      { type: 'bool', value: true },
      { type: 'bytes', value: long },
      { type: 'bool', value: false },
    ]),
  ).toBe(
    encodeFunctionData({
      abi,
      functionName: 'send',
      args: [address, short, 7, true, long, false],
    }).toLowerCase(),
  );
  // The edges of the padding: empty data has a length word and nothing after it, and exactly 32
  // bytes get no extra word of zeros.
  for (const value of ['0x', `0x${'ff'.repeat(32)}`] as const) {
    expect(encodeAbiCall('exit(bytes)', [{ type: 'bytes', value }])).toBe(
      encodeFunctionData({ abi, functionName: 'exit', args: [value] }),
    );
  }
});

test.each<[IntegerInput, string]>([
  ['0', '0x0'],
  ['1000000000000000000000', '0x3635c9adc5dea00000'],
  [255, '0xff'],
])('%s becomes the hex quantity %s', (amount, hex) => {
  expect(toHexValue(amount)).toBe(hex);
  expect(abiUintWord(amount)).toBe(`0x${hex.slice(2).padStart(64, '0')}`);
});

/**
 * In hex this is a 1 with 64 zeros, 65 digits and so one more than a word holds.
 */
const tooLarge = (2n ** 256n).toString();
/**
 * The signature is only hashed and never compared with the arguments, so any text will do here.
 */
const encodeOne = (arg: AbiArgument) => () => encodeAbiCall('f(x)', [arg]);

test.each<[message: string, () => string]>([
  ['invalid recipient address', () => buildErc20TransferCalldata(address.slice(2), '1')],
  ['invalid spender address', () => buildErc20ApproveCalldata(`${address}0`, '1')],
  ['invalid amount', () => buildErc20TransferCalldata(address, '1.5')],
  ['invalid amount', () => buildErc20TransferCalldata(address, '')],
  ['negative amount', () => buildErc20TransferCalldata(address, '-1')],
  ['value too large to encode', () => buildErc20TransferCalldata(address, tooLarge)],
  ['invalid amount', () => toHexValue(1.5)],
  ['negative amount', () => toHexValue('-1')],
  ['invalid address: 0x12', encodeOne({ type: 'address', value: '0x12' })],
  ['invalid uint value: ten', encodeOne({ type: 'uint', value: 'ten' })],
  ['negative uint', encodeOne({ type: 'uint', value: -1n })],
  ['value too large for one 32-byte word', () => abiUintWord(tooLarge)],
  ['invalid bytes hex', encodeOne({ type: 'bytes', value: '0x123' })],
  ['calldata must be 0x-prefixed', () => appendPermit2Signature('12', '0x12')],
  ['signature must be 0x-prefixed', () => appendPermit2Signature('0x12', '12')],
  ['invalid signature hex', () => appendPermit2Signature('0x12', '0x')],
  ['invalid signature hex', () => appendPermit2Signature('0x12', '0x1g')],
])('an invalid value is refused with "%s"', (message, encode) => {
  // An Error object makes `toThrow` compare the whole message, while a plain text would also match
  // a part of it.
  expect(encode).toThrow(new Error(message));
});

test("a permit's signature is appended to the call, after its length", () => {
  // 65 bytes are 0x41 in hex, the length expected below. The signature is lowercased, but the call
  // before it keeps its case.
  const signature = 'AB'.repeat(65);
  expect(appendPermit2Signature('0x12Cd', `0x${signature}`)).toBe(
    `0x12Cd${'41'.padStart(64, '0')}${signature.toLowerCase()}`,
  );
});

test('only the type of the domain is removed, and the original stays unchanged', () => {
  const types = { Permit: [1], EIP712Domain: [2], Token: [3] };
  // Comparing entries instead of objects also checks that the remaining types keep their order.
  expect(Object.entries(stripEip712DomainForSigning(types))).toEqual([
    ['Permit', [1]],
    ['Token', [3]],
  ]);
  expect(types).toHaveProperty('EIP712Domain');
});
