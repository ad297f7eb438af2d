/*
 * Checks the published EIP-55 addresses against both functions, then texts that have to be
 * refused. Making a checksum is more lenient than checking an address, so the two get different
 * spellings.
 */
import { expect, test } from 'vitest';
import { isValidEvmAddress, toChecksumAddress } from './evm-address.ts';

// Published with EIP-55.
const published = [
  '0x52908400098527886E0F7030069857D2E4169EE7',
  '0xde709f2102306220921060314715629080e2fb77',
  '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed',
  '0xfB6916095ca1df60bB79Ce92cE3Ea74c37c5d359',
  '0xdbF03B407c01E7cD3CBea99509d93f8DDDC8C6FB',
  '0xD1220A0cf47c7B9Be7A2E6BA89F429762e7b9aDb',
];

test.each(published)('the checksum of %s is correct', (address) => {
  const digits = address.slice(2);
  // Spaces, a missing prefix and a large X are all accepted here.
  for (const text of [address.toLowerCase(), ` ${digits} `, `0X${digits.toUpperCase()}`]) {
    expect(toChecksumAddress(text)).toBe(address);
  }
  // One casing throughout carries no checksum and passes, but the prefix has to be a small "0x".
  for (const text of [
    address,
    ` ${address} `,
    address.toLowerCase(),
    `0x${digits.toUpperCase()}`,
  ]) {
    expect(isValidEvmAddress(text)).toBe(true);
  }
});

test.each([
  ['a letter in the other casing', '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAeD'],
  ['a large X', '0X52908400098527886E0F7030069857D2E4169EE7'],
  ['no prefix', '52908400098527886E0F7030069857D2E4169EE7'],
  ['a digit too few', '0x52908400098527886E0F7030069857D2E4169EE'],
  ['a digit too many', '0x52908400098527886E0F7030069857D2E4169EE70'],
])('%s is refused', (_, address) => {
  expect(isValidEvmAddress(address)).toBe(false);
});

test('an invalid address is refused', () => {
  // Behind the first "0x" stand 40 characters, the right number for an address, but one of them is
  // an x.
  expect(() => toChecksumAddress('0x0x52908400098527886E0F7030069857D2E4169E')).toThrow(
    /^not an evm address$/,
  );
});
