/*
 * Builds the wallet core and the vault lock on one shared set of parts, so that both see the same
 * records, session and passed PIN or pattern checks. Opening goes from the stored record through
 * the required check to the contents, which become a session; the caller gets a token, and seed
 * operations find their session by it. Steps that read and then write the records go through one
 * queue. The seed code is imported on demand, so questions that need only the record don't load
 * it.
 */
import { en } from '../../core/text.ts';
import type { Biometric, EntryPrompt } from '../biometric/biometric.ts';
import { createQueue } from '../one-by-one.ts';
import type { Files } from '../storage/files.ts';
import type { Table } from '../storage/table.ts';
import type { DaduVaultLock } from '../vault-lock.ts';
import type { DaduWalletCore, SessionToken } from '../wallet-core.ts';
import { NO_ATTEMPTS } from './attempts.ts';
import { type Contents, packPhrase, phraseOf } from './contents.ts';
import { createEntries, type PassedCheck } from './entries.ts';
import { createLock } from './lock.ts';
import { needsBiometric, softPart } from './lock-methods.ts';
import { createVaultRecords, type VaultRecord } from './records.ts';
import { type EntryCost, measureEntryCost } from './seal.ts';
import type { SeedOperations, SessionlessOperations } from './seed-operations.ts';
import { createSessions } from './sessions.ts';

type VaultOptions = {
  readonly table: Table;
  readonly files: Files;
  readonly biometric: Biometric;
  readonly entryPrompt: EntryPrompt;
  readonly clock?: () => number;
  readonly chooseCost?: () => Promise<EntryCost>;
  /** Called when the session ends. The worker's memory may still hold copies of the phrase. */
  readonly onSessionEnd?: () => void;
};

export type Vault = {
  readonly core: DaduWalletCore;
  readonly lock: DaduVaultLock;
  readonly files: VaultFiles;
};

type VaultFiles = {
  /** Reads the wallet's files, so that the browser sees that they are in use. */
  touch(): Promise<void>;
};

/**
 * Derived from what `createParts` returns, so a part added there reaches its users without a
 * second declaration.
 */
export type VaultParts = ReturnType<typeof createParts>;

/** The wallet core and the vault lock. Both use the same records. */
export function createVault(options: VaultOptions): Vault {
  const parts = createParts(options);
  const { records } = parts;
  return {
    core: createCore(parts),
    lock: createLock(parts),
    files: {
      // Both results are dropped, as only the access counts. Without a stored vault it stops after
      // the first read.
      async touch() {
        const vault = await records.read();
        if (vault) await Promise.all([records.isFileGone(vault), records.readAttempts()]);
      },
    },
  };
}

/** Loads most of the code. The app's first question, whether a seed is stored, doesn't need it. */
const loadSeedOperations = () => import('./seed-operations.ts');

/**
 * `createCore` forwards each of these names and takes a session token as the first argument.
 * `satisfies` refuses a name that `SeedOperations` lacks, and `as const` keeps the literal names
 * for the `Pick` there. `nostrDerivePubkey` is absent because it has its own method, which also
 * accepts an empty token.
 */
const SEED_OPERATIONS = [
  'moneroMnemonic',
  'deriveAddress',
  'deriveAddressWithPath',
  'getExtendedPublicKey',
  'signEvmTransaction',
  'personalSign',
  'signTypedDataV4',
  'signSolana',
  'buildAndSignUtxoTx',
  'buildAndSignP2pkhTx',
  'buildAndSignBchTx',
  'signXrp',
  'signTron',
  'signEd25519AtPath',
  'signEd25519CoinAt',
  'nostrSign',
  'nostrEcdh',
] as const satisfies readonly (keyof SeedOperations)[];

const SESSIONLESS_OPERATIONS = [
  'generateMnemonic',
  'nostrEphemeral',
  'nostrSignRaw',
  'nostrEcdhRaw',
  'nostrPubkeyRaw',
  'nostrVerify',
  'rsaVerifySha256',
] as const satisfies readonly (keyof SessionlessOperations)[];

