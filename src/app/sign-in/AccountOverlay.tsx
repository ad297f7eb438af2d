/*
 * Shows the account page that the session store asks for, in a modal. `overlay` in that store is
 * the single switch: null shows nothing, and the callbacks of both pages end in `closeOverlay`,
 * which leads back here through the store.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { Modal } from '../../platform/Modal.tsx';
import { useSafeAreaInsets } from '../../platform/safe-area.ts';
import { lazySheet } from '../../ui/lazy-screen.ts';
import { useT } from '../../ui/theme.tsx';
import { closeOverlay, takeSignIn, useAccountSession } from './account-session.ts';
import type { SsoLogin as Login } from './SsoLogin.tsx';
import type { SsoLogout as Logout } from './SsoLogout.tsx';

type Closable = { readonly onClose: () => void };

/**
 * The component types come from type-only imports, which vanish at build time, so the page's code
 * is loaded by the dynamic import alone.
 */
const SsoLogin = lazySheet<Closable & ComponentProps<typeof Login>>(
  async () => (await import('./SsoLogin.tsx')).SsoLogin,
);
const SsoLogout = lazySheet<Closable & ComponentProps<typeof Logout>>(
  async () => (await import('./SsoLogout.tsx')).SsoLogout,
);

/** The sign-in or sign-out page, shown over the whole shell. */
export function AccountOverlay() {
  const { overlay } = useAccountSession();
  const { bg: backgroundColor } = useT();
  const { top, right, bottom, left } = useSafeAreaInsets();
  if (!overlay) return null;
  // The insets become padding inside the coloured view, so the background still reaches the screen
  // edges.
  const padding = {
    paddingTop: top,
    paddingRight: right,
    paddingBottom: bottom,
    paddingLeft: left,
  };
  // Any other value that isn't null selects the sign-out page.
  const isLogin = overlay === 'login';
  return (
    <Modal
      animationType="slide"
      // The back button can't stop a sign-out: the accounts site must be told, and it takes only seconds.
      onRequestClose={isLogin ? closeOverlay : undefined}
    >
      <View style={[styles.screen, padding, { backgroundColor }]}>
        {isLogin ? (
          <SsoLogin
            onClose={closeOverlay}
            onAuthenticated={(avatarKey, email) => {
              // The sign-in is recorded before the overlay closes. Skipping closes it without
              // recording anything.
              takeSignIn(avatarKey, email);
              closeOverlay();
            }}
            onSkip={closeOverlay}
          />
        ) : (
          <SsoLogout onClose={closeOverlay} onDone={closeOverlay} />
        )}
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
