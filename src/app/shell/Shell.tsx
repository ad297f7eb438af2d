/*
 * Draws the unlocked app from the navigation state, which holds a tab, a stack of routes and one
 * overlay. The last route on the stack takes precedence over the tab's own screen, and the overlay
 * is drawn above both. Actions flow back into `navigation`, either directly from the header, the
 * tab bar and the sheets, or through the `context` that the screens receive. A store change then
 * renders the shell again with the new state.
 */
import { memo, useEffect, useMemo, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { isRecording } from '../../chat/media/recording.ts';
import { t } from '../../i18n/translate.ts';
import { pressBack } from '../../platform/back.ts';
import { settings } from '../../settings.ts';
import { Contained } from '../../ui/components/Contained.tsx';
import { EmptyState } from '../../ui/components/EmptyState.tsx';
import { StageChange } from '../../ui/components/StageChange.tsx';
import { lazySheet, loadScreens } from '../../ui/lazy-screen.ts';
import { useHasOwnHead } from '../../ui/own-head.ts';
import { useTheme } from '../../ui/theme.tsx';
import { ToastHost } from '../../ui/toast.tsx';
import { evmAddress } from '../../wallet/accounts.ts';
import { watchFrame } from '../auto-lock.ts';
import type { TabKey } from '../navigation.ts';
import type { Root } from '../root.ts';
import type { Route } from '../route.ts';
import { routeApp } from '../route-app.ts';
import { drawRoute, type ScreenContext, TABS, titleOf } from '../screens.tsx';
import { AccountSession } from '../sign-in/AccountSession.tsx';
import { useAvatarKey, useSignInEmail } from '../signed-in.ts';
import { AppHeader } from './AppHeader.tsx';
import { DeriveErrorBanner, QueuedSendsBanner } from './banners.tsx';
import { GalaxyBackdrop } from './GalaxyBackdrop.tsx';
import { KeepWalletNotice } from './KeepWalletNotice.tsx';
import { TabBar } from './TabBar.tsx';
import { FINGER_WATCH } from './use-at-rest.ts';
import { useBadges } from './use-badges.ts';

/**
 * The dynamic import keeps the sheet's module out of the initial load. The same holds for the two
 * sheets below.
 */
const AddCoinSheet = lazySheet(
  async () => (await import('../../screens/wallet/AddCoinSheet.tsx')).AddCoinSheet,
);

const SearchModal = lazySheet(
  async () => (await import('../../screens/wallet/search/SearchModal.tsx')).SearchModal,
);

const NotificationsView = lazySheet(
  async () =>
    (await import('../../social/screens/notifications/NotificationsView.tsx')).NotificationsView,
);

/** The app while the wallet is unlocked: header, screen, tabs and everything that opens above them. */
export function Shell({ root }: { readonly root: Root }) {
  const { navigation } = root;
  const { tab, stack, overlay } = useSyncExternalStore(navigation.subscribe, navigation.get);
  const { sessionToken, accounts, deriveError, ownNostrKey } = useSyncExternalStore(
    root.subscribe,
    root.get,
  );
  const avatarKey = useAvatarKey();
  const badges = useBadges(ownNostrKey);
  const hasOwnHead = useHasOwnHead();
  useTheme();
  useEffect(() => void loadScreens(), []);

  // Undefined when the stack is empty, and then the tab's own screen is shown.
  const route = stack.at(-1);
  // A null title hides the header, as does a screen that has its own head.
  const title = route ? titleOf(route) : t(TABS[tab]?.title ?? '');
  const isInFrame = route?.kind === 'frame';
  // `watchFrame` returns its own cleanup, which runs when the frame is left or the shell unmounts.
  // The dependency is a boolean, so going straight from one frame to another keeps the same watch
  // running.
  useEffect(() => (isInFrame ? watchFrame() : undefined), [isInFrame]);
  const isSignedIn = useSignInEmail() !== null;
  // This also runs after the first render, so a shell that starts without a sign-in calls
  // `closeFrames` at once.
  useEffect(() => {
    if (!isSignedIn) navigation.closeFrames();
  }, [isSignedIn, navigation]);

  // The object must keep its identity between renders, because `Screen` is memoised and compares
  // its props by reference. A fresh object on each render would redraw the screen for every badge
  // change. A value that is added here must also join the dependency list, or the screens keep a
  // stale one.
  const context = useMemo<ScreenContext>(
    () => ({
      sessionToken,
      accounts,
      ownNostrKey,
      push: navigation.push,
      pop: navigation.pop,
      returnTo: navigation.returnTo,
      lock: root.lock,
      openAddCoin: () => navigation.showOverlay('add-coin'),
      openProfile: () => navigation.selectTab('profile'),
      openApp: (app) => {
        // `routeApp` gives null for an app that has no route here, and the call then does nothing.
        // Screens can ask `canOpen` first.
        const target = routeApp(app);
        if (target) navigation.push(target);
      },
      canOpen: (app) => routeApp(app) !== null,
    }),
    [root, navigation, sessionToken, accounts, ownNostrKey],
  );
  /** A second press on a tab also closes what its own screen has opened, such as a conversation. */
  const selectTab = (next: TabKey) => {
    // A stray touch mustn't discard the voice message that the user is recording.
    if (next === tab && isRecording.get()) return;
    // If there is nothing to close, this leads to the wallet tab, which the next line undoes at once.
    if (next === tab && !route) pressBack();
    navigation.selectTab(next);
  };
  // The overlay closes first, and the push comes last, so the target ends up on top of whatever
  // `selectTab` leaves on the stack.
  const leaveNotifications = (next: TabKey, target: Route) => {
    navigation.showOverlay(null);
    navigation.selectTab(next);
    navigation.push(target);
  };
  // The change key of the stage joins depth and kind. An empty stack on the wallet tab gives
  // `tab:wallet`, and a chat opened from there gives `1:chat`. Two routes of the same kind at the
  // same depth share a key, so replacing one by the other doesn't count as a change of stage.
  return (
    <View {...FINGER_WATCH} style={styles.fill}>
      <GalaxyBackdrop />
      {route?.kind !== 'queued-sends' && (
        <QueuedSendsBanner onOpen={() => navigation.push({ kind: 'queued-sends' })} />
      )}
      {deriveError && <DeriveErrorBanner text={deriveError} />}
      {title !== null && !hasOwnHead && (
        <AppHeader
          title={title}
          left={route ? 'back' : 'logo'}
          onBack={() => void pressBack()}
          onSearch={() => navigation.showOverlay('search')}
          onApps={() => navigation.selectTab('discover')}
          onNotifications={() => navigation.showOverlay('notifications')}
          notificationsUnseen={badges.bell}
        />
      )}
      <KeepWalletNotice isHome={tab === 'wallet' && !route} />
      <StageChange
        changeKey={route ? `${stack.length}:${route.kind}` : `tab:${tab}`}
        depth={stack.length}
      >
        <Screen tab={tab} route={route} context={context} />
      </StageChange>
      <TabBar active={tab} onSelect={selectTab} avatarKey={avatarKey} badges={badges} />
      <ToastHost />
      {overlay === 'search' && (
        <SearchModal
          accounts={accounts}
          onOpenCoin={(coin) => navigation.push({ kind: 'coin-detail', ...coin })}
          onOpenEntry={(row) => navigation.push({ kind: 'activity-detail', row })}
          onClose={() => navigation.showOverlay(null)}
        />
      )}
      {overlay === 'notifications' && (
        <NotificationsView
          onClose={() => navigation.showOverlay(null)}
          onThread={() => leaveNotifications('discover', { kind: 'feed' })}
          onAuthor={() => leaveNotifications(tab, { kind: 'feed' })}
          onOpenChat={(peer) =>
            leaveNotifications(tab, { kind: 'chat', ...(peer && { with: peer }) })
          }
        />
      )}
      {overlay === 'add-coin' && (
        <AddCoinSheet
          visible
          sessionToken={sessionToken}
          onClose={() => navigation.showOverlay(null)}
        />
      )}
      {settings.accountsOrigin && (
        <AccountSession
          ownNostrKey={ownNostrKey}
          address={evmAddress(accounts)}
          onOpenTransfers={() => navigation.push({ kind: 'etransfer-list' })}
        />
      )}
    </View>
  );
}

/**
 * The props are compared shallowly by `memo`, so callers should pass the same route and context
 * objects as long as nothing in them has changed.
 */
type ScreenProps = {
  readonly tab: TabKey;
  readonly route: Route | undefined;
  readonly context: ScreenContext;
};

/** Renders again only when its own content changes, not for a new badge or a sheet above it. */
const Screen = memo(({ tab, route, context }: ScreenProps) => {
  useTheme();
  return (
    <Contained name={route?.kind ?? tab} of={route} fallback={<BrokenScreen />}>
      <Drawn tab={tab} route={route} context={context} />
    </Contained>
  );
});

/** A component of its own, so that the error boundary above it also catches errors of `drawRoute`. */
const Drawn = ({ tab, route, context }: ScreenProps) =>
  route ? drawRoute(route, context) : TABS[tab]?.draw(context);

/**
 * Takes the place of the failed screen only. The header and the tab bar lie outside the boundary
 * and stay usable, so the user can leave.
 */
const BrokenScreen = () => <EmptyState title={t("Can't be shown")} />;

const styles = StyleSheet.create({ fill: { flex: 1 } });
