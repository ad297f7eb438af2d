import { fieldsOf, isRecord } from '../../core/parse.ts';
import { DERIVABLE } from '../../wallet/accounts.ts';
import type { WalletEntry } from '../../wallet/registry.ts';

/** The coins whose addresses the pay service takes. */
export const PUSH_COIN_IDS: readonly string[] = [...DERIVABLE.map(({ id }) => id), 'monero'];

/** Their places in the service's answer: the last two stand the other way round. */
// biome-ignore format: a list of coins
const DADU_WALLET_ORDER: readonly string[] = [
  'ethereum', 'solana', 'bitcoin', 'litecoin', 'dogecoin', 'bitcoin-cash', 'ripple', 'tron',
  'stellar', 'algorand', 'tezos', 'polkadot', 'ton', 'monero', 'sui',
];

export type LinkKind = 'link-dadu-wallet' | 'unlink-dadu-wallet';

export type RegistryPushItem = { readonly coinId: string; readonly address: string };

export type PayWalletsAnswer = {
  readonly coins: Readonly<Record<string, 'pushed' | 'missing'>>;
  /** The service's own count. */
  readonly keys: number;
  /** By address in lower case: whether the service has it. */
  readonly addresses: Readonly<Record<string, boolean>>;
};

/**
 * Whether the pay service may send the user's money there. A watched address may belong to somebody else,
 * whose money it would then be.
 */
export const isPayable = ({ coinId, address, derivationPath }: WalletEntry): boolean =>
  address !== '' && derivationPath !== undefined && PUSH_COIN_IDS.includes(coinId);

/** What is published of these wallets, coin by coin; a coin's first wallet is what the service hears last. */
export function registryPushList(wallets: readonly WalletEntry[]): readonly RegistryPushItem[] {
  const items = wallets
    .filter(isPayable)
    .map(({ coinId, address }) => ({ coinId, address: spell(coinId, address) }));
  return [...new Set(items.map(({ coinId }) => coinId))].flatMap((coin) => {
    const own = items.filter(({ coinId }) => coinId === coin);
    return [...own.slice(1), ...own.slice(0, 1)];
  });
}

/** Links or unlinks these addresses; with a list of coins, only theirs. */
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

/** The addresses that the service holds, as it spells them. */
export function readHeldWallets(answer: unknown): readonly RegistryPushItem[] {
  if (!isRecord(answer)) return [];
  const { wa } = isRecord(answer.response) ? answer.response : answer;
  return readAddresses(wa).filter(
    ({ coinId, isThere }) => isThere && PUSH_COIN_IDS.includes(coinId),
  );
}

/** Whether the service knows anything of this wallet: an answer without anything may come from a fresh session. */
export const daduStateCarriesTruth = ({ coins, addresses }: PayWalletsAnswer): boolean =>
  Object.values(coins).includes('pushed') || Object.keys(addresses).length > 0;

/** Each address that the service tells of, and whether it has it. */
const readAddresses = (lists: unknown) =>
  Object.entries(fieldsOf(lists)).flatMap(([coinId, items]) =>
    (Array.isArray(items) ? items : []).flatMap((item: unknown) =>
      isRecord(item) && typeof item.a === 'string'
        ? [{ coinId, address: item.a, isThere: item.p === 1 }]
        : [],
    ),
  );

/** Ethereum's addresses have many spellings, and the service compares texts. */
const spell = (coinId: string, address: string): string =>
  coinId === 'ethereum' ? address.toLowerCase() : address;

export const encodeJson = (value: unknown): string => encodeURIComponent(JSON.stringify(value));
