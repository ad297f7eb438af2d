/*
 * Lets an explorer fail every request and checks that `checkValues` then speaks of transactions
 * that were not shown, not of a wrong value.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { BITCOIN_COINS } from '../../../chains/utxo/utxo-coin-for.ts';
import { replaceHttpClient } from '../../../platform/http.ts';
import { hurry, stopTime } from '../../../wallet/test-time.ts';
import { checkValues } from './check-values.ts';

beforeAll(stopTime);
afterAll(() => void vi.useRealTimers());

/**
 * With 30 outputs, a check that went on after the first failure would far exceed the allowed
 * number of requests.
 */
const OUTPUTS = Array.from({ length: 30 }, (_, vout) => ({
  txid: String(vout).padStart(64, '0'),
  ...{ vout, value: 5 },
}));

// The last number is the most requests allowed: the limit leaves room for one more try, a 404 for
// none.
test.each([
  ['has reached its hourly limit', 429, 2],
  ['does not know the transactions', 404, 1],
])('an explorer that %s is not called a liar', async (_, status, most) => {
  let requests = 0;
  replaceHttpClient(async () => {
    requests += 1;
    return Response.json({ error: 'Limits reached.' }, { status });
  });
  const check = hurry(checkValues(BITCOIN_COINS.dogecoin, OUTPUTS));
  await expect(check).rejects.toThrow('did not show the transactions');
  // Further requests would only prolong the wait.
  expect(requests).toBeLessThanOrEqual(most);
});
