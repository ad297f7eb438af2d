import type { Hex } from 'viem';
import type { Network } from './networks.ts';
import { RpcError } from './rpc-error.ts';
import type { SignedTransaction } from './transaction.ts';

export const BLOCK_GAS_LIMIT = 30_000_000n;

/** Checks a transaction as nodes do before they look at the sender's account. */
export function checkTransaction(
  transaction: SignedTransaction,
  { minTip, extraGas }: Pick<Network, 'minTip' | 'extraGas'>,
): void {
  const { gas, data, maxPriorityFeePerGas: tip } = transaction;
  if (gas > BLOCK_GAS_LIMIT) throw new RpcError('exceeds block gas limit');
  if (tip < minTip) {
    throw new RpcError(`transaction underpriced: gas tip cap ${tip}, minimum needed ${minTip}`);
  }
  const leastGas = intrinsicGas(data) + extraGas;
  if (gas < leastGas) {
    throw new RpcError(`intrinsic gas too low: gas ${gas}, minimum needed ${leastGas}`);
  }
}

/** The gas before anything runs: 21000 and the price of the call's bytes. */
export function intrinsicGas(data: Hex): bigint {
  let gas = 21_000n;
  for (let at = 2; at < data.length; at += 2) gas += data.startsWith('00', at) ? 4n : 16n;
  return gas;
}

/** The price for a unit of gas in a block with this base fee. */
export function gasPriceOf(transaction: SignedTransaction, baseFee: bigint): bigint {
  const wanted = baseFee + transaction.maxPriorityFeePerGas;
  if (wanted > transaction.maxFeePerGas) return transaction.maxFeePerGas;
  return wanted;
}

/** Nodes replace a waiting transaction only if both fees of the new one are at least 10 % higher. */
export const canReplace = (next: SignedTransaction, old: SignedTransaction): boolean =>
  next.maxFeePerGas * 10n >= old.maxFeePerGas * 11n &&
  next.maxPriorityFeePerGas * 10n >= old.maxPriorityFeePerGas * 11n;
