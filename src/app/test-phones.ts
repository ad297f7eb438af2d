/*
 * Runs several copies of the chat in one test and joins them through simulated relays. At each
 * start, a `TestPhone` loads fresh modules, gives them a disk made of a map, and replaces their
 * web sockets with objects that pass frames straight to a relay's `take`. Answers come back
 * through the `hear` of the line, after random delays. The disk outlives `kill`, so the next start
 * finds just what was written before. Vitest's fake timers must be on before `start`, which moves
 * them forward.
 */
import { type Filter, matchFilters } from 'nostr-tools/filter';
import type { NostrEvent } from 'nostr-tools/pure';
import { vi } from 'vitest';
import { createRelayStore } from '../../sandbox/chat/relay-store.ts';
import { asciiBytes, bytesToHex, hexToBytes } from '../core/bytes.ts';
import { sha256 } from '../core/digest/sha256.ts';
import type { ChatCrypto } from '../core/nostr/chat-signer.ts';

// Phones for tests that chat in one process. Each start of the app loads its own modules, and so its own
// stores. All phones share one clock, which the test controls.

type Random = () => number;
type Frame = readonly [type: string, first: unknown, ...rest: unknown[]];
/**
 * One connection as the relay sees it: the open subscriptions by their id, and the way back to the
 * phone.
 */
type Line = {
  readonly requests: Map<unknown, Filter[]>;
  hear(...frame: Frame): void;
};

const CHAT_STORES = ['dadu-nostr-cache', 'dadu-contacts', 'dadu-event-queue', 'dadu-p2p-outbox'];
/** The longest delay of the network and of the disk. */
const LONGEST_DELAY_MS = 100;

/**
 * `join()` puts commas between the texts, so that ('a', 'bc') and ('ab', 'c') give different
 * digests.
 */
const digest = (...texts: string[]) => bytesToHex(sha256(asciiBytes(texts.join())));
export const keyOf = (secret: string) => digest('key', secret);

/** A relay that refuses, ignores, holds back and repeats events. A higher `badness` means more faults. */
export function createRelay(random: Random) {
  const store = createRelayStore();
  const lines = new Set<Line>();
  const relay = { isUp: true, badness: 0, store, lines, take };
  // Each call draws again and reads the current `badness`, so a test can change it at any time.
  // With 0.2 and evenly spread draws, 20% of the sent events are ignored and 0.8 × 0.2 = 16% are
  // refused.
  const isBad = () => random() < relay.badness;

  function take(line: Line, [type, first, ...filters]: Frame): void {
    if (type === 'EVENT') takeEvent(line, first as NostrEvent);
    if (type === 'CLOSE') line.requests.delete(first);
    if (type !== 'REQ') return;
    // All three steps run without a pause, so no new event can fall between the search and the
    // registration.
    for (const event of store.find(filters as Filter[])) line.hear('EVENT', first, event);
    line.hear('EOSE', first);
    line.requests.set(first, filters as Filter[]);
  }

  function takeEvent(line: Line, event: NostrEvent): void {
    if (isBad()) return;
    if (isBad()) {
      line.hear('OK', event.id, false, 'rate-limited: later');
      return;
    }
    // This must be asked before `add`. A repeated event isn't passed on again but still gets its
    // 'OK', so a sender whose first answer was lost can succeed by sending again.
    const others = store.has(event.id) ? [] : [...lines];
    store.add(event);
    for (const { requests, hear } of others) {
      for (const [id, filters] of requests) {
        // An event dropped here is in the relay's store all the same, so a later 'REQ' can still
        // find it.
        if (!matchFilters(filters, event) || isBad()) continue;
        for (let copies = isBad() ? 2 : 1; copies > 0; copies -= 1) hear('EVENT', id, event);
      }
    }
    line.hear('OK', event.id, true, '');
  }
  return relay;
}

export type Relay = ReturnType<typeof createRelay>;

