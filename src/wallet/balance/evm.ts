import { getNativeBalanceRaw, getTokenBalance } from '../../chains/evm/rpc.ts';
import type { SendAsset } from '../send-asset.ts';
import type { Refresh } from './refresh.ts';

/** A payment waits in the same line as the reads of its chain: so only this many are in it. */
const READS_AT_ONCE = 2;
/** After this many reads in a row without a balance, the refresh does without the chain. */
const MISSES_TO_GIVE_UP = 2;

type Line = { running: number; readonly waiting: (() => void)[] };

const lines = new Map<number, Line>();

export function readEvmBalance(
  owner: string,
  { chainId, contract }: SendAsset,
  refresh: Refresh,
): Promise<string | null> {
  return inLine(chainId, refresh.isUrgent, async () => {
    const chain = refresh.chains.get(chainId) ?? { misses: 0, last: null };
    refresh.chains.set(chainId, chain);
    // After a miss the read beside this one decides whether the chain is worth another.
    if (chain.misses > 0) await chain.last;
    if (refresh.isAbandoned || chain.misses >= MISSES_TO_GIVE_UP) return null;
    const read = contract
      ? getTokenBalance(chainId, contract, owner)
      : getNativeBalanceRaw(chainId, owner);
    chain.last = read;
    const balance = await read;
    chain.misses = balance === null ? chain.misses + 1 : 0;
    return balance;
  });
}

async function inLine<T>(chainId: number, isUrgent: boolean, read: () => Promise<T>): Promise<T> {
  const line = lines.get(chainId) ?? { running: 0, waiting: [] };
  lines.set(chainId, line);
  if (line.running < READS_AT_ONCE) line.running += 1;
  else {
    await new Promise<void>((start) => {
      if (isUrgent) line.waiting.unshift(start);
      else line.waiting.push(start);
    });
  }
  try {
    return await read();
  } finally {
    // The next one takes over the place.
    const next = line.waiting.shift();
    if (next) next();
    else line.running -= 1;
  }
}
