import { useRef, useState } from 'react';
import { hostOf } from '../../platform/web-view/hosts.ts';
import { newBridgeNonce, readBridgeText } from './bridge.ts';

/** Tells the answer to one request of a hidden page from everything else that a web view may say. */
export function useSiteAnswer(siteOrigin: string) {
  const [nonce] = useState(newBridgeNonce);
  const currentUrl = useRef(`${siteOrigin}/`);
  return {
    /** Goes into the request's script, which sends it back. */
    nonce,
    noteUrl(url: string): void {
      currentUrl.current = url;
    },
    isOnSite: (): boolean => hostOf(currentUrl.current) === hostOf(siteOrigin),
    readText: (message: string): string | null =>
      readBridgeText(message, nonce, currentUrl.current, siteOrigin),
  };
}
