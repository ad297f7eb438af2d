// @vitest-environment happy-dom
import { act, cleanup, render, renderHook, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  type DaduVaultLock,
  FALLBACK_LOCK_CONFIG,
  type LockConfig,
} from '../../platform/vault-lock.ts';
import type { DaduWalletCore, SoftCheckResult } from '../../platform/wallet-core.ts';
import { UnlockPanel } from './UnlockPanel.tsx';
import { routeUnlock, type UnlockApi, type UnlockDevice, useUnlock } from './use-unlock.ts';

/**
 * The answer to a right entry. With ok set, the hook goes straight on to open the wallet and
 * ignores retryAfterSec.
 */
const RIGHT: SoftCheckResult = { ok: true, retryAfterSec: 0 };
/**
 * With these two fields, routeUnlock returns "bound" for every lock method. A v1Present of true
 * would lead back to "vault".
 */
const SEALED: Partial<LockConfig> = { vaultVersion: 2, v1Present: false };
/**
 * Stands for a native call that hangs, so only the time limit in the hook can end the attempt.
 */
const never = () => new Promise<never>(() => {});
/**
 * Returns a function and not a promise, so the rejection arises only when the hook makes the call
 * and can catch it.
 */
const fail = (message: string) => async () => Promise.reject(new Error(message));

type Calls = Partial<Pick<DaduWalletCore, 'softCheck' | 'openVault'>> &
  Partial<Pick<DaduVaultLock, 'getLockConfig' | 'unlockBound' | 'migrateVaultToV2'>>;

/** A lock screen on a device on which everything succeeds, except for the given calls. */
async function openLockScreen(cfg: Partial<LockConfig> = {}, calls: Calls = {}) {
  // One object plays both the wallet core and the vault lock. The default tokens "vault" and
  // "bound" tell the tests which of the two calls opened the wallet.
  const device = {
    softCheck: vi.fn(calls.softCheck ?? (async () => RIGHT)),
    openVault: vi.fn(calls.openVault ?? (async () => 'vault')),
    getLockConfig: calls.getLockConfig ?? (async () => ({ ...FALLBACK_LOCK_CONFIG, ...cfg })),
    unlockBound: vi.fn(calls.unlockBound ?? (async () => 'bound')),
    migrateVaultToV2: vi.fn(calls.migrateVaultToV2 ?? (async () => {})),
    resetVault: vi.fn(fail('nothing to reset')),
  };
  const onUnlocked = vi.fn();
  const onVaultReset = vi.fn();
  // The device and both callbacks are created once, outside the render callback. The effect in
  // useUnlock depends on the lock and onVaultReset, and its cleanup sets isRunning, so a new
  // identity in a later rendering would block all further attempts.
  const parts = { core: device, lock: device } as unknown as UnlockDevice;
  const { result } = renderHook(() => useUnlock(onUnlocked, onVaultReset, parts));
  // Lets the pending promises finish, so that the lock config is loaded or has failed before a
  // test presses anything.
  await act(async () => {});
  // A function, because each rendering returns a new object. A stored one would keep the old pin
  // and the old cfg in its closures.
  return { device, onUnlocked, onVaultReset, api: () => result.current };
}

const enterPin = (api: UnlockApi) => api.softUnlock((core) => core.softCheck('pin', api.pin));
/**
 * The promise of run is not awaited, because a hanging call settles only once the fake clock has
 * moved. Even with 0 ms, advancing the clock lets settled promises run their callbacks.
 */
const settle = (run: () => unknown, ms = 0) =>
  act(async () => {
    run();
    await vi.advanceTimersByTimeAsync(ms);
  });

// The clock must be fake before the hook starts its time limits and reads Date.now().
beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test.each<[Partial<LockConfig>, 'bound' | 'vault']>([
  [{ method: 'none' }, 'vault'],
  [{ method: 'pin', vaultVersion: 2, v1Present: true }, 'vault'],
  [{ method: 'pin', ...SEALED }, 'bound'],
  [{ method: 'none', ...SEALED }, 'bound'],
  [{ method: 'biometric' }, 'bound'],
  [{ method: 'pattern+biometric' }, 'bound'],
])('a wallet with the lock %o is opened by the %s route', async (cfg, route) => {
  // The route is checked twice: here as a plain function, then by the token that the hook hands
  // over after a real entry.
  expect(routeUnlock({ ...FALLBACK_LOCK_CONFIG, ...cfg })).toBe(route);

  const { api, onUnlocked } = await openLockScreen(cfg);
  await settle(() => enterPin(api()));
  expect(onUnlocked.mock.calls).toEqual([[route]]);
  // A success never releases the lock screen: run returns before it resets isRunning, and busy
  // stays set.
  expect(api().busy).toBe(true);
});

