/*
 * Wraps the app in a theme and an error boundary, creates one session root and draws the screen
 * for its current phase. Data goes round in a circle: components subscribe to the root's store,
 * their callbacks call methods of the root, and a changed state renders them again. Effects tie
 * the outside world to that root: app state, back presses, user activity, idle time and links. The
 * handlers for set-aside data and for page texts are registered while the module loads, before a
 * component renders.
 */
import { useEffect, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { syncAppsManifest } from '../core/catalogue/manifest.ts';
import { diagMark, installGlobalDiag } from '../core/diagnostics.ts';
import { pokeIdle } from '../core/idle-clock.ts';
import { t, useTexts } from '../i18n/translate.ts';
import { getAppState, subscribeAppState } from '../platform/app-state.ts';
import { addBackHandler } from '../platform/back.ts';
import { setAsideHandler } from '../platform/key-store.ts';
import { setPageLanguage, setPageTranslator } from '../platform/page-language.ts';
import { useSafeAreaInsets } from '../platform/safe-area.ts';
import { setLeaveHandler } from '../platform/single-instance.ts';
import { subscribeUserActivity } from '../platform/user-activity.ts';
import { walletCore } from '../platform/wallet-core.ts';
import { settings } from '../settings.ts';
import { StageChange } from '../ui/components/StageChange.tsx';
import { lazyScreen } from '../ui/lazy-screen.ts';
import { ThemeProvider, useTheme } from '../ui/theme.tsx';
import { toast } from '../ui/toast.tsx';
import { leaveForeground, refreshAutoLock, returnToForeground, watchIdle } from './auto-lock.ts';
import { ErrorBoundary } from './ErrorBoundary.tsx';
import { followLinks } from './follow-links.ts';
import { createRoot, type Root as RootSession } from './root.ts';
import { runAlways, runWhileOpen } from './run-engines.ts';
import { authorizeApp, takeSignIn } from './sign-in/account-session.ts';
import { Splash } from './splash/Splash.tsx';
import { forgetWallet, getPersistence } from './stores.ts';

/**
 * The import sits inside the function, so the screen's module is requested when lazyScreen calls
 * it and not while this module loads.
 */
const OnboardScreen = lazyScreen(
  async () => (await import('./onboarding/OnboardScreen.tsx')).OnboardScreen,
);
const SsoLogin = lazyScreen(async () => (await import('./sign-in/SsoLogin.tsx')).SsoLogin);
const Shell = lazyScreen(async () => (await import('./shell/Shell.tsx')).Shell);

setAsideHandler((service) => {
  diagMark(`keychain:${service} set aside`);
  toast(t('Some saved data could not be read and was set aside.'), 'error');
});
setPageTranslator(t);

export function Root() {
  // Not before the first rendering: until then, another window may be running the app and writing its log.
  useEffect(installGlobalDiag, []);
  return (
    <ThemeProvider>
      <ErrorBoundary>
        <App />
      </ErrorBoundary>
    </ThemeProvider>
  );
}

function App() {
  const { language } = useTexts();
  useEffect(() => setPageLanguage(language), [language]);
  const root = useRootSession();
  const { tokens } = useTheme();
  const insets = useSafeAreaInsets();
  const padding = {
    paddingTop: insets.top,
    paddingRight: insets.right,
    paddingBottom: insets.bottom,
    paddingLeft: insets.left,
  };
  return (
    <View style={[styles.screen, padding, { backgroundColor: tokens.bg }]}>
      <PhaseScreen root={root} />
    </View>
  );
}

function PhaseScreen({ root }: { readonly root: RootSession }) {
  // React compares the results of root.get by identity, so it must return the same object until
  // something has changed. A new object for each call would make React render without end.
  const { phase, pendingPhase, phrase, onboardError, sessionToken, isSplashNew } =
    useSyncExternalStore(root.subscribe, root.get);
  if (phase === 'sso') {
    return (
      <StageChange changeKey="sso">
        <SsoLogin
          onAuthenticated={(avatarKey, email) => {
            // The sign-in is passed as a function, so leaveSignIn decides when it runs. Skipping
            // passes nothing.
            void root.leaveSignIn(() => takeSignIn(avatarKey, email));
          }}
          onSkip={() => {
            authorizeApp();
            void root.leaveSignIn();
          }}
        />
      </StageChange>
    );
  }
  if (phase === 'onboard') {
    return (
      <OnboardScreen
        words={phrase}
        error={onboardError}
        onDone={() => void root.finishOnboard()}
        onImport={root.importAndFinish}
      />
    );
  }
  // A ready phase without a session token falls through to the splash, which then gets the unlock
  // gate.
  if (phase === 'ready' && sessionToken) return <Shell root={root} />;
  const isLocked = phase === 'unlock' || phase === 'ready';
  // The phases 'unlock' and 'ready' give 'unlock', and so does a pending 'unlock'. Another pending
  // phase gives 'new'. With nothing pending, the empty value itself is passed on as the gate.
  const gate = isLocked || pendingPhase === 'unlock' ? 'unlock' : pendingPhase && 'new';
  return (
    <Splash
      gate={gate}
      immediate={!isSplashNew}
      onUnlocked={(token) => void root.takeSession(token)}
      onFinished={root.getStarted}
      onVaultReset={root.dropErasedWallet}
    />
  );
}

/** The session ends with this component, so "Try again" after an error starts a new one. */
function useRootSession(): RootSession {
  const { ready } = useTheme();
  // The initializer runs when the component mounts and not on later renderings, so the root keeps
  // its identity and the effects that depend on it don't start anew.
  const [root] = useState(() =>
    createRoot({
      core: walletCore,
      chainIds: Object.keys(settings.evmRpc).map(Number),
      // A function, so getPersistence is called when the root asks and not during rendering.
      whenRegistryRead: () =>
        Promise.all(['dadu-wallets', 'dadu-registry'].map(getPersistence().whenRead)),
      forgetWallet,
      hasSignIn: settings.accountsOrigin !== '',
    }),
  );

  // React runs a component's effects in the order in which they are declared, so the root has been
  // started before the effects below use it.
  useEffect(() => {
    if (walletCore) getPersistence();
    root.start();
    void syncAppsManifest();
    setLeaveHandler(async () => root.lock());
    const subscriptions = [
      addBackHandler(root.navigation.goBack),
      subscribeAppState(() => followAppState(root)),
      subscribeUserActivity(pokeIdle),
    ];
    // The subscriptions end first, so no back press or change of app state reaches a root that has
    // stopped.
    return () => {
      for (const unsubscribe of subscriptions) unsubscribe();
      root.stop();
    };
  }, [root]);

  const { phase, pendingPhase, sessionToken, accounts } = useSyncExternalStore(
    root.subscribe,
    root.get,
  );
  const isOpen = phase === 'ready';
  useEffect(() => runAlways(), []);
  // React calls the returned function before the effect runs again. A new accounts array therefore
  // restarts what runs here, even if its contents are equal.
  useEffect(() => {
    if (isOpen) return runWhileOpen({ sessionToken, accounts });
  }, [isOpen, sessionToken, accounts]);
  useEffect(() => {
    void refreshAutoLock();
    if (sessionToken) return watchIdle(root.lock);
  }, [root, sessionToken]);
  useEffect(() => {
    if (isOpen && sessionToken) return followLinks(root.navigation.push);
  }, [root, isOpen, sessionToken]);
  // Waits for both conditions, in whichever order they come true.
  useEffect(() => {
    if (ready && pendingPhase === 'unlock') root.settleUnlock();
  }, [root, ready, pendingPhase]);

  return root;
}

function followAppState(root: RootSession): void {
  const state = getAppState();
  if (state === 'inactive') return;
  const isActive = state === 'active';
  if (isActive) {
    pokeIdle();
    void syncAppsManifest();
  }
  // Both calls must happen even without a session, because they note and clear the time of
  // leaving. That is why the token is checked afterwards. With a limit of 300 s, a return after
  // 301 s gives true and locks an open session.
  const isTimeUp = isActive ? returnToForeground() : leaveForeground();
  if (isTimeUp && root.get().sessionToken) root.lock();
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
