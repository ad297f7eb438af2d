import { isRecord, parseJson } from '../../core/parse.ts';
import { setEtrHolds } from '../../wallet/holds.ts';
import { type EtransferRow, parseEtransferList } from './answers.ts';
import { nameIntents } from './coded-transfer.ts';
import { isGivenUp } from './etransfer-store.ts';
import { holdsNothing } from './give-up.ts';
import { findPaid } from './release/transfer-payment.ts';
import { buildEtransferReleaseReport } from './requests.ts';

/**
 * Reads the pay service's list of the user's transfers, and records their states on the phone. Null if the
 * answer has no list.
 */
export async function readRows(
  text: string,
  post: (body: string) => unknown,
): Promise<readonly EtransferRow[] | null> {
  const answer = parseJson(text);
  if (!isRecord(answer) || !answer.success) return null;
  const listed = parseEtransferList(answer);
  nameIntents(listed);
  const rows = await Promise.all(listed.map((row) => withPayment(row, post)));
  setEtrHolds(rows.filter(({ app_ref }) => !holdsNothing(app_ref)));
  return rows;
}

/**
 * Adds a payment that the service may not know yet. Otherwise the user could think that the transfer is
 * unpaid, and pay again.
 */
async function withPayment(
  row: EtransferRow,
  post: (body: string) => unknown,
): Promise<EtransferRow> {
  if (isGivenUp(row.app_ref)) return { ...row, status: 'cancelled' };
  const hash = row.release_hash ? null : await findPaid(row.app_ref);
  if (!hash) return row;
  void post(buildEtransferReleaseReport(row.claim_token, hash));
  return { ...row, status: 'releasing', release_hash: hash };
}