type Failure = {
  readonly cfg?: Partial<LockConfig>;
  readonly calls: Calls;
  readonly ms?: number;
  /** The digits are cleared only after a wrong entry. */
  readonly isCleared?: boolean;
};

test.each<[string, Failure]>([
  [
    'Wrong entry. Try again.',
    { calls: { softCheck: async () => ({ ok: false, retryAfterSec: 0 }) }, isCleared: true },
  ],
  [
    'PIN check did not respond (native call hung). Try again; if it repeats, recover with your 12-word phrase.',
    { calls: { softCheck: never }, ms: 12_000 },
  ],
  [
    'Biometric confirm did not respond. Tap Unlock to retry, or recover with your 12-word phrase.',
    { cfg: SEALED, calls: { unlockBound: never }, ms: 20_000 },
  ],
  [
    'Too many failed attempts. The wallet on this device was erased. Restart the app and recover with your 12-word phrase.',
    { calls: { softCheck: fail('core: vault_wiped') } },
  ],
  ['Unlock blocked. Verify your lock again.', { calls: { openVault: fail('lock_required') } }],
  ['Unlock failed', { calls: { openVault: fail('') } }],
  ['Cancelled by the user', { cfg: SEALED, calls: { unlockBound: fail('Cancelled by the user') } }],
])('an entry fails with "%s"', async (text, { cfg = {}, calls, ms = 0, isCleared }) => {
  // The given cfg is spread last, so SEALED adds the bound route to the PIN lock.
  const { api, onUnlocked, onVaultReset } = await openLockScreen({ method: 'pin', ...cfg }, calls);
  await settle(() => api().setPin('123456'));
  if (ms > 0) {
    // Checks both sides of the limit. With 12,000 ms, the attempt is still busy after 11,999 ms,
    // and the last millisecond ends it.
    await settle(() => enterPin(api()), ms - 1);
    expect(api()).toMatchObject({ busy: true, err: null });
    await settle(() => {}, 1);
  } else {
    await settle(() => enterPin(api()));
  }
  expect(onVaultReset).toHaveBeenCalledTimes(text.includes('was erased') ? 1 : 0);
  expect(api()).toMatchObject({ busy: false, err: text, pin: isCleared ? '' : '123456' });
  expect(onUnlocked).not.toHaveBeenCalled();
});

test('after too many wrong entries, the seconds count down, and a text helps users who forgot the PIN', async () => {
  // A fraction shows the rounding: 29.2 s is displayed as 30s, and the 9.2 s left after 20 s as
  // 10s.
  const softCheck = async () => ({ ok: false, retryAfterSec: 29.2 });
  const { api } = await openLockScreen({ method: 'pin' }, { softCheck });
  await settle(() => api().setPin('123456'));
  await settle(() => enterPin(api()));
  expect(api()).toMatchObject({ busy: false, err: null, pin: '' });

  // The panel gets one snapshot of the api and no new props, so it has to count down by itself
  // from waitEndsAtMs.
  render(<UnlockPanel api={api()} />);
  screen.getByText('Too many attempts. Try again in 30s.');
  await settle(() => {}, 20_000);
  screen.getByText('Too many attempts. Try again in 10s.');
  await settle(() => {}, 10_000);
  expect(screen.queryByText(/Too many attempts/)).toBeNull();
  screen.getByText(/^Forgot it\? Your recovery phrase restores/);
});

