import type { NostrEvent } from '../../core/nostr/events.ts';
import { RelayClient, type RelayHooks, type RelayStatus } from '../../core/nostr/relay-client.ts';
import { nowSec } from '../../core/now-sec.ts';
import { createStore } from '../../core/store.ts';
import { settings } from '../../settings.ts';
import { getCursor, ingestNotices, ingestSocialEvents, noteCursor } from '../ingest.ts';
import { noteHeldVersion, unmarkNote } from '../own-words.ts';
import { PROFILE_KIND, RELAYS_KIND } from '../parse-social.ts';
import type { SocialState } from '../social-state.ts';
import { getSocialState, noteOwnKnown, subscribeSocial } from '../social-store.ts';
import { EventIntake, type Stage } from './event-intake.ts';
import { followingFilters, notifyFilters, selfFilters, squareFilters } from './filters.ts';
import { LookUps } from './look-ups.ts';
import { chooseOutboxRelays } from './outbox-relays.ts';
import { OwnPast } from './own-past.ts';
import { PeoplePull, type ToldTimes } from './people-pull.ts';
import { strangersIn } from './strangers.ts';

type Options = {
  /** Returns null for an event that must be ignored. */
  readonly check: (event: NostrEvent) => Promise<NostrEvent | null>;
  /** Called when a relay is ready to take the user's events. */
  readonly onReady: (relay: RelayClient) => void;
  readonly onAnswer: (
    relay: RelayClient,
    eventId: string,
    isAccepted: boolean,
    reason: string,
  ) => void;
  /**
   * Called with the user's published events before they are stored. Returns true for an event that a queued
   * change must be merged with.
   */
  readonly onOwnEvent: (event: NostrEvent) => boolean;
};

type Line = {
  readonly relay: RelayClient;
  readonly intake: EventIntake;
  /** True for a relay where followed people publish (outbox model). It is asked only for their notes. */
  readonly isOutbox: boolean;
  /** Requests the profiles and relay lists of followed people. */
  readonly meta: PeoplePull;
  /** Requests the profiles of everybody else. */
  readonly names: PeoplePull;
};

const MEET_MS = 200;
/** New people appear in a busy feed every second, and relays block clients that ask that often. */
const MEET_AGAIN_MS = 2000;
const NEW_SEC = 60;

/** Subscribes to the relays while the app is connected, and puts their events into the store. */
export class FeedReader {
  private readonly options: Options;
  private offStore: (() => void) | null = null;
  /** The user's key. Without it no relay is connected. */
  private owner: string | null = null;
  private lines: readonly Line[] = [];
  private readonly status = createStore<readonly string[]>([]);
  /**
   * True once the user has opened the public feed. Before, only his own events and notifications are
   * requested.
   */
  private isFeedOpen = false;
  private readonly answered = createStore(false);
  private readonly ownPast = new OwnPast();
  /** True once a relay has sent all of the user's own events over the current connection. */
  private hasToldPast = false;
  readonly lookUps = new LookUps(() => this.getRelays());
  /** The people whom the user followed when the connection began. */
  private knownFollows: readonly string[] = [];
  private follows: readonly string[] = [];
  private relayLists: SocialState['relayLists'] = new Map();
  /** By subscription and relay. */
  private readonly told = new Map<string, ToldTimes>();
  private meetTimer: ReturnType<typeof setTimeout> | undefined;
  private metAt = Number.NEGATIVE_INFINITY;

  constructor(options: Options) {
    this.options = options;
  }

  /** The status texts: one for each relay of the public feed, and one for all outbox relays together. */
  readonly statuses = this.status.get;
  readonly subscribeStatuses = this.status.subscribe;

  /** True once a relay has answered the subscription to the public feed over the current connection. */
  readonly hasAnswered = this.answered.get;
  readonly subscribeAnswered = this.answered.subscribe;

  /** Subscribes to the feeds. The subscriptions continue until the app ends. */
  openFeed(): void {
    if (this.isFeedOpen) return;
    this.isFeedOpen = true;
    for (const line of this.lines) if (line.relay.getStatus() === 'open') this.ask(line);
    if (this.owner) this.followPeople();
  }

