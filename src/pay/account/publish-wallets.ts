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
  inTurn,
  isLinked,
  recordAddressPresence,
  recordCoins,
  recordPush,
  recordWalletsAnswer,
} from './pay-linkage.ts';
import { markRegistryDirty } from './registry-backup.ts';
import { completeUnlink, getOwnUnlinks } from './unlink-queue.ts';
import {
  buildGetDaduWalletsBody,
  buildRegistryPush,
  daduStateCarriesTruth,
  PUSH_COIN_IDS,
  parseDaduWallets,
  type RegistryPushItem,
  readHeldWallets,
  registryPushList,
} from './wallet-requests.ts';
import { getVerifiedPool } from './xpub-pool.ts';

/** Publishes the receiving addresses of these coins; without a list, those of all coins. */
export function doPush(request: PayRequest, onlyCoins?: readonly string[]): Promise<void> {
  diagMark(`push-tap${nameCoins(onlyCoins)}`);
  return inTurn(() => publish(request, onlyCoins));
}

/**
 * Publishes this app's addresses, so that they are paid in place of a lost wallet's. Coins with derived
 * addresses are left out, except for the one at which transfers by e-mail are paid.
 */
export function publishInPlace(request: PayRequest): Promise<void> {
  const derived = Object.keys(getVerifiedPool()?.pool ?? {});
  const coins = PUSH_COIN_IDS.filter((coin) => coin === COINS.evm.id || !derived.includes(coin));
  return doPush(request, coins);
}

/** Withdraws the addresses of these coins; without a list, all addresses that the service holds. */
export function doUnpush(request: PayRequest, onlyCoins?: readonly string[]): Promise<void> {
  diagMark(`unpush-tap${nameCoins(onlyCoins)}`);
  return inTurn(() => withdraw(request, onlyCoins));
}

async function publish(request: PayRequest, onlyCoins?: readonly string[]): Promise<void> {
  const items = registryPushList(getWalletRegistry().wallets);
  const { body, includedCoins } = buildRegistryPush(items, 'link-dadu-wallet', onlyCoins);
  diagMark('push-body-built');
  const keys = keysFromResponse(await request(body)) ?? includedCoins.length;

  const published = items.filter(({ coinId }) => includedCoins.includes(coinId));
  const isAll = published.length === items.length;
  if (isAll) recordPush(includedCoins, keys);
  else recordCoins(includedCoins, true, keys);
  markAddresses(published, true);
  markRegistryDirty(registryToJson());
  toast(describePublished(published), 'ok');
  void readBack();
}

async function withdraw(request: PayRequest, onlyCoins?: readonly string[]): Promise<void> {
  const removed = getOwnUnlinks().filter(({ phase }) => phase === 'unlink');
  // The service may also hold addresses of the user's other phones, or of an earlier recovery phrase.
  const held = onlyCoins
    ? []
    : readHeldWallets(parseJson(await request(buildGetDaduWalletsBody())));
  const items = [...registryPushList(getWalletRegistry().wallets), ...removed, ...held];
  const { body, includedCoins } = buildRegistryPush(items, 'unlink-dadu-wallet', onlyCoins);
  await request(body);
  // Entries that stayed in the queue would later publish the coin's next address.
  for (const entry of getOwnUnlinks()) {
    if (includedCoins.includes(entry.coinId)) completeUnlink(entry);
  }

  recordCoins(includedCoins, false);
  markAddresses(
    items.filter(({ coinId }) => includedCoins.includes(coinId)),
    false,
  );
  if (onlyCoins && isLinked(getPayLinkage())) {
    const [coin, ...others] = includedCoins;
    const isOne = coin !== undefined && others.length === 0;
    toast(isOne ? t('{symbol} unpushed', { symbol: symbolOf(coin) }) : t('Wallets unpushed'));
  } else {
    clearLinkage();
    toast(t('Wallets unpushed from pay'));
  }
  markRegistryDirty(registryToJson());
  void readBack();
}

/** Records whether the service has these addresses, until its own answer arrives. */
function markAddresses(items: readonly RegistryPushItem[], isThere: boolean): void {
  const marks = items.map(({ address }) => [address.toLowerCase(), isThere] as const);
  recordAddressPresence({ ...getPayLinkage().pushedAddrs, ...Object.fromEntries(marks) });
}

/**
 * Reads which wallets the service holds. The answer is ignored if it is empty, or if the stored state has
 * changed since the request.
 */
export async function readBack(): Promise<void> {
  const before = getPayLinkage();
  const { ok, text } = await askPay(buildGetDaduWalletsBody(), { diagLabel: 'sync' });
  const answer = ok ? parseDaduWallets(parseJson(text)) : null;
  if (getPayLinkage() === before && answer && daduStateCarriesTruth(answer))
    recordWalletsAnswer(answer);
}

function symbolOf(coinId: string): string {
  const family = familyOfCoin(coinId);
  return family ? COINS[family].symbol : coinId.toUpperCase();
}

function describePublished(published: readonly RegistryPushItem[]): string {
  if (published.length === 0) return t('Wallets pushed to pay');
  const coins = [...new Set(published.map(({ coinId }) => coinId))];
  const counts = coins.map((coin) => {
    const count = published.filter(({ coinId }) => coinId === coin).length;
    return `${count} ${symbolOf(coin)}`;
  });
  const list = { list: counts.join(' + ') };
  return published.length === 1
    ? t('{list} wallet live on pay', list)
    : t('{list} wallets live on pay', list);
}

const nameCoins = (coins: readonly string[] | undefined): string =>
  coins ? ` only=${coins.join(',')}` : '';
