/** The peer's public key, or "g:" and the group's id. */
export type ConversationKey = string;

/** One message as it is stored; times are in seconds. */
export type ChatMessage = {
  /** Of the gift wrap that brought it, or of the first one that was sent. */
  readonly wrapId: string;
  readonly mine: boolean;
  /** Exactly as it was sent: plain text or an envelope's JSON. */
  readonly text: string;
  /** By the sender's clock, but never later than when it came. */
  readonly at: number;
  /** What the sender's clock said, where it was ahead: his messages stand by it. */
  readonly sentAt?: number;
  /** Only in groups. */
  readonly sender?: string;
  /** It came after the user had read on, and is unread whatever the read mark says. */
  readonly late?: true;
  /** When it came, if it had waited on a relay or a phone. */
  readonly cameAt?: number;
};

export type ChatGroup = {
  readonly id: string;
  readonly name: string;
  /** The creator comes first. */
  readonly members: readonly string[];
  /** Only the creator may rename the group. Nobody can take a member out. */
  readonly creator: string;
  readonly createdAt: number;
  /** When the creator gave it its name, by his clock; absent as long as only others told it. */
  readonly namedAt?: number;
  /** By member: when he joined, in seconds, as far as this phone knows. Members of long standing aren't listed. */
  readonly joinedAt?: Readonly<Record<string, number>>;
  /** When the creator last told who is in, as there wasn't room for all; by his clock. */
  readonly decidedAt?: number;
  readonly untold?: readonly Untold[];
};

/** What this phone still has to tell somebody about a group; times are in seconds. */
export type Untold = {
  /** The recipient; all members when absent. The user's own key stands for his other phones. */
  readonly to?: string;
  /** Who has joined. The user's own key stands for the messages that he wrote in the group. */
  readonly about?: string;
  /** When this phone heard of it. */
  readonly at: number;
  /** The recipient lacks the user's messages from this time on, and before the other one. */
  readonly since?: number;
  readonly until?: number;
  /** The name by which somebody knows the group who found no room in it. */
  readonly name?: string;
};

/** Never changed in place, and what a change doesn't touch stays the same object. */
export type ChatState = {
  /** Whose chat this is; null before a wallet was first opened. */
  readonly owner: string | null;
  /** In the order in which they were filed. */
  readonly convs: Readonly<Record<ConversationKey, readonly ChatMessage[]>>;
  /** By conversation: a stranger may call his group "constructor". */
  readonly groups: Readonly<Record<ConversationKey, ChatGroup>>;
  readonly pinned: readonly ConversationKey[];
  /** The newest message that was read, on whichever phone. */
  readonly readAt: Readonly<Record<ConversationKey, number>>;
  /** The newest message that was read on this phone. */
  readonly readHereAt: Readonly<Record<ConversationKey, number>>;
};

/** A conversation with its newest message from others, or its newest at all when all are the user's. */
export type ConversationActivity = {
  readonly key: ConversationKey;
  /** How many of its messages are unread. */
  readonly count: number;
  readonly actor: string;
  readonly text: string;
  readonly at: number;
};

export type ConversationRow = {
  readonly key: ConversationKey;
  /** When the last message was sent. */
  readonly last: number;
  readonly pinned: boolean;
};

export const groupKey = (groupId: string): ConversationKey => `g:${groupId}`;
export const isGroupKey = (key: ConversationKey): boolean => key.startsWith('g:');

/** A Nostr key as it is kept everywhere. */
export const isPubkey = (text: string): boolean => /^[0-9a-f]{64}$/.test(text);