  /** The relays to which the user's events are published. */
  getRelays(): readonly RelayClient[] {
    return this.ownLines().map(({ relay }) => relay);
  }

  connect(): void {
    if (this.offStore) return;
    this.offStore = subscribeSocial(() => this.followStore());
    this.followStore();
  }

  disconnect(): void {
    this.offStore?.();
    this.offStore = null;
    this.hangUp();
  }

  /** Repeats all subscriptions, and reconnects relays that seem to be offline. */
  refresh(): void {
    for (const line of this.lines) {
      if (line.relay.getStatus() !== 'open') {
        line.relay.wake();
        continue;
      }
      this.ask(line);
      if (!line.isOutbox) void line.meta.askAnew(getSocialState().follows);
    }
  }

  /** Replaces connections that died while the phone slept or changed its network. */
  wake(): void {
    for (const { relay } of this.lines) relay.wake();
  }

  /**
   * Requests the current profile of a person whom the user looks at. Resolves once the relays have
   * answered.
   */
  async askProfile(key: string): Promise<void> {
    await Promise.all(this.ownLines().map(({ names }) => names.askAnew([key])));
  }

  /**
   * Requests the user's own events again, because a refused event was undone and the phone doesn't know the
   * state before it. With a note id, his reaction and repost of that note are included.
   */
  askOwnPast(noteId: string | null): void {
    const { owner } = getSocialState();
    if (!owner) return;
    const filters = selfFilters(owner, noteId);
    for (const relay of this.getRelays()) {
      if (relay.getStatus() !== 'open') continue;
      this.ownPast.begin(relay.url);
      relay.subscribeNamed('self', filters);
    }
  }

  /** Waits until the relays have sent the user's own events. False if no relay has ever sent them. */
  async isOwnPastKnown(): Promise<boolean> {
    await new Promise<void>((resolve) => this.ownPast.whenOver(resolve));
    return getSocialState().isOwnKnown;
  }

  /** True while a relay is asked for the user's own events. */
  isAskingOwnPast(): boolean {
    return this.ownPast.isAsking();
  }

  /** Calls back once no relay is asked for the user's own events any more. */
  whenOwnPastTold(go: () => void): void {
    this.ownPast.whenOver(go);
  }

  /** True if a relay has sent the user's own events, and there was no relay list (NIP-65) among them. */
  hasNoRelayList(): boolean {
    const { owner, relayLists } = getSocialState();
    return this.hasToldPast && !relayLists.has(owner ?? '');
  }

  private ownLines(): readonly Line[] {
    return this.lines.filter(({ isOutbox }) => !isOutbox);
  }

  private followStore(): void {
    const { owner, follows, relayLists } = getSocialState();
    const isNewOwner = owner !== this.owner;
    if (isNewOwner) this.changeOwner(owner);
    const hasMoved = follows !== this.follows || relayLists !== this.relayLists;
    if (owner && (isNewOwner || hasMoved)) this.followPeople();
  }

  private changeOwner(owner: string | null): void {
    this.hangUp();
    this.owner = owner;
    if (!owner) return;
    this.knownFollows = getSocialState().follows;
    this.follows = this.knownFollows;
    for (const url of settings.socialRelays) this.ownPast.begin(url);
    this.callUp(settings.socialRelays, false);
  }

  private callUp(urls: readonly string[], isOutbox: boolean): void {
    const lines = urls.map((url) => this.createLine(url, isOutbox));
    this.lines = [...this.lines, ...lines];
    for (const { relay } of lines) relay.connect();
  }

  private hangUp(): void {
    const lines = this.lines;
    this.lines = [];
    this.owner = null;
    for (const { relay, names } of lines) {
      relay.close();
      names.end();
    }
    clearTimeout(this.meetTimer);
    this.meetTimer = undefined;
    this.hasToldPast = false;
    this.ownPast.end();
    this.answered.set(false);
    this.noteStatus();
  }

