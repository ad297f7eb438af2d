/*
 * Checks both directions of the talk with the pay service: the form-encoded bodies that are sent,
 * and the reading of answers that may be incomplete or wrongly typed. The request cases look for a
 * part of the body, the answer cases compare the parsed result. Nothing is sent, because builders
 * and parsers are called directly.
 */
import { expect, test } from 'vitest';
import {
  parseEtransferCompletions,
  parseEtransferCreate,
  parseEtransferList,
  parseEtransferPrefs,
} from './answers.ts';
import { buildEtransferAction, buildEtransferCreate, buildEtransferPrefsSet } from './requests.ts';

/**
 * The spaces are deliberate: the first case expects `amount=1.5`, so the builder has to trim.
 */
const ORDER = { amount: ' 1.5 ', asset: 'usdc_base' };

// Each row holds a name, a body and a part that the body must contain. The memo parts start with
// `=` and end with `&`, so they fix the exact length. 190 letters and an emoji make 192 UTF-16
// units; a cut at 191 would split the emoji, so 190 remain.
test.each<[string, string, string]>([
  [
    'a transfer with only the required fields',
    buildEtransferCreate(ORDER),
    'function=etransfer-create&amount=1.5&asset=usdc_base&expiry=7d&mode=intent',
  ],
  [
    'an e-mail address',
    buildEtransferCreate({ ...ORDER, email: ' ann@example.com ' }),
    'ann%40example.com',
  ],
  ['an empty e-mail address', buildEtransferCreate({ ...ORDER, email: ' ' }), 'create&amount'],
  [
    'a memo that is too long',
    buildEtransferCreate({ ...ORDER, memo: 'm'.repeat(200) }),
    `=${'m'.repeat(191)}&`,
  ],
  // Half of a surrogate pair can't be sent.
  [
    'a memo that would be cut inside an emoji',
    buildEtransferCreate({ ...ORDER, memo: `${'m'.repeat(190)}😀` }),
    `=${'m'.repeat(190)}&`,
  ],
  ['a setting', buildEtransferPrefsSet(false), 'function=etransfer-prefs-set&visible=0'],
  ['an action', buildEtransferAction('etransfer-cancel', ''), 'function=etransfer-cancel&token='],
])('%s is encoded correctly in a request', (_, body, part) => {
  expect(body).toContain(part);
});

test('only a direct transfer has a destination', () => {
  const write = (mode: 'direct' | 'code') =>
    buildEtransferCreate({ ...ORDER, mode, destination: '0x1' }).includes('destination=0x1');
  expect([write('direct'), write('code')]).toEqual([true, false]);
});

// The last row has a token and a reference, but `success` is 0, so they don't count. Its response
// has no `error` either, which leaves the general text.
test.each<[string, unknown, string]>([
  ['an answer that isn’t JSON', null, 'Could not create the transfer.'],
  [
    'a refusal with a reason',
    { success: false, response: { error: 'No such asset.' } },
    'No such asset.',
  ],
  ['a refusal with an error number', { success: false, response: { error: 7 } }, '7'],
  ['a refusal as plain text', { success: false, response: 'Sign in first.' }, 'Sign in first.'],
  [
    'an incomplete answer',
    { success: true, response: { token: 'st_1' } },
    'Could not create the transfer.',
  ],
  [
    'an answer without success',
    { success: 0, response: { token: 'st_1', ref: 'r' } },
    'Could not create the transfer.',
  ],
])('%s creates no transfer, and the user sees the reason', (_, answer, error) => {
  expect(parseEtransferCreate(answer)).toEqual({ ok: false, error });
});

// 1e-7 would keep its exponent with `String()`, and an object whose `toString` is null would make
// `String()` throw. The first must become plain digits, the second an empty text.
test('amounts become plain decimal text, whether they arrive as text or number', () => {
  const response = [
    { claim_token: 'st_1', amount: 1e-7, asset: { toString: null } },
    null,
    { amount: '20.00000000' },
  ];
  expect(parseEtransferList({ success: true, response })).toMatchObject([
    { claim_token: 'st_1', amount: '0.0000001', asset: '', release_hash: '' },
    { amount: '20.00000000' },
  ]);
  expect(parseEtransferList({ success: false, response })).toEqual([]);
});

// `usd` arrives as the text '20' and isn't converted, whereas the number 20 in `amount` becomes
// text. The missing `spent_today_usd` is NaN too, not 0.
test('claims without a reference are dropped, and values that aren’t numbers stay unknown', () => {
  const completions = [{ ref: 'r', amount: 20, usd: '20' }, { amount: 1 }, 'claim'];
  const parsed = parseEtransferCompletions({ success: true, response: { completions } });
  expect(parsed).toMatchObject({
    ok: true,
    value: {
      completions: [{ ref: 'r', amount: '20', usd: Number.NaN, claim_mac: '' }],
      spent_today_usd: Number.NaN,
    },
  });
});

// 0 is falsy, so the parser may refuse only a missing or null `visible`.
test('a hidden wallet is a valid setting', () => {
  const response = { visible: 0, wallets: [] };
  expect(parseEtransferPrefs({ success: true, response })).toMatchObject({ ok: true });
});