function createParts({
  table,
  files,
  biometric,
  entryPrompt,
  clock = () => Date.now(),
  chooseCost = measureEntryCost,
  onSessionEnd = () => {},
}: VaultOptions) {
  const records = createVaultRecords(table, files);
  const sessions = createSessions();
  // The wipe calls `erase` directly, not through `inTurn`, because `softCheck` already runs
  // `entries.check` in turn.
  const entries = createEntries({ records, clock, chooseCost, wipe: () => erase(true) });
  const queue = createQueue();
  // A failed tidy-up is ignored, so it neither stops the vault from starting nor becomes an
  // unhandled rejection.
  void inTurn(records.tidyUp).catch(() => {});

  /**
   * Runs one read-and-write step at a time, across all windows of the app. Otherwise a window that hangs
   * could later overwrite the changes of its successor. Questions to the user don't wait in this queue.
   */
  function inTurn<T>(work: () => Promise<T>): Promise<T> {
    // The queue orders the steps of this instance, and `files.alone` covers the other windows.
    // Work that already runs in turn must not await another `inTurn`: it would wait for itself.
    return queue(() => files.alone(work));
  }

  // Reads the open state before ending, since it can't be told afterwards. The callback is queued
  // but not awaited, because `storePhrase` calls this from inside a queued step.
  function endSessions(): void {
    const wasOpen = sessions.current() !== null;
    sessions.end();
    entries.forget();
    // Waits until a running change has ended.
    if (wasOpen) void inTurn(async () => onSessionEnd());
  }

  // Reads the record before erasing it, because the id of the biometric key is needed afterwards.
  // An unreadable record counts as none, so erasing still goes ahead. Removing the key is neither
  // awaited nor allowed to fail the call.
  async function erase(isWipe: boolean): Promise<void> {
    endSessions();
    const vault = await records.read().catch(() => null);
    await records.erase(isWipe);
    if (vault?.biometric) biometric.removeKey(vault.biometric.id).catch(() => {});
  }

  /** The passed PIN or pattern check that the lock requires. Null if it requires none. */
  function requireCheck(vault: VaultRecord): PassedCheck | null {
    const soft = softPart(vault.method);
    const passed = soft && entries.findPassed(soft);
    if (soft && !passed) throw new Error(`lock_required: the ${soft} comes first`);
    return passed;
  }

  // The caller owns the returned bytes: it zeroes them after use or hands them to a session.
  async function openContents(vault: VaultRecord, keys: readonly Uint8Array[]): Promise<Contents> {
    const contents = await records.open(vault, keys);
    if (contents) return contents;
    throw new Error(en('The stored wallet key was invalidated and can no longer be read'));
  }

  /** Opens the vault with the keys that its lock requires, and starts a session. */
  async function openSession(
    vault: VaultRecord,
    check: PassedCheck | null,
    secret: Uint8Array | null,
  ): Promise<SessionToken> {
    // Version 1 with a passed PIN gives `[check.key]`; version 2 with a PIN and a secret gives
    // both, the check's key first; version 1 without a check gives an empty list. A secret is left
    // out unless the version is 2.
    const keys = [check?.key, vault.version === 2 && secret].filter((key) => !!key);
    const contents = await openContents(vault, keys);
    // Comes after the contents have opened, so a failed opening doesn't drop the passed check
    // here.
    entries.forget();
    // From now on `generateAndStore` refuses instead of returning the words again. If this write
    // fails, no session starts.
    if (vault.isUnopened) await records.writeLock({ ...vault, isUnopened: false });
    if (sessions.current()) {
      contents.fill(0);
      return sessions.join();
    }
    // This waits between the look for an open session and the start of a new one, so `openSession`
    // relies on running in turn. Otherwise two calls could both start a session.
    const { createSeedOperations } = await loadSeedOperations();
    // The session takes over `contents`, so they aren't zeroed here as they are when joining.
    return sessions.start({ contents, operations: createSeedOperations(phraseOf(contents)) });
  }

  return {
    records,
    sessions,
    entries,
    biometric,
    entryPrompt,
    clock,
    inTurn,
    endSessions,
    erase,
    requireCheck,
    openContents,
    openSession,
  };
}

/**
 * Parameters of type `never` let operations with different signatures be cast to this one type.
 * Callers are still checked against `DaduWalletCore`.
 */
type Operation = (...args: readonly never[]) => unknown;

/** A new wallet has no lock. */
const NEW_LOCK = {
  method: 'none',
  version: 1,
  autoLockSec: 300,
  wipeAfterFails: 0,
  pin: null,
  pattern: null,
  biometric: null,
} as const;

