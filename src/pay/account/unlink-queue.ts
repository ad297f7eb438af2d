import { isRecord, parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';
import { getWalletRegistry, type WalletEntry } from '../../wallet/registry.ts';
import { getPayLinkage, isLinked } from './pay-linkage.ts';
import { isPayable } from './wallet-requests.ts';

/** A wallet that the user removed: its address must still be withdrawn from the pay service. */
export type UnlinkEntry = {
  readonly coinId: string;
  readonly address: string;
  /** "relink": it was withdrawn, and the coin's next address takes its place. */
  readonly phase: 'unlink' | 'relink';
  readonly queuedAt: number;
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

/** For a wallet that the user removes: the pay service may send nobody there any more. */
export function withdrawWallet(wallet: WalletEntry): void {
  if (isPayable(wallet) && isLinked(getPayLinkage())) enqueueUnlink(wallet.coinId, wallet.address);
}

export function enqueueUnlink(coinId: string, address: string): void {
  if (address === '' || getUnlinkQueue().some(isFor({ coinId, address }))) return;
  queue.set([...getUnlinkQueue(), { coinId, address, phase: 'unlink', queuedAt: Date.now() }]);
}

export const peekUnlink = (): UnlinkEntry | null => getUnlinkQueue()[0] ?? null;

export function advanceToRelink(entry: UnlinkEntry): void {
  const isMeant = isFor(entry);
  if (!getUnlinkQueue().some((other) => isMeant(other) && other.phase !== 'relink')) return;
  queue.set(
    getUnlinkQueue().map((other) => (isMeant(other) ? { ...other, phase: 'relink' } : other)),
  );
}

export function completeUnlink(entry: UnlinkEntry): void {
  const isMeant = isFor(entry);
  const others = getUnlinkQueue().filter((other) => !isMeant(other));
  if (others.length < getUnlinkQueue().length) queue.set(others);
}

export function clearUnlinkQueue(): void {
  if (getUnlinkQueue().length > 0) queue.set([]);
}

/** The address that takes the place of a withdrawn one. */
export const survivingAddressFor = (coinId: string): string | null =>
  getWalletRegistry().wallets.find((wallet) => wallet.coinId === coinId && isPayable(wallet))
    ?.address ?? null;

const isFor =
  ({ coinId, address }: Pick<UnlinkEntry, 'coinId' | 'address'>) =>
  (other: UnlinkEntry): boolean =>
    other.coinId === coinId && other.address === address;

function readEntry(saved: unknown): UnlinkEntry | null {
  if (!isRecord(saved)) return null;
  const { coinId, address, phase, queuedAt } = saved;
  if (typeof coinId !== 'string' || typeof address !== 'string' || address === '') return null;
  return {
    coinId,
    address,
    phase: phase === 'relink' ? 'relink' : 'unlink',
    queuedAt: typeof queuedAt === 'number' ? queuedAt : 0,
  };
}
