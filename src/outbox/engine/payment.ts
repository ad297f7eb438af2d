import type { DaduWalletCore, SessionToken } from '../../platform/wallet-core.ts';
import type { Hard, Intent, OutboxDraft, OutboxStatus, QuietStatus } from './entry.ts';
import type { SigningTurn } from './signing-lock.ts';

/**
 * Every payment that isn't settled, and for a while those that are.
 *
 * Their way: a form pays at once (`payNow`) or leaves a send in the queue (`enqueueIntent`), from where the pump takes
 * it (`executeIntent`). Both end in `deliver`, which looks back, signs, stores, broadcasts and looks again.
 * `followPayments` looks for what the network has until it has ended, and broadcasts again what nobody answered for. A
 * hand-off is signed without the network (`signHardSend`): "hard" in saved data and in names.
 */
export type Payment = Intent | Hard<OutboxStatus | QuietStatus>;

/** A signed transaction: stored before its first broadcast, and until it is settled. */
export type Signed = {
  /** Worked out from the bytes. Both are written in lower-case hex, without "0x". */
  readonly txid: string;
  readonly raw: string;
  /**
   * What it uses up, so that no second transaction can land with it: a nonce, by whatever name the chain
   * calls it, or outputs. Saved under this name; elsewhere a slot is one of Solana's nonce accounts.
   */
  readonly slots: readonly string[];
  /** The family's own note: a fee, the inputs' values, a last block. */
  readonly own?: string;
  /** The most that it may cost, in base units of the chain's own coin. */
  readonly feeBase?: string;
};

/** `from` is the account that has signed it; absent where nobody has checked that. */
export type CarriedPayment = Signed & { readonly from?: string };

export type ReadBytes = (raw: string, chainId?: number) => Promise<CarriedPayment>;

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
  /**
   * A transaction that somebody else handed over, by its bytes alone. Rejects when they are none of the chain;
   * absent where none can be handed over.
   */
  readonly readBytes?: ReadBytes;
  /**
   * Rejects when the payment would be lost on its recipient, for lack of a memo, or when nobody can tell. A hand-off was
   * signed without the network, so this phone asks before it sends one.
   */
  readonly checkHandOff?: (draft: OutboxDraft) => Promise<void>;
  /** How the chain writes an id. */
  readonly spell: (txid: string) => string;
  /** The transaction's page in an explorer; null where the deployment has none. */
  readonly link: (txid: string, chainId: number) => string | null;
};

export type SignContext = {
  readonly turn: SigningTurn;
  /** Marks its own errors: only they can mean a locked wallet. */
  readonly walletCore: DaduWalletCore;
  readonly sessionToken: SessionToken;
  /** What the sender's other payments use up that aren't settled. */
  readonly used: ReadonlySet<string>;
  /**
   * Signed before, and each may still land: the next one is the last of them as it is, or uses up some
   * of what each of them does, at today's fee. Those without bytes paid somebody else, or can't be sent again.
   */
  readonly earlier: readonly Signed[];
  /** The fee that the user saw: once it has more than doubled, nothing is signed. */
  readonly reviewed?: unknown;
};

/**
 * Why blocks leave out what the network has. "stuck": fees have risen above its own. "behind": an earlier
 * transaction of the sender has to go first, and is stuck.
 */
export type Delay = 'stuck' | 'behind';

/**
 * "used": some transaction has its nonce, most likely this very one. "refused": nobody keeps the bytes.
 * "outdated": the same, and a new signature may do.
 * "unanswered" has a reason when a node has them and can't use them yet.
 */
export type Answer =
  | { readonly kind: 'taken'; readonly delay?: Delay | undefined }
  | { readonly kind: 'unanswered'; readonly reason?: string }
  | { readonly kind: 'used' | 'refused' | 'outdated'; readonly reason: string };

/**
 * "waiting": the network has it and can use it. "missing": nobody has it, or it stands above a gap.
 * "dead": it can't land any more, as another transaction has its nonce. "expired": nor can this one, as it
 * got too old. "failed": it landed and was undone.
 */
export type Fate = 'landed' | 'waiting' | Delay | 'missing' | 'dead' | 'expired' | 'failed';

/** Whether it can't land any more, for whatever reason. */
export const isDead = (fate: string | undefined): fate is 'dead' | 'expired' =>
  fate === 'dead' || fate === 'expired';

export const delayOf = (fate: string): Delay | undefined =>
  fate === 'stuck' || fate === 'behind' ? fate : undefined;

/** For all who pay online. It takes the signing lock itself, and rejects only when nothing went out. */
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
  /** Names what is paid ("etransfer:" + reference): it is paid once, also after a restart. */
  readonly purpose?: string;
  /** For contract calls, whose amount may be "0": a retry never pays the amount to the contract. */
  readonly sign?: PaymentFamily['sign'];
  /** When the price was made that the call is for; it may have waited for the user. */
  readonly pricedAt?: number;
  /** Names such an entry: "Swap {symbol}". */
  readonly title?: string;
  /** Keys of further assets that it changes: they are read again once it has landed. */
  readonly reads?: readonly string[];
  /** What a contract call takes out of the wallet once it lands, but for the network's fee. */
  readonly takes?: readonly Taken[];
  /** At each new signature, and waited for before its broadcast: for callers with records of their own. */
  readonly onSigned?: (txid: string) => Promise<void>;
  /** For a job that holds the lock already: else it would wait for itself. */
  readonly turn?: SigningTurn;
  /** The id of a stuck payment, which is signed once more at today's fee: only one of the two can land. */
  readonly replaces?: string;
  /** The id of a call that is given up for this payment, once it is signed: only one of the two can land. */
  readonly insteadOf?: string;
};

/** `hash` is spelled the chain's way; `link` leads to the transaction's page. */
export type SendOutcome =
  /**
   * "unanswered": the transaction was handed over, and nobody could tell what became of it. "failed":
   * it was undone on the chain.
   */
  | {
      readonly kind: 'sent' | 'unanswered' | 'failed';
      readonly hash: string;
      readonly link: string | null;
      /** Of one that was sent, and that the user finds among those that wait. */
      readonly delay?: Delay | undefined;
      /** Why nobody can tell, in English. */
      readonly reason?: string | undefined;
    }
  /** Nothing was signed: the user has to look at the send again, for this reason. */
  | { readonly kind: 'changed'; readonly reason: string }
  /** Nothing was signed, as the network didn't answer. */
  | { readonly kind: 'unreached' };
