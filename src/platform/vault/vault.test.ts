/*
 * Exercises the vault from outside, through its core and lock objects, on simulated phones. A test
 * usually prepares a wallet with setUp and then calls start again on the same phone, which gives a
 * vault without a session that knows only what was stored. From there, open passes the lock as a
 * user would, and reveal proves that the phrase can still be read. The phone object is the shared
 * state: tests move its clock, change its finger or queue typed entries before the call that
 * should notice. Storage wrappers add failing, full or slow disks.
 */
import { describe, expect, test } from 'vitest';
import type { LockMethod } from '../vault-lock.ts';
import type { SoftKind } from '../wallet-core.ts';
import { LOCK_METHODS, needsBiometric, softPart } from './lock-methods.ts';
import { measureEntryCost } from './seal.ts';
import { createPhone, failingStorage } from './test-phone.ts';
import type { Vault } from './vault.ts';

/**
 * Twelve words with a valid checksum. The last word matters: twelve times "abandon" is refused, as
 * a test further down shows.
 */
const PHRASE = `${'abandon '.repeat(11)}about`;
/**
 * Both entries are well formed, so a wrong guess has to differ from them in content and not only
 * in shape. The six digits are also the pinLength of 6 that the first test expects.
 */
const ENTRIES: Record<SoftKind, string> = { pin: '123456', pattern: '[0,4,8,5]' };
const PROMPT = 'Unlock your wallet';
const methodOf = (method: LockMethod) => JSON.stringify({ method });

type Lock = { readonly method: LockMethod; readonly version: 1 | 2 };

/** A wallet with a PIN, a pattern and the given lock. Its session is still open. */
async function setUp({ core, lock }: Vault, { method, version }: Lock): Promise<string> {
  // The order matters. A new wallet has no lock, so unlock works without a check, and the session
  // it starts is what permits the changes after it. The PIN and the pattern must exist before the
  // method is set, because a PIN that isn't set can't become the lock.
  await core.importMnemonic(PHRASE);
  const token = await core.unlock('Dadu App');
  await lock.setPin(ENTRIES.pin);
  await lock.setPattern(ENTRIES.pattern);
  if (version === 2) await lock.migrateVaultToV2();
  await lock.setLockConfig(methodOf(method));
  return token;
}

/** Opens the wallet as the app's lock screen does. */
async function open({ core, lock }: Vault): Promise<string> {
  const { method, vaultVersion } = await lock.getLockConfig();
  // The PIN or pattern part of the method, if it has one: "pin+biometric" gives "pin", and
  // "biometric" gives nothing to type. The check has to pass before the opening below, which would
  // otherwise reject with lock_required.
  const soft = softPart(method);
  if (soft)
    expect(await core.softCheck(soft, ENTRIES[soft])).toEqual({ ok: true, retryAfterSec: 0 });
  // Either condition is enough. A "pin" lock of version 1 opens with openVault, but the same lock
  // in version 2 needs unlockBound, since openVault rejects bound wallets.
  const isBound = needsBiometric(method) || vaultVersion === 2;
  return isBound ? lock.unlockBound(PROMPT) : core.openVault(PROMPT);
}

/** The number of sealed seeds in a copy of the phone's storage. */
async function countSeals({ disk, files }: ReturnType<typeof createPhone>): Promise<number> {
  // A seal can lie in one of two files or in the record itself. Empty files don't count, and
  // neither does a record whose contents are a string. One filled file and such a record therefore
  // make 1, the number that the tests want after a change, whether it succeeded or failed.
  const inFiles = await Promise.all(['a', 'b'].map(files.read));
  const vault = (await disk.get('vault')) as { contents: unknown } | undefined;
  const isInRecord = vault !== undefined && typeof vault.contents !== 'string';
  return inFiles.filter(({ length }) => length > 0).length + (isInRecord ? 1 : 0);
}

/**
 * Needs a vault whose lock can be passed with the standard entries. It starts a session of its
 * own, so the vault may be freshly started.
 */
const reveal = async (vault: Vault) => vault.lock.revealMnemonic(await open(vault));

/**
 * Pairs each method with both versions, so a method added to LOCK_METHODS is covered by the tests
 * below without further work.
 */
const LOCKS: readonly Lock[] = LOCK_METHODS.flatMap((method) => [
  { method, version: 1 },
  { method, version: 2 },
]);

