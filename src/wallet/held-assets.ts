import { useSyncExternalStore } from 'react';
import { createStore } from '../core/store.ts';
import { getCurrency, subscribeCurrency } from '../i18n/currency.ts';
import type { AccountMap } from './accounts.ts';
import { getSendAssets } from './assets.ts';
import {
  type AssetBalance,
  getBalanceAccounts,
  getBalanceOf,
  isSameAmount,
  subscribeBalance,
} from './balances.ts';
import { readTokenKey } from './custom-tokens.ts';
import {
  type FurtherPlace,
  furtherBalance,
  listFurther,
  subscribeUnread,
} from './further-balances.ts';
import { lastGoodAssets, lastGoodWallets, type ShownBalance, savedBalance } from './last-good.ts';
import { getLeaving, type Reading, subscribeLeaving } from './leaving.ts';
import { getPrices, type PriceTable, priceUsd, subscribePrices } from './prices.ts';
import {
  getWalletRegistry,
  registryShowsAsset,
  subscribeWalletRegistry,
  type WalletEntry,
  type WalletRegistry,
} from './registry.ts';
import type { SendAsset } from './send-asset.ts';
import {
  getTakenOff,
  isTakenOff,
  lowerTakenOff,
  subscribeTakenOff,
  takeOffRow,
} from './taken-off.ts';
import { assetForWallet, isAtDefaultAddress } from './wallet-coins.ts';
import { worthOf } from './wallet-totals.ts';

/** An asset at one of the user's addresses. */
type Place = Omit<FurtherPlace, 'wallet'> & {
  /** The further account that holds the asset; absent for the default address. */
  readonly wallet?: WalletEntry;
};

export type HeldAsset = AssetBalance & Omit<Place, 'asset'>;

type Held = {
  /** The most valuable first. */
  readonly shown: readonly HeldAsset[];
  /** The user has taken these rows off the home tab. */
  readonly takenOff: readonly HeldAsset[];
};

/**
 * Money at the user's own addresses that has no wallet in the list: coins of every family, and known tokens.
 * Until a balance has been read, the stored one counts. The wallet list itself isn't changed, because each
 * change of it is backed up.
 */
const held = createStore<Held>({ shown: [], takenOff: [] });

export const getHeld = held.get;
export const subscribeHeld = held.subscribe;
export const useHeldBeside = (): readonly HeldAsset[] =>
  useSyncExternalStore(held.subscribe, () => held.get().shown);
export const useTakenOffAssets = (): readonly HeldAsset[] =>
  useSyncExternalStore(held.subscribe, () => held.get().takenOff);

let latest: {
  readonly registry: WalletRegistry;
  readonly assets: readonly SendAsset[];
  readonly accounts: AccountMap;
  readonly places: readonly Place[];
} | null = null;

/** Every place where the user may have money without a wallet in the list. */
function listPlaces(): readonly Place[] {
  const registry = getWalletRegistry();
  const assets = getSendAssets();
  const accounts = getBalanceAccounts();
  // This function is called for each balance that arrives.
  if (latest?.registry === registry && latest.assets === assets && latest.accounts === accounts) {
    return latest.places;
  }
  const listed = new Set(
    registry.wallets
      .filter((wallet) => isAtDefaultAddress(wallet, accounts))
      .map((wallet) => assetForWallet(wallet, assets)?.key),
  );
  const known = assets.filter((asset) => isKnown(asset, registry));
  const places = [
    ...known
      .filter(({ key }) => !listed.has(key))
      .map((asset): Place => ({ rowKey: asset.key, asset })),
    ...listFurther(registry.wallets, known, accounts),
  ];
  latest = { registry, assets, accounts, places };
  return places;
}

/** The other assets at these wallets' addresses, if the wallets are further accounts. */
export const placesAt = (wallets: readonly WalletEntry[]): readonly FurtherPlace[] =>
  listPlaces().filter(
    (place): place is FurtherPlace => !!place.wallet && wallets.includes(place.wallet),
  );

/** An unknown token counts only if the user has added it, because anybody can create a token and send it. */
const isKnown = (asset: SendAsset, registry: WalletRegistry): boolean =>
  readTokenKey(asset.key) === null || registryShowsAsset(asset, registry);

