import { onNewChance } from '../../core/new-chance.ts';
import { parseJson } from '../../core/parse.ts';
import type { askPay } from '../../core/web-views/ask-pay.tsx';
import { addressInRegistry } from '../../wallet/registry.ts';
import {
  getPayLinkage,
  inTurn,
  isLinked,
  recordWalletsAnswer,
  subscribePayLinkage,
} from './pay-linkage.ts';
import type { PayUser } from './pay-user.ts';
import { isBackupSeen, knownBackup } from './registry-backup-known.ts';
import {
  advanceToRelink,
  completeUnlink,
  getOwnUnlinks,
  subscribeUnlinkQueue,
  survivingAddressFor,
  type UnlinkEntry,
} from './unlink-queue.ts';
import {
  buildGetDaduWalletsBody,
  buildLinkAddressBody,
  buildUnlinkAddressBody,
  parseDaduWallets,
} from './wallet-requests.ts';

type Options = { readonly user: PayUser; readonly ask: typeof askPay };

/** Withdraws removed wallets from the pay service, one by one, and then reads which wallets are left. */
export function driveLinkage({ user, ask }: Options): () => void {
  let isBusy = false;
  let isOver = false;
  let isPaused = false;
  let isResyncDue = false;
  /**
   * The service's list must be read before the next withdrawal: another phone may have withdrawn all
   * wallets.
   */
  let isOutdated = true;
  /**
   * Entries whose last request failed. All others go first, because the service may refuse these for ever.
   */
  const failed = new Set<UnlinkEntry>();

  async function run(): Promise<void> {
    if (isBusy) return;
    isBusy = true;
    // A wallet is queued just before it leaves the list. This waits until it has left.
    await null;
    while (canRun() && (isResyncDue || getOwnUnlinks().length > 0)) await inTurn(takeStep);
    isBusy = false;
  }

  /** The queue waits for the backup, which may bring back the removed wallet or the coin's next one. */
  const canRun = (): boolean =>
    !isOver && !isPaused && isBackupSeen(user.get()) && isLinked(getPayLinkage());

  async function takeStep(): Promise<void> {
    // The state may have changed while this step waited for its turn.
    if (!canRun()) return;
    if (isOutdated) {
      isOutdated = !(await resync());
      isPaused = isOutdated;
      return;
    }
    const entries = getOwnUnlinks();
    if (entries.every((entry) => failed.has(entry))) failed.clear();
    const entry = entries.find((other) => !failed.has(other));
    if (entry) await settle(entry);
    else if (isResyncDue) await resync();
  }

  const settle = (entry: UnlinkEntry): Promise<void> =>
    entry.phase === 'unlink' ? withdraw(entry) : publishHeir(entry);

  async function withdraw(entry: UnlinkEntry): Promise<void> {
    const { coinId, address } = entry;
    // The user has added the wallet again.
    if (addressInRegistry(coinId, address)) return finish(entry);
    // The coin's next address is published only if the coin was published before.
    const needsHeir = getPayLinkage().pushedCoins.includes(coinId);
    if (!(await tell(entry, buildUnlinkAddressBody(coinId, address)))) return;
    if (needsHeir) advanceToRelink(entry);
    else finish(entry);
  }

  async function publishHeir(entry: UnlinkEntry): Promise<void> {
    const heir = findHeir(entry.coinId);
    if (heir === null || (await tell(entry, buildLinkAddressBody(entry.coinId, heir)))) {
      finish(entry);
    }
  }

  function finish(entry: UnlinkEntry): void {
    isResyncDue = true;
    completeUnlink(entry);
  }

  /** Returns true if the service has accepted the request. A refused one is repeated later. */
  async function tell(entry: UnlinkEntry, body: string): Promise<boolean> {
    const { ok } = await ask(body);
    if (ok) isResyncDue = true;
    else {
      failed.add(entry);
      isOutdated = true;
      isPaused = true;
    }
    return ok;
  }

  /** The coin's next address; null if there is none, or if the user has withdrawn it himself. */
  function findHeir(coinId: string): string | null {
    const heir = survivingAddressFor(coinId);
    const isTakenBack = heir && getPayLinkage().pushedAddrs[heir.toLowerCase()] === false;
    return isTakenBack ? null : heir;
  }

  async function resync(): Promise<boolean> {
    isResyncDue = false;
    const { ok, text } = await ask(buildGetDaduWalletsBody());
    const answer = ok ? parseDaduWallets(parseJson(text)) : null;
    if (answer) recordWalletsAnswer(answer);
    return answer !== null;
  }

  function goOn(): void {
    isPaused = false;
    void run();
  }

  const ends = [
    subscribeUnlinkQueue(goOn),
    // If the user has just confirmed an action with 2FA, the service may now accept the queued requests too.
    subscribePayLinkage(goOn),
    knownBackup.subscribe(() => void run()),
    user.subscribe(goOn),
    onNewChance(goOn),
  ];
  void run();
  return () => {
    isOver = true;
    for (const end of ends) end();
  };
}
