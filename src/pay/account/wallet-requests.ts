import { COINS } from '../../chains/coins.ts';
import { fullList } from '../../core/full-list.ts';
import { fieldsOf, isRecord } from '../../core/parse.ts';
import { DERIVABLE } from '../../wallet/accounts.ts';
import type { WalletEntry } from '../../wallet/registry.ts';
import type { Family } from '../../wallet/send-asset.ts';

/** The coins whose addresses the pay service accepts. */
export const PUSH_COIN_IDS: readonly string[] = [...DERIVABLE.map(({ id }) => id), 'monero'];

/** The order of the coins in the service's answer. It differs from `PUSH_COIN_IDS` in the last two. */
// biome-ignore format: a list of coins
const DADU_WALLET_ORDER = fullList<Family>()([
  'evm', 'solana', 'bitcoin', 'litecoin', 'dogecoin', 'bitcoincash', 'ripple', 'tron',
  'stellar', 'algorand', 'tezos', 'polkadot', 'ton', 'monero', 'sui',
]).map((family) => COINS[family].id);

type LinkKind = 'link-dadu-wallet' | 'unlink-dadu-wallet';

export type RegistryPushItem = { readonly coinId: string; readonly address: string };

export type PayWalletsAnswer = {
  readonly coins: Readonly<Record<string, 'pushed' | 'missing'>>;
  /** The number of addresses, as counted by the service. */
  readonly keys: number;
  /** Whether the service has an address. The keys are in lower case. */
  readonly addresses: Readonly<Record<string, boolean>>;
};

/**
 * Whether the pay service may send the user's money to this wallet. A watched address may belong to another
 * person, who would then get the money.
 */
export const isPayable = ({ coinId, address, derivationPath }: WalletEntry): boolean =>
  address !== '' && derivationPath !== undefined && PUSH_COIN_IDS.includes(coinId);

/**
 * The addresses to publish, grouped by coin. A coin's first wallet comes last, so that it is the newest at
 * the service.
 */
export function registryPushList(wallets: readonly WalletEntry[]): readonly RegistryPushItem[] {
  const items = wallets
    .filter(isPayable)
    .map(({ coinId, address }) => ({ coinId, address: spell(coinId, address) }));
  return [...new Set(items.map(({ coinId }) => coinId))].flatMap((coin) => {
    const own = items.filter(({ coinId }) => coinId === coin);
    return [...own.slice(1), ...own.slice(0, 1)];
  });
}

/** Builds the request that links or unlinks these addresses; with a list of coins, only theirs. */
export function buildRegistryPush(
  items: readonly RegistryPushItem[],
  kind: LinkKind,
  onlyCoins?: readonly string[],
): { readonly body: string; readonly includedCoins: readonly string[] } {
  const addresses = new Map<string, ReadonlySet<string>>();
  for (const { coinId, address } of items) {
    if (onlyCoins && !onlyCoins.includes(coinId)) continue;
    addresses.set(coinId, new Set([...(addresses.get(coinId) ?? []), spell(coinId, address)]));
  }
  const fields = [...addresses].map(([coinId, own]) => {
    const list = [...own];
    return [coinId, list.length > 1 ? list : list[0]];
  });
  return {
    body: `function=${kind}&addresses=${encodeJson(Object.fromEntries(fields))}`,
    includedCoins: [...addresses.keys()],
  };
}

export const buildLinkAddressBody = (coinId: string, address: string): string =>
  buildRegistryPush([{ coinId, address }], 'link-dadu-wallet').body;

export const buildUnlinkAddressBody = (coinId: string, address: string): string =>
  buildRegistryPush([{ coinId, address }], 'unlink-dadu-wallet').body;

export const buildGetDaduWalletsBody = (): string => 'function=get-dadu-wallets';

export function parseDaduWallets(answer: unknown): PayWalletsAnswer | null {
  if (!isRecord(answer)) return null;
  const source = isRecord(answer.response) ? answer.response : answer;
  const text = source.w ?? source.wallets;
  if (typeof text !== 'string' || text === '') return null;
  const bits = text.replace(/^dadu/, '');
  const keys = [source.keys, source.wk].find((count): count is number => typeof count === 'number');
  return {
    coins: Object.fromEntries(
      DADU_WALLET_ORDER.map((coin, at) => [coin, bits[at] === '1' ? 'pushed' : 'missing']),
    ),
    keys: keys ?? bits.split('1').length - 1,
    addresses: Object.fromEntries(
      readAddresses(source.wa).map(({ address, isThere }) => [address.toLowerCase(), isThere]),
    ),
  };
}

/** The addresses that the service holds, in the service's spelling. */
export function readHeldWallets(answer: unknown): readonly RegistryPushItem[] {
  if (!isRecord(answer)) return [];
  const { wa } = isRecord(answer.response) ? answer.response : answer;
  return readAddresses(wa).filter(
    ({ coinId, isThere }) => isThere && PUSH_COIN_IDS.includes(coinId),
  );
}

/** Whether an answer contains any data. An empty one may come from a session that isn't ready yet. */
export const daduStateCarriesTruth = ({ coins, addresses }: PayWalletsAnswer): boolean =>
  Object.values(coins).includes('pushed') || Object.keys(addresses).length > 0;

/** All addresses in the service's answer, and whether the service still has each of them. */
const readAddresses = (lists: unknown) =>
  Object.entries(fieldsOf(lists)).flatMap(([coinId, items]) =>
    (Array.isArray(items) ? items : []).flatMap((item: unknown) =>
      isRecord(item) && typeof item.a === 'string'
        ? [{ coinId, address: item.a, isThere: item.p === 1 }]
        : [],
    ),
  );

/** Ethereum addresses can be written with different capitals, and the service compares them as text. */
const spell = (coinId: string, address: string): string =>
  coinId === 'ethereum' ? address.toLowerCase() : address;

export const encodeJson = (value: unknown): string => encodeURIComponent(JSON.stringify(value));
