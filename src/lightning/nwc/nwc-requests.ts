import { conversationKeyFromEcdh, nip44Decrypt, nip44Encrypt } from '../../core/nip44.ts';
import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import { eventHashValid, eventId, type NostrEvent } from '../../core/nostr/events.ts';
import type { Tag } from '../../core/nostr/public-event.ts';
import { RelayClient } from '../../core/nostr/relay-client.ts';
import { CLOCK_IS_WRONG, isAboutClock } from '../../core/nostr/relay-refusal.ts';
import { nowSec } from '../../core/now-sec.ts';
import { fieldsOf, isRecord } from '../../core/parse.ts';
import { en } from '../../core/text.ts';
import { withLimit } from '../../core/with-limit.ts';
import { LnRailError } from '../ln-rail-error.ts';
import { nip04Decrypt, nip04Encrypt } from './nip04.ts';
import type { NwcConnection } from './nwc-uri.ts';

/** What requests need of the wallet core, all with the connection's own key. */
export type NwcCrypto = Pick<ChatCrypto, 'signRaw' | 'ecdhRaw' | 'verify' | 'random32'> & {
  pubkeyOf(secret: string): Promise<string>;
};

export class NwcError extends LnRailError {
  override readonly name = 'NwcError';
}

export type Fields = Readonly<Record<string, unknown>>;

type Scheme = 'nip44_v2' | 'nip04';
type Keys = {
  readonly clientPub: string;
  readonly nip44: Uint8Array;
  readonly nip04: Uint8Array;
};

/** What the wallet is asked for, by one request or by two in different schemes. */
type Call = {
  readonly method: string;
  readonly params: Fields;
  resolve(result: Fields): void;
  reject(error: unknown): void;
  /** Requests that may still be answered, the newest last. */
  requests: readonly NostrEvent[];
  timer: ReturnType<typeof setTimeout> | undefined;
  isSecondTry: boolean;
  isOver: boolean;
};

/** The better one first. */
const SCHEMES: readonly Scheme[] = ['nip44_v2', 'nip04'];
const NWC_INFO_KIND = 13_194;
const NWC_REQUEST_KIND = 23_194;
const NWC_RESPONSE_KIND = 23_195;
const AUTH_KIND = 22_242;
const NWC_RESPONSE_TIMEOUT_MS = 30_000;
const NWC_IDLE_CLOSE_MS = 90_000;
/** Nobody should be paid long after the user was told that it failed. */
const PAYMENT_EXPIRES_SEC = 60;
const CLOCK_LIMIT_MS = 5000;
/** Others may end with a login or a while (NIP-01). */
const FINAL_REFUSAL = /^(blocked|invalid|pow)\b/;
const RELAY_REFUSED = en(
  'The relay of your Lightning wallet refused the request. Nothing was sent.',
);

/** Requests to the user's Lightning wallet, over a Nostr relay. They connect by themselves. */
export class NwcRequests {
  private readonly conn: NwcConnection;
  private readonly crypto: NwcCrypto;
  private keys: Promise<Keys> | null = null;
  private relay: RelayClient | null = null;
  private scheme: Scheme = 'nip44_v2';
  /** The wallet has said which scheme it understands. */
  private isSchemeKnown = false;
  private readonly calls = new Set<Call>();
  /** Requests, by id, that no relay has taken yet. */
  private readonly unsent = new Map<string, NostrEvent>();
  /** Requests that went out a second time: the relay may have taken the first one without an answer. */
  private readonly repeated = new Set<string>();
  isClosed = false;
  /** Answers that named no request: a relay that comes back sends the old ones again. */
  private readonly unnamed = new Set<string>();
  private idleTimer: ReturnType<typeof setTimeout> | undefined;
  /** How far the wallet's clock is ahead of the phone's, by its answers on this connection. */
  private aheadSec: number | null = null;

  constructor(conn: NwcConnection, crypto: NwcCrypto) {
    this.conn = conn;
    this.crypto = crypto;
  }

  /** What the wallet answers; rejects with its refusal, or when no answer comes. */
  async send(method: string, params: Fields): Promise<Fields> {
    if (method === 'pay_invoice') await this.findAheadSec();
    return this.call(method, params);
  }

  /**
   * How far the wallet's clock is ahead of the phone's; 0 when it doesn't answer, and null when the phone's is so wrong
   * that no relay takes a request.
   */
  async findAheadSec(): Promise<number | null> {
    if (this.aheadSec !== null) return this.aheadSec;
    // Any answer will do, also a refusal.
    const answer = withLimit(this.call('get_info', {}), CLOCK_LIMIT_MS, 'no date');
    const refusal = await answer.catch((error) => error);
    if (refusal instanceof NwcError && refusal.code === 'CLOCK') return null;
    return this.aheadSec ?? 0;
  }

  private call(method: string, params: Fields): Promise<Fields> {
    return new Promise((resolve, reject) => {
      const state = { requests: [], timer: undefined, isSecondTry: false, isOver: false };
      const call: Call = { method, params, resolve, reject, ...state };
      this.calls.add(call);
      void this.ask(call);
    });
  }

