import { comeInTime } from '../come-in-time.ts';
import { hostsThatAnswer } from '../compare-hosts.ts';
import { callEach, endpointsOf, getNonce } from './rpc.ts';

/** Nobody waits longer for a second opinion. */
const COUNTS_LIMIT_MS = 3000;

/**
 * An account's next nonce in the words of each node, the lowest first; a single one where they agree. One node may
 * count waiting transactions that no other has: a payment above them would wait for ever.
 */
export async function countNonces(
  chainId: number,
  address: string,
): Promise<readonly [bigint, ...bigint[]]> {
  const waiting = await askEach(chainId, address, 'pending');
  // Nodes may be busy, or know the latest block alone.
  if (waiting.length === 0) return [BigInt(await getNonce(chainId, address))];
  const [first = 0n, ...others] = waiting;
  if (others.every((count) => count === first)) return [first];
  const mined = await askEach(chainId, address, 'latest');
  // What a block has taken is used up, whatever a node that has just started says.
  const least = mined.at(-1) ?? 0n;
  const [lowest = least, ...rest] = waiting.filter((count) => count >= least);
  return [lowest, ...rest];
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
