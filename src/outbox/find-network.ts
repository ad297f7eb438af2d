import { RpcError, rpcCall } from '../chains/evm/rpc.ts';
import { isOnline } from '../core/connectivity.ts';
import { withLimit } from '../core/with-limit.ts';

const PROBE_LIMIT_MS = 8000;

/**
 * The phone counts as offline only after several requests in vain, and one chain's silence says little.
 * Whoever is about to act on it has to know.
 */
export async function findOutWhetherOnline(): Promise<void> {
  const probe = async () => {
    for (let tries = 0; tries < 2 && isOnline(); tries += 1) {
      const isAnswered = await rpcCall(1, 'eth_chainId', []).then(
        () => true,
        (error) => error instanceof RpcError,
      );
      if (isAnswered) return;
    }
  };
  await withLimit(probe(), PROBE_LIMIT_MS, 'nobody knows').catch(() => {});
}
