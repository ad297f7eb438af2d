import { useRef, useState } from 'react';
import { hostOf } from '../../platform/web-view/hosts.ts';
import { newBridgeNonce, readBridgeText } from './bridge.ts';

/** Recognises the answer to one request of a hidden page among all messages of the web view. */
export function useSiteAnswer(siteOrigin: string) {
  const [nonce] = useState(newBridgeNonce);
  const currentUrl = useRef(`${siteOrigin}/`);
  return {
    /** Passed to the request's script, which sends it back with the answer. */
    nonce,
    noteUrl(url: string): void {
      currentUrl.current = url;
    },
    isOnSite: (): boolean => hostOf(currentUrl.current) === hostOf(siteOrigin),
    readText: (message: string): string | null =>
      readBridgeText(message, nonce, currentUrl.current, siteOrigin),
  };
}