export class TestPhone {
  /** The public key of the phone's owner. */
  readonly key: string;
  isOnline = true;
  isOpen = false;
  /** All bytes that relays have sent to this phone. */
  loadedBytes = 0;
  /**
   * Null while the app is killed. The object also stands for one run: delayed work remembers the
   * app it belongs to, and does nothing once this field has changed.
   */
  app: Awaited<ReturnType<typeof loadApp>> | null = null;
  private readonly relays: ReadonlyMap<string, Relay>;
  private readonly random: Random;
  private readonly disk = new Map<string, string | Map<string, string>>();
  private readonly hangUps = new Set<() => void>();

  constructor(key: string, relays: ReadonlyMap<string, Relay>, random: Random) {
    this.key = key;
    this.relays = relays;
    this.random = random;
  }

  /** Starts the app with the data on the disk, and opens the wallet. */
  async start(): Promise<void> {
    const app = await loadApp();
    this.app = app;
    app.replaceWebSocket((url) => this.connect(app, url));
    const { disk } = this;
    // Gives a copy, so the app can't change the disk through the map it was handed. A missing
    // entry gives an empty map.
    const partsOf = (service: string) => new Map(disk.get(service) as Map<string, string>);
    const persistence = app.keepStores(
      app.STORES.filter(({ service }) => CHAT_STORES.includes(service)),
      {
        read: (service) => this.later(app, () => (disk.get(service) as string) ?? null),
        write: (service, text) => this.later(app, () => void disk.set(service, text)),
        reset: (service) => this.later(app, () => void disk.delete(service)),
        readParts: (service) => this.later(app, () => partsOf(service)),
        writeParts: (service, _user, changes) =>
          this.later(app, () => {
            // The copy is made when the delay is over, so it includes the changes of writes that
            // finished earlier. It replaces the old map in one step, and the disk never holds half
            // of the changes.
            const parts = partsOf(service);
            for (const [name, text] of changes) {
              if (text === null) parts.delete(name);
              else parts.set(name, text);
            }
            disk.set(service, parts);
          }),
      },
    );
    const reading = Promise.all(CHAT_STORES.map(persistence.whenRead));
    // The reads wait for timers, and the clock stands still unless it is moved. Awaiting `reading`
    // first would hang.
    await vi.advanceTimersByTimeAsync(LONGEST_DELAY_MS);
    await reading;
    const whenSaved = () => persistence.saved('dadu-nostr-cache');
    app.engine.start(this.signer(app), { whenSaved });
    await this.unlock();
  }

  /** Kills the app: it writes and sends nothing more. */
  kill(): void {
    const { app } = this;
    // This comes before the steps below, so that whatever they set off already meets a dead app:
    // `later` drops it and the signer throws.
    this.app = null;
    this.isOpen = false;
    this.hangUp();
    app?.engine.stop();
  }

  async unlock(): Promise<void> {
    this.isOpen = true;
    await this.app?.engine.adoptOwner();
  }

  lock(): void {
    this.isOpen = false;
    this.app?.engine.pause();
  }

  setOnline(isOnline: boolean): void {
    this.isOnline = isOnline;
    if (!isOnline) this.hangUp();
  }

  hangUp(): void {
    for (const end of [...this.hangUps]) end();
  }

  /** Uses digests as signatures. They cost no time and aren't secure. */
  signer(app = this.app): ChatCrypto {
    const { key, random } = this;
    // Sorting the two public keys gives both sides the same secret, whoever computes it.
    const share = (own: string, peer: string) => hexToBytes(digest(...[own, peer].sort()));
    // Signs with the public key, so `verify` can simply compute the signature again. Two digests
    // of 64 hex digits make the 128 digits of a Nostr signature.
    const sign = (own: string, id: string) => digest(own, id).repeat(2);
    const whileOpen = async <T>(act: () => T): Promise<T> => {
      // The signer belongs to the run it was made for. After a restart the old one still throws,
      // even if the wallet is open.
      if (!this.isOpen || this.app !== app) throw new Error('locked');
      return act();
    };
    const draw = () => digest(`${random()} ${random()}`);
    return {
      myPubkey: async () => key,
      sign: (id) => whileOpen(() => sign(key, id)),
      ecdh: (peer) => whileOpen(() => share(key, peer)),
      async ephemeral() {
        const priv = draw();
        return { priv, pub: keyOf(priv) };
      },
      signRaw: async (priv, id) => sign(keyOf(priv), id),
      ecdhRaw: async (priv, peer) => share(keyOf(priv), peer),
      verify: async (signer, id, signature) => signature === sign(signer, id),
      random32: async () => hexToBytes(draw()),
    };
  }

