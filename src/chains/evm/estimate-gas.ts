import { pause } from '../../core/pace.ts';
import { withLimit } from '../../core/with-limit.ts';
import { hostsThatAnswer } from '../compare-hosts.ts';
import { callEach, type EvmCall, findNodesInStep, isThrottled, RpcError } from './rpc.ts';

const PLAIN_TRANSFER_GAS = '0x5208';
/** The time limit for each node. */
const LIMIT_MS = 4000;
/** A node that is a block behind has usually caught up by then. */
const SECOND_TRY_MS = 4000;

/** True if a contract refuses the call. The transaction would fail and still cost its fee. */
export const isReverted = (error: unknown): error is RpcError =>
  error instanceof RpcError && (error.code === 3 || /revert/i.test(error.reason));

/**
 * The gas limit as a hex quantity. Throws if the transaction would fail. If no node can estimate a plain
 * payment, the standard limit is used, except when the recipient is a contract that refuses the payment.
 */
export async function estimateGas(chainId: number, call: EvmCall): Promise<string> {
  const data = call.data ?? call.input ?? '';
  const isPlain = data === '' || data === '0x';
  try {
    return await askTwoNodes(chainId, call, isPlain);
  } catch (error) {
    if (!isPlain || isReverted(error)) throw error;
    return PLAIN_TRANSFER_GAS;
  }
}

/**
 * A node that is a block behind doesn't know a token allowance that the user has just given, or coins that
 * have just arrived. So a node's refusal counts only if another node confirms it. If no other node answers,
 * the same node is asked again after some seconds.
 */
async function askTwoNodes(chainId: number, call: EvmCall, isPlain: boolean): Promise<string> {
  let refusal: RpcError | null = null;
  let silence: unknown = null;
  for (const waitMs of [0, SECOND_TRY_MS]) {
    if (waitMs > 0) await pause(waitMs);
    for (const host of hostsThatAnswer(await findNodesInStep(chainId))) {
      try {
        return await askNode(host, call);
      } catch (error) {
        if (!(error instanceof RpcError) || isThrottled(error)) silence = error;
        // A plain payment needs no estimate unless a contract refuses it.
        else if (refusal || (isPlain && !isReverted(error))) throw error;
        else refusal = error;
      }
    }
    if (!refusal) throw silence;
  }
  throw refusal;
}

async function askNode(host: string, call: EvmCall): Promise<string> {
  const [answer] = callEach([host], 'eth_estimateGas', [call]);
  const gas = await withLimit(Promise.resolve(answer), LIMIT_MS, 'no answer in time');
  if (typeof gas === 'string' && /^0x[\da-f]{1,16}$/i.test(gas)) return gas;
  throw new Error('eth_estimateGas: no gas limit in the answer');
}
