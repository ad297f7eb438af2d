import { type ChainHosts, compareHosts } from '../../chains/compare-hosts.ts';
import { txPage } from '../../chains/explorer.ts';
import { LedgerError } from '../../chains/ledger-error.ts';
import { offer, weighRefusal } from '../../chains/offer.ts';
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
import type { AccountCoin, CoinActivityRow, CoinQuote } from './account-coin.ts';
import { type Caution, UNSURE_HAND_OFF } from './cautions.ts';
import { findSigner, type Signer } from './find-signer.ts';
import { passOn } from './pass-on.ts';

/** What a form knows of a coin before it asks the chain. */
export type CoinFacts = {
  /** For the recipient's field, in English. */
  readonly placeholder: string;
  readonly isAddress: (text: string) => boolean;
  /** As in `AccountCoin`. */
  readonly mostFee?: bigint;
  readonly warnOfUnknown?: AccountCoin['warnOfUnknown'];
};

type Shared = CoinFacts & {
  readonly spell: PaymentFamily['spell'];
  /** The newest first. */
  readonly getActivity: (address: string, asset: SendAsset) => Promise<readonly CoinActivityRow[]>;
};

/** How a coin is paid with whose chain counts by accounts, and what else its `AccountCoin` needs. */
export type AccountFamily = PaymentFamily &
  Shared & {
    readonly quote: (address: string, asset: SendAsset, to?: string) => Promise<CoinQuote>;
    readonly checkRecipient: AccountCoin['checkRecipient'];
  };

/** What sets a family apart; `State` is what its chain told about the sender. */
export type AccountRules<State extends CoinQuote> = Shared & {
  readonly family: Family;
  /** Absent where the chain has a single host. */
  readonly nodes?: ChainHosts;
  /**
   * What the account can pay, at which fee, and all else that its next transaction has to know. The
   * recipient is given where he is known: some chains take more for the first payment to an address.
   */
  readonly read: (address: string, asset: SendAsset, to?: string) => Promise<State>;
  /** Throws a `PaymentRefusal` when the recipient can't take the payment, or it would be lost on him. */
  readonly checkRecipient?: (draft: OutboxDraft) => Promise<void>;
  /** What only the user can decide. */
  readonly findCautions?: (draft: OutboxDraft) => Promise<readonly Caution[]>;
  /** The number that the account's next transaction must have; absent where nothing is numbered. */
  readonly nextNonce?: (state: State) => bigint;
  /** A transaction is worth nothing while `read` doesn't count the one before it. */
  readonly isOneByOne?: boolean;
  /** Whether a transaction that may still land can go out again as it is; always, unless given. */
  readonly isFresh?: (signed: Signed, state: State) => boolean;
  readonly sign: (payment: Payment<State>) => Promise<Omit<Signed, 'slots'> & Partial<Signed>>;
  /** Hands the bytes to a node, the first of these; a `LedgerError` is its refusal, all else no answer. */
  readonly send: (signed: Signed, hosts: readonly string[]) => Promise<unknown>;
  /** What a refusal says about the bytes; that some node may still have them, unless given. */
  readonly judge?: (refusal: LedgerError) => Answer['kind'];
  /** The code of a refusal that only means: the one before it has to come first. */
  readonly tooEarly?: RegExp;
  /** The same for nodes that take such a transaction without a word: asked once one has taken it. */
  readonly isAboveGap?: (signed: Signed) => Promise<boolean>;
  /** What became of a transaction; null when the network doesn't know it. Throws when nobody can tell. */
  readonly find: (signed: Signed, from?: string) => Promise<Found | null>;
  /**
   * Whether one that nobody knows can't land any more: true by the account's number, "expired" by the
   * chain's clock alone. One that was signed without the network has no `own`, one carried for somebody
   * else no `from` either.
   */
  readonly isOver: (signed: Signed, from?: string) => Promise<boolean | 'expired'>;
  /** As in `PaymentFamily`. */
  readonly readBytes?: ReadBytes;
};

export type Found = Exclude<Fate, 'missing' | 'dead' | 'expired'>;

/** All that a transaction is made of. */
export type Payment<State> = Signer & {
  readonly draft: OutboxDraft;
  readonly amount: bigint;
  readonly state: State;
  /** 0 where nothing is numbered. */
  readonly nonce: bigint;
};

