/*
 * Runs the security settings against the vault of a simulated phone and drives them as a user
 * would: choosing a lock, entering PINs, drawing patterns and answering the gate. openSecurity
 * builds a fresh set of parts for each test, and its helpers wait until the settings are idle, so
 * that expectations see the finished state. Failures are injected by spying on single calls of
 * core or lock, while the other calls go through. Most expectations read the stores of settings,
 * gate and change, without rendering a screen.
 */
import { expect, test, vi } from 'vitest';
import type { LockConfig } from '../../platform/vault-lock.ts';
import { createRoot } from '../root.ts';
import { getSaving, whileSaving } from './lock-saving.ts';
import { openTestVault } from './test-vault.ts';
import { createSecurity } from './use-security.ts';

/** The parts of the security settings with a real vault, and the actions of a user. */
async function openSecurity(options?: { readonly hasBiometric?: boolean }) {
  const phone = await openTestVault(options);
  const leaveWallet = vi.fn();
  const security = createSecurity(phone, leaveWallet);
  const { settings, gate, change } = security;
  // No screen is mounted here, so the test does the first load that useSecurity does in an effect.
  // The cast in config relies on it.
  await settings.load();
  const config = () => settings.get().config as LockConfig;
  // The setup calls below are not awaited themselves, so the end of their work is seen by polling
  // isBusy.
  const whenIdle = () => vi.waitFor(() => expect(settings.get().isBusy).toBe(false));

  const user = {
    /** Answers the gate, which must show this label. */
    async pass(label: string, entry: string) {
      // Checked before the entry is sent, so an entry can't pass a gate that was opened for
      // another action. With no gate open, the label is undefined and the test fails here.
      expect(gate.get().request?.label).toBe(label);
      await gate.gateSubmit(entry);
      await whenIdle();
    },
    async enter(...pins: string[]) {
      // The PINs follow each other without a wait, so the first must already be noted when its
      // repetition arrives. Only the saving after that takes time.
      for (const pin of pins) change.finishPinSetup(pin);
      await whenIdle();
    },
    async draw(...patterns: number[][]) {
      for (const dots of patterns) change.finishPatternSetup(dots);
      await whenIdle();
    },
    async choose(...choice: Parameters<typeof change.chooseMethod>) {
      change.chooseMethod(...choice);
      await whenIdle();
    },
    async setPin() {
      await user.choose('pin');
      await user.enter(PIN, PIN);
      // Clears the "PIN Lock Active" message, so that a later check of saved sees only what the
      // test itself caused.
      change.hideSaved();
    },
  };
  return { ...phone, ...security, ...user, config, whenIdle, leaveWallet };
}

const PIN = '135790';
const DOTS = [0, 1, 2, 5];
/**
 * The gate takes each entry as text, so the dots 0, 1, 2, 5 are submitted in this JSON form,
 * whereas the setup takes them as an array.
 */
const PATTERN = '[0,1,2,5]';

test('a new PIN is entered twice, after the current PIN if there is one', async () => {
  const { choose, enter, pass, config, change, settings } = await openSecurity();
  await choose('pin');
  // The two PINs differ only in the last digit. The mismatch drops both, so the setup is back at
  // its first stage with nothing noted, and the next two entries work without choosing again.
  await enter(PIN, '135791');
  expect(settings.get().error).toBe('PINs did not match. Start again.');
  expect(change.get().setup).toMatchObject({ stage: 'first', first: '' });
  await enter(PIN, PIN);
  expect(config()).toMatchObject({ method: 'pin', pinLength: 6 });
  expect(change.get()).toMatchObject({ setup: null, saved: 'PIN Lock Active' });

  await choose('pin');
  // With a PIN in place, choosing a method only opens the gate. The setup must not start until the
  // current PIN has passed.
  expect(change.get().setup).toBeNull();
  await pass('Confirm your PIN to change the lock', PIN);
  expect(change.get().setup?.kind).toBe('pin');
});

test('a pattern needs four dots, and the same ones in the same order', async () => {
  const { choose, draw, config, change, settings } = await openSecurity();
  const attempt = async (...patterns: number[][]) => {
    await draw(...patterns);
    return settings.get().error;
  };
  await choose('pattern');
  expect(await attempt([0, 1, 2])).toBe('Connect at least 4 dots.');
  // Reversed, the pattern is 5, 2, 1, 0: the same dots in another order, which must not count as a
  // match.
  expect(await attempt(DOTS, DOTS.toReversed())).toBe('Patterns did not match. Start again.');
  // Null also shows that a success clears the error of the attempt before it.
  expect(await attempt(DOTS, DOTS)).toBeNull();
  expect(config()).toMatchObject({ method: 'pattern', patternSet: true });
  expect(change.get().saved).toBe('Pattern Lock Active');
});

