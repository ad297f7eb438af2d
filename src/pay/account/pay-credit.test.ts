/*
 * Checks the stored credit through its whole life: loading, ageing, forgetting, and answers from
 * both a numbered load and the hidden page. The store is shared by all tests here, so each begins
 * with a load for a new user, and `attempt` is compared with an earlier value instead of a fixed
 * number.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  ensurePayCredit,
  fmtCredit,
  forgetPayCredit,
  getPayCreditState,
  invalidatePayCredit,
  recordLivePayCredit,
  recordPayCredit,
} from './pay-credit.ts';
import { clearLinkage, getPayLinkage } from './pay-linkage.ts';

const balance = (credit_balance: number, ok = true) =>
  JSON.stringify({ success: ok, response: { ok, credit_balance } });

beforeEach(() => {
  vi.useFakeTimers();
  clearLinkage();
  // The random account keeps credit left by an earlier test from matching, so a new load starts
  // with no credit.
  ensurePayCredit('0xAB', `${Math.random()}`);
});

// Amounts are rounded to eight decimals first. The last one is a tiny negative number in floating
// point and must not show a minus sign.
test.each([
  [5, '5.00'],
  [100, '100.00'],
  [12.5, '12.50'],
  [1_234_567.891, '1,234,567.891'],
  [0.12345678, '0.12345678'],
  [0.000000001, '0.00'],
  [-1234.5, '-1,234.50'],
  [0.3 - 0.2 - 0.1, '0.00'],
])('a credit of %s is shown as %s', (amount, text) => expect(fmtCredit(amount)).toBe(text));

test('the credit is loaded once a minute, and at once for another user or after a pull to refresh', () => {
  const load = (address: string, email = 'ann') => {
    ensurePayCredit(address, email);
    return getPayCreditState().attempt;
  };
  const first = load('0xAB');
  recordPayCredit(first, true, balance(7));
  expect(load('0xab')).toBe(first);
  // Credit aged exactly 60 seconds is no longer fresh. The old amount stays visible during the
  // reload because the user is the same.
  vi.advanceTimersByTime(60_000);
  expect(load('0xab')).toBe(first + 1);
  expect(getPayCreditState()).toMatchObject({ status: 'loading', credit: 7 });
  // A late answer to the first load is ignored, since the attempt number has moved on.
  recordPayCredit(first, true, balance(9));
  expect(getPayCreditState().credit).toBe(7);
  recordPayCredit(first + 1, true, balance(8));
  invalidatePayCredit();
  expect(load('0xab')).toBe(first + 2);
  expect(load('0xab', 'bob')).toBe(first + 3);
  expect(getPayCreditState().credit).toBeNull();
});

test('the credit is forgotten with its user, but a running load continues', () => {
  ensurePayCredit('0xAB', 'ann');
  const { attempt } = getPayCreditState();
  // Forgetting changes nothing during a load, so the answer below is still stored. The second call
  // finds no load running and clears the credit.
  forgetPayCredit();
  recordPayCredit(attempt, true, balance(7));
  expect(getPayCreditState()).toMatchObject({ status: 'ok', credit: 7 });
  forgetPayCredit();
  expect(getPayCreditState()).toMatchObject({ status: 'idle', credit: null });
  ensurePayCredit('0xAB', 'ann');
  expect(getPayCreditState()).toMatchObject({ status: 'loading', attempt: attempt + 1 });
});

test('credit from the hidden page is shown at once, but only to its own user', () => {
  // This ends the load begun in the setup, so that forgetting really clears the user. The next
  // credit then belongs to nobody, and bob takes it over without a load. For ann it is another
  // user's, so she starts anew.
  recordLivePayCredit(balance(7));
  forgetPayCredit();
  recordLivePayCredit(balance(9));
  ensurePayCredit('0xAB', 'bob');
  expect(getPayCreditState()).toMatchObject({ status: 'ok', credit: 9 });
  ensurePayCredit('0xAB', 'ann');
  expect(getPayCreditState()).toMatchObject({ status: 'loading', credit: null });
});

// The number 1e999 parses to infinity, which is refused as a balance.
test.each([
  [true, balance(3), { status: 'ok', credit: 3, revivPoints: 0 }],
  [true, balance(3, false), { reason: 'server' }],
  [true, '{"response":{"ok":true,"credit_balance":1e999}}', { reason: 'server' }],
  [false, '{"response":{"error":"Security error: please sign in"}}', { reason: 'auth' }],
  [false, 'Timed out reaching Pay.', { reason: 'network' }],
])('reads a balance answer (without an error: %s): %s', (ok, text, expected) => {
  recordPayCredit(getPayCreditState().attempt, ok, text);
  expect(getPayCreditState()).toMatchObject(expected);
});

test('the hidden page reports wallets, credit and a lost session', () => {
  const wallets = { ok: true, w: 'dadu001', wa: { bitcoin: [{ a: 'BC1', p: 1 }] } };
  recordLivePayCredit(balance(3));
  recordLivePayCredit(JSON.stringify({ response: wallets }));
  // A page that is neither JSON nor a sign-in refusal is ignored, so the credit of 3 survives. The
  // wallets answer has no balance and leaves it alone too.
  recordLivePayCredit('<html>');
  expect(getPayLinkage()).toMatchObject({ pushedCoins: ['bitcoin'], pushedAddrs: { bc1: true } });
  expect(getPayCreditState()).toMatchObject({ status: 'ok', credit: 3 });
  recordLivePayCredit('SECURITY ERROR');
  expect(getPayCreditState()).toMatchObject({ status: 'unavailable', reason: 'auth' });
});