describe('opening the vault', () => {
  test.each(LOCKS)('$method, version $version', async ({ method, version }) => {
    const phone = createPhone();
    const token = await setUp(phone.start(), { method, version });
    // The restarted vault shares the storage but not the sessions, which is why the token from
    // setUp is refused further down.
    const { core, lock } = phone.start();
    const soft = softPart(method);
    // For a lock without a soft part this yields "pin", but the value is then never used.
    const other = soft === 'pin' ? 'pattern' : 'pin';

    expect(await lock.getLockConfig()).toEqual({
      method,
      autoLockSec: 300,
      vaultVersion: version,
      canBiometric: true,
      pinSet: true,
      patternSet: true,
      v1Present: version === 1,
      pinLength: 6,
      wipeAfterFails: 0,
    });
    await expect(lock.revealMnemonic(token)).rejects.toThrow('session');
    if (method !== 'none') await expect(core.unlock('Dadu App')).rejects.toThrow('lock_required');

    const isBound = needsBiometric(method) || version === 2;
    // A wallet that isn't bound can be opened in both ways, so both are tried in turn. A bound one
    // has only unlockBound, after openVault was seen to refuse it.
    const openings = isBound ? [lock.unlockBound] : [core.openVault, lock.unlockBound];
    if (isBound) await expect(core.openVault(PROMPT)).rejects.toThrow('bound_required');
    for (const opening of openings) {
      // Three openings must fail before one succeeds: without a check, with a check of the entry
      // that isn't the lock, and with the right check after 30,001 ms. The clock moves only when
      // the test or the finger moves it, so the last check is still fresh when the opening
      // follows.
      if (soft) {
        await expect(opening(PROMPT)).rejects.toThrow('lock_required');
        await core.softCheck(other, ENTRIES[other]);
        await expect(opening(PROMPT)).rejects.toThrow('lock_required');
        await core.softCheck(soft, ENTRIES[soft]);
        phone.nowMs += 30_001;
        await expect(opening(PROMPT)).rejects.toThrow('lock_required');
        await core.softCheck(soft, ENTRIES[soft]);
      }
      const opened = await opening(PROMPT);
      expect(await lock.revealMnemonic(opened)).toBe(PHRASE);
      // The opening has used up the check, so a second one needs a new entry even though no time
      // has passed.
      if (soft) await expect(opening(PROMPT)).rejects.toThrow('lock_required');
      await core.lock(opened);
    }
    // The soft check passes first, so that only the finger can be the reason for the refusal. This
    // holds for locks without a biometric, too, because unlockBound asks for the finger whatever
    // the method is.
    phone.finger = 'cancelled';
    if (soft) await core.softCheck(soft, ENTRIES[soft]);
    await expect(lock.unlockBound(PROMPT)).rejects.toThrow(/^cancel/i);
  });

  test('a lock forgets a check that passed before it', async () => {
    const vault = createPhone().start();
    const token = await setUp(vault, { method: 'pin', version: 1 });
    await vault.core.softCheck('pin', ENTRIES.pin);
    await vault.core.lock(token);
    await expect(vault.core.openVault(PROMPT)).rejects.toThrow('lock_required');
  });

  test('of two simultaneous openings, only one can use a passed check', async () => {
    const phone = createPhone();
    await setUp(phone.start(), { method: 'pin+biometric', version: 2 });
    const { core, lock } = phone.start();
    await core.softCheck('pin', ENTRIES.pin);
    // Turns a refusal into text, so that both results are strings and can be sorted. "Error: …"
    // sorts before "open" because capitals come first, and after the reversal the winner stands in
    // front, whichever call it was.
    const open = () => lock.unlockBound(PROMPT).then(() => 'open', String);
    // The opening that is confirmed first wins.
    const [winner, loser] = (await Promise.all([open(), open()])).sort().reverse();
    expect(winner).toBe('open');
    expect(loser).toContain('lock_required');
  });

  test.each<Lock>([
    { method: 'pin', version: 1 },
    { method: 'none', version: 2 },
    { method: 'pattern+biometric', version: 2 },
  ])('a manipulated record doesn’t open the seal: $method, version $version', async (lock) => {
    // The forged record claims that there is no lock and no binding, so openVault asks for nothing
    // and goes on to the seal. The seal itself must then fail to open. In the second case only the
    // version is forged, as the method is "none" already.
    const phone = createPhone();
    await setUp(phone.start(), lock);
    const stored = (await phone.disk.get('vault')) as object;
    await phone.disk.put({ vault: { ...stored, method: 'none', version: 1 } });
    await expect(phone.start().core.openVault(PROMPT)).rejects.toThrow('can no longer be read');
  });
});

