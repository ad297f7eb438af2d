import { parseJson } from '../../../core/parse.ts';
import { en } from '../../../core/text.ts';
import type { PayReply } from '../../../core/web-views/ask-pay.tsx';
import { withLimit } from '../../../core/with-limit.ts';
import { isTransferPurpose, purposeOfTransfer } from '../../../wallet/holds.ts';
import { parseEtransferList } from '../answers.ts';
import { findIntent, getEtransferStore } from '../etransfer-store.ts';
import { buildEtransferList } from '../requests.ts';

/**
 * How long a payment waits for the service's answer. Other payments queue behind it, so after a timeout the
 * next ones wait only briefly.
 */
const PATIENCE_MS = 5000;
const LITTLE_PATIENCE_MS = 1000;

let patienceMs = PATIENCE_MS;

/**
 * Called right before a transfer is paid. It refuses the payment if another phone of the user has cancelled
 * the transfer or given it to another recipient. Without an answer the transfer is paid, because the
 * recipient is waiting.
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
  const own = row && findIntent(getEtransferStore(), { ref: row.app_ref });
  const isSentOn = own && row.claim_token !== '' && row.claim_token !== own.token;
  if (row?.status === 'cancelled' || isSentOn) {
    throw new Error(en('This transfer was changed on another phone of yours.'));
  }
}
