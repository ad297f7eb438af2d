const PREFIX = '#link=';
const OPENED_OUTSIDE = ['https:', 'http:', 'sms:', 'mailto:'];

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

/** Opens a web page, a text message or an e-mail outside the app; false when it can't. */
export function openLink(link: string): boolean {
  const protocol = URL.canParse(link) ? new URL(link).protocol : '';
  if (!OPENED_OUTSIDE.includes(protocol)) return false;
  window.open(link, '_blank', 'noopener,noreferrer');
  return true;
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
