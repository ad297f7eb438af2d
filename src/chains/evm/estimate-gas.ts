import { firstGood } from '../../core/first-good.ts';
import { askLast } from '../../core/http.ts';
import { msSince } from '../../core/ms-since.ts';
import { pause } from '../../core/pace.ts';
import { withLimit } from '../../core/with-limit.ts';
import { hostsThatAnswer } from '../compare-hosts.ts';
import { callEach, type EvmCall, findNodesInStep, isThrottled, REVERTED, RpcError } from './rpc.ts';

/** The time limit for each node. On a slow connection an answer can take six seconds. */
const LIMIT_MS = 8000;
/** The wait before the second attempt. */
const RETRY_MS = 600;
/** The wait after a revert. A node that is a block behind has usually caught up by then. */
const CATCH_UP_MS = 4000;
/** After so long a silence there is no second attempt, because the user is waiting. */
const LONG_SILENCE_MS = 6000;
/** For this long, a node that didn't answer is asked last, also for the fee and the nonce. */
const SILENT_MS = 60_000;

/** True if a contract refuses the call. The transaction would fail and still cost its fee. */
export const isReverted = (error: unknown): error is RpcError =>
  error instanceof RpcError && (error.code === REVERTED || /revert/i.test(error.reason));

/**
 * The gas limit as a hex quantity. Throws if the transaction would fail, and also if no node can estimate
 * it. There is no default: some chains and some recipients need more than 21,000 even for a plain payment.
 */
export async function estimateGas(chainId: number, call: EvmCall): Promise<string> {
  const errors: unknown[] = [];
  const startedAt = Date.now();
  const gas = await askNodes(chainId, call, errors);
  if (gas !== null) return gas;
  const isRefused = errors.some(isReverted);
  if (isRefused || msSince(startedAt) < LONG_SILENCE_MS) {
    await pause(isRefused ? CATCH_UP_MS : RETRY_MS);
    const later = await askNodes(chainId, call, errors);
    if (later !== null) return later;
  }
  // The words of a node, such as "insufficient funds", help the user more than a time-out.
  throw errors.find(isReverted) ?? errors.findLast(isAnswer) ?? errors.at(-1);
}

/**
 * A node that is a block behind doesn't know a token allowance that the user has just given, or coins that
 * have just arrived. So a revert counts only if it is confirmed, by another node or some seconds later; then
 * it is thrown. Other errors are often faults of the node itself, so they only lead to the next node. Null
 * if no node could estimate the gas. Its error is then the last one in `errors`.
 */
async function askNodes(chainId: number, call: EvmCall, errors: unknown[]): Promise<string | null> {
  const hosts = hostsThatAnswer(await findNodesInStep(chainId));
  const answering = new Set<string>();
  const sources = hosts.map((host) => async (): Promise<string | RpcError> => {
    try {
      return await askNode(host, call);
    } catch (error) {
      if (isAnswer(error)) answering.add(host);
      const isConfirmed = isReverted(error) && errors.some(isReverted);
      errors.push(error);
      if (isConfirmed) return error;
      throw error;
    }
  });
  const setBack = (at: number) => {
    const host = hosts[at] ?? '';
    if (!answering.has(host)) askLast(host, SILENT_MS);
  };
  const answer = await firstGood(sources, setBack).catch(() => null);
  if (answer instanceof RpcError) throw answer;
  return answer;
}

const isAnswer = (error: unknown): error is RpcError =>
  error instanceof RpcError && !isThrottled(error);

async function askNode(host: string, call: EvmCall): Promise<string> {
  const [answer] = callEach([host], 'eth_estimateGas', [call]);
  const gas = await withLimit(Promise.resolve(answer), LIMIT_MS, 'no answer in time');
  if (typeof gas === 'string' && /^0x[\da-f]{1,16}$/i.test(gas)) return gas;
  throw new Error('eth_estimateGas: no gas limit in the answer');
}