describe('a change of the lock', () => {
  // Combines each lock with all methods except its own and keeps the version. With n methods, that
  // makes 2 · n · (n − 1) changes.
  const changes = LOCKS.flatMap((from) =>
    LOCK_METHODS.filter((method) => method !== from.method).map((to) => ({ ...from, to })),
  );

  test.each(changes)('$method, version $version, to $to', async ({ method, version, to }) => {
    const phone = createPhone();
    await setUp(phone.start(), { method, version });
    const vault = phone.start();
    // The change takes no token but needs an open session. The phrase is then read through a newly
    // started vault, so the result can't come from the memory of the one that made the change.
    await open(vault);
    await vault.lock.setLockConfig(methodOf(to));
    expect(await reveal(phone.start())).toBe(PHRASE);
    expect((await vault.lock.getLockConfig()).vaultVersion).toBe(version);
  });

  // Each row has a label for the title, the lock to start from and the change to interrupt. The
  // last row changes no lock: a soft check is included because it writes to the storage as well.
  const broken: readonly [string, Lock, (vault: Vault) => Promise<unknown>][] = [
    ['pin', { method: 'pin', version: 1 }, ({ lock }) => lock.setPin('654321')],
    [
      'pattern',
      { method: 'pin', version: 2 },
      ({ lock }) => lock.setLockConfig(methodOf('pattern')),
    ],
    ['seal', { method: 'pattern', version: 1 }, ({ lock }) => lock.migrateVaultToV2()],
    ['no seal', { method: 'biometric', version: 2 }, ({ lock }) => lock.downgradeVaultToV1()],
    ['check', { method: 'pin', version: 1 }, ({ core }) => core.softCheck('pin', ENTRIES.pin)],
  ];
  test.each(broken)(
    'whichever write fails, the owner can still unlock the wallet: %s',
    async (_, from, change) => {
      // A write that reports a failure may or may not have reached the disk, and the vault can't
      // tell which. Both cases are played through.
      for (const isWritten of [false, true]) {
        // Lets the change fail one write later each time until it succeeds. If a change makes
        // three writes, it is run with 0, 1 and 2 permitted writes, and the run with 3 ends the
        // loop. Each run gets a new phone, so no damage is carried over.
        for (let writes = 0, isDone = false; !isDone; writes += 1) {
          const phone = createPhone();
          await setUp(phone.start(), from);
          const storage = failingStorage(phone);
          const vault = phone.start(storage);
          // Opening comes before failAfter, so its own writes aren't counted and the number refers
          // to the change alone.
          await open(vault);
          storage.failAfter(writes, isWritten);
          isDone = await change(vault).then(
            () => true,
            () => false,
          );
          const next = phone.start();
          // An empty PIN isn't counted as a guess. It serves as the first call to the restarted
          // vault, before the seals are counted.
          await next.core.softCheck('pin', '');
          expect(await countSeals(phone)).toBe(1);
          // Only the first row can make this true, and only if the new PIN became valid before the
          // failure. In all other cases it is a single wrong guess, which causes no wait, and open
          // continues with the old entries. The first row has version 1, so openVault is the right
          // way in.
          const isNewPin = (await next.core.softCheck('pin', '654321')).ok;
          const token = isNewPin ? await next.core.openVault(PROMPT) : await open(next);
          expect(await next.lock.revealMnemonic(token)).toBe(PHRASE);
        }
      }
    },
  );

  test('a new PIN that has reached the disk stays valid, even if its write was reported as failed', async () => {
    const phone = createPhone();
    const storage = failingStorage(phone);
    const vault = phone.start(storage);
    await setUp(vault, { method: 'none', version: 1 });
    const ATTEMPTS_FILE_AND_RECORD = 3;
    // Two writes pass, and the third reaches the disk but is reported as failed. The counter goes
    // from 2 to 1, 0 and −1, and at −1 the flag decides that the data is still written before the
    // error is thrown.
    storage.failAfter(ATTEMPTS_FILE_AND_RECORD - 1, true);
    await expect(vault.lock.setPin('654321')).rejects.toThrow('failed');
    storage.failAfter(Number.POSITIVE_INFINITY, false);
    // The failed call has left the vault running, and now the PIN becomes the lock. The vault must
    // use the PIN that is on the disk, or the restarted one below would refuse it.
    await vault.lock.setLockConfig(methodOf('pin'));

    const { core, lock } = phone.start();
    expect((await core.softCheck('pin', '654321')).ok).toBe(true);
    expect(await lock.revealMnemonic(await core.openVault(PROMPT))).toBe(PHRASE);
  });

  test('if turning the lock off fails, no seal without the PIN stays on the disk', async () => {
    const phone = createPhone();
    await setUp(phone.start(), { method: 'pin', version: 1 });
    let isFull = false;
    // Only the table refuses to write, while the files still accept data. A seal that was written
    // to a file before the record failed would thus be found by the count below.
    const put: typeof phone.disk.put = async (changes) => {
      if (isFull) throw new Error('full');
      await phone.disk.put(changes);
    };
    const vault = phone.start({ disk: { ...phone.disk, put }, files: phone.files });
    await open(vault);
    isFull = true;
    await expect(vault.lock.setLockConfig(methodOf('none'))).rejects.toThrow('full');
    expect(await countSeals(phone)).toBe(1);
    expect(await reveal(phone.start())).toBe(PHRASE);
  });

  test('a session that ends while a new PIN is made leaves the old PIN', async () => {
    const phone = createPhone();
    const vault = phone.start();
    const token = await setUp(vault, { method: 'pin', version: 1 });
    // The change is started but not awaited, so the lock below comes while it is still running.
    // The expectation is attached in the same turn, which keeps the rejection from going
    // unhandled.
    const change = vault.lock.setPin('654321');
    await Promise.all([expect(change).rejects.toThrow('session'), vault.core.lock(token)]);
    expect(await reveal(phone.start())).toBe(PHRASE);
  });

  /** Opens the wallet in a window that reads slowly, so that it continues with outdated data. */
  async function openLate(phone: ReturnType<typeof createPhone>): Promise<Vault> {
    // The value is read first and handed over 20 ms later. Whatever another window writes in
    // between is missing from it.
    const get = async (key: string) => {
      const found = await phone.disk.get(key);
      await new Promise((resolve) => setTimeout(resolve, 20));
      return found;
    };
    const late = phone.start({ disk: { ...phone.disk, get }, files: phone.files });
    await open(late);
    return late;
  }

  test('a window that hung for a while doesn’t restore an old seal', async () => {
    const phone = createPhone();
    const vault = phone.start();
    await setUp(vault, { method: 'pin', version: 1 });
    const late = await openLate(phone);
    // Both windows have an open session and change different things at once. The late one works
    // with an old record, yet neither change may undo the other: the wallet must still open, and
    // the 60 seconds must be stored.
    await Promise.all([
      late.lock.setLockConfig('{"autoLockSec":60}'),
      vault.lock.setPattern('[0,1,2,5]'),
    ]);

    expect(await reveal(phone.start())).toBe(PHRASE);
    expect(await vault.lock.getLockConfig()).toMatchObject({ autoLockSec: 60 });
  });

  test('a window that hung for a while doesn’t delete the key of a new biometric seal', async () => {
    const phone = createPhone();
    const vault = phone.start();
    await setUp(vault, { method: 'biometric', version: 1 });
    await vault.lock.stepUpBiometric('Show the phrase');
    const late = await openLate(phone);
    // Both vaults seal the same wallet at the same time, one with an open session and one that is
    // still locked. If either removed the key that the other's seal depends on, the phrase
    // couldn't be revealed below.
    await Promise.all([late.lock.migrateVaultToV2(), phone.start().lock.migrateVaultToV2()]);

    expect(await reveal(phone.start())).toBe(PHRASE);
  });

  test('while the wallet is locked, the only possible change is to seal its biometric lock', async () => {
    const phone = createPhone();
    await setUp(phone.start(), { method: 'biometric', version: 1 });
    const { core, lock } = phone.start();
    // The missing session is the reason for each refusal, also for the last setting: the error
    // names the session and not the setting.
    for (const change of [
      () => lock.setPin('654321'),
      () => lock.setPattern('[0,1,2,5]'),
      () => lock.setLockConfig(methodOf('none')),
      () => lock.setLockConfig('{"autoLockSec":-1}'),
    ]) {
      await expect(change()).rejects.toThrow('session');
    }
    phone.finger = 'cancelled';
    await expect(lock.migrateVaultToV2()).rejects.toThrow(/^cancel/i);
    phone.finger = 'confirmed';
    await lock.migrateVaultToV2();
    // Sealing a sealed wallet again changes nothing and doesn't fail. The way back is refused
    // without a session, as it would loosen the lock.
    await lock.migrateVaultToV2();
    await expect(lock.downgradeVaultToV1()).rejects.toThrow('session');
    expect(await lock.getLockConfig()).toMatchObject({ vaultVersion: 2, v1Present: false });
    await core.lock(await lock.unlockBound(PROMPT));

    // With a PIN as the lock, a finger alone isn't enough, so sealing needs an open session here.
    const other = createPhone();
    await setUp(other.start(), { method: 'pin', version: 1 });
    await expect(other.start().lock.migrateVaultToV2()).rejects.toThrow('session');
  });

  // One value per rule: an unknown method, a fraction of a second, a limit that isn't offered, a
  // zero next to a valid method, an unknown key and text that isn't JSON. The fourth also shows
  // that a setting is refused as a whole, because the configuration must stay equal to the one
  // before.
  test.each([
    '{"method":"face"}',
    '{"autoLockSec":1.5}',
    '{"wipeAfterFails":3}',
    '{"method":"none","autoLockSec":0}',
    '{"vaultVersion":2}',
    'none',
  ])('refuses the setting %s', async (json) => {
    const vault = createPhone().start();
    await setUp(vault, { method: 'pin', version: 1 });
    const before = await vault.lock.getLockConfig();
    await expect(vault.lock.setLockConfig(json)).rejects.toThrow('setting');
    expect(await vault.lock.getLockConfig()).toEqual(before);
  });

  test('a PIN that isn’t set can’t become the lock, nor can a missing biometric', async () => {
    const vault = createPhone({ hasBiometric: false }).start();
    await vault.core.importMnemonic(PHRASE);
    // Opens a session first, so that the refusals below are about the PIN and the biometric and
    // not about a missing session.
    await vault.core.unlock('Dadu App');
    await expect(vault.lock.setLockConfig(methodOf('pin'))).rejects.toThrow('PIN');
    await expect(vault.lock.setLockConfig(methodOf('biometric'))).rejects.toThrow('biometric');
    expect((await vault.lock.getLockConfig()).method).toBe('none');
  });
});

