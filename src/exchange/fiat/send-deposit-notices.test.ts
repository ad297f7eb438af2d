/*
 * These tests drive the resend loop with fake time and a simulated swap proxy. The proxy returns
 * whatever "answer" holds at that moment and records each request body in "heard", so the count of
 * bodies shows when a notice was sent and when it was dropped. The notice store is shared by the
 * tests and is emptied before each one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { depositNotices, noteDeposit } from './deposit-notices.ts';
import { sendDepositNotices } from './send-deposit-notices.ts';

/** The swap proxy's answer, and the notices that it got. */
let answer: object | string;
const heard: unknown[] = [];

beforeEach(() => {
  vi.useFakeTimers();
  depositNotices.reset();
  heard.length = 0;
  replaceHttpClient(async (_, init) => {
    heard.push(init?.body);
    return typeof answer === 'string' ? new Response(answer) : Response.json(answer);
  });
});
afterEach(() => void vi.useRealTimers());
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

const notice = { eoa: '0xa', deposit: '0xb', eth: '0.02' };
const BODY = JSON.stringify(notice);

test('a deposit notice is sent again until the proxy accepts it, also after a restart', async () => {
  // The proxy sends this refusal with status 200.
  answer = { success: false, error: 'busy' };
  const end = sendDepositNotices();
  noteDeposit({ ...notice, notedAtMs: Date.now() });
  await pass(29_000);
  expect(heard).toEqual([BODY]);
  end();
  const stored = depositNotices.toText();
  depositNotices.reset();

  // Two malformed entries are put before the stored notice. Neither may be sent or keep the valid
  // one from loading.
  depositNotices.load(stored.replace('[', '[null,{"eoa":1},'));
  const endAgain = sendDepositNotices();
  await pass(29_000);
  answer = '<!doctype html><title>Log in to the hotel network</title>';
  await pass(30_000);
  answer = { success: true };
  // The fourth request, 60 seconds after the restart, is accepted, so the later ticks send
  // nothing.
  await pass(90_000);
  expect(heard).toEqual([BODY, BODY, BODY, BODY]);
  expect(depositNotices.toText()).toBe('[]');
  endAgain();
});

test('a deposit notice that is older than a week is sent only once more', async () => {
  answer = { error: 'unknown buyer' };
  noteDeposit({ ...notice, notedAtMs: Date.now() - 8 * 24 * 3_600_000 });
  const end = sendDepositNotices();
  await pass(90_000);
  expect(heard).toEqual([BODY]);
  end();
});
