import { firstGood } from '../core/first-good.ts';
import { inOrder } from '../core/http.ts';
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

type Calls<T> = readonly (() => Promise<T>)[];

/** The chain's "no" is an answer, too: the others would say the same. */
async function sendToOne<T>(calls: Calls<T>): Promise<T> {
  const answer = await firstGood(
    calls.map((call) => async (): Promise<{ value: T } | { refusal: unknown }> => {
      try {
        return { value: await call() };
      } catch (error) {
        if (isRefusal(error)) return { refusal: error };
        throw error;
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
    throw errors.find(isRefusal) ?? errors[0];
  }
}

const isRefusal = (error: unknown): boolean =>
  error instanceof LedgerError || (error instanceof RpcError && !isThrottled(error));
