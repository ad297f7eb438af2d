import { normHex } from '../../../core/bytes.ts';
import { parseJson } from '../../../core/parse.ts';
import { en } from '../../../core/text.ts';
import type { PayReply } from '../../../core/web-views/ask-pay.tsx';
import { withLimit } from '../../../core/with-limit.ts';
import { openSignatures, reopen, signaturesOf } from '../../../outbox/engine/signatures.ts';
import { isTransferPurpose, purposeOfTransfer } from '../../../wallet/holds.ts';
import { type EtransferRow, parseEtransferList } from '../answers.ts';
import { findIntent, getEtransferStore } from '../etransfer-store.ts';
import { buildEtransferList } from '../requests.ts';
import { transferPayments } from './payment-stage.ts';

/**
 * How long a payment waits for the service's answer. Other payments queue behind it, so after a timeout the
 * next ones wait only briefly.
 */
const PATIENCE_MS = 5000;
const LITTLE_PATIENCE_MS = 1000;

let patienceMs = PATIENCE_MS;

const CHANGED = en('This transfer was changed on another phone of yours.');
/** By status: why a transfer must not be paid. */
const OVER: Readonly<Record<string, string>> = en({
  cancelled: CHANGED,
  declined: 'This transfer was declined and closed.',
  delivered: 'This transfer was paid already.',
  releasing: 'This transfer is being paid. Try again in a moment.',
});

/**
 * Called right before a transfer is paid. It refuses the payment if another phone of the user has paid or
 * cancelled the transfer, or given it to another recipient. Without an answer the transfer is paid, because
 * the recipient is waiting.
 */
export async function refuseTakenBack(
  purpose: string,
  ask: (body: string) => Promise<PayReply>,
): Promise<void> {
  if (!isTransferPurpose(purpose)) return;
  const answer = ask(buildEtransferList()).then((reply) => {
    if (reply.ok) patienceMs = PATIENCE_MS;
    return reply;
  });
  const reply = await withLimit(answer, patienceMs, 'late').catch(() => null);
  if (!reply) patienceMs = LITTLE_PATIENCE_MS;
  const rows = parseEtransferList(parseJson(reply?.text ?? null));
  const row = rows.find(({ app_ref }) => purposeOfTransfer(app_ref) === purpose);
  if (!row) return;
  const own = findIntent(getEtransferStore(), { ref: row.app_ref });
  const isSentOn = own && row.claim_token !== '' && row.claim_token !== own.token;
  if (isSentOn) throw new Error(CHANGED);
  if (Object.hasOwn(OVER, row.status) && !isPaidByThis(purpose, row)) {
    throw new Error(OVER[row.status]);
  }
}

/**
 * Whether the service only repeats what this phone has reported. A transaction that may still land conflicts
 * with the next one, and another one is signed only after the first is dead. If the service has seen a dead
 * transaction land, the phone is wrong.
 */
function isPaidByThis(purpose: string, { status, release_hash }: EtransferRow): boolean {
  const payment = transferPayments().find((other) => other.purpose === purpose);
  if (!payment) return false;
  const signed = status === 'releasing' ? signaturesOf(reopen(payment)) : openSignatures(payment);
  const dead = status === 'releasing' ? (payment.deadIds ?? []) : [];
  return [...dead, ...signed.map(({ txid }) => txid)].includes(normHex(release_hash));
}
