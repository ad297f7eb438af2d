import { parseUrl } from './parse-url.ts';

const PREFIX = '#link=';
const WEB = ['https:', 'http:'];

/**
 * The link that opened the app, or null. It is returned only once, so that a reload doesn't open it again.
 */
export function takeLaunchLink(): string | null {
  return takeLink();
}

/** Calls back with links that arrive while the app is running. */
export function onLink(listener: (link: string) => void): () => void {
  const hear = () => {
    const link = takeLink();
    if (link) listener(link);
  };
  window.addEventListener('hashchange', hear);
  return () => window.removeEventListener('hashchange', hear);
}

/**
 * Opens a web page outside the app. False for any other link: strangers write links, too, and other schemes
 * can start calls, send messages in the user's name or run scripts.
 */
export function openLink(link: string): boolean {
  if (!WEB.includes(parseUrl(link)?.protocol ?? '')) return false;
  window.open(link, '_blank', 'noopener,noreferrer');
  return true;
}

/** Opens the phone's messages app with this text. The user selects the recipient there. */
export function writeSms(text: string): void {
  window.open(`sms:?body=${encodeURIComponent(text)}`, '_self');
}

function takeLink(): string | null {
  const { hash, pathname, search } = window.location;
  if (!hash.startsWith(PREFIX)) return null;
  window.history.replaceState(window.history.state, '', pathname + search);
  try {
    return decodeURIComponent(hash.slice(PREFIX.length));
  } catch {
    return null;
  }
}
