import { useSyncExternalStore } from 'react';
import { familyOfCoin } from '../chains/coins.ts';
import { isSameAddress } from '../chains/same-address.ts';
import { isRecord, parseJson } from '../core/parse.ts';
import { remember } from '../core/remember.ts';
import { createStore } from '../core/store.ts';
import type { CoinType } from '../platform/wallet-core.ts';
import { type AccountMap, DERIVABLE, type DerivableCoin, pathForAccount } from './accounts.ts';
import { customTokenKey } from './custom-tokens.ts';
import type { SendAsset } from './send-asset.ts';

const ORIGINS = ['created', 'recovered', 'added', 'watch'] as const;
export type WalletOrigin = (typeof ORIGINS)[number];

export type WalletEntry = {
  readonly id: string;
  readonly coinId: string;
  readonly label: string | null;
  /** Empty for a token at the default EVM address. */
  readonly address: string;
  /** Absent for watched addresses and for tokens. */
  readonly derivationPath?: string;
  readonly chainId?: number;
  readonly createdAt: number;
  readonly origin?: WalletOrigin;
};

export type WalletRegistry = {
  readonly wallets: readonly WalletEntry[];
  /** True after the list was first filled, migrated or restored. None of these happens a second time. */
  readonly migrated: boolean;
  /** EVM chains whose native coin has a row. */
  readonly chains: readonly number[];
  /** Shows every EVM token of the catalogue, as versions without a registry did. */
  readonly legacyTokens: boolean;
};

export type NewWallet = Omit<WalletEntry, 'id' | 'createdAt'>;
export type DeriveAddress = (coinType: CoinType, path: string) => Promise<string | null>;

export const FRESH_START_COINS: readonly string[] = ['bitcoin', 'ethereum'];

const EMPTY: WalletRegistry = { wallets: [], migrated: false, chains: [], legacyTokens: false };

const registry = createStore(EMPTY);
let added = 0;

export const getWalletRegistry = registry.get;
export const subscribeWalletRegistry = registry.subscribe;
export const registryToJson = (): string => JSON.stringify(getWalletRegistry());
export const useWalletRegistry = (): WalletRegistry =>
  useSyncExternalStore(subscribeWalletRegistry, getWalletRegistry);

/** A text that isn't a registry changes nothing. */
export function hydrateWalletRegistry(text: string | null): void {
  const saved = parseJson(text);
  if (isRecord(saved)) change(toRegistry(saved));
}

export const replaceRegistry = (next: WalletRegistry): void => change(toRegistry(next));

/** Empties the list when the wallet is erased. */
export const clearWalletRegistry = (): void => change(EMPTY);

export function seedFreshRegistry(
  accounts: AccountMap,
  derivable: readonly DerivableCoin[] = DERIVABLE,
  coins: readonly string[] = FRESH_START_COINS,
  origin: WalletOrigin = 'recovered',
): void {
  if (isInitialised()) return;
  const createdAt = Date.now();
  const wallets = coins.flatMap((coinId): WalletEntry[] => {
    const coin = derivable.find(({ id }) => id === coinId);
    const address = accounts[coinId];
    if (!coin || !address) return [];
    const derivationPath = coin.path;
    return [
      { id: `seed-${coinId}`, coinId, label: null, address, derivationPath, createdAt, origin },
    ];
  });
  change({ wallets, migrated: true, chains: [1], legacyTokens: false });
}

/**
 * Creates the list for an installation older than the registry. Such an installation goes on showing
 * everything.
 */
export function migrateRegistryFromAccounts(
  accounts: AccountMap,
  derivable: readonly DerivableCoin[] = DERIVABLE,
  chains: readonly number[] = [],
): void {
  if (isInitialised()) return;
  const createdAt = Date.now();
  const wallets = [...derivable, { id: 'monero', path: '' }].flatMap(
    ({ id, path }): WalletEntry[] => {
      const address = accounts[id];
      if (!address) return [];
      return [
        { id: `mig-${id}`, coinId: id, label: null, address, derivationPath: path, createdAt },
      ];
    },
  );
  change({ wallets, migrated: true, chains, legacyTokens: true });
}

export function addWallet(wallet: NewWallet): WalletEntry {
  added += 1;
  const createdAt = Date.now();
  const entry: WalletEntry = {
    ...wallet,
    address: spellAddress(wallet),
    origin: wallet.origin ?? (wallet.derivationPath ? 'added' : 'watch'),
    id: `w${added}-${createdAt}`,
    createdAt,
  };
  const now = withChain(entry.chainId);
  change({ ...now, wallets: [...now.wallets, entry] });
  return entry;
}

/** Gives the chain's native coin a row. */
export const showChain = (chainId: number): void => change(withChain(chainId));

