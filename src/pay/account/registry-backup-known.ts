import { isRecord } from '../../core/parse.ts';
import { createSavedStore } from '../../core/saved-store.ts';
import { getWalletRegistry, nameWallet, subscribeWalletRegistry } from '../../wallet/registry.ts';

/** The state of the account that holds the phone's backup, as far as the phone knows it. */
type KnownBackup = {
  /** The e-mail address of the last user who signed in. */
  readonly email: string | null;
  /** This account's backup was read. Before that, the service may hold more wallets than the phone. */
  readonly isSeen: boolean;
  /** The names of wallets that the user has removed on this phone. The backup may still contain them. */
  readonly removed: readonly string[];
  /** The phone has had a wallet list. If it has none now, the list was damaged. */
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

/** Records which wallets the user removes from now on. */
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
