import type { askPay } from '../../core/web-views/ask-pay.tsx';
import {
  type DeriveAddress,
  getWalletRegistry,
  isFreshSeed,
  joinRegistryFromBackup,
  registryToJson,
  restoreRegistryFromBackup,
  subscribeWalletRegistry,
} from '../../wallet/registry.ts';
import { onNewChance, type PayUser } from './pay-user.ts';
import {
  backupSeenFor,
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

type Options = {
  readonly user: PayUser;
  readonly derive: DeriveAddress;
  readonly ask: typeof askPay;
};

const QUIET_MS = 3000;
const LABEL = { diagLabel: 'registry' };

/** Whose backup was asked for in this run of the app. */
let readFor: string | null = null;

/**
 * Keeps the wallet list at the pay service, and brings it back to a phone that is new to the user. Nothing
 * is sent before the service has said what it holds: a new phone's short list would replace the real one.
 */
export function driveRegistryBackup({ user, derive, ask }: Options): () => void {
  let isBusy = false;
  let isOver = false;
  /** The last fetch failed, and waits for the next chance. */
  let isFetchLost = false;
  let quietTimer: ReturnType<typeof setTimeout> | undefined;

  /** One request at a time, and none while the list is still changing. */
  async function run(): Promise<void> {
    if (isBusy) return;
    isBusy = true;
    while (!isOver && quietTimer === undefined && (await takeStep()));
    isBusy = false;
  }

  /** False when there is nothing to do for now. */
  async function takeStep(): Promise<boolean> {
    const email = user.get();
    const { migrated, wallets } = getWalletRegistry();
    const isEmpty = wallets.length === 0;
    if (email === null || (isEmpty && !migrated)) return false;
    const isFresh = isFreshSeed(getWalletRegistry());
    if (backupSeenFor.get() !== email || (isFresh && readFor !== email)) {
      if (isFetchLost) return false;
      isFetchLost = !(await fetchBackup(email).catch(() => false));
      return !isFetchLost;
    }
    const registry = registryPushPending();
    if (registry === null || isEmpty) return false;
    const { ok } = await ask(buildSetDaduRegistryBody(registry), LABEL);
    if (user.get() === email) markRegistryPushed(registry, ok);
    return true;
  }

  /** True once the phone has what the service holds. */
  async function fetchBackup(email: string): Promise<boolean> {
    const { ok, text } = await ask(buildGetDaduRegistryBody(), LABEL);
    if (!ok) return false;
    const backup = parseDaduRegistry(text);
    if (backup !== null) {
      if ((await restoreRegistryFromBackup(backup, derive)) > 0) {
        setLastPushedRegistry(registryToJson());
      } else if (isFreshSeed(getWalletRegistry())) {
        return false;
      } else {
        await joinRegistryFromBackup(backup, derive);
      }
    }
    if (isOver || user.get() !== email) return false;
    readFor = email;
    backupSeenFor.set(email);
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
