import { useSyncExternalStore } from 'react';
import { msSince } from '../../core/ms-since.ts';
import { createStore } from '../../core/store.ts';
import { isUserCertain, trustSiteUser } from '../../core/web-views/site-user.ts';
import { isSameEmail } from '../../pay/account/pay-user.ts';
import { keyStore } from '../../platform/key-store.ts';
import { avatarKey, isLogoutDue, signInCount, signInEmail } from '../signed-in.ts';

/**
 * The app's open calls to the accounts site. A lock interrupts them, and they start again after the unlock.
 */
type Session = {
  /** The page that covers the shell. */
  readonly overlay: 'login' | 'logout' | null;
  /** 0 while no hidden call is due. Each new call gets a new number. */
  readonly probeKey: number;
  readonly gateKey: number;
  /** The app has tried to link the user's Nostr key since the start or the sign-in, even if it failed. */
  readonly isKeyLinkDone: boolean;
  /** The e-mail address of another user found signed in on the sites, until the user has read the notice. */
  readonly stranger: string | null;
};

/** Stores the e-mail address of the last sign-in, to fill in the next one. */
export const LAST_EMAIL_SERVICE = 'dadu-sso-email-last';

const PROBE_PAUSE_MS = 60_000;

const session = createStore<Session>({
  overlay: null,
  probeKey: 0,
  gateKey: 0,
  isKeyLinkDone: false,
  stranger: null,
});
let lastKey = 0;
let lastProbeMs = 0;
let areTokensChecked = false;

const change = (next: Partial<Session>): void => session.set({ ...session.get(), ...next });

export const useAccountSession = (): Session =>
  useSyncExternalStore(session.subscribe, session.get);

/** Opens the sign-in page over the shell. */
export const openLogin = (): void => change({ overlay: 'login' });
export const closeOverlay = (): void => change({ overlay: null });

/** Called when the user has signed in on the accounts site. */
export function takeSignIn(key: string | null, email: string | null): void {
  // Without a new key the old picture stays, unless another user has signed in.
  if (key || (email && !isSameEmail(email, signInEmail.get()))) avatarKey.set(key);
  if (email) {
    signInEmail.set(email);
    trustSiteUser();
  }
  change({ isKeyLinkDone: false, stranger: null });
  lastProbeMs = Date.now();
  signInCount.set(signInCount.get() + 1);
  authorizeApp();
}

/** The app forgets the user at once, and then ends the session on the accounts site. */
export function logOut(): void {
  endSession();
  change({ overlay: 'logout' });
}

/** Signs out without showing a page. The accounts site is told before any other request is made. */
export function endSession(): void {
  forgetSignIn();
  isLogoutDue.set(true);
}

function forgetSignIn(): void {
  signInEmail.set(null);
  avatarKey.set(null);
  change({ probeKey: 0, gateKey: 0 });
  keyStore.reset(LAST_EMAIL_SERVICE).catch(() => {});
  // The tokens would open the user's account until they expire, and they contain his name.
  import('../../core/oidc.ts').then(({ clearOidc }) => clearOidc()).catch(() => {});
}

/** Checks whether the user's session is still valid, at most once a minute. */
export function probeSession(): void {
  if (msSince(lastProbeMs) >= PROBE_PAUSE_MS) askWhoIsSignedIn();
}

export function askWhoIsSignedIn(): void {
  lastProbeMs = Date.now();
  change({ probeKey: ++lastKey });
}

/** Takes the result of a probe. The e-mail address is null if it is unknown who is signed in. */
export function endProbe(isSignedIn: boolean, email: string | null): void {
  change({ probeKey: 0 });
  if (!isSignedIn) {
    forgetSignIn();
  } else if (email && !isSameEmail(email, signInEmail.get())) {
    endSession();
    change({ stranger: email });
  } else if (email && !isUserCertain()) {
    trustSiteUser();
    // The user may have started a new session on the page that was shown.
    signInCount.set(signInCount.get() + 1);
  }
}

export const forgetStranger = (): void => change({ stranger: null });

/** Gets tokens for the app itself from the browser's session. */
export function authorizeApp(): void {
  areTokensChecked = true;
  change({ gateKey: ++lastKey });
}

/** Replaces expired tokens. It checks them once after each start of the app. */
export async function renewTokens(): Promise<void> {
  if (areTokensChecked) return;
  areTokensChecked = true;
  const { getStoredOidc, oidcUsable } = await import('../../core/oidc.ts');
  if (!oidcUsable(await getStoredOidc())) authorizeApp();
}

export const endAuthorization = (): void => change({ gateKey: 0 });
export const endKeyLink = (): void => change({ isKeyLinkDone: true });
