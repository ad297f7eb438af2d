/*
 * Plays random lock changes on a simulated phone and checks two things: a copy of the storage must
 * not become readable without the user, and the phrase must survive. Each walk drives the real
 * settings, gate and lock change, answers their questions as a user would, and lets a write fail
 * during the last change. The random numbers come from a seed, so the seed and steps in a failure
 * message are enough to repeat the walk.
 */
import { expect, test } from 'vitest';
import { mulberry32 } from '../../core/mulberry32.ts';
import { memoryFiles } from '../../platform/storage/files.ts';
import { memoryTable } from '../../platform/storage/table.ts';
import { createPhone, failingStorage } from '../../platform/vault/test-phone.ts';
import { softPart } from '../../platform/vault-lock.ts';
import type { SoftKind } from '../../platform/wallet-core.ts';
import type { LockChoice } from './lock-change.ts';
import { createSecurity } from './use-security.ts';

const WALKS = 40;
const MOST_CHANGES = 12;
/** Every change of the lock takes fewer writes. */
const MOST_WRITES = 12;

const CHOICES: readonly LockChoice[] = ['none', 'biometric', 'pin', 'pattern'];
const PINS = ['135790', '246801', '9753124'];
/**
 * The walk draws the parsed dots but later gives the gate the string itself, so each string must
 * equal what patternText makes of its dots. Four dots are the fewest that a setup accepts.
 */
const PATTERNS = ['[0,1,2,5]', '[0,4,8,5]', '[6,3,0,1]'];

type Phone = ReturnType<typeof createPhone>;

/** Whether a thief with a copy of the storage can read the phrase without PIN, pattern or finger. */
async function isReadable({ disk, files, start }: Phone): Promise<boolean> {
  const vault = await disk.get('vault');
  // Both files are tried, since the one that the record doesn't name may still hold usable
  // contents. The copied record claims no lock and version 1, so that a refusal can't rest on
  // those two fields alone.
  for (const name of ['a', 'b']) {
    const copy = { disk: memoryTable(), files: memoryFiles() };
    await copy.disk.put({
      'key:device': await disk.get('key:device'),
      vault: { ...(vault as object), method: 'none', version: 1, contents: name },
    });
    await copy.files.write(name, await files.read(name));
    const isOpened = await start(copy)
      .core.openVault('')
      .then(
        () => true,
        () => false,
      );
    if (isOpened) return true;
  }
  return false;
}

/** Restarts the app and unlocks it with the user's last two entries. Returns the phrase. */
async function unlock(phone: Phone, entries: Record<SoftKind, string[]>): Promise<string> {
  const { core, lock } = phone.start();
  const { method, vaultVersion } = await lock.getLockConfig();
  const kind = softPart(method);
  // The failed write may have come before or after the new entry took effect, so either of the
  // last two may be the valid one. Without a PIN or pattern in the lock, the loop is skipped.
  for (const entry of kind ? entries[kind].slice(-2) : []) {
    if ((await core.softCheck(kind as SoftKind, entry)).ok) break;
  }
  const isBound = vaultVersion === 2 || method.endsWith('biometric');
  return lock.revealMnemonic(await (isBound ? lock.unlockBound('') : core.openVault('')));
}

/** The user changes the lock at random. During the last change, the disk fails at a random write. */
async function walk(seed: number): Promise<void> {
  // Every choice draws from this one sequence, so an added or moved call of random changes what
  // the seeds stand for.
  const random = mulberry32(seed);
  const pick = <T>(items: readonly T[]) => items[Math.floor(random() * items.length)] as T;
  const phone = createPhone();
  const storage = failingStorage(phone);
  const { core, lock } = phone.start(storage);
  const phrase = await core.generateAndStore(128);
  await core.unlock('Dadu App');
  const { settings, gate, change } = createSecurity({ core, lock }, () => {});
  await settings.load();
  const entries: Record<SoftKind, string[]> = { pin: [], pattern: [] };
  const steps = [`walk ${seed}`];

  async function settle(): Promise<void> {
    // Waits at least one turn of the event loop, because promise callbacks that are still pending
    // may start the next task.
    do await new Promise((resolve) => setImmediate(resolve));
    while (settings.get().isBusy || gate.get().isTesting);
  }

  async function answerAll(): Promise<void> {
    await settle();
    // One change can ask twice: adding a stored pattern to a PIN lock asks for the PIN, then for
    // the pattern. A request that outlives its answer is closed, or the loop wouldn't end.
    for (let { request } = gate.get(); request; { request } = gate.get()) {
      await gate.gateSubmit(entries[request.kind].at(-1) ?? '');
      await settle();
      // After the disk has failed, no entry can be tested.
      if (gate.get().request === request) gate.close();
    }
    const { setup } = change.get();
    // In four of ten cases the user gives up and leaves the setup at its first stage.
    if (!setup || random() < 0.4) return;
    const entry = pick(setup.kind === 'pin' ? PINS : PATTERNS);
    // Recorded before it is saved, because a failing write can leave it stored all the same.
    entries[setup.kind].push(entry);
    // The first pass enters it, the second confirms it.
    for (let times = 0; times < 2; times += 1) {
      if (setup.kind === 'pin') change.finishPinSetup(entry);
      else change.finishPatternSetup(JSON.parse(entry));
      await settle();
    }
    steps.push(`enter ${entry}`);
  }

  const changes = 1 + Math.floor(random() * MOST_CHANGES);
  // Starts as true because the walk hasn't set a lock yet.
  let wasReadable = true;
  for (let at = 1; at <= changes; at += 1) {
    const { vaultVersion = 1 } = settings.get().config ?? {};
    phone.finger = random() < 0.1 ? 'cancelled' : 'confirmed';
    // Picks a write from 0 to 11, so the failure can strike at different steps of the change.
    if (at === changes) storage.failAfter(Math.floor(random() * MOST_WRITES), random() < 0.5);
    const choice = pick([...CHOICES, 'two steps', 'one step', 'another PIN'] as const);
    steps.push(choice);
    if (choice === 'two steps') change.enableSecondFactor(pick(['pin', 'pattern']));
    else if (choice === 'one step') change.disableSecondFactor();
    else if (choice === 'another PIN') change.upgradePin();
    else change.chooseMethod(choice);
    await answerAll();

    // A readable copy may stay readable, but an unreadable one may become readable only by
    // choosing 'none' on a version 1 vault. The version is therefore read before the change.
    const mayBeReadable = wasReadable || (choice === 'none' && vaultVersion === 1);
    wasReadable = await isReadable(phone);
    expect(wasReadable && !mayBeReadable, `readable after ${steps.join(', ')}`).toBe(false);
  }
  phone.finger = 'confirmed';
  // A rejection becomes a string, which differs from the phrase and so fails with the list of
  // steps.
  expect(await unlock(phone, entries).catch(String), steps.join(', ')).toBe(phrase);
  const { method } = await lock.getLockConfig();
  // Stricter than the check in the loop: whatever came before, a lock that is set must protect the
  // copy.
  expect((await isReadable(phone)) && method !== 'none', steps.join(', ')).toBe(false);
}

test('no moment of a lock change leaves the phrase readable on the disk, or lost', async () => {
  for (let seed = 1; seed <= WALKS; seed += 1) await walk(seed);
}, 60_000);
