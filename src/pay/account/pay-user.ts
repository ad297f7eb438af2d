/** Who is signed in at the pay service. */
export type PayUser = {
  /** His e-mail address; null when it is nobody. */
  get(): string | null;
  /** Calls back after every sign-in and sign-out: who signs in again may have been refused before. */
  subscribe(listener: () => void): () => void;
};
