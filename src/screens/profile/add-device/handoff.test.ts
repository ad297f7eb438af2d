/*
 * Runs the hand-off against a test phone with a real wallet core and lock, and plays the new phone
 * with a key pair of its own. `scanOffer` brings each test to the confirm stage. A test then sets
 * what the user will type or do with the finger, calls `runHandoff`, and checks the stage. The spy
 * on `revealMnemonic` shows whether the phrase was read at all, which the stage alone can't tell.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { newPairingIdentity, openPairResponse } from '../../../core/pairing.ts';
import { reportAppState } from '../../../platform/app-state.ts';
import { createPhone } from '../../../platform/vault/test-phone.ts';
import { createHandoff } from './handoff.ts';

const PIN = '135790';
const FAILED = 'Could not read your recovery phrase. Unlock and try again.';

/** An open wallet with a PIN, on a phone that has just scanned the key of the new phone. */
async function scanOffer({ hasBiometric = false } = {}) {
  const owner = createPhone({ hasBiometric });
  const { core, lock } = owner.start();
  const phrase = await core.generateAndStore(128);
  const token = await core.unlock('Dadu App');
  await lock.setPin(PIN);
  await lock.setLockConfig('{"method":"pin"}');
  // The spy still calls the real method, so the phrase is revealed as usual and the calls are
  // counted.
  const reveal = vi.spyOn(lock, 'revealMnemonic');
  const newPhone = await newPairingIdentity((count) =>
    Promise.resolve(crypto.getRandomValues(new Uint8Array(count))),
  );
  const onErased = vi.fn();
  const handoff = createHandoff({ core, lock, onErased });
  handoff.startAddDevice();
  handoff.takeOffer(newPhone.pub);
  return { owner, core, lock, phrase, token, reveal, newPhone, handoff, onErased };
}

// The app state outlives a test, so one that leaves it inactive would make the next hand-off close
// itself.
afterEach(() => reportAppState('active'));

test('only the new phone can decrypt the phrase, and it shows the same digits', async () => {
  const { owner, phrase, token, newPhone, handoff } = await scanOffer();
  owner.typed = [PIN];
  await handoff.runHandoff(token);
  const shown = handoff.get();
  // Narrows the union, so that the payload and code can be read below. A failure names the stage
  // that was reached instead.
  if (shown.pairStage !== 'show') throw new Error(shown.pairStage);
  expect(JSON.stringify(shown)).not.toContain(phrase.split(' ')[0]);
  const opened = openPairResponse(shown.pairPayload, newPhone.priv);
  expect(opened).toMatchObject({ mnemonic: phrase, code: shown.pairCode });
  // With another private key the result is null, not an exception.
  expect(openPairResponse(shown.pairPayload, new Uint8Array(32).fill(7))).toBeNull();
});

test('a wallet protected by a biometric asks only for the biometric', async () => {
  const { owner, lock, token, reveal, handoff } = await scanOffer({ hasBiometric: true });
  await lock.migrateVaultToV2();
  await lock.setLockConfig('{"method":"biometric"}');
  owner.finger = 'cancelled';
  await handoff.runHandoff(token);
  // The stage stays at confirm and is no longer busy, so the same offer can be run again below
  // without a new scan.
  expect(handoff.get()).toMatchObject({ pairStage: 'confirm', pairError: FAILED });
  expect(reveal).not.toHaveBeenCalled();
  owner.finger = 'confirmed';
  await handoff.runHandoff(token);
  expect(handoff.get().pairStage).toBe('show');
  expect(owner.asked).toEqual([]);
});

test('nothing is read without the right PIN, and the next try can succeed', async () => {
  const { owner, token, reveal, handoff } = await scanOffer();
  owner.typed = ['000000'];
  await handoff.runHandoff(token);
  expect(handoff.get()).toMatchObject({ pairBusy: false, pairError: FAILED });
  expect(reveal).not.toHaveBeenCalled();
  owner.typed = [PIN];
  await handoff.runHandoff(token);
  expect(handoff.get().pairStage).toBe('show');
});

test('the tenth wrong PIN erases the wallet and says so', async () => {
  const { owner, lock, token, handoff, onErased } = await scanOffer();
  await lock.setLockConfig('{"wipeAfterFails":10}');
  // Checking before each try proves that nine wrong PINs are not enough. The clock moves on by
  // 3,600,000 ms, one hour, after each try, so that no try closely follows the last.
  for (let at = 1; at <= 10; at += 1) {
    expect(onErased).not.toHaveBeenCalled();
    owner.typed = ['000000'];
    await handoff.runHandoff(token);
    owner.nowMs += 3_600_000;
  }
  expect(onErased).toHaveBeenCalledOnce();
  await expect(lock.getLockConfig()).rejects.toThrow('vault_wiped');
});

test('a locked wallet, a phone without a vault lock and an invalid key lead to the error', async () => {
  const { owner, core, lock, token, newPhone, handoff } = await scanOffer();
  const withoutLock = createHandoff({ core, lock: null, onErased: () => {} });
  withoutLock.takeOffer(newPhone.pub);
  await withoutLock.runHandoff(token);
  expect(withoutLock.get()).toMatchObject({ pairError: FAILED });

  const NOT_ON_THE_CURVE = 'f'.repeat(64);
  // One PIN for each of the two runs below that get as far as asking.
  owner.typed = [PIN, PIN];
  handoff.takeOffer(NOT_ON_THE_CURVE);
  await handoff.runHandoff(token);
  expect(handoff.get()).toMatchObject({ pairError: FAILED });

  // A new offer also clears the previous error, so the one checked below comes from the locked
  // wallet.
  handoff.takeOffer(newPhone.pub);
  await core.lock(token);
  await handoff.runHandoff(token);
  expect(handoff.get()).toMatchObject({ pairError: FAILED });
  // Once for the invalid key, which fails only when the phrase is to be encrypted, and once for
  // the locked wallet. The hand-off without a lock never gets that far.
  expect(lock.revealMnemonic).toHaveBeenCalledTimes(2);
});

test('the phrase is not read if the panel is closed while the phone asks for the PIN', async () => {
  const { owner, token, reveal, handoff } = await scanOffer();
  owner.typed = [PIN];
  // Not awaited, so the run has marked itself busy and stopped at the confirmation when the panel
  // closes. Afterwards the state is no longer the object that the run had set, and it ends before
  // reading the phrase.
  const run = handoff.runHandoff(token);
  handoff.endAddDevice();
  await run;
  expect(handoff.get()).toEqual({ pairStage: 'none' });
  expect(reveal).not.toHaveBeenCalled();
});

test('the encrypted phrase is shown only while the app is visible', async () => {
  const { owner, token, handoff } = await scanOffer();
  reportAppState('inactive');
  handoff.endOutOfSight();
  // Going out of sight closes only the show stage. Confirm holds nothing secret and stays.
  expect(handoff.get().pairStage).toBe('confirm');

  owner.typed = [PIN];
  // The app is still inactive, so the run reaches the show stage and closes it at once.
  await handoff.runHandoff(token);
  expect(handoff.get().pairStage).toBe('none');
});
