import { getCreate2Address, type Hex, pad } from 'viem';
import { expect, test } from 'vitest';
import { forwarderDepositAddress } from './forwarder.ts';

const FACTORY: Hex = '0x00000000000000000000000000000000deadbeef';
const BUYER: Hex = '0x00000000000000000000000000000000cafebabe';
const HASH: Hex = '0xd4fd4e189132273036449fc9e11198c739161b4c0116a9a2dccdfa1c492006f1';

test('a deposit is where the factory would put the contract of its buyer', () => {
  expect(forwarderDepositAddress(FACTORY, BUYER, HASH)).toBe(
    '0x60f3f640a8508fc6a86d45df051962668e1e8ac7',
  );
  const buyer: Hex = `0x${'AB'.repeat(20)}`;
  const created = getCreate2Address({ from: FACTORY, salt: pad(buyer), bytecodeHash: HASH });
  expect(forwarderDepositAddress(FACTORY, buyer, HASH)).toBe(created.toLowerCase());
});

test.each([
  [FACTORY.replace('0x', '0X'), BUYER, HASH, 'invalid factory address'],
  [FACTORY, `${BUYER}\n`, HASH, 'invalid eoa address'],
  [FACTORY, BUYER, HASH.slice(0, -1), 'invalid initCodeHash'],
  [FACTORY, BUYER, '0x', 'invalid initCodeHash'],
])('of %s, %s and %s nobody makes a deposit', (factory, eoa, hash, fault) => {
  expect(() => forwarderDepositAddress(factory, eoa, hash)).toThrow(fault);
});
