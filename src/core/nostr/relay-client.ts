import { openWebSocket } from '../../platform/http.ts';
import { msSince } from '../ms-since.ts';
import { parseJson } from '../parse.ts';
import { type NostrEvent, parseEvent, readEvent } from './events.ts';

/** "dead" is for good; a "closed" client opens its socket again by itself. */
export type RelayStatus = 'idle' | 'connecting' | 'open' | 'closed' | 'dead';

/** A filter of NIP-01; the client never reads it. */
export type RelayFilter = {
  readonly ids?: readonly string[];
  readonly kinds?: readonly number[];
  readonly authors?: readonly string[];
  readonly since?: number;
  readonly until?: number;
  readonly limit?: number;
  readonly [tag: `#${string}`]: readonly string[];
};

export type RelayHooks = {
  /** The event is well-formed; its id and signature are the caller's to check. */
  readonly onEvent?: (event: NostrEvent, subscriptionId: string) => void;
  readonly onStatus?: (status: RelayStatus) => void;
  readonly onNotice?: (text: string) => void;
  /** A subscription is asked for, perhaps again: what comes up to its end of stored events had waited. */
  readonly onRequest?: (subscriptionId: string) => void;
  readonly onEose?: (subscriptionId: string) => void;
  /**
   * The relay has ended a subscription, or refused it. Unless it is closed now, it is asked for again
   * later.
   */
  readonly onClosed?: (subscriptionId: string) => void;
  /** Null when nobody can sign now; `answerChallenge` asks again. */
  readonly signAuth?: (challenge: string, url: string) => Promise<NostrEvent | null>;
  /** From now on this socket's relay knows who we are: what it showed before may not have been all. */
  readonly onLogin?: () => void;
  /** Events go out from now on, and those that the relay refused to a stranger can go again. */
  readonly onReady?: () => void;
  readonly onPublished?: (eventId: string) => void;
  readonly onRejected?: (eventId: string, reason: string) => void;
};

const SUBSCRIPTION_NAME = /^[a-z][a-z0-9-]{0,31}$/;
/** Relays take events of 64 KB; a follow list can be a few times that. */
const LONGEST_FRAME = 512 * 1024;
/** The subscription that only gets an answer. It is asked for every minute, so its name is short. */
const PROBE = 'probe';
const MOST_PENDING = 100;
const FULL_OUTBOX = 200;
const CONNECT_LIMIT_MS = 30_000;
const ANSWER_LIMIT_MS = 10_000;
/** Some relays store an event before they answer. */
const OK_LIMIT_MS = 30_000;
const IDLE_MS = 60_000;
const LONGEST_PAUSE_MS = 60_000;
/**
 * Each opening costs some kilobytes. A relay that hangs up sooner than that, more often in a row, gets a
 * rest.
 */
const SHORT_LIFE_MS = 60_000;
const QUICK_REOPENS = 4;
/** Some relays refuse every log-in, with a new challenge each time: after a few they get one a minute. */
const QUICK_LOGINS = 3;
const LOGIN_PAUSE_MS = 60_000;

const pauseAfter = (failures: number) =>
  Math.min(LONGEST_PAUSE_MS, 1000 * 2 ** Math.min(failures, 6));

/** One websocket to one relay (NIP-01, NIP-42). It reconnects and subscribes again by itself. */
export class RelayClient {
  readonly url: string;
  readonly subId = `dadu-${drawText(8)}`;
  private readonly hooks: RelayHooks;
  private ws: WebSocket | null = null;
  private status: RelayStatus = 'idle';
  /** False while the users hear that the socket is open: subscriptions reach it first. */
  private canSend = false;
  /** Reopens scheduled since the socket last opened. */
  private attempts = 0;
  /** Sockets in a row that were given up because nothing came. */
  private silences = 0;
  /** Sockets in a row that ended soon after they had opened. */
  private shortLives = 0;
  private openedAt = 0;
  private reopenTimer: ReturnType<typeof setTimeout> | undefined;
  private answerTimer: ReturnType<typeof setTimeout> | undefined;
  private idleTimer: ReturnType<typeof setInterval> | undefined;
  private heardAt = 0;
  private lastFilters: readonly RelayFilter[] | null = null;
  private readonly namedFilters = new Map<string, readonly RelayFilter[]>();
  /** By subscription that the relay ended: how often lately, and when it is asked for again. */
  private readonly ended = new Map<
    string,
    { count: number; at: number; timer: ReturnType<typeof setTimeout> }
  >();
  /** Waits for the socket to open. */
  private outbox: NostrEvent[] = [];
  private authEventId: string | null = null;
  /** Relays say it once to a socket. */
  private openChallenge: string | null = null;
  private isSigning = false;
  /** What this relay takes us for. A stranger was asked who he is, and may be shown less. */
  private standing: 'unasked' | 'stranger' | 'known' = 'unasked';
  /** How often this socket has logged in, and when it did last. */
  private logins = 0;
  private loggedInAt = 0;
  /** Published and not answered yet, with the time, the oldest first. */
  private readonly pendingOkIds = new Map<string, number>();

