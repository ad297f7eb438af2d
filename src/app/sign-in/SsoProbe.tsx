import { useRef } from 'react';
import { fieldsOf, isFilled, parseJson } from '../../core/parse.ts';
import { HiddenPage } from '../../core/web-views/HiddenPage.tsx';
import { pageScript } from '../../core/web-views/page-script.ts';
import { useSingleResult } from '../../core/web-views/use-single-result.ts';
import { isRevivFamilyHost } from '../../platform/web-view/hosts.ts';
import type { WebViewHandle } from '../../platform/web-view/WebView.tsx';
import { settings } from '../../settings.ts';
import sessionProbe from './session-probe.js?raw';
import sessionStatus from './session-status.js?raw';

type Props = {
  /** A new key asks again. */
  readonly probeKey: number;
  /**
   * Called once for each key. `isSignedIn` is false only if the accounts site itself says so. The e-mail
   * address tells who is signed in; null if that is unknown.
   */
  readonly onResult: (isSignedIn: boolean, email: string | null) => void;
};

const LIMIT_MS = 6000;

/** Asks the accounts site whether the browser's session is still valid, and whose it is. */
export const SsoProbe = ({ probeKey, onResult }: Props) => (
  <Probe key={probeKey} onResult={onResult} />
);

function Probe({ onResult }: Pick<Props, 'onResult'>) {
  const origin = settings.accountsOrigin;
  const page = useRef<WebViewHandle>(null);
  const deliver = useSingleResult(onResult, { limitMs: LIMIT_MS, late: [true, null] });

  function hear(message: string): void {
    const { signedIn, authed, email } = fieldsOf(parseJson(message));
    if (signedIn === false) deliver(false, null);
    else if (authed === true) deliver(true, isFilled(email) ? email : null);
  }

  return (
    <HiddenPage
      ref={page}
      startUrl={`${origin}/sso.php?op=session-status`}
      shouldLoad={isRevivFamilyHost}
      onLoadEnd={() => {
        for (const source of [sessionStatus, sessionProbe]) {
          page.current?.runScript(pageScript(source, { origin }));
        }
      }}
      onMessage={hear}
      onLoadFailure={() => deliver(true, null)}
      onHttpStatus={() => deliver(true, null)}
    />
  );
}
