/*
 * Runs actions against a scripted service and checks what is sent and which problem is shown.
 * `start` feeds prepared answers to `createPayActions` in order and ends confirmations with
 * prepared outcomes, while `asked` records each body sent, repeats included. The last table checks
 * separately which addresses `parseStepup` accepts for a confirmation.
 */
import { expect, test } from 'vitest';
import { settings } from '../../settings.ts';
import { createPayActions, type PayRequest, type StepUpOutcome } from './pay-action.ts';
import { parseStepup } from './step-up.ts';
import { buildUnlinkAddressBody } from './wallet-requests.ts';

const OK = '{"success":true}';
const stepUpAt = (url: string) =>
  JSON.stringify({ response: { stepup_required: true, stepup_url: url } });
const STEP_UP = stepUpAt(`${settings.accountsOrigin}/step-up`);

/** Starts actions with these answers of the service, and with these outcomes of the confirmations. */
function start(answers: readonly string[], outcomes: readonly StepUpOutcome[] = []) {
  // Copied because answers are used up by `shift`. Once they run out the service answers with an
  // empty refusal, which ends the action with the problem kind "other".
  const left = [...answers];
  const asked: string[] = [];
  const actions = createPayActions(async (body) => {
    asked.push(body);
    const text = left.shift() ?? '';
    return { ok: text === OK, text };
  });
  const ends = [...outcomes];
  // An outcome is taken only while a confirmation is open. With none left the confirmation stays
  // open, which the test of a dropped action relies on.
  actions.subscribe(() => {
    const { stepUp } = actions.get();
    const outcome = stepUp && ends.shift();
    if (outcome) stepUp.end(outcome);
  });
  return { actions, asked };
}

const askOnce = (request: PayRequest) => request('push').then(() => {});

test('a confirmed request is sent again, at most twice for one action', async () => {
  const { actions, asked } = start([STEP_UP, OK, STEP_UP, STEP_UP], ['confirmed', 'confirmed']);
  await actions.run(async (request) => {
    await request('share');
    await request('read');
  });
  // "share" is refused, confirmed and accepted on its second try. "read" uses up the second
  // confirmation, and its repeat is refused again. The limit of two counts for the whole action,
  // so no third confirmation opens and the refusal becomes a problem.
  expect(asked).toEqual(['share', 'share', 'read', 'read']);
  expect(actions.get()).toMatchObject({ isRunning: false, stepUp: null, problemKind: 'other' });
  expect(actions.get().problem).toContain("Couldn't reach Pay.");
});

// The last two answers carry no confirmation address, so their outcome is never used and the
// answer's text alone decides the kind.
test.each<[string, string, StepUpOutcome, string, string]>([
  ['a cancelled confirmation', STEP_UP, 'cancelled', 'Not confirmed.', 'unconfirmed'],
  ['an abandoned confirmation', STEP_UP, 'left', 'Confirm with 2FA', 'unconfirmed'],
  ['a lost session', '{"error":"Security Error"}', 'left', 'Your Pay session expired', 'expired'],
  ['no network', 'Timed out reaching Pay.', 'left', "Couldn't reach Pay.", 'other'],
])('%s ends the action with an error text', async (_, answer, outcome, text, kind) => {
  const { actions, asked } = start([answer], [outcome]);
  await actions.run(askOnce);
  expect(actions.get().problem).toContain(text);
  expect(actions.get().problemKind).toBe(kind);
  expect(asked).toHaveLength(1);
  actions.drop();
  expect(actions.get().problem).toBeNull();
});

test('an unconfirmed withdrawal doesn’t sound as if the wallet was withdrawn', async () => {
  const { actions } = start([STEP_UP], ['cancelled']);
  await actions.run((request) => request(buildUnlinkAddressBody('bitcoin', 'bc1')).then(() => {}));
  expect(actions.get().problem).toBe('Not confirmed. Nothing was changed.');
});

test('a dropped action shows no error, and the next one can begin', async () => {
  const { actions } = start([STEP_UP, OK]);
  const done: string[] = [];
  const first = actions.run(async (request) => void done.push(await request('push')));
  await Promise.resolve();
  // The request passes through several promises before the confirmation opens, so the test waits
  // for it. Dropping earlier would not cover an open confirmation.
  await expect.poll(() => actions.get().stepUp).not.toBeNull();
  actions.drop();
  await first;
  expect(actions.get().problem).toBeNull();
  await actions.run(async (request) => void done.push(await request('push')));
  expect(done).toEqual([OK]);
});

test('an action that is dropped between two requests asks no more', async () => {
  const { actions, asked } = start([OK]);
  await actions.run(async (request) => {
    // The signal is aborted before the request begins, so it rejects before `isAsking` is set or
    // anything is sent.
    actions.drop();
    await request('push');
  });
  expect(asked).toEqual([]);
  expect(actions.get().isAsking).toBe(false);
});

// The second address starts with the accounts origin but belongs to another host, so comparing
// prefixes would not be enough.
test.each([
  [`${settings.payOrigin}/step-up`, false],
  [`${settings.accountsOrigin}.evil.test/`, false],
  ['javascript:alert(1)', false],
  [`${settings.accountsOrigin}/step-up?id=1`, true],
])('the second factor may be asked for at %s: %s', (url, isGood) => {
  expect(parseStepup(stepUpAt(url))).toBe(isGood ? url : null);
});
