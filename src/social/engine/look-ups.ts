import type { NostrEvent } from '../../core/nostr/events.ts';
import { TAG_WORD, toTagName } from '../../core/nostr/public-event.ts';
import type { RelayClient } from '../../core/nostr/relay-client.ts';
import { createStore } from '../../core/store.ts';
import { ingestSocialEvents } from '../ingest.ts';
import { getSocialState } from '../social-store.ts';
import { tagFilters, threadFilters } from './filters.ts';

type OpenTag = {
  readonly name: string | null;
  readonly noteIds: readonly string[];
  /** True once a relay has sent all notes that it has. */
  readonly isKnown: boolean;
};

const PULL_LIMIT_MS = 10_000;
const MOST_THREAD_IDS = 30;
const MOST_TAG_NOTES = 200;
const NO_TAG: OpenTag = { name: null, noteIds: [], isKnown: false };

/** The temporary subscriptions of the screens: one open thread and one open hashtag. */
export class LookUps {
  private readonly getRelays: () => readonly RelayClient[];
  /** The ids of the open thread's first note and its replies. */
  private threadIds: readonly string[] = [];
  private readonly threadKnown = createStore(false);
  private readonly tag = createStore(NO_TAG);
  private tagTimer: ReturnType<typeof setTimeout> | undefined;

  constructor(getRelays: () => readonly RelayClient[]) {
    this.getRelays = getRelays;
  }

  /** The notes with the open hashtag, in the order of arrival. */
  readonly tagNotes = (): readonly string[] => this.tag.get().noteIds;
  readonly isTagKnown = (): boolean => this.tag.get().isKnown;
  readonly subscribeTag = this.tag.subscribe;
  /** True once a relay has sent everything it has of the open thread. */
  readonly isThreadKnown = this.threadKnown.get;
  readonly subscribeThread = this.threadKnown.subscribe;

  /** Repeats the requests after a relay was connected. */
  ask(): void {
    this.askThread();
    this.askTag();
  }

  openThread(root: string): void {
    this.threadIds = [root];
    this.threadKnown.set(false);
    this.askThread();
  }

  closeThread(): void {
    this.threadIds = [];
    for (const relay of this.getRelays()) relay.closeNamed('thread');
  }

  takeThread(events: readonly NostrEvent[], hasAll: boolean): void {
    if (ingestSocialEvents(events, null)) this.extendThread();
    if (hasAll) this.threadKnown.set(true);
  }

  openTag(text: string): void {
    const [name] = toTagName(text).match(new RegExp(TAG_WORD, 'u')) ?? [];
    this.tag.set(name ? { ...NO_TAG, name } : NO_TAG);
    this.askTag();
  }

  closeTag(): void {
    this.tag.set(NO_TAG);
    this.endTag();
  }

  takeTag(events: readonly NostrEvent[], hasAll: boolean): void {
    ingestSocialEvents(events, null);
    this.addTagNotes(events);
    if (!hasAll) return;
    this.tag.set({ ...this.tag.get(), isKnown: true });
    this.endTag();
  }

  private askThread(): void {
    const [root] = this.threadIds;
    if (!root) return;
    const filters = threadFilters(root, this.threadIds);
    for (const relay of this.getRelays()) relay.subscribeNamed('thread', filters);
  }

  /** Requests the replies to each reply, because some apps name only the answered note, not the thread. */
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
    // These may be late answers for the hashtag that was open before.
    const hasTag = ({ tags }: NostrEvent) =>
      tags.some(([kind, value]) => kind === 't' && toTagName(value ?? '') === name);
    const found = events.filter((event) => notes.has(event.id) && hasTag(event));
    const next = new Set([...noteIds, ...found.map(({ id }) => id)]);
    if (next.size === noteIds.length) return;
    this.tag.set({ ...this.tag.get(), noteIds: [...next].slice(0, MOST_TAG_NOTES) });
  }
}
