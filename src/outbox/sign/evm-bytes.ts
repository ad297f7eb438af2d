import { type Hex, parseTransaction, recoverTransactionAddress } from 'viem';

/** Who signed a transaction, for which chain and with which nonce, by its bytes alone. */
export async function readEvmBytes(raw: string) {
  const bytes: Hex = `0x${raw}`;
  const from = await recoverTransactionAddress({ serializedTransaction: bytes as never });
  const { nonce = 0, chainId } = parseTransaction(bytes);
  return { from, nonce: BigInt(nonce), chainId };
}
