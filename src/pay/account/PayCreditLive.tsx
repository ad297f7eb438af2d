import { useState, useSyncExternalStore } from 'react';
import { HiddenPage } from '../../core/web-views/HiddenPage.tsx';
import { pageScript } from '../../core/web-views/page-script.ts';
import { useWebViewsBusy } from '../../core/web-views/slots.ts';
import { useSiteAnswer } from '../../core/web-views/use-site-answer.ts';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';
import { settings } from '../../settings.ts';
import source from './live-credit.js?raw';
import { buildBalanceBody, recordLivePayCredit } from './pay-credit.ts';
import { buildGetDaduWalletsBody } from './wallet-requests.ts';

type Props = { readonly address: string };

/** Keeps the user's credit fresh, unseen. It gives way to every other request of the pay service. */
export function PayCreditLive({ address }: Props) {
  const isBusy = useWebViewsBusy();
  const isActive = useSyncExternalStore(subscribeAppState, getAppState) === 'active';
  const [pageKey, setPageKey] = useState(0);
  if (isBusy || !isActive || !address) return null;
  return <LivePage key={pageKey} address={address} onDeadPage={() => setPageKey(pageKey + 1)} />;
}

function LivePage({ address, onDeadPage }: Props & { readonly onDeadPage: () => void }) {
  const origin = settings.payOrigin;
  const { nonce, noteUrl, readText } = useSiteAnswer(origin);
  const [script] = useState(() => {
    const bodies = [buildBalanceBody(address), buildGetDaduWalletsBody()];
    return pageScript(source, { origin, bodies, nonce });
  });
  return (
    <HiddenPage
      startUrl={`${origin}/`}
      scriptBeforeContent={script}
      onNavigation={noteUrl}
      onMessage={(message) => {
        const text = readText(message);
        if (text !== null) recordLivePayCredit(text);
      }}
      onDeadPage={onDeadPage}
    />
  );
}
