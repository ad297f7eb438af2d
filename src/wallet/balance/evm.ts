/*
 * Reads EVM balances, a single holding with its own call and several in one batched call. Holdings
 * with malformed addresses are never sent and come back as null in their places. Other failures
 * reject with one fixed error, except that a reverted single read gives null.
 */
import { readBalancesTogether } from '../../chains/evm/multicall.ts';
import { REVERTED, RpcError, readNativeBalance, readTokenBalance } from '../../chains/evm/rpc.ts';
import type { BalanceReader, Holding } from './reader.ts';

export const EVM_READER: BalanceReader = {
  atOnce: 100,
  hostOf: ({ chainId }) => `evm ${chainId}`,
  async read(holdings) {
    const asked = holdings.filter(isSound);
    const amounts =
      asked.length > 1 ? await readSeveral(asked) : await Promise.all(asked.map(readOne));
    // If the second of three holdings is malformed, indexOf gives 0, -1 and 1, and index -1 yields
    // null. A null for the whole batch is passed on as it is.
    return amounts && holdings.map((holding) => amounts[asked.indexOf(holding)] ?? null);
  },
};

/**
 * Users can watch any text as an address, and a single invalid one would make the whole batched call fail.
 */
const isSound = ({ owner, asset }: Holding): boolean =>
  [owner, asset.contract ?? owner].every((address) => /^0x[\da-f]{40}$/i.test(address));

/**
 * The chain id comes from the first holding, so all of them must be on the same chain.
 */
const readSeveral = (holdings: readonly Holding[]) =>
  readBalancesTogether(
    holdings[0]?.asset.chainId ?? 0,
    holdings.map(({ owner, asset }) => ({ owner, contract: asset.contract })),
  ).catch(giveUp);

async function readOne({ owner, asset }: Holding): Promise<string | null> {
  const { chainId, contract } = asset;
  try {
    // Without this await, a rejection would bypass the catch below.
    return await (contract
      ? readTokenBalance(chainId, contract, owner)
      : readNativeBalance(chainId, owner));
  } catch (error) {
    return error instanceof RpcError && error.code === REVERTED ? null : giveUp();
  }
}

function giveUp(): never {
  throw new Error('rpc returned no value');
}
