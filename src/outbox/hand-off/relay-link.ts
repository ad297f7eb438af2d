import { asciiBytes, b64decodeBytes, b64urlEncode } from '../../core/bytes.ts';
import { settings } from '../../settings.ts';
import { looksLikePacket } from './packet.ts';

/** The link is shown as a QR code, and a longer one is hard to scan. */
const RELAY_URL_QR_LIMIT = 900;
const LONGEST_PAYLOAD = 8000;

/** The start of a link to the pay service's page that delivers a packet; null if no service is set. */
const relayBase = (): string | null =>
  settings.payOrigin ? `${settings.payOrigin}/relay/#p=` : null;

/** The link for a packet's text; null if there is no service, or if the link is too long for a QR code. */
export function relayUrlForCode(envelope: string): string | null {
  const base = relayBase();
  const url = base && base + b64urlEncode(asciiBytes(envelope));
  return url && url.length <= RELAY_URL_QR_LIMIT ? url : null;
}

export function looksLikeRelayUrl(text: string): boolean {
  const base = relayBase();
  return base !== null && text.startsWith(base);
}

/** The packet's text in a link, not yet validated; null if there is none. */
export function decodeRelayUrl(text: string): string | null {
  if (!looksLikeRelayUrl(text)) return null;
  const payload = text.slice(relayBase()?.length);
  if (payload.length > LONGEST_PAYLOAD) return null;
  try {
    const bytes = b64decodeBytes(payload.replaceAll('-', '+').replaceAll('_', '/'));
    const envelope = Array.from(bytes, (byte) => String.fromCharCode(byte)).join('');
    return looksLikePacket(envelope) ? envelope : null;
  } catch {
    return null;
  }
}
