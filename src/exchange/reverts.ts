import { hostsThatAnswer } from '../chains/compare-hosts.ts';
import { callEach, findNodesInStep, RpcError } from '../chains/evm/rpc.ts';
import { withLimit } from '../core/with-limit.ts';
import type { Ask } from './calls/approvals.ts';
import { ExchangeError, MOVED } from './exchange-error.ts';

/** True only if the contract refused. An unreachable node says nothing about the contract. */
export const isRevert = (error: unknown): boolean =>
  error instanceof RpcError && (error.code === 3 || /revert/i.test(error.reason));

type Call = {
  readonly from?: unknown;
  readonly to?: unknown;
  readonly value?: unknown;
  readonly data?: unknown;
};

/**
 * Tries a trade on the nodes once the user has approved it. The price may have moved while the sheet was
 * open, and a reverted trade costs its network fee.
 */
export const askAndTry =
  (ask: Ask): Ask =>
  async (subject) => {
    if (!(await ask(subject))) return false;
    // Without a quoted gas limit the signer estimates the gas itself, and a revert stops it there.
    if (subject.kind !== 'evm-tx' || !subject.tx.gas) return true;
    const revert = await findRevert(subject.chainId, subject.tx);
    if (revert) throw new ExchangeError(MOVED, { cause: revert });
    return true;
  };

/** The time limit for each node. */
const LIMIT_MS = 4000;

/**
 * The revert that a second node confirms. A node that is a block behind doesn't know the token allowance
 * that the user has just given, so the word of one node counts only if no other node answers. Null if a
 * node would take the trade, or if all are silent or refuse for another reason: then the signer decides.
 */
async function findRevert(chainId: number, { from, to, value, data }: Call): Promise<unknown> {
  let first: unknown = null;
  for (const host of hostsThatAnswer(await findNodesInStep(chainId))) {
    const estimate = Promise.all(callEach([host], 'eth_estimateGas', [{ from, to, value, data }]));
    try {
      await withLimit(estimate, LIMIT_MS, 'no answer in time');
      return null;
    } catch (error) {
      if (!isRevert(error)) continue;
      if (first) return first;
      first = error;
    }
  }
  return first;
}
