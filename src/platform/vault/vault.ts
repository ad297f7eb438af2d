import type { Biometric, EntryPrompt } from '../biometric/biometric.ts';
import type { Table } from '../storage/table.ts';
import type { DaduVaultLock } from '../vault-lock.ts';
import type { DaduWalletCore, SessionToken } from '../wallet-core.ts';
import { NO_ATTEMPTS } from './attempts.ts';
import { packPhrase, phraseOf } from './contents.ts';
import { createEntries, type PassedCheck } from './entries.ts';
import { createLock } from './lock.ts';
import { needsBiometric, softPart } from './lock-methods.ts';
import { createVaultRecords, type VaultRecord } from './records.ts';
import { ENTRY_COST, type EntryCost } from './seal.ts';
import type { SeedOperations, SessionlessOperations } from './seed-operations.ts';
import { createSessions } from './sessions.ts';

export type VaultOptions = {
  readonly table: Table;
  readonly biometric: Biometric;
  readonly entryPrompt: EntryPrompt;
  readonly clock?: () => number;
  readonly entryCost?: EntryCost;
};

export type Vault = { readonly core: DaduWalletCore; readonly lock: DaduVaultLock };

export type VaultParts = ReturnType<typeof createParts>;

/** The wallet core and the vault lock over one table of records. */
export function createVault(options: VaultOptions): Vault {
  const parts = createParts(options);
  return { core: createCore(parts), lock: createLock(parts) };
}

/** The bulk of the code. Whether a seed is stored, the app's first question, is answered without it. */
const loadSeedOperations = () => import('./seed-operations.ts');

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
  biometric,
  entryPrompt,
  clock = () => Date.now(),
  entryCost = ENTRY_COST,
}: VaultOptions) {
  const records = createVaultRecords(table);
  const sessions = createSessions();
  const entries = createEntries({ records, clock, cost: entryCost, wipe: () => erase(true) });
  let last: Promise<unknown> = Promise.resolve();

  /** What reads the records and then changes them runs one after the other; questions to the user don't wait here. */
  function inTurn<T>(work: () => Promise<T>): Promise<T> {
    const result = last.then(work);
    last = result.catch(() => {});
    return result;
  }

  async function readVault(): Promise<VaultRecord> {
    const vault = await records.read();
    if (!vault) throw new Error('No wallet is stored on this device');
    return vault;
  }

  function endSessions(): void {
    sessions.end();
    entries.forget();
  }

  async function erase(isWipe: boolean): Promise<void> {
    endSessions();
    const vault = await records.read().catch(() => null);
    await records.erase(isWipe);
    if (vault?.biometric) biometric.removeKey(vault.biometric.id).catch(() => {});
  }

  /** The check that the lock asks for first; null when it asks for none. */
  function requireCheck(vault: VaultRecord): PassedCheck | null {
    const soft = softPart(vault.method);
    const passed = soft && entries.findPassed(soft);
    if (soft && !passed) throw new Error(`lock_required: the ${soft} comes first`);
    return passed;
  }

  /** Opens the vault with the keys that its lock asks for, and starts a session. */
  async function openSession(
    vault: VaultRecord,
    check: PassedCheck | null,
    secret: Uint8Array | null,
  ): Promise<SessionToken> {
    const keys = [check?.key, vault.version === 2 && secret].filter((key) => !!key);
    const contents = await records.open(vault, keys);
    if (!contents)
      throw new Error('The stored wallet key was invalidated and can no longer be read');
    entries.forget();
    if (sessions.current()) {
      contents.fill(0);
      return sessions.join();
    }
    const { createSeedOperations } = await loadSeedOperations();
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
    readVault,
    endSessions,
    erase,
    requireCheck,
    openSession,
  };
}

type Operation = (...args: readonly never[]) => unknown;

/** How a new wallet starts: without a lock. */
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
  readVault,
  endSessions,
  requireCheck,
  openSession,
}: VaultParts): DaduWalletCore {
  async function storePhrase(phrase: string): Promise<void> {
    const { createSeedOperations } = await loadSeedOperations();
    const operations = createSeedOperations(phrase);
    const nostrPubkey = await operations.nostrDerivePubkey();
    operations.dispose();
    const contents = packPhrase(phrase);
    await records.write({ ...NEW_LOCK, nostrPubkey }, contents, NO_ATTEMPTS);
    contents.fill(0);
    endSessions();
  }

  async function openUnbound(vault: VaultRecord): Promise<SessionToken> {
    if (vault.version === 2 || needsBiometric(vault.method)) {
      throw new Error('bound_required: this wallet opens with a biometric confirm');
    }
    return openSession(vault, requireCheck(vault), null);
  }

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

    hasStoredSeed: async () => (await records.read()) !== null,

    generateAndStore: (strength) =>
      inTurn(async () => {
        if (await records.read()) throw new Error('A wallet is already stored on this device');
        const phrase = (await loadSeedOperations()).generatePhrase(strength);
        await storePhrase(phrase);
        return phrase;
      }),

    importMnemonic: (text) =>
      inTurn(async () => {
        const phrase = (await loadSeedOperations()).validatePhrase(text);
        if (!phrase) throw new Error('These words are not a recovery phrase. Check each word.');
        const vault = await records.read();
        if (vault && (vault.method !== 'none' || vault.version !== 1)) {
          throw new Error('A wallet with a lock is stored here. Restart the app and unlock it.');
        }
        await storePhrase(phrase);
      }),

    unlock: () =>
      inTurn(async () => {
        const vault = await readVault();
        if (vault.method !== 'none') throw new Error('lock_required: this wallet has a lock');
        return openUnbound(vault);
      }),

    openVault: () => inTurn(async () => openUnbound(await readVault())),

    softCheck: (kind, value) => inTurn(() => entries.check(kind, value)),

    async lock(token) {
      sessions.use(token);
      endSessions();
    },

    async nostrDerivePubkey(token) {
      if (token === '') return (await readVault()).nostrPubkey;
      return sessions.use(token).operations.nostrDerivePubkey();
    },
  };
}
