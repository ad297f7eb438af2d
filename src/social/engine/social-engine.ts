import { cutText } from '../../core/format/cut-text.ts';
import { gateOpen } from '../../core/gates.ts';
import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import { enqueueEvent, getEventQueue, getTakenEvents } from '../../core/nostr/event-queue.ts';
import type { NostrEvent } from '../../core/nostr/events.ts';
import { ensureNip05 } from '../../core/nostr/nip05.ts';
import {
  MAX_FOLLOWS,
  type NoteRef,
  noteTags,
  type ProfileInput,
  profileContent,
  type ReplyRef,
  reactionTags,
  relayListTags,
  repostTags,
  signPublicEvent,
  type Tag,
} from '../../core/nostr/public-event.ts';
import { QueueSender } from '../../core/nostr/queue-sender.ts';
import type { RelayClient } from '../../core/nostr/relay-client.ts';
import { nowSec } from '../../core/now-sec.ts';
import { withLimit } from '../../core/with-limit.ts';
import { findEvent } from '../../lightning/find-event.ts';
import { hasNetwork } from '../../platform/media/peer-connection.ts';
import { createQueue } from '../../platform/one-by-one.ts';
import { settings } from '../../settings.ts';
import { ingestSocialEvents } from '../ingest.ts';
import { isWhole, mergeChange } from '../merge-change.ts';
import { MAX_NOTE_LENGTH } from '../note-length.ts';
import {
  forgetNote,
  keepHeldVersion,
  listReplaced,
  noteHeldVersion,
  noteOwnVersion,
  unmarkNote,
  withdraw,
} from '../own-words.ts';
import {
  DELETE_KIND,
  FOLLOWS_KIND,
  firstETag,
  idsOf,
  NOTE_KIND,
  PROFILE_KIND,
  REACTION_KIND,
  RELAYS_KIND,
  REPOST_KIND,
} from '../parse-social.ts';
import { SOCIAL_REACTION_EMOJI } from '../reaction-emoji.ts';
import { iReposted, myReaction } from '../read-social.ts';
import { getSocialState, setFollows, setSocialOwner, setWizardDone } from '../social-store.ts';
import { type SocialImage, uploadSocialImage } from '../upload-image.ts';
import { createEventCheck } from './check-event.ts';
import { FeedReader } from './feed-reader.ts';

export type SocialEngineHooks = {
  /** A relay has refused one of the user's events temporarily. It will be sent again. */
  readonly onRejected?: (reason: string) => void;
  /** All relays have refused one of the user's events for good. */
  readonly onRefused?: (event: NostrEvent, reason: string) => void;
  readonly onDeleted?: () => void;
};

/** "offline": the event waits in the queue for a relay. "error": nothing was signed. */
type PublishResult = 'sent' | 'offline' | 'error';
/**
 * "unknown": no relay has ever sent the user's own events, so a change could overwrite a published list or
 * profile.
 */
export type ChangeResult = PublishResult | 'unknown';

/** Events of these kinds replace earlier ones of the same kind. */
const REPLACED_KINDS = [PROFILE_KIND, FOLLOWS_KIND, REACTION_KIND];
const MOST_TOLD_LIMITS = 50;
const LONGEST_REASON = 200;
const MARK_STORED_MS = 3000;
const FURTHEST_AHEAD_SEC = 15 * 60;
const NAMES_LIMIT_MS = 3000;

/**
 * Connects the app with the public feed: stores events from relays, and signs and sends the user's events.
 */
