import { isRecord } from '../../core/parse.ts';
import { createSavedStore } from '../../core/saved-store.ts';
import { getWalletRegistry, nameWallet, subscribeWalletRegistry } from '../../wallet/registry.ts';

/** What the phone knows of the account that holds its backup. */
export type KnownBackup = {
  /** Who was signed in last. */
  readonly email: string | null;
  /** His backup was seen: until then the service may hold more wallets than the phone. */
  readonly isSeen: boolean;
  /** By name, the wallets that the user has removed here, and that the backup may still have. */
  readonly removed: readonly string[];
  /** The phone has had a wallet list: if it has none now, the list was damaged. */
  readonly hasList: boolean;
};

const NOTHING: KnownBackup = { email: null, isSeen: false, removed: [], hasList: false };

export const knownBackup = createSavedStore(NOTHING, readKnown);

export const changeKnownBackup = (next: Partial<KnownBackup>): void =>
  knownBackup.set({ ...knownBackup.get(), ...next });

export function isBackupSeen(email: string | null): boolean {
  const now = knownBackup.get();
  return email !== null && now.isSeen && now.email === email;
}

/** Notes what the user removes from now on. */
export function followRemoved(): () => void {
  let listed: readonly string[] = [];

  function note(): void {
    const former = listed;
    listed = getWalletRegistry().wallets.map(nameWallet);
    const { removed } = knownBackup.get();
    const next = [...new Set([...removed, ...former])].filter((name) => !listed.includes(name));
    if (next.join() !== removed.join()) changeKnownBackup({ removed: next });
  }
  note();
  return subscribeWalletRegistry(note);
}

function readKnown(saved: unknown): KnownBackup | null {
  if (!isRecord(saved)) return null;
  const { email, isSeen, removed, hasList } = saved;
  return {
    email: typeof email === 'string' ? email : null,
    isSeen: isSeen === true,
    removed: Array.isArray(removed) ? removed.filter((name) => typeof name === 'string') : [],
    hasList: hasList === true,
  };
}
