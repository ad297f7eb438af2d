import { EventEmitter } from 'node:events';
import type { WebSocket as ServerSocket } from 'ws';
import type { Relay } from '../../../sandbox/chat/relay.ts';
import { pause } from '../../core/pace.ts';
import type { SocketFactory } from '../../platform/http.ts';

/**
 * For tests with fake timers: sockets to a relay in this process. The connection can be slow or break, and
 * the relay can forge events.
 */
export function connectTo(relay: Relay, forge = (frame: string) => frame) {
  const sockets = new Set<{ readonly phone: EventTarget; readonly server: EventEmitter }>();
  let isThere = true;
  /** The pause between two frames. */
  let pauseMs = 0;

  const open: SocketFactory = () => {
    const phone = new EventTarget();
    const tell = (name: string, data?: unknown) =>
      phone.dispatchEvent(Object.assign(new Event(name), { data }));
    let carried = Promise.resolve();
    const carry = async (text: string) => {
      if (pauseMs > 0) await pause(pauseMs);
      if (sockets.has(socket)) tell('message', forge(text));
    };
    const server = Object.assign(new EventEmitter(), {
      send(text: string): void {
        carried = carried.then(() => carry(text));
      },
      terminate: () => drop(),
    });
    const socket = { phone, server };
    function drop(): void {
      if (!sockets.delete(socket)) return;
      server.emit('close');
      tell('close');
    }
    queueMicrotask(() => {
      if (!isThere) return void tell('close');
      sockets.add(socket);
      relay.connect(server as unknown as ServerSocket);
      tell('open');
    });
    return Object.assign(phone, {
      bufferedAmount: 0,
      send: (text: string) => sockets.has(socket) && server.emit('message', text),
      close: drop,
    }) as unknown as WebSocket;
  };

  return {
    open,
    leave(): void {
      isThere = false;
      this.break();
    },
    comeBack(): void {
      isThere = true;
    },
    /** Closes all sockets, so that the clients have to reconnect. */
    break(): void {
      for (const { server } of [...sockets]) (server as unknown as ServerSocket).terminate();
    },
    setPause(ms: number): void {
      pauseMs = ms;
    },
  };
}
