import { hostsThatAnswer } from '../chains/compare-hosts.ts';
import { callEach, findNodesInStep, isThrottled, RpcError } from '../chains/evm/rpc.ts';
import { pause } from '../core/pace.ts';
import { withLimit } from '../core/with-limit.ts';
import { readRefusal } from '../outbox/engine/exec-result.ts';
import { PaymentRefusal } from '../outbox/engine/refusal.ts';

/** True only if the contract refused. An unreachable node says nothing about the contract. */
export function isRevert(error: unknown): boolean {
  if (error instanceof PaymentRefusal)
    return isRevert(error.cause) || /revert/i.test(error.message);
  return error instanceof RpcError && (error.code === 3 || /revert/i.test(error.reason));
}

type Call = {
  readonly from: string;
  readonly to: string;
  readonly value: string;
  readonly data: string;
};

/** The time limit for each node. */
const LIMIT_MS = 4000;
/** A node that is a block behind has usually caught up by then. */
const SECOND_TRY_MS = 4000;

/**
 * The gas limit for a contract call, as a hex quantity. Throws a `PaymentRefusal` if the call would fail.
 *
 * A node that is a block behind doesn't know a token allowance that the user has just given, or coins that
 * have just arrived. So a node's refusal counts only if another node confirms it. If no other node answers,
 * the same node is asked again after some seconds.
 */
export async function estimateCall(
  chainId: number,
  { from, to, value, data }: Call,
): Promise<string> {
  let refusal: RpcError | null = null;
  let silence: unknown = null;
  for (const waitMs of [0, SECOND_TRY_MS]) {
    if (waitMs > 0) await pause(waitMs);
    for (const host of hostsThatAnswer(await findNodesInStep(chainId))) {
      try {
        return await estimateOn(host, { from, to, value, data });
      } catch (error) {
        if (!(error instanceof RpcError) || isThrottled(error)) silence = error;
        else if (refusal) throw toRefusal(error);
        else refusal = error;
      }
    }
    if (!refusal) throw readRefusal(silence);
  }
  throw toRefusal(refusal);
}

async function estimateOn(host: string, call: Call): Promise<string> {
  const [answer] = callEach([host], 'eth_estimateGas', [call]);
  const gas = await withLimit(Promise.resolve(answer), LIMIT_MS, 'no answer in time');
  if (typeof gas === 'string' && /^0x[\da-f]{1,16}$/i.test(gas)) return gas;
  throw new Error('eth_estimateGas: no gas limit in the answer');
}

const toRefusal = (error: unknown): PaymentRefusal =>
  error instanceof RpcError && isRevert(error)
    ? new PaymentRefusal('refused', error.reason, error)
    : readRefusal(error);
