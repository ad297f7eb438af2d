import { firstGood } from '../core/first-good.ts';
import { HttpError, inOrder } from '../core/http.ts';
import type { Answer } from '../outbox/engine/payment.ts';
import { RpcError } from './evm/rpc.ts';
import { LedgerError } from './ledger-error.ts';

/**
 * An answer to a broadcast that isn't the chain's refusal, so the next host is asked:
 * - "turned away": the host takes no payments now, and has passed this one on to nobody.
 * - "broken": a connection behind the host broke. It may have passed the transaction on before that.
 * - "odd": nobody knows what the answer means. The reason is the host's own text.
 */
export class HostTrouble extends Error {
  override readonly name = 'HostTrouble';
  readonly kind: 'turned away' | 'broken' | 'odd';
  readonly reason: string;

  constructor(kind: HostTrouble['kind'], reason: string) {
    super(`${kind}: ${reason}`);
    this.kind = kind;
    this.reason = reason;
  }
}

/** Nodes that forward payments, for example to a rollup's sequencer, report its broken connection as theirs. */
const BROKEN =
  /time(d|s)?[ -]?out|deadline exceeded|\binternal\b|\bEOF\b|connection|connect error|broken pipe|error sending request|gateway|service unavailable|no such host|pool is full/i;

/** True for texts about a breakdown behind the host, which may have passed the transaction on before. */
export const tellsOfBreakdown = (text: string): boolean => BROKEN.test(text);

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

/** The result of a broadcast that no host has taken or refused. Only an odd answer gives a reason. */
export const unanswered = (error: unknown): Answer => ({
  kind: 'unanswered',
  ...(isOdd(error) && { reason: error.reason }),
});

type Calls<T> = readonly (() => Promise<T>)[];

/**
 * Sends to one host after the other. A refusal by the chain ends this, because the other hosts would
 * refuse, too.
 */
async function sendToOne<T>(calls: Calls<T>): Promise<T> {
  /** The hosts that broke the connection or haven't answered yet. */
  const unclear = new Set<() => Promise<T>>();
  let odd: HostTrouble | null = null;
  const answer = await firstGood(
    calls.map((call) => async (): Promise<{ value: T } | { refusal: Error }> => {
      unclear.add(call);
      try {
        return { value: await call() };
      } catch (error) {
        if (hasSurelyNot(error)) unclear.delete(call);
        if (isOdd(error)) odd = error;
        if (!isRefusal(error)) throw error;
        if (unclear.size > 0) doubted.set(error, 'by some');
        return { refusal: error };
      }
    }),
  ).catch((error) => {
    throw odd ?? error;
  });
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
    throw refusal ?? errors.find(isOdd) ?? errors[0];
  }
}

const isRefusal = (error: unknown): error is LedgerError | RpcError =>
  error instanceof LedgerError || error instanceof RpcError;

const isOdd = (error: unknown): error is HostTrouble =>
  error instanceof HostTrouble && error.kind === 'odd';

/**
 * True if the host has certainly not passed the transaction on. A status below 500 comes from a gateway,
 * for example because of a rate limit: the request never reached the node. Only 408 means that the gateway
 * didn't wait for the node's answer.
 */
const hasSurelyNot = (error: unknown): boolean =>
  isRefusal(error) ||
  (error instanceof HttpError && error.status < 500 && error.status !== 408) ||
  (error instanceof HostTrouble && error.kind === 'turned away');