export class SocialEngine {
  private crypto: ChatCrypto | null = null;
  private hooks: SocialEngineHooks = {};
  private running = false;
  private isForeground = true;
  /** The date of the event that this phone signed last, in seconds. */
  private lastAt = 0;
  /** The ids of events for which the user was already told about a relay's rate limit. */
  private toldLimits: readonly string[] = [];
  /** By event id: the relays that have refused the event for good. */
  private readonly refusals = new Map<string, Set<string>>();
  /** These queues run one change at a time, because each one builds on the result of the one before. */
  private readonly changeInTurn = createQueue();
  private readonly tapInTurn = createQueue();
  /**
   * By kind: the follow list and the profile of another phone of the user, which are newer than those that
   * he has changed on this phone. They are merged once the wallet can sign.
   */
  private readonly overtaking = new Map<number, NostrEvent>();
  private readonly sender = new QueueSender({
    getRelays: () => this.reader.getRelays(),
    // One relay may have a version from another phone that the others lack. So all of them are asked first.
    isHeldBack: ({ event }) =>
      isWhole(event) && (this.overtaking.has(event.kind) || this.reader.isAskingOwnPast()),
  });
  private readonly reader = new FeedReader({
    check: createEventCheck(async (...signed) => (await this.crypto?.verify(...signed)) ?? false),
    onReady: (relay) => {
      void this.sender.takeReady(relay);
      this.sendHeldBack();
    },
    onOwnEvent: (event) => this.takeOwnEvent(event),
    onAnswer: (...answer) => this.takeAnswer(...answer),
  });

  isRunning(): boolean {
    return this.running;
  }

  readonly statuses = this.reader.statuses;
  readonly subscribeStatuses = this.reader.subscribeStatuses;
  readonly hasAnswered = this.reader.hasAnswered;
  readonly subscribeAnswered = this.reader.subscribeAnswered;
  readonly tagNotes = this.reader.lookUps.tagNotes;
  readonly isTagKnown = this.reader.lookUps.isTagKnown;
  readonly subscribeTag = this.reader.lookUps.subscribeTag;
  readonly isThreadKnown = this.reader.lookUps.isThreadKnown;
  readonly subscribeThread = this.reader.lookUps.subscribeThread;

  /** Starts or stops the engine with its feature gate. */
  syncGate(crypto: ChatCrypto, hooks?: SocialEngineHooks): void {
    if (gateOpen('social') && settings.socialRelays.length > 0) this.start(crypto, hooks);
    else this.stop();
  }

  /** Works also while the wallet is locked: reading needs only the owner's public key. */
  start(crypto: ChatCrypto, hooks: SocialEngineHooks = {}): void {
    this.crypto = crypto;
    this.hooks = hooks;
    this.running = true;
    this.connectOrNot();
  }

  stop(): void {
    this.running = false;
    this.connectOrNot();
  }

  /** Disconnects while the app is in the background. */
  setForeground(isForeground: boolean): void {
    this.isForeground = isForeground;
    this.connectOrNot();
  }

  /** Takes the key of the opened wallet as the owner of the feed. */
  async adoptOwner(): Promise<void> {
    const ownKey = await this.crypto?.myPubkey().catch(() => null);
    if (!ownKey || !this.running) return;
    setSocialOwner(ownKey);
    // If the app was killed, recent events are only in the queue: it is stored at once, the feed later.
    const waiting = [...getEventQueue().values()].filter(({ event }) => event.kind !== DELETE_KIND);
    const entries = [...getTakenEvents().values(), ...waiting];
    this.show(entries.map(({ event }) => event).filter(({ pubkey }) => pubkey === ownKey));
    void this.changeInTurn(() => this.mergeChanges());
  }

  /** Subscribes to the feeds. Before, only notifications and the user's own events are requested. */
  openFeed(): void {
    this.reader.openFeed();
  }

  refresh(): void {
    this.reader.refresh();
  }

  wake(): void {
    this.sender.takeNewChance();
    this.reader.wake();
  }

  /** Requests a person's current profile. Resolves once the relays have answered or are offline. */
  askProfile(key: string): Promise<void> {
    return this.reader.askProfile(key);
  }

  openThread(rootId: string): void {
    this.reader.lookUps.openThread(rootId);
  }

  closeThread(): void {
    this.reader.lookUps.closeThread();
  }

  /** Searches for notes with a hashtag. */
  openTag(text: string): void {
    this.reader.lookUps.openTag(text);
  }