  constructor(url: string, hooks: RelayHooks = {}) {
    this.url = url;
    this.hooks = hooks;
  }

  getStatus(): RelayStatus {
    return this.status;
  }

  connect(): void {
    if (this.status === 'connecting' || this.status === 'open' || this.status === 'dead') return;
    this.setStatus('connecting');
    let ws: WebSocket;
    try {
      ws = openWebSocket(this.url);
    } catch {
      this.setStatus('closed');
      this.scheduleReopen();
      return;
    }
    this.ws = ws;
    this.expectAnswer(CONNECT_LIMIT_MS);
    // A socket that was replaced may still speak.
    const whileCurrent = (act: () => void) => () => {
      if (this.ws === ws) act();
    };
    ws.addEventListener(
      'open',
      whileCurrent(() => this.takeOpen()),
    );
    ws.addEventListener('message', ({ data }) => {
      if (this.ws === ws) this.takeMessage(String(data));
    });
    ws.addEventListener(
      'close',
      whileCurrent(() => this.dropSocket()),
    );
    ws.addEventListener(
      'error',
      whileCurrent(() => closeQuietly(ws)),
    );
  }

  /** Sets the main subscription. */
  subscribe(filters: readonly RelayFilter[]): void {
    this.lastFilters = filters;
    if (this.status === 'open') this.request(this.subId, filters);
    else this.connect();
  }

  /** Sets a further subscription; one of the same name is replaced. */
  subscribeNamed(name: string, filters: readonly RelayFilter[]): void {
    if (!SUBSCRIPTION_NAME.test(name)) throw new Error('bad sub name');
    this.namedFilters.set(name, filters);
    if (this.status === 'open') this.request(this.idOf(name), filters);
    else this.connect();
  }

  closeNamed(name: string): void {
    if (!this.namedFilters.delete(name)) return;
    this.forgetEnd(this.idOf(name));
    if (this.canSend) this.send(['CLOSE', this.idOf(name)]);
  }

  /**
   * Before the socket opens, events wait in memory only. False for one that waits for its answer: it isn't
   * repeated.
   */
  publish(event: NostrEvent): boolean {
    if (this.pendingOkIds.has(event.id)) return false;
    this.trackPendingOk(event.id);
    if (this.canSend) {
      this.ask(['EVENT', event]);
      return true;
    }
    this.outbox.push(event);
    if (this.outbox.length > FULL_OUTBOX) this.outbox = this.outbox.slice(-MOST_PENDING);
    this.connect();
    return true;
  }

  /** Whether the answer to a further event could get lost among so many. */
  isBusy(): boolean {
    return this.pendingOkIds.size >= MOST_PENDING;
  }

  /** Relays drop events without a word: what they said nothing to for so long can be published again. */
  forgetUnanswered(): void {
    const isSending = (this.ws?.bufferedAmount ?? 0) > 0;
    for (const [id, at] of this.pendingOkIds) {
      if (!isSending && msSince(at) >= OK_LIMIT_MS) this.pendingOkIds.delete(id);
    }
  }

  /** Makes sure that the socket lives, after the phone slept or changed its network. */
  wake(): void {
    if (this.canSend) this.probe();
    else if (this.status === 'closed') this.connect();
  }

  /** It may show less than it holds until it knows who we are; then all is asked for again. */
  mayHide(): boolean {
    return this.standing === 'stranger';
  }

  /** Answers what the relay asked while nobody could sign. */
  answerChallenge(): void {
    if (this.openChallenge !== null) void this.handleAuthChallenge(this.openChallenge);
  }

