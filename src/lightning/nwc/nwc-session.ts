import { normHex } from '../../core/bytes.ts';
import { vaultChatCrypto } from '../../core/nostr/chat-signer.ts';
import { type DaduWalletCore, walletCore } from '../../platform/wallet-core.ts';
import { NwcClient } from './nwc-client.ts';
import type { NwcCrypto } from './nwc-requests.ts';
import { getNwcState, subscribeNwc } from './nwc-store.ts';
import type { NwcConnection } from './nwc-uri.ts';

let session: { readonly conn: NwcConnection; readonly client: NwcClient } | null = null;

/** The client of the connected wallet, the same one for all; null without a wallet. */
export function nwcClientFor(): NwcClient | null {
  const { conn } = getNwcState();
  if (!conn) return null;
  if (session?.conn === conn) return session.client;
  const client = new NwcClient(conn, vaultNwcCrypto());
  session = { conn, client };
  // With the connection goes all that its client knows.
  const unsubscribe = subscribeNwc(() => {
    if (getNwcState().conn === conn) return;
    unsubscribe();
    client.close();
    if (session?.conn === conn) session = null;
  });
  return client;
}

/** Works with keys that are handed over, so the wallet needn't be open. */
export function vaultNwcCrypto(core: DaduWalletCore | null = walletCore): NwcCrypto {
  return {
    ...vaultChatCrypto(() => '', core),
    async pubkeyOf(secret) {
      if (!core) throw new Error('wallet core unavailable');
      return normHex(await core.nostrPubkeyRaw(secret));
    },
  };
}
