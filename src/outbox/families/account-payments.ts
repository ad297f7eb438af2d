import type { CoinActivityRow } from '../../chains/coin-activity.ts';
import { type ChainHosts, compareHosts } from '../../chains/compare-hosts.ts';
import { txPage } from '../../chains/explorer.ts';
import { LedgerError } from '../../chains/ledger-error.ts';
import { offer, unanswered, weighRefusal } from '../../chains/offer.ts';
import { isSameAddress } from '../../chains/same-address.ts';
import { formatAmount } from '../../core/format/amount.ts';
import { HttpError, withOtherFirst } from '../../core/http.ts';
import { en } from '../../core/text.ts';
import { withLimit } from '../../core/with-limit.ts';
import { t } from '../../i18n/translate.ts';
import type { Family, SendAsset } from '../../wallet/send-asset.ts';
import type { OutboxDraft } from '../engine/entry.ts';
import { nodeRefusal, readRefusal } from '../engine/exec-result.ts';
import type {
  Answer,
  Fate,
  PaymentFamily,
  ReadBytes,
  SignContext,
  Signed,
} from '../engine/payment.ts';
import { PaymentRefusal } from '../engine/refusal.ts';
import { firstFree } from '../engine/signatures.ts';
import { ABOVE_GAP, OTHER_WAITS, UNANSWERED_TEXT } from '../engine/trouble-texts.ts';
import { type Caution, UNSURE_HAND_OFF } from './cautions.ts';
import { findSigner, type Signer } from './find-signer.ts';
import { passOn } from './pass-on.ts';

export type CoinQuote = {
  /** The fee of one payment, in the chain's own coin. */
  readonly feeBase: bigint;
  /** The most that can be sent: the balance less the fee and the reserve that the chain requires. */
  readonly maxBase: bigint;
  /** The part of the displayed balance that has to stay: the chain refuses a payment that takes it. */
  readonly leastRest?: bigint;
  /** Shown in place of the fee's amount. */
  readonly feeNote?: string;
};

/** The facts about a coin that a form needs before it asks the chain. */
export type CoinFacts = {
  /** The placeholder of the recipient field, in English. */
  readonly placeholder: string;
  readonly isAddress: (text: string) => boolean;
  /**
   * No payment costs more than this, whatever the network answers. In base units; known for some coins
   * only.
   */
  readonly mostFee?: bigint | undefined;
  /**
   * The translated warning for a recipient that `checkRecipient` couldn't check. Set for coins that
   * exchanges credit only with a memo or a tag.
   */
  readonly warnOfUnknown?: (() => string) | undefined;
};

type Shared = CoinFacts & {
  readonly spell: PaymentFamily['spell'];
  /** The newest payment comes first. */
  readonly getActivity: (address: string, asset: SendAsset) => Promise<readonly CoinActivityRow[]>;
};

/** Pays on an account-based chain, and provides everything else that an `AccountCoin` needs. */
export type AccountPayments = PaymentFamily &
  Shared & {
    readonly quote: (address: string, asset: SendAsset, to?: string) => Promise<CoinQuote>;
    /**
     * Rejects if the recipient can't take the payment, or if the payment would be lost there. Otherwise it
     * resolves with translated warnings that the user has to read before deciding.
     */
    readonly checkRecipient: (draft: OutboxDraft) => Promise<readonly string[] | undefined>;
  };

/**
 * The rules that differ between account-based chains. `State` is the sender's account as the chain tells
 * it.
 */
type AccountRules<State extends CoinQuote> = Shared & {
  readonly family: Family;
  /** Absent for chains with a single host. */
  readonly nodes?: ChainHosts;
  /**
   * Reads the sender's account: what it can pay, the fee, and everything else that its next transaction
   * needs. `to` is given if the recipient is known, because some chains charge more for the first payment
   * to an address.
   */
  readonly read: (address: string, asset: SendAsset, to?: string) => Promise<State>;
  /**
   * Throws a `PaymentRefusal` if the recipient can't take the payment, or if the payment would be lost
   * there.
   */
  readonly checkRecipient?: (draft: OutboxDraft) => Promise<void>;
  /** The chain refuses payments in its own coin from an address to itself. */
  readonly refusesSelf?: true;
  /** Finds warnings that only the user can decide on. */
  readonly findCautions?: (draft: OutboxDraft) => Promise<readonly Caution[]>;
  /** The nonce of the account's next transaction. Absent for chains without nonces. */
  readonly nextNonce?: (state: State) => bigint;
  /** Each transaction has to be in a block before the next one can be sent. */
  readonly isOneByOne?: boolean;
  /** Whether a signed transaction that may still land can be sent again unchanged. Default: always. */
  readonly isFresh?: (signed: Signed, state: State) => boolean;
  readonly sign: (
    payment: PaymentToSign<State>,
  ) => Promise<Omit<Signed, 'slots'> & Partial<Signed>>;
  /**
   * Sends the bytes to the first of these hosts. A `LedgerError` is a refusal by the node; any other error
   * means that there was no answer.
   */
  readonly send: (signed: Signed, hosts: readonly string[]) => Promise<unknown>;
  /** The transaction's state after a refusal. Default: "unanswered", because some node may still have it. */
  readonly judge?: (refusal: LedgerError) => Answer['kind'];
  /** Matches the code of a refusal that only reports a nonce gap: an earlier transaction is still missing. */
  readonly tooEarly?: RegExp;
  /** Looks for a nonce gap after a node has taken the transaction. For nodes that don't report such gaps. */
  readonly isAboveGap?: (signed: Signed) => Promise<boolean>;
  /** The state of a transaction; null if the network doesn't know it. Throws if no host can tell. */
  readonly find: (signed: Signed, from?: string) => Promise<Found | null>;
  /**
   * Tells whether a transaction that no node knows can still land: false if it can. The other values are
   * explained at `Fate`; true stands for "dead". Throws if the server's list is too old to tell. A
   * transaction that was signed offline has no `own`; one that is carried for another user has no `from`
   * either.
   */
  readonly isOver: (signed: Signed, from?: string) => Promise<boolean | 'doubtful' | 'expired'>;
  /** As in `PaymentFamily`. */
  readonly readBytes?: ReadBytes;
};

