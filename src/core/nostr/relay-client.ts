import { openWebSocket } from '../../platform/http.ts';
import { msSince } from '../ms-since.ts';
import { parseJson } from '../parse.ts';
import { type NostrEvent, parseEvent, readEvent } from './events.ts';
import { pauseAfter, type RelayFilter, RelaySubscriptions } from './relay-subscriptions.ts';

/** "dead" is final; a "closed" client reopens its socket by itself. */
export type RelayStatus = 'idle' | 'connecting' | 'open' | 'closed' | 'dead';

export type RelayHooks = {
  /** The event is well-formed, but the caller has to check its id and signature. */
  readonly onEvent?: (event: NostrEvent, subscriptionId: string) => void;
  readonly onStatus?: (status: RelayStatus) => void;
  readonly onNotice?: (text: string) => void;
  /** A subscription is being requested, perhaps again: events that arrive before its EOSE are stored ones. */
  readonly onRequest?: (subscriptionId: string) => void;
  readonly onEose?: (subscriptionId: string) => void;
  /**
   * The relay closed or refused a subscription. The client requests it again later, unless the caller
   * closes it.
   */
  readonly onClosed?: (subscriptionId: string) => void;
  /** Null if the wallet can't sign now. `answerChallenge` tries again. */
  readonly signAuth?: (challenge: string, url: string) => Promise<NostrEvent | null>;
  /** The relay has accepted our log-in on this socket. Its earlier results may have been incomplete. */
  readonly onLogin?: () => void;
  /** The relay takes events now. Events that it refused before the log-in can be sent again. */
  readonly onReady?: () => void;
  readonly onPublished?: (eventId: string) => void;
  readonly onRejected?: (eventId: string, reason: string) => void;
};

const SUBSCRIPTION_NAME = /^[a-z][a-z0-9-]{0,31}$/;
/** Relays accept events of up to 64 KB, but a follow list can be several times as long. */
const LONGEST_FRAME = 512 * 1024;
/** The subscription that serves as a ping. It is requested every minute, so its name is short. */
const PROBE = 'probe';
const MOST_PENDING = 100;
const FULL_OUTBOX = 200;
const CONNECT_LIMIT_MS = 30_000;
const ANSWER_LIMIT_MS = 10_000;
/** How long a relay may take to answer with OK: some store the event first. */
const OK_LIMIT_MS = 30_000;
const IDLE_MS = 60_000;
/**
 * Each connection costs some kilobytes. A relay that repeatedly hangs up within this time is reconnected
 * less often.
 */
const SHORT_LIFE_MS = 60_000;
const QUICK_REOPENS = 4;
/**
 * Some relays refuse every log-in and send a new challenge. After this many log-ins they get one per
 * minute.
 */
const QUICK_LOGINS = 3;
const LOGIN_PAUSE_MS = 60_000;

/** One websocket to one relay (NIP-01, NIP-42). It reconnects and renews its subscriptions by itself. */
export class RelayClient {
  readonly url: string;
  private readonly hooks: RelayHooks;
  private readonly subscriptions = new RelaySubscriptions((id, filters) => {
    if (!this.canSend) return;
    this.hooks.onRequest?.(id);
    this.ask(['REQ', id, ...filters]);
  });
  private ws: WebSocket | null = null;
  private status: RelayStatus = 'idle';
  /** Still false while `onStatus` reports the open socket, so that subscriptions are sent before events. */
  private canSend = false;
  /** The number of failures that sets the backoff before the next reconnect. */
  private attempts = 0;
  /** How many sockets in a row were dropped because the relay didn't answer. */
  private silences = 0;
  /** How many sockets in a row closed soon after opening. */
  private shortLives = 0;
  private openedAt = 0;
  private reopenTimer: ReturnType<typeof setTimeout> | undefined;
  private answerTimer: ReturnType<typeof setTimeout> | undefined;
  private idleTimer: ReturnType<typeof setInterval> | undefined;
  private heardAt = 0;
  /** Events that wait for the socket to open. */
  private outbox: NostrEvent[] = [];
  private authEventId: string | null = null;
  /** The unanswered log-in challenge. Relays send it only once per socket. */
  private openChallenge: string | null = null;
  private isSigning = false;
  /** Whether the relay knows who we are. A "stranger" got a challenge and may be shown fewer events. */
  private standing: 'unasked' | 'stranger' | 'known' = 'unasked';
  /** How often this socket has logged in, and when it last did. */
  private logins = 0;
  private loggedInAt = 0;
  /** Ids of published events without an answer, with the time of publishing, oldest first. */
  private readonly pendingOkIds = new Map<string, number>();

  constructor(url: string, hooks: RelayHooks = {}) {
    this.url = url;
    this.hooks = hooks;
  }

  /** The id of the main subscription. */
  get subId(): string {
    return this.subscriptions.mainId;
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
    // A replaced socket may still fire events.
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
    this.subscriptions.set(this.subId, filters);
    this.connect();
  }

