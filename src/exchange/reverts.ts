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
  readonly gas?: unknown;
};

/**
 * Tries a trade on the nodes once the user has approved it. The price may have moved while the sheet was open, and a
 * reverted trade costs its network fee.
 */
export const askAndTry =
  (ask: Ask): Ask =>
  async (subject) => {
    if (!(await ask(subject))) return false;
    // Without a quoted gas limit the signer estimates the gas itself, and a revert stops it there.
    if (subject.kind === 'evm-tx' && subject.tx.gas)
      await expectNoRevert(subject.chainId, subject.tx);
    return true;
  };

const LIMIT_MS = 10_000;

/** Only a revert stops the trade. When the nodes are silent or refuse for another reason, the signer decides. */
async function expectNoRevert(chainId: number, call: Call): Promise<void> {
  const refusal = await withLimit(findRevert(chainId, call), LIMIT_MS, 'no answer').catch(
    () => null,
  );
  if (refusal) throw new ExchangeError(MOVED, { cause: refusal });
}

/**
 * The revert that a second node confirms. A node that is a block behind doesn't know the token allowance that the user
 * has just given, so the word of one node counts only if no other node answers.
 */
async function findRevert(chainId: number, { from, to, value, data }: Call): Promise<unknown> {
  let first: unknown = null;
  for (const host of hostsThatAnswer(await findNodesInStep(chainId))) {
    const [estimate] = callEach([host], 'eth_estimateGas', [{ from, to, value, data }]);
    try {
      await estimate;
      return null;
    } catch (error) {
      if (!isRevert(error)) continue;
      if (first) return first;
      first = error;
    }
  }
  return first;
}
