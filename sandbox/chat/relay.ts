/*
 * Implements a Nostr relay in memory, with faults that tests can switch on. Each socket becomes a
 * client with its own challenge, subscriptions and counters. A frame passes from `connect` to
 * `handle`, which picks a function by the frame's type. An event must get through the validity,
 * log-in and rate checks and then the judge before it is stored, sent to matching subscriptions
 * and given to `onEvent`. The switches are variables shared by all clients, so a change affects
 * open sockets too.
 */
import { randomBytes } from 'node:crypto';
import { type Filter, matchFilters } from 'nostr-tools/filter';
import { type NostrEvent, verifyEvent } from 'nostr-tools/pure';
import type { WebSocket } from 'ws';
import { createRelayStore } from './relay-store.ts';

/**
 * How a relay treats an event. "ignore": it doesn't answer. "lose": it answers OK, but neither stores the
 * event nor passes it on.
 */
export type Verdict = 'take' | 'ignore' | 'lose' | { readonly refuse: string };

/** The most events and subscriptions that a relay accepts from one client per minute. */
type RateLimits = { readonly events?: number; readonly requests?: number };

type Client = {
  readonly socket: WebSocket;
  readonly challenge: string;
  readonly subscriptions: Map<string, Filter[]>;
  wasChallenged: boolean;
  isKnown: boolean;
  /** The client's events and requests in the current minute, which began at `since` (in ms). */
  recent: { readonly since: number; events: number; requests: number };
};

/**
 * Compared with the size of the whole EVENT frame, so the event itself has to be a little smaller.
 */
const LARGEST_EVENT_BYTES = 65_536;
const FURTHEST_AHEAD_SEC = 15 * 60;
const AUTH_KIND = 22_242;
const MINUTE_MS = 60_000;
const TOO_MUCH = 'rate-limited: slow down';

