import { pause } from '../../../core/pace.ts';
import { parseJson } from '../../../core/parse.ts';
import { askPay } from '../../../core/web-views/ask-pay.tsx';
import { findEtransferAsset } from '../../../wallet/etransfer-assets.ts';
import { wholeToBase } from '../../../wallet/holds.ts';
import {
  type CreatedTransfer,
  type EtransferRow,
  parseEtransferCreate,
  parseEtransferList,
} from '../answers.ts';
import { askService, Unanswered } from '../ask-service.ts';
import { findIntent, getEtransferStore, isGivenUp } from '../etransfer-store.ts';
import { buildEtransferCreate, buildEtransferList, type EtransferOrder } from '../requests.ts';
import { findPaid } from '../transfer-payment.ts';

type DirectOrder = EtransferOrder & { readonly email: string; readonly destination: string };

const EVERY_MS = 5000;
const MOST_TRIES = 24;

/**
 * Has the pay service record a transfer that is paid at once. After a lost answer nobody knows its name: it is found
 * among the user's transfers by what it is for. Goes on after its screen has closed: what comes into being has to be
 * taken back then.
 */
export async function createDirect(
  order: DirectOrder,
  onSilence: () => void,
): Promise<CreatedTransfer> {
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

/** An older one for the same that was never paid will do, too. */
function isFor({ email, destination, asset, amount }: DirectOrder, row: EtransferRow): boolean {
  const { decimals = 0 } = findEtransferAsset(asset) ?? {};
  return (
    row.status === 'awaiting_release' &&
    row.release_hash === '' &&
    row.asset === asset &&
    row.destination.toLowerCase() === destination.toLowerCase() &&
    row.recipient_email.toLowerCase() === email.trim().toLowerCase() &&
    wholeToBase(row.amount, decimals) === wholeToBase(amount, decimals) &&
    !findIntent(getEtransferStore(), { ref: row.app_ref }) &&
    !isGivenUp(row.app_ref)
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