// The number p is about 1000 ms divided by the time of one round: 1000 / 125 = 8, and 1000 / 480
// is a little over 2. A round of 5000 ms would give less than one, so the minimum of 1 applies. A
// measured time of 0 would have no limit and ends at 16.
test.each([
  ['a fast phone', 125, 8],
  ['a slow one', 480, 2],
  ['a very slow one', 5000, 1],
  ['a clock that stands still', 0, 16],
])('a guess costs about a second, and never less than one round: %s', async (_, roundMs, p) => {
  expect(await measureEntryCost(async () => roundMs)).toEqual({ N: 131_072, r: 8, p });
});

describe('wrong entries', () => {
  // Makes the guesses one after the other and reports the wait in seconds for each wrong one. The
  // guess differs from the PIN that setUp stores, so "right" never appears in the expected lists.
  async function guess({ core }: Vault, times: number) {
    const results = [];
    for (let at = 0; at < times; at += 1) results.push(await core.softCheck('pin', '000000'));
    return results.map(({ ok, retryAfterSec }) => (ok ? 'right' : retryAfterSec));
  }

  test('make the user wait longer and longer; entries during a wait are neither tested nor counted', async () => {
    const phone = createPhone();
    await setUp(phone.start(), { method: 'pin', version: 1 });
    // The fifth wrong entry starts a wait of 30 seconds. After 10 of them, a restarted vault
    // refuses even the right PIN and reports the remaining 20, so the wait is stored and the entry
    // isn't tested.
    expect(await guess(phone.start(), 5)).toEqual([0, 0, 0, 0, 30]);
    phone.nowMs += 10_000;
    const vault = phone.start();
    expect(await vault.core.softCheck('pin', ENTRIES.pin)).toEqual({
      ok: false,
      retryAfterSec: 20,
    });
    phone.nowMs += 20_000;
    // The first wait is over, so the sixth wrong entry counts and costs 60 seconds. The next one
    // falls into that wait: it is answered with 60 again instead of a longer time, because it
    // wasn't counted.
    expect(await guess(vault, 2)).toEqual([60, 60]);

    phone.nowMs -= 3_600_000; // a clock that is set back starts the wait anew, once
    expect(await guess(vault, 1)).toEqual([60]);
    phone.nowMs += 60_000;
    // The right entry also clears the count. Otherwise the two wrong ones after it would bring
    // back a wait.
    expect(await vault.core.softCheck('pin', ENTRIES.pin)).toEqual({ ok: true, retryAfterSec: 0 });
    expect(await guess(vault, 2)).toEqual([0, 0]);
  });

  test('count together for PINs and patterns; malformed entries don’t count', async () => {
    const vault = createPhone().start();
    await setUp(vault, { method: 'pin', version: 1 });
    const draw = (pattern: string) => vault.core.softCheck('pattern', pattern);
    for (const nothing of ['[4]', '[0,1,2]', '']) expect((await draw(nothing)).ok).toBe(false);
    for (const nothing of ['', '123']) await vault.core.softCheck('pin', nothing);
    // Nothing has been counted before this line. Two wrong PINs and two wrong patterns make four,
    // and the third pattern is the fifth wrong entry, which starts the wait. The PIN then has to
    // wait as well.
    expect(await guess(vault, 2)).toEqual([0, 0]);
    for (let at = 0; at < 2; at += 1) await draw('[0,1,2,5]');
    expect(await draw('[0,1,2,5]')).toEqual({ ok: false, retryAfterSec: 30 });
    expect(await guess(vault, 1)).toEqual([30]);
  });

  test('count before they are tested', async () => {
    const phone = createPhone();
    await setUp(phone.start(), { method: 'pin', version: 1 });
    for (let at = 0; at < 5; at += 1) {
      const storage = failingStorage(phone);
      // The first write reaches the disk but is reported as failed, as if the app had been stopped
      // right after it. The right PIN is never confirmed, yet each try leaves its count behind.
      storage.failAfter(0, true);
      await expect(phone.start(storage).core.softCheck('pin', ENTRIES.pin)).rejects.toThrow(
        'failed',
      );
    }
    // Five entries have been counted, so this one meets a running wait. A sixth counted entry
    // would have given 60, as the test above shows.
    expect(await guess(phone.start(), 1)).toEqual([30]);
  });

  test('are counted on a full disk, too, and by earlier releases in the table', async () => {
    const phone = createPhone();
    await setUp(phone.start(), { method: 'pin', version: 1 });
    // An empty attempts file leaves only the record in the table, with three wrong PINs. On a disk
    // whose table accepts no writes, the next guess is the fourth and the one after it the fifth,
    // so the count continues from the old record and is kept without the table.
    await phone.files.write('attempts', new Uint8Array());
    await phone.disk.put({ attempts: { pin: 3, pattern: 0, lastAtMs: phone.nowMs } });
    const put = () => Promise.reject(new Error('full'));
    const full = { disk: { ...phone.disk, put }, files: phone.files };
    expect(await guess(phone.start(full), 2)).toEqual([0, 30]);
    phone.nowMs += 30_000;
    expect(await reveal(phone.start(full))).toBe(PHRASE);
  });

  test('aren’t forgotten because of an old pattern', async () => {
    const vault = createPhone().start();
    await setUp(vault, { method: 'pin', version: 1 });
    expect(await guess(vault, 4)).toEqual([0, 0, 0, 0]);
    // The pattern is right, but it isn't what locks this wallet. It must not clear the four wrong
    // PINs, and so the next guess is the fifth.
    expect((await vault.core.softCheck('pattern', ENTRIES.pattern)).ok).toBe(true);
    expect(await guess(vault, 1)).toEqual([30]);
  });

  test('erase the wallet and end its sessions at the tenth, if the owner has turned that on', async () => {
    const phone = createPhone();
    const vault = phone.start();
    const { core, lock } = vault;
    const token = await setUp(vault, { method: 'pin', version: 1 });
    await lock.setLockConfig('{"wipeAfterFails":10}');
    // An hour passes after each guess, so none of the nine falls into a wait, where it wouldn't be
    // counted. The open session survives all nine, and the tenth ends it.
    for (let at = 1; at < 10; at += 1) {
      await guess(vault, 1);
      phone.nowMs += 3_600_000;
    }
    expect(await lock.revealMnemonic(token)).toBe(PHRASE);
    await expect(guess(vault, 1)).rejects.toThrow('vault_wiped');
    await expect(lock.revealMnemonic(token)).rejects.toThrow('session');
    await expect(core.nostrDerivePubkey('')).rejects.toThrow('vault_wiped');
    await expect(lock.getLockConfig()).rejects.toThrow('vault_wiped');

    const next = phone.start();
    expect(await next.core.hasStoredSeed()).toBe(false);
    // The news of the erasure outlives a restart: the seed is gone, but a guess still says why.
    // Creating a new wallet afterwards starts with no lock and no PIN.
    await expect(guess(next, 1)).rejects.toThrow('vault_wiped');
    // The device key is gone, so an old copy of the files can't be opened any more.
    expect([await countSeals(phone), await phone.disk.get('key:device')]).toEqual([0, undefined]);
    await next.core.generateAndStore(128);
    expect(await next.lock.getLockConfig()).toMatchObject({ method: 'none', pinSet: false });
  });
});

