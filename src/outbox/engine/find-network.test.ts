import { expect, test } from 'vitest';
import { isOnline } from '../../core/connectivity.ts';
import { hurry } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { findOutWhetherOnline } from './find-network.ts';

const world = startTestWorld();

test('the phone is offline when nobody answers, not when one chain is silent', async () => {
  const { evm } = world.services;
  const ask = async () => {
    await hurry(findOutWhetherOnline());
    return isOnline();
  };
  evm.chain(1).behave('silent');
  expect(await ask()).toBe(true);
  for (const chain of evm.chains) chain.behave('silent');
  expect(await ask()).toBe(false);
  evm.chain(10).behave('normal');
  expect(await ask()).toBe(true);
});
