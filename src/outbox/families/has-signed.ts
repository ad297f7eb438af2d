/**
 * Whether the holder of an Ed25519 key has signed a message. Transactions from outside can name any sender.
 */
export async function hasSigned(
  key: Uint8Array,
  message: Uint8Array,
  signature: Uint8Array,
): Promise<boolean> {
  const { ed25519 } = await import('@noble/curves/ed25519.js');
  return ed25519.verify(signature, message, key);
}
