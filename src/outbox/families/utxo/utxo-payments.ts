import { txPage } from '../../../chains/explorer.ts';
import type { Utxo } from '../../../chains/utxo/answers.ts';
import { readUtxoTransaction } from '../../../chains/utxo/read-transaction.ts';
import { selectUtxos, type UtxoSelection } from '../../../chains/utxo/select-utxos.ts';
import {
  BITCOIN_COINS,
  type UtxoCoin,
  type UtxoFamily,
} from '../../../chains/utxo/utxo-coin-for.ts';
import { whenFree } from '../../../chains/utxo/when-free.ts';
import { HttpError } from '../../../core/http.ts';
import { isRecord, parseJson } from '../../../core/parse.ts';
import { en } from '../../../core/text.ts';
import { withLimit } from '../../../core/with-limit.ts';
import { type OutboxDraft, type Outpoint, outpointKey } from '../../engine/entry.ts';
import type { Fate, PaymentFamily, SignContext, Signed } from '../../engine/payment.ts';
import { getPayments } from '../../engine/payment-list.ts';
import { PaymentRefusal } from '../../engine/refusal.ts';
import { signaturesOf } from '../../engine/signatures.ts';
import { OTHER_WAITS, UNANSWERED_TEXT } from '../../engine/trouble-texts.ts';
import { findSigner } from '../find-signer.ts';
import { checkValues } from './check-values.ts';
import { explainShortage, type Funds, readFunds, sentFrom } from './funds.ts';
import { isTooCheap, offerUtxo } from './offer.ts';

/** The fee that the user has approved, for `payNow`. */
export type UtxoPrice = { readonly feeBase: number; readonly feeRate: number };

/** Stored with a signature, because explorers no longer list the outputs that it spends. */
type Note = {
  readonly utxos: readonly Utxo[];
  readonly feeRate: number;
  /** The own unconfirmed payments whose change is spent, and their parents. All of them must land first. */
  readonly before?: readonly Before[];
};

type Before = Pick<Signed, 'txid' | 'slots'>;

/** Nodes accept at most 25 unconfirmed transactions that depend on each other. */
const MOST_BEFORE = 20;

const LOOK_LIMIT_MS = 15_000;
/** The number of parallel requests. Explorers refuse more. */
const MOST_QUESTIONS = 5;

/** The `slots` of a transaction are the outputs that it spends. It never expires. */
export function utxoPayments(family: UtxoFamily): PaymentFamily {
  const coin = BITCOIN_COINS[family];
  return {
    async sign(draft, context) {
      await findSigner(family, draft, context);
      return sign(coin, draft, context);
    },

    async broadcast(signed) {
      const answer = await offerUtxo(coin, signed);
      const isOrphan = answer.kind === 'used' && (await findLost(coin, signed)).length > 0;
      return isOrphan ? { kind: 'unanswered', reason: OTHER_WAITS } : answer;
    },

    async look(signed, _, from): Promise<Fate> {
      try {
        return await withLimit(look(coin, signed, from), LOOK_LIMIT_MS, 'no answer in time');
      } catch (error) {
        if (error instanceof PaymentRefusal) throw error;
        const kind = error instanceof HttpError ? 'busy' : 'unreached';
        throw new PaymentRefusal(kind, UNANSWERED_TEXT, error);
      }
    },

    async readBytes(raw) {
      const { txid, inputs } = readUtxoTransaction(raw);
      return { raw, txid, slots: inputs.map(outpointKey) };
    },

    spell: (txid) => txid,
    link: (txid) => txPage(family, txid, 0),
  };
}

/** Throws if the amount is too large for a JavaScript number, which the wallet core takes. */
export function checkAmount(amountBase: string): void {
  if (BigInt(amountBase) < BigInt(Number.MAX_SAFE_INTEGER)) return;
  const reason = en('Amount exceeds the safe integer limit for this rail.');
  throw new PaymentRefusal('invalid', reason);
}

/** Returns the last transaction again while that is good enough; else it signs a new one. */
async function sign(coin: UtxoCoin, draft: OutboxDraft, context: SignContext): Promise<Signed> {
  const { used, earlier } = context;
  checkAmount(draft.amountBase);
  // While this payment was parked, its outputs may have gone to another payment.
  if (earlier.some(({ slots }) => slots.some((output) => used.has(output)))) {
    throw new PaymentRefusal('later', OTHER_WAITS);
  }
  const last = earlier.at(-1);
  const lost = last ? (await findLost(coin, last)).filter(isGivenUp) : [];
  if (lost.length > 0) {
    return signAnew(coin, draft, context, await readFunds(coin, draft.fromAddress, used), lost);
  }
  const isChangeUsed = earlier.some(({ txid }) => [...used].some((one) => one.startsWith(txid)));
  // A new id would destroy the change that a later payment spends. But a refused transaction blocks both,
  // so it is signed again.
  if (isChangeUsed && !(last && isTooCheap(last.txid))) {
    if (last?.raw) return last;
    throw new PaymentRefusal('later', OTHER_WAITS);
  }
  const funds = await readFunds(coin, draft.fromAddress, used);
  if (!last?.raw) return signAnew(coin, draft, context, funds);
  if (!isOutbid(last, funds.feeRate)) return last;
  try {
    return await signAnew(coin, draft, context, funds);
  } catch (error) {
    // A user who has sent everything can't pay a higher fee, and nodes may accept the old one by now.
    if (error instanceof PaymentRefusal && error.kind === 'funds') return last;
    throw error;
  }
}