function withChain(chainId: number | undefined): WalletRegistry {
  const now = getWalletRegistry();
  if (chainId === undefined || now.chains.includes(chainId)) return now;
  return { ...now, chains: [...now.chains, chainId] };
}

export function renameWallet(id: string, label: string | null): void {
  const now = getWalletRegistry();
  const wallets = now.wallets.map((entry) => (entry.id === id ? { ...entry, label } : entry));
  change({ ...now, wallets });
}

export function removeWallet(id: string): void {
  const now = getWalletRegistry();
  change({ ...now, wallets: now.wallets.filter((entry) => entry.id !== id) });
}

export const walletsForCoin = (coinId: string): readonly WalletEntry[] =>
  getWalletRegistry().wallets.filter((entry) => entry.coinId === coinId);

/**
 * The lowest account index, starting at `first`, that the list doesn't have. So a removed account comes
 * back before a new one is created, with the money that it may hold.
 */
export function nextAccountIndex(coinId: string, path: string, first = 0): number {
  const taken = new Set(walletsForCoin(coinId).map((wallet) => wallet.derivationPath));
  let index = first;
  while (taken.has(pathForAccount(path, index))) index += 1;
  return index;
}

/** Whether the list has this address, also as a watched one, and under any spelling of the coin's name. */
export function addressInRegistry(coinId: string, address: string): boolean {
  const family = familyOfCoin(coinId);
  return getWalletRegistry().wallets.some(
    (entry) =>
      family !== null &&
      familyOfCoin(entry.coinId) === family &&
      entry.address !== '' &&
      isSameAddress(family, entry.address, address),
  );
}

/** Whether a wallet in the list shows this asset. */
export function registryShowsAsset(
  asset: SendAsset,
  { wallets, chains, legacyTokens }: WalletRegistry = getWalletRegistry(),
): boolean {
  const { families, coins, hasEvm } = indexWallets(wallets);
  if (asset.family !== 'evm') return families.has(asset.family);
  if (asset.native) return hasEvm && chains.includes(asset.chainId);
  return (
    legacyTokens ||
    coins.has(customTokenKey(asset.chainId, asset.contract ?? '')) ||
    coins.has(`${asset.symbol.toLowerCase()}-eth ${asset.chainId}`)
  );
}

/** Cached, because the whole catalogue is compared with the list whenever balances are read. */
const indexWallets = remember((wallets: readonly WalletEntry[]) => ({
  families: new Set(wallets.map(({ coinId }) => familyOfCoin(coinId))),
  coins: new Set(wallets.flatMap(({ coinId, chainId }) => [coinId, `${coinId} ${chainId}`])),
  hasEvm: wallets.some(({ coinId, chainId }) => coinId === 'ethereum' || chainId !== undefined),
}));

/** True as long as the user has changed nothing in the initial list. */
export const isFreshSeed = ({ wallets, migrated, chains, legacyTokens }: WalletRegistry): boolean =>
  migrated &&
  !legacyTokens &&
  chains.length === 1 &&
  chains[0] === 1 &&
  wallets.length === 2 &&
  wallets.every(({ id }) => id.startsWith('seed-'));

/**
 * Restores a backup into an unchanged list and returns the number of restored wallets. Every address is
 * derived anew, so a manipulated backup can't bring in an address that doesn't belong to this recovery
 * phrase.
 */
export async function restoreRegistryFromBackup(
  backupText: string,
  derive: DeriveAddress,
): Promise<number> {
  const backup = await readBackup(backupText, derive);
  if (!backup || !isFreshSeed(getWalletRegistry())) return 0;
  replaceRegistry(backup);
  return backup.wallets.length;
}

/** Adds the wallets of a backup to a list that the user has already changed. Existing wallets stay. */
export async function joinRegistryFromBackup(
  backupText: string,
  derive: DeriveAddress,
): Promise<void> {
  const backup = await readBackup(backupText, derive);
  if (!backup) return;
  const now = getWalletRegistry();
  const known = new Map(now.wallets.map((entry) => [nameWallet(entry), entry]));
  const saved = new Map(backup.wallets.map((entry) => [nameWallet(entry), entry]));
  change({
    wallets: [
      ...now.wallets.map((entry) => ({
        ...entry,
        label: entry.label ?? saved.get(nameWallet(entry))?.label ?? null,
      })),
      ...backup.wallets.filter((entry) => !known.has(nameWallet(entry))),
    ],
    migrated: true,
    chains: [...new Set([...now.chains, ...backup.chains])],
    legacyTokens: now.legacyTokens || backup.legacyTokens,
  });
}

/** An id for a wallet that is the same on every phone. */
export const nameWallet = ({
  coinId,
  derivationPath,
  chainId,
  address,
}: Partial<Record<'coinId' | 'derivationPath' | 'chainId' | 'address', unknown>>): string =>
  `${coinId} ${derivationPath ?? chainId ?? address}`;

