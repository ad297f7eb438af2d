/*
 * Guards against equal shares being mistaken for one another: same amount, asset and recipient,
 * yet each must be paid once.
 */
import { expect, test } from 'vitest';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { baseChain, claim, startSender } from '../etransfer/release/test-sender.ts';

const world = startTestWorld();

test('ten equal shares claimed at once to the same address lead to ten payments', async () => {
  const { services } = world;
  const sender = await startSender({ services, disk: { outbox: null, transfers: null } });
  const to = `0x${'7e'.repeat(20)}`;
  const usdc = baseChain(services).token('USDC');
  // The balance beforehand, so that the test measures only what the shares add.
  const held = usdc.balanceOf(to);
  // The sends differ only in their first argument.
  const shares = Array.from({ length: 10 }, (_, at) => sender.send(`${at}`, '2', 'usdc_base'));
  for (const token of shares) claim(services, token, to);

  expect(await hurry(sender.wake())).toMatchObject({ signed: 10, notes: [] });
  await passTime(3000);
  // 10 shares of 2 USDC, at 6 decimals.
  expect(usdc.balanceOf(to) - held).toBe(20_000_000n);
  const states = shares.map((token) => services.etransfers.find(token)?.status);
  // A single-element set means that all ten were delivered; a transfer that wasn't found would add
  // undefined.
  expect(new Set(states)).toEqual(new Set(['delivered']));
  sender.end();
});
