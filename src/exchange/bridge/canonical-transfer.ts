/*
 * Runs one transfer over an official bridge: first the allowance, if the route names a spender,
 * then the call built for the route's rail, then the sending. Deposits go straight to
 * sendTransfer, while both ways back to Ethereum pass through sendBurn, which supplies the
 * onSigned callback for it.
 */
import { allow } from '../calls/allow.ts';
import type { Dialog } from '../trade-flow.ts';
import type { CanonicalOrder } from './bridge-order.ts';
import { buildCanonicalCall } from './canonical.ts';
import { sendBurn } from './send-burn.ts';
import { sendTransfer } from './send-transfer.ts';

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
  // The flag is set for 'op-withdraw' alone and later decides whether the burn is claimed in the
  // app or on the bridge's site.
  const burn = { purpose, address, amountBase, ...(isFromBase && { isFromBase }) };
  return sendBurn(burn, (onSigned) => sendTransfer(order, tx, dialog, { purpose, onSigned }));
}