/** Whether fees have risen so much that the payment should be signed again. */
function isOutbid(last: Signed, feeRate: number): boolean {
  const note = readNote(last);
  return !!note && feeRate > (isTooCheap(last.txid) ? 1 : 2) * note.feeRate;
}

async function signAnew(
  coin: UtxoCoin,
  { fromAddress, derivationPath = '', to, amountBase }: OutboxDraft,
  { walletCore, sessionToken, earlier, reviewed }: SignContext,
  funds: Funds,
  lost: readonly Before[] = [],
): Promise<Signed> {
  const last = earlier.at(-1);
  const note = last && readNote(last);
  // The new transaction spends every output of the last one, so that only one of them can land.
  const bound = replaceLostChange(note?.utxos ?? [], lost, funds.utxos);
  const boundKeys = new Set(bound.map(outpointKey));
  const open: Funds = {
    ...funds,
    utxos: funds.utxos.filter(
      (utxo) =>
        !boundKeys.has(outpointKey(utxo)) && findBefore(fromAddress, utxo).length < MOST_BEFORE,
    ),
    // Replace-by-fee: nodes that still have the last transaction replace it only for a higher fee.
    feeRate: Math.max(funds.feeRate, note ? note.feeRate + coin.leastFeeRate : 0),
  };
  const { utxos, feeBase } = choose(coin, BigInt(amountBase), open, bound, reviewed);
  await checkValues(coin, utxos);
  const { txid, rawHex } = await coin.buildAndSign(
    walletCore,
    sessionToken,
    JSON.stringify(utxos.map(({ txid, vout, value }) => ({ txid, vout, value }))),
    JSON.stringify([{ address: to, value: Number(amountBase) }]),
    feeBase,
    fromAddress,
    derivationPath,
  );
  const added = utxos.filter((utxo) => !note?.utxos.includes(utxo));
  // The parents of the last transaction may be lost by now, and are stored nowhere else.
  const before = [
    ...(note?.before ?? []).filter((one) => !lost.includes(one)),
    ...added.flatMap((utxo) => findBefore(fromAddress, utxo)),
  ];
  const own: Note = { utxos, feeRate: open.feeRate, ...(before.length > 0 && { before }) };
  return {
    txid,
    raw: rawHex,
    // Includes the outputs that earlier signatures spend, so that no other payment uses them.
    slots: [...new Set([...utxos.map(outpointKey), ...earlier.flatMap(({ slots }) => slots)])],
    own: JSON.stringify(own),
    feeBase: String(feeBase),
  };
}

/** The lost parents of this transaction: no node has them, and the app doesn't send them again by itself. */
async function findLost(coin: UtxoCoin, signed: Signed): Promise<readonly Before[]> {
  const open = getPayments()
    .filter(({ status }) => status !== 'parked' && status !== 'dropped')
    .flatMap(signaturesOf);
  const left = (readNote(signed)?.before ?? []).filter(({ txid }) =>
    open.every((other) => other.txid !== txid),
  );
  const seen = await Promise.all(left.map(({ txid }) => find(coin, txid).catch(() => undefined)));
  return left.filter((_, at) => seen[at] === null);
}

/** A parked payment isn't given up, because the user may still send it. */
const isGivenUp = ({ txid }: Before): boolean =>
  !getPayments()
    .filter(({ status }) => status === 'parked')
    .flatMap(signaturesOf)
    .some((other) => other.txid === txid);

/**
 * The change of a lost payment will never exist. The outputs that the lost payment spent take its place, so
 * that neither it nor any payment that depends on it can land beside the new transaction.
 */
function replaceLostChange(
  utxos: readonly Utxo[],
  lost: readonly Before[],
  unspent: readonly Utxo[],
): readonly Utxo[] {
  const spentBy = ({ slots }: Before): readonly Utxo[] => {
    const parents = lost.filter(({ txid }) => slots.some((slot) => slot.startsWith(txid)));
    const own = unspent.filter((utxo) => slots.includes(outpointKey(utxo)));
    return [...own, ...parents.flatMap(spentBy)];
  };
  const next = utxos.flatMap((utxo) => {
    const parent = lost.find(({ txid }) => txid === utxo.txid);
    if (!parent) return utxo;
    const inputs = spentBy(parent);
    if (inputs.length === 0) throw new PaymentRefusal('later', OTHER_WAITS);
    return inputs;
  });
  return [...new Set(next)];
}

