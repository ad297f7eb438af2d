import { cutText } from '../../../core/format/cut-text.ts';
import { t } from '../../../i18n/translate.ts';
import type { ChatMessage } from '../../chat-state.ts';
import type { Quote } from '../../envelope.ts';
import { dateOf } from '../../filing.ts';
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
  /** The speaker is empty if the conversation doesn't hold the quoted message. */
  readonly quote?: { readonly speaker: string; readonly text: string } | undefined;
};

export type Speakers = Pick<Names, 'shortPub'> & {
  readonly ownKey: string | null;
  /** The other person in a direct chat; null in a group. */
  readonly peer: string | null;
};

/** `quoted` is the message that this one answers, if `findQuoted` has found it. */
export function describeMessage(
  message: ChatMessage,
  speakers: Speakers,
  quoted?: ChatMessage,
): BubbleTexts {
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
    quote: quoted
      ? { speaker: nameOf(authorOf(quoted, speakers), speakers), text: quotableTextOf(quoted) }
      : quote && { speaker: '', text: quote.x },
  };
}

/**
 * The message that an answer quotes. Anybody can put invented words into a quote, so only words that its
 * author has really written in this conversation are shown under his name.
 */
export function findQuoted(
  answer: ChatMessage,
  messages: readonly ChatMessage[],
  speakers: Speakers,
): ChatMessage | undefined {
  const { envelope } = contentOf(answer);
  const quote = envelope?.t === 'msg' && envelope.q;
  if (!quote) return;
  const { s: author, a: date, x: words } = quote;
  const found = messages.filter(
    (message) =>
      (dateOf(message) === date || message.at === date) &&
      authorOf(message, speakers) === author &&
      contentOf(message).envelope?.t !== 'react',
  );
  // Two of the author's phones may have sent messages in the same second.
  return found.find((message) => quotableTextOf(message) === words) ?? found[0];
}

/** False for a person who isn't in this chat of two. */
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
  x: quotableTextOf(message),
  // The date by the author's clock is the same on all phones.
  a: dateOf(message),
});

const quotableTextOf = (message: ChatMessage): string => cutText(shownTextOf(message), 160);
