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

/** Withdraws removed wallets from the pay service, one request at a time, and then asks what it still holds. */
export function driveLinkage({ user, ask }: Options): () => void {
  let isBusy = false;
  let isOver = false;
  let isPaused = false;
  let isResyncDue = false;
  /** What was known at the last end may be wrong by now: the user may have withdrawn all on another phone. */
  let isOutdated = true;
  /** What failed lets the others go first: the service may refuse it for ever. */
  const failed = new Set<UnlinkEntry>();

  async function run(): Promise<void> {
    if (isBusy) return;
    isBusy = true;
    // Whoever removes a wallet queues it a moment before it is gone.
    await null;
    while (canRun() && (isResyncDue || getOwnUnlinks().length > 0)) await inTurn(takeStep);
    isBusy = false;
  }

  /** The backup may bring back a wallet, or the one that takes its place. */
  const canRun = (): boolean =>
    !isOver && !isPaused && isBackupSeen(user.get()) && isLinked(getPayLinkage());

  async function takeStep(): Promise<void> {
    // The user may have done all of it in his own turn.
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
    // The user has the wallet again.
    if (addressInRegistry(coinId, address)) return finish(entry);
    // Of a coin that the user never published, nothing may be published now.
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

  /** True once the service has done what an entry needs. What it refuses is tried again later. */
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

  /** An address that the service once had and has no more was taken back by the user. */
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
    // What the user has just confirmed for himself may be open to this, too.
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
