import { comeInTime } from '../come-in-time.ts';
import { hostsThatAnswer } from '../compare-hosts.ts';
import { callEach, endpointsOf, getNonce } from './rpc.ts';

/** How long to wait for the counts of other nodes. */
const COUNTS_LIMIT_MS = 3000;

/**
 * The next nonce of an account according to each node, the lowest first; a single value if they agree. A
 * node may count pending transactions that no other node has. If they are lost, a payment with the next
 * nonce waits for ever (nonce gap).
 */
export async function countNonces(
  chainId: number,
  address: string,
): Promise<readonly [bigint, ...bigint[]]> {
  const waiting = await askEach(chainId, address, 'pending');
  // Nodes may be busy, or only know the latest block.
  if (waiting.length === 0) return [BigInt(await getNonce(chainId, address))];
  const [first = 0n, ...others] = waiting;
  if (others.every((count) => count === first)) return [first];
  // Nonces of mined transactions are used. A node that has just started may still answer a lower one.
  const least = (await countMined(chainId, address)) ?? 0n;
  const [lowest = least, ...rest] = waiting.filter((count) => count >= least);
  return [lowest, ...rest];
}

/** The number of the account's mined transactions on which the nodes agree; null if none answers. */
export const countMined = async (chainId: number, address: string): Promise<bigint | null> =>
  highestAgreed(await askEach(chainId, address, 'latest'));

/**
 * The highest of several nodes' counts, as some nodes may be behind. With more than two nodes it is the second
 * highest, so that a single node with a wrong count can't decide. Null if there are no counts.
 */
export function highestAgreed(counts: readonly bigint[]): bigint | null {
  const highestFirst = counts.toSorted((one, other) => (one > other ? -1 : Number(one < other)));
  return highestFirst[counts.length > 2 ? 1 : 0] ?? null;
}

async function askEach(chainId: number, address: string, block: string): Promise<bigint[]> {
  const hosts = hostsThatAnswer(endpointsOf(chainId));
  const calls = callEach(hosts, 'eth_getTransactionCount', [address, block]).map(async (call) =>
    BigInt(String(await call)),
  );
  const counts = await comeInTime(calls, COUNTS_LIMIT_MS).catch((): readonly undefined[] => []);
  return counts
    .flatMap((count) => count ?? [])
    .sort((one, other) => (one < other ? -1 : Number(one > other)));
}
