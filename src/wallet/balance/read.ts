import { getBtcBalance } from '../../chains/utxo/bitcoin.ts';
import { getBchBalance } from '../../chains/utxo/bitcoin-cash.ts';
import { getDogeBalance } from '../../chains/utxo/dogecoin.ts';
import { getLtcBalance } from '../../chains/utxo/litecoin.ts';
import { type AccountMap, accountForFamily } from '../accounts.ts';
import type { Family, SendAsset } from '../send-asset.ts';
import { readEvmBalance } from './evm.ts';
import { type Refresh, startRefresh } from './refresh.ts';

/** How a read went, and how long it took in ms. */
export type BalanceRead =
  | { readonly ok: true; readonly balance: string; readonly ms: number }
  | { readonly ok: false; readonly error: string; readonly ms: number };

/** What the owner can spend, in base units; null when the chain didn't tell. */
type ReadBalance = (
  owner: string,
  asset: SendAsset,
  refresh: Refresh,
) => Promise<bigint | string | null>;

/** A new family is a new line, and a file beside this one where its client doesn't say it all. */
const READERS: Partial<Record<Family, ReadBalance>> = {
  evm: readEvmBalance,
  bitcoin: getBtcBalance,
  litecoin: getLtcBalance,
  dogecoin: getDogeBalance,
  bitcoincash: getBchBalance,
  monero: async () => 0n,
};

/** Whether the app can tell what a wallet of this family holds. */
export const hasBalanceReader = (family: string): boolean => Object.hasOwn(READERS, family);

/** In base units, for the account of the asset's family; null when nobody could tell. */
export async function getAssetBalance(
  asset: SendAsset,
  accounts: AccountMap,
  refresh?: Refresh,
): Promise<string | null> {
  const read = await getAssetBalanceDetailed(asset, accounts, refresh);
  return read.ok ? read.balance : null;
}

/** Never rejects. */
export async function getAssetBalanceDetailed(
  asset: SendAsset,
  accounts: AccountMap,
  refresh: Refresh = startRefresh(),
): Promise<BalanceRead> {
  const start = Date.now();
  const ms = () => Date.now() - start;
  try {
    const read = READERS[asset.family];
    if (!read) return { ok: false, error: `no balances of ${asset.family} yet`, ms: ms() };
    const owner = accountForFamily(accounts, asset.family);
    const balance = owner === '' ? '0' : await read(owner, asset, refresh);
    if (balance === null) return { ok: false, error: 'rpc returned no value', ms: ms() };
    return { ok: true, balance: String(balance), ms: ms() };
  } catch (error) {
    const text = error instanceof Error ? error.message : String(error);
    return { ok: false, error: text, ms: ms() };
  }
}
