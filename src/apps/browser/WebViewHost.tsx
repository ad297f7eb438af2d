/*
 * Shows a web app in a web view and connects its pages to the wallet. A script that runs before
 * the page's content gets the same nonce as the bridge, and messages from the page go to the
 * bridge. When a request needs the user's decision, the bridge sets the approval state, which puts
 * a sheet over the page. Load events drive a progress bar and an error screen, both drawn above
 * the web view, which stays mounted so that it can be reloaded.
 */
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ApprovalRequest } from '../../approval/approval-request.ts';
import { SignSheet } from '../../approval/SignSheet.tsx';
import { newBridgeNonce } from '../../core/web-views/bridge.ts';
import { isAppPage } from '../../core/web-views/hosts.ts';
import { t } from '../../i18n/translate.ts';
import { openLink } from '../../platform/links.ts';
import { type SessionToken, walletCore } from '../../platform/wallet-core.ts';
import { hostOf } from '../../platform/web-view/hosts.ts';
import { WebView, type WebViewHandle } from '../../platform/web-view/WebView.tsx';
import { BorderedButton } from '../../ui/components/BorderedButton.tsx';
import { useStyles, useTheme } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { useReconnects } from '../../ui/use-reconnects.ts';
import { createDappBridge } from './dapp-bridge.ts';
import { buildPageStart } from './page-start.ts';

/**
 * The parent can go back, but gets no other control over the web view, such as reloading it.
 */
export type WebViewHostHandle = Pick<WebViewHandle, 'canGoBack' | 'goBack'>;

type Props = {
  readonly url: string;
  readonly sessionToken: SessionToken;
  /** The chain on which every page starts, in hex. */
  readonly chainIdHex: string;
  /** The user's EVM address. Only the pay service's page gets it. */
  readonly daduEvmAddress?: string | undefined;
  readonly ref?: Ref<WebViewHostHandle>;
};

/**
 * A web view for the app's own web apps. Their pages can use the wallet, and the user approves each
 * request.
 */
export function WebViewHost({ url, sessionToken, chainIdHex, daduEvmAddress, ref }: Props) {
  const styles = useStyles(makeStyles);
  const { scheme, tokens } = useTheme();
  const view = useRef<WebViewHandle>(null);
  const [approval, showApproval] = useState<ApprovalRequest | null>(null);
  // Starts at 1, which counts as finished, so no bar is drawn until a load reports a value between
  // 0 and 1.
  const [progress, setProgress] = useState(1);
  const [hasFailed, setHasFailed] = useState(false);
  // These outlive the web view, which is replaced when the theme changes.
  const [nonce] = useState(newBridgeNonce);
  // Created once, with the props of the first render. A later `sessionToken` or `chainIdHex`
  // doesn't reach this bridge, so the parent must mount the host anew with another `key` to change
  // them.
  const [hear] = useState(() =>
    createDappBridge({ walletCore, sessionToken, nonce, chainIdHex, showApproval }),
  );

  const reconnects = useReconnects();
  // biome-ignore lint/correctness/useExhaustiveDependencies: retries only when the network is back
  useEffect(() => {
    // The effect also runs after the first render, but `hasFailed` is still false then. A page
    // that has loaded is left alone, so a reconnect doesn't discard what the user has typed.
    if (hasFailed) view.current?.reload();
  }, [reconnects]);

  useImperativeHandle(
    ref,
    () => ({
      // The ref is read at the time of the call, so this handle keeps working after a theme change
      // has replaced the web view. While there is no web view, the answer is false and the back
      // button falls to the parent.
      canGoBack: () => view.current?.canGoBack() ?? false,
      goBack: () => view.current?.goBack(),
    }),
    [],
  );

  return (
    <View style={styles.screen}>
      <WebView
        key={scheme}
        ref={view}
        startUrl={url}
        accessibilityLabel={hostOf(url)}
        hasGestures
        tintColor={tokens.gold}
        discColor={tokens.bg}
        scriptBeforeContent={buildPageStart({ chainIdHex, nonce, scheme, daduEvmAddress })}
        shouldLoad={shouldLoad}
        onLoadStart={() => setHasFailed(false)}
        // A slow page can still load after the error was shown.
        onNavigation={() => setHasFailed(false)}
        onProgress={setProgress}
        onLoadFailure={() => setHasFailed(true)}
        onDeadPage={() => view.current?.reload()}
        onMessage={hear}
      />
      {hasFailed && <LoadError onRetry={() => view.current?.reload()} />}
      {progress > 0 && progress < 1 && <ProgressBar part={progress} />}
      {approval && <SignSheet req={approval} />}
    </View>
  );
}

/**
 * Only the app's own web apps load here, because they can use the wallet. Other pages open in the phone's
 * browser.
 */
function shouldLoad(url: string): boolean {
  // A page that isn't one of the app's own is handed to `openLink`, and the false result keeps it
  // out of this web view.
  const isApp = isAppPage(url);
  if (!isApp) openLink(url);
  return isApp;
}

function ProgressBar({ part }: { readonly part: number }) {
  const styles = useStyles(makeStyles);
  // `part` runs from 0 to 1. For example, 0.456 gives a width of 46%.
  return (
    <View accessibilityRole="progressbar" accessibilityLabel={t('Loading')} style={styles.bar}>
      <View style={[styles.done, { width: `${Math.round(part * 100)}%` }]} />
    </View>
  );
}

function LoadError({ onRetry }: { readonly onRetry: () => void }) {
  const styles = useStyles(makeStyles);
  // The opaque background covers the failed page beneath. `onRetry` doesn't hide this screen
  // itself: it goes away when the web view reports that a load has started.
  return (
    <View accessibilityRole="alert" style={styles.error}>
      <Text style={styles.title}>{t("Couldn't load this page")}</Text>
      <Text style={styles.hint}>{t('Check your connection and try again.')}</Text>
      <BorderedButton isPrimary title={t('Retry')} onPress={onRetry} style={styles.retry} />
    </View>
  );
}

const makeStyles = ({ bg, text, muted, gold, line, space }: ThemeTokens) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: bg },
    bar: { position: 'absolute', top: 0, left: 0, right: 0, height: 2, backgroundColor: line },
    done: { height: 2, backgroundColor: gold },
    error: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      justifyContent: 'center',
      gap: space.sm,
      padding: space.xl,
      backgroundColor: bg,
    },
    title: { ...TYPE.title, color: text, textAlign: 'center' },
    hint: { ...TYPE.secondary, color: muted, textAlign: 'center' },
    retry: { marginTop: space.md, minWidth: 160 },
  });
