import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';

/** The signer can't open anything now, whatever it is given. */
export class WalletLocked extends Error {
  override readonly name = 'WalletLocked';
}

/** The vault signs payments, too: they wait for this many calls at most. */
const CALLS_AT_ONCE = 4;

export type OpeningCrypto = Pick<ChatCrypto, 'myPubkey' | 'ecdh' | 'verify'>;

/**
 * The signer while many wraps are opened. Most come from the same few people: what it answered once is
 * not asked again. And a failure counts against a wrap only when the signer still works otherwise.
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
      // The first call may have met a session that was just being replaced.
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
    // False is also what a signer says that was just being replaced.
    verify: async (...signed) => (await crypto.verify(...signed)) || crypto.verify(...signed),
  };
}

/** Lets so many calls run at once; the others follow in their order. */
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
