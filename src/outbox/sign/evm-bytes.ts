import { type Hex, parseTransaction, recoverTransactionAddress } from 'viem';

/** Who signed a transaction, and with which nonce, by its bytes alone. */
export async function readEvmBytes(raw: string): Promise<{ from: string; nonce: bigint }> {
  const bytes: Hex = `0x${raw}`;
  const from = await recoverTransactionAddress({ serializedTransaction: bytes as never });
  return { from, nonce: BigInt(parseTransaction(bytes).nonce ?? 0) };
}
