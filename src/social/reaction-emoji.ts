import { REACTION_EMOJI } from '../chat/envelope.ts';

/** What one can react with in public: the same as in a chat. */
export const SOCIAL_REACTION_EMOJI = REACTION_EMOJI;
