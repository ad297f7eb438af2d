import type { DaduWalletCore, SessionToken } from '../../platform/wallet-core.ts';
import type { Hard, Intent, OutboxDraft, OutboxStatus, QuietStatus } from './entry.ts';
import type { SigningTurn } from './signing-lock.ts';

/**
 * A payment that was queued or signed. Settled payments are kept for a while.
 *
 * The way of a payment: a form pays at once (`payNow`) or queues the payment (`enqueueIntent`), and the pump
 * takes it from the queue (`executeIntent`). Both call `deliver`, which looks up earlier transactions, signs,
 * stores, broadcasts and looks the payment up. `followPayments` then follows it until it has ended, and
 * broadcasts it again if no node has answered. A hand-off is signed offline (`signHardSend`). Saved data and
 * names call it "hard".
 */
export type Payment = Intent | Hard<OutboxStatus | QuietStatus>;

/** A signed transaction. It is stored before its first broadcast, and until it is settled. */
export type Signed = {
  /** Computed from the bytes. Both are lower-case hex without "0x". */
  readonly txid: string;
  readonly raw: string;
  /**
   * The nonces or outputs that the transaction uses, so that no second transaction with them can land. The
   * name is part of saved data; elsewhere a slot is one of Solana's nonce accounts.
   */
  readonly slots: readonly string[];
  /** Extra data of the family, such as a fee, the inputs' values or the last valid block. */
  readonly own?: string;
  /** The highest possible fee, in base units of the chain's own coin. */
  readonly feeBase?: string;
};

/** `from` is the account that has signed the payment; absent if the signature wasn't verified. */
export type CarriedPayment = Signed & { readonly from?: string };

export type ReadBytes = (raw: string, chainId?: number) => Promise<CarriedPayment>;

/** How a coin family pays. `chainId` is 0 outside EVM. */
export type PaymentFamily = {
  /**
   * Reads the chain, checks the funds and signs, without the nonces and outputs in `used`. Throws a text
   * for the user.
   */
  readonly sign: (draft: OutboxDraft, context: SignContext) => Promise<Signed>;
  /**
   * Broadcasts the transaction. Where nodes only pass it on, it is sent repeatedly until the network has
   * it.
   */
  readonly broadcast: (signed: Signed, chainId: number) => Promise<Answer>;
  /**
   * The state of a transaction. Rejects if no node can tell, and also if a server's list of transactions is
   * older than its count of them: an old list proves nothing. A transaction signed for a hand-off has no
   * `own`, and one that is carried for another user has no `from` either, so its bytes have to be enough.
   */
  readonly look: (signed: Signed, chainId: number, from?: string) => Promise<Fate>;
  /**
   * Reads a transaction from another phone by its bytes alone. Rejects if they aren't a transaction of this
   * chain. Absent for families without hand-offs.
   */
  readonly readBytes?: ReadBytes;
  /**
   * Rejects if the recipient can't take the payment or if the money would be lost there, and also if that is
   * unknown. A hand-off was signed offline, so this phone checks it before sending.
   */
  readonly checkHandOff?: (draft: OutboxDraft) => Promise<void>;
  /** Returns a transaction's id in the chain's own spelling. */
  readonly spell: (txid: string) => string;
  /** The transaction's page in an explorer; null if no explorer is set. */
  readonly link: (txid: string, chainId: number) => string | null;
};

export type SignContext = {
  readonly turn: SigningTurn;
  /** Its errors are marked, because only they can mean that the wallet is locked. */
  readonly walletCore: DaduWalletCore;
  readonly sessionToken: SessionToken;
  /** The nonces and outputs that the sender's other open payments use. */
  readonly used: ReadonlySet<string>;
  /**
   * Earlier transactions of the payment that may still land. The next transaction is either the last of
   * these unchanged, or a new one at today's fee that conflicts with each of them. Transactions without
   * bytes paid another recipient, or can't be sent again.
   */
  readonly earlier: readonly Signed[];
  /**
   * The fee that the user has approved. If the fee has more than doubled since, nothing is signed. On EVM
   * chains `UNASKED` stands for a payment that the app makes without asking the user.
   */
  readonly reviewed?: unknown;
};

/**
 * Why blocks leave out a transaction that the network has. "stuck": fees have risen above its own.
 * "behind": an earlier transaction of the sender is stuck and has to land first.
 */
