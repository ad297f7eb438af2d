/*
 * Turns the stored text of the outbox and its tombstones back into typed objects, without trusting
 * any field. The text is parsed as a list, each record is checked, and only known fields are
 * copied, so anything else is lost at the next save. An entry without a usable draft, or a
 * hand-off without its signed transaction, is left out. An intent whose fate is unclear is parked
 * instead, because sending it again by itself could pay twice.
 */
import { normHex } from '../../core/bytes.ts';
import { isFilled, isRecord, parseJson } from '../../core/parse.ts';
import {
  type End,
  type HardSendFields,
  isCallDraft,
  isDigits,
  isDraft,
  isLoss,
  isSigned,
  isTxid,
  type OutboxTombstone,
  type Outpoint,
  type PaymentNotes,
} from './entry.ts';
import type { Payment, Signed, Taken } from './payment.ts';
import {
  CLOSED_WHILE_SENDING,
  DAMAGED_MESSAGE,
  GOES_OUT_TEXT,
  INTERRUPTED,
  UNKNOWN_STATUS_MESSAGE,
} from './trouble-texts.ts';

type Saved = Readonly<Record<string, unknown>>;

/** Leaves out damaged entries; null if the text isn't a list. */
export const parseSavedEntries = (text: string | null): Payment[] | null =>
  parseList(text, parseEntry);

export const parseSavedTombstones = (text: string | null): OutboxTombstone[] | null =>
  parseList(text, parseTombstone);

/**
 * An unreadable text gives null, while a list with only damaged items gives an empty list, so
 * callers can tell the two apart. A null from `parseItem` becomes an empty array, which `flatMap`
 * removes.
 */
function parseList<T>(text: string | null, parseItem: (saved: Saved) => T | null): T[] | null {
  const saved = parseJson(text);
  if (!Array.isArray(saved)) return null;
  return saved.flatMap((item) => (isRecord(item) ? (parseItem(item) ?? []) : []));
}

