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
import { MAX_NOTE_LENGTH } from '../note-length.ts';
import {
  forgetNote,
  keepHeldVersion,
  listReplaced,
  noteHeldVersion,
  takeBack,
  unmarkNote,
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
  /** A relay has refused an event of the user's for now; it will be sent again. */
  readonly onRejected?: (reason: string) => void;
  /** No relay takes this event of the user's, and none will. */
  readonly onRefused?: (event: NostrEvent, reason: string) => void;
  readonly onDeleted?: () => void;
};

/** With "offline" the event waits until a relay is there; "error" means that nothing was signed. */
export type PublishResult = 'sent' | 'offline' | 'error';
/** "unknown": what the user had published was never read, and a change would replace it blindly. */
export type ChangeResult = PublishResult | 'unknown';

/** A later event of these kinds takes the place of an earlier one. */
const REPLACED_KINDS = [PROFILE_KIND, FOLLOWS_KIND, REACTION_KIND];
const MOST_TOLD_LIMITS = 50;
const LONGEST_REASON = 200;
const MARK_STORED_MS = 3000;
const FURTHEST_AHEAD_SEC = 15 * 60;
const NAMES_LIMIT_MS = 3000;

/** The app's link to the public feed: what comes fills the store, what the user says goes out. */
export class SocialEngine {
  private crypto: ChatCrypto | null = null;
  private hooks: SocialEngineHooks = {};
  private running = false;
  private isForeground = true;
  /** The date of the last event that was signed here, in seconds. */
  private lastAt = 0;
  /** Events of which the user has heard that a relay takes no more for now. */
  private toldLimits: readonly string[] = [];
  /** By event: the relays that have refused it for good. */
  private readonly refusals = new Map<string, Set<string>>();
  /** What builds on the list, the profile and the taps before it is signed after them. */
  private readonly changeInTurn = createQueue();
  private readonly tapInTurn = createQueue();
  private readonly sender = new QueueSender({ getRelays: () => this.reader.getRelays() });
  private readonly reader = new FeedReader({
    check: createEventCheck(async (...signed) => (await this.crypto?.verify(...signed)) ?? false),
    onReady: (relay) => void this.sender.takeReady(relay),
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

  /** Runs as long as the feature is on. */
  syncGate(crypto: ChatCrypto, hooks?: SocialEngineHooks): void {
    if (gateOpen('social') && settings.socialRelays.length > 0) this.start(crypto, hooks);
    else this.stop();
  }

  /** The wallet may still be locked: reading needs no key, only an owner. */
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

  /** Nobody reads the feed while the app is away. */
  setForeground(isForeground: boolean): void {
    this.isForeground = isForeground;
    this.connectOrNot();
  }

  /** The wallet was opened: its key is whose feed this is. */
  async adoptOwner(): Promise<void> {
    const ownKey = await this.crypto?.myPubkey().catch(() => null);
    if (!ownKey || !this.running) return;
    setSocialOwner(ownKey);
    // The queue is stored at once, the feed only later: an app that was killed knows these from the queue.
    const waiting = [...getEventQueue().values()].filter(({ event }) => event.kind !== DELETE_KIND);
    const entries = [...getTakenEvents().values(), ...waiting];
    this.show(entries.map(({ event }) => event).filter(({ pubkey }) => pubkey === ownKey));
  }

  /** Somebody looks at the square: until then only what the bell needs is asked for. */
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

  /** Resolves once the relays have told his newest profile, or are away. */
  askProfile(key: string): Promise<void> {
    return this.reader.askProfile(key);
  }

  openThread(rootId: string): void {
    this.reader.lookUps.openThread(rootId);
  }

  closeThread(): void {
    this.reader.lookUps.closeThread();
  }

  /** Looks for notes with this hashtag. */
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
    // Only the directory tells whom "@ann" names.
    if (text.includes('@')) await withLimit(ensureNip05(), NAMES_LIMIT_MS, '').catch(() => {});
    return this.publish(NOTE_KIND, cutText(text, MAX_NOTE_LENGTH), noteTags(text, reply));
  }

  /** The photo's address ends the note. */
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

  /** What no relay has taken so far is offered to none any more; one may have taken it without an answer. */
  publishDelete(noteId: string): Promise<PublishResult> {
    return this.publish(DELETE_KIND, 'deleted by author', [['e', noteId]]);
  }

  /** Signs a note that was refused with the date of now. */
  async publishAgain(noteId: string): Promise<PublishResult> {
    const { event } = getSocialState().refused.get(noteId) ?? {};
    if (!event) return 'error';
    const result = await this.publish(NOTE_KIND, event.content, event.tags);
    if (result !== 'error') this.removeRefused(noteId);
    return result;
  }

  /** The user gives up a note that was refused. */
  removeRefused(noteId: string): void {
    this.sender.takeBack([noteId]);
    forgetNote(noteId);
  }

  /** Reacts with an emoji, or takes the reaction back when it is the same. */
  toggleReaction(note: NoteRef, emoji: string): Promise<PublishResult> {
    return this.tapInTurn(async () => {
      const { owner, reactions } = getSocialState();
      const isMine = myReaction(note.id, owner) === emoji;
      if (!isMine && !SOCIAL_REACTION_EMOJI.includes(emoji)) return 'error';
      // Another phone's clock may be ahead of this one's.
      const former = reactions.get(note.id)?.get(owner ?? '');
      const tags = reactionTags(note.id, note.author);
      return this.publish(REACTION_KIND, isMine ? '' : emoji, tags, former?.a);
    });
  }

  /** Once for each note. */
  publishRepost(note: NoteRef): Promise<PublishResult> {
    return this.tapInTurn(async () => {
      if (iReposted(note.id, getSocialState().owner)) return 'error';
      return this.publish(REPOST_KIND, '', repostTags(note.id, note.author));
    });
  }

  /** Follows somebody, or no longer. */
  toggleFollow(pubkey: string): Promise<ChangeResult> {
    return this.changeInTurn(() => this.follow(pubkey));
  }

  /** Publishes the user's profile with these changes; an empty text removes what it names. */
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
    // Of a very long list only the beginning is read here.
    const isLong = follows.length === MAX_FOLLOWS;
    return this.publishFollows(isLong ? [added, ...others] : [...others, added]);
  }

