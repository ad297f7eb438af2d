/*
 * Checks how the app judges its own connection, by letting simulated chains fall silent and by
 * counting requests through a replaced HTTP client. One answering host is enough to be online, and
 * a probe that fails must not set off the next probe.
 */
import { expect, test, vi } from 'vitest';
import { isOnline, reportSilence } from '../../core/connectivity.ts';
import { replaceHttpClient } from '../../platform/http.ts';
import { hurry } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { findOutWhetherOnline, watchNetwork } from './find-network.ts';

const world = startTestWorld();

test('the phone is offline when no host answers, not when a single chain is silent', async () => {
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

test('a single dead host is asked once, not again and again', async () => {
  let asked = 0;
  replaceHttpClient(async (url) => {
    asked += 1;
    const isDead = url.includes('evm-1-1');
    // The dead host fails only after the others have answered.
    await new Promise((resolve) => setTimeout(resolve, isDead ? 10 : 0));
    if (isDead) throw new TypeError('Failed to fetch');
    return new Response('{}');
  });
  const stop = watchNetwork();
  reportSilence();
  const once = asked;
  // The dead host fails after 10 ms, well within these 200 ms, so a new round caused by its
  // failure would raise the count. The timer of `watchNetwork` can't raise it, as it first fires
  // after 3000 ms.
  await vi.advanceTimersByTimeAsync(200);
  stop();
  expect(asked).toBe(once);
});