describe('the biometric', () => {
  test('`attestFresh` asks for a confirm if the wallet is sealed, and rejects if it isn’t', async () => {
    const phone = createPhone();
    // This vault never gets a session. It asks for confirms while the other one, on the same
    // storage, changes the wallet, so it has to notice the new version without a restart.
    const { lock } = phone.start();
    const sealed = phone.start();
    await setUp(sealed, { method: 'biometric', version: 1 });
    await expect(lock.attestFresh('Add a device')).rejects.toThrow('no_v2');
    await sealed.lock.migrateVaultToV2();
    expect(await lock.attestFresh('Add a device')).toBe(true);
    expect(await lock.stepUpBiometric('Add a device')).toBe(true);
    phone.finger = 'cancelled';
    // A cancelled confirm resolves to false, whereas a wallet that isn't sealed makes attestFresh
    // reject. Callers have to handle both.
    expect(await lock.attestFresh('Add a device')).toBe(false);
    expect(await lock.stepUpBiometric('Add a device')).toBe(false);
  });

  test('changed fingerprints can open a wallet only if it isn’t sealed', async () => {
    const phone = createPhone();
    await setUp(phone.start(), { method: 'biometric', version: 2 });
    // Makes the existing biometric keys unusable. A sealed wallet depends on them and can only be
    // reset, which works without a session. In the second half the seal is taken back first, so
    // the same change does no harm.
    await phone.changeFingers();
    await expect(phone.start().lock.unlockBound(PROMPT)).rejects.toThrow('invalidated');
    await expect(phone.start().lock.attestFresh('Add a device')).rejects.toThrow('invalidated');
    await phone.start().lock.resetVault();
    expect(await phone.start().core.hasStoredSeed()).toBe(false);

    await setUp(phone.start(), { method: 'biometric', version: 2 });
    const vault = phone.start();
    await open(vault);
    await vault.lock.downgradeVaultToV1();
    await phone.changeFingers();
    expect(await reveal(phone.start())).toBe(PHRASE);
  });

  test('a finger that releases another secret than the stored one proves nothing', async () => {
    const phone = createPhone();
    await setUp(phone.start(), { method: 'biometric', version: 2 });
    // The ids stay and the finger still confirms, but the secret that comes back is another one. A
    // confirm must therefore be compared with what was stored and can't rely on the finger's
    // answer alone.
    await phone.changeSecrets();
    await expect(phone.start().lock.attestFresh('Add a device')).rejects.toThrow('invalidated');
  });

  test('a confirm that comes after the lock screen has given up opens nothing', async () => {
    const phone = createPhone();
    await setUp(phone.start(), { method: 'biometric', version: 2 });
    const { lock } = phone.start();
    phone.fingerTakesMs = 21_000;
    await expect(lock.unlockBound(PROMPT)).rejects.toThrow('Cancelled');
    await expect(lock.setPin('654321')).rejects.toThrow('session');
  });

  test.each([
    ['pin', 1, 'stepUpBiometric'],
    ['pin+biometric', 2, 'attestFresh'],
  ] as const)(
    'a stand-in button is no proof, so "%s" asks for the PIN',
    async (method, version, confirm) => {
      const phone = createPhone();
      phone.isButton = true;
      const vault = phone.start();
      await setUp(vault, { method, version });
      // One wrong PIN is queued, and when the list is empty the owner cancels. The result is false
      // even though the finger would confirm. With the right PIN in the list, the same call
      // succeeds.
      phone.typed = ['000000'];
      expect(await vault.lock[confirm]('Add a device')).toBe(false);
      phone.typed = [ENTRIES.pin];
      expect(await vault.lock[confirm]('Add a device')).toBe(true);
      phone.finger = 'cancelled';
      expect(await vault.lock[confirm]('Add a device')).toBe(false);
    },
  );

  test.each(['pin', 'pattern'] as const)(
    'a finger is no substitute for the %s that locks the wallet',
    async (method) => {
      const phone = createPhone();
      const vault = phone.start();
      await setUp(vault, { method, version: 1 });
      // The finger confirms, but nothing is queued to be typed, so the question for the entry is
      // cancelled and the step up fails.
      expect(await vault.lock.stepUpBiometric('Add a device')).toBe(false);
      phone.typed = [ENTRIES[method]];
      expect(await vault.lock.stepUpBiometric('Add a device')).toBe(true);
    },
  );

  test.each(['pin+biometric', 'pin'] as const)(
    'a sealed wallet with the lock "%s" asks for both steps, but not again for a PIN that was just typed',
    async (method) => {
      const phone = createPhone();
      const vault = phone.start();
      await setUp(vault, { method, version: 2 });
      // Nothing is typed in this test, so a question for the PIN can only end in a cancel. After
      // the soft check the list is still empty, yet the step up succeeds: the PIN wasn't asked for
      // again.
      expect(await vault.lock.attestFresh('Add a device')).toBe(false);
      await vault.core.softCheck('pin', ENTRIES.pin);
      expect(await vault.lock.stepUpBiometric('Reveal recovery phrase')).toBe(true);
    },
  );

  test('on a phone without a biometric, a step up asks for the PIN or the pattern of the lock', async () => {
    const phone = createPhone({ hasBiometric: false });
    const vault = phone.start();
    await vault.core.importMnemonic(PHRASE);
    const token = await vault.core.unlock('Dadu App');
    // Without a biometric and without a lock there is nothing to ask, so the step up passes. A
    // pattern that is merely set changes nothing; only when it becomes the lock is it asked for.
    expect(await vault.lock.stepUpBiometric('Add a device')).toBe(true);
    await vault.lock.setPattern(ENTRIES.pattern);
    expect(await vault.lock.stepUpBiometric('Add a device')).toBe(true);
    await vault.lock.setLockConfig(methodOf('pattern'));
    await vault.core.lock(token);
    // The first call uses both entries, a wrong one and the right one after a second question. The
    // next call finds the list empty and fails, so the pattern that was just confirmed isn't
    // carried over. The three recorded questions also prove that the earlier step ups asked
    // nothing.
    phone.typed = ['[0,1,2,5]', ENTRIES.pattern];
    expect(await vault.lock.stepUpBiometric('Add a device')).toBe(true);
    expect(await vault.lock.stepUpBiometric('Add a device')).toBe(false);
    expect(phone.asked).toEqual([
      ['pattern', ''],
      ['pattern', 'Wrong entry. Try again.'],
      ['pattern', ''],
    ]);
  });
});

