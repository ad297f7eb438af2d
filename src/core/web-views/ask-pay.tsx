import { useEffect, useSyncExternalStore } from 'react';
import { createStore } from '../store.ts';
import { en } from '../text.ts';
import { WebViewApi } from './WebViewApi.tsx';

export type PayReply = {
  /** Whether the service reports success. */
  readonly ok: boolean;
  /** The service's answer, or the reason for the failure. */
  readonly text: string;
};

type Options = {
  /** Adds the page's CSRF token to the request. */
  readonly needsCsrf?: boolean;
  /** The request needs no signed-in account. */
  readonly isForAnybody?: boolean;
  /** The prefix of the request's lines in the diagnostic log. Without it, nothing is logged. */
  readonly diagLabel?: string;
  /** Lets the caller cancel the request. */
  readonly signal?: AbortSignal;
};

type Request = Options & {
  readonly id: number;
  readonly body: string;
  readonly end: (ok: boolean, text: string) => void;
};

const ENDED = en('The request was ended.');

const requests = createStore<readonly Request[]>([]);
let lastId = 0;
let isLocked = false;
/** If true, requests fail. Before `PayRequests` is mounted, and while its user changes, they wait. */
let isForbidden = false;

/**
 * Asks the pay service in the name of the signed-in user. The body is URL-encoded form text that begins
 * with "function=" and the kind of request. It never rejects: a lock, a change of user and the caller's
 * signal end the request with a failure, and a later answer is ignored.
 */
export function askPay(body: string, options: Options = {}): Promise<PayReply> {
  const { signal } = options;
  if (isLocked || isForbidden || signal?.aborted) {
    return Promise.resolve({ ok: false, text: ENDED });
  }
  return new Promise((resolve) => {
    const request: Request = {
      ...options,
      id: ++lastId,
      body,
      end(ok, text) {
        requests.set(requests.get().filter((other) => other !== request));
        signal?.removeEventListener('abort', giveUp);
        resolve({ ok, text });
      },
    };
    const giveUp = () => request.end(false, ENDED);
    signal?.addEventListener('abort', giveUp);
    requests.set([...requests.get(), request]);
  });
}

/**
 * Called when the wallet is unlocked. Requests are accepted from now on, even before `PayRequests` is
 * mounted. The returned function ends them all.
 */
export function openPayRequests(): () => void {
  isLocked = false;
  return () => {
    isLocked = true;
    endAll();
  };
}

type Props = {
  /** If false, nothing is sent and all requests fail. */
  readonly isAllowed: boolean;
};

/**
 * Renders the hidden pages of all requests. They belong to one user: for another user it needs a new `key`.
 */
export function PayRequests({ isAllowed }: Props) {
  const asked = useSyncExternalStore(requests.subscribe, requests.get);
  useEffect(() => {
    isForbidden = !isAllowed;
    if (!isAllowed) endAll();
    return () => {
      endAll();
      isForbidden = false;
    };
  }, [isAllowed]);
  if (!isAllowed) return null;
  return asked.map(({ id, end, signal, ...request }) => (
    <WebViewApi key={id} {...request} onResult={end} />
  ));
}

function endAll(): void {
  for (const { end } of requests.get()) end(false, ENDED);
}