  private createLine(url: string, isOutbox: boolean): Line {
    const { check, onReady, onAnswer } = this.options;
    const intake = new EventIntake({
      check,
      isFeed,
      deliver: (name, events, stage) => {
        if (this.lines.includes(line)) this.take(line, name, events, stage);
      },
    });
    const hooks: RelayHooks = {
      onRequest: (id) => intake.takeRequest(nameOf(id)),
      onEvent: (event, id) => void intake.takeEvent(nameOf(id), event),
      onEose: (id) => intake.takeEose(nameOf(id)),
      onStatus: (status) => {
        if (status === 'dead') intake.end();
        else intake.interrupt();
        this.takeStatus(line, status);
      },
      ...(!isOutbox && {
        onReady: () => onReady(relay),
        onPublished: (id) => onAnswer(relay, id, true, ''),
        onRejected: (id, reason) => onAnswer(relay, id, false, reason),
      }),
    };
    const relay: RelayClient = new RelayClient(url, hooks);
    const pull = (name: string, kinds: readonly number[]) =>
      new PeoplePull({ relay, name, kinds, told: this.toldBy(`${name} ${url}`) });
    const meta = pull('meta', [PROFILE_KIND, RELAYS_KIND]);
    const names = pull('names', [PROFILE_KIND]);
    const line: Line = { relay, intake, isOutbox, meta, names };
    return line;
  }

  private toldBy(name: string): ToldTimes {
    const told = this.told.get(name) ?? new Map();
    this.told.set(name, told);
    return told;
  }

  private takeStatus(line: Line, status: RelayStatus): void {
    // Subscriptions that are set now are sent as soon as the socket is ready.
    if (status === 'open') {
      this.ask(line);
      line.meta.resume();
      line.names.resume();
    } else if (status === 'closed') {
      this.ownPast.takeEnd(line.relay.url, false);
      line.names.end();
    }
    this.noteStatus();
  }

  /** Subscribes on a connected relay, for events since the stored cursors. */
  private ask(line: Line): void {
    const state = getSocialState();
    const { relay, intake, isOutbox, meta } = line;
    if (this.isFeedOpen) this.askFollowing(line);
    if (isOutbox || !state.owner) return;
    this.ownPast.begin(relay.url);
    relay.subscribeNamed('self', selfFilters(state.owner));
    relay.subscribeNamed('notify', notifyFilters(state.owner, getCursor('notify', relay.url)));
    if (!this.isFeedOpen) return;
    relay.subscribeNamed(
      'square',
      intake.resume('square', squareFilters(getCursor('square', relay.url))),
    );
    meta.ask(state.follows);
    this.lookUps.ask();
  }

  /** Adapts subscriptions and outbox relays when the user's follow list or the relay lists change. */
  private followPeople(): void {
    if (!this.isFeedOpen) return;
    const state = getSocialState();
    this.relayLists = state.relayLists;
    const urls = chooseOutboxRelays(state, settings.socialRelays);
    const isNeeded = ({ relay, isOutbox }: Line) => !isOutbox || urls.includes(relay.url);
    const gone = this.lines.filter((line) => !isNeeded(line));
    this.lines = this.lines.filter(isNeeded);
    for (const { relay } of gone) relay.close();

    if (state.follows !== this.follows) {
      const added = state.follows.filter((key) => !this.follows.includes(key));
      this.follows = state.follows;
      for (const line of this.lines) this.askFollowing(line);
      for (const { meta } of this.ownLines()) meta.ask(added);
    }
    this.callUp(
      urls.filter((url) => this.lines.every(({ relay }) => relay.url !== url)),
      true,
    );
  }

  private askFollowing({ relay, intake }: Line): void {
    const { follows } = getSocialState();
    if (follows.length === 0) {
      relay.closeNamed('following');
      return;
    }
    const known = follows.filter((key) => this.knownFollows.includes(key));
    const added = follows.filter((key) => !this.knownFollows.includes(key));
    const filters = followingFilters(known, added, getCursor('following', relay.url));
    relay.subscribeNamed('following', intake.resume('following', filters));
  }

  /** Requests the profiles of strangers. Those who appear shortly after each other share one request. */
  private meetStrangers(): void {
    const waitMs = Math.max(MEET_MS, this.metAt + MEET_AGAIN_MS - performance.now());
    this.meetTimer ??= setTimeout(() => {
      this.meetTimer = undefined;
      const strangers = strangersIn(getSocialState());
      for (const { names } of this.ownLines()) {
        names.forgetOthers(strangers);
        if (names.ask([...strangers])) this.metAt = performance.now();
      }
    }, waitMs);
  }

