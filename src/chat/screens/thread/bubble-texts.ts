import { cutText } from '../../../core/format/cut-text.ts';
import { t } from '../../../i18n/translate.ts';
import type { ChatMessage } from '../../chat-state.ts';
import type { Quote } from '../../envelope.ts';
import type { Names } from '../../names.ts';
import { contentOf } from '../../read-envelope.ts';
import { timeLabel } from '../../time-label.ts';
import { shownTextOf } from '../content-text.ts';

type BubbleTexts = {
  readonly kind: 'bubble' | 'note';
  readonly text: string;
  readonly time: string;
  /** Empty for a notice that names no person. */
  readonly speaker: string;
  readonly quote?: { readonly speaker: string; readonly text: string } | undefined;
};

export type Speakers = Pick<Names, 'shortPub'> & {
  readonly ownKey: string | null;
  /** The other person in a direct chat; null in a group. */
  readonly peer: string | null;
};

export function describeMessage(message: ChatMessage, speakers: Speakers): BubbleTexts {
  const { envelope } = contentOf(message);
  const time = timeLabel(message.at);
  const text = shownTextOf(message);
  const author = authorOf(message, speakers);
  if (envelope?.t === 'joined') {
    const person = envelope.pk && isPresent(envelope.pk, speakers) ? envelope.pk : author;
    return { kind: 'note', speaker: nameOf(person, speakers), text, time };
  }
  if (envelope?.t === 'claimed') return { kind: 'note', speaker: '', text, time };
  const quote = envelope?.t === 'msg' ? envelope.q : undefined;
  return {
    kind: 'bubble',
    text,
    time,
    speaker: nameOf(author, speakers),
    quote:
      quote && isPresent(quote.s, speakers)
        ? { speaker: nameOf(quote.s, speakers), text: quote.x }
        : undefined,
  };
}

/**
 * False for a person who can't have written in this chat of two. A stranger could otherwise show invented
 * words under the name of a friend.
 */
const isPresent = (key: string, { ownKey, peer }: Speakers): boolean =>
  peer === null || key === peer || key === ownKey;

export const nameOf = (key: string, { shortPub, ownKey }: Speakers): string =>
  key === ownKey ? t('You') : shortPub(key);

const authorOf = ({ mine, sender }: ChatMessage, { ownKey, peer }: Speakers): string =>
  (mine ? ownKey : (sender ?? peer)) ?? '';

/** One text for each emoji with its count, such as "👍 3", in the order in which the emojis first came. */
export function reactionChips(reactions: ReadonlyMap<string, string> | undefined): string[] {
  const counts = new Map<string, number>();
  for (const emoji of reactions?.values() ?? []) counts.set(emoji, (counts.get(emoji) ?? 0) + 1);
  return [...counts].map(([emoji, count]) => (count > 1 ? `${emoji} ${count}` : emoji));
}

/** The quote that an answer to this message carries. */
export const quoteOf = (message: ChatMessage, speakers: Speakers): Quote => ({
  s: authorOf(message, speakers),
  x: cutText(shownTextOf(message), 160),
  a: message.at,
});
