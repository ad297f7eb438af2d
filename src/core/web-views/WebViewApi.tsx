import { useEffect, useState } from 'react';
import { settings } from '../../settings.ts';
import { reportSilence } from '../connectivity.ts';
import { diagMark } from '../diagnostics.ts';
import { fieldsOf, isRecord, parseJson } from '../parse.ts';
import { en } from '../text.ts';
import { HiddenPage } from './HiddenPage.tsx';
import { pageScript } from './page-script.ts';
import source from './pay-request.js?raw';
import { useUserRequest } from './site-user.ts';
import { useSingleResult } from './use-single-result.ts';
import { useSiteAnswer } from './use-site-answer.ts';

type Props = {
  /** URL-encoded form text that begins with "function=" and the kind of request. */
  readonly body: string;
  /** Called once: whether the service reports success, and its answer or the reason for the failure. */
  readonly onResult: (ok: boolean, text: string) => void;
  /** Adds the page's CSRF token to the request. */
  readonly needsCsrf?: boolean;
  /** The request needs no signed-in account. */
  readonly isForAnybody?: boolean;
  /** The prefix of the request's lines in the diagnostic log. Without it, nothing is logged. */
  readonly diagLabel?: string;
};

/** The pay service's answer to a request without a signed-in user. */
const NOBODY = JSON.stringify({
  success: false,
  response: { error: en('Sign in so that your transfers can be paid.') },
});

/**
 * Sends one request to the pay service, from a hidden page of the service with the user's cookies. It waits
 * until `useUserRequest` allows it. A new request needs a new `key`.
 */
export function WebViewApi({ body, onResult, needsCsrf = false, isForAnybody, diagLabel }: Props) {
  const origin = settings.payOrigin;
  const { nonce, noteUrl, readText } = useSiteAnswer(origin);
  /** After a post, the service's page may redirect, and the next page must not post the request again. */
  const [isPosted, setIsPosted] = useState(false);
  const [script] = useState(() => pageScript(source, { origin, body, needsCsrf, nonce }));
  const request = useUserRequest(origin !== '', { isPosted, isForAnybody });
  const { isReady, limitMs, isRefused } = request;
  const deliver = useSingleResult(onResult, {
    // Without a pay service the request fails at once.
    limitMs: origin === '' ? 0 : limitMs,
    late: [false, isRefused ? NOBODY : en('Timed out reaching Pay.')],
  });

  useEffect(() => {
    if (isReady && diagLabel) diagMark(`${diagLabel}:slot`);
  }, [isReady, diagLabel]);

  function hear(message: string): void {
    const note = fieldsOf(parseJson(message));
    if (note.isPosted === true && note.n === nonce) setIsPosted(true);
    const text = readText(message);
    const ok = text === null ? null : readSuccess(text);
    if (text !== null && ok === null) setIsPosted(false);
    // An HTML page is no answer: the script tries again.
    if (text === null || ok === null || !deliver(ok, text) || !diagLabel) return;
    diagMark(`${diagLabel}:result ${ok ? 'ok' : 'soft-fail'} ${text.slice(0, 60)}`);
  }

  if (!isReady) return null;
  return (
    <HiddenPage
      startUrl={`${origin}/`}
      scriptBeforeContent={isPosted ? '' : script}
      onNavigation={noteUrl}
      onMessage={hear}
      onLoadFailure={() => {
        reportSilence();
        deliver(false, en('Pay failed to load.'));
      }}
    />
  );
}

/** Whether an answer reports success, in one of three possible fields; null if it isn't JSON. */
export function readSuccess(text: string): boolean | null {
  try {
    const answer: unknown = JSON.parse(text);
    if (!isRecord(answer)) return false;
    const { success, ok, response } = answer;
    return success === true || ok === true || (isRecord(response) && response.ok === true);
  } catch {
    return null;
  }
}
