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

/** Orders that the pay service is being asked for. */
const underWay = new Set<DirectNote>();

/**
 * Has the pay service record a transfer that is paid at once. Goes on after its screen has closed: what comes into
 * being has to be taken back then. The order is stored first, as the app may end before the answer comes.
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

/** No answer comes any more to a request that is older. */
const LATE_MS = 60_000;

/** Looks for the transfers that were ordered without an answer, and gives those that there are to `take`. */
export async function recallOrders(
  ask: (body: string) => Promise<PayReply>,
  take: (transfer: Pick<DirectTransfer, 'token' | 'ref'>) => void,
): Promise<void> {
  /** What is ordered again at this moment could be taken for the former transfer. */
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

/** After a lost answer nobody knows the transfer's name: it is found in the user's list by what it is for. */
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
        // The service may not have heard yet that an earlier one was paid.
        if (isFor(order, row) && !(await findPaid(row.app_ref))) return toCreated(row);
      }
      await pause(EVERY_MS);
    }
    throw error;
  }
}

/** Whether a transfer is what was ordered, and this phone doesn't know it yet. */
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
