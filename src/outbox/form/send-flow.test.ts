/*
 * Drives the send flow from the form through building, approval and sending to its end, and checks
 * whether the payment is sent, queued, refused or handed back to the form. `pay` and `close` are
 * mocks, but the outbox is the real one, so a test can tell a queued payment from a sent one. A
 * new flow is opened before each test. The network state and the outbox are shared by the tests
 * and are set back after each.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { isOnline, recordNetSuccess, recordSweepFailure } from '../../core/connectivity.ts';
import { replaceHttpClient } from '../../platform/http.ts';
import { createPhone } from '../../platform/vault/test-phone.ts';
import { toast } from '../../ui/toast.tsx';
import { clearOutbox, getOutbox, hydrateOutbox, hydrateTombstones } from '../engine/outbox.ts';
import type { PayNow, PayOptions, SendOutcome } from '../engine/payment.ts';
import { openPaySession } from '../engine/session.ts';
import { draftTo } from '../engine/test-app.ts';
import { createSendFlow, type ReadyPayment } from './send-flow.ts';

// Vitest moves this call above the imports, so the send flow gets the mocked toast as well.
vi.mock('../../ui/toast.tsx', () => ({ toast: vi.fn() }));

const SENT: SendOutcome = { kind: 'sent', hash: '0x1', link: 'https://x/1' };
const close = vi.fn();
const pay = vi.fn<PayNow>();
let flow: ReturnType<typeof createSendFlow>;

/**
 * How many failures make the phone count as offline is decided elsewhere, so they are recorded
 * until `isOnline` turns false.
 */
function loseNetwork(): void {
  while (isOnline()) recordSweepFailure(2, false);
}

/** A payment with a certain amount, by which the test recognises it. */
const readyPayment = (amountBase = '1', options?: PayOptions): ReadyPayment => ({
  draft: draftTo(`0x${'ab'.repeat(20)}`, { amountBase }),
  subject: { kind: 'evm-msg', message: amountBase },
  reviewed: 'fee',
  ...(options && { options }),
});

/**
 * If the review was refused, the error contains the step with its reason, which a failing test
 * then shows.
 */
function openRequest() {
  const step = flow.get();
  if (step.kind !== 'approval') throw new Error(`no request but ${JSON.stringify(step)}`);
  return step.request;
}

/**
 * `onDecide` returns nothing to wait for, so the step is polled until the sending is over.
 */
async function approve(payment = readyPayment()): Promise<void> {
  await flow.review(async () => payment);
  openRequest().onDecide(true, 'soft');
  await vi.waitFor(() => expect(flow.get().kind).not.toBe('sending'));
}

/** The current step, or the outcome if the flow has ended. */
const reached = () => {
  const step = flow.get();
  return step.kind === 'ended' ? step.end.kind : step.kind;
};

beforeAll(() => {
  hydrateOutbox(null);
  hydrateTombstones(null);
  const { core } = createPhone().start();
  openPaySession({ sessionToken: 'open', walletCore: core, saved: async () => true });
});
beforeEach(() => {
  // Requests fail by default. A test that needs a reachable network puts in a client of its own.
  replaceHttpClient(async () => {
    throw new Error('no network');
  });
  pay.mockReset().mockResolvedValue(SENT);
  flow = createSendFlow(close, pay);
  flow.open();
});
afterEach(() => {
  // Without this, a phone that a test took offline would still be offline in the next one.
  recordNetSuccess();
  clearOutbox();
  close.mockClear();
});

test('only the newest review of an unchanged form opens the approval sheet', async () => {
  // The test collects the resolvers, so it decides in which order the reviews finish.
  const finish: ((payment: ReadyPayment) => void)[] = [];
  const reviewSlowly = () => flow.review(() => new Promise((resolve) => finish.push(resolve)));
  const reviews = [reviewSlowly(), reviewSlowly()];
  // The first review finishes after the second has begun. Its payment is dropped, and the flow
  // goes on building.
  finish[0]?.(readyPayment('1'));
  await reviews[0];
  expect(flow.get()).toEqual({ kind: 'building' });
  finish[1]?.(readyPayment('2'));
  await reviews[1];
  expect(openRequest()).toMatchObject({ message: '2', deferred: false });

  const edited = reviewSlowly();
  // The edit makes the running review out of date, so its payment must not open a sheet for a form
  // that has changed since.
  flow.edit();
  finish[2]?.(readyPayment('3'));
  await edited;
  expect(flow.get()).toEqual({ kind: 'edit' });
});

test('an error stays in the form until the next edit; after a rejected approval the form is as before', async () => {
  await flow.review(() => Promise.reject(new Error('too much')));
  expect(flow.get()).toEqual({ kind: 'refused', reason: 'too much' });
  flow.edit();
  expect(flow.get()).toEqual({ kind: 'edit' });

  await flow.review(async () => readyPayment());
  openRequest().onDecide(false, 'soft');
  expect(flow.get()).toEqual({ kind: 'edit' });
  expect(pay).not.toHaveBeenCalled();
  expect(close).not.toHaveBeenCalled();
});

