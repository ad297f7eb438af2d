/*
 * Lets payments land while nodes can't find them for a while, or take a landed one out of its
 * block again. In each case the app must neither pay twice nor leave the user with a wrong result.
 * The tests share a phone and its chain, apart from the last one, which starts its own app to
 * alter the nodes' answers.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { type HttpClient, httpRequest } from '../../platform/http.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { draftTo, paymentsTo, startApp, waitUntil } from './test-app.ts';
import { app, chain, disk, firstError, isEmpty, restart, to } from './test-phone.ts';
import { OVERTAKEN } from './trouble-texts.ts';

const paid = () => paymentsTo(chain(), to);
/**
 * `vi.mock` is moved above the imports, so the mock it uses has to be hoisted too.
 */
const toast = vi.hoisted(() => vi.fn());
vi.mock('../../ui/toast.tsx', () => ({ toast }));

afterEach(() => chain().findLate(0));

/** The payment lands, but its answer breaks off, and nodes find it only this long afterwards. */
async function payUnseen(lagSec: number) {
  chain().findLate(lagSec);
  chain().onNextSend('vanish');
  const payment = hurry(app.payNow(draftTo(to)));
  await waitUntil(() => paid().length > 0);
  chain().mine();
  chain().behave('normal');
  // An async function that returns a promise waits for it, so callers go on only when the payment
  // call has ended.
  return payment;
}

test.each([3, 30, 90])(
  'nodes count a payment %i s before they find it: it is paid once and never called unsent',
  async (lagSec) => {
    await app.unlock();
    const told = new Set<string>();
    app.subscribeOutbox(() => told.add(firstError() ?? ''));
    const startedAt = Date.now();
    await payUnseen(lagSec);
    // The call has to give up waiting before 20 s even if nodes find the payment only after 30 s
    // or 90 s.
    expect(Date.now() - startedAt).toBeLessThan(20_000);
    app.retryAll();
    await waitUntil(isEmpty);
    // Long enough for the last lookup, which comes 2 minutes after a landing and could send the
    // payment again.
    await passTime(10 * 60_000);
    expect(paid()).toHaveLength(1);
    expect([...told].filter((text) => text.startsWith('Nothing was sent'))).toEqual([]);
  },
);

test('while a queued payment is in doubt, others of its chain go out', async () => {
  chain().findLate(90);
  app.enqueue(draftTo(to));
  chain().onNextSend('vanish');
  await app.unlock();
  await waitUntil(() => paid().length > 0);
  chain().mine();
  chain().behave('normal');
  app.retryAll();
  await passTime(10_000);
  app.retryAll();
  app.enqueue(draftTo(to, { amountBase: '2' }));
  await passTime(20_000);
  // About 30 s have passed and the lag is 90 s, so the second payment went out while the first was
  // still in doubt.
  expect(paid().map(({ value }) => value)).toEqual([1000n, 2n]);
  await waitUntil(isEmpty);
  await passTime(10 * 60_000);
  expect(paid()).toHaveLength(2);
});

// The lag of 240 s outlasts the first search, but not the check that comes 5 minutes after a
// payment was called dead. The other two cases end the lag early and leave the discovery to
// "Retry".
test.each(['some minutes later', 'at "Retry"', 'at "Retry" after a restart'])(
  'a payment was called dead, but nodes find it after all: the user reads so %s, and it is paid once',
  async (when) => {
    await app.unlock();
    await payUnseen(240);
    await waitUntil(() => firstError() === OVERTAKEN);
    if (when !== 'some minutes later') {
      chain().findLate(0);
      disk.outbox = app.outboxToJson();
      if (when.includes('restart')) await restart();
      app.retryAll();
      await app.unlock();
    }
    await waitUntil(isEmpty);
    await passTime(10 * 60_000);
    expect(paid()).toHaveLength(1);
    if (when === 'some minutes later') {
      expect(toast).toHaveBeenLastCalledWith(expect.stringContaining('has it after all'), 'ok');
    }
  },
);

test("the block of a landed payment is given up, and no node has the payment: it's sent again", async () => {
  let isInBlock = false;
  /** Shows waiting transactions as mined, like nodes that have followed the losing block. */
  const request: HttpClient = async (url, init) => {
    const answer = await httpRequest(url, init);
    const method = /eth_getTransaction(ByHash|Receipt)/.exec(String(init?.body))?.[1];
    if (!isInBlock || !method) return answer;
    const { result, ...rest } = await answer.json();
    const block = { blockNumber: '0x1', status: '0x1' };
    // Spreading a `result` of null adds nothing, so even an unknown transaction would look mined.
    return Response.json({ ...rest, result: { ...result, ...block } });
  };
  app.end();
  const phone = await startApp({ disk, request });
  await phone.unlock();
  chain().isMining = false;
  await hurry(phone.payNow(draftTo(to)));
  isInBlock = true;
  await waitUntil(() => phone.outboxToJson().includes('"end":"landed"'));
  isInBlock = false;
  chain().drop(paid()[0]?.hash ?? '');
  chain().isMining = true;
  expect(paid()).toEqual([]);
  // The check 2 minutes after the landing finds the payment missing and broadcasts the same signed
  // bytes, so one payment is left in the end, not two.
  await waitUntil(() => paid().length > 0);
  await passTime(10 * 60_000);
  expect(paid()).toMatchObject([{ state: 'mined' }]);
  expect(JSON.parse(phone.outboxToJson())).toMatchObject([{ status: 'settled', end: 'landed' }]);
  phone.end();
});
