import { en } from '../../core/text.ts';
import type { SoftCheckResult, SoftKind } from '../wallet-core.ts';
import { countWrong, NO_ATTEMPTS, waitMs } from './attempts.ts';
import { softPart } from './lock-methods.ts';
import { type EntrySeal, VAULT_WIPED, type VaultRecords } from './records.ts';
import { deriveEntryKey, type EntryCost, randomBytes } from './seal.ts';

export type PassedCheck = {
  readonly kind: SoftKind;
  readonly key: Uint8Array;
  readonly untilMs: number;
};

type Options = {
  readonly records: VaultRecords;
  readonly clock: () => number;
  /** The scrypt cost of a new entry. */
  readonly chooseCost: () => Promise<EntryCost>;
  /** Erases the vault after too many wrong entries. */
  readonly wipe: () => Promise<void>;
};

const PASSED_FOR_MS = 30_000;

/** A pattern joins 4 to 9 dots. */
export const PATTERN_FORM = /^\[[0-8](,[0-8]){3,8}\]$/;
/** Valid entries. PINs of four digits come from earlier releases. */
const FORMS: Readonly<Record<SoftKind, RegExp>> = { pin: /^\d{4,8}$/, pattern: PATTERN_FORM };

export type Entries = ReturnType<typeof createEntries>;

/** Tests PINs and patterns, counts the wrong entries, and remembers the last check that passed. */
export function createEntries({ records, clock, chooseCost, wipe }: Options) {
  let passed: PassedCheck | null = null;

  function forget(): void {
    passed?.key.fill(0);
    passed = null;
  }

  async function openKey({ salt, cost, sealed }: EntrySeal, entry: string) {
    const entryKey = await deriveEntryKey(entry, salt, cost);
    try {
      return await records.openEntry(entryKey, sealed);
    } finally {
      entryKey.fill(0);
    }
  }

  return {
    forget,

    async check(kind: SoftKind, entry: string): Promise<SoftCheckResult> {
      const vault = await records.require();
      const factor = vault[kind];
      if (!factor) throw new Error(kind === 'pin' ? en('No PIN is set') : en('No pattern is set'));

      const before = await records.readAttempts();
      const now = clock();
      const wait = waitMs(before, now);
      if (wait > 0) {
        // If the clock was set back, the wait starts anew. Otherwise it would last until the old time.
        if (now < before.lastAtMs) await records.writeAttempts({ ...before, lastAtMs: now });
        return { ok: false, retryAfterSec: Math.ceil(wait / 1000) };
      }
      // Touching the pattern by accident doesn't count as a guess.
      if (!FORMS[kind].test(entry)) return { ok: false, retryAfterSec: 0 };

      // The attempt is counted before the test, so that killing the app in between gives no free guesses.
      const counted = { ...before, [kind]: before[kind] + 1, lastAtMs: now };
      await records.writeAttempts(counted);
      let key: Uint8Array | null;
      try {
        key = await openKey(factor, entry);
      } catch (error) {
        await records.writeAttempts(before);
        throw error;
      }
      if (key) {
        // Somebody may still know an old pattern. Drawing it must not reset the count of wrong PINs.
        const isOfLock = (softPart(vault.method) ?? kind) === kind;
        await records.writeAttempts(isOfLock ? NO_ATTEMPTS : { ...before, [kind]: 0 });
        forget();
        passed = { kind, key, untilMs: clock() + PASSED_FOR_MS };
        return { ok: true, retryAfterSec: 0 };
      }
      if (vault.wipeAfterFails > 0 && countWrong(counted) >= vault.wipeAfterFails) {
        await wipe();
        throw new Error(VAULT_WIPED);
      }
      return { ok: false, retryAfterSec: Math.ceil(waitMs(counted, now) / 1000) };
    },

    /** The last passed check, if it is of this kind and still recent enough to open the vault. */
    findPassed(kind: SoftKind): PassedCheck | null {
      return passed?.kind === kind && clock() < passed.untilMs ? passed : null;
    },

    /** True until the check is used to open the wallet, or the wallet is locked. */
    isWaiting: (check: PassedCheck): boolean => passed === check,

    /** Makes a random key for a new PIN or pattern, and seals it with the entry. */
    async create(entry: string): Promise<{ key: Uint8Array; factor: EntrySeal }> {
      const key = randomBytes(32);
      const salt = randomBytes(16);
      const cost = await chooseCost();
      const entryKey = await deriveEntryKey(entry, salt, cost);
      const sealed = await records.sealEntry(entryKey, key);
      entryKey.fill(0);
      return { key, factor: { salt, cost, length: entry.length, sealed } };
    },
  };
}
