import { useCallback, useEffect, useState, useSyncExternalStore } from 'react';
import { HiddenPage } from '../../core/web-views/HiddenPage.tsx';
import { pageScript } from '../../core/web-views/page-script.ts';
import { useWebViewsBusy } from '../../core/web-views/slots.ts';
import { useSiteAnswer } from '../../core/web-views/use-site-answer.ts';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';
import { settings } from '../../settings.ts';
import source from './live-credit.js?raw';
import { buildBalanceBody, forgetPayCredit, recordLivePayCredit } from './pay-credit.ts';
import { buildGetDaduWalletsBody } from './wallet-requests.ts';

type Props = { readonly address: string };

/** As often as a page that is there asks. */
const RETRY_MS = 20_000;

/**
 * Keeps the user's credit fresh, unseen. It gives way to every other request of the pay service. An open page knows
 * only the session that it began with: each sign-in needs a new `key`.
 */
export function PayCreditLive({ address }: Props) {
  const isBusy = useWebViewsBusy();
  const isActive = useSyncExternalStore(subscribeAppState, getAppState) === 'active';
  const [pageKey, setPageKey] = useState(0);
  const renew = useCallback(() => setPageKey((key) => key + 1), []);
  useEffect(() => forgetPayCredit, []);
  if (isBusy || !isActive || !address) return null;
  return <LivePage key={`${address} ${pageKey}`} address={address} onEnd={renew} />;
}

function LivePage({ address, onEnd }: Props & { readonly onEnd: () => void }) {
  const origin = settings.payOrigin;
  const { nonce, noteUrl, readText } = useSiteAnswer(origin);
  const [isLost, setIsLost] = useState(false);
  const [script] = useState(() => {
    const bodies = [buildBalanceBody(address), buildGetDaduWalletsBody()];
    return pageScript(source, { origin, bodies, nonce });
  });

  useEffect(() => {
    if (!isLost) return;
    const timer = setTimeout(onEnd, RETRY_MS);
    return () => clearTimeout(timer);
  }, [isLost, onEnd]);

  return (
    <HiddenPage
      startUrl={`${origin}/`}
      scriptBeforeContent={script}
      onNavigation={noteUrl}
      onMessage={(message) => {
        const text = readText(message);
        if (text !== null) recordLivePayCredit(text);
      }}
      onLoadFailure={() => setIsLost(true)}
      onDeadPage={onEnd}
    />
  );
}