test('a payment is sent or queued depending on the network at the moment of approval', async () => {
  await flow.review(async () => readyPayment());
  expect(openRequest().deferred).toBe(false);
  // The sheet was opened online and announced no delay. The network is lost before the approval,
  // and that moment counts: the payment is queued and `pay` isn't called.
  loseNetwork();
  openRequest().onDecide(true, 'soft');
  await vi.waitFor(() => expect(close).toHaveBeenCalledOnce());
  expect(getOutbox()).toMatchObject([{ amountBase: '1', status: 'queued' }]);
  expect(pay).not.toHaveBeenCalled();

  const other = readyPayment('2');
  await flow.review(async () => other);
  expect(openRequest().deferred).toBe(true);
  recordNetSuccess();
  openRequest().onDecide(true, 'soft');
  // A late refusal from the form must not replace the step while a payment is on its way.
  flow.refuse('no quote for MAX');
  expect(reached()).toBe('sending');
  await vi.waitFor(() => expect(reached()).toBe('sent'));
  expect(pay).toHaveBeenCalledExactlyOnceWith(other.draft, { reviewed: 'fee' });
  // The one entry is the first payment. The second was sent although its sheet had announced a
  // delay.
  expect(getOutbox()).toHaveLength(1);
});

test.each([
  ['account-tx', 'online', false],
  ['account-tx', 'offline', true],
  ['evm-msg', 'online', true],
] as const)('%s, phone %s: the sheet mentions a hand-off: %s', async (kind, network, isOffered) => {
  if (network === 'offline') loseNetwork();
  const texts = { symbol: 'XRP', amount: '1', fee: '1', to: 'r', message: '' };
  await flow.review(async () => ({ ...readyPayment(), subject: { ...texts, kind } }));
  const { hard, hardBlockedReason } = openRequest();
  // Either an offered hand-off or a reason why it is blocked counts as a mention.
  expect(!!(hard ?? hardBlockedReason)).toBe(isOffered);
});

test('a payment that the queue refuses stays in the form, which remains open', async () => {
  loseNetwork();
  await approve();
  // The same payment is approved again while the first is still queued. The queue doesn't take it,
  // so `close` isn't called a second time.
  await approve();
  expect(close).toHaveBeenCalledOnce();
  expect(flow.get()).toEqual({ kind: 'edit' });
  expect(getOutbox()).toHaveLength(1);
});

test.each<PayOptions>([{ purpose: 'etransfer:1' }, { sign: vi.fn() }])(
  'a payment with %o is never queued, as the queue would send only the plain draft',
  async (options) => {
    loseNetwork();
    pay.mockResolvedValue({ kind: 'unreached' });
    await flow.review(async () => readyPayment('1', options));
    // Even offline the sheet announces no delay. The approval goes to `pay`, and when that reaches
    // nobody, the form comes back with nothing queued.
    expect(openRequest().deferred).toBe(false);
    openRequest().onDecide(true, 'soft');
    await vi.waitFor(() => expect(reached()).toBe('edit'));
    expect(pay).toHaveBeenCalledWith(expect.anything(), { ...options, reviewed: 'fee' });
    expect(getOutbox()).toEqual([]);
    expect(close).not.toHaveBeenCalled();
  },
);

test.each<[SendOutcome | Error, string, boolean]>([
  [SENT, 'sent', false],
  [{ ...SENT, kind: 'unanswered' }, 'unanswered', false],
  [{ ...SENT, kind: 'failed' }, 'failed', false],
  [{ kind: 'changed', reason: 'dearer' }, 'edit', false],
  [{ kind: 'unreached' }, 'edit', false],
  [new Error('refused'), 'not-sent', false],
  // The phone goes offline while it sends. Only a payment that was never signed may be queued.
  [{ kind: 'unreached' }, 'edit', true],
  [{ kind: 'changed', reason: 'dearer' }, 'edit', true],
  [{ ...SENT, kind: 'unanswered' }, 'unanswered', true],
  [new Error('refused'), 'not-sent', true],
])('after %o the step is "%s" (network lost: %s)', async (outcome, kind, isLost) => {
  // With a client that answers, the phone stays online, so an unreached payment goes back to the
  // form and not into the queue.
  if (!isLost) replaceHttpClient(async () => Response.json({ id: 1, result: '0x1' }));
  pay.mockImplementation(async () => {
    // The network goes only once `pay` is running, so the flow has already chosen to send and has
    // to decide again by the outcome.
    if (isLost) loseNetwork();
    if (outcome instanceof Error) throw outcome;
    return outcome;
  });
  await approve();
  expect(reached()).toBe(kind);
  // An unanswered payment may have arrived, and queueing it could pay twice. Errors have no `kind`
  // and are sorted out first.
  const isQueued = isLost && 'kind' in outcome && outcome.kind === 'unreached';
  expect(getOutbox()).toHaveLength(isQueued ? 1 : 0);
  expect(close).toHaveBeenCalledTimes(isQueued ? 1 : 0);
});

test.each<SendOutcome | Error>([
  { kind: 'changed', reason: 'Dearer.' },
  { kind: 'unreached' },
  new Error('Too little.'),
])('a stuck payment may still go through if a higher fee fails: %o', async (outcome) => {
  pay.mockImplementation(async () => {
    if (outcome instanceof Error) throw outcome;
    return outcome;
  });
  // The payment `so1` is already out and can still land even if its replacement fails, so the
  // toast has to say so.
  await approve(readyPayment('1', { raisesFeeOf: 'so1' }));
  expect(toast).toHaveBeenLastCalledWith(
    expect.stringMatching(/^It may still go through/),
    'error',
  );
});

test('a form that the user has left does not close the next screen', async () => {
  loseNetwork();
  const leave = flow.open();
  await flow.review(async () => readyPayment());
  openRequest().onDecide(true, 'soft');
  // The user leaves right after the approval, before the payment is in the queue. It is still
  // queued, but `close` would now hit whatever screen came next.
  leave();
  await vi.waitFor(() => expect(getOutbox()).toHaveLength(1));
  await vi.waitFor(() => expect(flow.get().kind).toBe('edit'));
  expect(close).not.toHaveBeenCalled();
});