/** Null if the backup has no wallet that can be restored. */
async function readBackup(
  backupText: string,
  derive: DeriveAddress,
): Promise<WalletRegistry | null> {
  const backup = parseJson(backupText);
  if (!isRecord(backup) || !Array.isArray(backup.wallets)) return null;
  const wallets: WalletEntry[] = [];
  for (const saved of backup.wallets) {
    const entry = await restoreEntry(saved, wallets.length, derive);
    if (entry) wallets.push(entry);
  }
  if (wallets.length === 0) return null;
  const chains = numbers(backup.chains);
  return {
    wallets,
    migrated: true,
    chains: chains.length > 0 ? chains : [1],
    legacyTokens: backup.legacyTokens === true,
  };
}

async function restoreEntry(
  saved: unknown,
  position: number,
  derive: DeriveAddress,
): Promise<WalletEntry | null> {
  if (!isRecord(saved) || typeof saved.coinId !== 'string') return null;
  const { coinId, id, derivationPath: path, chainId } = saved;
  const common = { coinId, ...readCommon(saved) };
  if (typeof path !== 'string') {
    if (saved.address || typeof chainId !== 'number') return null;
    const entryId = typeof id === 'string' ? id : `restored-${coinId}-${chainId}-${position}`;
    return { ...common, id: entryId, chainId, address: '' };
  }
  const coinType = coinTypeForPath(coinId, path);
  const address = coinType && (await derive(coinType, path));
  if (!address) return null;
  const entryId = typeof id === 'string' ? id : `restored-${coinId}-${position}`;
  const entry = { ...common, id: entryId, address, derivationPath: path };
  return { ...entry, address: spellAddress(entry) };
}

/**
 * The service that keeps the backup may name any account. Money that is paid to an account with a huge number is
 * found by no other wallet app.
 */
const HIGHEST_ACCOUNT = 1000;

/** The coin type of a derivation path that the app itself could have created; null for any other path. */
function coinTypeForPath(coinId: string, path: string): CoinType | null {
  if (coinId === 'monero') return 'MONERO';
  const coin = DERIVABLE.find(({ id }) => id === coinId);
  if (!coin) return null;
  if (path === coin.path) return coin.coinType;
  const account = Number(/^m\/\d+'\/\d+'\/(\d+)'/.exec(path)?.[1]);
  const isOwn = account <= HIGHEST_ACCOUNT && path === pathForAccount(coin.path, account);
  return isOwn ? coin.coinType : null;
}

function isInitialised(): boolean {
  const { migrated, wallets } = getWalletRegistry();
  return migrated || wallets.length > 0;
}

function change(next: WalletRegistry): void {
  if (JSON.stringify(next) !== registryToJson()) registry.set(next);
}

const numbers = (value: unknown): number[] =>
  Array.isArray(value) ? value.filter((item) => typeof item === 'number') : [];

/** Skips damaged entries. A damaged field of an intact entry counts as absent. */
function toRegistry(saved: Readonly<Record<string, unknown>>): WalletRegistry {
  const wallets: readonly unknown[] = Array.isArray(saved.wallets) ? saved.wallets : [];
  return {
    wallets: wallets.flatMap((entry) => readEntry(entry) ?? []),
    migrated: saved.migrated === true,
    chains: numbers(saved.chains),
    legacyTokens: saved.legacyTokens === true,
  };
}

function readEntry(saved: unknown): WalletEntry | null {
  if (!isRecord(saved)) return null;
  const { id, coinId, address, derivationPath, chainId, origin } = saved;
  if (typeof id !== 'string' || typeof coinId !== 'string') return null;
  if (typeof address !== 'string') return null;
  const entry = {
    id,
    coinId,
    address,
    ...readCommon(saved),
    ...(typeof derivationPath === 'string' && { derivationPath }),
    ...(typeof chainId === 'number' && { chainId }),
    ...(isOrigin(origin) && { origin }),
  };
  return { ...entry, address: spellAddress(entry) };
}

/** Brings the user's own addresses into a standard form. A watched EVM address stays as the user typed it. */
function spellAddress({ coinId, address, derivationPath }: NewWallet): string {
  // Stellar's servers accept addresses in upper case only.
  if (coinId === 'stellar') return address.toUpperCase();
  return coinId === 'ethereum' && derivationPath ? address.toLowerCase() : address;
}

const readCommon = ({ label, createdAt }: Readonly<Record<string, unknown>>) => ({
  label: typeof label === 'string' ? label : null,
  createdAt: typeof createdAt === 'number' ? createdAt : Date.now(),
});

const isOrigin = (value: unknown): value is WalletOrigin =>
  ORIGINS.some((origin) => origin === value);
