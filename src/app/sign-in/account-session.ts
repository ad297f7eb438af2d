import { useSyncExternalStore } from 'react';
import { getStoredOidc, oidcUsable } from '../../core/oidc.ts';
import { createStore } from '../../core/store.ts';
import { keyStore } from '../../platform/key-store.ts';
import { avatarKey, signInEmail } from '../signed-in.ts';

/** Hidden calls to the accounts site that are due. What a lock interrupts runs again after it. */
type Calls = {
  /** 0 while none is due, and a new number for each new call. */
  readonly probeKey: number;
  readonly gateKey: number;
  /** Linking the user's Nostr key was tried in this run of the app, with whatever outcome. */
  readonly isKeyLinkDone: boolean;
};

/** The e-mail address of the last sign-in, for the next one. */
export const LAST_EMAIL_SERVICE = 'dadu-sso-email-last';

const PROBE_PAUSE_MS = 60_000;

const calls = createStore<Calls>({ probeKey: 0, gateKey: 0, isKeyLinkDone: false });
let lastKey = 0;
let lastProbeMs = 0;
let areTokensChecked = false;

const change = (next: Partial<Calls>): void => calls.set({ ...calls.get(), ...next });

export const useAccountCalls = (): Calls => useSyncExternalStore(calls.subscribe, calls.get);

/** The user has signed in on the accounts site. */
export function takeSignIn(key: string | null, email: string | null): void {
  if (key) avatarKey.set(key);
  if (email) signInEmail.set(email);
  lastProbeMs = Date.now();
  authorizeApp();
}

/** The user signs out, or the accounts site no longer knows the session. */
export function forgetSignIn(): void {
  signInEmail.set(null);
  avatarKey.set(null);
  change({ probeKey: 0 });
  keyStore.reset(LAST_EMAIL_SERVICE).catch(() => {});
}

/** Asks whether the session still stands, at most once a minute. */
export function probeSession(): void {
  if (Date.now() - lastProbeMs < PROBE_PAUSE_MS) return;
  lastProbeMs = Date.now();
  change({ probeKey: ++lastKey });
}

export function endProbe(isSignedIn: boolean): void {
  change({ probeKey: 0 });
  if (!isSignedIn) forgetSignIn();
}

/** Gets the app tokens of its own from the browser's session. */
export function authorizeApp(): void {
  areTokensChecked = true;
  change({ gateKey: ++lastKey });
}

/** Once in a run, tokens that have expired are replaced. */
export async function renewTokens(): Promise<void> {
  if (areTokensChecked) return;
  areTokensChecked = true;
  if (!oidcUsable(await getStoredOidc())) authorizeApp();
}

export const endAuthorization = (): void => change({ gateKey: 0 });
export const endKeyLink = (): void => change({ isKeyLinkDone: true });
