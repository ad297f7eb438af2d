/*
 * Runs the same refusals through the quote and the swap request, since both must reject an answer
 * that lacks their required field and pass on the service's own text where there is one.
 */
import { beforeEach, expect, test } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { hurry, stopTime } from '../../wallet/test-time.ts';
import { buildJupiterSwap, quoteJupiter } from './client.ts';
import { WRAPPED_SOL_MINT } from './mints.ts';

beforeEach(stopTime);

const order = { inputMint: WRAPPED_SOL_MINT, outputMint: 'usdc', amount: '5' };

// The last row succeeds over HTTP but is empty, so each function falls back to its own text;
// "failed" is the part that both share.
test.each<[object, number, string]>([
  [{ code: 429, message: 'Too many requests' }, 429, 'Too many requests'],
  [{ code: 401, message: 'Unauthorized' }, 401, 'Unauthorized'],
  [{ error: 'Could not find any route', errorCode: 'NO_ROUTE' }, 400, 'Could not find any route'],
  [{}, 200, 'failed'],
])('the answer %j is rejected as a quote and as a swap', async (answer, status, text) => {
  replaceHttpClient(async () => Response.json(answer, { status }));
  await expect(hurry(quoteJupiter(order))).rejects.toThrow(text);
  await expect(hurry(buildJupiterSwap({}, 'me', null))).rejects.toThrow(text);
});
