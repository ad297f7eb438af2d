import type { NostrEvent } from '../../core/nostr/events.ts';
import { RelayClient, type RelayHooks, type RelayStatus } from '../../core/nostr/relay-client.ts';
import { createStore } from '../../core/store.ts';
import { settings } from '../../settings.ts';
import { ingestNotices, ingestSocialEvents, noteOutboxCursor } from '../ingest.ts';
import { getSocialState, noteOwnKnown, subscribeSocial } from '../social-store.ts';
import { EventIntake } from './event-intake.ts';
import {
  followingFilters,
  metaFilters,
  notifyFilters,
  selfFilters,
  squareFilters,
  tagFilters,
  threadFilters,
} from './filters.ts';
import { chooseOutboxRelays } from './outbox-relays.ts';
import { OwnPast } from './own-past.ts';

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
  /** People whom the user follows publish there; it is asked for nothing else. */
  readonly isOutbox: boolean;
};

type OpenTag = { readonly name: string | null; readonly noteIds: readonly string[] };

const PULL_LIMIT_MS = 10_000;
const MOST_THREAD_IDS = 30;
const MOST_TAG_NOTES = 200;
const NO_TAG: OpenTag = { name: null, noteIds: [] };

/** Fills the store from the relays while it is connected. */
export class FeedReader {
  private readonly options: Options;
  private offStore: (() => void) | null = null;
  /** Whose feed the relays are asked for; without an owner nobody is asked. */
  private owner: string | null = null;
  private lines: readonly Line[] = [];
  private readonly status = createStore<readonly string[]>([]);
  private readonly ownPast = new OwnPast();
  /** Whom the user followed when the connection began. */
  private knownFollows: readonly string[] = [];
  private follows: readonly string[] = [];
  /** Whose profiles and relays are being asked for. */
  private readonly metaAuthors = new Set<string>();
  private metaTimer: ReturnType<typeof setTimeout> | undefined;
  /** The open thread's first note, and those in it. */
  private threadIds: readonly string[] = [];
  private readonly tag = createStore(NO_TAG);
  private tagTimer: ReturnType<typeof setTimeout> | undefined;

  constructor(options: Options) {
    this.options = options;
  }

  /** One line for each relay of the feed, and one for those of followed people. */
  readonly statuses = this.status.get;
  readonly subscribeStatuses = this.status.subscribe;

