import { firstGood } from '../core/first-good.ts';
import { HttpError, inOrder } from '../core/http.ts';
import type { Answer } from '../outbox/engine/payment.ts';
import { isThrottled, RpcError } from './evm/rpc.ts';
import { LedgerError } from './ledger-error.ts';

/** The ids of what was handed over before. */
const offered = new Set<string>();

/**
 * Hands a signed transaction to a chain: to its first host, and to the next where that one is out of order
 * or silent. Whoever then finds it nowhere hands it over again, and from then on all hosts get it: one may
 * have kept it to itself. It can land only once.
 */
export async function offer<T>(
  hosts: readonly string[],
  txid: string,
  send: (hosts: readonly string[]) => Promise<T>,
): Promise<T> {
  const isNew = !offered.has(txid);
  offered.add(txid);
  const calls = inOrder(hosts).map((host) => () => send([host]));
  return isNew ? sendToOne(calls) : sendToAll(calls);
}

/** Refusals by one host while another one may have passed the transaction on; with whether all hosts were asked. */
const doubted = new WeakMap<object, 'by some' | 'by all'>();

/**
 * What a refusal means in the end. Another host may be a block behind, and refuse what the first one took before
 * it broke off: whoever reads then that nothing was sent pays twice.
 */
export function weighRefusal(answer: Answer, refusal: object): Answer {
  const isNo = answer.kind === 'refused' || answer.kind === 'outdated';
  const doubt = doubted.get(refusal);
  if (!isNo || !doubt) return answer;
  // Sent again and again by itself, it would hide the reason for good where one host is out of order.
  return { kind: 'unanswered', ...(doubt === 'by all' && { reason: answer.reason }) };
}

type Calls<T> = readonly (() => Promise<T>)[];

/** The chain's "no" is an answer, too: the others would say the same. */
async function sendToOne<T>(calls: Calls<T>): Promise<T> {
  /** The hosts that broke off, or still owe their answer. */
  const unclear = new Set<() => Promise<T>>();
  const answer = await firstGood(
    calls.map((call) => async (): Promise<{ value: T } | { refusal: Error }> => {
      unclear.add(call);
      try {
        return { value: await call() };
      } catch (error) {
        if (hasSurelyNot(error)) unclear.delete(call);
        if (!isRefusal(error)) throw error;
        if (unclear.size > 0) doubted.set(error, 'by some');
        return { refusal: error };
      }
    }),
  );
  if ('refusal' in answer) throw answer.refusal;
  return answer.value;
}

async function sendToAll<T>(calls: Calls<T>): Promise<T> {
  try {
    return await Promise.any(calls.map((call) => call()));
  } catch (error) {
    const errors: readonly unknown[] = error instanceof AggregateError ? error.errors : [error];
    const refusal = errors.find(isRefusal);
    if (refusal && !errors.every(hasSurelyNot)) doubted.set(refusal, 'by all');
    throw refusal ?? errors[0];
  }
}

/** Whether a host that answers so has passed nothing on. */
const hasSurelyNot = (error: unknown): boolean => isRefusal(error) || wasTurnedAway(error);

const isRefusal = (error: unknown): error is LedgerError | RpcError =>
  error instanceof LedgerError || (error instanceof RpcError && !isThrottled(error));

/** Whether the request came no further than a gateway, such as one with a rate limit. */
const wasTurnedAway = (error: unknown): boolean =>
  error instanceof HttpError ? error.status < 500 : error instanceof RpcError;
