/*
 * Checks the directory of handles against a mocked HTTP client. The loaded directory is module
 * state, so each test imports a fresh copy.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

const [ANN, BOB] = ['a'.repeat(64), 'b'.repeat(64)] as const;
const answer = vi.fn();
let nip05: typeof import('./nip05.ts');

beforeEach(async () => {
  vi.resetModules();
  // This import has to follow the reset, so that nip05.ts gets the same new http module whose
  // client is replaced here.
  const http = await import('../../platform/http.ts');
  http.replaceHttpClient(answer);
  nip05 = await import('./nip05.ts');
});
afterEach(() => answer.mockReset());

test('handles and keys are found in both directions, and the directory is loaded only once', async () => {
  answer.mockRejectedValueOnce(new TypeError('offline'));
  await nip05.ensureNip05();
  expect([nip05.isNip05Loaded(), nip05.pubkeyForHandle('ann')]).toEqual([false, null]);

  const names = { ann: ANN, bob: BOB, annie: ANN, Cid: BOB, bad: 'A'.repeat(64), no: 5 };
  answer.mockResolvedValue(Response.json({ names }));
  await Promise.all([nip05.ensureNip05(), nip05.ensureNip05()]);
  await nip05.ensureNip05();
  // The first call failed, the two simultaneous ones shared a request, and the last found the
  // directory loaded.
  expect(answer).toHaveBeenCalledTimes(2);
  const domain = nip05.NIP05_DOMAIN;
  for (const text of ['ann', ' ANN ', `ann@${domain}`, `Ann@${domain.toUpperCase()}`]) {
    expect(nip05.pubkeyForHandle(text)).toBe(ANN);
  }
  // 'constructor' must not find a property that plain objects inherit. 'Cid' can't be looked up,
  // although the directory below lists it.
  for (const text of ['', `@${domain}`, 'ann@example.com', 'Cid', 'bad', 'constructor']) {
    expect(nip05.pubkeyForHandle(text)).toBeNull();
  }
  // This key has two handles, and the later one in the answer wins.
  expect(nip05.nip05For(ANN.toUpperCase())).toBe(`annie@${domain}`);
  expect(nip05.nip05For('c'.repeat(64))).toBeNull();
  expect(nip05.nip05Directory().map(({ handle }) => handle)).toEqual([
    'ann',
    'bob',
    'annie',
    'Cid',
  ]);
});

test('an answer without names counts as an empty directory', async () => {
  answer.mockResolvedValue(Response.json([]));
  await nip05.ensureNip05();
  expect([nip05.isNip05Loaded(), nip05.nip05Directory()]).toEqual([true, []]);
});
