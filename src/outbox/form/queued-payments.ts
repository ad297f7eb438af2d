import { isSameAddress } from '../../chains/same-address.ts';
import { chainKey, type OutboxDraft } from '../engine/entry.ts';
import type { Payment } from '../engine/payment.ts';
import { signaturesOf } from '../engine/signatures.ts';

/** Parked payments are left out, because they wait for the user, not for the network. */
const QUEUED: readonly Payment['status'][] = ['queued', 'sending'];

/**
 * The most that can be sent beside the queued payments, if it were `most` without them. In the chain's own
 * coin, each queued payment needs a fee as well: about as much as `most` leaves of the balance.
 */
export function mostBeside(
  queued: readonly Payment[],
  { asset }: Pick<OutboxDraft, 'asset'>,
  balance: string,
  most: string,
): string {
  const onChain = queued.filter((payment) => chainKey(payment.asset) === chainKey(asset));
  const amounts = onChain.flatMap(({ asset: { key }, amountBase }) =>
    key === asset.key ? BigInt(amountBase) : [],
  );
  const fees = asset.native ? BigInt(onChain.length) * (BigInt(balance) - BigInt(most)) : 0n;
  const rest = amounts.reduce((left, amount) => left - amount, BigInt(most) - fees);
  return String(rest > 0n ? rest : 0n);
}

/**
 * The payments from an address that are queued but not signed yet. No chain knows them, and the balance
 * still includes their amounts. With `assetKey`, only the payments in that asset are listed.
 */
export const listQueued = (
  payments: readonly Payment[],
  address: string,
  assetKey?: string,
): readonly Payment[] =>
  payments
    .filter((payment) => QUEUED.includes(payment.status) && signaturesOf(payment).length === 0)
    .filter(({ family, fromAddress }) => isSameAddress(family, fromAddress, address))
    .filter(({ asset }) => assetKey === undefined || asset.key === assetKey);
