/*
 * Checks when a payment is let through right before it is sent: first how long it waits for a
 * silent service, then what it decides from the listed status and hash. A resolved promise means
 * that the payment may go ahead, a rejected one that it is refused.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { replacePayments } from '../../../outbox/engine/payment-list.ts';
import { draftTo } from '../../../outbox/engine/test-app.ts';
import { refuseTakenBack } from './last-look.ts';

afterEach(() => void vi.useRealTimers());

test('if the service doesn’t answer, only the first payment waits long', async () => {
  vi.useFakeTimers();
  const answer = { ok: true, text: '{"success":true,"response":[]}' };
  const askSilently = () => new Promise<never>(() => {});

  async function waitMs(ask: () => Promise<typeof answer>): Promise<number> {
    const startMs = Date.now();
    // The time is taken when the promise settles, so advancing the clock by 10 seconds, past the
    // longest wait, doesn't distort it.
    const done = refuseTakenBack('etransfer:a', ask).then(() => Date.now() - startMs);
    await vi.advanceTimersByTimeAsync(10_000);
    return done;
  }
  const waits: number[] = [];
  // The order matters because the patience is shared between calls: a timeout cuts it from 5000 to
  // 1000 ms, and the answer in third place restores it for the fourth.
  for (const ask of [askSilently, askSilently, async () => answer, askSilently]) {
    waits.push(await waitMs(ask));
  }
  expect(waits).toEqual([5000, 1000, 0, 5000]);
});

test.each([
  ['awaiting_release', null, 'paid'],
  ['releasing', '0xdead', 'paid'],
  ['releasing', '0xOPEN', 'paid'],
  ['releasing', '0xother', 'refused'],
  ['releasing', null, 'refused'],
  // The service has seen the transaction land, although the phone took it for dead.
  ['delivered', '0xdead', 'refused'],
  ['delivered', '0xopen', 'paid'],
  ['delivered', '0xother', 'refused'],
  ['declined', null, 'refused'],
])(
  'a transfer that the service calls "%s" with the payment %s is %s',
  async (status, hash, end) => {
    // The phone's own payment has one signature that may still land, 'open', and one given up,
    // 'dead'. A reported hash matches without its 0x and regardless of case, hence '0xOPEN'.
    replacePayments([
      {
        ...draftTo('0xab'),
        ...{ id: 'so1', kind: 'intent', family: 'evm', status: 'sent', attempts: 0, queuedAt: 1 },
        ...{ purpose: 'etransfer:a', signed: [{ txid: 'open', raw: '', slots: ['7'] }] },
        deadIds: ['dead'],
      },
    ]);
    // The other transfer comes first, so taking the first row instead of the matching one would
    // fail the refusals.
    const response = [
      { app_ref: 'b', status: 'open' },
      { app_ref: 'a', status, release_hash: hash },
    ];
    const ask = async () => ({ ok: true, text: JSON.stringify({ success: true, response }) });
    const outcome = refuseTakenBack('etransfer:a', ask).then(
      () => 'paid',
      () => 'refused',
    );
    expect(await outcome).toBe(end);
  },
);
