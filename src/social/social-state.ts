import type { NostrEvent } from '../core/nostr/events.ts';
import { MAX_FOLLOWS, type Tag } from '../core/nostr/public-event.ts';

export type FeedName = 'square' | 'following';

/** A public note. Times are in seconds, ids and keys 64 lower-case hex digits. */
export type SocialNote = {
  readonly id: string;
  readonly pubkey: string;
  readonly at: number;
  readonly text: string;
  /** The thread's first note; null for a first note. */
  readonly root: string | null;
  /** The note that this one answers. */
  readonly reply: string | null;
  readonly mentions: readonly string[];
  /** In lower case, without "#". */
  readonly tags: readonly string[];
  /** None when it came only with a thread, a hashtag, a repost or as the user's own from elsewhere. */
  readonly feeds: readonly FeedName[];
};

export type SocialProfile = {
  readonly id: string;
  readonly pubkey: string;
  readonly at: number;
  readonly name: string | null;
  readonly displayName: string | null;
  readonly about: string | null;
  /** An https address. */
  readonly picture: string | null;
  readonly nip05: string | null;
  readonly lud16: string | null;
};
export type StoredProfile = Omit<SocialProfile, 'id'>;

/** Where somebody reads and writes. */
export type StoredRelayList = {
  readonly read: readonly string[];
  readonly write: readonly string[];
  readonly at: number;
};

/** The emoji and when it was chosen; an empty one was taken back. */
export type StoredReaction = { readonly e: string; readonly a: number };

/** A repost that stands in a feed: its own id, who reposted, and which note. */
export type RepostRow = {
  readonly id: string;
  readonly by: string;
  readonly target: string;
  readonly at: number;
};

/** Somebody asked for the deletion of a note that isn't here. It counts only if the note is his. */
export type Tombstone = { readonly id: string; readonly by: string };

export const NOTIFICATION_KINDS = [
  'reply',
  'mention',
  'reaction',
  'repost',
  'follow',
  'zap',
] as const;

export type StoredZap = {
  /** In millisatoshis; 0 for an amount that can't be read. */
  readonly m: number;
  /** Who signed the receipt: kept under the owner's notes, where only his own server's word counts. */
  readonly s?: string;
};

/** What somebody did towards the user. */
export type SocialNotification = {
  /** Of the event that caused it. */
  readonly id: string;
  readonly actor: string;
  readonly at: number;
  readonly kind: (typeof NOTIFICATION_KINDS)[number];
  readonly target: string | null;
  readonly emoji: string | null;
  readonly excerpt: string | null;
  readonly msat: number | null;
  /** Who signed the receipt of a zap. Anybody can sign one. */
  readonly server: string | null;
};

/** A follow list or a profile as it was published. */
export type OwnVersion = Pick<NostrEvent, 'created_at' | 'tags' | 'content'>;

/** A note of the user's that no relay takes, as it was signed, and why. */
export type RefusedNote = { readonly event: NostrEvent; readonly reason: string };

/** The public feed as one person sees it. Never changed in place, and what a change doesn't touch stays the same object. */
export type SocialState = {
  readonly owner: string | null;
  /** In the order in which they were first stored. */
  readonly notes: ReadonlyMap<string, SocialNote>;
  /** Ids of notes, the latest change last. */
  readonly feedOrder: Readonly<Record<FeedName, readonly string[]>>;
  readonly profiles: ReadonlyMap<string, StoredProfile>;
  readonly relayLists: ReadonlyMap<string, StoredRelayList>;
  readonly follows: readonly string[];
  /** The user's follow list and profile as they were published: there is more in them than the app reads. */
  readonly followTags: readonly Tag[];
  readonly profileText: string | null;
  /** The date of the newest follow list that the user is known to have published. */
  readonly followsAt: number;
  /** The versions that relays hold, by kind, while a later one of the user's waits for them. */
  readonly heldVersions: ReadonlyMap<string, OwnVersion>;
  /** By note and by who reacted. */
  readonly reactions: ReadonlyMap<string, ReadonlyMap<string, StoredReaction>>;
  /** By note and by who reposted it: when he last did. */
  readonly reposts: ReadonlyMap<string, ReadonlyMap<string, number>>;
  /** By note and receipt. */
  readonly zaps: ReadonlyMap<string, ReadonlyMap<string, StoredZap>>;
  readonly repostFeed: Readonly<Record<FeedName, readonly RepostRow[]>>;
  readonly deleted: readonly Tombstone[];
  /** By note. */
  readonly refused: ReadonlyMap<string, RefusedNote>;
  readonly notifications: readonly SocialNotification[];
  /** Whose "followed you" was told already. */
  readonly followers: readonly string[];
  /** Up to when the user has seen his notifications. */
  readonly notifySeen: number;
  /** Up to when a relay has told what it has, by subscription and relay. */
  readonly cursors: ReadonlyMap<string, number>;
  /** With these keys the servers of the user's Lightning addresses sign the receipts of his zaps (NIP-57). */
  readonly zapServers: readonly string[];
  /** Picked in the wizard. */
  readonly handle: string | null;
  readonly wizardDone: boolean;
  /** A relay has told at least once what the user himself had published: one can build on it. */
  readonly isOwnKnown: boolean;
};

export const MAX_NOTES = 1000;
export const MAX_FEED_WINDOW = 300;
export const MAX_PROFILES = 300;
export const MAX_RELAY_LISTS = 300;
/** Those who reacted to one note, and those who reposted it. */
export const MAX_REACTORS_PER_TARGET = 32;
export const MAX_REACTION_ENTRIES = 1500;
export const MAX_REPOST_ENTRIES = 1000;
/** Of one note. */
export const MAX_ZAP_ENTRIES = 500;
export const MAX_REPOST_FEED = 100;
export const MAX_TOMBSTONES = 300;
export const MAX_REFUSED = 50;
export const MAX_NOTIFICATIONS = 100;
export const MAX_FOLLOWERS = 1000;
export const MAX_CURSORS = 30;
export const MAX_ZAP_SERVERS = 20;
export { MAX_FOLLOWS };

export const emptySocialState = (owner: string | null = null): SocialState => ({
  owner,
  notes: new Map(),
  feedOrder: { square: [], following: [] },
  profiles: new Map(),
  relayLists: new Map(),
  follows: [],
  followTags: [],
  profileText: null,
  followsAt: 0,
  heldVersions: new Map(),
  reactions: new Map(),
  reposts: new Map(),
  zaps: new Map(),
  repostFeed: { square: [], following: [] },
  deleted: [],
  refused: new Map(),
  notifications: [],
  followers: [],
  notifySeen: 0,
  cursors: new Map(),
  zapServers: [],
  handle: null,
  wizardDone: false,
  isOwnKnown: false,
});
