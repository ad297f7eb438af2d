import { askChatService } from '../../core/chat-service.ts';
import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import { withLimit } from '../../core/with-limit.ts';
import type { IceServer } from '../../platform/media/peer-connection.ts';
import { settings } from '../../settings.ts';

type Minted = { readonly servers: readonly IceServer[]; readonly expirySec: number };

/** The STUN server. It is enough for phones whose networks allow direct connections. */
export const RTC_STUN_ONLY: readonly IceServer[] = settings.stunHost
  ? [{ urls: `stun:${settings.stunHost}:3478` }]
  : [];

/** Credentials that expire sooner than this are replaced, because they may not last for a whole transfer. */
const SPARE_SEC = 3600;

/** The limit for getting credentials. The other phone waits only 20 s for an answer. */
const LIMIT_MS = 5000;

let minted: Minted | null = null;
let minting: Promise<readonly IceServer[]> | null = null;

/** The STUN server, and a TURN relay with credentials if there is one. */
export async function rtcIceServersFor(
  crypto: ChatCrypto,
  nowSec: number,
): Promise<readonly IceServer[]> {
  if (!settings.chatHost) return RTC_STUN_ONLY;
  if (minted && minted.expirySec - SPARE_SEC > nowSec) return minted.servers;
  minting ??= withLimit(mint(crypto), LIMIT_MS, 'no answer')
    .catch(() => RTC_STUN_ONLY)
    .finally(() => {
      minting = null;
    });
  return minting;
}

/** Requests new credentials. If they arrive too late for this connection, the next one uses them. */
async function mint(crypto: ChatCrypto): Promise<readonly IceServer[]> {
  const answer = await askChatService(crypto, {
    path: '/turn.php',
    op: 'creds',
    timeoutMs: 10_000,
    retries: 1,
  });
  const { ok, username, credential, uris } = answer;
  const isComplete =
    ok === true &&
    typeof username === 'string' &&
    typeof credential === 'string' &&
    Array.isArray(uris);
  if (!isComplete) throw new Error('credential mint refused');
  const expirySec = Number.parseInt(username, 10);
  if (Number.isNaN(expirySec)) throw new Error('bad expiry username');
  const urls = uris.filter((uri) => typeof uri === 'string' && uri.startsWith('turn:'));
  // A peer connection rejects an entry without URLs.
  const relays = urls.length > 0 ? [{ urls, username, credential }] : [];
  minted = { servers: [...RTC_STUN_ONLY, ...relays], expirySec };
  return minted.servers;
}
