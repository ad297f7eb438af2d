import { useCallback, useEffect, useState, useSyncExternalStore } from 'react';
import { parseJson } from '../../core/parse.ts';
import { HiddenPage } from '../../core/web-views/HiddenPage.tsx';
import { pageScript } from '../../core/web-views/page-script.ts';
import { useWebViewsBusy } from '../../core/web-views/slots.ts';
import { useSiteAnswer } from '../../core/web-views/use-site-answer.ts';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';
import { settings } from '../../settings.ts';
import { parseEtransferCompletions } from '../etransfer/answers.ts';
import { useHasOpenTransfers } from '../etransfer/open-transfers.ts';
import { hearClaims } from '../etransfer/release/heard-claims.ts';
import { buildEtransferCompletionsPoll } from '../etransfer/requests.ts';
import source from './live-credit.js?raw';
import { buildBalanceBody, forgetPayCredit, recordLivePayCredit } from './pay-credit.ts';
import { buildGetDaduWalletsBody } from './wallet-requests.ts';

type Props = { readonly address: string };

/** The pause before a failed page is loaded again. A loaded page sends its requests at the same interval. */
const RETRY_MS = 20_000;

/**
 * Keeps the user's credit up to date from a hidden page, and checks for claimed transfers while any are
 * open. It stops while other requests to the pay service run. The page keeps the session that it was loaded
 * with, so each sign-in needs a new `key`.
 */
export function PayCreditLive({ address }: Props) {
  const isBusy = useWebViewsBusy();
  const isActive = useSyncExternalStore(subscribeAppState, getAppState) === 'active';
  const [pageKey, setPageKey] = useState(0);
  const renew = useCallback(() => setPageKey((key) => key + 1), []);
  const hasTransfers = useHasOpenTransfers();
  useEffect(() => forgetPayCredit, []);
  if (isBusy || !isActive || !address) return null;
  const key = `${address} ${pageKey} ${hasTransfers}`;
  return <LivePage key={key} address={address} hasTransfers={hasTransfers} onEnd={renew} />;
}

type PageProps = Props & { readonly hasTransfers: boolean; readonly onEnd: () => void };

function LivePage({ address, hasTransfers, onEnd }: PageProps) {
  const origin = settings.payOrigin;
  const { nonce, noteUrl, readText } = useSiteAnswer(origin);
  const [isLost, setIsLost] = useState(false);
  const [script] = useState(() => {
    const claims = hasTransfers ? [buildEtransferCompletionsPoll()] : [];
    const turns = [[buildBalanceBody(address), ...claims], [buildGetDaduWalletsBody()]];
    return pageScript(source, { origin, turns, nonce });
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
        const claims = parseEtransferCompletions(parseJson(text));
        if (claims.ok) hearClaims(claims.value.completions);
        else if (text !== null) recordLivePayCredit(text);
      }}
      onLoadFailure={() => setIsLost(true)}
      onDeadPage={onEnd}
    />
  );
}
