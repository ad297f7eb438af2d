/*
 * Publishes wallet addresses at the pay service and withdraws them again. Both ways build a
 * request from the registry, send it, and change the local linkage record once it has succeeded;
 * withdrawing also takes addresses from the unlink queue and completes its entries. The user then
 * gets a toast, and the service is asked in the background what it really holds, which replaces
 * the local assumptions.
 */
import { COINS, familyOfCoin } from '../../chains/coins.ts';
import { diagMark } from '../../core/diagnostics.ts';
import { parseJson } from '../../core/parse.ts';
import { askPay } from '../../core/web-views/ask-pay.tsx';
import { t } from '../../i18n/translate.ts';
import { toast } from '../../ui/toast.tsx';
import { getWalletRegistry, registryToJson } from '../../wallet/registry.ts';
import { keysFromResponse, type PayRequest } from './pay-action.ts';
import {
  clearLinkage,
  getPayLinkage,
  isPushed,
  recordAddressPresence,
  recordCoins,
  recordPush,
  recordWalletsAnswer,
} from './pay-linkage.ts';
import { markRegistryDirty } from './registry-backup.ts';
import { clearUnlinkQueue, completeUnlink, getUnlinkQueue } from './unlink-queue.ts';
import {
  buildGetDaduWalletsBody,
  buildRegistryPush,
  daduStateCarriesTruth,
  parseDaduWallets,
  type RegistryPushItem,
  registryPushList,
} from './wallet-requests.ts';

/** Publishes the receiving addresses of these coins, or of all. */
export async function doPush(request: PayRequest, onlyCoins?: readonly string[]): Promise<void> {
  diagMark(`push-tap${nameCoins(onlyCoins)}`);
  const items = registryPushList(getWalletRegistry().wallets);
  const { body, includedCoins } = buildRegistryPush(items, 'link-dadu-wallet', onlyCoins);
  // If the request rejects, nothing below runs and the record stays as it was. Without a count in
  // the answer, the number of coins stands in: three coins give 3.
  const keys = keysFromResponse(await request(body)) ?? includedCoins.length;

  const pushed = items.filter(({ coinId }) => includedCoins.includes(coinId));
  // Judged by the wallets and not by the missing list, so naming every coin of the registry also
  // counts as a full push and sets its time.
  const isAll = pushed.length === items.length;
  if (isAll) recordPush(includedCoins, keys);
  else recordCoins(includedCoins, true, keys);
  // Once any address is listed, isPushed ignores the coins, so new addresses must be listed too.
  markAddresses(pushed, true);
  markRegistryDirty(registryToJson());
  toast(describePush(pushed), 'ok');
  void readBack();
}

/** Withdraws the addresses of these coins; without a list all, those of removed wallets included. */
export async function doUnpush(request: PayRequest, onlyCoins?: readonly string[]): Promise<void> {
  diagMark(`unpush-tap${nameCoins(onlyCoins)}`);
  // Entries in a later phase add no address here, but the loop below still completes those of the
  // included coins.
  const removed = getUnlinkQueue().filter(({ phase }) => phase === 'unlink');
  const items = [...registryPushList(getWalletRegistry().wallets), ...removed];
  const { body, includedCoins } = buildRegistryPush(items, 'unlink-dadu-wallet', onlyCoins);
  await request(body);
  // A removed wallet's heir would otherwise be published after all.
  for (const entry of getUnlinkQueue()) {
    if (includedCoins.includes(entry.coinId)) completeUnlink(entry);
  }

  // With B and T published, unpushing bitcoin leaves T, so the record is just adjusted. If nothing
  // else is left, the record and the queue are emptied as a whole.
  const isLeft = items.some((item) => isPushed(item) && !includedCoins.includes(item.coinId));
  if (isLeft) {
    recordCoins(includedCoins, false);
    markAddresses(
      items.filter(({ coinId }) => includedCoins.includes(coinId)),
      false,
    );
    const [coin, ...others] = includedCoins;
    const isOne = coin !== undefined && others.length === 0;
    toast(isOne ? t('{symbol} unpushed', { symbol: symbolOf(coin) }) : t('Wallets unpushed'));
  } else {
    clearLinkage();
    clearUnlinkQueue();
    toast(t('Wallets unpushed from pay'));
  }
  markRegistryDirty(registryToJson());
  void readBack();
}

/** Until the service itself tells. */
function markAddresses(items: readonly RegistryPushItem[], isThere: boolean): void {
  const marks = items.map(({ address }) => [address.toLowerCase(), isThere] as const);
  // The list is replaced as a whole, so the former marks are copied first and the new ones
  // override them.
  recordAddressPresence({ ...getPayLinkage().pushedAddrs, ...Object.fromEntries(marks) });
}

/** Asks what the service holds. An answer that says nothing changes nothing. */
export async function readBack(): Promise<void> {
  const { ok, text } = await askPay(buildGetDaduWalletsBody(), { diagLabel: 'sync' });
  const answer = ok ? parseDaduWallets(parseJson(text)) : null;
  // This replaces the address list, including the marks set by markAddresses.
  if (answer && daduStateCarriesTruth(answer)) recordWalletsAnswer(answer);
}

function symbolOf(coinId: string): string {
  const family = familyOfCoin(coinId);
  return family ? COINS[family].symbol : coinId.toUpperCase();
}

/**
 * Counts wallets per coin: two of one coin and one of another give two counts joined by a plus
 * sign. Singular or plural depends on the number of wallets, not of coins.
 */
function describePush(pushed: readonly RegistryPushItem[]): string {
  if (pushed.length === 0) return t('Wallets pushed to pay');
  const coins = [...new Set(pushed.map(({ coinId }) => coinId))];
  const counts = coins.map((coin) => {
    const count = pushed.filter(({ coinId }) => coinId === coin).length;
    return `${count} ${symbolOf(coin)}`;
  });
  const list = { list: counts.join(' + ') };
  return pushed.length === 1
    ? t('{list} wallet live on pay', list)
    : t('{list} wallets live on pay', list);
}

/**
 * The coins bitcoin and tron give " only=bitcoin,tron"; the leading space separates it from the
 * mark's name.
 */
const nameCoins = (coins: readonly string[] | undefined): string =>
  coins ? ` only=${coins.join(',')}` : '';
