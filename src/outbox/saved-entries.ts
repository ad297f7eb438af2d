/*
 * Turns the saved JSON text of the outbox back into entries and tombstones, trusting no field
 * before its type is checked. Required fields decide whether an item survives, while damaged
 * optional ones are left out or replaced by a default. An entry that was being sent when the text
 * was saved gets a new status, which depends on its kind: an intent is parked, and a signed send
 * is queued again.
 */
import { isRecord, parseJson } from '../core/parse.ts';
import {
  type HardSendFields,
  isDigits,
  isDraft,
  isFilled,
  isSigned,
  isTxid,
  type OutboxEntry,
  type OutboxStatus,
  type OutboxTombstone,
  type Outpoint,
  type SentBefore,
} from './entry.ts';

type Saved = Readonly<Record<string, unknown>>;

export const HYDRATE_PARKED_MESSAGE =
  'The app closed while this send was in progress. Check the transaction on the explorer, then retry or discard.';

/** Damaged entries are left out; null when the text is no list at all. */
export const parseSavedEntries = (text: string | null): OutboxEntry[] | null =>
  parseList(text, parseEntry);

export const parseSavedTombstones = (text: string | null): OutboxTombstone[] | null =>
  parseList(text, parseTombstone);

/**
 * An empty array and null differ: "[]" is a valid empty list, while null says that the text
 * couldn't be read as a list. Items that aren't records, or that `parseItem` rejects, vanish
 * without affecting the others.
 */
function parseList<T>(text: string | null, parseItem: (saved: Saved) => T | null): T[] | null {
  const saved = parseJson(text);
  if (!Array.isArray(saved)) return null;
  return saved.flatMap((item) => (isRecord(item) ? (parseItem(item) ?? []) : []));
}

function parseEntry(saved: Saved): OutboxEntry | null {
  if (!isDraft(saved)) return null;
  const { asset, fromAddress, derivationPath, to, amountBase } = saved;
  // The draft check covers only the draft's own fields. This view makes the rest unknown again, so
  // that each must be checked before use.
  const fields = saved as Saved;
  const common = {
    asset,
    fromAddress,
    ...(derivationPath !== undefined && { derivationPath }),
    to,
    amountBase,
    id: isFilled(fields.id) ? fields.id : `so-${Math.random().toString(36).slice(2)}`,
    family: asset.family,
    status: parseStatus(fields.status),
    attempts: numberOr(fields.attempts, 0),
    queuedAt: numberOr(fields.queuedAt, 0),
    ...keepNumbers(fields, 'lastAttemptAt', 'parkedAt'),
    ...(typeof fields.lastError === 'string' && { lastError: fields.lastError }),
  };
  // Must be read before the status is replaced below. "sending" never leaves this function.
  const wasSending = common.status === 'sending';
  // Whatever isn't marked "hard" is treated as an intent, even if `kind` is missing.
  if (fields.kind !== 'hard') {
    const intent = { ...common, ...parseSentBefore(fields), kind: 'intent' } as const;
    if (!wasSending) return intent;
    // Nobody knows whether it reached the chain: only the user may send it on.
    const lastError = HYDRATE_PARKED_MESSAGE;
    return { ...intent, status: 'parked', lastError, parkedAt: Date.now() };
  }
  // Null if the signed part is damaged. The whole entry is then dropped, and isn't turned into an
  // intent that would be signed anew.
  const signed = parseHardFields(fields);
  // A signed transaction lands once, however often it is broadcast.
  return (
    signed && {
      ...common,
      ...signed,
      kind: 'hard',
      status: wasSending ? 'queued' : common.status,
    }
  );
}

/**
 * An unknown or missing status becomes "queued".
 */
const parseStatus = (status: unknown): OutboxStatus =>
  status === 'sending' || status === 'parked' ? status : 'queued';

/**
 * The id and the nonce only count together: if either is damaged, the entry keeps no record of an
 * earlier send. A missing list of earlier ids stays absent and doesn't become an empty one.
 */
function parseSentBefore({ sentTxid, sentNonce, earlierTxids }: Saved): SentBefore | null {
  if (!isFilled(sentTxid) || !isDigits(sentNonce)) return null;
  if (!Array.isArray(earlierTxids)) return { sentTxid, sentNonce };
  return { sentTxid, sentNonce, earlierTxids: earlierTxids.filter(isFilled) };
}

/**
 * `isSigned` decides about the whole send. After that, each optional field stands alone: one bad
 * outpoint is removed from `inputs`, and the others stay.
 */
function parseHardFields(saved: Saved): HardSendFields | null {
  if (!isSigned(saved)) return null;
  const { raw, txid, frozenFee, nonce, inputs, nonceAccount } = saved;
  return {
    raw: raw as string,
    txid: txid as string,
    frozenFee: frozenFee as string,
    ...keepNumbers(saved, 'expiresAt', 'sequence'),
    ...(isDigits(nonce) && { nonce }),
    ...(Array.isArray(inputs) && { inputs: inputs.filter(isOutpoint) }),
    ...(typeof nonceAccount === 'string' && /^.{32,48}$/.test(nonceAccount) && { nonceAccount }),
  };
}

/**
 * The id must be 64 lower-case hex digits. An output index of 0 is valid, while -1 and 1.5 are
 * not.
 */
const isOutpoint = (value: unknown): value is Outpoint =>
  isRecord(value) &&
  typeof value.txid === 'string' &&
  /^[0-9a-f]{64}$/.test(value.txid) &&
  Number.isInteger(value.vout) &&
  Number(value.vout) >= 0;

/**
 * Only the id and the family are required. Without a numeric `signedAt`, the tombstone counts as
 * signed at time 0.
 */
function parseTombstone(saved: Saved): OutboxTombstone | null {
  const { txid, fam, sym, signedAt } = saved;
  if (!isTxid(txid) || typeof fam !== 'string') return null;
  return {
    txid,
    fam,
    ...(typeof sym === 'string' && { sym }),
    signedAt: numberOr(signedAt, 0),
    ...keepNumbers(saved, 'expiresAt'),
  };
}

const numberOr = (value: unknown, fallback: number): number =>
  typeof value === 'number' ? value : fallback;

/** The named fields that are numbers; the others stay absent. */
const keepNumbers = <Key extends string>(saved: Saved, ...keys: Key[]) =>
  Object.fromEntries(
    keys.flatMap((key) => (typeof saved[key] === 'number' ? [[key, saved[key]]] : [])),
  ) as { readonly [K in Key]?: number };
