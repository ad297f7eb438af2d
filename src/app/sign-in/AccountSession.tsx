import { useEffect } from 'react';
import { AccountsNpubLink } from '../../core/web-views/accounts-calls.tsx';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';
import { useSignInEmail } from '../signed-in.ts';
import {
  endAuthorization,
  endKeyLink,
  endProbe,
  probeSession,
  renewTokens,
  useAccountCalls,
} from './account-session.ts';
import { OidcGate } from './OidcGate.tsx';
import { SsoProbe } from './SsoProbe.tsx';

/** Keeps the sign-in on the accounts site true while the wallet is open. It shows nothing. */
export function AccountSession({ ownNostrKey }: { readonly ownNostrKey: string | null }) {
  const { probeKey, gateKey, isKeyLinkDone } = useAccountCalls();
  const isSignedIn = useSignInEmail() !== null;

  useEffect(() => {
    if (!isSignedIn) return;
    probeSession();
    void renewTokens();
    return subscribeAppState(() => {
      if (getAppState() === 'active') probeSession();
    });
  }, [isSignedIn]);

  return (
    <>
      {isSignedIn && probeKey > 0 && <SsoProbe probeKey={probeKey} onResult={endProbe} />}
      {gateKey > 0 && <OidcGate gateKey={gateKey} onDone={endAuthorization} />}
      {isSignedIn && ownNostrKey && !isKeyLinkDone && (
        <AccountsNpubLink pubkey={ownNostrKey} onResult={endKeyLink} />
      )}
    </>
  );
}
