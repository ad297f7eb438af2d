import { expect, test } from 'vitest';
import { burnsToJson, forgetBurn, getBurns, hydrateBurns, noteBurn } from './burns.ts';

const burn = { purpose: 'bridge:1', address: '0xab', amountBase: '100' };

test('a burn keeps every signature until it is claimed, also after a restart', () => {
  noteBurn({ ...burn, hash: '0x01' });
  noteBurn({ ...burn, purpose: 'bridge:2', hash: '0x03' });
  noteBurn({ ...burn, hash: '0x02' });
  const saved = burnsToJson();
  hydrateBurns('[]');
  hydrateBurns(saved.replace('"0x03"', '3'));
  expect(getBurns()).toEqual([{ ...burn, hashes: ['0x01', '0x02'] }]);
  forgetBurn(burn.purpose);
  expect(getBurns()).toEqual([]);
});
