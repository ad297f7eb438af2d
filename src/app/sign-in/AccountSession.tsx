import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { onNewChance } from '../../core/new-chance.ts';
import { AccountsNpubLink } from '../../core/web-views/accounts-calls.tsx';
import { openPayRequests, PayRequests } from '../../core/web-views/ask-pay.tsx';
import { PayCreditLive } from '../../pay/account/PayCreditLive.tsx';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';
import { settings } from '../../settings.ts';
import { signInCount, useLogoutDue, useSignInEmail } from '../signed-in.ts';
import { AccountOverlay } from './AccountOverlay.tsx';
import {
  endAuthorization,
  endKeyLink,
  endProbe,
  probeSession,
  renewTokens,
  useAccountSession,
} from './account-session.ts';
import { LogoutPage } from './LogoutPage.tsx';
import { OidcGate } from './OidcGate.tsx';
import { SsoProbe } from './SsoProbe.tsx';

type Props = {
  readonly ownNostrKey: string | null;
  /** The user's EVM address. */
  readonly address: string;
};

/**
 * What the open wallet has to do with the maker's sites: signing in and out over the shell, and unseen the calls in
 * the user's name. They go with their user, and begin only when the sites know no former one.
 */
export function AccountSession(props: Props) {
  const email = useSignInEmail();
  const isLogoutDue = useLogoutDue();
  const { overlay } = useAccountSession();
  // Ahead of all effects: what the shell's screens ask as they appear must find it open.
  useLayoutEffect(openPayRequests, []);
  return (
    <>
      <AccountOverlay />
      {isLogoutDue !== null && <PayRequests key={`pay ${email}`} isAllowed={!isLogoutDue} />}
      {isLogoutDue === false && <HiddenCalls key={email} {...props} />}
      {isLogoutDue && !overlay && <LateLogout />}
    </>
  );
}

function HiddenCalls({ ownNostrKey, address }: Props) {
  const { probeKey, gateKey, isKeyLinkDone } = useAccountSession();
  const isSignedIn = useSignInEmail() !== null;
  // The user may sign in anew because his session has ended.
  const signIns = useSyncExternalStore(signInCount.subscribe, signInCount.get);

  useEffect(() => {
    if (!isSignedIn) return;
    probeSession();
    void renewTokens();
    return subscribeAppState(() => getAppState() === 'active' && probeSession());
  }, [isSignedIn]);

  return (
    <>
      {isSignedIn && probeKey > 0 && <SsoProbe probeKey={probeKey} onResult={endProbe} />}
      {gateKey > 0 && <OidcGate gateKey={gateKey} onDone={endAuthorization} />}
      {isSignedIn && ownNostrKey && !isKeyLinkDone && (
        <AccountsNpubLink pubkey={ownNostrKey} onResult={endKeyLink} />
      )}
      {isSignedIn && settings.payOrigin && <PayCreditLive key={signIns} address={address} />}
    </>
  );
}

/** A sign-out that the accounts site hasn't heard of, tried again with every chance. */
function LateLogout() {
  const [attempt, setAttempt] = useState(0);
  useEffect(() => onNewChance(() => setAttempt((count) => count + 1)), []);
  return <LogoutPage key={attempt} onDone={() => {}} />;
}