test.each(['pin', 'pattern'] as const)(
  'a %s that is being saved when the wallet locks is set, and ends the session after that',
  async (kind) => {
    const { choose, enter, draw, core, lock, sessionToken } = await openSecurity();
    const root = createRoot({
      ...{ core, chainIds: [], hasSignIn: false, forgetWallet() {} },
      whenRegistryRead: async () => {},
    });
    await root.takeSession(sessionToken);
    await choose(kind);
    // Left pending on purpose, so that the lock on the next line falls into the middle of the
    // saving.
    const saved = kind === 'pin' ? enter(PIN, PIN) : draw(DOTS, DOTS);
    root.lock();
    // The lock screen appears at once and the root gives up its token, although the vault still
    // needs the session to finish saving.
    expect(root.get()).toMatchObject({ phase: 'unlock', sessionToken: '' });
    await saved;
    expect((await lock.getLockConfig()).method).toBe(kind);
    // The old token serves as a probe: the call starts to fail once the session has really ended.
    // That happens some time after the saving, hence the polling.
    await vi.waitFor(() => expect(core.nostrDerivePubkey(sessionToken)).rejects.toThrow());
  },
);

test('a phone that never stores the new PIN holds up only one lock screen, for ten seconds', async () => {
  vi.useFakeTimers();
  // This promise never settles, like a phone that gives no answer. Only the time limit can end the
  // saving, and the fake clock reaches it without a real wait.
  void whileSaving(() => new Promise(() => {}));
  expect(getSaving()).not.toBeNull();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(getSaving()).toBeNull();
  vi.useRealTimers();
});

// The last column is the stage at which the user goes on. If the PIN could not be stored, both
// entries are needed again. If only the lock's configuration failed, repeating the confirmation is
// enough. An error without a message gets a general text, other messages are shown as they are.
test.each([
  ['setPin', '', 'Could not save the PIN. Try again.', 'first'],
  ['setPin', 'disk full', 'disk full', 'first'],
  ['setLockConfig', 'disk full', 'disk full', 'confirm'],
] as const)(
  'if %s fails with "%s", no lock is called active',
  async (call, message, error, stage) => {
    const { choose, enter, config, change, settings, lock } = await openSecurity();
    await choose('pin');
    // Fails only once, so the second try further down reaches the real vault.
    vi.spyOn(lock, call).mockRejectedValueOnce(new Error(message));
    await enter(PIN, PIN);
    expect(settings.get().error).toBe(error);
    expect(change.get()).toMatchObject({ saved: null, setup: { stage } });
    expect(config().method).toBe('none');

    await enter(...(stage === 'first' ? [PIN, PIN] : [PIN]));
    expect(config().method).toBe('pin');
    expect(settings.get().error).toBeNull();
  },
);

test('the second factor is added, asked for, and removed', async () => {
  const { setPin, pass, config, change, owner, settings } = await openSecurity();
  await setPin();
  change.enableSecondFactor('pin');
  await pass('Confirm your PIN to add the second factor', PIN);
  expect(config()).toMatchObject({ method: 'pin+biometric', vaultVersion: 2 });
  // The PIN that locks the wallet already becomes the first step, so no setup opens to ask for a
  // new one.
  expect(change.get()).toMatchObject({ setup: null, saved: null });

  // A right PIN alone must not remove the second factor. A cancelled fingerprint leaves the lock
  // as it was, and it is not reported as an error, since the user chose it.
  owner.finger = 'cancelled';
  change.disableSecondFactor();
  await pass('Confirm your PIN, then your fingerprint to remove the second factor', PIN);
  expect(config().method).toBe('pin+biometric');
  expect(settings.get().error).toBeNull();

  owner.finger = 'confirmed';
  change.disableSecondFactor();
  await pass('Confirm your PIN, then your fingerprint to remove the second factor', PIN);
  // Without the biometric factor, the vault also returns from version 2 to version 1.
  expect(config()).toMatchObject({ method: 'pin', vaultVersion: 1 });
});

