import { Suspense, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { pokeIdle } from '../../core/idle-clock.ts';
import { t } from '../../i18n/translate.ts';
import { settings } from '../../settings.ts';
import { StageChange } from '../../ui/components/StageChange.tsx';
import { useTheme } from '../../ui/theme.tsx';
import { ToastHost } from '../../ui/toast.tsx';
import type { Root } from '../root.ts';
import type { Route } from '../route.ts';
import { SCREENS, type ScreenContext, TABS } from '../screens.tsx';
import { AccountSession } from '../sign-in/AccountSession.tsx';
import { useAvatarKey } from '../signed-in.ts';
import { AppHeader } from './AppHeader.tsx';
import { DeriveErrorBanner, OfflineBanner } from './banners.tsx';
import { GalaxyBackdrop } from './GalaxyBackdrop.tsx';
import { TabBar } from './TabBar.tsx';

/** What an unlocked wallet shows: header, screen, tabs and what lies over them. */
export function Shell({ root }: { readonly root: Root }) {
  const { navigation } = root;
  const { tab, stack } = useSyncExternalStore(navigation.subscribe, navigation.get);
  const { sessionToken, accounts, deriveError, ownNostrKey } = useSyncExternalStore(
    root.subscribe,
    root.get,
  );
  const avatarKey = useAvatarKey();
  useTheme();

  const route = stack.at(-1);
  const context: ScreenContext = {
    sessionToken,
    accounts,
    push: navigation.push,
    pop: navigation.pop,
    lock: root.lock,
  };
  return (
    <View style={styles.fill} onStartShouldSetResponderCapture={noteTouch}>
      <GalaxyBackdrop />
      <OfflineBanner />
      {deriveError && <DeriveErrorBanner text={deriveError} />}
      <AppHeader
        title={t(route ? SCREENS[route.kind].title : (TABS[tab]?.title ?? ''))}
        left={route ? 'back' : 'logo'}
        onBack={navigation.pop}
      />
      <StageChange
        changeKey={route ? `${stack.length}:${route.kind}` : `tab:${tab}`}
        depth={stack.length}
      >
        <Suspense fallback={null}>
          {route ? drawRoute(route, context) : TABS[tab]?.draw(context)}
        </Suspense>
      </StageChange>
      <TabBar active={tab} onSelect={navigation.selectTab} avatarKey={avatarKey} />
      <ToastHost />
      {settings.accountsOrigin && <AccountSession ownNostrKey={ownNostrKey} />}
    </View>
  );
}

/** Sees every touch before its control does, and takes none away. */
function noteTouch(): boolean {
  pokeIdle();
  return false;
}

function drawRoute(route: Route, context: ScreenContext) {
  return SCREENS[route.kind].draw(route, context);
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