  private take(line: Line, name: string, events: readonly NostrEvent[], stage: Stage): void {
    const hasAll = stage === 'all';
    // The relay stores these notes, so they weren't refused: its OK must have got lost.
    for (const { id } of events) unmarkNote(id);
    // An outbox relay chooses the subscription name in its answers, and only "following" was requested there.
    if (line.isOutbox && name !== 'following') return;
    switch (name) {
      case 'square':
        ingestSocialEvents(events, 'square');
        this.answered.set(true);
        break;
      case 'following':
        this.takeFollowing(events);
        break;
      case 'self': {
        const told = events.filter((event) => !this.options.onOwnEvent(event));
        ingestSocialEvents(events, null);
        for (const event of told) noteHeldVersion(event);
        if (hasAll) this.takePast(line, events);
        break;
      }
      case 'notify':
        this.takeNotices(line, events, stage);
        break;
      case 'meta':
        ingestSocialEvents(events, null);
        line.meta.takeAnswer(events);
        break;
      case 'names':
        ingestSocialEvents(events, null);
        line.names.takeAnswer(events);
        return;
      case 'thread':
        this.lookUps.takeThread(events, hasAll);
        break;
      case 'tag':
        this.lookUps.takeTag(events, hasAll);
    }
    if (isFeed(name)) this.noteTold(line.relay, name, events, stage);
    this.meetStrangers();
  }

  /**
   * Moves the cursor of a subscription. A relay may hide stored events from clients that aren't signed in,
   * but still send them new ones; then the cursor would skip the hidden events. So it moves only after the
   * relay has sent an old event by somebody else. The user's own events don't count, because he may have
   * just sent them.
   */
  private noteTold(
    relay: RelayClient,
    name: string,
    events: readonly NostrEvent[],
    stage: Stage,
  ): void {
    const isOld = ({ pubkey, created_at }: NostrEvent) =>
      pubkey !== this.owner && created_at < nowSec() - NEW_SEC;
    const hasTold = relay.mayHide() ? stage === 'all' && events.some(isOld) : stage !== 'early';
    if (hasTold) noteCursor(name, relay.url, events);
  }

  /**
   * The user's own events have arrived. An empty answer proves nothing if the relay may hide events from
   * strangers.
   */
  private takePast({ relay }: Line, events: readonly NostrEvent[]): void {
    if (events.length > 0 || !relay.mayHide()) {
      this.hasToldPast = true;
      noteOwnKnown();
    }
    this.ownPast.takeEnd(relay.url, true);
  }

  /**
   * Ignores authors whom the user doesn't follow. A followed person chooses his own relays, so anybody may
   * run them, and they may send other people's notes.
   */
  private takeFollowing(events: readonly NostrEvent[]): void {
    const follows = new Set(getSocialState().follows);
    ingestSocialEvents(
      events.filter(({ pubkey }) => follows.has(pubkey)),
      'following',
    );
  }

  /**
   * Waits for the user's own notes, because reactions to unknown notes are dropped. If the connection
   * breaks meanwhile, the cursor stays, and the notifications are requested again.
   */
  private takeNotices({ relay }: Line, events: readonly NostrEvent[], stage: Stage): void {
    this.ownPast.whenOver(() => {
      if (relay.getStatus() !== 'open') return;
      ingestNotices(events);
      this.noteTold(relay, 'notify', events, stage);
    });
  }

  private noteStatus(): void {
    const outbox = this.lines.filter(({ isOutbox }) => isOutbox);
    const isOpen = outbox.some(({ relay }) => relay.getStatus() === 'open');
    this.status.set([
      ...this.getRelays().map(
        (relay) => `${relay.url.replace('wss://', '')}: ${relay.getStatus()}`,
      ),
      ...(outbox.length > 0 ? [`+${outbox.length} ${isOpen ? 'open' : 'connecting'}`] : []),
    ]);
  }
}

const isFeed = (name: string): boolean => name === 'square' || name === 'following';

/** The name of a subscription, which stands after the last "-" of its id. */
const nameOf = (subscriptionId: string): string => subscriptionId.split('-').at(-1) ?? '';
