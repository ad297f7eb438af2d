import { useEffect, useRef } from 'react';
import type { AppRecord } from '../../core/catalogue/apps.ts';
import { addBackHandler } from '../../platform/back.ts';
import type { SessionToken } from '../../platform/wallet-core.ts';
import { useWalletRegistry } from '../../wallet/registry.ts';
import { WebViewHost, type WebViewHostHandle } from './WebViewHost.tsx';

type Props = {
  readonly app: AppRecord;
  readonly sessionToken: SessionToken;
  /** Another number starts the app anew. */
  readonly reloadKey: number;
  /** There was no page to go back to. */
  readonly onBack: () => void;
};

/** The in-app browser with one web app. The back button goes back in the app first. */
export function AppBrowser({ app, sessionToken, reloadKey, onBack }: Props) {
  const host = useRef<WebViewHostHandle>(null);
  const { wallets } = useWalletRegistry();
  const evmWallet = wallets.find(({ coinId, address }) => coinId === 'ethereum' && address !== '');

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
    <WebViewHost
      key={reloadKey}
      ref={host}
      url={app.url}
      sessionToken={sessionToken}
      chainIdHex="0x1"
      daduEvmAddress={evmWallet?.address}
    />
  );
}
