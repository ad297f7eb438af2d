import { onNewChance } from '../../core/new-chance.ts';
import type { askPay } from '../../core/web-views/ask-pay.tsx';
import {
  type DeriveAddress,
  getWalletRegistry,
  isFreshSeed,
  joinRegistryFromBackup,
  nameWallet,
  registryToJson,
  renameWallet,
  restoreRegistryFromBackup,
  subscribeWalletRegistry,
  type WalletEntry,
} from '../../wallet/registry.ts';
import type { PayUser } from './pay-user.ts';
import {
  buildGetDaduRegistryBody,
  buildSetDaduRegistryBody,
  forgetRegistrySync,
  markRegistryDirty,
  markRegistryPushed,
  parseDaduRegistry,
  rearmRegistryBackup,
  registryPushPending,
  setLastPushedRegistry,
  subscribeRegistrySync,
} from './registry-backup.ts';
import {
  changeKnownBackup,
  followRemoved,
  isBackupSeen,
  knownBackup,
} from './registry-backup-known.ts';
import { leaveOut, mergeBackup } from './registry-backup-merge.ts';
import { withdrawWallet } from './unlink-queue.ts';

type Options = {
  readonly user: PayUser;
  readonly derive: DeriveAddress;
  readonly ask: typeof askPay;
};

const QUIET_MS = 3000;
const LABEL = { diagLabel: 'registry' };

/** The e-mail address of the account whose backup was read since the app's start. */
let readFor: string | null = null;

/**
 * Backs up the wallet list at the pay service, and restores it on a phone that is new to the user. Nothing
 * is sent before the backup was read: otherwise a new phone's short list would replace the real one.
 */
export function driveRegistryBackup({ user, derive, ask }: Options): () => void {
  let isBusy = false;
  let isOver = false;
  /** The last fetch failed. It is repeated when the network may be back. */
  let isFetchLost = false;
  let quietTimer: ReturnType<typeof setTimeout> | undefined;

  /** Sends one request at a time, and waits while the list is still changing. */
  async function run(): Promise<void> {
    if (isBusy) return;
    isBusy = true;
    while (!isOver && quietTimer === undefined && (await takeStep()));
    isBusy = false;
  }

  /** Returns false if there is nothing to do for now. */
  async function takeStep(): Promise<boolean> {
    const email = user.get();
    const { migrated, wallets } = getWalletRegistry();
    const isEmpty = wallets.length === 0;
    if (email === null || (isEmpty && !migrated)) return false;
    // As long as the user hasn't changed this phone's list, it is updated from the backup at each start.
    const isOutdated = isFreshSeed(getWalletRegistry()) && readFor !== email;
    if (!isBackupSeen(email) || isOutdated) {
      if (isFetchLost) return false;
      isFetchLost = !(await fetchBackup(email).catch(() => false));
      return !isFetchLost;
    }
    const registry = registryPushPending();
    if (registry === null || isEmpty) return false;
    const isPushed = await pushList(registry, email);
    if (user.get() === email) markRegistryPushed(registry, isPushed);
    return true;
  }

  /** Returns true once the phone's list contains the backup. */
  async function fetchBackup(email: string): Promise<boolean> {
    const { ok, text } = await ask(buildGetDaduRegistryBody(), LABEL);
    if (!ok) return false;
    const backup = parseDaduRegistry(text);
    if (backup !== null && !(await takeBackup(backup, derive))) return false;
    if (isOver || user.get() !== email) return false;
    readFor = email;
    changeKnownBackup({ email, isSeen: true });
    return true;
  }

  /** Merges the list with the current backup first, because other phones may have changed the backup. */
  async function pushList(registry: string, email: string): Promise<boolean> {
    const { removed } = knownBackup.get();
    const answer = await ask(buildGetDaduRegistryBody(), LABEL);
    if (!answer.ok || user.get() !== email) return false;
    const former = parseDaduRegistry(answer.text);
    const backup = mergeBackup(registry, former, removed);
    if (backup !== former) {
      const { ok } = await ask(buildSetDaduRegistryBody(backup), LABEL);
      if (!ok || user.get() !== email) return false;
    }
    const isNew = (name: string) => !removed.includes(name);
    changeKnownBackup({ removed: knownBackup.get().removed.filter(isNew) });
    return true;
  }

  function noteChange(): void {
    clearTimeout(quietTimer);
    quietTimer = setTimeout(() => {
      quietTimer = undefined;
      void run();
    }, QUIET_MS);
    markRegistryDirty(registryToJson());
  }

  function takeUser(): void {
    if (readFor !== user.get()) {
      readFor = null;
      forgetRegistrySync();
      markRegistryDirty(registryToJson());
    }
    tryAgain();
  }

  function tryAgain(): void {
    isFetchLost = false;
    rearmRegistryBackup();
    void run();
  }

  const ends = [
    followRemoved(),
    subscribeWalletRegistry(noteChange),
    subscribeRegistrySync(() => void run()),
    user.subscribe(takeUser),
    onNewChance(tryAgain),
  ];
  noteChange();
  takeUser();
  return () => {
    isOver = true;
    clearTimeout(quietTimer);
    for (const end of ends) end();
  };
}

/** Returns false if no wallet of the backup can be restored yet. */
async function takeBackup(backup: string, derive: DeriveAddress): Promise<boolean> {
  const { removed } = knownBackup.get();
  let former = getWalletRegistry().wallets;
  const deriveOnce = onlyOnce(async (coinType, path) => {
    const address = await derive(coinType, path);
    // The user may have renamed a wallet meanwhile.
    former = getWalletRegistry().wallets;
    return address;
  });
  const takenCount = await restoreRegistryFromBackup(leaveOut(backup, removed), deriveOnce);
  if (takenCount > 0) {
    if (removed.length === 0) setLastPushedRegistry(registryToJson());
    // Replacing the list has marked its wallets as removed, although the user hasn't removed them.
    changeKnownBackup({ removed });
    settleReplaced(former);
    return true;
  }
  if (isFreshSeed(getWalletRegistry()) && removed.length === 0) return false;
  // The user has changed his list in the meantime, so the backup's wallets are added to it.
  await joinRegistryFromBackup(leaveOut(backup, knownBackup.get().removed), deriveOnce);
  return true;
}

/**
 * Gives the restored wallets the labels that the user chose before, and withdraws wallets that the backup
 * doesn't have.
 */
function settleReplaced(former: readonly WalletEntry[]): void {
  const ids = new Map(getWalletRegistry().wallets.map((wallet) => [nameWallet(wallet), wallet.id]));
  for (const wallet of former) {
    const id = ids.get(nameWallet(wallet));
    // Another phone has removed this wallet, but this phone may have published its address.
    if (id === undefined) withdrawWallet(wallet);
    else if (wallet.label !== null) renameWallet(id, wallet.label);
  }
}

/** Caches the derived addresses, because the same backup may have to be read twice. */
function onlyOnce(derive: DeriveAddress): DeriveAddress {
  const addresses = new Map<string, string | null>();
  return async (coinType, path) => {
    const name = `${coinType} ${path}`;
    if (!addresses.has(name)) addresses.set(name, await derive(coinType, path));
    return addresses.get(name) ?? null;
  };
}
