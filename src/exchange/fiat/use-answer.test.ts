// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { recordNetSuccess, recordSweepFailure } from '../../core/connectivity.ts';
import { useAnswer } from './use-answer.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());
/**
 * Wrapped in act, so that the state updates of the elapsed timers are rendered before the next
 * check.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

const OPTIONS = { settleMs: 100, isPatient: true };

/** Asks a simulated service that takes a second and fails on the first request for "odd". */
function start(retryMs?: number) {
  const asked: string[] = [];
  const view = renderHook(
    ({ question }: { readonly question: string | null }) => {
      const ask = async () => {
        // Recorded before the wait, so the list holds requests that were sent, including the one
        // that fails.
        asked.push(String(question));
        await new Promise((resolve) => setTimeout(resolve, 1000));
        // The length already counts the current request, so 1 means the first one.
        if (question === 'odd' && asked.length === 1) throw new Error('busy');
        return `${question}!`;
      };
      return useAnswer(question, ask, { ...OPTIONS, retryMs }).answer;
    },
    { initialProps: { question: 'odd' as string | null } },
  );
  return { asked, answer: () => view.result.current, change: view.rerender };
}

test('an answer is shown only for its own question, and outdated questions are not sent', async () => {
  const { asked, answer, change } = start();
  // The question changes before the 100 ms have passed, so "odd" is never sent.
  change({ question: 'one' });
  await pass(200);
  for (const question of ['two', 'three', 'four']) {
    change({ question });
    await pass(200);
    expect(answer()).toEqual({ kind: 'pending' });
  }
  // "one" is sent at 100 ms and ends at 1100 ms. The three later questions wait for it, but by
  // then only "four" is still wanted. It is sent at once and answered at 2100 ms.
  await pass(2000);
  expect(answer()).toEqual({ kind: 'there', value: 'four!' });
  expect(asked).toEqual(['one', 'four']);
  change({ question: null });
  expect(answer()).toEqual({ kind: 'none' });
});

test('a failed request is repeated automatically', async () => {
  const { asked, answer } = start(1000);
  await pass(1200);
  expect(answer().kind).toBe('failed');
  // This step only fires the retry timer and renders the new try. The next one covers its 100 ms
  // debounce and the second of the request, which is why they are separate.
  await pass(1000);
  await pass(1200);
  expect(answer()).toEqual({ kind: 'there', value: 'odd!' });
  expect(asked).toEqual(['odd', 'odd']);
});

test('a request that failed offline is repeated once the network is back', async () => {
  const { asked, answer } = start();
  await pass(60_000);
  expect(answer().kind).toBe('failed');
  for (const _ of [1, 2]) recordSweepFailure(2, false);
  // No retryMs is given, so time alone must not repeat the request. Only the return of the network
  // does.
  await pass(60_000);
  expect(asked).toEqual(['odd']);
  act(recordNetSuccess);
  await pass(1200);
  expect(answer()).toEqual({ kind: 'there', value: 'odd!' });
});