export type Delay = 'stuck' | 'behind';

/**
 * The network's answer to a broadcast:
 * - "taken": a node has the transaction.
 * - "used": a transaction has used the nonce, most likely this one.
 * - "refused": no node keeps the transaction.
 * - "outdated": no node keeps the transaction, but a new signature may succeed.
 * - "unanswered": the state is unknown. With a reason, a node has the transaction but can't use it yet.
 */
export type Answer =
  | { readonly kind: 'taken'; readonly delay?: Delay | undefined }
  | { readonly kind: 'unanswered'; readonly reason?: string }
  | { readonly kind: 'used' | 'refused' | 'outdated'; readonly reason: string };

/**
 * The state of a transaction:
 * - "waiting": the network has it and can use it.
 * - "missing": no node has it, or it is above a nonce gap.
 * - "doubtful": its nonce is used and no node finds it, but nothing tells which transaction has used the
 *   nonce. Real servers count a transaction before they find it, so it may be this one.
 * - "dead": it can't land any more. A server has named the other transaction that has used its nonce, or has
 *   a list that is new enough to contain this one.
 * - "expired": it can't land any more, because it is too old.
 * - "failed": it landed but was reverted.
 */
export type Fate =
  'landed' | 'waiting' | Delay | 'missing' | 'doubtful' | 'dead' | 'expired' | 'failed';

/** Whether the transaction can't land any more, for either reason. */
export const isDead = (fate: string | undefined): fate is 'dead' | 'expired' =>
  fate === 'dead' || fate === 'expired';

export const delayOf = (fate: string): Delay | undefined =>
  fate === 'stuck' || fate === 'behind' ? fate : undefined;

/**
 * The function for all online payments. It takes the signing lock itself, and rejects only if nothing was
 * sent.
 */
export type PayNow = (draft: OutboxDraft, options?: PayOptions) => Promise<SendOutcome>;

/** An amount of one asset that leaves the wallet. */
export type Taken = {
  /** The asset's key. */
  readonly key: string;
  /** In base units, as decimal digits. */
  readonly amountBase: string;
};

export type PayOptions = {
  readonly reviewed?: unknown;
  /**
   * Names the reason for the payment ("etransfer:" + reference). Each purpose is paid once, even after a
   * restart.
   */
  readonly purpose?: string;
  /** For contract calls, whose amount may be "0". A retry never pays the amount to the contract. */
  readonly sign?: PaymentFamily['sign'];
  /** When the price of the call was quoted. The user may have approved the call later. */
  readonly pricedAt?: number;
  /** The name of a contract call in the outbox, such as "Swap {symbol}". */
  readonly title?: string;
  /** Keys of other assets that the payment changes. Their balances are read again once it has landed. */
  readonly reads?: readonly string[];
  /** The amounts that a contract call takes from the wallet when it lands, without the network's fee. */
  readonly takes?: readonly Taken[];
  /** Called at each new signature; the broadcast waits for it. For callers that keep records of their own. */
  readonly onSigned?: (txid: string) => Promise<void>;
  /** For a job that already holds the signing lock. Without it the payment would wait for its own job. */
  readonly turn?: SigningTurn;
  /**
   * The id of a stuck payment, which is signed again at today's fee. Only one of the two transactions can
   * land.
   */
  readonly raisesFeeOf?: string;
  /** The id of a call that this payment replaces once it is signed. Only one of the two can land. */
  readonly cancels?: string;
};

/** `hash` has the chain's own spelling. `link` leads to the transaction's explorer page. */
export type SendOutcome =
  /**
   * "unanswered": the transaction was broadcast, but no node could tell its state. "failed": it was
   * reverted on the chain.
   */
  | {
      readonly kind: 'sent' | 'unanswered' | 'failed';
      readonly hash: string;
      readonly link: string | null;
      /** Set if the payment was sent but is delayed. The user finds it in the outbox. */
      readonly delay?: Delay | undefined;
      /** Why the state is unknown, in English. */
      readonly reason?: string | undefined;
    }
  /** Nothing was signed. The user has to review the payment again, for this reason. */
  | { readonly kind: 'changed'; readonly reason: string }
  /** Nothing was signed, because the network didn't answer. */
  | { readonly kind: 'unreached' };
