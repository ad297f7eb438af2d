import { knownBackup } from './registry-backup-known.ts';

/** Who is signed in at the pay service. */
export type PayUser = {
  /** His e-mail address; null when it is nobody. */
  get(): string | null;
  /** Calls back after every sign-in and sign-out: who signs in again may have been refused before. */
  subscribe(listener: () => void): () => void;
};

/** Whether two e-mail addresses are one account's: sites may spell them with other capitals. */
export const isSameEmail = (one: string | null, other: string | null): boolean =>
  one?.toLowerCase() === other?.toLowerCase();

/** Names the account of the user who is signed in, or was last; empty before anybody had signed in. */
export function accountOfUser(): { readonly account?: string } {
  const { email } = knownBackup.get();
  return email === null ? {} : { account: email };
}

/** Whether a record is for this user's account. One that names none was made before anybody had signed in. */
export const isForUser = (account: string | undefined): boolean =>
  account === undefined || isSameEmail(account, knownBackup.get().email);
