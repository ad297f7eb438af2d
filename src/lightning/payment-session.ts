import { type ChatCrypto, vaultChatCrypto } from '../core/nostr/chat-signer.ts';
import type { SessionToken } from '../platform/wallet-core.ts';

/** What payments by Lightning need of the open wallet. */
export type PaymentSession = {
  readonly crypto: ChatCrypto;
  /** True once this phone has noted the sent invoices for good. */
  readonly saved: () => Promise<boolean>;
};

let session: PaymentSession | null = null;

/** Null while the wallet is locked. */
export const getPaymentSession = (): PaymentSession | null => session;

/** Invoices can be paid, and zaps signed, until the returned function is called. */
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