test('a biometric lock seals the wallet, takes a pattern as second step, and stays sealed with "None"', async () => {
  const { choose, draw, pass, whenIdle, config, change, settings } = await openSecurity();
  await choose('biometric');
  expect(config()).toMatchObject({ method: 'biometric', vaultVersion: 2 });
  expect(change.get().saved).toBe('Biometric Lock Active');

  change.enableSecondFactor('pattern');
  // The setup is marked only after some asynchronous work, so the test waits for the mark before
  // it draws.
  await vi.waitFor(() => expect(change.get().setup?.seal).toBe('added'));
  await whenIdle();
  await draw(DOTS, DOTS);
  expect(config().method).toBe('pattern+biometric');
  expect(change.get().saved).toBe('Two-Step Lock Active');

  await choose('none');
  await pass('Confirm your pattern, then your fingerprint to change the lock', PATTERN);
  await vi.waitFor(() => expect(config().method).toBe('none'));
  // "None" removes the question at the lock, not the seal on the vault. The note has to tell the
  // user so.
  await vi.waitFor(() => expect(settings.get().note).toMatch('stays biometrically sealed'));
});

test('a PIN from an earlier lock becomes a second factor only if the user still knows it', async () => {
  const { setPin, choose, pass, config, change, gate } = await openSecurity();
  await setPin();
  await choose('biometric');
  await pass('Confirm your PIN to change the lock', PIN);
  await vi.waitFor(() => expect(config().method).toBe('biometric'));

  change.enableSecondFactor('pin');
  // The PIN set at the start is still stored under the biometric lock, so the gate asks for that
  // one instead of starting a setup.
  await vi.waitFor(() => expect(gate.get().request).not.toBeNull());
  await pass('Confirm your PIN to add the second factor', '000000');
  // The wrong PIN changes nothing and leaves the same gate open, which the next pass relies on
  // when it checks the label.
  expect(config().method).toBe('biometric');
  await pass('Confirm your PIN to add the second factor', PIN);
  await vi.waitFor(() => expect(config().method).toBe('pin+biometric'));
});

test.each([
  ['is removed', 1, null],
  ['stays if it can’t be removed, and the screen says so', 2, /stays biometrically sealed/],
] as const)('once a PIN locks the wallet, the biometric seal %s', async (_, vaultVersion, note) => {
  const { choose, enter, config, change, settings, lock } = await openSecurity();
  await choose('biometric');
  if (note) vi.spyOn(lock, 'downgradeVaultToV1').mockRejectedValueOnce(new Error());
  await choose('pin');
  await vi.waitFor(() => expect(change.get().setup?.kind).toBe('pin'));
  // Until the new PIN is complete, the biometric lock and its seal stay in force, so an abandoned
  // setup doesn't leave the wallet without a lock.
  expect(config()).toMatchObject({ method: 'biometric', vaultVersion: 2 });
  await enter(PIN, PIN);
  expect(config()).toMatchObject({ method: 'pin', vaultVersion });
  expect(settings.get().error).toBeNull();
  // A missing note is read as empty text, and the case without a note demands exactly that. A seal
  // that remains is told as a note and not as an error, because the PIN lock itself was set.
  expect(settings.get().note ?? '').toMatch(note ?? /^$/);
});

// A message with "NO V1" gets an explanation, with the original text kept in brackets at the end.
// Other messages such as "busy" appear unchanged.
test.each([
  ['core: NO V1 here', /^This device can no longer read .* \[core: NO V1 here\]$/],
  ['busy', /^busy$/],
])('the error line if sealing fails with "%s"', async (message, error) => {
  const { choose, config, change, settings, lock } = await openSecurity();
  vi.spyOn(lock, 'migrateVaultToV2').mockRejectedValueOnce(new Error(message));
  await choose('biometric');
  expect(settings.get().error).toMatch(error);
  expect(config().method).toBe('none');
  expect(change.get().saved).toBeNull();
});

test('without a strong biometric, neither a seal nor a second factor can be set up', async () => {
  const { choose, setPin, change, gate, settings } = await openSecurity({ hasBiometric: false });
  await choose('biometric');
  expect(settings.get().error).toMatch('not available on this device');
  await setPin();
  change.enableSecondFactor('pin');
  expect(settings.get().error).toMatch('No STRONG biometric');
  // The refusal comes before the gate, so nobody enters a PIN for something this device can't do.
  expect(gate.get().request).toBeNull();
});

