import { createStore } from '../../core/store.ts';
import type { Payment } from './payment.ts';

/** The only stored list: every payment that was queued or signed, the oldest first. */
const payments = createStore<readonly Payment[]>([]);

export const getPayments = payments.get;
export const subscribePayments = payments.subscribe;

export const getPayment = (id: string): Payment | undefined =>
  getPayments().find((payment) => payment.id === id);

export function replacePayments(next: readonly Payment[]): void {
  if (next.length + getPayments().length > 0) payments.set(next);
}

export const appendPayment = (payment: Payment): void => payments.set([...getPayments(), payment]);

/** If `alter` returns null, the payment is removed. If it returns the same object, nothing changes. */
export function changePayment(id: string, alter: (payment: Payment) => Payment | null): void {
  const now = getPayments();
  const next = now.flatMap((payment) => (payment.id === id ? (alter(payment) ?? []) : payment));
  const isChanged = next.length < now.length || next.some((payment, at) => payment !== now[at]);
  if (isChanged) payments.set(next);
}
