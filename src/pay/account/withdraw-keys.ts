import { useSyncExternalStore } from 'react';
import { onNewChance } from '../../core/new-chance.ts';
import { createStore } from '../../core/store.ts';
import type { askPay } from '../../core/web-views/ask-pay.tsx';
import { subscribeWalletRegistry } from '../../wallet/registry.ts';
import { inTurn } from './pay-linkage.ts';
import type { PayUser } from './pay-user.ts';
import { isBackupSeen, knownBackup } from './registry-backup-known.ts';
import { parseStepup } from './step-up.ts';
import { survivingAddressFor } from './unlink-queue.ts';
import {
  getLeavingKeys,
  markKeyLeaving,
  removeCoinsFromPool,
  subscribeVerifiedPool,
  useLeavingKeys,
} from './xpub-pool.ts';
import { buildXpubUnlinkBody } from './xpub-sharing.ts';

type Options = { readonly user: PayUser; readonly ask: typeof askPay };

/** Coins whose shared keys the service removes only after the user has confirmed it with a second factor. */
const guarded = createStore<readonly string[]>([]);

/** Coins that the user has removed, and whose keys stay shared until he confirms the withdrawal. */
export function useGuardedKeys(): readonly string[] {
  const coins = useSyncExternalStore(guarded.subscribe, guarded.get);
  return useLeavingKeys().filter((coin) => coins.includes(coin));
}

/** Withdraws the shared key of each coin whose last wallet was removed. The returned function stops it. */
export function driveKeyWithdrawal({ user, ask }: Options): () => void {
  let isOver = false;
  let isBusy = false;

  async function run(): Promise<void> {
    if (isBusy) return;
    isBusy = true;
    // A key is marked just before its wallet leaves the list. This waits until it has left.
    await null;
    for (const coin of getLeavingKeys()) {
      // The withdrawal waits for the backup, which may bring back a wallet of the coin.
      if (!isOver && isBackupSeen(user.get())) await inTurn(() => withdraw(coin));
    }
    isBusy = false;
  }

  async function withdraw(coin: string): Promise<void> {
    if (survivingAddressFor(coin) !== null) return markKeyLeaving(coin, false);
    const { ok, text } = await ask(buildXpubUnlinkBody([coin]));
    if (ok) removeCoinsFromPool([coin]);
    else if (parseStepup(text) !== null) guarded.set([...new Set([...guarded.get(), coin])]);
  }

  /** Keeps the key of a coin if the user has added one of its wallets again. */
  function keepReturned(): void {
    for (const coin of getLeavingKeys())
      if (survivingAddressFor(coin) !== null) markKeyLeaving(coin, false);
  }

  const again = () => void run();
  const ends = [
    subscribeWalletRegistry(keepReturned),
    subscribeVerifiedPool(again),
    knownBackup.subscribe(again),
    user.subscribe(again),
    onNewChance(again),
  ];
  again();
  return () => {
    isOver = true;
    for (const end of ends) end();
  };
}
