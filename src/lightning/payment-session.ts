import { type ChatCrypto, vaultChatCrypto } from '../core/nostr/chat-signer.ts';
import type { SessionToken } from '../platform/wallet-core.ts';

/** The functions of the open wallet that Lightning payments need. */
export type PaymentSession = {
  readonly crypto: ChatCrypto;
  /** Resolves with true once the sent invoices are stored permanently. */
  readonly saved: () => Promise<boolean>;
};

let session: PaymentSession | null = null;

/** Null while the wallet is locked. */
export const getPaymentSession = (): PaymentSession | null => session;

/** Allows payments and signed zaps until the returned function is called. */
export function openPaymentSession(
  sessionToken: SessionToken,
  saved: PaymentSession['saved'],
): () => void {
  let token = sessionToken;
  const own = { crypto: vaultChatCrypto(() => token), saved };
  session = own;
  return () => {
    token = '';
    if (session === own) session = null;
  };
}
