import { estimateGas, isReverted } from '../chains/evm/estimate-gas.ts';
import type { EvmCall } from '../chains/evm/rpc.ts';
import { readRefusal } from '../outbox/engine/exec-result.ts';
import { PaymentRefusal } from '../outbox/engine/refusal.ts';

/** True only if the contract refused. An unreachable node says nothing about the contract. */
export const isRevert = (error: unknown): boolean =>
  error instanceof PaymentRefusal
    ? isRevert(error.cause) || /revert/i.test(error.message)
    : isReverted(error);

/** The gas limit for a contract call. Throws a `PaymentRefusal` if the call would fail. */
export async function estimateCall(
  chainId: number,
  { from, to, value, data }: Required<Pick<EvmCall, 'from' | 'to' | 'value' | 'data'>>,
): Promise<string> {
  try {
    return await estimateGas(chainId, { from, to, value, data });
  } catch (error) {
    throw isReverted(error)
      ? new PaymentRefusal('refused', error.reason, error)
      : readRefusal(error);
  }
}
