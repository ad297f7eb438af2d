import { createStore } from '../core/store.ts';
import { parsePacket } from '../outbox/hand-off/packet.ts';
import { parseMesh } from './payment-strings.ts';

/** The payments that another phone has received since the app was started, by their signed bytes. */
export const handedOver = createStore<ReadonlySet<string>>(new Set());

/** The other phone has the whole text. Messages are left out. */
export function noteHandedOver(text: string): void {
  const body = parseMesh(text, Date.now());
  const packet = body && 'pkt' in body ? parsePacket(body.pkt) : null;
  if (packet) handedOver.set(new Set([...handedOver.get(), packet.raw]));
}
