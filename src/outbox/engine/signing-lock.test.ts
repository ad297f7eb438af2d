/*
 * Checks the order in which signing jobs run, and how long a turn is valid. The jobs write to a
 * log when they start or end, and the tests compare that log with the order in which the jobs were
 * given.
 */
import { expect, test } from 'vitest';
import { runInTurn, type SigningTurn, withSigningLock } from './signing-lock.ts';

test('signing jobs run one at a time, in order, and fail for their own callers only', async () => {
  const log: string[] = [];
  const job = (name: string, error?: Error) => async () => {
    log.push(`${name} starts`);
    // Gives other jobs a chance to start in between, which would show in the log.
    await null;
    log.push(`${name} ends`);
    if (error) throw error;
    return name;
  };
  const first = withSigningLock(job('first', new Error('first fails')));
  const second = withSigningLock(job('second'));
  // Even the first job starts asynchronously, after the caller's own code.
  expect(log).toEqual([]);
  await expect(first).rejects.toThrow('first fails');
  expect(await second).toBe('second');
  expect(log).toEqual(['first starts', 'first ends', 'second starts', 'second ends']);
});

test('chains do not wait for each other, and a job for all chains waits for each of them', async () => {
  const log: string[] = [];
  const finish: Record<string, () => void> = {};
  const job = (name: string) => () => {
    log.push(name);
    return new Promise<void>((resolve) => {
      finish[name] = resolve;
    });
  };
  // Ends the named job, waits a timer round so that the promise chains settle, and returns what
  // has started since the last step.
  const step = async (name?: string) => {
    if (name) finish[name]?.();
    await new Promise((resolve) => setTimeout(resolve));
    return log.splice(0).join(' ');
  };
  void withSigningLock(job('a1'), 'a');
  void withSigningLock(job('a2'), 'a');
  void withSigningLock(job('b1'), 'b');
  void withSigningLock(job('all'));
  void withSigningLock(job('b2'), 'b');
  void withSigningLock(job('c1'), 'c');
  expect(await step()).toBe('a1 b1');
  expect(await step('a1')).toBe('a2');
  // The job for all chains still waits for a2. b2 and c1 were given after it, so they wait too,
  // although nothing else runs on their chains.
  expect(await step('b1')).toBe('');
  expect(await step('a2')).toBe('all');
  expect(await step('all')).toBe('b2 c1');
});

test('a turn is valid only for its own chain, and only while its job runs', async () => {
  const turns: SigningTurn[] = [];
  await withSigningLock(async (turn) => {
    turns.push(turn);
    expect(await runInTurn(turn, 'a', () => 'done')).toBe('done');
    expect(() => runInTurn(turn, 'b', () => 'done')).toThrow('b');
  }, 'a');
  // The turn is deleted one microtask after the caller gets the result.
  await null;
  expect(() => runInTurn(turns[0] as SigningTurn, 'a', () => 'late')).toThrow('a');
});
