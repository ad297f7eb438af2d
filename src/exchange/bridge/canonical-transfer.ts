import { en } from '../../core/text.ts';
import { whenPaySession } from '../../outbox/engine/session.ts';
import { allow } from '../calls/allow.ts';
import { ExchangeError } from '../exchange-error.ts';
import type { Dialog } from '../trade-flow.ts';
import type { CanonicalOrder } from './bridge-order.ts';
import { buildCanonicalCall } from './canonical.ts';
import { forgetBurn, noteBurn } from './claim/burns.ts';
import { sendTransfer } from './send-transfer.ts';

const NOT_SAVED = en('Nothing was sent: this phone could not note the transfer. Try again.');

/**
 * Sends tokens over an official bridge, after the user has approved the token allowance. Null if he refuses
 * it.
 */
export async function sendCanonical(order: CanonicalOrder, purpose: string, dialog: Dialog) {
  const { asset, address, amountBase, route } = order;
  const { approveSpender: spender, rail } = route;
  if (spender && !(await allow({ asset, owner: address, spender, amountBase }, dialog))) {
    return null;
  }
  const tx = buildCanonicalCall[rail](address, amountBase);
  const isFromBase = rail === 'op-withdraw';
  if (rail !== 'pos-exit' && !isFromBase) return sendTransfer(order, tx, dialog, { purpose });
  /** Records the transaction before it is sent: without its hash the tokens couldn't be claimed. */
  const note = async (txid: string) => {
    const burn = { purpose, hash: `0x${txid}`, address, amountBase };
    noteBurn(isFromBase ? { ...burn, isFromBase } : burn);
    const { saved } = await whenPaySession();
    if (!(await saved())) throw new ExchangeError(NOT_SAVED);
  };
  try {
    return await sendTransfer(order, tx, dialog, { purpose, onSigned: note });
  } catch (error) {
    // Nothing was sent.
    forgetBurn(purpose);
    throw error;
  }
}
