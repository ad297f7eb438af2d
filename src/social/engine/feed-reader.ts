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
import { PeoplePull } from './people-pull.ts';
import { strangersIn } from './strangers.ts';

type Options = {
  /** Null for an event that doesn't count. */
  readonly check: (event: NostrEvent) => Promise<NostrEvent | null>;
  /** For the relays that take the user's events. */
  readonly onReady: (relay: RelayClient) => void;
  readonly onAnswer: (
    relay: RelayClient,
    eventId: string,
    isAccepted: boolean,
    reason: string,
  ) => void;
};

type Line = {
  readonly relay: RelayClient;
  readonly intake: EventIntake;
  /** People whom the user follows publish there; it is asked for nothing else. */
  readonly isOutbox: boolean;
  /** The profiles and relays of those whom the user follows. */
  readonly meta: PeoplePull;
  /** What everybody else is called. */
  readonly names: PeoplePull;
};

const MEET_MS = 200;
/** On a lively square somebody new speaks every second, and relays shut out who asks that often. */
const MEET_AGAIN_MS = 2000;
const NEW_SEC = 60;

/** Fills the store from the relays while it is connected. */
export class FeedReader {
  private readonly options: Options;
  private offStore: (() => void) | null = null;
  /** Whose feed the relays are asked for; without an owner nobody is asked. */
  private owner: string | null = null;
  private lines: readonly Line[] = [];
  private readonly status = createStore<readonly string[]>([]);
  /** Somebody looks at the feed: until then only what the bell needs is asked for. */
  private isFeedOpen = false;
  private readonly answered = createStore(false);
  private readonly ownPast = new OwnPast();
  /** Since the connection began a relay has told all that the user himself had published. */
  private hasToldPast = false;
  readonly lookUps = new LookUps(() => this.getRelays());
  /** Whom the user followed when the connection began. */
  private knownFollows: readonly string[] = [];
  private follows: readonly string[] = [];
  private relayLists: SocialState['relayLists'] = new Map();
  private meetTimer: ReturnType<typeof setTimeout> | undefined;
  private metAt = Number.NEGATIVE_INFINITY;

  constructor(options: Options) {
    this.options = options;
  }

  /** One line for each relay of the feed, and one for those of followed people. */
  readonly statuses = this.status.get;
  readonly subscribeStatuses = this.status.subscribe;

  /** A relay has told what is on the square since the connection began. */
  readonly hasAnswered = this.answered.get;
  readonly subscribeAnswered = this.answered.subscribe;

  /** From now on, for as long as the app runs. */
  openFeed(): void {
    if (this.isFeedOpen) return;
    this.isFeedOpen = true;
    for (const line of this.lines) if (line.relay.getStatus() === 'open') this.ask(line);
    if (this.owner) this.followPeople();
  }

  /** The relays that take the user's events. */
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

  /** Asks for everything anew, also relays that seem to be away. */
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

  /** Somebody is looked at: his profile may be another one by now. Resolves once the relays have told it. */
  async askProfile(key: string): Promise<void> {
    await Promise.all(this.ownLines().map(({ names }) => names.askAnew([key])));
  }

  /** The phone no longer knows what counts, perhaps of what the user did to this note. */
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

  /** Once relays have told what the user published; false when none ever has. */
  async isOwnPastKnown(): Promise<boolean> {
    await new Promise<void>((resolve) => this.ownPast.whenOver(resolve));
    return getSocialState().isOwnKnown;
  }

  /** True once a relay has told what the user published, and none of them a list of his relays. */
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
    const meta = new PeoplePull({ relay, name: 'meta', kinds: [PROFILE_KIND, RELAYS_KIND] });
    const names = new PeoplePull({ relay, name: 'names', kinds: [PROFILE_KIND] });
    const line: Line = { relay, intake, isOutbox, meta, names };
    return line;
  }

  private takeStatus(line: Line, status: RelayStatus): void {
    // What is set now is sent as soon as the socket takes it.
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

  /** From where the store has got to. */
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

  /** Keeps up with whom the user follows, and with where those people publish. */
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

  /** Asks what strangers are called; those who come one after the other are asked for together. */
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
    // The answer that a relay has taken it may have got lost.
    for (const { id } of events) unmarkNote(id);
    // The relay says itself what its events are an answer to.
    if (line.isOutbox && name !== 'following') return;
    switch (name) {
      case 'square':
        ingestSocialEvents(events, 'square');
        this.answered.set(true);
        break;
      case 'following':
        this.takeFollowing(events);
        break;
      case 'self':
        ingestSocialEvents(events, null);
        for (const event of events) noteHeldVersion(event);
        if (hasAll) this.takePast(line, events);
        break;
      case 'notify':
        this.takeNotices(line, events, stage);
        break;
      case 'meta':
        ingestSocialEvents(events, null);
        line.meta.takeAnswer();
        break;
      case 'names':
        ingestSocialEvents(events, null);
        line.names.takeAnswer();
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
   * A relay that hides what it has stored from strangers may still tell them what is new: the cursor would pass what it
   * hides. Once it tells something old, it hides nothing. What the user has just sent it may be old, too.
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

  /** A relay that hides what it holds from strangers seems to have nothing of the user's. */
  private takePast({ relay }: Line, events: readonly NostrEvent[]): void {
    if (events.length > 0 || !relay.mayHide()) {
      this.hasToldPast = true;
      noteOwnKnown();
    }
    this.ownPast.takeEnd(relay.url, true);
  }

  /** Anybody can run the relay that he names as his: it doesn't decide who speaks here. */
  private takeFollowing(events: readonly NostrEvent[]): void {
    const follows = new Set(getSocialState().follows);
    ingestSocialEvents(
      events.filter(({ pubkey }) => follows.has(pubkey)),
      'following',
    );
  }

  /** What others did to the user's notes counts only once these are here; else it is asked for again. */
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

/** Subscriptions are named after the client, "-" and what they are for. */
const nameOf = (subscriptionId: string): string => subscriptionId.split('-').at(-1) ?? '';
