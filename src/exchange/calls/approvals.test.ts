/*
 * Checks that `ask` resolves to false, instead of hanging, if no screen shows the sheets or the
 * screen closes.
 */
import { expect, test } from 'vitest';
import { createAllowances } from './approvals.ts';

const subject = { kind: 'evm-msg', message: 'hello' } as const;

test('a request is rejected if its screen is closed or closes', async () => {
  const approvals = createAllowances();
  expect(await approvals.ask(subject)).toBe(false);
  const leave = approvals.show();
  const answer = approvals.ask(subject);
  // `ask` awaits the last decision before it stores the request.
  await Promise.resolve();
  expect(approvals.get()).toMatchObject(subject);
  leave();
  expect(await answer).toBe(false);
  expect(approvals.get()).toBe(null);
});
