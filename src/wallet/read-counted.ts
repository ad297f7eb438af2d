import { COINS } from '../chains/coins.ts';
import { msSince } from '../core/ms-since.ts';
import { getAssetBalance } from './balance/read.ts';
import { type Refresh, startRefresh } from './balance/refresh.ts';
import { judgeBalance, type Left, leavingFrom, type Reading, takeOff } from './leaving.ts';
import type { SendAsset } from './send-asset.ts';

/** The last reads of this run, by asset and address. */
const latest = new Map<string, Reading>();

type Running = {
  readonly read: Promise<Reading | null>;
  readonly startedAt: number;
  readonly isUrgent: boolean;
};

/** By asset and address. */
const running = new Map<string, Running>();
const MOMENT_MS = 50;

/**
 * Reads a balance and finds out which of this phone's payments it already reflects. Null if the read fails.
 * `saved` is the last read of an earlier run. Calls within a short time share one request, because a
 * pull-to-refresh reads the visible balances and, at the same time, starts a round that reads all of them.
 */
export function readCounted(
  asset: SendAsset,
  owner: string,
  refresh: Refresh = startRefresh(true),
  saved?: Reading | undefined,
): Promise<Reading | null> {
  const name = `${asset.key} ${owner}`;
  const shared = running.get(name);
  const isSoon = shared?.isUrgent || !refresh.isUrgent;
  if (shared && isSoon && msSince(shared.startedAt) < MOMENT_MS) return shared.read;
  const read = readAlone(asset, owner, refresh, saved).finally(() => {
    if (running.get(name)?.read === read) running.delete(name);
  });
  running.set(name, { read, startedAt: Date.now(), isUrgent: refresh.isUrgent });
  return read;
}

async function readAlone(
  asset: SendAsset,
  owner: string,
  refresh: Refresh,
  saved: Reading | undefined,
): Promise<Reading | null> {
  const balance = await getAssetBalance(asset, { [COINS[asset.family].id]: owner }, refresh);
  if (balance === null) return null;
  const name = `${asset.key} ${owner}`;
  const last = latest.get(name) ?? saved;
  const reading = await judgeBalance(balance, asset.key, last, leavingFrom(asset.key, owner));
  latest.set(name, reading);
  return reading;
}

/** The amount of an asset that an address can spend now; null if the read fails. */
export async function readAvailable(
  asset: SendAsset,
  owner: string,
  refresh?: Refresh,
): Promise<Left | null> {
  const reading = await readCounted(asset, owner, refresh);
  return reading && takeOff(reading, asset.key, leavingFrom(asset.key, owner));
}
