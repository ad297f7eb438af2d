/*
 * Joins a phone's socket to a relay in the same process, with event objects in place of a network.
 * Frames from the relay wait in a queue and reach the phone one per pause, while frames from the
 * phone arrive at once. All connections opened here share the pause and can be cut together.
 */
import { EventEmitter } from 'node:events';
import type { WebSocket as ServerSocket } from 'ws';
import type { Relay } from '../../../sandbox/chat/relay.ts';
import type { SocketFactory } from '../../platform/http.ts';

/** For tests that stop time: a way to a relay of this process that carries only so many frames, and breaks. */
export function createWeakLine(relay: Relay) {
  const drops = new Set<() => void>();
  /** Between two frames. */
  let pauseMs = 0;

  const open: SocketFactory = () => {
    const phone = new EventTarget();
    const tell = (name: string, data?: unknown) =>
      phone.dispatchEvent(Object.assign(new Event(name), { data }));
    const waiting: string[] = [];
    let timer: ReturnType<typeof setTimeout> | undefined;
    const carry = () => {
      const frame = waiting.shift();
      // Set before the frame is handed over, because the phone's handler may make the relay send
      // again at once. An undefined timer lets that `send` start a new one.
      timer = waiting.length > 0 ? setTimeout(carry, pauseMs) : undefined;
      tell('message', frame);
    };
    const server = Object.assign(new EventEmitter(), {
      send(text: string): void {
        waiting.push(text);
        timer ??= setTimeout(carry, pauseMs);
      },
      terminate: () => drop(),
    });
    function drop(): void {
      // Both ends hear of a close only once, and the frames still waiting are lost.
      if (!drops.delete(drop)) return;
      clearTimeout(timer);
      server.emit('close');
      tell('close');
    }
    setTimeout(() => {
      drops.add(drop);
      relay.connect(server as unknown as ServerSocket);
      tell('open');
    }, pauseMs);
    return Object.assign(phone, {
      bufferedAmount: 0,
      send: (text: string) => drops.has(drop) && server.emit('message', text),
      close: drop,
    }) as unknown as WebSocket;
  };

  return {
    open,
    setPause(ms: number): void {
      pauseMs = ms;
    },
    break(): void {
      for (const drop of [...drops]) drop();
    },
  };
}