describe('the stored seed', () => {
  // A valid phrase that differs from PHRASE. With "zoo" as its last word the checksum is wrong,
  // which the refused import below makes use of.
  const OTHER = `${'zoo '.repeat(11)}wrong`;

  test('is never replaced by a new one; an import replaces it while no lock is set', async () => {
    const phone = createPhone();
    const { core, lock } = phone.start();
    await expect(core.nostrDerivePubkey('')).rejects.toThrow('No wallet');
    const phrase = await core.generateAndStore(128);
    const old = await core.unlock('Dadu App');
    await expect(core.generateAndStore(128)).rejects.toThrow('already');
    expect(await lock.revealMnemonic(old)).toBe(phrase);
    expect(await core.nostrDerivePubkey('')).toBe(await core.nostrDerivePubkey(old));

    await expect(core.importMnemonic(`${'zoo '.repeat(11)}zoo`)).rejects.toThrow('phrase');
    expect(await core.nostrDerivePubkey(old)).toMatch(/^[0-9a-f]{64}$/);
    // Capitals, line breaks and tabs are accepted, and the phrase is stored in its normal form.
    // This import succeeds and ends the old session, while the refused one above left it usable.
    await core.importMnemonic(`  ${PHRASE.toUpperCase().replaceAll(' ', ' \n\t')}\n`);
    await expect(core.nostrDerivePubkey(old)).rejects.toThrow('session');
    const token = await core.unlock('Dadu App');
    expect(await lock.revealMnemonic(token)).toBe(PHRASE);
    expect(await core.nostrDerivePubkey('')).toBe(await core.nostrDerivePubkey(token));

    await lock.setPin(ENTRIES.pin);
    await lock.setLockConfig(methodOf('pin'));
    await expect(core.importMnemonic(OTHER)).rejects.toThrow('lock');
    expect(await reveal(phone.start())).toBe(PHRASE);
  });

  test.each([
    ['locked', false],
    ['open again', true],
  ])('answers only to the token of an open session: %s', async (_, isOpenAgain) => {
    const { core, lock } = createPhone().start();
    await core.importMnemonic(PHRASE);
    const [first, second] = [await core.unlock('Dadu App'), await core.unlock('Dadu App')];
    expect(first).not.toBe(second);
    expect(await core.deriveAddress(first, 'evm', 0)).toEqual(
      await core.deriveAddress(second, 'evm', 0),
    );
    // Locking with one token ends the session of the other as well. If the wallet is opened again,
    // a new token is issued and the old ones stay invalid.
    await core.lock(second);
    if (isOpenAgain) await core.unlock('Dadu App');
    for (const token of ['', first, second, 'f'.repeat(64)]) {
      for (const call of [
        () => core.deriveAddress(token, 'evm', 0),
        () => core.nostrSign(token, '00'.repeat(32)),
        () => lock.revealMnemonic(token),
        () => core.lock(token),
      ]) {
        const error = await call().catch((error: Error) => error);
        expect(String(error)).toMatch(/session/);
        // The message must not contain words that suggest a failed connection, since the session
        // is the reason here.
        expect(String(error)).not.toMatch(/network|timeout|timed out|abort|connection/i);
      }
    }
  });

  test('is final after its first session; until then, creating a wallet returns the same words', async () => {
    const phone = createPhone();
    const phrase = await phone.start().core.generateAndStore(128);
    const { core } = phone.start();
    // After a restart, words that were created but never opened count as unopened and not as
    // stored. Creating a wallet again returns them, and only the first unlock makes the seed
    // final.
    expect([await core.hasStoredSeed(), await core.hasUnopenedSeed()]).toEqual([false, true]);
    await expect(core.nostrDerivePubkey('')).rejects.toThrow('No wallet');
    expect(await core.generateAndStore(128)).toBe(phrase);
    await core.unlock('Dadu App');
    expect([await core.hasStoredSeed(), await core.hasUnopenedSeed()]).toEqual([true, false]);
    expect(await phone.start().core.hasStoredSeed()).toBe(true);
    expect(await reveal(phone.start())).toBe(phrase);
  });

  test.each([
    [`${'abandon '.repeat(11)}abuot`, 'Word 12 is'],
    [` Abandon  secret1\n${'abandon '.repeat(9)} secret2`, 'Words 2, 12 are'],
    ['abandon '.repeat(12), 'Check each word'],
  ])(
    'a refused phrase is named by the places of its words, never by the words',
    async (text, error) => {
      const { core } = createPhone().start();
      const refusal = await core.importMnemonic(text).catch(String);
      expect(refusal).toContain(error);
      expect(refusal).not.toMatch(/abuot|secret/);
    },
  );

  test('if the browser has deleted its file, the error says so, and a new wallet can be created', async () => {
    const phone = createPhone();
    // Empties both files but leaves the table as it is, so the record still speaks of a wallet
    // whose seal is gone. Before the first session a new phrase may replace it; a wallet in use
    // gets an error that gives the reason.
    const loseFiles = () =>
      Promise.all(['a', 'b'].map((name) => phone.files.write(name, new Uint8Array())));
    const phrase = await phone.start().core.generateAndStore(128);
    await loseFiles();
    const next = await phone.start().core.generateAndStore(128);
    expect(next).not.toBe(phrase);

    await setUp(phone.start(), { method: 'pin', version: 1 });
    await loseFiles();
    await expect(open(phone.start())).rejects.toThrow("deleted the wallet's file");
  });

  test('a disk that does not answer is not an empty one', async () => {
    const phone = createPhone();
    // A failed read must be passed on as an error. If it were taken for an empty disk,
    // hasStoredSeed would answer false and generateAndStore could write over an existing wallet.
    const get = () => Promise.reject(new Error('disk'));
    const failing = { ...phone, disk: { ...phone.disk, get } };
    await expect(phone.start(failing).core.hasStoredSeed()).rejects.toThrow('disk');
    await expect(phone.start(failing).core.generateAndStore(128)).rejects.toThrow('disk');
  });
});
