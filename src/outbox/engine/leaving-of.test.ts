/*
 * Lays the changes of each case over one signed and sent EVM payment, passes the result to
 * leavingOf and compares the amounts that it takes from the balance. A result marked isLeft counts
 * as null here, so the table can't tell it from no result at all.
 */
import { expect, test } from 'vitest';
import { leavingOf } from './leaving-of.ts';
import type { Payment } from './payment.ts';
import { draftTo, owner } from './test-app.ts';

const SIGNED = [{ txid: 'ab', raw: '', slots: ['4'], feeBase: '7' }];
const USDC = 'usdc';
const times = { attempts: 0, queuedAt: 1 };

/**
 * The later spread wins, so a case can replace any default, and `signed: undefined` overwrites the
 * signatures instead of leaving them in place.
 */
const payment = (changes: object): Payment =>
  ({
    ...draftTo(`0x${'ab'.repeat(20)}`),
    ...{ id: 'so1', kind: 'intent', family: 'evm', status: 'sent', signed: SIGNED, ...times },
    ...changes,
  }) as Payment;

/**
 * The default fee equals that of SIGNED, so a case names a fee only where another signature sets
 * it.
 */
const coin = (amountBase: string, feeBase = '7') => ({ key: 'native-1', amountBase, feeBase });
const token = { key: USDC, amountBase: '50' };

test.each<[string, object, object[] | null]>([
  ['a payment', {}, [coin('1000')]],
  ["a payment that isn't signed yet", { signed: undefined, status: 'queued' }, null],
  [
    'a hand-off',
    { ...SIGNED[0], kind: 'hard', status: 'queued', signed: undefined },
    [coin('1000')],
  ],
  ['a payment that the user discarded', { status: 'dropped' }, null],
  ["a payment that can't land any more", { status: 'parked', end: 'dead' }, null],
  ['a reverted payment costs only its fee', { status: 'parked', end: 'failed' }, [coin('0')]],
  ['a payment to the own address costs only its fee', { to: owner.address }, [coin('0')]],
  [
    'a trade takes the amounts that its caller names',
    { isCall: true, takes: [token, { key: 'native-1', amountBase: '3' }] },
    [{ ...token, feeBase: '0' }, coin('3')],
  ],
  [
    'the higher fee of two signatures counts',
    { signed: [...SIGNED, { ...SIGNED[0], feeBase: '12' }] },
    [coin('1000', '12')],
  ],
])('the amounts subtracted from the balance: %s', (_, changes, takes) => {
  const leaving = leavingOf(payment(changes));
  expect(leaving && !leaving.isLeft ? leaving.takes : null).toEqual(takes);
});
