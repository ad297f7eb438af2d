import { setLeaving } from '../../wallet/leaving.ts';
import { leavingOf } from './leaving-of.ts';
import { isDead, type Payment } from './payment.ts';
import { getPayment, getPayments } from './payment-list.ts';
import { openSignatures } from './signatures.ts';

/** What is known of each payment: most of them stay the same while one changes. */
const known = new WeakMap<Payment, ReturnType<typeof leavingOf>>();

/** Every balance that the app shows is without what these payments take. */
export function tellBalances(): void {
  const leaving = getPayments().flatMap((payment) => {
    if (!known.has(payment)) known.set(payment, leavingOf(payment));
    return known.get(payment) ?? [];
  });
  setLeaving(leaving, hasArrived);
}

/** Whether balances that are read from now on are without the payment; null when nobody can tell. */
async function hasArrived(id: string): Promise<boolean | null> {
  const payment = getPayment(id);
  if (!payment || payment.end) return !isDead(payment?.end);
  try {
    // The families are large, and most balances are read while nothing is on its way.
    const [{ lookFor }, { utxoCoinFor }] = await Promise.all([
      import('./look.ts'),
      import('../../chains/utxo/utxo-coin-for.ts'),
    ]);
    const { fate } = await lookFor(payment);
    const coin = utxoCoinFor(payment.family);
    if (!coin || fate === 'missing') return ['landed', 'failed'].includes(fate);
    // These explorers count what waits, once they no longer list what it spends.
    const listed = await coin.getUtxos(payment.fromAddress);
    const spent = new Set(openSignatures(payment).flatMap(({ slots }) => slots));
    return !listed.some(({ txid, vout }) => spent.has(`${txid}:${vout}`));
  } catch {
    return null;
  }
}