  /** Somebody may be quicker than the wallet, whose key tells what to ask for. */
  private async isOwnPastKnown(): Promise<boolean> {
    await this.adoptOwner();
    return this.reader.isOwnPastKnown();
  }

  /** The list shows at once. */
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

  /** Signs an event dated later than the given one, takes it into the store and sends it. */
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
    // A note is there for everybody until a relay has deleted it.
    if (event.kind !== DELETE_KIND) this.show([event]);
    enqueueEvent(event, settings.socialRelays);
    const relays = this.reader.getRelays();
    for (const relay of relays) this.sender.sendTo(relay);
    // A connection outlives the network for a while.
    const isOpen = hasNetwork() && relays.some((relay) => relay.getStatus() === 'open');
    return isOpen ? 'sent' : 'offline';
  }

  /** What the user says is there at once. */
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
    // A fault of the relay's own is for now, too (NIP-01).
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

  /** Final once every relay has refused the event for good. */
  private takeRefusal(relay: RelayClient, event: NostrEvent, reason: string): void {
    const { id } = event;
    const refusals = (this.refusals.get(id) ?? new Set()).add(relay.url);
    this.refusals.set(id, refusals);
    const relays = getEventQueue().get(id)?.relays ?? [];
    if (!relays.every((url) => refusals.has(url))) return;
    this.refusals.delete(id);
    if (event.kind === DELETE_KIND) return void this.takeKeptNote(event, reason);
    // Another phone has published a newer list: it counts.
    const isReplaced = reason.startsWith('replaced');
    if (isReplaced || takeBack(event, reason)) this.reader.askOwnPast(firstETag(event));
    if (!isReplaced) this.hooks.onRefused?.(event, reason);
    // Until the mark is stored the event is: an app that is killed now asks again.
    if (event.kind === NOTE_KIND) setTimeout(() => this.sender.takeBack([id]), MARK_STORED_MS);
    else this.sender.takeBack([id]);
  }

  /** A relay that has deleted the note before, and whose answer got lost, may refuse to do it again. */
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
 * Of two events from one second relays and phones can't tell which counts. A date far ahead is from a clock
 * that was wrong.
 */
function dateAfter(...dates: readonly number[]): number {
  const now = nowSec();
  return Math.max(now, ...dates.filter((at) => at <= now + FURTHEST_AHEAD_SEC).map((at) => at + 1));
}
