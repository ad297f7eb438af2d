import { en } from '../../core/text.ts';
import type { SessionToken } from '../wallet-core.ts';
import type { Contents } from './contents.ts';
import { randomBytes } from './seal.ts';
import type { SeedOperations } from './seed-operations.ts';

type OpenSeed = { contents: Contents; readonly operations: SeedOperations };

/** The open seed and the session tokens that may use it. */
export function createSessions() {
  const tokens = new Set<SessionToken>();
  let seed: OpenSeed | null = null;

  return {
    current: () => seed,

    /** For changes of the lock, which are called without a token. */
    require(): OpenSeed {
      if (!seed) throw new Error(en('Open the wallet first: it has no open session'));
      return seed;
    },

    use(token: SessionToken): OpenSeed {
      if (!seed || !tokens.has(token)) throw new Error(en('Wallet session has ended'));
      return seed;
    },

    start(next: OpenSeed): SessionToken {
      seed = next;
      return this.join();
    },

    /** Adds a token for the seed that is already open. */
    join(): SessionToken {
      const token = Array.from(randomBytes(32), (byte) => byte.toString(16).padStart(2, '0')).join(
        '',
      );
      tokens.add(token);
      return token;
    },

    /** Replaces the seed's contents after they were sealed anew, unless the session has ended meanwhile. */
    update(of: OpenSeed, contents: Contents): void {
      if (seed !== of) return void contents.fill(0);
      of.contents.fill(0);
      of.contents = contents;
    },

    /** Ends all sessions, because a user who locks the phone wants all of it locked. */
    end(): void {
      tokens.clear();
      seed?.operations.dispose();
      seed?.contents.fill(0);
      seed = null;
    },
  };
}
