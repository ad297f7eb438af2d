import { isRecord, parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';
import { settings } from '../../settings.ts';
import { getWalletRegistry, type WalletEntry } from '../../wallet/registry.ts';
import { isForUser } from './pay-user.ts';
import { knownBackup } from './registry-backup-known.ts';
import { isPayable } from './wallet-requests.ts';
import { markKeyLeaving } from './xpub-pool.ts';

/** A wallet that the user has removed, and whose address must be withdrawn from the pay service. */
export type UnlinkEntry = {
  readonly coinId: string;
  readonly address: string;
  /** "relink": the address was withdrawn, and the coin's next address must be published instead. */
  readonly phase: 'unlink' | 'relink';
  readonly queuedAt: number;
  /** The account that may hold the address; missing if no user had signed in yet. */
  readonly email?: string;
};

const queue = createStore<readonly UnlinkEntry[]>([]);

export const getUnlinkQueue = queue.get;
export const subscribeUnlinkQueue = queue.subscribe;
export const unlinkQueueToJson = (): string => JSON.stringify(getUnlinkQueue());

export function hydrateUnlinkQueue(text: string | null): void {
  const saved = parseJson(text);
  if (!Array.isArray(saved)) return;
  const entries = saved.flatMap((entry) => readEntry(entry) ?? []);
  if (JSON.stringify(entries) !== unlinkQueueToJson()) queue.set(entries);
}

/**
 * Called when the user removes a wallet, so that the pay service sends no more money there. The request
 * waits in a queue until it is known what the service holds.
 */
export function withdrawWallet(wallet: WalletEntry): void {
  if (!isPayable(wallet) || !settings.payOrigin) return;
  enqueueUnlink(wallet.coinId, wallet.address);
  const hasOther = ownWalletsOf(wallet.coinId).some(({ id }) => id !== wallet.id);
  // When the coin's last wallet is removed, its shared key must be withdrawn too. Otherwise the service
  // would derive addresses that the user no longer sees.
  if (!hasOther) markKeyLeaving(wallet.coinId, true);
}

export function enqueueUnlink(coinId: string, address: string): void {
  const known = getOwnUnlinks().find(
    (entry) => entry.coinId === coinId && entry.address === address,
  );
  if (address === '' || known?.phase === 'unlink') return;
  // A wallet that was withdrawn, added and published again must be withdrawn again.
  const others = getUnlinkQueue().filter((entry) => entry !== known);
  const { email } = knownBackup.get();
  const entry = { coinId, address, phase: 'unlink', queuedAt: Date.now() } as const;
  queue.set([...others, email === null ? entry : { ...entry, email }]);
}

/** The entries that the current user's account may still hold. */
export const getOwnUnlinks = (): readonly UnlinkEntry[] =>
  getUnlinkQueue().filter(({ email }) => isForUser(email));

export function advanceToRelink(entry: UnlinkEntry): void {
  const next = { ...entry, phase: 'relink' } as const;
  queue.set(getUnlinkQueue().map((other) => (other === entry ? next : other)));
}

export function completeUnlink(entry: UnlinkEntry): void {
  const others = getUnlinkQueue().filter((other) => other !== entry);
  if (others.length < getUnlinkQueue().length) queue.set(others);
}

export function clearUnlinkQueue(): void {
  if (getUnlinkQueue().length > 0) queue.set([]);
}

/** The address that is published in place of a withdrawn one. */
export const survivingAddressFor = (coinId: string): string | null =>
  ownWalletsOf(coinId)[0]?.address ?? null;

const ownWalletsOf = (coinId: string): readonly WalletEntry[] =>
  getWalletRegistry().wallets.filter((wallet) => wallet.coinId === coinId && isPayable(wallet));

function readEntry(saved: unknown): UnlinkEntry | null {
  if (!isRecord(saved)) return null;
  const { coinId, address, phase, queuedAt, email } = saved;
  if (typeof coinId !== 'string' || typeof address !== 'string' || address === '') return null;
  return {
    coinId,
    address,
    phase: phase === 'relink' ? 'relink' : 'unlink',
    queuedAt: typeof queuedAt === 'number' ? queuedAt : 0,
    ...(typeof email === 'string' && { email }),
  };
}
