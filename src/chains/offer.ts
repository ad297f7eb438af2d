import { firstGood } from '../core/first-good.ts';
import { HttpError, inOrder } from '../core/http.ts';
import type { Answer } from '../outbox/engine/payment.ts';
import { isThrottled, RpcError } from './evm/rpc.ts';
import { LedgerError } from './ledger-error.ts';

/** The ids of all transactions that were broadcast before. */
const offered = new Set<string>();

/**
 * Broadcasts a signed transaction to the first host, and to the next one if that fails or is silent. If the
 * same transaction is broadcast again, all hosts get it, because a host may have kept it to itself. This is
 * safe, because a transaction can be mined only once.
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

/**
 * Refusals that are doubtful, because another host may have passed the transaction on. The value tells
 * whether only some hosts were asked, or all.
 */
const doubted = new WeakMap<object, 'by some' | 'by all'>();

/**
 * Decides whether a refusal is final. If the first host took the transaction and then broke the connection,
 * another one may refuse it. If the app then reported "not sent", the user would pay twice.
 */
export function weighRefusal(answer: Answer, refusal: object): Answer {
  const isNo = answer.kind === 'refused' || answer.kind === 'outdated';
  const doubt = doubted.get(refusal);
  if (!isNo || !doubt) return answer;
  // After all hosts were asked, the reason is passed on. Otherwise a single broken host would hide it for
  // ever.
  return { kind: 'unanswered', ...(doubt === 'by all' && { reason: answer.reason }) };
}

type Calls<T> = readonly (() => Promise<T>)[];

/**
 * Sends to one host after the other. A refusal by the chain ends this, because the other hosts would
 * refuse, too.
 */
async function sendToOne<T>(calls: Calls<T>): Promise<T> {
  /** The hosts that broke the connection or haven't answered yet. */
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

/** True if the host has certainly not passed the transaction on. */
const hasSurelyNot = (error: unknown): boolean => isRefusal(error) || wasTurnedAway(error);

const isRefusal = (error: unknown): error is LedgerError | RpcError =>
  error instanceof LedgerError || (error instanceof RpcError && !isThrottled(error));

/**
 * True if only a gateway answered, for example because of a rate limit, and the request never reached the
 * node.
 */
const wasTurnedAway = (error: unknown): boolean =>
  error instanceof HttpError ? error.status < 500 : error instanceof RpcError;
