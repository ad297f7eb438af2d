import { useEffect, useSyncExternalStore } from 'react';
import { createStore } from '../store.ts';
import { en } from '../text.ts';
import { WebViewApi } from './WebViewApi.tsx';

export type PayReply = {
  /** Whether the service reports a success. */
  readonly ok: boolean;
  /** Its answer, or why there is none. */
  readonly text: string;
};

type Options = {
  /** Sends the page's own token along. */
  readonly needsCsrf?: boolean;
  /** Visitors without an account may ask for it, too. */
  readonly isForAnybody?: boolean;
  /** Begins the request's marks in the diagnostics; without it there are none. */
  readonly diagLabel?: string;
  /** Ends the request when its caller needs it no more. */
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
/** Said by `PayRequests`. Until it is drawn, and while its user changes, requests wait. */
let isForbidden = false;

/**
 * Asks the pay service in the name of the signed-in user. The body is form text: "function=" and the kind of
 * request, then its fields, each value URI-encoded. Never rejects: a lock, a change of user and the caller's signal
 * end the request with a failure, and what is answered later reaches nobody.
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

/** The wallet was opened: requests are taken, also before their frame is drawn. The returned function ends them all. */
export function openPayRequests(): () => void {
  isLocked = false;
  return () => {
    isLocked = true;
    endAll();
  };
}

type Props = {
  /** Without it nothing is asked, and all requests fail. */
  readonly isAllowed: boolean;
};

/** Draws the hidden pages of all requests. They belong to its user: for another one it needs a new `key`. */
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