function parseEntry(saved: Saved): Payment | null {
  const isCall = saved.isCall === true;
  // A call has to pass only the first check. Any other payment must pass both.
  if (!isCallDraft(saved) || !(isCall || isDraft(saved))) return null;
  const { asset, fromAddress, derivationPath, to, amountBase } = saved;
  const fields = saved as Saved;
  // The fields that both kinds share. A missing count or time becomes 0, and a missing id is
  // replaced by a random one. `isUnanswered` is kept only for a parked payment, so it can't cling
  // to another status.
  const common = {
    asset,
    fromAddress,
    ...(derivationPath !== undefined && { derivationPath }),
    to,
    amountBase,
    id: isFilled(fields.id) ? fields.id : `so-${Math.random().toString(36).slice(2)}`,
    family: asset.family,
    attempts: numberOr(fields.attempts, 0),
    queuedAt: isTime(fields.queuedAt) ? fields.queuedAt : 0,
    ...keepNumbers(fields, 'lastAttemptAt', 'parkedAt', 'endedAt'),
    ...(typeof fields.lastError === 'string' && { lastError: fields.lastError }),
    ...(isEnd(fields.end) && { end: fields.end }),
    ...(fields.isEndSure === true && { isEndSure: true as const }),
    ...(fields.status === 'parked' &&
      fields.isUnanswered === true && { isUnanswered: true as const }),
  };
  // Undefined if the stored status is missing or unknown. The two kinds treat that differently
  // below.
  const status = STATUSES.find((known) => known === fields.status);
  if (fields.kind === 'hard') {
    const signed = parseHardFields(fields);
    // A signed transaction can land only once, however often it is broadcast.
    const next = !status || status === 'sending' || status === 'paying' ? 'queued' : status;
    return signed && { ...common, ...signed, kind: 'hard', status: next };
  }
  const intent = {
    ...common,
    ...parseNotes(fields),
    ...keepNumbers(fields, 'signedAt'),
    kind: 'intent',
  } as const;
  const { signed, isDamaged } = parseSignatures(fields);
  // Accepts one signature or a list. Unreadable rivals are dropped without marking the payment as
  // damaged, unlike unreadable entries in `signed`.
  const rivals = [fields.rivals ?? []]
    .flat()
    .map(parseSigned)
    .filter((one) => one !== null);
  const payment = {
    ...intent,
    ...(signed.length > 0 && { signed }),
    ...(rivals.length > 0 && { rivals }),
    ...(Array.isArray(fields.deadIds) && { deadIds: fields.deadIds.filter(isTxid) }),
  };
  // Keeps the signatures and notes, but replaces the stored error and parking time.
  const park = (lastError: string) =>
    ({ ...payment, status: 'parked', lastError, parkedAt: Date.now() }) as const;
  // Has to come before the status checks, or a payment that lost a signature could return as
  // "queued". With a known end, the loss no longer matters.
  if (isDamaged && !common.end) {
    // A payment that the user has discarded doesn't come back.
    const left = status === 'dropped' ? ({ ...payment, status } as const) : park(DAMAGED_MESSAGE);
    // The flag is stored too. The unreadable signature is gone after the next save, so the damage
    // couldn't be noticed again from the list.
    return { ...left, isDamaged };
  }
  // It is unknown whether the payment reached the chain, so only the user may send it again.
  if (!status) return park(UNKNOWN_STATUS_MESSAGE);
  if (status === 'sending' || status === 'paying') {
    // Without a signature there is nothing to look up or broadcast, and with a known end there is
    // no answer to wait for.
    if (signed.length === 0 || common.end) return park(INTERRUPTED);
    // Earlier versions stored no bytes that could be sent again.
    if (!signed.at(-1)?.raw) return park(CLOSED_WHILE_SENDING);
    // The newest signature still has its bytes. So a payment saved as "sending" with one complete
    // signature comes back as parked and unanswered.
    return { ...park(GOES_OUT_TEXT), isUnanswered: true };
  }
  return { ...payment, status };
}

/**
 * The type check rejects names that aren't statuses, but doesn't notice a missing one. A status
 * that isn't listed here would park an intent and queue a hand-off.
 */
const STATUSES = [
  'queued',
  'sending',
  'parked',
  'stuck',
  'behind',
  'paying',
  'sent',
  'dropped',
  'settled',
] as const satisfies readonly Payment['status'][];

const isEnd = (value: unknown): value is End =>
  value === 'landed' || (typeof value === 'string' && isLoss(value));

function parseNotes({ purpose, title, reads, takes, isCall }: Saved): PaymentNotes {
  return {
    ...(isFilled(purpose) && { purpose }),
    ...(isFilled(title) && { title }),
    ...(Array.isArray(reads) && { reads: reads.filter(isFilled) }),
    ...(Array.isArray(takes) && { takes: takes.filter(isTaken) }),
    ...(isCall === true && { isCall }),
  };
}

const isTaken = (value: unknown): value is Taken =>
  isRecord(value) && isFilled(value.key) && isDigits(value.amountBase);

/**
 * Reads the current form, or the old one if `signed` is absent, and reports whether anything was
 * lost on the way.
 */
function parseSignatures(saved: Saved): { signed: readonly Signed[]; isDamaged?: true } {
  const list = (saved.signed === undefined ? oldSignatures(saved) : [saved.signed].flat()).map(
    parseSigned,
  );
  const signed = list.filter((item) => item !== null);
  // A signing time without any signature shows that there once was one.
  const isLost = list.length === 0 && saved.signedAt !== undefined;
  // Three stored signatures of which two can be read give 2 < 3, so the payment is damaged. A flag
  // from an earlier reading stays.
  const isDamaged = saved.isDamaged || isLost || signed.length < list.length;
  return { signed, ...(isDamaged && { isDamaged: true }) };
}