const LOOK_LIMIT_MS = 15_000;

/** Everything that the payments of these families have in common. */
export function createAccountFamily<State extends CoinQuote>(
  rules: AccountRules<State>,
): AccountFamily {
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
    const checks = () => Promise.all([rules.findCautions?.(draft), rules.checkRecipient?.(draft)]);
    const [cautions = []] = await readLedger(checks);
    return cautions;
  }

  async function checkHandOff(draft: OutboxDraft): Promise<void> {
    const cautions = await checkRecipient(draft);
    if (cautions.some(({ waits }) => waits)) throw new PaymentRefusal('later', UNSURE_HAND_OFF);
  }

  /** Throws while one of the sender's payments has to be in a block before the next transaction. */
  async function readSender(draft: OutboxDraft, { used, earlier }: SignContext): Promise<State> {
    const state = await readLedger(() => read(draft.fromAddress, draft.asset, draft.to));
    if (!rules.isOneByOne || !nextNonce) return state;
    const next = nextNonce(state);
    const own = BigInt(earlier[0]?.slots[0] ?? firstFree(next, used));
    // What comes after this payment waits for it in turn.
    const isBefore = (nonce: string) => BigInt(nonce) >= next && BigInt(nonce) < own;
    if ([...used].some(isBefore)) throw new PaymentRefusal('soon', OTHER_WAITS);
    return state;
  }

  /** By the word of hosts that don't stand still. */
  async function findNow(signed: Signed, from?: string): Promise<Found | null> {
    const found = await rules.find(signed, from);
    if (found !== null && found !== 'waiting') return found;
    // Who stands still lacks what the others have, and has what he has passed on to nobody.
    const isOtherFirst = await findWhoIsBehind();
    const foundNow = isOtherFirst ? await rules.find(signed, from) : found;
    if (foundNow === 'waiting') passOn(signed, () => handOver(signed));
    return foundNow;
  }

  async function findFate(signed: Signed, from?: string): Promise<Fate> {
    const found = await findNow(signed, from);
    const isOver = found === null && (await rules.isOver(signed, from));
    if (!isOver && found !== 'failed') return found ?? 'missing';
    // Whoever reads that his payment is lost pays again: that is no single host's decision.
    const askOther = (hosts: readonly string[]) =>
      withOtherFirst(hosts, () => rules.find(signed, from)).catch(() => null);
    if (nodes && (await askOther(nodes.hosts)) === 'landed') return 'landed';
    if (found) return found;
    // It may have landed between the two questions.
    return (await rules.find(signed, from)) ?? (isOver === true ? 'dead' : 'expired');
  }

  return {
    placeholder,
    isAddress,
    checkRecipient: async (draft) => (await checkRecipient(draft)).map(({ text }) => text),
    getActivity,
    quote(address, asset, to) {
      // Nobody waits for it here: it is known by the time of the signature.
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
      // Whoever has reviewed the payment has read it.
      if (waits && context.reviewed === undefined) throw new PaymentRefusal('invalid', waits);
      const last = context.earlier.at(-1);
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
        if (!(error instanceof LedgerError)) return { kind: 'unanswered' };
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

    ...(readBytes && { readBytes }),
    ...(mostFee !== undefined && { mostFee }),
    ...(warnOfUnknown && { warnOfUnknown, checkHandOff }),
    spell,
    link: (txid) => txPage(family, spell(txid), 0),
  };
}

/** What is thrown is a text for the user. */
async function readLedger<T>(read: () => T | Promise<T>): Promise<T> {
  try {
    return await withLimit(Promise.resolve(read()), LOOK_LIMIT_MS, 'no answer in time');
  } catch (error) {
    throw error instanceof LedgerError ? nodeRefusal(error.message, 'busy') : readRefusal(error);
  }
}

/** For chains that open an account with its first payment, which must be worth keeping one. */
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

/** That of the payment's earlier transactions, of which only one can land; else the next that is free. */
function chooseNonce(next: bigint, { earlier, used }: SignContext): bigint {
  const [before] = earlier[0]?.slots ?? [];
  if (before !== undefined) {
    // Given up for a while, its number may have gone to another payment.
    if (used.has(before)) throw new PaymentRefusal('later', OTHER_WAITS);
    return BigInt(before);
  }
  return firstFree(next, used);
}
