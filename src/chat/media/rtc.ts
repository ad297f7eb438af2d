import { asciiBytes, b64url, bytesToHex, unb64url } from '../../core/bytes.ts';
import { msSince } from '../../core/ms-since.ts';
import { isRecord, parseJson } from '../../core/parse.ts';
import type {
  DataChannel,
  IceServer,
  PeerConnection,
} from '../../platform/media/peer-connection.ts';
import { envelopeJson, type RtcEnvelope, type RtcIce, type RtcSdp } from '../envelope.ts';

type RtcContext = {
  /** Sends a signal to the peer as quickly as the relays allow. It may be lost. */
  readonly sendSignaling: (peer: string, envelope: string) => Promise<unknown>;
  readonly random32: () => Promise<Uint8Array>;
  readonly getIceServers: () => Promise<readonly IceServer[]>;
  readonly openConnection: (peer: string, servers: readonly IceServer[]) => PeerConnection;
  /** Handles text from the channel. Returns true if the text was meant for it. */
  readonly onData: (peer: string, text: string) => boolean;
  readonly onOpen: (peer: string) => void;
  readonly onHello: (peer: string) => void;
  /** Called when an open session has ended. */
  readonly onClose: (peer: string) => void;
};

type RtcStatus = {
  readonly state: 'idle' | 'offering' | 'connecting' | 'open';
  /** The round-trip time of the last echo, in ms. */
  readonly lastEchoMs: number | null;
  /** When the peer last said hello, in ms. */
  readonly peerSeenAt: number | null;
};

type Session = {
  readonly id: string;
  readonly isOfferer: boolean;
  readonly connection: PeerConnection;
  channel?: DataChannel;
  state: 'offering' | 'connecting' | 'open';
  timer?: ReturnType<typeof setTimeout>;
  lastEchoMs: number | null;
  /** When data was last sent or received on the channel, in ms. */
  usedAt: number;
  /** True once the remote description is set. ICE candidates can be added only then. */
  isDescribed: boolean;
  /**
   * Our ICE candidates. They are sent only after the peer has answered, because most offers get no answer.
   */
  readonly unsent: RtcIce[];
};

/** An answered offer whose connection wasn't open yet when the wallet was locked. `at` is that time in ms. */
export type BrokenCall = { readonly peer: string; readonly id: string; readonly at: number };

/** An offer from the peer that is being answered. */
type Call = {
  readonly id: string;
  /** By the peer's clock, in seconds. */
  readonly sentAt: number;
};

const RTC_OFFER_TIMEOUT_MS = 20_000;
/** A connection without data for this long is replaced if the peer sends a new offer. */
const IDLE_MS = 10_000;
const CHANNEL_LABEL = 'dadu';
const ECHO = 'dadu-rtc-echo';
/** The most ICE candidates that are kept per peer while the remote description is missing. */
const MOST_EARLY = 30;

