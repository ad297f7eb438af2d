import { useEffect } from 'react';
import { AccountsNpubLink } from '../../core/web-views/accounts-calls.tsx';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';
import { useSignInEmail } from '../signed-in.ts';
import { AccountOverlay } from './AccountOverlay.tsx';
import {
  endAuthorization,
  endKeyLink,
  endProbe,
  probeSession,
  renewTokens,
  useAccountSession,
} from './account-session.ts';
import { OidcGate } from './OidcGate.tsx';
import { SsoProbe } from './SsoProbe.tsx';

/**
 * What the open wallet has to do with the accounts site: signing in and out over the shell, and unseen the
 * calls that keep the sign-in true.
 */
export function AccountSession({ ownNostrKey }: { readonly ownNostrKey: string | null }) {
  const { probeKey, gateKey, isKeyLinkDone } = useAccountSession();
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
      <AccountOverlay />
      {isSignedIn && probeKey > 0 && <SsoProbe probeKey={probeKey} onResult={endProbe} />}
      {gateKey > 0 && <OidcGate gateKey={gateKey} onDone={endAuthorization} />}
      {isSignedIn && ownNostrKey && !isKeyLinkDone && (
        <AccountsNpubLink pubkey={ownNostrKey} onResult={endKeyLink} />
      )}
    </>
  );
}
