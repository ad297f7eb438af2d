import { en, fillText } from '../../core/text.ts';
import type { DaduVaultLock, LockConfig } from '../vault-lock.ts';
import type { SoftKind } from '../wallet-core.ts';
import { type Attempts, NO_ATTEMPTS } from './attempts.ts';
import { type Contents, phraseOf, withKey } from './contents.ts';
import { PATTERN_FORM } from './entries.ts';
import { LOCK_METHODS, needsBiometric, softPart } from './lock-methods.ts';
import { type Confirmed, confirmOwner, createOwnerKey, isCancelled } from './owner.ts';
import { type LockRecord, sealKeys, VAULT_WIPED, type VaultRecord } from './records.ts';
import type { VaultParts } from './vault.ts';

type Setting = Partial<Pick<LockConfig, 'method' | 'autoLockSec' | 'wipeAfterFails'>>;

/** A biometric confirm that takes longer opens no session. The lock screen itself gives up a second later. */
const CONFIRM_LIMIT_MS = 19_000;
const SEAL_REASON = en('Seal your wallet behind your biometric');
const TOO_MANY = en('Too many attempts. Try again in {seconds}s.');
const MISSING_ENTRY: Readonly<Record<SoftKind, string>> = en({
  pin: 'Set a PIN first',
  pattern: 'Set a pattern first',
});

