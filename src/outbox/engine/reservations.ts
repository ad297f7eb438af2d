import { getOutbox } from './outbox.ts';

/** The nonce accounts that signed payments on their way use. A parked payment reserves none. */
export const reservedSolNonceAccounts = (): ReadonlySet<string> =>
  new Set(
    getOutbox().flatMap((entry) =>
      entry.kind === 'hard' && entry.status !== 'parked' ? (entry.nonceAccount ?? []) : [],
    ),
  );