  close(): void {
    this.setStatus('dead');
    this.dropSocket();
    clearTimeout(this.reopenTimer);
  }

  private setStatus(status: RelayStatus): void {
    if (status === this.status) return;
    this.status = status;
    this.hooks.onStatus?.(status);
  }

  private scheduleReopen(): void {
    if (this.status === 'dead' || this.reopenTimer !== undefined) return;
    this.reopenTimer = setTimeout(() => {
      this.reopenTimer = undefined;
      this.connect();
    }, pauseAfter(this.attempts));
    this.attempts += 1;
  }

  private takeOpen(): void {
    this.heard();
    this.openedAt = Date.now();
    this.attempts = 0;
    this.setStatus('open');
    // Whoever heard of it may have closed the client, or set newer filters.
    if (this.status !== 'open') return;
    this.canSend = true;
    this.idleTimer = setInterval(() => {
      if (msSince(this.heardAt) >= IDLE_MS) this.probe();
    }, IDLE_MS);
    this.requestAll();
    const waiting = this.outbox;
    this.outbox = [];
    for (const event of waiting) {
      this.trackPendingOk(event.id);
      this.ask(['EVENT', event]);
    }
    this.hooks.onReady?.();
  }

  /** The socket is gone, or as good as gone; what belongs to it alone is forgotten. */
  private dropSocket(): void {
    const { ws } = this;
    if (this.canSend) {
      this.shortLives = msSince(this.openedAt) < SHORT_LIFE_MS ? this.shortLives + 1 : 0;
      this.attempts = Math.max(this.attempts, this.shortLives - QUICK_REOPENS);
    }
    this.ws = null;
    this.canSend = false;
    this.authEventId = null;
    this.openChallenge = null;
    this.standing = 'unasked';
    this.logins = 0;
    this.pendingOkIds.clear();
    clearTimeout(this.answerTimer);
    this.answerTimer = undefined;
    clearInterval(this.idleTimer);
    for (const id of this.ended.keys()) this.forgetEnd(id);
    if (ws) closeQuietly(ws);
    if (this.status === 'dead') return;
    this.setStatus('closed');
    this.scheduleReopen();
  }

  private takeMessage(text: string): void {
    this.heard();
    this.silences = 0;
    if (text.length > LONGEST_FRAME) return;
    const frame = parseJson(text);
    if (!Array.isArray(frame) || frame.length < 2) return;
    const [type, second, third, fourth] = frame as readonly unknown[];
    if (typeof second !== 'string') return;
    if (type === 'EVENT') {
      const event = typeof third === 'string' ? parseEvent(third) : readEvent(third);
      if (event) this.hooks.onEvent?.(event, second);
    } else if (type === 'OK') {
      this.takeOk(second, third === true, typeof fourth === 'string' ? fourth : '');
    } else if (type === 'EOSE') this.takeEose(second);
    else if (type === 'CLOSED') this.takeClosed(second);
    else if (type === 'NOTICE') this.hooks.onNotice?.(second);
    else if (type === 'AUTH') {
      this.openChallenge = second;
      if (this.standing === 'unasked') this.standing = 'stranger';
      void this.handleAuthChallenge(second);
    }
  }

  /** Answers to the oldest of too many are no longer waited for. */
  private trackPendingOk(eventId: string): void {
    this.pendingOkIds.set(eventId, Date.now());
    const [oldest] = this.pendingOkIds.keys();
    if (oldest && this.pendingOkIds.size > MOST_PENDING) this.pendingOkIds.delete(oldest);
  }

  private takeOk(eventId: string, isAccepted: boolean, reason: string): void {
    if (eventId === this.authEventId) {
      this.authEventId = null;
      if (isAccepted && this.standing === 'stranger') {
        this.standing = 'known';
        this.hooks.onLogin?.();
      }
      this.requestAll();
      this.hooks.onReady?.();
    } else if (this.pendingOkIds.delete(eventId)) {
      if (isAccepted) this.hooks.onPublished?.(eventId);
      else this.hooks.onRejected?.(eventId, reason);
    }
  }

  private takeEose(subscriptionId: string): void {
    if (subscriptionId === PROBE) {
      this.send(['CLOSE', subscriptionId]);
    } else {
      this.hooks.onEose?.(subscriptionId);
    }
  }

