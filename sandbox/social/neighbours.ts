/*
 * Joins the relay as a client without a network connection: `send` receives what the relay sends,
 * and `tell` emits messages as if they had arrived. The first note of an unknown author starts
 * three timed answers. `connect` must come before the request, since an emitted message reaches
 * only listeners that are already attached.
 */
import { EventEmitter } from 'node:events';
import type { NostrEvent } from 'nostr-tools/pure';
import type { WebSocket } from 'ws';
import type { Relay } from '../chat/relay.ts';
import { jonas, lena, mallory, mia, SEED_FOLLOWS, toAnswer, toNote } from './people.ts';

/**
 * Residents react to the first note of each new user. So a user who tries the app alone sees reactions and
 * replies, too.
 */
export function greetNewcomers(relay: Relay): void {
  // The residents count as known from the start, or their own replies would be greeted in turn.
  const known = new Set([...SEED_FOLLOWS, mallory.key]);
  const socket = Object.assign(new EventEmitter(), {
    send(text: string): void {
      const [type, , event] = JSON.parse(text);
      if (type !== 'EVENT' || known.has(event.pubkey)) return;
      known.add(event.pubkey);
      greet(event);
    },
  });
  const tell = (...frame: unknown[]) => socket.emit('message', JSON.stringify(frame));

  function greet(note: NostrEvent): void {
    const later = (seconds: number, say: () => NostrEvent) =>
      setTimeout(() => tell('EVENT', say()), seconds * 1000);
    later(2, () => mia.say(7, '👍', toNote(note)));
    later(5, () => jonas.say(1, 'Welcome! What brings you here?', toAnswer(note)));
    later(8, () => lena.say(3, '', [['p', note.pubkey]]));
  }

  relay.connect(socket as unknown as WebSocket);
  // With a limit of 0 the relay sends no stored notes, only new ones.
  tell('REQ', 'newcomers', { kinds: [1], limit: 0 });
}
