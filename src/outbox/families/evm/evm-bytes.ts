/*
 * Recovers a signed EVM transaction's details from its hex alone, so `readPrice` in evm-call.ts
 * can still find the price when the stored note can't be read.
 */
import { type Hex, parseTransaction, recoverTransactionAddress } from 'viem';
import { toHexValue } from '../../../chains/evm/abi.ts';
import type { EvmPrice } from './evm-payment.ts';

/** Reads signer, chain, nonce, price and call from the bytes of a signed transaction. */
export async function readEvmBytes(raw: string) {
  const bytes: Hex = `0x${raw}`;
  const from = await recoverTransactionAddress({ serializedTransaction: bytes as never });
  const { nonce = 0, chainId, ...tx } = parseTransaction(bytes);
  const gas = toHexValue(tx.gas ?? 0n);
  const cap = toHexValue(tx.maxFeePerGas ?? tx.gasPrice ?? 0n);
  const price: EvmPrice =
    tx.maxFeePerGas === undefined
      ? { gas, gasPrice: cap }
      : { gas, maxFeePerGas: cap, maxPriorityFeePerGas: toHexValue(tx.maxPriorityFeePerGas ?? 0n) };
  const { to, data = '0x' } = tx;
  // Without a recipient, as in a contract creation, `call` is empty, so callers must check it
  // before use.
  const call = to && { to, value: toHexValue(tx.value ?? 0n), data, gas };
  return { from, nonce: BigInt(nonce), chainId, price, call };
}
