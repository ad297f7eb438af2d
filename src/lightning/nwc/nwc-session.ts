import { normHex } from '../../core/bytes.ts';
import { vaultChatCrypto } from '../../core/nostr/chat-signer.ts';
import { type DaduWalletCore, walletCore } from '../../platform/wallet-core.ts';
import { NwcClient } from './nwc-client.ts';
import type { NwcCrypto } from './nwc-requests.ts';
import { getNwcState, subscribeNwc } from './nwc-store.ts';
import type { NwcConnection } from './nwc-uri.ts';

let session: { readonly conn: NwcConnection; readonly client: NwcClient } | null = null;

/** The shared client of the connected wallet; null if there is none. */
export function nwcClientFor(): NwcClient | null {
  const { conn } = getNwcState();
  if (!conn) return null;
  if (session?.conn === conn) return session.client;
  const client = new NwcClient(conn, vaultNwcCrypto());
  session = { conn, client };
  // The client is closed and dropped together with its connection.
  const unsubscribe = subscribeNwc(() => {
    if (getNwcState().conn === conn) return;
    unsubscribe();
    client.close();
    if (session?.conn === conn) session = null;
  });
  return client;
}

/** Uses only keys that are passed in, so it works while the wallet is locked. */
export function vaultNwcCrypto(core: DaduWalletCore | null = walletCore): NwcCrypto {
  return {
    ...vaultChatCrypto(() => '', core),
    async pubkeyOf(secret) {
      if (!core) throw new Error('wallet core unavailable');
      return normHex(await core.nostrPubkeyRaw(secret));
    },
  };
}
