/*
 * Runs the diagnostic log against a fake key store and a fake clock. `stored` plays the part of
 * the disk: it survives `startRun`, while the module's own state starts afresh, so one test can
 * play several runs of the app. Writes are delayed by 200 ms, so the tests move the clock before
 * they look at `stored` or `writes`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { KeyStore } from '../platform/key-store.ts';

/** The stored log, which outlives a run, and how often it was written. */
let stored: string | null;
let writes: number;
/**
 * A test replaces this to make reading fail or take long. The store calls it through an arrow
 * function, so a replacement also takes effect in the middle of a run.
 */
let read: () => Promise<string | null>;

const store: Partial<KeyStore> = {
  read: () => read(),
  async write(_service, _user, text) {
    stored = text;
    writes += 1;
  },
  reset: async () => {},
};

/** Starts the app anew: only the stored log remains from the run before. */
async function startRun() {
  // The order matters: after the reset, the key store is imported and replaced first, and
  // `diagnostics.ts` then gets that same new instance.
  vi.resetModules();
  const { replaceKeyStore } = await import('../platform/key-store.ts');
  replaceKeyStore(store);
  return import('./diagnostics.ts');
}

const lines = (text = stored) => JSON.parse(text ?? '[]').map(({ msg }: { msg: string }) => msg);
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

beforeEach(() => {
  vi.useFakeTimers({ now: 5000 });
  stored = null;
  writes = 0;
  read = async () => stored;
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('a burst of log lines is written once, after 200 ms, and the newest 200 lines are kept', async () => {
  const { diagMark } = await startRun();
  diagMark('first');
  await pass(150);
  for (let i = 1; i <= 200; i += 1) diagMark(`mark ${i}`);
  await pass(49);
  // The timer started with the first line at 5000 and is due at 5200. The later lines do not
  // postpone it, and the clock is now at 5199.
  expect(writes).toBe(0);
  await pass(1);
  expect(writes).toBe(1);
  expect(lines()).toHaveLength(200);
  // 201 lines were logged, so `first` has dropped out.
  expect(JSON.parse(stored ?? '')[0]).toEqual({ t: 5150, msg: 'mark 1' });
  await pass(1000);
  expect(writes).toBe(1);
});

test('the log lines of a crashed run come before the lines of the next run', async () => {
  const crashed = await startRun();
  crashed.diagMark('crash');
  await pass(200);

  const next = await startRun();
  next.diagMark('started');
  expect((await next.loadDiag()).map(({ msg }) => msg)).toEqual(['crash', 'started']);
  await pass(200);
  expect(lines()).toEqual(['crash', 'started']);
});

test('the stored log is not overwritten while it cannot be read', async () => {
  stored = '[{"t":1,"msg":"old"}]';
  read = async () => Promise.reject(new Error('locked'));
  const { diagMark, loadDiag } = await startRun();
  diagMark('one');
  await pass(200);
  // The line `one` is in memory, but an incomplete log is reported as empty. The failed read also
  // clears `reading`, so the next write tries again.
  expect(await loadDiag()).toEqual([]);
  expect(lines()).toEqual(['old']);

  read = async () => stored;
  diagMark('two');
  await pass(200);
  expect(lines()).toEqual(['old', 'one', 'two']);
});

test.each(['{', '{"0":1}', 'null'])(
  'the log works after a damaged stored text: %s',
  async (text) => {
    stored = text;
    const { diagMark } = await startRun();
    diagMark('alive');
    await pass(200);
    expect(lines()).toEqual(['alive']);
  },
);

test('damaged entries are skipped and the others kept', async () => {
  stored = '[null,{"t":1,"msg":"old","x":1},{"t":"1","msg":"a"},{"t":1}]';
  expect(await (await startRun()).loadDiag()).toEqual([{ t: 1, msg: 'old' }]);
});

test.each(['clearDiag', 'forgetDiag'] as const)(
  '%s also discards entries that are just being read',
  async (clear) => {
    stored = '[{"t":1,"msg":"old"}]';
    // `clearDiag` overwrites `stored`, so the slow read has to return the text from before.
    const late = stored;
    read = () => new Promise((resolve) => setTimeout(() => resolve(late), 500));
    const diagnostics = await startRun();
    diagnostics.diagMark('before');
    const loading = diagnostics.loadDiag();
    await pass(100);
    diagnostics[clear]();
    // `clearDiag` stores an empty list at once, whereas `forgetDiag` leaves the store alone.
    expect(writes).toBe(clear === 'clearDiag' ? 1 : 0);
    // The pending write comes due at 5200 and finds an empty ring, so it stores nothing. The read
    // ends at 5500 and its entries are dropped.
    await pass(1000);
    expect(await loading).toEqual([]);
    expect(lines()).toEqual(clear === 'clearDiag' ? [] : ['old']);
    diagnostics.diagMark('after');
    await pass(200);
    expect(lines()).toEqual(['after']);
  },
);

test('uncaught script errors are logged with their first frame', async () => {
  const page = new EventTarget();
  vi.stubGlobal('window', page);
  const { installGlobalDiag } = await startRun();
  installGlobalDiag();
  const raise = (type: string, fields: object) =>
    page.dispatchEvent(Object.assign(new Event(type), fields));
  const withStack = (stack: string) => Object.assign(new Error('No way'), { stack });
  raise('error', { error: withStack('Error: No way\n    at pay (a.js:1)\n    at b') });
  // A stack without a second line has no frame, which gives the question mark.
  raise('error', { error: withStack('Error: No way') });
  raise('unhandledrejection', { reason: withStack('Error: No way\n at c') });
  raise('unhandledrejection', { reason: 'text' });
  await pass(200);
  expect(lines()).toEqual([
    'diag installed',
    'JS FATAL No way @ at pay (a.js:1)',
    'JS FATAL No way @ ?',
    'JS No way @ at c',
    'JS text @ ?',
  ]);
});