function update(): void {
  const { shown, takenOff } = held.get();
  const before = new Map([...shown, ...takenOff].map((row) => [row.rowKey, row]));
  const prices = getPrices(getCurrency()) ?? {};
  const isNothingLeaving = getLeaving().length === 0;
  const found = listPlaces().flatMap((place): { row: HeldAsset; worth: number }[] => {
    // Most of the thousand places are empty, and this runs with each balance that arrives.
    const reading = readingAt(place);
    if (!reading || (reading.balance === '0' && isNothingLeaving)) return [];
    const { asset, ...where } = place;
    const amount = balanceAt(place);
    if (!amount?.balance || (amount.balance === '0' && !amount.pending)) return [];
    const worth = worthOf(amount.balance, asset, prices);
    if (!amount.pending && !isWorthARow(amount.balance, asset, worth, prices)) return [];
    const next = { ...asset, ...amount, ...where };
    const known = before.get(next.rowKey);
    // The object of an unchanged row is kept, so that React doesn't render the row again.
    const isSame = known && isSameAmount(known, next) && known.wallet === next.wallet;
    return [{ row: isSame ? known : next, worth }];
  });
  const rows = found.toSorted((one, other) => other.worth - one.worth).map(({ row }) => row);
  const isOff = ({ rowKey, balance }: HeldAsset) => isTakenOff(rowKey, balance ?? '0');
  const next = { shown: rows.filter((row) => !isOff(row)), takenOff: rows.filter(isOff) };
  if (!isSameList(next.shown, shown) || !isSameList(next.takenOff, takenOff)) held.set(next);
  followTakenOff();
}

/** The chain's last answer, from which pending payments aren't subtracted. */
const readingAt = ({ rowKey, wallet }: Pick<Place, 'rowKey' | 'wallet'>): Reading | undefined =>
  (wallet ? lastGoodWallets : lastGoodAssets).get(rowKey);

const balanceAt = ({ rowKey, asset, wallet }: Place): ShownBalance | undefined =>
  wallet
    ? furtherBalance({ rowKey, asset, wallet })
    : (getBalanceOf(asset.key) ?? savedBalance(asset.key));

const isSameList = (one: readonly HeldAsset[], other: readonly HeldAsset[]): boolean =>
  one.length === other.length && one.every((row, at) => row === other[at]);

/** Strangers send tiny amounts in order to be seen, so a row needs at least a US cent. */
const LEAST_WORTH_USD = 0.01;
/** For coins without a price: the smallest amount that gets a row, in whole coins. */
const LEAST_COINS = 0.0001;

function isWorthARow(
  balance: string,
  { decimals }: SendAsset,
  worth: number,
  prices: PriceTable,
): boolean {
  if (worth > 0) return worth >= LEAST_WORTH_USD * (priceUsd('USDC', prices) || 1);
  return Number(balance) / 10 ** decimals >= LEAST_COINS;
}

/** Removes a row from the home tab until more money arrives there. */
export const takeOffHeld = (row: Pick<HeldAsset, 'rowKey' | 'wallet'>): void =>
  // Pending payments aren't subtracted: if one fails, its amount comes back, but isn't new money.
  takeOffRow(row.rowKey, readingAt(row)?.balance ?? HIGHEST);

/**
 * Stands for a balance that was never read, for example because the chain is silent. The first read lowers
 * it to the true balance, so the row doesn't come back then.
 */
const HIGHEST = String(2n ** 256n - 1n);

/** For a wallet that leaves the list: its coin would otherwise come back as a row of its own. */
export function takeOffWallet(wallet: WalletEntry): void {
  const asset = assetForWallet(wallet, getSendAssets());
  if (asset && isAtDefaultAddress(wallet, getBalanceAccounts())) takeOffHeld({ rowKey: asset.key });
}

function followTakenOff(): void {
  for (const rowKey of Object.keys(getTakenOff())) {
    const place = listPlaces().find((each) => each.rowKey === rowKey);
    const { stale, pending } = (place && balanceAt(place)) ?? {};
    // The chain's balance, because the highest possible fee of a payment was subtracted from the displayed
    // one. The unspent part of the fee comes back, and would look like new money.
    const balance = place && readingAt(place)?.balance;
    if (balance && !stale && !pending) lowerTakenOff(rowKey, balance);
  }
}

for (const subscribe of [
  subscribeBalance,
  subscribeWalletRegistry,
  subscribeLeaving,
  subscribePrices,
  subscribeCurrency,
  subscribeTakenOff,
  lastGoodAssets.subscribe,
  lastGoodWallets.subscribe,
  subscribeUnread,
]) {
  subscribe(update);
}
update();
