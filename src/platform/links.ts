const PREFIX = '#link=';
const WEB = ['https:', 'http:'];

/** The link that opened the app, or null. It is given once: a reload is no new opening. */
export function takeLaunchLink(): string | null {
  return takeLink();
}

/** Links that arrive while the app runs. */
export function onLink(listener: (link: string) => void): () => void {
  const hear = () => {
    const link = takeLink();
    if (link) listener(link);
  };
  window.addEventListener('hashchange', hear);
  return () => window.removeEventListener('hashchange', hear);
}

/**
 * Opens a web page outside the app; false when the link is none. Strangers write links too, and other schemes
 * start calls, write messages in the user's name or run as scripts.
 */
export function openLink(link: string): boolean {
  const protocol = URL.canParse(link) ? new URL(link).protocol : '';
  if (!WEB.includes(protocol)) return false;
  window.open(link, '_blank', 'noopener,noreferrer');
  return true;
}

/** Begins a text message in the phone's own app, where the user chooses whom it goes to. */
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
