/*
 * Checks how the pay service's answers become payment rows, and how its refusals become a text for
 * the user.
 */
import { expect, test } from 'vitest';
import { explainRefusal, parseTransactions } from './payments.ts';

test('rows of older and newer forms are read, and rows that are no payments are dropped', () => {
  // The third row has an amount but neither id nor date, so it is dropped like null.
  const rows = [
    { transaction_id: 7, creation_date: 'May', fiat: 12.5, crypto: 'BTC', resource: 'link' },
    { date: '\u202eJune', amount: 0.0000005, status: 'C' },
    { amount: 3 },
    null,
  ];
  // The text direction mark before June is gone, and the tiny amount is written out instead of as
  // 5e-7.
  const expected = [
    { id: '7', date: 'May', amount: '12.5', crypto: 'BTC', status: '', type: 'link' },
    { id: '', date: 'June', amount: '0.0000005', crypto: '', status: 'C', type: 'payment' },
  ];
  expect(parseTransactions({ response: { transactions: rows } })).toEqual(expected);
  expect(parseTransactions({ data: rows })).toEqual(expected);
  expect([null, { response: 'none' }, { rows: 5 }].flatMap(parseTransactions)).toEqual([]);
});

// An error text of the service is passed on, except that security errors become the request to
// sign in.
test.each([
  ['{"response":{"error":"Security error: please sign in"}}', 'Login to your pay account first.'],
  ['{"response":"Security Error"}', 'Login to your pay account first.'],
  ['{"success":false,"response":{"error":"Too many requests"}}', 'Too many requests'],
  ['{"response":"Closed on Sundays"}', 'Closed on Sundays'],
  ['{"success":false}', 'Pay is unreachable right now.'],
  ['Timed out reaching Pay.', 'Timed out reaching Pay.'],
  ['', 'Pay is unreachable right now.'],
])('the refusal %j is explained as %j', (text, told) => expect(explainRefusal(text)).toBe(told));
