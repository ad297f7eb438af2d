import { useEffect, useRef, useState } from 'react';
import { isOnline, subscribeConnectivity } from '../../core/connectivity.ts';

/** The state of a question to a service. */
export type Answer<T> =
  /** There is no question. */
  | { readonly kind: 'none' }
  | { readonly kind: 'pending' }
  | { readonly kind: 'there'; readonly value: T }
  | { readonly kind: 'failed'; readonly error: unknown };

type Options = {
  /** Waits this long before asking, because the user may still be typing (debounce). */
  readonly settleMs?: number;
  /** After a failure the question is repeated after this time. */
  readonly retryMs?: number;
  /** Sends a slow service only one request at a time, and skips questions that were replaced meanwhile. */
  readonly isPatient?: boolean;
};

/**
 * Asks a service whenever the question changes, and returns only the answer to the current question. Failed
 * questions are repeated when the phone is back online.
 */
export function useAnswer<T>(
  question: string | null,
  ask: () => Promise<T>,
  { settleMs = 0, retryMs, isPatient = false }: Options = {},
) {
  const latest = useRef(ask);
  latest.current = ask;
  const underWay = useRef<Promise<unknown>>(Promise.resolve());
  const [tries, setTries] = useState(0);
  const [said, setSaid] = useState<{ to: string; answer: Answer<T> } | null>(null);
  const name = question && `${tries} ${question}`;

  useEffect(() => {
    if (name === null) return;
    let isWanted = true;
    let timer = setTimeout(async () => {
      if (isPatient) await underWay.current;
      if (!isWanted) return;
      const asked = latest.current().then(
        (value): Answer<T> => ({ kind: 'there', value }),
        (error): Answer<T> => ({ kind: 'failed', error }),
      );
      underWay.current = asked;
      const answer = await asked;
      if (!isWanted) return;
      setSaid({ to: name, answer });
      if (answer.kind !== 'failed' || retryMs === undefined) return;
      timer = setTimeout(() => setTries((count) => count + 1), retryMs);
    }, settleMs);
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [name, settleMs, retryMs, isPatient]);

  const unsaid: Answer<T> = name === null ? { kind: 'none' } : { kind: 'pending' };
  const answer = said && said.to === name ? said.answer : unsaid;

  const hasFailed = answer.kind === 'failed';
  useEffect(() => {
    if (!hasFailed) return;
    return subscribeConnectivity(() => isOnline() && setTries((count) => count + 1));
  }, [hasFailed]);

  return {
    answer,
    retry: () => setTries(tries + 1),
  };
}
