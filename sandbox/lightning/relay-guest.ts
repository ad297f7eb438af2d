/*
 * Lets code in this process talk to a relay without a network, through an object that poses as the
 * relay's end of a socket.
 */
import { EventEmitter } from 'node:events';
import type { Filter } from 'nostr-tools/filter';
import type { NostrEvent } from 'nostr-tools/pure';
import type { WebSocket } from 'ws';
import type { Relay } from '../chat/relay.ts';

/** Connects a program in this process to a relay, like a client whose socket never breaks. */
export function visitRelay(relay: Relay, onEvent: (event: NostrEvent) => void = () => {}) {
  const socket = Object.assign(new EventEmitter(), {
    send(text: string): void {
      // A relay sends an event as type, subscription and event, so the second element is skipped.
      // Other frames are dropped.
      const [type, , event] = JSON.parse(text);
      if (type === 'EVENT') onEvent(event);
    },
    terminate(): void {},
  });
  const tell = (...frame: unknown[]) => socket.emit('message', JSON.stringify(frame));
  relay.connect(socket as unknown as WebSocket);
  return {
    subscribe: (filter: Filter) => tell('REQ', 'guest', filter),
    publish: (event: NostrEvent) => tell('EVENT', event),
  };
}
