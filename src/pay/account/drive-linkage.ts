import { parseJson } from '../../core/parse.ts';
import type { askPay } from '../../core/web-views/ask-pay.tsx';
import { addressInRegistry } from '../../wallet/registry.ts';
import {
  getPayLinkage,
  isLinked,
  recordWalletsAnswer,
  subscribePayLinkage,
} from './pay-linkage.ts';
import { onNewChance, type PayUser } from './pay-user.ts';
import {
  advanceToRelink,
  completeUnlink,
  peekUnlink,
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

  async function run(): Promise<void> {
    if (isBusy) return;
    isBusy = true;
    // Whoever removes a wallet queues it a moment before it is gone.
    await null;
    while (!isOver && !isPaused && user.get() !== null && isLinked(getPayLinkage())) {
      const entry = peekUnlink();
      if (entry) await settle(entry);
      else if (isResyncDue) await resync();
      else break;
    }
    isBusy = false;
  }

  async function settle(entry: UnlinkEntry): Promise<void> {
    const { coinId, address, phase } = entry;
    const isUnlink = phase === 'unlink';
    const heir = isUnlink ? null : survivingAddressFor(coinId);
    if (isUnlink ? addressInRegistry(coinId, address) : heir === null) {
      isResyncDue = true;
      completeUnlink(entry);
      return;
    }
    // Of a coin that the user never published, nothing may be published now.
    const hasHeir = isUnlink && getPayLinkage().pushedCoins.includes(coinId);
    const body =
      heir === null ? buildUnlinkAddressBody(coinId, address) : buildLinkAddressBody(coinId, heir);
    const { ok } = await ask(body);
    if (!ok) {
      isPaused = true;
      return;
    }
    isResyncDue = true;
    if (hasHeir) advanceToRelink(entry);
    else completeUnlink(entry);
  }

  async function resync(): Promise<void> {
    isResyncDue = false;
    const { ok, text } = await ask(buildGetDaduWalletsBody());
    const answer = ok ? parseDaduWallets(parseJson(text)) : null;
    if (answer) recordWalletsAnswer(answer);
  }

  function goOn(): void {
    isPaused = false;
    void run();
  }

  const ends = [
    subscribeUnlinkQueue(goOn),
    subscribePayLinkage(() => void run()),
    user.subscribe(goOn),
    onNewChance(goOn),
  ];
  void run();
  return () => {
    isOver = true;
    for (const end of ends) end();
  };
}