function createCore({
  records,
  sessions,
  entries,
  inTurn,
  endSessions,
  requireCheck,
  openContents,
  openSession,
}: VaultParts): DaduWalletCore {
  async function storePhrase(
    phrase: string,
    state: Pick<VaultRecord, 'isUnopened'>,
  ): Promise<void> {
    const { createSeedOperations } = await loadSeedOperations();
    const operations = createSeedOperations(phrase);
    // Kept in the record, so that this public key can be read later without a session.
    const nostrPubkey = await operations.nostrDerivePubkey();
    operations.dispose();
    const contents = packPhrase(phrase);
    await records.write({ ...NEW_LOCK, ...state, nostrPubkey }, contents, NO_ATTEMPTS);
    contents.fill(0);
    // Comes last, so a failed write leaves an open session running. After a successful one, no
    // session may go on with the earlier phrase.
    endSessions();
  }

  async function openUnbound(vault: VaultRecord): Promise<SessionToken> {
    // This path has no secret to pass on, so it refuses such wallets before looking for a passed
    // check.
    if (vault.version === 2 || needsBiometric(vault.method)) {
      throw new Error('bound_required: this wallet opens with a biometric confirm');
    }
    return openSession(vault, requireCheck(vault), null);
  }

  // Each function looks up the token at every call, so it holds no session of its own. Being
  // async, it turns a thrown error into a rejection.
  const seedOperations = Object.fromEntries(
    SEED_OPERATIONS.map((name) => [
      name,
      async (token: SessionToken, ...args: readonly never[]) =>
        (sessions.use(token).operations[name] as Operation)(...args),
    ]),
  ) as Pick<DaduWalletCore, (typeof SEED_OPERATIONS)[number]>;

  const sessionlessOperations = Object.fromEntries(
    SESSIONLESS_OPERATIONS.map((name) => [
      name,
      async (...args: readonly never[]) =>
        ((await loadSeedOperations()).sessionlessOperations[name] as Operation)(...args),
    ]),
  ) as Pick<DaduWalletCore, (typeof SESSIONLESS_OPERATIONS)[number]>;

  return {
    ...seedOperations,
    ...sessionlessOperations,

    async hasStoredSeed() {
      const vault = await records.read();
      return vault !== null && !vault.isUnopened;
    },

    hasUnopenedSeed: async () => (await records.read())?.isUnopened === true,

    /** Returns the same words again until they have opened a session. */
    generateAndStore: (strength) =>
      inTurn(async () => {
        // No vault: new words. Unopened with its file: the same words. Unopened without its file:
        // new words. Already opened: an error, even if the file is gone.
        const vault = await records.read();
        // A new wallet whose file the browser has deleted is replaced, if nobody has used its words yet.
        if (vault && !(vault.isUnopened && (await records.isFileGone(vault)))) {
          if (!vault.isUnopened) throw new Error(en('A wallet is already stored on this device'));
          const contents = await openContents(vault, []);
          const phrase = phraseOf(contents);
          contents.fill(0);
          return phrase;
        }
        const phrase = (await loadSeedOperations()).generatePhrase(strength);
        await storePhrase(phrase, { isUnopened: true });
        return phrase;
      }),

    importMnemonic: (text) =>
      inTurn(async () => {
        const { validatePhrase, explainRefusal } = await loadSeedOperations();
        const phrase = validatePhrase(text);
        if (!phrase) throw new Error(explainRefusal(text));
        const vault = await records.read();
        // Method `none` with version 1 is replaced, even if it has been opened before. Any other
        // method, or version 2, is refused.
        if (vault && (vault.method !== 'none' || vault.version !== 1)) {
          throw new Error(
            en('A wallet with a lock is stored here. Restart the app and unlock it.'),
          );
        }
        await storePhrase(phrase, { isUnopened: false });
      }),

    unlock: () =>
      inTurn(async () => {
        const vault = await records.require();
        if (vault.method !== 'none') throw new Error('lock_required: this wallet has a lock');
        return openUnbound(vault);
      }),

    openVault: () => inTurn(async () => openUnbound(await records.require())),

    softCheck: (kind, value) => inTurn(() => entries.check(kind, value)),

    // Looks up the token first: if that throws, the session goes on.
    async lock(token) {
      sessions.use(token);
      endSessions();
    },

    async nostrDerivePubkey(token) {
      // Answers from the record alone, without loading the seed code.
      if (token === '') {
        const { isUnopened, nostrPubkey } = await records.require();
        if (isUnopened) throw new Error(en('No wallet has been opened on this device yet'));
        return nostrPubkey;
      }
      return sessions.use(token).operations.nostrDerivePubkey();
    },
  };
}