  /** If the app is killed meanwhile, the promise never settles. */
  private later<T>(app: TestPhone['app'], act: () => T): Promise<T> {
    return new Promise((resolve) => {
      // `act` runs at the end of the delay, so a write that is pending when the app is killed
      // never reaches the disk.
      setTimeout(() => this.app === app && resolve(act()), this.random() * LONGEST_DELAY_MS);
    });
  }

  private connect(app: TestPhone['app'], url: string): WebSocket {
    // `relays` needs an entry for each host that the app connects to. Port and path don't count.
    const relay = this.relays.get(new URL(url).hostname) as Relay;
    const socket = new EventTarget();
    let isOver = false;
    const line: Line = {
      requests: new Map(),
      hear: (...frame) => {
        if (isOver) return;
        const data = JSON.stringify(frame);
        this.loadedBytes += data.length;
        deliver(new MessageEvent('message', { data }));
      },
    };
    // Events arrive in order. Only the next one has a timer, as thousands of timers would be slow.
    const carried: { readonly at: number; readonly event: Event }[] = [];
    let lastAt = 0;
    const deliver = (event: Event) => {
      // Each event is due at least 1 ms after the one before. If the last is due at 50 and a new
      // one would arrive at 30, it gets 51.
      lastAt = Math.max(lastAt + 1, Date.now() + this.random() * LONGEST_DELAY_MS);
      // A length of 1 means that no timer is running. The event under way stays in the list until
      // it was dispatched, so one added meanwhile doesn't start a second timer.
      if (carried.push({ at: lastAt, event }) === 1) carryNext();
    };
    const carryNext = () => {
      const [next] = carried;
      if (!next) return;
      setTimeout(() => {
        if (!isOver) socket.dispatchEvent(next.event);
        carried.shift();
        carryNext();
      }, next.at - Date.now());
    };
    const close = () => {
      if (isOver) return;
      isOver = true;
      relay.lines.delete(line);
      this.hangUps.delete(close);
      void this.later(app, () => socket.dispatchEvent(new Event('close')));
    };
    this.hangUps.add(close);
    // The delay lets the caller attach its listeners before the connection opens or fails.
    setTimeout(() => {
      if (!relay.isUp || !this.isOnline) return close();
      relay.lines.add(line);
      deliver(new Event('open'));
    }, 1);
    const send = (text: string) =>
      void (relay.isUp && !isOver && relay.take(line, JSON.parse(text)));
    return Object.assign(socket, { send, close, bufferedAmount: 0 }) as unknown as WebSocket;
  }
}

async function loadApp() {
  // Without this, the imports would return the modules of the previous start, with their stores
  // still filled.
  vi.resetModules();
  const [{ chatEngine: engine }, ...parts] = await Promise.all([
    import('../chat/engine/chat-engine.ts'),
    import('./stores.ts'),
    import('./persistence.ts'),
    import('../platform/http.ts'),
    import('../chat/chat-store.ts'),
    import('../chat/groups.ts'),
    import('../chat/send.ts'),
    import('../chat/screens/send-message.ts'),
    import('../chat/screens/groups/join-group.ts'),
    import('../core/nostr/event-queue.ts'),
  ]);
  const [stores, persistence, http, chat, groups, send, sendMessage, join, queue] = parts;
  return {
    ...{ engine, ...stores, ...persistence, ...http, ...chat, ...groups },
    ...{ ...send, ...sendMessage, ...join, ...queue },
  };
}
