/*
 * Has the wallet core sign a finished Solana message and joins both into the transaction to send.
 */
import { assembleSignedTx } from '../../../chains/solana/message.ts';
import { b64encode, bytesToHex, normHex } from '../../../core/bytes.ts';
import type { SignContext } from '../../engine/payment.ts';

type SolSigner = Pick<SignContext, 'walletCore' | 'sessionToken'> & { readonly path: string };

/** Returns the signed transaction. Its id is the signature. */
export async function signSolMessage(
  message: Uint8Array<ArrayBuffer>,
  { walletCore, sessionToken, path }: SolSigner,
) {
  // The wallet core gets the message as base64, while the transaction is built from the same
  // bytes, as the signature fits no others.
  const signature = await walletCore.signSolana(sessionToken, b64encode(message), path);
  return { txid: normHex(signature), raw: bytesToHex(assembleSignedTx(message, signature)) };
}
