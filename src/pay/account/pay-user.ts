import { knownBackup } from './registry-backup-known.ts';

/** The user who is signed in at the pay service. */
export type PayUser = {
  /** The user's e-mail address; null if no user is signed in. */
  get(): string | null;
  /**
   * Calls the listener after every sign-in and sign-out, even if it is the same user: earlier requests may
   * have been refused.
   */
  subscribe(listener: () => void): () => void;
};

/** Compares e-mail addresses without regard to capitals, because sites spell them differently. */
export const isSameEmail = (one: string | null, other: string | null): boolean =>
  one?.toLowerCase() === other?.toLowerCase();

/** The account of the current or last user; empty if no user has ever signed in. */
export function accountOfUser(): { readonly account?: string } {
  const { email } = knownBackup.get();
  return email === null ? {} : { account: email };
}

/** Whether a record belongs to this user's account. Records from before the first sign-in have no account. */
export const isForUser = (account: string | undefined): boolean =>
  account === undefined || isSameEmail(account, knownBackup.get().email);
