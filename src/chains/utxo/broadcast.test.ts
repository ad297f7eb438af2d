import { expect, test } from 'vitest';
import { HttpError } from '../../core/http.ts';
import { LedgerError } from '../ledger-error.ts';
import { HALF_REFUSED, offerInTurn } from './broadcast.ts';

const refuse = (status: number, body: string) => () => Promise.reject(new HttpError(status, body));
const vanish = () => Promise.reject(new TypeError('Failed to fetch'));
const LONG = `mandatory-script-verify-flag-failed (${'so it went '.repeat(20)})`;

test.each([
  [`sendrawtransaction RPC error: ${JSON.stringify({ code: -26, message: LONG })}`, LONG],
  [
    '{"error":"Error validating transaction: \\"dust\\"."}',
    'Error validating transaction: "dust".',
  ],
  ['{"data":null,"context":{"code":400,"error":"Invalid transaction"}}', 'Invalid transaction'],
  ['txn-mempool-conflict', 'txn-mempool-conflict'],
])('a refusal contains the node’s whole message, and nothing else: %s', async (body, words) => {
  const told = offerInTurn('beef', vanish, refuse(400, body), refuse(503, 'busy'), vanish);
  await expect(told).rejects.toEqual(new LedgerError(HALF_REFUSED, words));
});

test('an error from a server in front of the node isn’t a refusal', async () => {
  const told = offerInTurn(
    'beef',
    refuse(400, '<html>400 Bad Request</html>'),
    refuse(403, 'Forbidden'),
  );
  await expect(told).rejects.toThrow('HTTP 403');
});

test('if all providers have a rate limit, they are asked once more', async () => {
  const answers = [refuse(429, 'slow down'), refuse(429, 'slow down'), async () => 'id'];
  const offer = () => (answers.shift() ?? vanish)();
  expect(await offerInTurn('beef', offer, offer)).toBe('id');
});

test('a repeated broadcast starts with the next provider, because the first may not pass it on', async () => {
  const told: string[] = [];
  const offers = ['first', 'second'].map((name) => async () => {
    told.push(name);
    return name;
  });
  for (let round = 0; round < 5; round += 1) await offerInTurn('lost', ...offers);
  expect(told).toEqual(['first', 'first', 'second', 'second', 'first']);
});