/** A Nostr relay that behaves like real ones. Tests can switch faults on. */
export function createRelay(url: string, onEvent: (event: NostrEvent) => void = () => {}) {
  const store = createRelayStore();
  const clients = new Set<Client>();
  let demandsAuth = false;
  let hidesAll = false;
  let isSilent = false;
  let limits: RateLimits = {};
  let judge: (event: NostrEvent) => Verdict = () => 'take';
  const received: string[] = [];

  function connect(socket: WebSocket): void {
    const client: Client = {
      socket,
      challenge: randomBytes(16).toString('hex'),
      subscriptions: new Map(),
      wasChallenged: false,
      isKnown: false,
      recent: { since: 0, events: 0, requests: 0 },
    };
    clients.add(client);
    socket.on('close', () => clients.delete(client));
    socket.on('error', () => socket.terminate());
    socket.on('message', (data) => {
      // Frames that arrive during silence are dropped, not queued, and don't appear in `received`.
      if (!isSilent) handle(client, String(data));
    });
    if (demandsAuth || hidesAll) challenge(client);
  }

  function send({ socket }: Client, ...frame: unknown[]): void {
    if (!isSilent) socket.send(JSON.stringify(frame));
  }

  /** Sends the log-in challenge, but only once per socket. */
  function challenge(client: Client): void {
    if (client.wasChallenged) return;
    client.wasChallenged = true;
    send(client, 'AUTH', client.challenge);
  }

  function handle(client: Client, text: string): void {
    received.push(text);
    const [type, first, ...rest] = readFrame(text);
    if (type === 'EVENT') takeEvent(client, first as NostrEvent, Buffer.byteLength(text));
    else if (type === 'AUTH') takeAuth(client, first as NostrEvent);
    else if (type === 'CLOSE') client.subscriptions.delete(String(first));
    else if (type === 'REQ') subscribe(client, String(first), rest as Filter[]);
    else send(client, 'NOTICE', 'error: unknown frame');
  }

  function takeEvent(client: Client, event: NostrEvent, bytes: number): void {
    // The checks stop at the first reason, so an invalid event or a stranger's doesn't count
    // towards the rate limit, and the judge sees only events that passed.
    const reason = findFault(event, bytes) ?? findStranger(client) ?? findExcess(client, 'events');
    const verdict: Verdict = reason === null ? judge(event) : { refuse: reason };
    if (verdict === 'ignore') return;
    // A lost event doesn't reach the store, so sending it again gets a new verdict instead of
    // 'duplicate'. The duplicate check has to come before `add`, which would call a repeated
    // replaceable event outdated and would let other repeats be published twice. Ephemeral events
    // aren't stored, but `add` returns true for them, so they are still passed on.
    if (verdict === 'lose') send(client, 'OK', event.id, true, '');
    else if (verdict !== 'take') send(client, 'OK', event?.id, false, verdict.refuse);
    else if (store.has(event.id)) send(client, 'OK', event.id, true, 'duplicate: have this event');
    else if (!store.add(event)) send(client, 'OK', event.id, false, 'replaced: have newer event');
    else {
      send(client, 'OK', event.id, true, '');
      publish(event);
      onEvent(event);
    }
  }

  function findStranger(client: Client): string | null {
    if (!demandsAuth || client.isKnown) return null;
    // The challenge goes out before the refusal, so the client can already answer it when it reads
    // 'auth-required'.
    challenge(client);
    return 'auth-required: say who you are';
  }

  // Counts in fixed windows: the first call after a minute starts a new one. Refused attempts
  // count too. With a limit of 1, the second event raises the counter to 2 and is refused, as are
  // further ones until the minute is over.
  function findExcess(client: Client, kind: keyof RateLimits): string | null {
    const { [kind]: most = Number.POSITIVE_INFINITY } = limits;
    const now = Date.now();
    if (now - client.recent.since >= MINUTE_MS) {
      client.recent = { since: now, events: 0, requests: 0 };
    }
    client.recent[kind] += 1;
    return client.recent[kind] > most ? TOO_MUCH : null;
  }

  function publish(event: NostrEvent): void {
    for (const client of clients) {
      for (const [id, filters] of client.subscriptions) {
        if (matchFilters(filters, event)) send(client, 'EVENT', id, event);
      }
    }
  }

  function subscribe(client: Client, id: string, filters: Filter[]): void {
    const reason = findStranger(client) ?? findExcess(client, 'requests');
    if (reason !== null) {
      send(client, 'CLOSED', id, reason);
      return;
    }
    const found = hidesAll && !client.isKnown ? [] : store.find(filters);
    for (const event of found) send(client, 'EVENT', id, event);
    send(client, 'EOSE', id);
    // Stored events, EOSE and this registration happen in one synchronous run, so no new event can
    // slip in between. An id already in use gets the new filters.
    client.subscriptions.set(id, filters);
  }

  function takeAuth(client: Client, event: NostrEvent): void {
    const has = (name: string, value: string) =>
      event.tags.some((tag) => tag[0] === name && tag[1] === value);
    // `isEvent` must stay first, because `has` reads the tags and would throw on something else.
    // The tags must name this relay's exact URL and this socket's challenge, so an answer meant
    // for another socket fails. A failed attempt also takes away an earlier log-in.
    client.isKnown =
      isEvent(event) &&
      verifyEvent(event) &&
      event.kind === AUTH_KIND &&
      Math.abs(Date.now() / 1000 - event.created_at) < 600 &&
      has('relay', url) &&
      has('challenge', client.challenge);
    send(client, 'OK', event?.id, client.isKnown, client.isKnown ? '' : 'restricted: bad answer');
  }

  return {
    url,
    connect,
    store,
    /** The text of every frame that was received. */
    received,
    get clientCount(): number {
      return clients.size;
    },
    // Clients that are already connected get their challenge with their next event or request.
    demandAuth(isOn: boolean): void {
      demandsAuth = isOn;
    },
    /** Returns no events to clients that haven't logged in. */
    hideFromStrangers(isOn: boolean): void {
      hidesAll = isOn;
    },
    /** Sets the function that decides about every valid event. */
    judge(next: (event: NostrEvent) => Verdict): void {
      judge = next;
    },
    /** Limits the rates for each client. Without an argument there is no limit. */
    limitRates(next: RateLimits = {}): void {
      limits = next;
    },
    /** Keeps the sockets open, but neither reads nor answers. */
    fallSilent(isOn: boolean): void {
      isSilent = isOn;
    },
    // Cuts the connections without a closing handshake. The 'close' listeners then remove the
    // clients.
    breakSockets(): void {
      for (const { socket } of clients) socket.terminate();
    },
    /** Closes every subscription, as an overloaded relay does. */
    endSubscriptions(reason: string): void {
      for (const client of clients) {
        for (const id of client.subscriptions.keys()) send(client, 'CLOSED', id, reason);
        client.subscriptions.clear();
      }
    },
  };
}

export type Relay = ReturnType<typeof createRelay>;

function findFault(event: NostrEvent, bytes: number): string | null {
  if (bytes > LARGEST_EVENT_BYTES) return 'invalid: event too large';
  if (!isEvent(event) || !verifyEvent(event)) return 'invalid: bad event';
  const isAhead = event.created_at > Date.now() / 1000 + FURTHEST_AHEAD_SEC;
  return isAhead ? 'invalid: created_at is too far in the future' : null;
}

/**
 * Text that isn't a JSON array becomes an empty frame, whose missing type leads to the 'unknown
 * frame' notice.
 */
function readFrame(text: string): readonly unknown[] {
  try {
    const frame = JSON.parse(text);
    return Array.isArray(frame) ? frame : [];
  } catch {
    return [];
  }
}

const isEvent = (value: unknown): value is NostrEvent =>
  typeof value === 'object' && value !== null && Array.isArray((value as NostrEvent).tags);
