import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { onNewChance } from '../../core/new-chance.ts';
import { AccountsNpubLink } from '../../core/web-views/accounts-calls.tsx';
import { openPayRequests, PayRequests } from '../../core/web-views/ask-pay.tsx';
import { noteNoUser, useIsPageShown, useIsUserCertain } from '../../core/web-views/site-user.ts';
import { PayCreditLive } from '../../pay/account/PayCreditLive.tsx';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';
import { settings } from '../../settings.ts';
import { signInCount, useLogoutDue, useSignInEmail } from '../signed-in.ts';
import { AccountOverlay } from './AccountOverlay.tsx';
import {
  askWhoIsSignedIn,
  endAuthorization,
  endKeyLink,
  endProbe,
  probeSession,
  renewTokens,
  useAccountSession,
} from './account-session.ts';
import { LogoutPage } from './LogoutPage.tsx';
import { OidcGate } from './OidcGate.tsx';
import { ShellNotices } from './ShellNotices.tsx';
import { SsoProbe } from './SsoProbe.tsx';

type CallsProps = {
  readonly ownNostrKey: string | null;
  /** The user's EVM address. */
  readonly address: string;
};

type Props = CallsProps & {
  /** Opens the list of e-transfers. */
  readonly onOpenTransfers: () => void;
};

/**
 * Connects the open wallet with the maker's sites. It shows the sign-in and the sign-out over the shell,
 * and makes hidden calls in the user's name. The calls end when the user changes, and begin only after the
 * former user was signed out on the sites.
 */
export function AccountSession({ onOpenTransfers, ...props }: Props) {
  const email = useSignInEmail();
  const isLogoutDue = useLogoutDue();
  const { overlay } = useAccountSession();
  // A layout effect, because the shell's screens send their first requests in their own effects.
  useLayoutEffect(openPayRequests, []);
  return (
    <>
      <ShellNotices onOpenTransfers={onOpenTransfers} />
      <AccountOverlay />
      {isLogoutDue !== null && <PayRequests key={`pay ${email}`} isAllowed={!isLogoutDue} />}
      {isLogoutDue === false && <HiddenCalls key={email} {...props} />}
      {isLogoutDue && !overlay && <LateLogout />}
    </>
  );
}

/** How often the app asks again who is signed in. Payments in the user's name wait for the answer. */
const ASK_AGAIN_MS = 10_000;

function HiddenCalls({ ownNostrKey, address }: CallsProps) {
  const { probeKey, gateKey, isKeyLinkDone } = useAccountSession();
  const isSignedIn = useSignInEmail() !== null;
  const isCertain = useIsUserCertain();
  const isPageShown = useIsPageShown();
  // Each sign-in reloads the page for the pay credit, because the session before may have ended.
  const signIns = useSyncExternalStore(signInCount.subscribe, signInCount.get);

  useEffect(() => {
    if (!isSignedIn) return;
    probeSession();
    void renewTokens();
    return subscribeAppState(() => getAppState() === 'active' && probeSession());
  }, [isSignedIn]);

  useEffect(() => {
    if (isPageShown) return;
    if (!isSignedIn) return noteNoUser();
    if (isCertain) return;
    askWhoIsSignedIn();
    const timer = setInterval(askWhoIsSignedIn, ASK_AGAIN_MS);
    return () => clearInterval(timer);
  }, [isSignedIn, isCertain, isPageShown]);

  // No probe while the user has one of the sites open: the result could close the page on which he signs in.
  const isProbing = isSignedIn && probeKey > 0 && !isPageShown;
  const mayAct = isSignedIn && isCertain;
  return (
    <>
      {isProbing && <SsoProbe probeKey={probeKey} onResult={endProbe} />}
      {mayAct && gateKey > 0 && <OidcGate gateKey={gateKey} onDone={endAuthorization} />}
      {mayAct && ownNostrKey && !isKeyLinkDone && (
        <AccountsNpubLink pubkey={ownNostrKey} onResult={endKeyLink} />
      )}
      {mayAct && settings.payOrigin && <PayCreditLive key={signIns} address={address} />}
    </>
  );
}

/** Repeats a sign-out that hasn't reached the accounts site, whenever the network may be back. */
function LateLogout() {
  const [attempt, setAttempt] = useState(0);
  useEffect(() => onNewChance(() => setAttempt((count) => count + 1)), []);
  return <LogoutPage key={attempt} onDone={() => {}} />;
}
