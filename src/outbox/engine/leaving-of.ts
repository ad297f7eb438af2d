import { COINS } from '../../chains/coins.ts';
import { isSameAddress } from '../../chains/same-address.ts';
import { DEFAULT_PATHS } from '../../platform/default-paths.ts';
import type { Leaving, LeavingAmount } from '../../wallet/leaving.ts';
import { nativeKey } from '../../wallet/send-asset.ts';
import { isDead, type Payment, type Taken } from './payment.ts';
import { isHolding, signaturesOf } from './signatures.ts';

/** The amounts that a payment takes from its sender's address; null if it isn't signed or takes nothing. */
export function leavingOf(payment: Payment): Leaving | null {
  const { id, asset, family, fromAddress, derivationPath, end, endedAt } = payment;
  const signed = signaturesOf(payment);
  if (signed.length === 0 || isDead(end)) return null;
  // Another version of the app may have paid in a coin that this version doesn't know.
  if (!Object.hasOwn(COINS, family)) return null;
  const isLeft = !end && !isHolding(payment);
  const fees = signed.map(({ feeBase = '0' }) => BigInt(feeBase));
  const feeBase = String(fees.toSorted((a, b) => (a < b ? 1 : -1))[0]);
  // A reverted payment costs only its fee.
  const taken = end === 'failed' ? [] : takenBy(payment);
  const takes = addFee(taken, nativeKey(asset), feeBase);
  if (takes.length === 0) return null;
  return {
    id,
    family,
    from: fromAddress,
    isFromDefault: !derivationPath || derivationPath === DEFAULT_PATHS[COINS[family].coinType],
    takes,
    ...(end && { landedAt: endedAt ?? 0 }),
    ...(isLeft && { isLeft }),
    ...(!isLeft && payment.kind === 'intent' && payment.purpose && { purpose: payment.purpose }),
  };
}

/** A payment to the own address takes nothing but its fee. */
function takenBy(payment: Payment): readonly Taken[] {
  const { family, fromAddress, to } = payment;
  const isCall = payment.kind === 'intent' && payment.isCall;
  return !isCall && isSameAddress(family, fromAddress, to) ? [] : paidBy(payment);
}

/** The amounts that a payment is about, without its fee, even if they stay in the wallet. */
export function paidBy(payment: Payment): readonly Taken[] {
  const { asset, amountBase } = payment;
  const takes = payment.kind === 'intent' && payment.isCall ? payment.takes : undefined;
  return takes ?? [{ key: asset.key, amountBase }];
}

/** Adds the fee, with one entry for each asset. */
function addFee(
  taken: readonly Taken[],
  coinKey: string,
  feeBase: string,
): readonly LeavingAmount[] {
  const amounts = new Map<string, bigint>();
  for (const { key, amountBase } of [...taken, { key: coinKey, amountBase: '0' }]) {
    amounts.set(key, (amounts.get(key) ?? 0n) + BigInt(amountBase));
  }
  return [...amounts]
    .map(([key, amount]) => ({
      key,
      amountBase: String(amount),
      feeBase: key === coinKey ? feeBase : '0',
    }))
    .filter((entry) => entry.amountBase !== '0' || entry.feeBase !== '0');
}
