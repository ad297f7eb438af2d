import { askLast } from '../../core/http.ts';
import { pause } from '../../core/pace.ts';
import { withLimit } from '../../core/with-limit.ts';
import { hostsThatAnswer } from '../compare-hosts.ts';
import { callEach, type EvmCall, findNodesInStep, isThrottled, REVERTED, RpcError } from './rpc.ts';

const PLAIN_TRANSFER_GAS = '0x5208';
/** The time limit for each node. */
const LIMIT_MS = 4000;
/** The wait before the second attempt. A node that is a block behind has usually caught up by then. */
const SECOND_TRY_MS = 4000;
/** For this long, a node that didn't answer is asked last, also for the fee and the nonce. */
const SILENT_MS = 60_000;

/** True if a contract refuses the call. The transaction would fail and still cost its fee. */
export const isReverted = (error: unknown): error is RpcError =>
  error instanceof RpcError && (error.code === REVERTED || /revert/i.test(error.reason));

/**
 * The gas limit as a hex quantity. Throws if the transaction would fail. If no node can estimate a plain
 * payment, the standard limit is used, except when the recipient is a contract that refuses the payment.
 */
export async function estimateGas(chainId: number, call: EvmCall): Promise<string> {
  const data = call.data ?? call.input ?? '';
  const isPlain = data === '' || data === '0x';
  try {
    return await askTwoNodes(chainId, call);
  } catch (error) {
    if (!isPlain || isReverted(error)) throw error;
    return PLAIN_TRANSFER_GAS;
  }
}

/**
 * A node that is a block behind doesn't know a token allowance that the user has just given, or coins that
 * have just arrived. So a revert counts only if another node confirms it. If no other node answers, the same
 * node is asked again after some seconds. Other errors are often faults of the node itself, so they only
 * lead to the next node.
 */
async function askTwoNodes(chainId: number, call: EvmCall): Promise<string> {
  let revert: RpcError | null = null;
  let trouble: unknown = null;
  for (const waitMs of [0, SECOND_TRY_MS]) {
    if (waitMs > 0) await pause(waitMs);
    for (const host of hostsThatAnswer(await findNodesInStep(chainId))) {
      try {
        return await askNode(host, call);
      } catch (error) {
        const isAnswer = error instanceof RpcError && !isThrottled(error);
        if (!isAnswer) askLast(host, SILENT_MS);
        if (isReverted(error)) {
          if (revert) throw error;
          revert = error;
        } else if (isAnswer || !trouble) {
          // The words of a node, such as "insufficient funds", help the user more than a time-out.
          trouble = error;
        }
      }
    }
    if (!revert) throw trouble;
  }
  throw revert;
}

async function askNode(host: string, call: EvmCall): Promise<string> {
  const [answer] = callEach([host], 'eth_estimateGas', [call]);
  const gas = await withLimit(Promise.resolve(answer), LIMIT_MS, 'no answer in time');
  if (typeof gas === 'string' && /^0x[\da-f]{1,16}$/i.test(gas)) return gas;
  throw new Error('eth_estimateGas: no gas limit in the answer');
}
