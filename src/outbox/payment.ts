import type { DaduWalletCore, SessionToken } from '../platform/wallet-core.ts';
import type { OutboxDraft } from './entry.ts';
import type { SigningTurn } from './signing-lock.ts';

/** A signed transaction: stored before its first broadcast, and until it is settled. */
export type Signed = {
  /** Worked out from the bytes. Both are written in lower-case hex, without "0x". */
  readonly txid: string;
  readonly raw: string;
  /** What no second transaction of the sender can use: nonce, sequence, counter, inputs. */
  readonly slots: readonly string[];
  /** The family's own note: a fee, the inputs' values, a last block. */
  readonly own?: string;
};

/** How one family pays. `chainId` is 0 outside EVM. */
export type PaymentFamily = {
  /** Reads the chain, checks the funds, keeps off `used`, signs. Throws a text for the user. */
  readonly sign: (draft: OutboxDraft, context: SignContext) => Promise<Signed>;
  /** Hands the bytes over; where nodes only pass them on, again and again until the network has them. */
  readonly broadcast: (signed: Signed, chainId: number) => Promise<Answer>;
  /**
   * What became of it. Rejects when nobody can tell. A transaction signed for a hand-off has no `own`,
   * one carried for somebody else no `from` either: the bytes must do.
   */
  readonly look: (signed: Signed, chainId: number, from?: string) => Promise<Fate>;
  /** The transaction's page in an explorer. */
  readonly link: (txid: string, chainId: number) => string;
};

export type SignContext = {
  readonly turn: SigningTurn;
  /** Marks its own errors: only they can mean a locked wallet. */
  readonly walletCore: DaduWalletCore;
  readonly sessionToken: SessionToken;
  /** Slots of the sender's other payments that aren't settled. */
  readonly used: ReadonlySet<string>;
  /**
   * Signed before, and each may still land: the next one is the last of them as it is, or shares a slot
   * with each of them, at today's fee.
   */
  readonly earlier: readonly Signed[];
  /** The fee that the user saw: once it has more than doubled, nothing is signed. */
  readonly reviewed?: unknown;
};

/** "slot": some transaction has its slot, most likely this very one. "refused": nobody keeps the bytes. */
export type Answer =
  | { readonly kind: 'taken' | 'unanswered' }
  | { readonly kind: 'slot' | 'refused'; readonly reason: string };

/**
 * "waiting": the network has it and can use it. "missing": nobody has it, or it stands above a gap.
 * "dead": it can't land any more. "failed": it landed and was undone.
 */
export type Fate = 'landed' | 'waiting' | 'missing' | 'dead' | 'failed';
