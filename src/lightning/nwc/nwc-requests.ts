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

/** The functions of the wallet core that requests need. They work with the connection's own key. */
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

/** One call to the wallet. It may need two requests, with different encryption schemes. */
type Call = {
  readonly method: string;
  readonly params: Fields;
  resolve(result: Fields): void;
  reject(error: unknown): void;
  /** Requests without an answer so far, the newest last. */
  requests: readonly NostrEvent[];
  timer: ReturnType<typeof setTimeout> | undefined;
  isSecondTry: boolean;
  isOver: boolean;
};

/** The encryption schemes, the preferred one first. */
const SCHEMES: readonly Scheme[] = ['nip44_v2', 'nip04'];
const NWC_INFO_KIND = 13_194;
const NWC_REQUEST_KIND = 23_194;
const NWC_RESPONSE_KIND = 23_195;
const AUTH_KIND = 22_242;
const NWC_RESPONSE_TIMEOUT_MS = 30_000;
const NWC_IDLE_CLOSE_MS = 90_000;
/** Requests to pay expire, so that nothing is paid long after the user was told that the payment failed. */
const PAYMENT_EXPIRES_SEC = 60;
const CLOCK_LIMIT_MS = 5000;
/** Refusals that are final. Others may end after a login or some time (NIP-01). */
const FINAL_REFUSAL = /^(blocked|invalid|pow)\b/;
const RELAY_REFUSED = en(
  'The relay of your Lightning wallet refused the request. Nothing was sent.',
);

/** Sends requests to the user's Lightning wallet over a Nostr relay, and connects when needed. */
export class NwcRequests {
  private readonly conn: NwcConnection;
  private readonly crypto: NwcCrypto;
  private keys: Promise<Keys> | null = null;
  private relay: RelayClient | null = null;
  private scheme: Scheme = 'nip44_v2';
  /** True once the wallet has reported which schemes it supports. */
  private isSchemeKnown = false;
  private readonly calls = new Set<Call>();
  /** Requests that the relay hasn't confirmed yet, by id. */
  private readonly unsent = new Map<string, NostrEvent>();
  /**
   * Ids of requests that were sent again. The relay may have forwarded the first copy without confirming
   * it.
   */
  private readonly repeated = new Set<string>();
  isClosed = false;
  /** Ids of answers that named no request. A relay sends them again after it was reconnected. */
  private readonly unnamed = new Set<string>();
  private idleTimer: ReturnType<typeof setTimeout> | undefined;
  /** How far the wallet's clock is ahead of the phone's, learned from answers on this connection. */
  private aheadSec: number | null = null;

  constructor(conn: NwcConnection, crypto: NwcCrypto) {
    this.conn = conn;
    this.crypto = crypto;
  }

  /** Sends a request and returns the result. Rejects if the wallet refuses or doesn't answer. */
  async send(method: string, params: Fields): Promise<Fields> {
    if (method === 'pay_invoice') await this.findAheadSec();
    return this.call(method, params);
  }

  /**
   * How many seconds the wallet's clock is ahead of the phone's; 0 if the wallet doesn't answer. Null if
   * the phone's clock is so wrong that the relay refuses its requests.
   */
  async findAheadSec(): Promise<number | null> {
    if (this.aheadSec !== null) return this.aheadSec;
    // Every answer has a date, also a refusal.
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

  /** Closes the connection for good. Running calls fail, and nothing more is sent to the wallet. */
  close(): void {
    this.isClosed = true;
    for (const call of this.calls) {
      this.end(call);
      call.reject(new NwcError('connection closed', 'INTERNAL', true));
    }
    this.disconnect();
  }

  /** Sends a request for the call, with the current encryption scheme. */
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
      // The wallet may still execute the first request.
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
      // Sends unconfirmed requests again. They were lost with a broken socket, or refused because the relay
      // requires a login.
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

  /** Subscribes to answers by request id, because many wallets don't name the app as the recipient. */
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

  /** The expiry of a payment request, by the wallet's clock, because the wallet checks it. */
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

  /** Sends a second request for the call. The first one stays open. */
  private askAgain(call: Call): void {
    clearTimeout(call.timer);
    call.isSecondTry = true;
    void this.ask(call);
  }

  /** After a timeout, tries the older scheme once, because the wallet may not support the newer one. */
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

  /**
   * Closes the connection to a relay that is offline. Otherwise it would send the request later, after the
   * user was told that it failed.
   */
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
   * Reads the wallet's encryption schemes; if it names none, it only knows the old one. This event may
   * arrive after the first requests, which are then repeated in the right scheme.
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
    // An answer without a result doesn't tell whether the invoice was paid.
    else if (call.method === 'pay_invoice') call.reject(new NwcError('no result', 'OTHER', true));
    else call.resolve({});
  }

  /** The JSON of the answer; undefined if neither scheme can decrypt it. */
  private decrypt(content: string, keys: Keys): unknown {
    const ways = [
      () => JSON.parse(nip44Decrypt(content, keys.nip44)),
      () => JSON.parse(nip04Decrypt(content, keys.nip04)),
    ];
    for (const read of ways) {
      try {
        return read();
      } catch {
        // The answer uses the other scheme or is invalid.
      }
    }
  }

  private findCall(requestId: string): Call | undefined {
    return [...this.calls].find(({ requests }) => requests.some(({ id }) => id === requestId));
  }

  /** Finds the call for an answer that names no request: the only open one, if the method fits. */
  private findOnlyCall(answerId: string, method: unknown): Call | undefined {
    if (this.unnamed.has(answerId)) return undefined;
    this.unnamed.add(answerId);
    const calls = [...this.calls].filter(({ requests }) => requests.length > 0);
    const [call] = calls;
    return calls.length === 1 && (method ?? call?.method) === call?.method ? call : undefined;
  }

  /**
   * A refusal of the newest request ends the call. If another request is still open, the result is unknown.
   */
  private takeRefusal(call: Call, requestId: string | undefined, error: Fields): void {
    const newest = call.requests.at(-1);
    // A refusal without a request id belongs to the newest request.
    const refused = call.requests.find(({ id }) => id === requestId) ?? newest;
    call.requests = call.requests.filter((request) => request !== refused);
    if (refused) this.forget(refused);
    if (refused !== newest) return;
    this.end(call);
    const { code = 'OTHER', message = 'wallet error' } = error;
    call.reject(new NwcError(String(message), String(code), call.requests.length > 0));
  }

  /** Closes the connection after a while without open calls. */
  private touchIdle(): void {
    clearTimeout(this.idleTimer);
    this.idleTimer = setTimeout(() => {
      if (this.calls.size === 0) this.disconnect();
    }, NWC_IDLE_CLOSE_MS);
  }
}

const answersTo = (requestId: string): string => `nwc-${requestId.slice(0, 16)}`;
