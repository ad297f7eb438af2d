import { useEffect, useRef } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { AppRecord } from '../../core/catalogue/apps.ts';
import { useShownPage } from '../../core/web-views/site-user.ts';
import { addBackHandler } from '../../platform/back.ts';
import type { SessionToken } from '../../platform/wallet-core.ts';
import { WebViewHost, type WebViewHostHandle } from './WebViewHost.tsx';

type Props = {
  readonly app: AppRecord;
  /** The user's own EVM address. The pay service may send money there. */
  readonly address: string;
  readonly sessionToken: SessionToken;
  /** A new number loads the web app anew. */
  readonly reloadKey: number;
  /** Called by the back button when the web app has no page to go back to. */
  readonly onBack: () => void;
};

/** The in-app browser with one web app. The back button goes back inside the app first. */
export function AppBrowser({ app, address, sessionToken, reloadKey, onBack }: Props) {
  const host = useRef<WebViewHostHandle>(null);
  useShownPage();

  useEffect(
    () =>
      addBackHandler(() => {
        if (host.current?.canGoBack()) host.current.goBack();
        else onBack();
        return true;
      }),
    [onBack],
  );

  return (
    <>
      <Text accessibilityRole="header" style={styles.unseen}>
        {app.name}
      </Text>
      <WebViewHost
        key={reloadKey}
        ref={host}
        url={app.url}
        sessionToken={sessionToken}
        chainIdHex="0x1"
        daduEvmAddress={address || undefined}
      />
    </>
  );
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', opacity: 0 },
});
