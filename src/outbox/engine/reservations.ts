import { getOutbox } from './outbox.ts';

/** The nonce accounts that signed sends on their way consume. A parked send holds nothing. */
export const reservedSolNonceAccounts = (): ReadonlySet<string> =>
  new Set(
    getOutbox().flatMap((entry) =>
      entry.kind === 'hard' && entry.status !== 'parked' ? (entry.nonceAccount ?? []) : [],
    ),
  );
