import { useSyncExternalStore } from 'react';
import { msSince } from '../../core/ms-since.ts';
import { createStore } from '../../core/store.ts';
import { isUserCertain, trustSiteUser } from '../../core/web-views/site-user.ts';
import { isSameEmail } from '../../pay/account/pay-user.ts';
import { keyStore } from '../../platform/key-store.ts';
import { avatarKey, isLogoutDue, signInCount, signInEmail } from '../signed-in.ts';

/** What is under way with the accounts site. A lock interrupts it, and it begins anew after the unlock. */
type Session = {
  /** What stands over the shell. */
  readonly overlay: 'login' | 'logout' | null;
  /** 0 while the hidden call isn't due, and a new number each time that it is. */
  readonly probeKey: number;
  readonly gateKey: number;
  /** Linking the user's Nostr key was tried since the app's start or his sign-in, with whatever outcome. */
  readonly isKeyLinkDone: boolean;
  /** Who was signed in on the sites in the user's place, until he has read of it. */
  readonly stranger: string | null;
};

/** The e-mail address of the last sign-in, for the next one. */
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

/** Shows the sign-in over the shell. */
export const openLogin = (): void => change({ overlay: 'login' });
export const closeOverlay = (): void => change({ overlay: null });

/** The user has signed in on the accounts site. */
export function takeSignIn(key: string | null, email: string | null): void {
  // Another user's picture says nothing about this one.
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

/** The same without a word: the accounts site hears of it before anything else. */
export function endSession(): void {
  forgetSignIn();
  isLogoutDue.set(true);
}

function forgetSignIn(): void {
  signInEmail.set(null);
  avatarKey.set(null);
  change({ probeKey: 0, gateKey: 0 });
  keyStore.reset(LAST_EMAIL_SERVICE).catch(() => {});
  // His tokens would go on opening his account until they expire, and hold his name.
  import('../../core/oidc.ts').then(({ clearOidc }) => clearOidc()).catch(() => {});
}

/** Asks whether the user's session still stands, at most once a minute. */
export function probeSession(): void {
  if (msSince(lastProbeMs) >= PROBE_PAUSE_MS) askWhoIsSignedIn();
}

export function askWhoIsSignedIn(): void {
  lastProbeMs = Date.now();
  change({ probeKey: ++lastKey });
}

/** The e-mail address is null when nobody could tell who is signed in. */
export function endProbe(isSignedIn: boolean, email: string | null): void {
  change({ probeKey: 0 });
  if (!isSignedIn) {
    forgetSignIn();
  } else if (email && !isSameEmail(email, signInEmail.get())) {
    endSession();
    change({ stranger: email });
  } else if (email && !isUserCertain()) {
    trustSiteUser();
    // On the page that was shown he may have signed in anew.
    signInCount.set(signInCount.get() + 1);
  }
}

export const forgetStranger = (): void => change({ stranger: null });

/** Gets the app tokens of its own from the browser's session. */
export function authorizeApp(): void {
  areTokensChecked = true;
  change({ gateKey: ++lastKey });
}

/** Once in a run, tokens that have expired are replaced. */
export async function renewTokens(): Promise<void> {
  if (areTokensChecked) return;
  areTokensChecked = true;
  const { getStoredOidc, oidcUsable } = await import('../../core/oidc.ts');
  if (!oidcUsable(await getStoredOidc())) authorizeApp();
}

export const endAuthorization = (): void => change({ gateKey: 0 });
export const endKeyLink = (): void => change({ isKeyLinkDone: true });
