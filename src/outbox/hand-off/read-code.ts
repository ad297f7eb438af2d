import { canCarry } from './hand-offs.ts';
import { looksLikePacket, parsePacket, type SignedPacket } from './packet.ts';
import { decodeRelayUrl, looksLikeRelayUrl } from './relay-link.ts';

/** Whether a scanned code means to be a payment that somebody hands over. */
export const looksLikeHandOff = (text: string): boolean =>
  looksLikePacket(text) || looksLikeRelayUrl(text);

/** The payment in such a code; null when it is damaged, or this phone couldn't deliver it. */
export function readHandOff(text: string): SignedPacket | null {
  const packet = parsePacket(looksLikeRelayUrl(text) ? decodeRelayUrl(text) : text);
  return packet && canCarry(packet) ? packet : null;
}
