/*
 * Decides whether an event concerns the owner and builds the notification for it. The kind selects
 * the rule: notes and follow lists must name him in a "p" tag, reactions and reposts must point at
 * a note that `isOwnNote` accepts, and zaps must be paid to him. What passes goes through
 * `notice`, which sets the fields that a kind doesn't use to null.
 */
import { cutText } from '../core/format/cut-text.ts';
import { isHexId, type NostrEvent } from '../core/nostr/events.ts';
import {
  FOLLOWS_KIND,
  firstETag,
  idsOf,
  NOTE_KIND,
  parseReaction,
  parseZap,
  REACTION_KIND,
  REPOST_KIND,
  ZAP_KIND,
} from './parse-social.ts';
import type { SocialNotification } from './social-state.ts';

const EXCERPT_LENGTH = 120;

/** The notification that an event causes for the owner, or null if it doesn't concern him. */
export function notificationOf(
  event: NostrEvent,
  owner: string,
  isOwnNote: (id: string) => boolean,
): SocialNotification | null {
  if (event.pubkey === owner) return null;
  const addressesOwner = idsOf(event, 'p').includes(owner);

  switch (event.kind) {
    case NOTE_KIND: {
      if (!addressesOwner) return null;
      // The marker is the fourth item of a tag. If no tag is marked "reply", or the marked id is
      // invalid, the first valid "e" id counts. Without one, the note is a mention.
      const answered = event.tags.find(([, , , marker]) => marker === 'reply')?.[1];
      const target = isHexId(answered) ? answered : firstETag(event);
      const excerpt = cutText(event.content, EXCERPT_LENGTH);
      return notice(event, { kind: target ? 'reply' : 'mention', target, excerpt });
    }
    case REACTION_KIND: {
      const { target, emoji } = parseReaction(event) ?? {};
      if (!target || !emoji || !isOwnNote(target)) return null;
      return notice(event, { kind: 'reaction', target, emoji });
    }
    case REPOST_KIND: {
      const target = firstETag(event);
      return target && isOwnNote(target) ? notice(event, { kind: 'repost', target }) : null;
    }
    case ZAP_KIND: {
      const zap = parseZap(event);
      // The server signs the receipt, so the check of `pubkey` above doesn't catch the owner's own
      // zaps. A zap without a note passes, because it is for his profile.
      if (
        zap?.recipient !== owner ||
        zap.sender === owner ||
        (zap.target && !isOwnNote(zap.target))
      )
        return null;
      const { sender: actor, target, msat, server } = zap;
      return notice(event, { kind: 'zap', actor, target, msat, server });
    }
    case FOLLOWS_KIND:
      return addressesOwner ? notice(event, { kind: 'follow' }) : null;
    default:
      return null;
  }
}

/**
 * `rest` comes last so that a zap can replace `actor`, which would otherwise be the server's key.
 */
const notice = (
  { id, pubkey, created_at }: NostrEvent,
  rest: Pick<SocialNotification, 'kind'> & Partial<SocialNotification>,
): SocialNotification => ({
  id,
  actor: pubkey,
  at: created_at,
  target: null,
  emoji: null,
  excerpt: null,
  msat: null,
  server: null,
  ...rest,
});
