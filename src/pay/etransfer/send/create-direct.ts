import { msSince } from '../../../core/ms-since.ts';
import { pause } from '../../../core/pace.ts';
import { parseJson } from '../../../core/parse.ts';
import { askPay, type PayReply } from '../../../core/web-views/ask-pay.tsx';
import { findEtransferAsset } from '../../../wallet/etransfer-assets.ts';
import { wholeToBase } from '../../../wallet/holds.ts';
import { accountOfUser, isForUser } from '../../account/pay-user.ts';
import {
  type CreatedTransfer,
  type EtransferRow,
  parseEtransferCreate,
  parseEtransferList,
} from '../answers.ts';
import { askService, Unanswered } from '../ask-service.ts';
import {
  type DirectNote,
  type DirectTransfer,
  findIntent,
  forgetOrder,
  getEtransferStore,
  isOwnDirect,
  isSameOrder,
  saveDirect,
  storeOrder,
} from '../etransfer-store.ts';
import { findPaid } from '../release/transfer-payment.ts';
import { buildEtransferCreate, buildEtransferList, type EtransferOrder } from '../requests.ts';

type DirectOrder = EtransferOrder & { readonly email: string; readonly destination: string };

const EVERY_MS = 5000;
const MOST_TRIES = 24;

/** Orders whose request to the pay service is running. */
const underWay = new Set<DirectNote>();

/**
 * Has the pay service create a transfer that is paid at once. It continues after the screen was closed,
 * because a transfer that is created then must be cancelled. The order is stored first, in case the app is
 * closed before the answer.
 */
export async function createDirect(
  order: DirectOrder,
  onSilence: () => void,
): Promise<CreatedTransfer> {
  const { email, destination, asset, amount } = order;
  const note = { ...accountOfUser(), email, destination, asset, amount, orderedAt: Date.now() };
  underWay.add(note);
  try {
    await storeOrder(note);
    const created = await orderDirect(order, onSilence);
    if (created.mode === 'direct') saveDirect(created, 'asked');
    forgetOrder(note);
    return created;
  } catch (error) {
    if (!(error instanceof Unanswered)) forgetOrder(note);
    throw error;
  } finally {
    underWay.delete(note);
  }
}

/** After this time an order without a transfer in the list is forgotten. */
const LATE_MS = 60_000;

/** Looks in the user's list for transfers whose creation was never answered, and passes them to `take`. */
export async function recallOrders(
  ask: (body: string) => Promise<PayReply>,
  take: (transfer: Pick<DirectTransfer, 'token' | 'ref'>) => void,
): Promise<void> {
  /** Whether the same order is being repeated now. The new transfer could be mistaken for the old one. */
  const isUnderWay = (note: DirectNote) => [...underWay].some((other) => isSameOrder(note, other));
  const waiting = () =>
    getEtransferStore().orders.filter((note) => !isUnderWay(note) && isForUser(note.account));
  if (waiting().length === 0) return;
  const { ok, text } = await ask(buildEtransferList());
  if (!ok) return;
  const rows = parseEtransferList(parseJson(text));
  for (const note of waiting()) {
    const row = rows.find((other) => isFor(note, other));
    if (row) take({ token: row.claim_token, ref: row.app_ref });
    if (row || msSince(note.orderedAt) > LATE_MS) forgetOrder(note);
  }
}

/**
 * If the answer is lost, the transfer's reference is unknown. The transfer is then found in the user's list
 * by its content.
 */
async function orderDirect(order: DirectOrder, onSilence: () => void): Promise<CreatedTransfer> {
  try {
    return await askService(
      buildEtransferCreate({ ...order, mode: 'direct' }),
      parseEtransferCreate,
    );
  } catch (error) {
    if (!(error instanceof Unanswered)) throw error;
    onSilence();
    for (let tries = 0; tries < MOST_TRIES; tries += 1) {
      const { text } = await askPay(buildEtransferList());
      for (const row of parseEtransferList(parseJson(text))) {
        // The service may not know yet that an earlier transfer with the same content was paid.
        if (isFor(order, row) && !(await findPaid(row.app_ref))) return toCreated(row);
      }
      await pause(EVERY_MS);
    }
    throw error;
  }
}

/** Whether a transfer in the list matches the order, and isn't known to this phone yet. */
function isFor(order: Omit<DirectNote, 'orderedAt'>, row: EtransferRow): boolean {
  const { email, destination, asset, amount } = order;
  const { decimals = 0 } = findEtransferAsset(asset) ?? {};
  return (
    row.status === 'awaiting_release' &&
    row.release_hash === '' &&
    row.asset === asset &&
    row.destination.toLowerCase() === destination.toLowerCase() &&
    row.recipient_email.toLowerCase() === email.trim().toLowerCase() &&
    wholeToBase(row.amount, decimals) === wholeToBase(amount, decimals) &&
    !findIntent(getEtransferStore(), { ref: row.app_ref }) &&
    !isOwnDirect(row.app_ref)
  );
}

const toCreated = ({ claim_token, app_ref, asset, amount }: EtransferRow): CreatedTransfer => ({
  token: claim_token,
  ref: app_ref,
  mode: 'direct',
  asset,
  amount,
  url: '',
  symbol: findEtransferAsset(asset)?.symbol ?? '',
});
