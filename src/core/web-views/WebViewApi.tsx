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
  /** Form text: "function=" and the kind of request, then its fields, each value URI-encoded. */
  readonly body: string;
  /** Called once: whether the service reports a success, and its answer or why there is none. */
  readonly onResult: (ok: boolean, text: string) => void;
  /** Sends the page's own token along. */
  readonly needsCsrf?: boolean;
  /** Visitors without an account may ask for it, too. */
  readonly isForAnybody?: boolean;
  /** Begins the request's marks in the diagnostics; without it there are none. */
  readonly diagLabel?: string;
};

/** As the pay service answers who hasn't signed in. */
const NOBODY = JSON.stringify({
  success: false,
  response: { error: en('Sign in so that your transfers can be paid.') },
});

/**
 * One request to the pay service, made from a hidden page of the service with the user's cookies, as long as
 * `useUserRequest` lets it: a new request needs a new `key`.
 */
export function WebViewApi({ body, onResult, needsCsrf = false, isForAnybody, diagLabel }: Props) {
  const origin = settings.payOrigin;
  const { nonce, noteUrl, readText } = useSiteAnswer(origin);
  /** The service's page may go on by itself, and the next one must not post the request once more. */
  const [isPosted, setIsPosted] = useState(false);
  const [script] = useState(() => pageScript(source, { origin, body, needsCsrf, nonce }));
  const request = useUserRequest(origin !== '', { isPosted, isForAnybody });
  const { isReady, limitMs, isRefused } = request;
  const deliver = useSingleResult(onResult, {
    // Without a pay service there is nothing to wait for.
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
    // A page in place of an answer is none: the next try may bring one.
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

/** Whether an answer reports a success, which it may do in three places; null when it is no JSON. */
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