export type Found = Exclude<Fate, 'missing' | 'doubtful' | 'dead' | 'expired'>;

/** Everything that is needed to sign a transaction. */
export type PaymentToSign<State> = Signer & {
  readonly draft: OutboxDraft;
  readonly amount: bigint;
  readonly state: State;
  /** 0 on chains without nonces. */
  readonly nonce: bigint;
};

const LOOK_LIMIT_MS = 15_000;

/** The payment logic that all account-based chains share. */
export function createAccountPayments<State extends CoinQuote>(
  rules: AccountRules<State>,
): AccountPayments {
  const { family, read, nextNonce, isFresh = () => true, judge = () => 'unanswered' } = rules;
  const { placeholder, isAddress, mostFee, warnOfUnknown } = rules;
  const { spell, getActivity, readBytes, nodes } = rules;
  const findWhoIsBehind = async () => nodes !== undefined && compareHosts(nodes);
  const handOver = async (signed: Signed): Promise<unknown> => {
    const send = (hosts: readonly string[]) => rules.send(signed, hosts);
    return nodes ? offer(nodes.hosts, signed.txid, send) : send([]);
  };

  async function checkRecipient(draft: OutboxDraft): Promise<readonly Caution[]> {
    if (!isAddress(draft.to)) {
      throw new PaymentRefusal('invalid', en('Invalid address. Check it for mistakes.'));
    }
    const isToSelf = isSameAddress(family, draft.to, draft.fromAddress);
    if (rules.refusesSelf && draft.asset.native && isToSelf) {
      const reason = en("This coin can't be sent to the address that it comes from.");
      throw new PaymentRefusal('invalid', reason);
    }
    const checks = () => Promise.all([rules.findCautions?.(draft), rules.checkRecipient?.(draft)]);
    const [cautions = []] = await readLedger(checks);
    return cautions;
  }

  async function checkHandOff(draft: OutboxDraft): Promise<void> {
    const cautions = await checkRecipient(draft);
    if (cautions.some(({ waits }) => waits)) throw new PaymentRefusal('later', UNSURE_HAND_OFF);
  }

  /** Reads the sender's account. Throws if an earlier payment of the sender has to be in a block first. */
  async function readSender(draft: OutboxDraft, { used, earlier }: SignContext): Promise<State> {
    const state = await readLedger(() => read(draft.fromAddress, draft.asset, draft.to));
    if (!rules.isOneByOne || !nextNonce) return state;
    const next = nextNonce(state);
    const own = BigInt(earlier[0]?.slots[0] ?? firstFree(next, used));
    // Payments with a higher nonce wait for this one, so only lower nonces count.
    const isBefore = (nonce: string) => BigInt(nonce) >= next && BigInt(nonce) < own;
    if ([...used].some(isBefore)) throw new PaymentRefusal('soon', OTHER_WAITS);
    return state;
  }

  /** Looks the transaction up on a host that hasn't fallen behind. */
  async function findNow(signed: Signed, from?: string): Promise<Found | null> {
    const found = await rules.find(signed, from);
    if (found !== null && found !== 'waiting') return found;
    // A host that has fallen behind may miss a transaction, or be the only one that has it.
    const isOtherFirst = await findWhoIsBehind();
    const foundNow = isOtherFirst ? await rules.find(signed, from) : found;
    if (foundNow === 'waiting') passOn(signed, () => handOver(signed));
    return foundNow;
  }

  async function findFate(signed: Signed, from?: string): Promise<Fate> {
    const found = await findNow(signed, from);
    const isOver = found === null && (await rules.isOver(signed, from));
    if (!isOver && found !== 'failed') return found ?? 'missing';
    // A user who reads that his payment is lost pays again, so a second host has to confirm it.
    const askOther = (hosts: readonly string[]) =>
      withOtherFirst(hosts, () => rules.find(signed, from)).catch(() => null);
    if (nodes && (await askOther(nodes.hosts)) === 'landed') return 'landed';
    if (found) return found;
    // The transaction may have landed between the two requests.
    return (await rules.find(signed, from)) ?? (isOver === true ? 'dead' : isOver || 'missing');
  }

  return {
    placeholder,
    isAddress,
    checkRecipient: async (draft) => (await checkRecipient(draft)).map(({ text }) => text),
    getActivity,
    quote(address, asset, to) {
      // Runs in the background, because the result is needed only for the signature.
      void findWhoIsBehind();
      return readLedger(() => read(address, asset, to));
    },

    async sign(draft, context) {
      await findWhoIsBehind();
      const [signer, state, cautions] = await Promise.all([
        findSigner(family, draft, context),
        readSender(draft, context),
        checkRecipient(draft),
      ]);
      const waits = cautions.find((caution) => caution.waits)?.waits;
      const last = context.earlier.at(-1);
      // After a review the payment may go out: the user has read the warning. A signed payment has passed
      // this check before, and may already be on its way.
      const isChecked = context.reviewed !== undefined || !!last?.raw;
      if (waits && !isChecked) throw new PaymentRefusal('invalid', waits);
      if (last?.raw && isFresh(last, state)) return last;
      const amount = BigInt(draft.amountBase);
      checkPrice(amount, state, context.reviewed);
      const nonce = nextNonce ? chooseNonce(nextNonce(state), context) : 0n;
      const signed = await rules.sign({ ...signer, draft, amount, state, nonce });
      const feeBase = String(state.feeBase);
      return { slots: nextNonce ? [String(nonce)] : [], feeBase, ...signed };
    },

    async broadcast(signed): Promise<Answer> {
      try {
        await handOver(signed);
        const isAboveGap = await rules.isAboveGap?.(signed);
        return isAboveGap ? { kind: 'unanswered', reason: ABOVE_GAP } : { kind: 'taken' };
      } catch (error) {
        if (!(error instanceof LedgerError)) return unanswered(error);
        const isEarly = rules.tooEarly?.test(error.code);
        const reason = isEarly ? ABOVE_GAP : error.message;
        return weighRefusal({ kind: judge(error), reason }, error);
      }
    },

    async look(signed, _, from) {
      try {
        return await withLimit(findFate(signed, from), LOOK_LIMIT_MS, 'no answer in time');
      } catch (error) {
        const isAnswered = error instanceof HttpError || error instanceof LedgerError;
        throw new PaymentRefusal(isAnswered ? 'busy' : 'unreached', UNANSWERED_TEXT, error);
      }
    },

    ...(readBytes && { readBytes, checkHandOff }),
    ...(mostFee !== undefined && { mostFee }),
    ...(warnOfUnknown && { warnOfUnknown }),
    spell,
    link: (txid) => txPage(family, spell(txid), 0),
  };
}

