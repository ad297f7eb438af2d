import { isRecord, parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';
import { getWalletRegistry, nameWallet, subscribeWalletRegistry } from '../../wallet/registry.ts';

/** What the phone knows of the account that holds its backup. */
export type KnownBackup = {
  /** Who was signed in last. */
  readonly email: string | null;
  /** His backup was seen: until then the service may hold more wallets than the phone. */
  readonly isSeen: boolean;
  /** By name, the wallets that the user has removed here, and that the backup may still have. */
  readonly removed: readonly string[];
};

const NOTHING: KnownBackup = { email: null, isSeen: false, removed: [] };

const known = createStore(NOTHING);

export const getKnownBackup = known.get;
export const subscribeKnownBackup = known.subscribe;
export const knownBackupToJson = (): string => JSON.stringify(getKnownBackup());
export const clearKnownBackup = (): void => known.set(NOTHING);

export const changeKnownBackup = (next: Partial<KnownBackup>): void =>
  known.set({ ...getKnownBackup(), ...next });

export function hydrateKnownBackup(text: string | null): void {
  const saved = parseJson(text);
  if (!isRecord(saved)) return;
  const { email, isSeen, removed } = saved;
  known.set({
    email: typeof email === 'string' ? email : null,
    isSeen: isSeen === true,
    removed: Array.isArray(removed) ? removed.filter((name) => typeof name === 'string') : [],
  });
}

export function isBackupSeen(email: string | null): boolean {
  const now = getKnownBackup();
  return email !== null && now.isSeen && now.email === email;
}

/** Notes what the user removes from now on. */
export function followRemoved(): () => void {
  let listed: readonly string[] = [];

  function note(): void {
    const former = listed;
    listed = getWalletRegistry().wallets.map(nameWallet);
    const { removed } = getKnownBackup();
    const next = [...new Set([...removed, ...former])].filter((name) => !listed.includes(name));
    if (next.join() !== removed.join()) changeKnownBackup({ removed: next });
  }
  note();
  return subscribeWalletRegistry(note);
}