  closeTag(): void {
    this.reader.lookUps.closeTag();
  }

  wizardComplete(): void {
    setWizardDone();
  }

  async publishNote(text: string, reply?: ReplyRef): Promise<PublishResult> {
    // The directory (NIP-05) is needed to find the key behind "@ann".
    if (text.includes('@')) await withLimit(ensureNip05(), NAMES_LIMIT_MS, '').catch(() => {});
    return this.publish(NOTE_KIND, cutText(text, MAX_NOTE_LENGTH), noteTags(text, reply));
  }

  /** Uploads the photo and appends its address to the note. */
  async publishNoteWithImage(
    text: string,
    image: SocialImage,
    reply?: ReplyRef,
  ): Promise<PublishResult | 'upload'> {
    if (!this.crypto) return 'error';
    const url = await uploadSocialImage(this.crypto, image).catch(() => null);
    if (!url) return 'upload';
    const words = cutText(text, Math.max(0, MAX_NOTE_LENGTH - url.length - 1));
    return this.publishNote(words ? `${words}\n${url}` : url, reply);
  }

  /**
   * Deletes a note. If it still waits in the queue, it leaves the queue. The deletion is published anyway,
   * because a relay may have stored the note without confirming it.
   */
  publishDelete(noteId: string): Promise<PublishResult> {
    return this.publish(DELETE_KIND, 'deleted by author', [['e', noteId]]);
  }

  /** Signs a refused note again, with the current date. */
  async publishAgain(noteId: string): Promise<PublishResult> {
    const { event } = getSocialState().refused.get(noteId) ?? {};
    if (!event) return 'error';
    const result = await this.publish(NOTE_KIND, event.content, event.tags);
    if (result !== 'error') this.removeRefused(noteId);
    return result;
  }

  /** Discards a refused note. */
  removeRefused(noteId: string): void {
    this.sender.takeBack([noteId]);
    forgetNote(noteId);
  }

  /** Reacts with an emoji. If the user has already chosen this emoji, the reaction is removed. */
  toggleReaction(note: NoteRef, emoji: string): Promise<PublishResult> {
    return this.tapInTurn(async () => {
      const { owner, reactions } = getSocialState();
      const isMine = myReaction(note.id, owner) === emoji;
      if (!isMine && !SOCIAL_REACTION_EMOJI.includes(emoji)) return 'error';
      // The former reaction may have a later date, from another phone whose clock is ahead.
      const former = reactions.get(note.id)?.get(owner ?? '');
      const tags = reactionTags(note.id, note.author);
      return this.publish(REACTION_KIND, isMine ? '' : emoji, tags, former?.a);
    });
  }

  /** Reposts a note, at most once. */
  publishRepost(note: NoteRef): Promise<PublishResult> {
    return this.tapInTurn(async () => {
      if (iReposted(note.id, getSocialState().owner)) return 'error';
      return this.publish(REPOST_KIND, '', repostTags(note.id, note.author));
    });
  }

  /** Follows a person, or unfollows a followed one. */
  toggleFollow(pubkey: string): Promise<ChangeResult> {
    return this.changeInTurn(() => this.follow(pubkey));
  }

  /** Publishes the user's profile with these changes. An empty text removes its field. */
  changeProfile(changes: ProfileInput): Promise<ChangeResult> {
    return this.changeInTurn(async () => {
      if (!(await this.isOwnPastKnown())) return 'unknown';
      const { profiles, profileText, owner } = getSocialState();
      const content = profileContent(changes, profileText);
      return this.publish(PROFILE_KIND, content, [], profiles.get(owner ?? '')?.at);
    });
  }

