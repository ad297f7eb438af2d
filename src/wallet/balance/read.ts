import { getAlgoBalance } from '../../chains/algorand/client.ts';
import { getDotBalance } from '../../chains/polkadot/client.ts';
import { getXlmBalance } from '../../chains/stellar/client.ts';
import { getSuiBalance } from '../../chains/sui/client.ts';
import { getTezosBalance } from '../../chains/tezos/client.ts';
import { getTonBalance } from '../../chains/ton/client.ts';
import { getTronBalance } from '../../chains/tron/client.ts';
import { getBtcBalance } from '../../chains/utxo/bitcoin.ts';
import { getBchBalance } from '../../chains/utxo/bitcoin-cash.ts';
import { getDogeBalance } from '../../chains/utxo/dogecoin.ts';
import { getLtcBalance } from '../../chains/utxo/litecoin.ts';
import { getXrpBalance } from '../../chains/xrp/client.ts';
import { msSince } from '../../core/ms-since.ts';
import { type AccountMap, accountForFamily } from '../accounts.ts';
import { isChainShutDown } from '../evm-chains.ts';
import type { Family, SendAsset } from '../send-asset.ts';
import { EVM_READER } from './evm.ts';
import { createReadQueue } from './queue.ts';
import { type BalanceReader, readEach } from './reader.ts';
import { type Refresh, startRefresh } from './refresh.ts';
import { SOLANA_READER } from './solana.ts';

/** The outcome of a read, with its duration in ms. */
export type BalanceRead =
  | { readonly ok: true; readonly balance: string; readonly ms: number }
  | { readonly ok: false; readonly error: string; readonly ms: number };

/** Free public explorers refuse clients that send many requests at once. */
const EXPLORER_PACE = { paceMs: 250 };

/** Null for a family whose balances the app can't read. */
const READERS: Readonly<Record<Family, BalanceReader | null>> = {
  evm: EVM_READER,
  solana: SOLANA_READER,
  bitcoin: readEach(getBtcBalance, EXPLORER_PACE),
  litecoin: readEach(getLtcBalance, EXPLORER_PACE),
  dogecoin: readEach(getDogeBalance, EXPLORER_PACE),
  bitcoincash: readEach(getBchBalance, EXPLORER_PACE),
  ripple: readEach(getXrpBalance),
  tron: readEach(getTronBalance),
  stellar: readEach(getXlmBalance),
  algorand: readEach(getAlgoBalance),
  tezos: readEach(getTezosBalance),
  polkadot: readEach(getDotBalance),
  ton: readEach(getTonBalance),
  sui: readEach(getSuiBalance),
  monero: readEach(async () => 0n),
};

/** The last read of each stock token, by token and owner. */
const recent = new Map<string, { readonly balance: string; readonly at: number }>();
const ROUTINE_MS = 60 * 60_000;

/** Explorers that allow some hundred requests an hour. Payments need them, too. */
const SCARCE: readonly Family[] = ['dogecoin', 'bitcoincash'];
const SCARCE_GAP_MS = 120_000;
/** When each balance of these families was last requested, by asset and owner. */
const askedAt = new Map<string, number>();

const queues = new Map<string, ReturnType<typeof createReadQueue>>();

/** Whether the app can read balances of this family. */
export const hasBalanceReader = (family: Family): boolean => READERS[family] !== null;

/** The balance in base units, at the user's account of the asset's family. Null if the read fails. */
export async function getAssetBalance(
  asset: SendAsset,
  accounts: AccountMap,
  refresh?: Refresh,
): Promise<string | null> {
  const read = await getAssetBalanceDetailed(asset, accounts, refresh);
  return read.ok ? read.balance : null;
}

/** Like `getAssetBalance`, with the reason of a failure. It never rejects. */
export async function getAssetBalanceDetailed(
  asset: SendAsset,
  accounts: AccountMap,
  refresh: Refresh = startRefresh(),
): Promise<BalanceRead> {
  const start = Date.now();
  const ms = () => Date.now() - start;
  try {
    const reader = READERS[asset.family];
    if (asset.family === 'evm' && isChainShutDown(asset.chainId)) {
      return { ok: false, error: `${asset.chainLabel} was shut down`, ms: ms() };
    }
    if (!reader) return { ok: false, error: `no balances of ${asset.family} yet`, ms: ms() };
    const owner = accountForFamily(accounts, asset.family);
    const name = `${asset.key} ${owner}`;
    if (SCARCE.includes(asset.family)) {
      const isSoon = msSince(askedAt.get(name) ?? Number.NEGATIVE_INFINITY) < SCARCE_GAP_MS;
      if (refresh.isQuiet && isSoon) return { ok: false, error: 'asked a moment ago', ms: ms() };
      askedAt.set(name, Date.now());
    }
    const last = refresh.isRoutine && !refresh.isUrgent ? recent.get(name) : undefined;
    if (last && msSince(last.at) < ROUTINE_MS) return { ok: true, balance: last.balance, ms: ms() };
    const balance = owner === '' ? '0' : await queueOf(asset, reader)({ owner, asset }, refresh);
    if (balance === null) return { ok: false, error: 'rpc returned no value', ms: ms() };
    if (asset.category === 'tokenized') {
      recent.set(name, { balance: String(balance), at: Date.now() });
    }
    return { ok: true, balance: String(balance), ms: ms() };
  } catch (error) {
    const text = error instanceof Error ? error.message : String(error);
    return { ok: false, error: text, ms: ms() };
  }
}

function queueOf(asset: SendAsset, reader: BalanceReader) {
  const host = reader.hostOf?.(asset) ?? asset.family;
  const queue = queues.get(host) ?? createReadQueue(host, reader);
  queues.set(host, queue);
  return queue;
}
