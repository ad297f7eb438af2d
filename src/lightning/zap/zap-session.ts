import { vaultChatCrypto } from '../../core/nostr/chat-signer.ts';
import type { SessionToken } from '../../platform/wallet-core.ts';
import type { ZapInput } from './send-zap.ts';

/** What zaps need of the open wallet. */
export type ZapSession = Pick<ZapInput, 'crypto' | 'saved'>;

let session: ZapSession | null = null;

/** Null while the wallet is locked. */
export const getZapSession = (): ZapSession | null => session;

/** Zaps can be signed until the returned function is called. */
export function openZapSession(sessionToken: SessionToken, saved: ZapInput['saved']): () => void {
  let token = sessionToken;
  const own = { crypto: vaultChatCrypto(() => token), saved };
  session = own;
  return () => {
    token = '';
    if (session === own) session = null;
  };
}