  private async follow(pubkey: string): Promise<ChangeResult> {
    if (!(await this.isOwnPastKnown())) return 'unknown';
    const { follows, followTags } = getSocialState();
    const others = followTags.filter(([name, key]) => name !== 'p' || key !== pubkey);
    if (follows.includes(pubkey)) return this.publishFollows(others);
    const added: Tag = ['p', pubkey];
    // Only the first part of a very long list is read, so a new entry must be at the beginning.
    const isLong = follows.length === MAX_FOLLOWS;
    return this.publishFollows(isLong ? [added, ...others] : [...others, added]);
  }

  /** Sets the owner first: after an unlock, the user may press a button before `adoptOwner` has finished. */
  private async isOwnPastKnown(): Promise<boolean> {
    await this.adoptOwner();
    return this.reader.isOwnPastKnown();
  }

  /** Shows the new list at once, and restores the old one if signing fails. */
  private async publishFollows(tags: readonly Tag[]): Promise<PublishResult> {
    const { followTags, followsAt } = getSocialState();
    keepHeldVersion({ kind: FOLLOWS_KIND, tags });
    setFollows(tags);
    const result = await this.publish(FOLLOWS_KIND, '', tags, followsAt);
    if (result === 'error') {
      if (getSocialState().followTags === tags) setFollows(followTags);
    } else if (this.reader.hasNoRelayList()) await this.publish(RELAYS_KIND, '', relayListTags());
    return result;
  }

  private takeOwnEvent(event: NostrEvent): boolean {
    const isOvertaking = mergeChange(event) !== null;
    const known = this.overtaking.get(event.kind);
    if (isOvertaking && event.created_at >= (known?.created_at ?? 0)) {
      this.overtaking.set(event.kind, event);
      void this.changeInTurn(() => this.mergeChanges());
    }
    return isOvertaking;
  }

  /** Publishes the user's changes together with those that he has made on another phone. */
  private async mergeChanges(): Promise<void> {
    for (const [kind, published] of this.overtaking) {
      const merged = mergeChange(published);
      const event = merged && (await this.signAfter(kind, merged.content, merged.tags, published));
      // The wallet is locked. `adoptOwner` tries again.
      if (merged && !event) return;
      if (this.overtaking.get(kind) === published) this.overtaking.delete(kind);
      noteHeldVersion(published);
      if (event) this.send(event);
    }
    this.sendHeldBack();
  }

  /** Sends the queue once no event is held back any more. */
  private sendHeldBack(): void {
    this.reader.whenOwnPastTold(() => {
      for (const relay of this.reader.getRelays()) this.sender.sendTo(relay);
    });
  }

  /** Signs a version that is newer than the published one and the queued ones. */
  private async signAfter(
    kind: number,
    content: string,
    tags: readonly Tag[],
    published: NostrEvent,
  ): Promise<NostrEvent | null> {
    if (!this.crypto) return null;
    const queuedAt = [...getEventQueue().values()].map(({ event }) => event.created_at);
    this.lastAt = dateAfter(this.lastAt, published.created_at, ...queuedAt);
    return signPublicEvent(this.crypto, kind, content, tags, this.lastAt);
  }

  /** Signs an event with a date after the given one, stores it and sends it. */
  private async publish(
    kind: number,
    content: string,
    tags: readonly Tag[],
    after = 0,
  ): Promise<PublishResult> {
    if (!this.crypto) return 'error';
    this.lastAt = dateAfter(this.lastAt, after);
    const event = await signPublicEvent(this.crypto, kind, content, tags, this.lastAt);
    return event ? this.send(event) : 'error';
  }

  private send(event: NostrEvent): PublishResult {
    this.sender.takeBack(listReplaced(event));
    // A note stays visible until a relay has confirmed its deletion.
    if (event.kind !== DELETE_KIND) this.show([event]);
    if (isWhole(event)) noteOwnVersion(event);
    enqueueEvent(event, settings.socialRelays);
    const relays = this.reader.getRelays();
    for (const relay of relays) this.sender.sendTo(relay);
    // The socket still counts as open for a while after the network is gone.
    const isOpen = hasNetwork() && relays.some((relay) => relay.getStatus() === 'open');
    return isOpen ? 'sent' : 'offline';
  }

