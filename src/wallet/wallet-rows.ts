import { isSameAddress } from '../chains/same-address.ts';
import { formatAmount } from '../core/format/amount.ts';
import { shortAddr } from '../core/format/short-address.ts';
import { groupInt } from '../i18n/currency.ts';
import { t } from '../i18n/translate.ts';
import type { ShownBalance } from './last-good.ts';
import type { WalletEntry } from './registry.ts';
import type { SendAsset } from './send-asset.ts';
import {
  assetForWallet,
  isTokenEntry,
  nameAddress,
  sortWallets,
  walletRowDisplay,
} from './wallet-coins.ts';

/** By wallet id. */
export type BalancesById = Readonly<Record<string, ShownBalance>>;

type GroupBalance = {
  /** The sum of the known balances of all addresses, in base units; null if none is known. */
  readonly totalRaw: string | null;
  readonly unknownCount: number;
  readonly stale: boolean;
  /** The sum of pending outgoing payments of all addresses; null if there are none. */
  readonly pendingRaw: string | null;
};

/** A row of the wallet list: a single wallet, or all wallets of one asset. */
export type WalletRow =
  | {
      readonly kind: 'single';
      readonly key: string;
      readonly wallet: WalletEntry;
      readonly asset: SendAsset | null;
    }
  | (GroupBalance & {
      readonly kind: 'group';
      readonly key: string;
      readonly asset: SendAsset;
      readonly wallets: readonly WalletEntry[];
      readonly primary: WalletEntry;
      readonly symbol: string;
      readonly name: string;
      readonly allWatchOnly: boolean;
    });

/** A line in the address list of a grouped row. */
export type AddressRow = {
  readonly id: string;
  readonly label: string | null;
  readonly address: string;
  readonly shortAddress: string;
  readonly balanceText: string | null;
  /** Describes pending outgoing payments; absent if there are none. */
  readonly pendingText?: string;
  /** True while the balance is being read for the first time. */
  readonly isUnread: boolean;
  readonly stale: boolean;
  readonly watchOnly: boolean;
  readonly isCurrent: boolean;
};

type RowInput = {
  readonly wallets: readonly WalletEntry[];
  readonly assets: readonly SendAsset[];
  readonly byId: BalancesById;
};

/** Groups wallets with the same asset into one row, which stands at the place of the first of them. */
export function buildWalletRows({ wallets, assets, byId }: RowInput): readonly WalletRow[] {
  const groups = new Map<string, { asset: SendAsset | null; members: WalletEntry[] }>();
  for (const wallet of sortWallets(wallets)) {
    const asset = assetForWallet(wallet, assets);
    const key = isTokenEntry(wallet) || !asset ? `single:${wallet.id}` : asset.key;
    const group = groups.get(key);
    if (group) group.members.push(wallet);
    else groups.set(key, { asset, members: [wallet] });
  }
  return [...groups].flatMap(([key, { asset, members }]): WalletRow[] => {
    const [primary] = members;
    if (!primary) return [];
    if (members.length === 1 || !asset) return [{ kind: 'single', key, wallet: primary, asset }];
    return [
      {
        kind: 'group',
        key,
        asset,
        wallets: members,
        primary,
        ...walletRowDisplay(primary),
        ...groupBalance(members, byId),
        allWatchOnly: members.every(isWatchOnly),
      },
    ];
  });
}

/** The key that a wallet shares with others in its row; null if the wallet has a row of its own. */
export const groupKeyForWallet = (
  wallet: WalletEntry,
  assets: readonly SendAsset[],
): string | null => (isTokenEntry(wallet) ? null : (assetForWallet(wallet, assets)?.key ?? null));

/** All wallets in the same row as this one, in order. */
export function groupMembersOf(
  wallet: WalletEntry | null | undefined,
  wallets: readonly WalletEntry[],
  assets: readonly SendAsset[],
): readonly WalletEntry[] {
  if (!wallet) return [];
  const key = groupKeyForWallet(wallet, assets);
  if (key === null) return [wallet];
  return sortWallets(wallets.filter((other) => groupKeyForWallet(other, assets) === key));
}

/** The previous and the next wallet. The list is circular. */
export function walletNeighbors(
  wallets: readonly WalletEntry[],
  id: string,
): { readonly prev: WalletEntry; readonly next: WalletEntry } | null {
  const at = wallets.findIndex((wallet) => wallet.id === id);
  const prev = wallets.at(at - 1);
  const next = wallets[(at + 1) % wallets.length];
  return at < 0 || wallets.length < 2 || !prev || !next ? null : { prev, next };
}

export function groupBalance(wallets: readonly WalletEntry[], byId: BalancesById): GroupBalance {
  const byAddress = new Map(wallets.map((wallet) => [nameAddress(wallet), byId[wallet.id]]));
  const balances = [...byAddress.values()];
  const { total, unknownCount } = sumBaseUnits(balances.map((entry) => entry?.balance));
  const pending = balances.flatMap((entry) => entry?.pending ?? []);
  return {
    totalRaw: total,
    unknownCount,
    stale: balances.some(isStale),
    pendingRaw: sumBaseUnits(pending).total,
  };
}

export function sumBaseUnits(values: readonly (string | null | undefined)[]): {
  readonly total: string | null;
  readonly unknownCount: number;
} {
  const known = values.map(toBaseUnits).filter((value) => value !== null);
  const total = known.length === 0 ? null : String(known.reduce((sum, value) => sum + value, 0n));
  return { total, unknownCount: values.length - known.length };
}

export const toBaseUnits = (value: string | null | undefined): bigint | null =>
  /^-?\d+$/.test(value ?? '') ? BigInt(value ?? '') : null;

export const formatGroupBalance = (raw: string, decimals: number): string =>
  groupInt(formatAmount(raw, decimals));

/** Describes a pending outgoing amount, such as "0.005 BTC pending". */
export const describePending = (
  pendingBase: string,
  { symbol, decimals }: Pick<SendAsset, 'symbol' | 'decimals'>,
): string =>
  t('{amount} {symbol} pending', { amount: formatGroupBalance(pendingBase, decimals), symbol });

export const toAddressRows = (
  wallets: readonly WalletEntry[],
  asset: SendAsset,
  byId: BalancesById,
  currentAddress?: string,
): readonly AddressRow[] =>
  wallets.map((wallet) => {
    const { id, label, address } = wallet;
    const { balance = null, pending } = byId[id] ?? {};
    return {
      id,
      label,
      address,
      shortAddress: shortAddr(address),
      balanceText: balance === null ? null : formatGroupBalance(balance, asset.decimals),
      ...(pending && { pendingText: describePending(pending, asset) }),
      isUnread: !byId[id],
      stale: isStale(byId[id]),
      watchOnly: isWatchOnly(wallet),
      isCurrent:
        currentAddress !== undefined && isSameAddress(asset.family, address, currentAddress),
    };
  });

/** True for an address that the user only watches. */
export const isWatchOnly = ({ address, derivationPath }: WalletEntry): boolean =>
  derivationPath === undefined && address !== '';

const isStale = (entry: ShownBalance | undefined): boolean =>
  entry?.stale === true && entry.balance !== null;