  /** For good: what runs ends, and nothing reaches the wallet any more. */
  close(): void {
    this.isClosed = true;
    for (const call of this.calls) {
      this.end(call);
      call.reject(new NwcError('connection closed', 'INTERNAL', true));
    }
    this.disconnect();
  }

  /** Sends a request for the call, in the scheme of this moment. */
  private async ask(call: Call): Promise<void> {
    try {
      const keys = await this.open();
      const request = await this.buildRequest(call, keys);
      if (call.isOver) return;
      clearTimeout(call.timer);
      call.requests = [...call.requests, request];
      this.unsent.set(request.id, request);
      call.timer = setTimeout(() => this.giveUp(call), NWC_RESPONSE_TIMEOUT_MS);
      if (!this.relay) return;
      this.listenFor(request, this.relay);
      this.relay.publish(request);
    } catch (error) {
      this.end(call);
      // The first request may still be answered by a payment.
      call.reject(call.requests.length > 0 ? new NwcError(String(error), 'INTERNAL', true) : error);
    }
  }

  private async open(): Promise<Keys> {
    if (this.isClosed) throw new NwcError('connection closed', 'INTERNAL');
    this.keys ??= this.deriveKeys();
    const keys = await this.keys.catch((error) => {
      this.keys = null;
      throw error;
    });
    if (!this.isClosed) this.relay ??= this.connect(keys);
    this.touchIdle();
    return keys;
  }

  private disconnect(): void {
    clearTimeout(this.idleTimer);
    this.relay?.close();
    this.relay = null;
    this.aheadSec = null;
  }

  private async deriveKeys(): Promise<Keys> {
    const { secret, walletPub } = this.conn;
    const clientPub = await this.crypto.pubkeyOf(secret);
    const sharedX = await this.crypto.ecdhRaw(secret, walletPub);
    return { clientPub, nip44: conversationKeyFromEcdh(sharedX), nip04: sharedX };
  }

  private connect(keys: Keys): RelayClient {
    const { relay: url, walletPub } = this.conn;
    const relay = new RelayClient(url, {
      onEvent: (event) => void this.takeEvent(event, keys),
      // They were lost with a broken socket, or refused by a relay that first wants to know who asks.
      onReady: () => {
        for (const request of this.unsent.values()) {
          if (relay.publish(request)) this.repeated.add(request.id);
        }
      },
      onPublished: (id) => void this.unsent.delete(id),
      onRejected: (id, reason) => {
        const call = this.findCall(id);
        if (!call) return;
        if (isAboutClock(reason)) {
          this.takeRefusal(call, id, { code: 'CLOCK', message: CLOCK_IS_WRONG });
        } else if (FINAL_REFUSAL.test(reason) && !this.repeated.has(id)) {
          this.takeRefusal(call, id, { code: 'UNREACHABLE', message: RELAY_REFUSED });
        }
      },
      signAuth: (challenge) =>
        this.sign(keys, AUTH_KIND, '', [
          ['relay', url],
          ['challenge', challenge],
        ]),
    });
    const since = nowSec() - 60;
    relay.subscribeNamed('nwc', [{ kinds: [NWC_RESPONSE_KIND], '#p': [keys.clientPub], since }]);
    relay.subscribeNamed('nwc-info', [{ kinds: [NWC_INFO_KIND], authors: [walletPub], limit: 1 }]);
    for (const { requests } of this.calls)
      for (const request of requests) this.listenFor(request, relay);
    return relay;
  }

  /** Many wallets name only the request in their answer, not the app that it is for. */
  private listenFor({ id }: NostrEvent, relay: RelayClient): void {
    const answers = { kinds: [NWC_RESPONSE_KIND], authors: [this.conn.walletPub], '#e': [id] };
    relay.subscribeNamed(answersTo(id), [answers]);
  }

  private async buildRequest({ method, params }: Call, keys: Keys): Promise<NostrEvent> {
    const { scheme } = this;
    const text = JSON.stringify({ method, params });
    const random = await this.crypto.random32();
    const content =
      scheme === 'nip04'
        ? nip04Encrypt(text, keys.nip04, random.subarray(0, 16))
        : nip44Encrypt(text, keys.nip44, random);
    return this.sign(keys, NWC_REQUEST_KIND, content, [
      ['encryption', scheme],
      ['p', this.conn.walletPub],
      ...(method === 'pay_invoice' ? [['expiration', String(this.lastMomentSec())]] : []),
    ]);
  }

  /** By the clock of the wallet, which is the one that looks at it. */
  private lastMomentSec(): number {
    return nowSec() + (this.aheadSec ?? 0) + PAYMENT_EXPIRES_SEC;
  }

  private async sign(
    { clientPub }: Keys,
    kind: number,
    content: string,
    tags: readonly Tag[],
  ): Promise<NostrEvent> {
    const event = { pubkey: clientPub, created_at: nowSec(), kind, tags, content };
    const id = eventId(event);
    return { id, ...event, sig: await this.crypto.signRaw(this.conn.secret, id) };
  }

