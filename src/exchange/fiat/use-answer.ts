import { useEffect, useRef, useState } from 'react';
import { isOnline, subscribeConnectivity } from '../../core/connectivity.ts';

/** What a service says to a question. */
export type Answer<T> =
  /** Nothing is asked. */
  | { readonly kind: 'none' }
  | { readonly kind: 'pending' }
  | { readonly kind: 'there'; readonly value: T }
  | { readonly kind: 'failed'; readonly error: unknown };

type Options = {
  /** The user may still be typing. */
  readonly settleMs?: number;
  /** Asks again by itself so long after a failure. */
  readonly retryMs?: number;
  /** Asks a slow service one thing at a time: what was overtaken meanwhile is never asked. */
  readonly isPatient?: boolean;
};

/**
 * Asks whenever the question has changed, and gives only what was said to the question as it stands. What
 * failed is asked again once the phone is back online.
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
