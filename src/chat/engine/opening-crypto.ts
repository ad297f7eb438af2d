import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';

/** The signer can't open anything, because the wallet is locked. */
export class WalletLocked extends Error {
  override readonly name = 'WalletLocked';
}

/**
 * The most calls to the vault at the same time. The vault also signs payments, which would have to wait for
 * more.
 */
const CALLS_AT_ONCE = 4;

export type OpeningCrypto = Pick<ChatCrypto, 'myPubkey' | 'ecdh' | 'verify'>;

/**
 * The signer for opening many wraps. It caches the shared secrets, because most wraps come from the same
 * few people. If a call fails, it checks whether the signer still works: only then is the wrap at fault.
 */
export function createOpeningCrypto(crypto: ChatCrypto): OpeningCrypto {
  const inTurn = createTurns(CALLS_AT_ONCE);
  const shared = new Map<string, Promise<Uint8Array>>();
  const ownKey = crypto.myPubkey();
  ownKey.catch(() => {});

  async function ask(peerKey: string): Promise<Uint8Array> {
    try {
      return await inTurn(() => crypto.ecdh(peerKey));
    } catch {
      await ownKey.then(crypto.ecdh).catch((cause) => {
        throw new WalletLocked('the wallet is locked', { cause });
      });
      // The session may have been replaced during the first call.
      return crypto.ecdh(peerKey);
    }
  }

  return {
    myPubkey: () =>
      ownKey.catch((cause) => {
        throw new WalletLocked('the wallet is locked', { cause });
      }),
    ecdh(peerKey) {
      const known = shared.get(peerKey) ?? ask(peerKey);
      shared.set(peerKey, known);
      return known;
    },
    // The signer also answers false while its session is being replaced, so it is asked a second time.
    verify: async (...signed) => (await crypto.verify(...signed)) || crypto.verify(...signed),
  };
}

/** Limits the number of simultaneous calls. The others wait in their order. */
function createTurns(count: number) {
  const waiting: (() => void)[] = [];
  let free = count;
  return async <T>(call: () => Promise<T>): Promise<T> => {
    if (free > 0) free -= 1;
    else await new Promise<void>((resolve) => waiting.push(resolve));
    try {
      return await call();
    } finally {
      const next = waiting.shift();
      if (next) next();
      else free += 1;
    }
  };
}
