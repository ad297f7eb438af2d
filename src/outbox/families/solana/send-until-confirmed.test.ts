/*
 * Checks how `sendUntilConfirmed` copes with unhelpful nodes and a jumping clock. Each test
 * replaces the HTTP client with one that tells payments from status requests by the method name in
 * the body, while stopped time lets half a minute of rounds pass quickly.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { replaceHttpClient } from '../../../platform/http.ts';
import { settings } from '../../../settings.ts';
import { hurry, passTime, stopTime } from '../../../wallet/test-time.ts';
import { sendUntilConfirmed } from './send-until-confirmed.ts';

beforeAll(stopTime);
afterAll(() => void vi.useRealTimers());

test('a node that accepts payments but passes none on delays no payment', async () => {
  let status: object | null = null;
  replaceHttpClient(async (url, init) => {
    const isPayment = String(init?.body).includes('sendTransaction');
    // A payment lands only if a node other than the first one gets it, so the rounds must not stay
    // with one node.
    if (isPayment && url !== settings.solanaRpc[0]) {
      status = { err: null, confirmationStatus: 'confirmed' };
    }
    return Response.json({ result: isPayment ? 'id' : { value: [status] } });
  });
  await expect(hurry(sendUntilConfirmed(new Uint8Array(3), 'id'))).resolves.toBeUndefined();
});

test("a payment that a node may have taken isn't given up when all nodes refuse it afterwards", async () => {
  let requests = 0;
  replaceHttpClient(async (_, init) => {
    if (!String(init?.body).includes('sendTransaction')) {
      // Only sends are counted here, so the status turns to confirmed from the fourth send on.
      const isLanded = requests > 3;
      const status = isLanded ? { err: null, confirmationStatus: 'confirmed' } : null;
      return Response.json({ result: { value: [status] } });
    }
    requests += 1;
    // A broken connection leaves open whether the node kept the payment. From then on
    // "insufficient funds" proves nothing, as the first copy may have spent the money.
    if (requests === 1) throw new Error('the connection broke off');
    return Response.json({ error: { code: -32002, message: 'insufficient funds' } });
  });
  await expect(hurry(sendUntilConfirmed(new Uint8Array(3), 'id'))).resolves.toBeUndefined();
});

test('the wait for a payment that never lands sends few requests, and ends even if the clock is set back', async () => {
  let requests = 0;
  replaceHttpClient(async (_, init) => {
    requests += 1;
    const isPayment = String(init?.body).includes('sendTransaction');
    return Response.json({ result: isPayment ? 'id' : { value: [null] } });
  });
  const sending = sendUntilConfirmed(new Uint8Array(3), 'id');
  await passTime(5000);
  // A deadline taken from the plain clock would now be an hour further away.
  vi.setSystemTime(Date.now() - 60 * 60_000);
  const before = Date.now();
  await hurry(sending);
  expect(Date.now() - before).toBeLessThan(45_000);
  // Two requests a second for the whole time would be more than 80.
  expect(requests).toBeLessThan(70);
});