  /** The first request stays open beside the second. */
  private askAgain(call: Call): void {
    clearTimeout(call.timer);
    call.isSecondTry = true;
    void this.ask(call);
  }

  /** A wallet that says nothing may not understand the newer scheme. */
  private giveUp(call: Call): void {
    const wasReachable = this.relay?.getStatus() === 'open';
    if (wasReachable && !call.isSecondTry && !this.isSchemeKnown && this.scheme === 'nip44_v2') {
      this.scheme = 'nip04';
      this.askAgain(call);
      return;
    }
    this.end(call);
    call.reject(new NwcError(`${call.method} timed out`, 'TIMEOUT', true));
    if (!wasReachable) this.replaceRelay();
  }

  /** The old connection would still send, as soon as the relay is back, what the user takes for failed. */
  private replaceRelay(): void {
    this.disconnect();
    if (this.calls.size > 0) void this.open().catch(() => {});
  }

  private end(call: Call): void {
    call.isOver = true;
    clearTimeout(call.timer);
    this.calls.delete(call);
    for (const request of call.requests) this.forget(request);
  }

  private forget({ id }: NostrEvent): void {
    this.unsent.delete(id);
    this.repeated.delete(id);
    this.relay?.closeNamed(answersTo(id));
  }

  private async takeEvent(event: NostrEvent, keys: Keys): Promise<void> {
    if (event.pubkey !== this.conn.walletPub || !eventHashValid(event)) return;
    if (!(await this.crypto.verify(event.pubkey, event.id, event.sig))) return;
    if (event.kind === NWC_INFO_KIND) this.takeInfo(event);
    if (event.kind === NWC_RESPONSE_KIND) this.takeAnswer(event, keys);
  }

  /**
   * It may come after the first requests, which were then made in a scheme that the wallet doesn't know. A wallet
   * that names none knows only the old one.
   */
  private takeInfo({ tags }: NostrEvent): void {
    const before = this.scheme;
    const [, told = 'nip04'] = tags.find(([name]) => name === 'encryption') ?? [];
    this.scheme = SCHEMES.find((scheme) => told.split(/\s+/).includes(scheme)) ?? this.scheme;
    this.isSchemeKnown = true;
    if (this.scheme === before) return;
    for (const call of this.calls) if (!call.isSecondTry) this.askAgain(call);
  }

  private takeAnswer(event: NostrEvent, keys: Keys): void {
    const answer = this.decrypt(event.content, keys);
    if (answer === undefined) return;
    const requestId = event.tags.findLast(([name, value]) => name === 'e' && value)?.[1];
    const { error, result, result_type } = fieldsOf(answer);
    const call = requestId ? this.findCall(requestId) : this.findOnlyCall(event.id, result_type);
    if (!call) return;
    this.aheadSec = event.created_at - nowSec();
    this.touchIdle();
    if (isRecord(error)) {
      this.takeRefusal(call, requestId, error);
      return;
    }
    this.end(call);
    if (isRecord(result)) call.resolve(result);
    // That is no word of a payment.
    else if (call.method === 'pay_invoice') call.reject(new NwcError('no result', 'OTHER', true));
    else call.resolve({});
  }

  /** The answer's JSON; undefined for what is none in either scheme. */
  private decrypt(content: string, keys: Keys): unknown {
    const ways = [
      () => JSON.parse(nip44Decrypt(content, keys.nip44)),
      () => JSON.parse(nip04Decrypt(content, keys.nip04)),
    ];
    for (const read of ways) {
      try {
        return read();
      } catch {
        // The other scheme, or no answer at all.
      }
    }
  }

  private findCall(requestId: string): Call | undefined {
    return [...this.calls].find(({ requests }) => requests.some(({ id }) => id === requestId));
  }

  /** An answer that names no request belongs to the only one there is, if it answers such a one. */
  private findOnlyCall(answerId: string, method: unknown): Call | undefined {
    if (this.unnamed.has(answerId)) return undefined;
    this.unnamed.add(answerId);
    const calls = [...this.calls].filter(({ requests }) => requests.length > 0);
    const [call] = calls;
    return calls.length === 1 && (method ?? call?.method) === call?.method ? call : undefined;
  }

  /** After a second try only its own refusal counts, and what the first one leads to stays open. */
  private takeRefusal(call: Call, requestId: string | undefined, error: Fields): void {
    const newest = call.requests.at(-1);
    // A refusal that names no request is for the newest.
    const refused = call.requests.find(({ id }) => id === requestId) ?? newest;
    call.requests = call.requests.filter((request) => request !== refused);
    if (refused) this.forget(refused);
    if (refused !== newest) return;
    this.end(call);
    const { code = 'OTHER', message = 'wallet error' } = error;
    call.reject(new NwcError(String(message), String(code), call.requests.length > 0));
  }

  /** Without a request that waits, the connection ends after a while. */
  private touchIdle(): void {
    clearTimeout(this.idleTimer);
    this.idleTimer = setTimeout(() => {
      if (this.calls.size === 0) this.disconnect();
    }, NWC_IDLE_CLOSE_MS);
  }
}

const answersTo = (requestId: string): string => `nwc-${requestId.slice(0, 16)}`;
