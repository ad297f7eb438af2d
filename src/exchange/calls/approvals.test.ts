import { expect, test } from 'vitest';
import { createApprovals } from './approvals.ts';

const subject = { kind: 'evm-msg', message: 'hello' } as const;

test('what nobody sees is rejected: off the screen, and when the user leaves it', async () => {
  const approvals = createApprovals();
  expect(await approvals.ask(subject)).toBe(false);
  const leave = approvals.show();
  const answer = approvals.ask(subject);
  await Promise.resolve();
  expect(approvals.get()).toMatchObject(subject);
  leave();
  expect(await answer).toBe(false);
  expect(approvals.get()).toBe(null);
});