  /** The relays that take the user's events. */
  getRelays(): readonly RelayClient[] {
    return this.lines.flatMap(({ relay, isOutbox }) => (isOutbox ? [] : [relay]));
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
      if (line.relay.getStatus() === 'open') this.ask(line);
    }
    this.wake();
  }

  /** Replaces connections that died while the phone slept or changed its network. */
  wake(): void {
    for (const { relay } of this.lines) relay.wake();
  }

  /** Once relays have told what the user published; false when none ever has. */
  async isOwnPastKnown(): Promise<boolean> {
    await new Promise<void>((resolve) => this.ownPast.whenOver(resolve));
    return getSocialState().isOwnKnown;
  }

  openThread(root: string): void {
    this.threadIds = [root];
    this.askThread();
  }

  closeThread(): void {
    this.threadIds = [];
    for (const relay of this.getRelays()) relay.closeNamed('thread');
  }

  openTag(text: string): void {
    const name = text
      .toLowerCase()
      .slice(0, 32)
      .replace(/[^a-z0-9_]/g, '');
    this.tag.set(name ? { name, noteIds: [] } : NO_TAG);
    this.askTag();
  }

  closeTag(): void {
    this.tag.set(NO_TAG);
    this.endTag();
  }

  /** The notes with the open hashtag, the latest to arrive last. */
  readonly tagNotes = (): readonly string[] => this.tag.get().noteIds;
  readonly subscribeTagNotes = this.tag.subscribe;

  private followStore(): void {
    const { owner, follows } = getSocialState();
    if (owner !== this.owner) {
      this.hangUp();
      this.owner = owner;
      if (!owner) return;
      this.knownFollows = follows;
      this.follows = follows;
      this.ownPast.ask();
      this.callUp(settings.socialRelays, false);
    }
    this.followPeople();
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
    for (const { relay } of lines) relay.close();
    this.endMeta();
    this.endTag();
    this.ownPast.end();
    this.noteStatus();
  }

  private createLine(url: string, isOutbox: boolean): Line {
    const { check, onReady, onAnswer } = this.options;
    const intake = new EventIntake({
      check,
      deliver: (name, events, hasAll) => this.take(line, name, events, hasAll),
    });
    const hooks: RelayHooks = {
      onRequest: (id) => intake.takeRequest(nameOf(id)),
      onEvent: (event, id) => void intake.takeEvent(nameOf(id), event),
      onEose: (id) => intake.takeEose(nameOf(id)),
      onStatus: (status) => {
        intake.clear();
        this.takeStatus(line, status);
      },
      ...(!isOutbox && {
        onReady: () => onReady(relay),
        onPublished: (id) => onAnswer(relay, id, true, ''),
        onRejected: (id, reason) => onAnswer(relay, id, false, reason),
      }),
    };
    const relay: RelayClient = new RelayClient(url, hooks);
    const line: Line = { relay, isOutbox };
    return line;
  }

  private takeStatus(line: Line, status: RelayStatus): void {
    // What is set now is sent as soon as the socket takes it.
    if (status === 'open') this.ask(line);
    else if (status === 'closed' && !line.isOutbox) this.ownPast.end();
    this.noteStatus();
  }

  /** From where the store has got to. */
  private ask(line: Line): void {
    const state = getSocialState();
    const { relay, isOutbox } = line;
    this.askFollowing(line);
    if (isOutbox || !state.owner) return;
    this.ownPast.ask();
    relay.subscribeNamed('self', selfFilters(state.owner));
    relay.subscribeNamed('square', squareFilters(state));
    relay.subscribeNamed('notify', notifyFilters(state.owner, state));
    this.askMeta(state.follows);
    this.askThread();
    this.askTag();
  }

  /** Keeps up with whom the user follows, and with where those people publish. */
  private followPeople(): void {
    const state = getSocialState();
    const urls = chooseOutboxRelays(state, settings.socialRelays);
    const isWanted = ({ relay, isOutbox }: Line) => !isOutbox || urls.includes(relay.url);
    const gone = this.lines.filter((line) => !isWanted(line));
    this.lines = this.lines.filter(isWanted);
    for (const { relay } of gone) relay.close();

    if (state.follows !== this.follows) {
      const added = state.follows.filter((key) => !this.follows.includes(key));
      this.follows = state.follows;
      for (const line of this.lines) this.askFollowing(line);
      this.askMeta(added);
    }
    this.callUp(
      urls.filter((url) => this.lines.every(({ relay }) => relay.url !== url)),
      true,
    );
  }

  private askFollowing({ relay, isOutbox }: Line): void {
    const { follows, followingCursor, outboxCursors } = getSocialState();
    if (follows.length === 0) {
      relay.closeNamed('following');
      return;
    }
    const cursor = isOutbox ? (outboxCursors.get(relay.url) ?? 0) : followingCursor;
    const known = follows.filter((key) => this.knownFollows.includes(key));
    const added = follows.filter((key) => !this.knownFollows.includes(key));
    relay.subscribeNamed('following', followingFilters(known, added, cursor));
  }

  private askMeta(authors: readonly string[]): void {
    for (const author of authors) this.metaAuthors.add(author);
    if (this.metaAuthors.size === 0) return;
    clearTimeout(this.metaTimer);
    this.metaTimer = setTimeout(() => this.endMeta(), PULL_LIMIT_MS);
    const filters = metaFilters([...this.metaAuthors]);
    for (const relay of this.getRelays()) relay.subscribeNamed('meta', filters);
  }

  private endMeta(): void {
    clearTimeout(this.metaTimer);
    this.metaAuthors.clear();
    for (const relay of this.getRelays()) relay.closeNamed('meta');
  }

  private askThread(): void {
    const [root] = this.threadIds;
    if (!root) return;
    const filters = threadFilters(root, this.threadIds);
    for (const relay of this.getRelays()) relay.subscribeNamed('thread', filters);
  }

  /** Answers to answers name only the thread and what they answer. */
  private extendThread(): void {
    const [root] = this.threadIds;
    const found = [...getSocialState().notes.values()].filter((note) => root && note.root === root);
    const ids = new Set([...this.threadIds, ...found.map(({ id }) => id)]);
    const next = [...ids].slice(0, MOST_THREAD_IDS);
    if (next.length === this.threadIds.length) return;
    this.threadIds = next;
    this.askThread();
  }

  private askTag(): void {
    const { name } = this.tag.get();
    if (!name) return;
    clearTimeout(this.tagTimer);
    this.tagTimer = setTimeout(() => this.endTag(), PULL_LIMIT_MS);
    for (const relay of this.getRelays()) relay.subscribeNamed('tag', tagFilters(name));
  }

  private endTag(): void {
    clearTimeout(this.tagTimer);
    for (const relay of this.getRelays()) relay.closeNamed('tag');
  }

  private addTagNotes(events: readonly NostrEvent[]): void {
    const { name, noteIds } = this.tag.get();
    const { notes } = getSocialState();
    // A relay may still be telling of the hashtag that was open before.
    const hasTag = ({ tags }: NostrEvent) =>
      tags.some(([kind, value]) => kind === 't' && value?.toLowerCase() === name);
    const found = events.filter((event) => notes.has(event.id) && hasTag(event));
    const next = [...new Set([...noteIds, ...found.map(({ id }) => id)])].slice(0, MOST_TAG_NOTES);
    if (next.length > noteIds.length) this.tag.set({ name, noteIds: next });
  }

  private take(line: Line, name: string, events: readonly NostrEvent[], hasAll: boolean): void {
    switch (name) {
      case 'square':
        ingestSocialEvents(events, 'square');
        break;
      case 'following':
        ingestSocialEvents(events, 'following');
        if (line.isOutbox) noteOutboxCursor(line.relay.url, events);
        break;
      case 'self':
        ingestSocialEvents(events, null);
        if (!hasAll) break;
        noteOwnKnown();
        this.ownPast.end();
        break;
      case 'notify':
        this.takeNotices(events);
        break;
      case 'meta':
        ingestSocialEvents(events, null);
        if (hasAll) this.endMeta();
        break;
      case 'thread':
        if (ingestSocialEvents(events, null)) this.extendThread();
        break;
      case 'tag':
        ingestSocialEvents(events, null);
        this.addTagNotes(events);
        if (hasAll) this.endTag();
    }
  }

  /** What others did to the user's notes counts only once these are here. */
  private takeNotices(events: readonly NostrEvent[]): void {
    const { owner } = this;
    this.ownPast.whenOver(() => {
      if (getSocialState().owner === owner) ingestNotices(events);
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

/** Subscriptions are named after the client, "-" and what they are for. */
const nameOf = (subscriptionId: string): string => subscriptionId.split('-').at(-1) ?? '';
