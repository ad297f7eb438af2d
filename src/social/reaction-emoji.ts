import { REACTION_EMOJI } from '../chat/envelope.ts';

/** The emoji for public reactions: the same as in chats. */
export const SOCIAL_REACTION_EMOJI = REACTION_EMOJI;

/**
 * Shows "+" as a thumb. Most Nostr apps send "+" as a like (NIP-25), but here it would look like a button.
 */
export const shownEmoji = (emoji: string): string => (emoji === '+' ? '👍' : emoji);
