/** The peer's public key, or "g:" followed by the group's id. */
export type ConversationKey = string;

/**
 * A message as it is stored. Times are in seconds.
 *
 * The way of a message: `sendContent` encrypts it in a gift wrap for each recipient, queues the wraps and
 * files the message (`sendDm`, `sendGroupMessage`). `chatEngine` sends the wraps until relays have accepted
 * them; nearby phones may carry them meanwhile (`meshOutbox`). On the recipient's phone, `RelayInbox` gets
 * the wrap from a relay, `WrapOpener` decrypts it once the wallet is open, and `appendIncoming` files the
 * message.
 */
export type ChatMessage = {
  /** The id of the gift wrap that brought the message, or of the first wrap in which the user sent it. */
  readonly wrapId: string;
  readonly mine: boolean;
  /** The text exactly as it was sent: plain text or an envelope's JSON. */
  readonly text: string;
  /** When it was sent, by the sender's clock, but never later than its arrival. */
  readonly at: number;
  /** The date by the sender's clock if that was ahead. It keeps his messages in order. */
  readonly sentAt?: number;
  /** The sender's public key; only in groups. */
  readonly sender?: string;
  /**
   * The message arrived after newer ones were read, so it is unread although it is older than the read
   * mark.
   */
  readonly late?: true;
  /** When the message arrived, if it had waited on a relay or on another phone. */
  readonly cameAt?: number;
};

export type ChatGroup = {
  readonly id: string;
  readonly name: string;
  /** The creator is first. */
  readonly members: readonly string[];
  /** Only the creator may rename the group. Nobody can remove a member. */
  readonly creator: string;
  readonly createdAt: number;
  /**
   * When the creator gave the group its name, by his clock. Absent if only other members have told the
   * name.
   */
  readonly namedAt?: number;
  /**
   * By member: when he joined, in seconds, as far as this phone knows. Members who joined long ago aren't
   * listed.
   */
  readonly joinedAt?: Readonly<Record<string, number>>;
  /** When the creator last decided who may be in the full group, by his clock. */
  readonly decidedAt?: number;
  readonly untold?: readonly Untold[];
};

/**
 * Something that this phone still has to tell others about a group. `at` is the time when the phone learned
 * of it. All times are in seconds.
 */
export type Untold =
  /** All members have to be told of a new member. */
  | { readonly kind: 'newcomer'; readonly about: string; readonly at: number }
  /** The user's other phones have to be told what he changed. */
  | { readonly kind: 'change'; readonly at: number }
  /**
   * This person can't join because the group is full, or has a wrong list of members. `name` is the group's
   * name as he knows it.
   */
  | { readonly kind: 'refusal'; readonly to: string; readonly name: string; readonly at: number }
  | MissedMessages;

/** This member missed the user's messages from `since` until `until`. */
export type MissedMessages = {
  readonly kind: 'missed';
  readonly to: string;
  readonly since: number;
  readonly until?: number;
  readonly at: number;
};

/**
 * The state of all chats. It is immutable, and the parts that a change doesn't affect stay the same
 * objects.
 */
export type ChatState = {
  /** The public key of the user whose chats these are; null until a wallet was first opened. */
  readonly owner: string | null;
  /** The messages of each conversation, in the order in which they are shown. */
  readonly convs: Readonly<Record<ConversationKey, readonly ChatMessage[]>>;
  /**
   * The keys begin with "g:". Otherwise a group with the id "constructor" would hit a property of every
   * object.
   */
  readonly groups: Readonly<Record<ConversationKey, ChatGroup>>;
  readonly pinned: readonly ConversationKey[];
  /** The date of the newest message that was read on any of the user's phones. */
  readonly readAt: Readonly<Record<ConversationKey, number>>;
  /** The date of the newest message that was read on this phone. */
  readonly readHereAt: Readonly<Record<ConversationKey, number>>;
};

/** A conversation with its newest message from others, or its newest message if all are the user's. */
export type ConversationActivity = {
  readonly key: ConversationKey;
  /** The number of unread messages. */
  readonly count: number;
  readonly actor: string;
  readonly text: string;
  readonly at: number;
};

export type ConversationRow = {
  readonly key: ConversationKey;
  /** When the newest message was sent. */
  readonly last: number;
  readonly pinned: boolean;
};

export const groupKey = (groupId: string): ConversationKey => `g:${groupId}`;
export const isGroupKey = (key: ConversationKey): boolean => key.startsWith('g:');

/** True for a Nostr public key in the form in which the app stores it. */
export const isPubkey = (text: string): boolean => /^[0-9a-f]{64}$/.test(text);