/** The own unconfirmed payments that this output depends on. */
function findBefore(address: string, { txid, isWaiting }: Utxo): readonly Before[] {
  const parent = isWaiting && sentFrom(address).find((signed) => signed.txid === txid);
  if (!parent) return [];
  return [{ txid, slots: parent.slots }, ...(readNote(parent)?.before ?? [])];
}

/** Selects the outputs to spend. Throws if the fee is far above the reviewed one. */
function choose(
  coin: UtxoCoin,
  amount: bigint,
  funds: Funds,
  bound: readonly Utxo[],
  reviewed: unknown,
): UtxoSelection {
  const { utxos, feeRate } = funds;
  const select = (rate: number) => selectUtxos(utxos, amount, rate, coin.estimateVbytes, bound);
  const price = isPrice(reviewed) ? reviewed : null;
  const isDouble = price !== null && feeRate > 2 * price.feeRate;
  // A user who sends everything has left just enough for the fee that he reviewed.
  const selection = select(feeRate) ?? (price && !isDouble ? select(price.feeRate) : null);
  if (isDouble || (selection && price && selection.feeBase > 2 * price.feeBase)) {
    throw new PaymentRefusal('changed', en('Network fee changed sharply. Review the send again.'));
  }
  if (!selection) throw explainShortage(coin, amount, { ...funds, utxos: [...bound, ...utxos] });
  if (!price && BigInt(selection.feeBase) > amount) {
    const reason = en('Network fee exceeds the send amount - refusing to sign.');
    throw new PaymentRefusal('invalid', reason);
  }
  return selection;
}

async function look(coin: UtxoCoin, signed: Signed, from?: string): Promise<Fate> {
  const fate = await lookAlone(coin, signed, from);
  if (fate !== 'missing') return fate;
  // A transaction that spends the change of a dead payment is dead, too.
  for (const before of readNote(signed)?.before ?? []) {
    if ((await lookAlone(coin, { ...before, raw: '' }, from)) === 'dead') return 'dead';
  }
  return 'missing';
}

async function lookAlone(
  coin: UtxoCoin,
  { txid, raw, slots }: Signed,
  from?: string,
): Promise<Fate> {
  const seen = await find(coin, txid);
  if (seen) return seen;
  const inputs = slots.length > 0 ? slots.map(readOutpoint) : readUtxoTransaction(raw).inputs;
  const spenders = await findSpenders(coin, inputs, from);
  if (spenders.size === 0) return 'missing';
  const fates = await Promise.all([...spenders].map((spender) => find(coin, spender)));
  if (spenders.has(txid)) return 'waiting';
  if (fates.includes('landed')) return 'dead';
  // Another waiting transaction spends these outputs. A new payment would double-spend them.
  throw new PaymentRefusal('later', OTHER_WAITS);
}

/**
 * The transactions that have spent any of these outputs. For many outputs the unspent ones are sorted out
 * first, because explorers would refuse a request for each.
 */
async function findSpenders(
  coin: UtxoCoin,
  inputs: readonly Outpoint[],
  from?: string,
): Promise<ReadonlySet<string>> {
  const isMany = from !== undefined && inputs.length > MOST_QUESTIONS;
  const unspent = isMany ? await whenFree(() => coin.getUtxos(from)) : [];
  const unspentKeys = new Set(unspent.map(outpointKey));
  const rest = inputs.filter((input) => !unspentKeys.has(outpointKey(input)));
  for (let at = 0; at < rest.length; at += MOST_QUESTIONS) {
    const few = rest.slice(at, at + MOST_QUESTIONS);
    const found = await Promise.all(few.map((input) => whenFree(() => coin.findSpender(input))));
    const spenders = found.filter((txid) => txid !== null);
    if (spenders.length > 0) return new Set(spenders);
  }
  return new Set();
}

const find = (coin: UtxoCoin, txid: string) => whenFree(() => coin.findTransaction(txid));

function readOutpoint(key: string): Outpoint {
  const [txid = '', vout] = key.split(':');
  return { txid, vout: Number(vout) };
}

function readNote({ own }: Signed): Note | null {
  const note = parseJson(own ?? null);
  return isRecord(note) && Array.isArray(note.utxos) && typeof note.feeRate === 'number'
    ? (note as Note)
    : null;
}

const isPrice = (value: unknown): value is UtxoPrice =>
  isRecord(value) && typeof value.feeBase === 'number' && typeof value.feeRate === 'number';
