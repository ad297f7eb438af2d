// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createStore } from '../../core/store.ts';
import { hydrateOutbox, hydrateTombstones } from '../../outbox/engine/outbox.ts';
import { changeKnownBackup } from '../account/registry-backup-known.ts';
import type { EtransferCompletion } from './answers.ts';
import {
  clearEtransferStore,
  etransferStoreToJson,
  hydrateEtransferStore,
  saveIntent,
} from './etransfer-store.ts';
import { followTransfers } from './follow-transfers.ts';
import { useHasOpenTransfers } from './open-transfers.ts';
import { hearClaims } from './release/heard-claims.ts';
import { useWaiting } from './WaitingNotices.tsx';

const HOUR_MS = 3_600_000;
const ANN = 'ann@example.com';
/**
 * Stands for the signed-in user. It starts as null, which keeps `followTransfers` from asking for
 * the list.
 */
const user = createStore<string | null>(null);
/** The state of the transfer in the service's list. */
let status = '';
let end = () => {};

beforeEach(() => {
  vi.useFakeTimers();
  hydrateOutbox(null);
  hydrateTombstones(null);
  clearEtransferStore();
  changeKnownBackup({ email: ANN });
  end = followTransfers({
    user,
    // Gives the same single row for every request and reads `status` only when asked, so a test
    // can set it after `beforeEach` has run.
    async ask() {
      const row = { claim_token: 'st_1', app_ref: 'a', status, amount: '5', asset: 'usdc_base' };
      return { ok: true, text: JSON.stringify({ success: true, response: [row] }) };
    },
  });
});
afterEach(() => {
  end();
  // The heard claims live in a module, outside the store that `clearEtransferStore` empties, so
  // they would reach the next test.
  hearClaims([]);
  vi.useRealTimers();
});

const passHours = (hours: number) => act(() => vi.advanceTimersByTimeAsync(hours * HOUR_MS));

test('a claim that only another phone can pay is reported after a day, also after a restart', async () => {
  // The store has no intent with the reference "a", which is what makes this claim one for another
  // phone.
  const claim = { ref: 'a', amount: '5', asset: 'usdc_base' } as EtransferCompletion;
  const { result } = renderHook(useWaiting);
  act(() => hearClaims([claim]));
  await passHours(20);
  // Stands for the restart. The saved `foreign` keeps the time of the first hearing, so 20 + 5 =
  // 25 hours pass the day. Counted from the restart, it would be only 5.
  hydrateEtransferStore(etransferStoreToJson());
  act(() => hearClaims([claim]));
  expect(result.current.foreign).toBeUndefined();
  await passHours(5);
  act(() => hearClaims([claim]));
  expect(result.current.foreign).toBe(claim);
  // An empty list also clears `foreign`, so a claim that comes back later starts a new day.
  act(() => hearClaims([]));
  expect(result.current.foreign).toBeUndefined();
});

test.each([
  ['awaiting_release', true],
  ['expired', false],
])(
  'three days after its expiry, a transfer that is "%s" counts as open: %s',
  async (is, isOpen) => {
    status = is;
    const createdAt = Date.now();
    saveIntent({
      ...{ token: 'st_1', ref: 'a', code: 'ABCDEFGH', recipient: 'bob@example.com' },
      ...{
        asset: 'usdc_base',
        amount: '5',
        createdAt,
        expiresAt: createdAt + HOUR_MS,
        account: ANN,
      },
    });
    const { result } = renderHook(useHasOpenTransfers);
    await passHours(72);
    // Nobody is signed in, so the end isn't known yet.
    expect(result.current).toBe(true);
    // Signing in triggers `learnEnds`. The transfer expired 71 hours ago and belongs to this
    // account, so the list is read at once.
    await act(async () => user.set(ANN));
    await passHours(1);
    expect(result.current).toBe(isOpen);
    // The store outlives the test, and the next case must begin signed out to see the unknown end.
    user.set(null);
  },
);