/** Earlier versions stored only the ids, with "0x", and the one nonce that all of them share. */
function oldSignatures({ sentTxid, sentNonce, earlierTxids = [] }: Saved): readonly unknown[] {
  // The newest id is put last below, because `parseEntry` takes the last signature as the current
  // one.
  if (sentTxid === undefined) return [];
  return [earlierTxids, sentTxid]
    .flat()
    .map((txid) => ({ txid: normHex(String(txid)), raw: '', slots: [sentNonce] }));
}

/**
 * A wrong id, byte text or slot list makes the whole signature null, which its caller can count. A
 * wrong `own` or `feeBase` is just left out. The bytes must be whole pairs of lowercase hex
 * digits: "0a1" fails, but an empty text passes, as old signatures need.
 */
function parseSigned(saved: unknown): Signed | null {
  if (!isRecord(saved)) return null;
  const { txid, raw, slots, own, feeBase } = saved;
  if (!isTxid(txid) || typeof raw !== 'string' || !/^([0-9a-f]{2})*$/.test(raw)) return null;
  if (!Array.isArray(slots) || !slots.every(isFilled)) return null;
  return {
    txid,
    raw,
    slots,
    ...(typeof own === 'string' && { own }),
    ...(isDigits(feeBase) && { feeBase }),
  };
}

/**
 * The three required fields rest on `isSigned`. Optional ones are dropped one by one if malformed,
 * so a bad `nonce` doesn't cost the signed transaction.
 */
function parseHardFields(saved: Saved): HardSendFields | null {
  if (!isSigned(saved)) return null;
  const { raw, txid, frozenFee, feeBase, nonce, inputs, nonceAccount, durableNonce } = saved;
  return {
    raw: raw as string,
    txid: txid as string,
    frozenFee: frozenFee as string,
    ...(isDigits(feeBase) && { feeBase }),
    ...keepNumbers(saved, 'expiresAt', 'sequence'),
    ...(isDigits(nonce) && { nonce }),
    ...(Array.isArray(inputs) && { inputs: inputs.filter(isOutpoint) }),
    ...(isSolKey(nonceAccount) && { nonceAccount }),
    ...(isSolKey(durableNonce) && { durableNonce }),
  };
}

/**
 * Checks only the length, not whether the characters form a valid key.
 */
const isSolKey = (value: unknown): value is string =>
  typeof value === 'string' && /^.{32,48}$/.test(value);

const isOutpoint = (value: unknown): value is Outpoint =>
  isRecord(value) &&
  typeof value.txid === 'string' &&
  /^[0-9a-f]{64}$/.test(value.txid) &&
  Number.isInteger(value.vout) &&
  Number(value.vout) >= 0;

/**
 * Only the id and `fam` are required. A missing signing time becomes 0, and unusable slots are
 * removed singly.
 */
function parseTombstone(saved: Saved): OutboxTombstone | null {
  const { txid, fam, sym, signedAt, signer, slots } = saved;
  if (!isTxid(txid) || typeof fam !== 'string') return null;
  return {
    txid,
    fam,
    ...(typeof sym === 'string' && { sym }),
    signedAt: numberOr(signedAt, 0),
    ...keepNumbers(saved, 'expiresAt', 'stoppedAt'),
    ...(isFilled(signer) && { signer }),
    ...(Array.isArray(slots) && { slots: slots.filter(isFilled) }),
  };
}

/** In ms, within the range of JavaScript dates. */
const isTime = (value: unknown): value is number =>
  typeof value === 'number' && Math.abs(value) <= 8.64e15;

const numberOr = (value: unknown, fallback: number): number =>
  typeof value === 'number' ? value : fallback;

/** The named fields that are numbers. Others are left out. */
const keepNumbers = <Key extends string>(saved: Saved, ...keys: Key[]) =>
  Object.fromEntries(
    keys.flatMap((key) => (typeof saved[key] === 'number' ? [[key, saved[key]]] : [])),
  ) as { readonly [K in Key]?: number };
