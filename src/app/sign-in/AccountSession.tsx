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
 * What the open wallet has to do with the maker's sites: signing in and out over the shell, and unseen the calls in
 * the user's name. They go with their user, and begin only when the sites know no former one.
 */
export function AccountSession({ onOpenTransfers, ...props }: Props) {
  const email = useSignInEmail();
  const isLogoutDue = useLogoutDue();
  const { overlay } = useAccountSession();
  // Ahead of all effects: what the shell's screens ask as they appear must find it open.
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

/** Nobody has to wait long for his money because one answer was lost. */
const ASK_AGAIN_MS = 10_000;

function HiddenCalls({ ownNostrKey, address }: CallsProps) {
  const { probeKey, gateKey, isKeyLinkDone } = useAccountSession();
  const isSignedIn = useSignInEmail() !== null;
  const isCertain = useIsUserCertain();
  const isPageShown = useIsPageShown();
  // The user may sign in anew because his session has ended.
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

  // What the sites say while the user looks at one of them may close the page on which he signs in.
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

/** A sign-out that the accounts site hasn't heard of, tried again with every chance. */
function LateLogout() {
  const [attempt, setAttempt] = useState(0);
  useEffect(() => onNewChance(() => setAttempt((count) => count + 1)), []);
  return <LogoutPage key={attempt} onDone={() => {}} />;
}