/** Reads from the chain. Errors are thrown as texts for the user. */
async function readLedger<T>(read: () => T | Promise<T>): Promise<T> {
  try {
    return await withLimit(Promise.resolve(read()), LOOK_LIMIT_MS, 'no answer in time');
  } catch (error) {
    throw error instanceof LedgerError ? nodeRefusal(error.message, 'busy') : readRefusal(error);
  }
}

/** For chains on which the first payment opens the account. It must cover the account's minimum balance. */
export function checkFirstPayment({ asset, amountBase }: OutboxDraft, leastBase: bigint): void {
  if (BigInt(amountBase) >= leastBase) return;
  const least = `${formatAmount(leastBase, asset.decimals)} ${asset.symbol}`;
  throw new PaymentRefusal(
    'invalid',
    t('Nobody has paid this address yet: the first payment must be at least {least}.', { least }),
  );
}

function checkPrice(amount: bigint, { feeBase, maxBase }: CoinQuote, reviewed: unknown): void {
  if (typeof reviewed === 'bigint' && feeBase > 2n * reviewed) {
    throw new PaymentRefusal('changed', en('Network fee changed sharply. Review the send again.'));
  }
  if (amount > maxBase) {
    const reason = en('Amount exceeds the spendable balance for this account.');
    throw new PaymentRefusal('funds', reason);
  }
}

/** The nonce of the payment's earlier transactions, so that only one can land; else the lowest free nonce. */
function chooseNonce(next: bigint, { earlier, used }: SignContext): bigint {
  const [before] = earlier[0]?.slots ?? [];
  if (before !== undefined) {
    // While this payment was parked, its nonce may have gone to another payment.
    if (used.has(before)) throw new PaymentRefusal('later', OTHER_WAITS);
    return BigInt(before);
  }
  return firstFree(next, used);
}