test.each([
  ['softCheck', {}, 12_000, RIGHT],
  ['unlockBound', SEALED, 20_000, 'bound'],
] as const)(
  'a right answer of %s opens the wallet even after the time limit',
  async (call, cfg, limitMs, right) => {
    // Replaced by the promise's resolve function as soon as the hook makes the call, so the test
    // decides when the answer comes.
    let answer = (_: unknown) => {};
    const late = () => new Promise<never>((resolve) => (answer = resolve as typeof answer));
    const { api, onUnlocked } = await openLockScreen({ method: 'pin', ...cfg }, { [call]: late });
    // Moves the clock to the limit, which ends the attempt with an error and frees isRunning. Only
    // then can the late answer start a run of its own.
    await settle(() => enterPin(api()), limitMs);
    expect(api()).toMatchObject({ busy: false, err: expect.stringContaining('did not respond') });
    await settle(() => answer(right));
    expect(onUnlocked).toHaveBeenCalledOnce();
  },
);

test('a right entry that is confirmed after the lock screen has closed opens nothing', async () => {
  let answer = (_: SoftCheckResult) => {};
  const softCheck = () => new Promise<SoftCheckResult>((resolve) => (answer = resolve));
  const { api, device, onUnlocked } = await openLockScreen({ method: 'pin' }, { softCheck });
  await settle(() => enterPin(api()), 12_000);
  // Unmounting sets isRunning, so the run that the late answer starts returns before it calls
  // openVault.
  cleanup();
  await settle(() => answer(RIGHT));
  expect(device.openVault).not.toHaveBeenCalled();
  expect(onUnlocked).not.toHaveBeenCalled();
});

test('two quick presses are one attempt', async () => {
  const { api, device, onUnlocked } = await openLockScreen();
  // Both presses use functions of the same rendering. State would still look idle to the second
  // one, but the ref already blocks it.
  await settle(() => {
    api().plainUnlock();
    api().plainUnlock();
  });
  // A press after the success is ignored too, because isRunning stays true.
  await settle(() => api().plainUnlock());
  expect(device.openVault).toHaveBeenCalledOnce();
  expect(onUnlocked).toHaveBeenCalledOnce();
});

test('a biometric unlock first moves an old vault to version 2, and retries that after a failure', async () => {
  let confirm = (_: Error) => {};
  const unlockBound = () => new Promise<string>((_, reject) => (confirm = reject));
  const old = { method: 'biometric', canBiometric: true } as const;
  const { api, device } = await openLockScreen(old, { unlockBound });

  await settle(() => api().biometricUnlock());
  // unlockBound is still pending here. The upgrading flag is set only after the migration has
  // resolved, while prompting is set from the start.
  expect(api()).toMatchObject({ busy: true, upgrading: true, prompting: true });
  // The message matches LOST_KEY, and invalidated is derived from the error text, not stored on
  // its own.
  await settle(() => confirm(new Error('Key permanently invalidated')));
  expect(api()).toMatchObject({ busy: false, upgrading: false, prompting: false });
  expect(api().invalidated).toBe(true);
  await settle(() => api().biometricUnlock());
  // The hook doesn't read the config again after a migration, so cfg still holds version 1 and the
  // second press migrates once more.
  expect(device.migrateVaultToV2).toHaveBeenCalledTimes(2);
});

test('a reset tells the root and leaves the inputs usable', async () => {
  const { api, device, onVaultReset, onUnlocked } = await openLockScreen();
  await settle(() => api().resetVault());
  expect(device.resetVault).toHaveBeenCalledOnce();
  expect(onVaultReset).toHaveBeenCalledOnce();
  expect(api().err).toBe(
    'Wallet vault reset. Restart the app, then recover with your 12-word phrase.',
  );
  // A reset doesn't go through run, so isRunning is still false and the next press starts an
  // attempt.
  await settle(() => api().plainUnlock());
  expect(onUnlocked).toHaveBeenCalledOnce();
});

test('a wallet that was erased while it was open says so', async () => {
  // The error appears without any press, because reading the config already fails while the screen
  // loads.
  const { api } = await openLockScreen({}, { getLockConfig: fail('vault_wiped') });
  expect(api().err).toContain('The wallet on this device was erased');
});

test('without a readable lock the wallet core opens the wallet', async () => {
  const { api, onUnlocked } = await openLockScreen({}, { getLockConfig: fail('no lock') });
  expect(api().cfg).toEqual(FALLBACK_LOCK_CONFIG);
  await settle(() => api().plainUnlock());
  expect(onUnlocked).toHaveBeenCalledWith('vault');
});
