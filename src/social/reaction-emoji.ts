import { REACTION_EMOJI } from '../chat/envelope.ts';

/** What one can react with in public: the same as in a chat. */
export const SOCIAL_REACTION_EMOJI = REACTION_EMOJI;

/** Most programs write "+" for a mere like (NIP-25). Under a note it would look like a button. */
export const shownEmoji = (emoji: string): string => (emoji === '+' ? '👍' : emoji);