  /** Shows the user's own events without waiting for a relay. */
  private show(events: readonly NostrEvent[]): void {
    for (const event of events) {
      if (REPLACED_KINDS.includes(event.kind)) keepHeldVersion(event, event.created_at);
    }
    ingestSocialEvents(events, 'square');
  }

  private connectOrNot(): void {
    if (this.running && this.isForeground) {
      this.reader.connect();
    } else {
      this.reader.disconnect();
      this.sender.stop();
    }
  }

  private takeAnswer(
    relay: RelayClient,
    eventId: string,
    isAccepted: boolean,
    reason: string,
  ): void {
    const event = getEventQueue().get(eventId)?.event;
    const isThere = isAccepted || reason.startsWith('duplicate');
    if (isThere && event) this.takeSuccess(event);
    this.sender.takeAnswer(relay, eventId, isThere);
    if (isThere) {
      this.refusals.delete(eventId);
      unmarkNote(eventId);
    } else if (!event) return;
    else if (reason.startsWith('rate-limited')) this.tellLimit(eventId, reason);
    // "error" means a fault in the relay itself (NIP-01), so the event will be sent again.
    else if (!reason.startsWith('error')) {
      this.takeRefusal(relay, event, cutText(reason, LONGEST_REASON));
    }
  }

  private takeSuccess(event: NostrEvent): void {
    noteHeldVersion(event);
    if (event.kind !== DELETE_KIND) return;
    ingestSocialEvents([event], 'square');
    this.hooks.onDeleted?.();
  }

  /** Gives an event up once every relay has refused it for good. */
  private takeRefusal(relay: RelayClient, event: NostrEvent, reason: string): void {
    const { id } = event;
    const refusals = (this.refusals.get(id) ?? new Set()).add(relay.url);
    this.refusals.set(id, refusals);
    const relays = getEventQueue().get(id)?.relays ?? [];
    if (!relays.every((url) => refusals.has(url))) return;
    this.refusals.delete(id);
    if (event.kind === DELETE_KIND) return void this.takeKeptNote(event, reason);
    // "replaced" means that the relay has a newer version, from another phone. The app requests that one.
    const isReplaced = reason.startsWith('replaced');
    if (isReplaced || withdraw(event, reason)) this.reader.askOwnPast(firstETag(event));
    if (!isReplaced) this.hooks.onRefused?.(event, reason);
    // A refused note stays queued until the refusal is stored. If the app is killed before, it sends the
    // note again.
    if (event.kind === NOTE_KIND) setTimeout(() => this.sender.takeBack([id]), MARK_STORED_MS);
    else this.sender.takeBack([id]);
  }

  /**
   * All relays have refused a deletion. Perhaps the note was deleted before, and only the answer got lost;
   * so the relays are asked whether they still have the note.
   */
  private async takeKeptNote(deletion: NostrEvent, reason: string): Promise<void> {
    const ids = idsOf(deletion, 'e');
    const fate = await findEvent({ ids }, ({ id }) => ids.includes(id));
    if (!getEventQueue().has(deletion.id)) return;
    if (fate === 'none') this.takeSuccess(deletion);
    else this.hooks.onRefused?.(deletion, reason);
    this.sender.takeBack([deletion.id]);
  }

  private tellLimit(eventId: string, reason: string): void {
    if (this.toldLimits.includes(eventId)) return;
    this.toldLimits = [...this.toldLimits, eventId].slice(-MOST_TOLD_LIMITS);
    this.hooks.onRejected?.(reason);
  }
}

export const socialEngine = new SocialEngine();

/**
 * A date after the given ones. With equal dates, relays and phones can't tell which event is newer. Dates
 * far in the future are ignored, because they come from a wrong clock.
 */
function dateAfter(...dates: readonly number[]): number {
  const now = nowSec();
  return Math.max(now, ...dates.filter((at) => at <= now + FURTHEST_AHEAD_SEC).map((at) => at + 1));
}
