/*
 * Drives the send flow without a screen: a test hands it a finished or failing review, decides on
 * the approval request as the sheet would, and looks at the step, the outbox and the calls of
 * close. Connectivity is the real module, switched by recording failures and successes, since the
 * flow asks it both when it builds the request and when the user decides. Each test gets a new,
 * opened flow, but the outbox, the connectivity and the close mock are shared and have to be
 * reset.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { isOnline, recordNetSuccess, recordSweepFailure } from '../../../core/connectivity.ts';
import {
  clearOutbox,
  getOutbox,
  hydrateOutbox,
  hydrateTombstones,
} from '../../../outbox/outbox.ts';
import { draftTo } from '../../../outbox/test-app.ts';
import { createSendFlow, type ReviewedSend, type SendOutcome } from './send-flow.ts';

const SENT: SendOutcome = { kind: 'sent', hash: '0x1' };
const close = vi.fn();
let flow: ReturnType<typeof createSendFlow>;

/**
 * Records failures until the phone counts as offline, so no test depends on how many that takes.
 */
function loseNetwork(): void {
  while (isOnline()) recordSweepFailure(2, false);
}

/** A send that is recognised by its amount. */
const readySend = (amountBase = '1', sendNow = vi.fn(async (): Promise<SendOutcome> => SENT)) => ({
  draft: draftTo(`0x${'ab'.repeat(20)}`, { amountBase }),
  subject: { kind: 'evm-msg', message: amountBase } as const,
  sendNow,
});

/**
 * Throws with the step it found, so that a refused review shows its reason in the test's output.
 */
function openRequest() {
  const step = flow.get();
  if (step.kind !== 'approval') throw new Error(`no request but ${JSON.stringify(step)}`);
  return step.request;
}

async function approve(send: ReviewedSend): Promise<void> {
  await flow.review(async () => send);
  openRequest().onDecide(true, 'soft');
  // onDecide returns no promise to wait for. But it sets "sending" before it returns, so this
  // can't pass on the step from before the decision.
  await vi.waitFor(() => expect(flow.get().kind).not.toBe('sending'));
}

beforeAll(() => {
  hydrateOutbox(null);
  hydrateTombstones(null);
});
beforeEach(() => {
  // The flow closes the screen only while its form is open, so without open() no test would see a
  // call of close.
  flow = createSendFlow(close);
  flow.open();
});
afterEach(() => {
  recordNetSuccess();
  clearOutbox();
  close.mockClear();
});

// A review's result is used only if the step is still the very object which that review has set.
// The second review replaces it with an equal but different one, so the first result is dropped
// although the step looks the same.
test('only the newest review of an unchanged form gets to the sheet', async () => {
  const finish: ((send: ReviewedSend) => void)[] = [];
  const reviewSlowly = () => flow.review(() => new Promise((resolve) => finish.push(resolve)));
  const reviews = [reviewSlowly(), reviewSlowly()];
  finish[0]?.(readySend('1'));
  await reviews[0];
  expect(flow.get()).toEqual({ kind: 'building' });
  finish[1]?.(readySend('2'));
  await reviews[1];
  expect(openRequest()).toMatchObject({ message: '2', deferred: false });

  const edited = reviewSlowly();
  // The edit takes the building step away, so the third review finds nothing of its own to replace
  // when it finishes.
  flow.edit();
  finish[2]?.(readySend('3'));
  await edited;
  expect(flow.get()).toEqual({ kind: 'edit' });
});

test('a refusal stays with the form until the next edit, a rejection leaves nothing', async () => {
  await flow.review(() => Promise.reject(new Error('too much')));
  expect(flow.get()).toEqual({ kind: 'refused', reason: 'too much' });
  flow.edit();
  expect(flow.get()).toEqual({ kind: 'edit' });

  const send = readySend();
  await flow.review(async () => send);
  openRequest().onDecide(false, 'soft');
  expect(flow.get()).toEqual({ kind: 'edit' });
  expect(send.sendNow).not.toHaveBeenCalled();
  expect(close).not.toHaveBeenCalled();
});

test('the network at the decision counts, whatever the sheet said', async () => {
  const send = readySend();
  await flow.review(async () => send);
  expect(openRequest().deferred).toBe(false);
  // The request still says that it isn't deferred, yet the approval must queue the draft: the flow
  // asks for the network again at the decision.
  loseNetwork();
  openRequest().onDecide(true, 'soft');
  await vi.waitFor(() => expect(close).toHaveBeenCalledOnce());
  expect(getOutbox()).toMatchObject([{ amountBase: '1', status: 'queued' }]);
  expect(send.sendNow).not.toHaveBeenCalled();

  const other = readySend('2');
  await flow.review(async () => other);
  expect(openRequest().deferred).toBe(true);
  recordNetSuccess();
  openRequest().onDecide(true, 'soft');
  await vi.waitFor(() => expect(flow.get()).toEqual(SENT));
  // Still only the first payment: the second was approved online and went out directly, although
  // its sheet had announced a deferred send.
  expect(getOutbox()).toHaveLength(1);
});

test('a payment that the queue refuses stays in the form', async () => {
  loseNetwork();
  await approve(readySend());
  // The same payment once more: the queue doesn't take it, so the form stays on the screen. The
  // step is "edit" either way; only close tells the two cases apart.
  await approve(readySend());
  expect(close).toHaveBeenCalledOnce();
  expect(flow.get()).toEqual({ kind: 'edit' });
  expect(getOutbox()).toHaveLength(1);
});

test.each<[SendOutcome | Error, string, boolean]>([
  [SENT, 'sent', false],
  [{ kind: 'unanswered', hash: '0x1' }, 'unanswered', false],
  [{ kind: 'changed', reason: 'dearer' }, 'edit', false],
  [{ kind: 'unreached' }, 'edit', false],
  [new Error('refused'), 'failed', false],
  // The phone turns out to be offline while it sends. Only what was never signed may be queued.
  [{ kind: 'unreached' }, 'edit', true],
  [{ kind: 'changed', reason: 'dearer' }, 'edit', true],
  [{ kind: 'unanswered', hash: '0x1' }, 'unanswered', true],
  [new Error('refused'), 'failed', true],
])('%o leads to "%s"; offline: %s', async (outcome, kind, isLost) => {
  const sendNow = async () => {
    // The network is lost only inside sendNow, after the flow has already found the phone online
    // and chosen to send at once.
    if (isLost) loseNetwork();
    if (outcome instanceof Error) throw outcome;
    return outcome;
  };
  await approve(readySend('1', vi.fn(sendNow)));
  expect(flow.get().kind).toBe(kind);
  // An unreached send was never signed, so queueing it can't pay twice. A changed one needs the
  // user's eyes again, and an unanswered one may already be on its way.
  const isQueued = isLost && 'kind' in outcome && outcome.kind === 'unreached';
  expect(getOutbox()).toHaveLength(isQueued ? 1 : 0);
  expect(close).toHaveBeenCalledTimes(isQueued ? 1 : 0);
});

test('a form that the user has left closes no other screen', async () => {
  loseNetwork();
  const leave = flow.open();
  await flow.review(async () => readySend());
  openRequest().onDecide(true, 'soft');
  // The user leaves while the draft is still being queued. The flow looks whether the form is open
  // only after that, so close must not be called.
  leave();
  await vi.waitFor(() => expect(getOutbox()).toHaveLength(1));
  // The step turns to "edit" right before the flow decides about close, with no pause between
  // them. Once it is seen here, a wrong call would already have happened.
  await vi.waitFor(() => expect(flow.get().kind).toBe('edit'));
  expect(close).not.toHaveBeenCalled();
});