test('a wrong entry counts once, however often it is sent', async () => {
  const { setPin, gate, core } = await openSecurity();
  await setPin();
  const check = vi.spyOn(core, 'softCheck');
  const action = vi.fn();
  gate.openGate('Change', action);
  // The sixth digit completes a PIN of this length and starts the check by itself. The two
  // submissions after it arrive while that check is running and must not use up further attempts.
  gate.setPin('000000');
  const again = gate.gateSubmit('000000');
  await Promise.all([again, gate.gateSubmit('000000')]);
  await vi.waitFor(() => expect(gate.get().error).toBe('Wrong entry. Try again.'));
  expect(check).toHaveBeenCalledTimes(1);
  expect(gate.get()).toMatchObject({ pin: '', isTesting: false });

  // An empty entry is not sent to the core, so it can't count as a wrong one.
  await gate.gateSubmit('');
  expect(check).toHaveBeenCalledTimes(1);
  expect(action).not.toHaveBeenCalled();
  await gate.gateSubmit(PIN);
  expect(action).toHaveBeenCalledTimes(1);
  expect(gate.get().request).toBeNull();
});

test('the right digits open the gate after wrong ones, and after a failure that kept them', async () => {
  const { setPin, gate, core } = await openSecurity();
  await setPin();
  // Types like a keypad, adding each digit to what the gate holds. Nothing is submitted here: the
  // last digit has to start the check.
  const type = (digits: string) => {
    for (const digit of digits) gate.setPin(gate.get().pin + digit);
    return vi.waitFor(() => expect(gate.get().isTesting).toBe(false));
  };
  const action = vi.fn();
  gate.openGate('Change', action);
  await type('000000');
  expect(gate.get().error).toBe('Wrong entry. Try again.');
  vi.spyOn(core, 'softCheck').mockRejectedValueOnce(new Error('core: busy'));
  await type(PIN);
  expect(gate.get()).toMatchObject({ error: 'core: busy', pin: PIN });
  // The failure kept all six digits, so the first key now sends seven, "1357901". The gate has to
  // cope with that and still accept the PIN typed again.
  await type(PIN);
  expect(action).toHaveBeenCalledOnce();
});

test('an entry that passes after "Cancel" opens nothing, not even the next gate', async () => {
  const { setPin, gate } = await openSecurity();
  await setPin();
  const actions = [vi.fn(), vi.fn()] as const;
  gate.openGate('First', actions[0]);
  // Not awaited, so the check is still under way when the gate is closed and another one opens.
  // Its success belongs to the first request and must not count for the second.
  const late = gate.gateSubmit(PIN);
  gate.close();
  gate.openGate('Second', actions[1]);
  await late;
  expect(gate.get().request?.label).toBe('Second');
  for (const action of actions) expect(action).not.toHaveBeenCalled();
});

test('an entry during the wait shows how long it still lasts', async () => {
  const { setPin, gate, core } = await openSecurity();
  await setPin();
  vi.spyOn(core, 'softCheck').mockResolvedValueOnce({ ok: false, retryAfterSec: 12 });
  gate.openGate('Change', () => {});
  await gate.gateSubmit(PIN);
  expect(gate.get()).toMatchObject({ error: null, pin: '' });
  // The wait is kept as a point in time. Rounding absorbs the milliseconds since the answer, so
  // 11.98 seconds still count as 12, and a missing time would give a huge negative number.
  expect(Math.round(((gate.get().waitEndsAtMs ?? 0) - Date.now()) / 1000)).toBe(12);
});

test.each(['pin', 'biometric'] as const)(
  'the screen closes at once after wrong entries have erased the wallet: %s',
  async (method) => {
    const { setPin, choose, gate, core, lock, leaveWallet } = await openSecurity();
    await (method === 'pin' ? setPin() : choose(method));
    const wiped = new Error('core: vault_wiped');
    // Both ways of checking the user fail for good, so the gate meets the erased vault whether it
    // asks for a PIN or a biometric.
    vi.spyOn(core, 'softCheck').mockRejectedValue(wiped);
    vi.spyOn(lock, 'attestFresh').mockRejectedValue(wiped);
    gate.openGate('Change', () => {});
    if (method === 'pin') gate.setPin(PIN);
    await vi.waitFor(() => expect(leaveWallet).toHaveBeenCalledOnce());
    expect(gate.get().request).toBeNull();
  },
);
