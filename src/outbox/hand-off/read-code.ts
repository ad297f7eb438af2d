import { canCarry } from './hand-offs.ts';
import { looksLikePacket, parsePacket, type SignedPacket } from './packet.ts';
import { decodeRelayUrl, looksLikeRelayUrl } from './relay-link.ts';

/** Whether a scanned code looks like a payment that another phone has signed. */
export const looksLikeHandOff = (text: string): boolean =>
  looksLikePacket(text) || looksLikeRelayUrl(text);

/** The payment in a scanned code; null if the code is damaged or this phone can't deliver the payment. */
export function readHandOff(text: string): SignedPacket | null {
  const packet = parsePacket(looksLikeRelayUrl(text) ? decodeRelayUrl(text) : text);
  return packet && canCarry(packet) ? packet : null;
}