  /** A subscription that the relay ended is asked for again, at growing intervals if it ends soon. */
  private takeClosed(subscriptionId: string): void {
    this.hooks.onClosed?.(subscriptionId);
    if (!this.filtersOf(subscriptionId)) return;
    const before = this.ended.get(subscriptionId);
    clearTimeout(before?.timer);
    const now = Date.now();
    const count = before && now - before.at < 2 * LONGEST_PAUSE_MS ? before.count : 0;
    const timer = setTimeout(() => {
      const filters = this.filtersOf(subscriptionId);
      if (filters) this.request(subscriptionId, filters);
    }, pauseAfter(count));
    this.ended.set(subscriptionId, { count: count + 1, at: now, timer });
  }

  private forgetEnd(subscriptionId: string): void {
    clearTimeout(this.ended.get(subscriptionId)?.timer);
    this.ended.delete(subscriptionId);
  }

  /** One at a time: payments are signed by the same vault, and a relay may ask without end. */
  private async handleAuthChallenge(challenge: string): Promise<void> {
    if (!this.hooks.signAuth || this.authEventId !== null || this.isSigning) return;
    if (this.logins >= QUICK_LOGINS && msSince(this.loggedInAt) < LOGIN_PAUSE_MS) return;
    this.isSigning = true;
    const event = await this.hooks.signAuth(challenge, this.url).catch(() => null);
    this.isSigning = false;
    // Meanwhile the socket may be another one, or the relay may have asked anew.
    if (this.openChallenge !== challenge) return this.answerChallenge();
    if (!event) return;
    this.authEventId = event.id;
    this.openChallenge = null;
    this.logins += 1;
    this.loggedInAt = Date.now();
    this.ask(['AUTH', event]);
  }

  private idOf(name: string): string {
    return `${this.subId}-${name}`;
  }

  private filtersOf(subscriptionId: string): readonly RelayFilter[] | null | undefined {
    if (subscriptionId === this.subId) return this.lastFilters;
    if (!subscriptionId.startsWith(`${this.subId}-`)) return null;
    return this.namedFilters.get(subscriptionId.slice(this.subId.length + 1));
  }

  private requestAll(): void {
    if (this.lastFilters) this.request(this.subId, this.lastFilters);
    for (const [name, filters] of this.namedFilters) this.request(this.idOf(name), filters);
  }

  private request(subscriptionId: string, filters: readonly RelayFilter[]): void {
    if (!this.canSend) return;
    clearTimeout(this.ended.get(subscriptionId)?.timer);
    this.hooks.onRequest?.(subscriptionId);
    this.ask(['REQ', subscriptionId, ...filters]);
  }

  /** Asks for nothing, only to get an answer. */
  private probe(): void {
    this.ask(['REQ', PROBE, { ids: ['0'.repeat(64)], limit: 1 }]);
  }

  /** Sends a frame that relays answer. */
  private ask(frame: readonly unknown[]): void {
    this.send(frame);
    this.expectAnswer(ANSWER_LIMIT_MS);
  }

  private send(frame: readonly unknown[]): void {
    try {
      this.ws?.send(JSON.stringify(frame));
    } catch {
      // The socket is closing, and its close event does the rest.
    }
  }

  private heard(): void {
    this.heardAt = Date.now();
    clearTimeout(this.answerTimer);
    this.answerTimer = undefined;
  }

  /** A connection that the network dropped without a word looks open for minutes: it is replaced. */
  private expectAnswer(limitMs: number): void {
    const unsentBefore = this.ws?.bufferedAmount ?? 0;
    this.answerTimer ??= setTimeout(() => {
      this.answerTimer = undefined;
      const unsent = this.ws?.bufferedAmount ?? 0;
      // A slow network still carries a large message out.
      if (unsent > 0 && unsent < unsentBefore) return this.expectAnswer(limitMs);
      this.attempts = Math.max(this.attempts, this.silences);
      this.silences += 1;
      this.dropSocket();
    }, limitMs);
  }
}

function closeQuietly(ws: WebSocket): void {
  try {
    ws.close();
  } catch {
    // It is closed already.
  }
}

/** Only tells this client's subscriptions from others', so any randomness will do. */
const drawText = (length: number): string =>
  Array.from({ length }, () => Math.floor(Math.random() * 36).toString(36)).join('');