/** Direct WebRTC connections, one per peer. The signaling travels as chat messages. */
export function createRtc(context: RtcContext) {
  const sessions = new Map<string, Session>();
  const preparing = new Set<string>();
  /** By peer: the offer that is being answered, until the connection is open. */
  const answering = new Map<string, Call>();
  const seenAt = new Map<string, number>();
  const early = new Map<string, readonly RtcIce[]>();
  /**
   * By peer: the ids of this phone's offers. All of the user's phones receive the peer's signals, so each
   * has to recognise its own.
   */
  const offered = new Map<string, readonly string[]>();
  let isOver = false;

  const send = (peer: string, envelope: RtcEnvelope): void =>
    void context.sendSignaling(peer, envelopeJson(envelope)).catch(() => {});

  /** Offers a session to the peer. Resolves once the offer is sent. */
  async function rtcConnect(peer: string): Promise<void> {
    if (preparing.has(peer) || answering.has(peer) || sessions.has(peer)) return;
    preparing.add(peer);
    let session: Session | undefined;
    try {
      const id = bytesToHex((await context.random32()).subarray(0, 8));
      const connection = context.openConnection(peer, await context.getIceServers());
      // Meanwhile the peer may have sent an offer.
      if (isOver || answering.has(peer) || sessions.has(peer)) return connection.close();
      offered.set(peer, [...(offered.get(peer) ?? []), id]);
      session = record(peer, { id, isOfferer: true, connection, state: 'offering' });
      wireChannel(peer, session, connection.createDataChannel(CHANNEL_LABEL));
      const { sdp = '' } = await connection.createOffer();
      await connection.setLocalDescription({ type: 'offer', sdp });
      if (sessions.get(peer) !== session) return;
      send(peer, { dadu: 1, t: 'rtc-offer', i: id, x: packSdp(sdp) });
      awaitOpening(peer, session);
    } catch (error) {
      if (session) end(peer, session, false);
      throw error;
    } finally {
      preparing.delete(peer);
    }
  }

  /** `sentAt` is the signal's date by the peer's clock, in seconds. */
  function rtcOnEnvelope(peer: string, envelope: RtcEnvelope, sentAt: number): void {
    if (envelope.t === 'rtc-hello') {
      seenAt.set(peer, Date.now());
      context.onHello(peer);
      return;
    }
    const session = sessions.get(peer);
    if (envelope.t === 'rtc-offer') takeOffer(peer, envelope, sentAt);
    else if (envelope.t === 'rtc-ice') void takeAddress(peer, envelope);
    else if (session?.id === envelope.i) {
      if (envelope.t === 'rtc-answer') void takeAnswer(peer, session, envelope);
      // A bye is ignored while the channel is open: it may come from another phone of the peer, and the
      // channel reports its own end. It is also ignored until this phone has answered, because the answer
      // makes the peer call again.
      else if (session.state !== 'open' && session.timer) end(peer, session, false);
    } else if (envelope.t === 'rtc-answer' && offered.get(peer)?.includes(envelope.i)) {
      takeLateAnswer(peer, envelope);
    }
  }

  /**
   * Handles the answer to an old offer, which had waited on a relay until the peer's phone was unlocked.
   * The peer is online now but may never answer the current offer, so a new one replaces it.
   */
  function takeLateAnswer(peer: string, { i }: RtcSdp): void {
    const session = sessions.get(peer);
    if (session && session.state !== 'offering') return;
    // The peer may answer several old offers, but one new offer is enough.
    offered.delete(peer);
    send(peer, { dadu: 1, t: 'rtc-bye', i });
    if (session) end(peer, session, true);
    context.onHello(peer);
    rtcConnect(peer).catch(() => {});
  }

  /**
   * If both phones call at the same time, the session with the smaller id is kept. If a connected peer
   * calls, he uses another phone or has lost the connection. If he calls repeatedly, only his newest offer
   * counts: after an unlock, the offers of the last minutes arrive together and in any order.
   */
  function takeOffer(peer: string, envelope: RtcSdp, sentAt: number): void {
    const own = sessions.get(peer);
    const sdp = unpackSdp(envelope.x);
    const isIdle = own?.state === 'open' && msSince(own.usedAt) > IDLE_MS;
    const answered = answering.get(peer);
    const stays = answered
      ? answered.sentAt > sentAt
      : own && !isIdle && (!own.isOfferer || own.id < envelope.i);
    if (stays || !sdp) return;
    if (own) end(peer, own, false);
    const call: Call = { id: envelope.i, sentAt };
    answering.set(peer, call);
    void answer(peer, call, sdp);
  }

  async function answer(peer: string, call: Call, offer: string): Promise<void> {
    const { id } = call;
    let session: Session | undefined;
    try {
      const servers = await context.getIceServers();
      if (isOver || answering.get(peer) !== call) return;
      const connection = context.openConnection(peer, servers);
      session = record(peer, { id, isOfferer: false, connection, state: 'connecting' });
      const answered = session;
      connection.ondatachannel = ({ channel }) => wireChannel(peer, answered, channel);
      await connection.setRemoteDescription({ type: 'offer', sdp: offer });
      addEarlyAddresses(peer, session);
      const { sdp = '' } = await connection.createAnswer();
      await connection.setLocalDescription({ type: 'answer', sdp });
      if (sessions.get(peer) !== session) return;
      send(peer, { dadu: 1, t: 'rtc-answer', i: id, x: packSdp(sdp) });
      awaitOpening(peer, session);
    } catch {
      if (session) end(peer, session, false);
      else if (answering.get(peer) === call) answering.delete(peer);
    }
  }

  async function takeAnswer(peer: string, session: Session, { x }: RtcSdp): Promise<void> {
    const sdp = unpackSdp(x);
    if (!session.isOfferer || session.state !== 'offering' || !sdp) return;
    session.state = 'connecting';
    try {
      await session.connection.setRemoteDescription({ type: 'answer', sdp });
      addEarlyAddresses(peer, session);
      for (const address of session.unsent) send(peer, address);
    } catch {
      end(peer, session, false);
    }
  }

  async function takeAddress(peer: string, envelope: RtcIce): Promise<void> {
    const session = sessions.get(peer);
    if (session?.id !== envelope.i || !session.isDescribed) {
      early.set(peer, [...(early.get(peer) ?? []), envelope].slice(-MOST_EARLY));
      return;
    }
    const candidate = parseJson(envelope.c);
    if (isRecord(candidate)) await session.connection.addIceCandidate(candidate).catch(() => {});
  }

  function addEarlyAddresses(peer: string, session: Session): void {
    session.isDescribed = true;
    const held = early.get(peer) ?? [];
    early.delete(peer);
    for (const envelope of held) void takeAddress(peer, envelope);
  }

  function record(
    peer: string,
    start: Pick<Session, 'id' | 'isOfferer' | 'connection' | 'state'>,
  ): Session {
    const session: Session = {
      ...start,
      lastEchoMs: null,
      usedAt: 0,
      isDescribed: false,
      unsent: [],
    };
    const { id, connection } = start;
    sessions.set(peer, session);
    connection.onicecandidate = ({ candidate }) => {
      if (!candidate) return;
      const address: RtcIce = { dadu: 1, t: 'rtc-ice', i: id, c: JSON.stringify(candidate) };
      if (session.isOfferer && !session.isDescribed) session.unsent.push(address);
      else send(peer, address);
    };
    connection.onconnectionstatechange = () => {
      const isLost = ['failed', 'closed', 'disconnected'].includes(connection.connectionState);
      if (isLost) end(peer, session, true);
    };
    return session;
  }

  function wireChannel(peer: string, session: Session, channel: DataChannel): void {
    session.channel = channel;
    channel.onopen = () => {
      clearTimeout(session.timer);
      answering.delete(peer);
      session.state = 'open';
      session.usedAt = Date.now();
      context.onOpen(peer);
      if (session.isOfferer) rtcSendOnChannel(peer, JSON.stringify({ m: ECHO, sent: Date.now() }));
    };
    channel.onclose = () => end(peer, session, true);
    channel.onmessage = ({ data }) => {
      session.usedAt = Date.now();
      if (typeof data === 'string' && !context.onData(peer, data)) takeEcho(peer, session, data);
    };
  }

  function takeEcho(peer: string, session: Session, text: string): void {
    const echo = parseJson(text);
    if (!isRecord(echo) || echo.m !== ECHO || typeof echo.sent !== 'number') return;
    if (!session.isOfferer) return void rtcSendOnChannel(peer, text);
    session.lastEchoMs = Date.now() - echo.sent;
  }

  function awaitOpening(peer: string, session: Session): void {
    if (session.state === 'open') return;
    session.timer = setTimeout(() => end(peer, session, true), RTC_OFFER_TIMEOUT_MS);
  }

  /** Ends a session. Late events of a replaced session are ignored. */
  function end(peer: string, session: Session, saysBye: boolean): void {
    if (sessions.get(peer) !== session) return;
    sessions.delete(peer);
    answering.delete(peer);
    clearTimeout(session.timer);
    session.channel?.close();
    session.connection.close();
    if (saysBye) send(peer, { dadu: 1, t: 'rtc-bye', i: session.id });
    if (session.state === 'open') context.onClose(peer);
  }

  /**
   * Takes up the calls that a lock has interrupted. The peers still wait for the connection, and would call
   * again only after half a minute.
   */
  async function resume(calls: readonly BrokenCall[]): Promise<void> {
    for (const { peer, id, at } of calls) {
      if (msSince(at) >= RTC_OFFER_TIMEOUT_MS) continue;
      const bye = envelopeJson({ dadu: 1, t: 'rtc-bye', i: id });
      await context.sendSignaling(peer, bye).catch(() => {});
      await rtcConnect(peer).catch(() => {});
    }
  }

  /** Sends text on the channel. False if the peer isn't connected. */
  function rtcSendOnChannel(peer: string, text: string): boolean {
    const session = sessions.get(peer);
    if (session?.state !== 'open') return false;
    try {
      session.channel?.send(text);
      session.usedAt = Date.now();
      return true;
    } catch {
      return false;
    }
  }

  function rtcClose(peer: string): void {
    const session = sessions.get(peer);
    if (session) end(peer, session, true);
  }

  return {
    rtcConnect,
    rtcOnEnvelope,
    rtcSendOnChannel,
    rtcClose,
    /** Tells the peer that the user is online, so that he can send waiting files. */
    rtcSendHello: (peer: string): void => send(peer, { dadu: 1, t: 'rtc-hello' }),
    rtcChannelOpen: (peer: string): boolean => sessions.get(peer)?.state === 'open',
    rtcStatusOf: (peer: string): RtcStatus => ({
      state: sessions.get(peer)?.state ?? 'idle',
      lastEchoMs: sessions.get(peer)?.lastEchoMs ?? null,
      peerSeenAt: seenAt.get(peer) ?? null,
    }),
    resume,
    /** Called when the wallet is locked. Returns the calls that can be resumed after the next unlock. */
    closeAll(): readonly BrokenCall[] {
      isOver = true;
      const at = Date.now();
      const broken = [...answering].map(([peer, { id }]) => ({ peer, id, at }));
      for (const peer of [...sessions.keys()]) rtcClose(peer);
      return broken;
    },
  };
}

export type Rtc = ReturnType<typeof createRtc>;

/** Encodes an SDP, which is plain ASCII. */
const packSdp = (sdp: string): string => b64url(asciiBytes(sdp));

function unpackSdp(packed: string): string | null {
  const bytes = unb64url(packed);
  return bytes && String.fromCharCode(...bytes);
}
