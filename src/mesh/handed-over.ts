import { createStore } from '../core/store.ts';
import { parsePacket } from '../outbox/hand-off/packet.ts';
import { parseMesh } from './payment-strings.ts';

/** The signed bytes of the payments that another phone has received since the app started. */
export const handedOver = createStore<ReadonlySet<string>>(new Set());

/** Call this after the other phone has received the whole text. Texts that are messages are ignored. */
export function noteHandedOver(text: string): void {
  const body = parseMesh(text, Date.now());
  const packet = body && 'pkt' in body ? parsePacket(body.pkt) : null;
  if (packet) handedOver.set(new Set([...handedOver.get(), packet.raw]));
}
