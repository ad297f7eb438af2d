/*
 * Drives the pump with a fake `execute` and checks what each result does to the queue. One call of
 * `pumpSendOutbox` makes at most one step, so the tests call it once for each attempt. The outbox
 * is shared by all tests: it is emptied before each one, but the fact that the stored lists were
 * read stays. The first test therefore has to run first, as it is the one that reads both lists.
 */
import { beforeEach, expect, test } from 'vitest';
import { enqueueIntent } from './enqueue.ts';
import type { ExecResult, FailureKind } from './exec-result.ts';
import { clearOutbox, getOutbox, hydrateOutbox, hydrateTombstones } from './outbox.ts';
import { type PumpOptions, pumpSendOutbox } from './pump.ts';
import { draftTo } from './test-app.ts';
import { OTHER_WAITS, UNKNOWN_STATUS_MESSAGE } from './trouble-texts.ts';

const failed = (kind: FailureKind): ExecResult => ({ ok: false, kind, error: 'why' });

function options(changes: Partial<PumpOptions> = {}) {
  const log: string[] = [];
  // Records the status at the moment of the call, so "execute: sending" shows that the payment was
  // marked before it was executed. An `execute` passed in `changes` replaces the one that logs.
  const note = (text: string) => log.push(`${text}: ${getOutbox()[0]?.status}`);
  const all: PumpOptions = {
    isOnline: () => true,
    hasSession: () => true,
    async execute() {
      note('execute');
      return { ok: true, txid: '0x1' };
    },
    onPaused: () => note('paused'),
    ...changes,
  };
  return { ...all, log };
}

beforeEach(() => {
  clearOutbox();
  enqueueIntent(draftTo('first'));
});

test('nothing is sent before both stored lists were read', async () => {
  const { log, ...pump } = options();
  await pumpSendOutbox(pump);
  // Null means that nothing was stored. The payment queued before this survives the call, as the
  // last pump shows.
  hydrateOutbox(null);
  await pumpSendOutbox(pump);
  expect(log).toEqual([]);
  hydrateTombstones(null);
  await pumpSendOutbox(pump);
  expect(log).toEqual(['execute: sending']);
  expect(getOutbox()).toEqual([]);
});

test.each(['paused', ''])(
  'a stored payment with the status "%s" waits for the user',
  async (status) => {
    const { log, ...pump } = options();
    const signed = [{ txid: 'a'.repeat(64), raw: 'ab', slots: ['4'] }];
    // The signed transaction has to survive an unknown status. Without it, a retry couldn't look
    // up whether the payment has already landed.
    hydrateOutbox(JSON.stringify(getOutbox().map((entry) => ({ ...entry, status, signed }))));
    await pumpSendOutbox(pump);
    expect(log).toEqual([]);
    expect(getOutbox()).toMatchObject([
      { to: 'first', status: 'parked', lastError: UNKNOWN_STATUS_MESSAGE, signed },
    ]);
  },
);

test('two pumps at the same time make only one step', async () => {
  const { log, ...pump } = options();
  enqueueIntent(draftTo('second'));
  // The second call begins while the first is still at work, and has to leave the second payment
  // alone.
  await Promise.all([pumpSendOutbox(pump), pumpSendOutbox(pump)]);
  expect(getOutbox()).toMatchObject([{ to: 'second', status: 'queued' }]);
  expect(log).toHaveLength(1);
});

test.each([
  { name: 'offline', change: { isOnline: () => false } },
  { name: 'locked', change: { hasSession: () => false } },
])('does nothing while $name', async ({ change }) => {
  const { log, ...pump } = options(change);
  await pumpSendOutbox(pump);
  expect(log).toEqual([]);
  expect(getOutbox()).toMatchObject([{ status: 'queued' }]);
});

test('after five temporary failures a payment waits for the user', async () => {
  const { log, ...pump } = options({
    execute: () => Promise.reject(new Error('no network')),
  });
  // Failures 1 to 4 put the payment back into the queue and raise `attempts`. The fifth parks it
  // and leaves `attempts` at 4.
  for (let attempts = 1; attempts < 5; attempts += 1) {
    await pumpSendOutbox(pump);
    expect(getOutbox()).toMatchObject([{ status: 'queued', attempts, lastError: 'no network' }]);
  }
  expect(log.filter((line) => line === 'paused: queued')).toHaveLength(4);
  await pumpSendOutbox(pump);
  expect(getOutbox()).toMatchObject([{ status: 'parked', attempts: 4, lastError: 'no network' }]);
  expect(log.filter((line) => line === 'paused: queued')).toHaveLength(4);
});

test('a payment that waits for another one is tried until that one has landed', async () => {
  const { log, ...pump } = options({
    execute: async () => ({ ok: false, kind: 'transient', error: OTHER_WAITS }),
  });
  // Nine tries are well above the limit of five. The kind is "transient" as well, so it is the
  // text `OTHER_WAITS` that exempts the payment from the limit.
  for (let tries = 0; tries < 9; tries += 1) await pumpSendOutbox(pump);
  expect(getOutbox()).toMatchObject([{ status: 'queued', lastError: OTHER_WAITS }]);
  await pumpSendOutbox(options());
  expect(getOutbox()).toEqual([]);
});

test.each(['permanent', 'broadcast'] as const)(
  'after a failure of the kind "%s" only the user can send the payment again',
  async (kind) => {
    const { log, ...pump } = options({ execute: async () => failed(kind) });
    await pumpSendOutbox(pump);
    expect(getOutbox()).toMatchObject([{ status: 'parked', attempts: 0, lastError: 'why' }]);
    // `execute` doesn't log here, so an empty log means that `onPaused` wasn't called: parking a
    // payment asks for no later try.
    expect(log).toEqual([]);
  },
);

test("a payment that can't reach its network blocks no other payment", async () => {
  const tried: string[] = [];
  const { log, ...pump } = options({
    async execute({ to }) {
      tried.push(to);
      return to === 'third' ? { ok: true, txid: '0x1' } : failed('unreached');
    },
  });
  enqueueIntent(draftTo('second'));
  enqueueIntent(draftTo('third'));
  for (let step = 0; step < 5; step += 1) await pumpSendOutbox(pump);
  // A payment that can't reach its network goes behind the others. The third is paid in step 3,
  // and the other two then take turns without being parked.
  expect(tried).toEqual(['first', 'second', 'third', 'first', 'second']);
});
