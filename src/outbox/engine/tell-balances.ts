import { setLeaving } from '../../wallet/leaving.ts';
import { leavingOf } from './leaving-of.ts';
import { isDead, type Payment } from './payment.ts';
import { getPayment, getPayments } from './payment-list.ts';
import { openSignatures } from './signatures.ts';

/** A cache, because most payments stay the same while one changes. */
const known = new WeakMap<Payment, ReturnType<typeof leavingOf>>();

/** Subtracts the payments on their way from every balance that the app shows. */
export function tellBalances(): void {
  const leaving = getPayments().flatMap((payment) => {
    if (!known.has(payment)) known.set(payment, leavingOf(payment));
    return known.get(payment) ?? [];
  });
  setLeaving(leaving, hasArrived);
}

/** Whether newly read balances already include the payment; null if that is unknown. */
async function hasArrived(id: string): Promise<boolean | null> {
  const payment = getPayment(id);
  if (!payment || payment.end) return !isDead(payment?.end);
  try {
    // Loaded only when needed, because the families are large and most balances are read without open
    // payments.
    const [{ lookFor }, { utxoCoinFor }] = await Promise.all([
      import('./look.ts'),
      import('../../chains/utxo/utxo-coin-for.ts'),
    ]);
    const { fate } = await lookFor(payment);
    if (fate === 'doubtful') return null;
    const coin = utxoCoinFor(payment.family);
    if (!coin || fate === 'missing') return ['landed', 'failed'].includes(fate);
    // Explorers of UTXO coins subtract a waiting payment once they no longer list the outputs that it spends.
    const listed = await coin.getUtxos(payment.fromAddress);
    const spent = new Set(openSignatures(payment).flatMap(({ slots }) => slots));
    return !listed.some(({ txid, vout }) => spent.has(`${txid}:${vout}`));
  } catch {
    return null;
  }
}
