import { useRef, useState } from 'react';
import type { WebViewHandle } from '../../platform/web-view/WebView.tsx';
import { settings } from '../../settings.ts';
import { fieldsOf, isFilled, parseJson } from '../parse.ts';
import source from './accounts-request.js?raw';
import { HiddenPage } from './HiddenPage.tsx';
import { pageScript } from './page-script.ts';
import { useUserRequest } from './site-user.ts';
import { useSingleResult } from './use-single-result.ts';
import { useSiteAnswer } from './use-site-answer.ts';

type LinkProps = {
  /** The user's Nostr key: 64 hex digits. */
  readonly pubkey: string;
  /** Called once, with the account's handle. */
  readonly onResult: (ok: boolean, handle: string | null) => void;
};

type ClaimProps = {
  readonly handle: string;
  /** Called once. The error is a code of the accounts site, "network" or "unknown". */
  readonly onResult: (ok: boolean, error: string | null) => void;
};

type Answer = Readonly<Record<string, unknown>>;
type CallProps = {
  readonly fields: Readonly<Record<string, string>>;
  readonly onAnswer: (answer: Answer) => void;
};

const NO_ANSWER: Answer = { ok: false, error: 'network' };
/** The accounts site's answer to a request without a signed-in user. */
const NOBODY: Answer = { ok: false, error: 'not-signed-in' };

/** Links the user's Nostr key with the signed-in account. */
export const AccountsNpubLink = ({ pubkey, onResult }: LinkProps) => (
  <AccountsCall
    fields={{ op: 'link_npub', pubkey }}
    onAnswer={({ ok, handle }) => {
      const name = typeof handle === 'string' ? handle : null;
      onResult(ok === true && name !== null, name);
    }}
  />
);

/** Claims a name for the signed-in account. */
export const AccountsHandleClaim = ({ handle, onResult }: ClaimProps) => (
  <AccountsCall
    fields={{ op: 'claim_handle', handle }}
    onAnswer={({ ok, error }) => {
      const code = isFilled(error) ? error : 'unknown';
      onResult(ok === true, ok === true ? null : code);
    }}
  />
);

/** Posts one form from a hidden page of the accounts site, as soon as `useUserRequest` allows it. */
function AccountsCall({ fields, onAnswer }: CallProps) {
  const origin = settings.accountsOrigin;
  const { nonce, noteUrl, isOnSite, readText } = useSiteAnswer(origin);
  const page = useRef<WebViewHandle>(null);
  const [isPosted, setIsPosted] = useState(false);
  const { isReady, limitMs, isRefused } = useUserRequest(true, { isPosted });
  const late = isRefused ? NOBODY : NO_ANSWER;
  const deliver = useSingleResult(onAnswer, { limitMs, late: [late] });

  function send(): void {
    if (isPosted || !isOnSite()) return;
    setIsPosted(true);
    const body = String(new URLSearchParams(fields));
    page.current?.runScript(pageScript(source, { origin, body, nonce }));
  }

  function hear(message: string): void {
    const text = readText(message);
    if (text === null) return;
    const answer = parseJson(text);
    deliver(fieldsOf(answer));
  }

  if (!isReady) return null;
  return (
    <HiddenPage
      ref={page}
      startUrl={`${origin}/`}
      onNavigation={noteUrl}
      onLoadEnd={send}
      onMessage={hear}
      onLoadFailure={() => deliver(NO_ANSWER)}
    />
  );
}
