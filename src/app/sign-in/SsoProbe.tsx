import { useRef } from 'react';
import { isRecord, parseJson } from '../../core/parse.ts';
import { HiddenPage } from '../../core/web-views/HiddenPage.tsx';
import { pageScript } from '../../core/web-views/page-script.ts';
import { useSingleResult } from '../../core/web-views/use-single-result.ts';
import { isRevivFamilyHost } from '../../platform/web-view/hosts.ts';
import type { WebViewHandle } from '../../platform/web-view/WebView.tsx';
import { settings } from '../../settings.ts';
import source from './session-status.js?raw';

type Props = {
  /** A new key asks anew. */
  readonly probeKey: number;
  /** Called once for each key. Only the accounts site's own word makes it false. */
  readonly onResult: (isSignedIn: boolean) => void;
};

const LIMIT_MS = 6000;

/** Asks the accounts site whether the browser's session still stands. */
export const SsoProbe = ({ probeKey, onResult }: Props) => (
  <Probe key={probeKey} onResult={onResult} />
);

function Probe({ onResult }: Pick<Props, 'onResult'>) {
  const origin = settings.accountsOrigin;
  const page = useRef<WebViewHandle>(null);
  const deliver = useSingleResult(onResult, { limitMs: LIMIT_MS, late: [true] });

  function hear(message: string): void {
    const status = parseJson(message);
    if (isRecord(status) && typeof status.signedIn === 'boolean') deliver(status.signedIn);
  }

  return (
    <HiddenPage
      ref={page}
      startUrl={`${origin}/sso.php?op=session-status`}
      shouldLoad={isRevivFamilyHost}
      onLoadEnd={() => page.current?.runScript(pageScript(source, { origin }))}
      onMessage={hear}
      onLoadFailure={() => deliver(true)}
      onHttpStatus={() => deliver(true)}
    />
  );
}