export function createLock({
  records,
  sessions,
  entries,
  biometric,
  entryPrompt,
  clock,
  inTurn,
  erase,
  requireCheck,
  openSession,
}: VaultParts): DaduVaultLock {
  /** Decrypts the stored seed, changes it, and seals it for another lock. The session stays open. */
  async function reseal(
    vault: VaultRecord,
    lock: Partial<LockRecord>,
    change: (contents: Contents) => Contents = (contents) => contents.slice(),
    attempts?: Attempts,
  ): Promise<void> {
    const seed = sessions.require();
    // The session's own copy may be outdated: a write that was reported as failed may have reached the disk.
    const stored = await records.open(vault, sealKeys(vault, seed.contents));
    if (!stored) throw new Error(en('Wallet session has ended. Unlock again to change the lock.'));
    const contents = change(stored);
    stored.fill(0);
    await records.write({ ...vault, ...lock }, contents, attempts);
    sessions.update(seed, contents);
  }

  const setEntry = (kind: SoftKind, entry: string) =>
    inTurn(async () => {
      sessions.require();
      const { key, factor } = await entries.create(entry);
      const addKey = (contents: Contents) => withKey(contents, kind, key);
      await reseal(await records.require(), { [kind]: factor }, addKey, NO_ATTEMPTS);
      key.fill(0);
    });

  /** Asks for one biometric confirm. If that creates a key, the key is stored for the next ones. */
  async function confirm(vault: VaultRecord, reason: string): Promise<Confirmed> {
    const confirmed = await confirmOwner(biometric, vault, reason);
    if (confirmed.key !== vault.biometric) {
      await inTurn(async () => {
        const now = await records.require();
        if (now.version === 1) await records.writeLock({ ...now, biometric: confirmed.key });
      });
    }
    return confirmed;
  }

  async function isConfirmed(vault: VaultRecord, reason: string): Promise<boolean> {
    try {
      const { secret } = await confirm(vault, reason);
      secret.fill(0);
      return await isEntryKnown(vault, reason);
    } catch (error) {
      if (isCancelled(error)) return false;
      throw error;
    }
  }

  /** A lock with a PIN or a pattern asks for it as well, as the lock screen does. */
  async function isEntryKnown({ method }: VaultRecord, reason: string): Promise<boolean> {
    const kind = softPart(method);
    return !kind || entries.findPassed(kind) !== null || isEntryConfirmed(kind, reason);
  }

  /** Asks until the entry is right or the user cancels. */
  async function isEntryConfirmed(kind: SoftKind, reason: string): Promise<boolean> {
    let note = '';
    for (;;) {
      const entry = await entryPrompt.ask(kind, reason, note);
      if (entry === null) return false;
      const { ok, retryAfterSec } = await inTurn(() => entries.check(kind, entry));
      if (ok) return true;
      note =
        retryAfterSec > 0
          ? fillText(TOO_MANY, { seconds: retryAfterSec })
          : en('Wrong entry. Try again.');
    }
  }

  return {
    async getLockConfig() {
      const vault = await records.read();
      // A user who sees the lock screen now must learn that the wallet was erased.
      if (!vault && (await records.wasWiped())) throw new Error(VAULT_WIPED);
      const key = vault?.version === 2 ? vault.biometric : null;
      const isStandIn = key !== null && !(await biometric.provesOwner(key.id).catch(() => true));
      return {
        method: vault?.method ?? 'none',
        autoLockSec: vault?.autoLockSec ?? 300,
        vaultVersion: vault?.version ?? 1,
        // If the biometric doesn't answer, the PIN must still work, so the other settings are returned.
        canBiometric: await biometric.isEnrolled().catch(() => false),
        pinSet: !!vault?.pin,
        patternSet: !!vault?.pattern,
        v1Present: vault?.version === 1,
        pinLength: vault?.pin?.length ?? 0,
        wipeAfterFails: vault?.wipeAfterFails ?? 0,
        ...(isStandIn && { isStandIn }),
      };
    },

    async setLockConfig(json) {
      const setting = parseSetting(json);
      if (!setting) throw new Error('This is not a lock setting');
      const { method } = setting;
      const hasBiometric = await biometric.isEnrolled().catch(() => false);
      await inTurn(async () => {
        sessions.require();
        const vault = await records.require();
        if (!method) return records.writeLock({ ...vault, ...setting });
        const soft = softPart(method);
        if (soft && !vault[soft]) throw new Error(MISSING_ENTRY[soft]);
        if (needsBiometric(method) && vault.version === 1 && !hasBiometric) {
          throw new Error(en('No biometric is enrolled on this device'));
        }
        await reseal(vault, { method });
      });
    },

    async setPin(pin) {
      if (!/^\d{6,8}$/.test(pin)) throw new Error(en('A PIN has 6 to 8 digits'));
      await setEntry('pin', pin);
    },

    async setPattern(pattern) {
      const cells = PATTERN_FORM.test(pattern) ? (JSON.parse(pattern) as number[]) : [];
      if (cells.length === 0 || new Set(cells).size < cells.length) {
        throw new Error(en('A pattern joins 4 to 9 different dots'));
      }
      await setEntry('pattern', pattern);
    },

    async migrateVaultToV2() {
      const before = await records.require();
      if (before.version === 2) return;
      const isOpen = sessions.current() !== null;
      // A biometric lock that isn't sealed yet is sealed at its first unlock, before there is a session.
      if (!isOpen && before.method !== 'biometric') sessions.require();
      const { secret, key } = isOpen
        ? await createOwnerKey(biometric, SEAL_REASON)
        : await confirm(before, SEAL_REASON);

      const hasSealed = await inTurn(async () => {
        const vault = await records.require();
        if (vault.version === 2) return false;
        const lock = { version: 2, biometric: key } as const;
        const addKey = (contents: Contents) => withKey(contents, 'biometric', secret);
        if (isOpen || vault.method !== 'biometric') {
          await reseal(vault, lock, addKey);
          return true;
        }
        const contents = await records.open(vault, []);
        if (!contents) throw new Error('no v1: the stored wallet key can no longer be read');
        const next = addKey(contents);
        contents.fill(0);
        await records.write({ ...vault, ...lock }, next);
        next.fill(0);
        return true;
      });
      secret.fill(0);
      // If another window has sealed the wallet meanwhile, the old key may be the one in use.
      if (hasSealed && before.biometric && before.biometric.id !== key.id) {
        await biometric.removeKey(before.biometric.id);
      }
    },

    downgradeVaultToV1: () =>
      inTurn(async () => {
        const vault = await records.require();
        if (vault.version === 1) return;
        await reseal(vault, { version: 1 }, (contents) => withKey(contents, 'biometric', null));
      }),

    async unlockBound(prompt) {
      const before = await records.require();
      const check = requireCheck(before);
      const askedAtMs = clock();
      const { secret } = await confirm(before, prompt);
      if (clock() - askedAtMs > CONFIRM_LIMIT_MS) {
        throw new Error('Cancelled: nobody waits any more');
      }
      return inTurn(async () => {
        if (check && !entries.isWaiting(check)) {
          throw new Error('lock_required: the entry has served another opening');
        }
        const token = await openSession(await records.require(), check, secret);
        secret.fill(0);
        return token;
      });
    },

    async attestFresh(action) {
      const vault = await records.require();
      if (vault.version !== 2)
        throw new Error('no_v2: the wallet is not sealed behind a biometric');
      return isConfirmed(vault, action);
    },

    async stepUpBiometric(action) {
      const vault = await records.require();
      const soft = softPart(vault.method);
      // Other people's fingers may be enrolled, too, and some devices accept their own PIN instead.
      const isEntryOnly = vault.version === 1 && vault.method === soft;
      if (!isEntryOnly && (vault.version === 2 || (await biometric.isEnrolled()))) {
        return isConfirmed(vault, action);
      }
      // While the lock is off, a stored PIN protects nothing, and the user may have forgotten it.
      if (vault.method === 'none') return true;
      const kind = soft ?? (vault.pin ? 'pin' : vault.pattern ? 'pattern' : null);
      return kind ? isEntryConfirmed(kind, action) : true;
    },

    revealMnemonic: async (token) => phraseOf(sessions.use(token).contents),
    resetVault: () => inTurn(() => erase(false)),
    openBiometricEnroll: () => biometric.enroll(),
  };
}

/** Reads exactly one setting. Null if it is unknown or its value isn't allowed. */
function parseSetting(json: string): Setting | null {
  let input: unknown;
  try {
    input = JSON.parse(json);
  } catch {
    return null;
  }
  if (typeof input !== 'object' || input === null || Object.keys(input).length !== 1) return null;
  const { method, autoLockSec, wipeAfterFails } = input as Setting;
  if (method !== undefined && LOCK_METHODS.includes(method)) return { method };
  if (Number.isSafeInteger(autoLockSec) && (autoLockSec as number) >= -1) return { autoLockSec };
  if (wipeAfterFails === 0 || wipeAfterFails === 10) return { wipeAfterFails };
  return null;
}
