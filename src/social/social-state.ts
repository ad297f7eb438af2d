import type { NostrEvent } from '../core/nostr/events.ts';
import { MAX_FOLLOWS, type Tag } from '../core/nostr/public-event.ts';

/** "square" is the public feed with everybody's notes. "following" has only the notes of followed people. */
export type FeedName = 'square' | 'following';

/** A public note. Times are in seconds. Ids and keys have 64 lower-case hex digits. */
export type SocialNote = {
  readonly id: string;
  readonly pubkey: string;
  readonly at: number;
  readonly text: string;
  /** The first note of the thread; null if this note is the first one. */
  readonly root: string | null;
  /** The note that this note replies to. */
  readonly reply: string | null;
  readonly mentions: readonly string[];
  /** Hashtags in lower case, without "#". */
  readonly tags: readonly string[];
  /**
   * Empty if the note wasn't received through a feed but with a thread, a hashtag, a repost or the user's
   * own events.
   */
  readonly feeds: readonly FeedName[];
};

export type SocialProfile = {
  readonly id: string;
  readonly pubkey: string;
  readonly at: number;
  readonly name: string | null;
  readonly displayName: string | null;
  readonly about: string | null;
  /** An https URL. */
  readonly picture: string | null;
  readonly nip05: string | null;
  readonly lud16: string | null;
};
export type StoredProfile = Omit<SocialProfile, 'id'>;

/** The relays on which a person reads and writes (NIP-65). */
export type StoredRelayList = {
  readonly read: readonly string[];
  readonly write: readonly string[];
  readonly at: number;
};

/** An emoji and its date. An empty emoji means that the reaction was removed. */
export type StoredReaction = { readonly e: string; readonly a: number };

/** A repost in a feed: its own id, the person who reposted, and the id of the note. */
export type RepostRow = {
  readonly id: string;
  readonly by: string;
  readonly target: string;
  readonly at: number;
};

/** A deletion request for an unknown note. It only counts if the same person has written the note. */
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
  /** Millisatoshis; 0 if the amount is unreadable. */
  readonly m: number;
  /** The key that signed the receipt. Only kept for the owner's notes, where only his own servers count. */
  readonly s?: string;
};

/** Something that another person did and that concerns the user. */
export type SocialNotification = {
  /** The id of the event that caused the notification. */
  readonly id: string;
  readonly actor: string;
  readonly at: number;
  readonly kind: (typeof NOTIFICATION_KINDS)[number];
  readonly target: string | null;
  readonly emoji: string | null;
  readonly excerpt: string | null;
  readonly msat: number | null;
  /** The key that signed the receipt of a zap. It must be checked, because anybody can sign a receipt. */
  readonly server: string | null;
};

/** A follow list, profile or reaction as it was published. */
export type OwnVersion = Pick<NostrEvent, 'created_at' | 'tags' | 'content'> & {
  /** The ids of the versions that this phone has made since. */
  readonly own?: readonly string[];
};

/** A signed note of the user that every relay has refused, and the reason. */
export type RefusedNote = { readonly event: NostrEvent; readonly reason: string };

/** The public feed of one user. It is immutable, and unchanged parts stay the same objects. */
export type SocialState = {
  readonly owner: string | null;
  /** In the order in which they were stored. */
  readonly notes: ReadonlyMap<string, SocialNote>;
  /** Ids of notes, sorted by date, the newest last. */
  readonly feedOrder: Readonly<Record<FeedName, readonly string[]>>;
  readonly profiles: ReadonlyMap<string, StoredProfile>;
  readonly relayLists: ReadonlyMap<string, StoredRelayList>;
  readonly follows: readonly string[];
  /**
   * The user's follow list and profile as they were published, with content that the app itself doesn't
   * use.
   */
  readonly followTags: readonly Tag[];
  readonly profileText: string | null;
  /** The date of the user's newest known follow list. */
  readonly followsAt: number;
  /**
   * The follow lists, profiles and reactions that relays have, while the user's newer ones wait to be sent.
   * If a newer one is refused, the earlier one is restored.
   */
  readonly heldVersions: ReadonlyMap<string, OwnVersion>;
  /** By note id and by the key of the person who reacted. */
  readonly reactions: ReadonlyMap<string, ReadonlyMap<string, StoredReaction>>;
  /** The date of the newest repost, by note id and by the key of the person who reposted. */
  readonly reposts: ReadonlyMap<string, ReadonlyMap<string, number>>;
  /** By note id and receipt id. */
  readonly zaps: ReadonlyMap<string, ReadonlyMap<string, StoredZap>>;
  readonly repostFeed: Readonly<Record<FeedName, readonly RepostRow[]>>;
  readonly deleted: readonly Tombstone[];
  /** By note id. */
  readonly refused: ReadonlyMap<string, RefusedNote>;
  readonly notifications: readonly SocialNotification[];
  /** People whose "followed you" was already shown. */
  readonly followers: readonly string[];
  /** The date up to which the user has seen his notifications. */
  readonly notifySeen: number;
  /** The date up to which events were received, by subscription and relay. */
  readonly cursors: ReadonlyMap<string, number>;
  /** The keys with which the servers of the user's Lightning addresses sign zap receipts (NIP-57). */
  readonly zapServers: readonly string[];
  /** The handle that the user chose in the wizard. */
  readonly handle: string | null;
  readonly wizardDone: boolean;
  /**
   * True once a relay has sent the user's own events. Only then can his published list and profile be
   * changed.
   */
  readonly isOwnKnown: boolean;
};

export const MAX_NOTES = 1000;
export const MAX_FEED_WINDOW = 300;
export const MAX_PROFILES = 300;
export const MAX_RELAY_LISTS = 300;
/** The maximum number of people whose reactions are kept for one note. The same limit holds for reposts. */
export const MAX_REACTORS_PER_TARGET = 32;
export const MAX_REACTION_ENTRIES = 1500;
export const MAX_REPOST_ENTRIES = 1000;
/** The most zap receipts that are kept for one note. */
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