  /** Sets an additional subscription. It replaces an earlier one with the same name. */
  subscribeNamed(name: string, filters: readonly RelayFilter[]): void {
    if (!SUBSCRIPTION_NAME.test(name)) throw new Error('bad sub name');
    this.subscriptions.set(this.subscriptions.idOf(name), filters);
    this.connect();
  }

  closeNamed(name: string): void {
    const id = this.subscriptions.idOf(name);
    if (this.subscriptions.delete(id) && this.canSend) this.send(['CLOSE', id]);
  }

  /**
   * Sends the event, or keeps it in memory until the socket opens. False if the event still waits for its
   * OK from an earlier call.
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

  /** True if so many events wait for their OK that the client can't track another one. */
  isBusy(): boolean {
    return this.pendingOkIds.size >= MOST_PENDING;
  }

  /** Relays may drop an event silently. Events without an answer for too long can be published again. */
  forgetUnanswered(): void {
    const isSending = (this.ws?.bufferedAmount ?? 0) > 0;
    for (const [id, at] of this.pendingOkIds) {
      if (!isSending && msSince(at) >= OK_LIMIT_MS) this.pendingOkIds.delete(id);
    }
  }

  /** Checks that the connection is alive, after the phone slept or changed its network. */
  wake(): void {
    if (this.canSend) this.probe();
    else if (this.status === 'closed') this.connect();
  }

  /**
   * True if the relay may hide events until we log in. After the log-in all subscriptions are requested
   * again.
   */
  mayHide(): boolean {
    return this.standing === 'stranger';
  }

  /** Answers a challenge that arrived while the wallet couldn't sign. */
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
    // The status listener may have closed the client.
    if (this.status !== 'open') return;
    this.canSend = true;
    this.idleTimer = setInterval(() => {
      if (msSince(this.heardAt) >= IDLE_MS) this.probe();
    }, IDLE_MS);
    this.subscriptions.requestAll();
    const waiting = this.outbox;
    this.outbox = [];
    for (const event of waiting) {
      this.trackPendingOk(event.id);
      this.ask(['EVENT', event]);
    }
    this.hooks.onReady?.();
  }

  /** Drops a socket that is closed or no longer answers, and resets all state that belongs to it. */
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
    this.subscriptions.stopRetries();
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
    else if (type === 'CLOSED') {
      this.hooks.onClosed?.(second);
      this.subscriptions.retry(second);
    } else if (type === 'NOTICE') this.hooks.onNotice?.(second);
    else if (type === 'AUTH') {
      this.openChallenge = second;
      if (this.standing === 'unasked') this.standing = 'stranger';
      void this.handleAuthChallenge(second);
    }
  }

  /** If too many events wait for their OK, the oldest one is no longer tracked. */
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
      this.subscriptions.requestAll();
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

  /**
   * Signs one challenge at a time: the vault also signs payments, and a relay may send challenges
   * endlessly.
   */
  private async handleAuthChallenge(challenge: string): Promise<void> {
    if (!this.hooks.signAuth || this.authEventId !== null || this.isSigning) return;
    if (this.logins >= QUICK_LOGINS && msSince(this.loggedInAt) < LOGIN_PAUSE_MS) return;
    this.isSigning = true;
    const event = await this.hooks.signAuth(challenge, this.url).catch(() => null);
    this.isSigning = false;
    // Meanwhile the socket may have been replaced, or the relay may have sent a new challenge.
    if (this.openChallenge !== challenge) return this.answerChallenge();
    if (!event) return;
    this.authEventId = event.id;
    this.openChallenge = null;
    this.logins += 1;
    this.loggedInAt = Date.now();
    this.ask(['AUTH', event]);
  }

  /** A ping: requests an event that doesn't exist, only to get an answer. */
  private probe(): void {
    this.ask(['REQ', PROBE, { ids: ['0'.repeat(64)], limit: 1 }]);
  }

  /** Sends a frame that the relay has to answer. */
  private ask(frame: readonly unknown[]): void {
    this.send(frame);
    this.expectAnswer(ANSWER_LIMIT_MS);
  }

  private send(frame: readonly unknown[]): void {
    try {
      this.ws?.send(JSON.stringify(frame));
    } catch {
      // The socket is closing. Its close event handles the rest.
    }
  }

  private heard(): void {
    this.heardAt = Date.now();
    clearTimeout(this.answerTimer);
    this.answerTimer = undefined;
  }

  /**
   * Replaces the socket if no answer comes: after the network drops a connection, it can look open for
   * minutes.
   */
  private expectAnswer(limitMs: number): void {
    const unsentBefore = this.ws?.bufferedAmount ?? 0;
    this.answerTimer ??= setTimeout(() => {
      this.answerTimer = undefined;
      const unsent = this.ws?.bufferedAmount ?? 0;
      // A large message is still being sent over a slow network.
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
    // The socket is closed already.
  }
}
