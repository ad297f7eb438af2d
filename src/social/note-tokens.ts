import { HANDLE_MENTION } from '../core/nostr/mention.ts';
import { TAG_WORD } from '../core/nostr/public-event.ts';

/** A part of a note's text. The values of all tokens together are the whole text. */
export type NoteToken = {
  readonly kind: 'text' | 'tag' | 'mention' | 'link' | 'image';
  readonly value: string;
};

/** Matches hashtags, keys, URLs and handles. If two match at the same place, the first alternative wins. */
const TOKEN = new RegExp(
  `#${TAG_WORD}|@npub1[qpzry9x8gf2tvdw0s3jn54khce6mua7l]{20,120}|nostr:(?:npub|nprofile)1[qpzry9x8gf2tvdw0s3jn54khce6mua7l]+|https://\\S+|${HANDLE_MENTION}`,
  'gu',
);

/** Splits a note's text into plain text, pictures, and parts that can be pressed. */
export function socialHashtagsAndLinks(text: string | null | undefined): NoteToken[] {
  const tokens: NoteToken[] = [];
  let end = 0;
  for (const match of (text ?? '').matchAll(TOKEN)) {
    const { index, input } = match;
    const value = match[0].startsWith('https://') ? withoutEnd(match[0]) : match[0];
    if (index > end) tokens.push({ kind: 'text', value: input.slice(end, index) });
    tokens.push({ kind: kindOf(value, input[index - 1] ?? ' '), value });
    end = index + value.length;
  }
  if (text && end < text.length) tokens.push({ kind: 'text', value: text.slice(end) });
  return tokens;
}

/**
 * Removes punctuation that belongs to the sentence around a URL: full stops, quotes and unmatched brackets.
 */
function withoutEnd(address: string): string {
  let end = address.length;
  while (end > 0) {
    const last = address[end - 1] ?? '';
    const opening = BRACKETS[last];
    const inside = address.slice(0, end);
    const isStray = opening && inside.split(opening).length < inside.split(last).length;
    if (!isStray && !/[.,;:!?'"\u2026\u2019\u201d\u00bb\u3002\uff0c]/.test(last)) break;
    end -= 1;
  }
  return address.slice(0, end);
}

const BRACKETS: Readonly<Record<string, string>> = { ')': '(', ']': '[', '}': '{', '>': '<' };

function kindOf(value: string, charBefore: string): NoteToken['kind'] {
  if (value.startsWith('#')) return 'tag';
  // Only the scheme is left, as of "https://?", so there is nothing to open.
  if (value === 'https://') return 'text';
  if (value.startsWith('https://')) {
    const [path = ''] = value.split('?');
    return /\.(jpe?g|png|webp|gif)$/i.test(path) ? 'image' : 'link';
  }
  const isKey = /^(@npub1[qpzry9x8gf2tvdw0s3jn54khce6mua7l]{20}|nostr:)/.test(value);
  // A handle in the middle of a word is part of an e-mail address.
  return isKey || /\s/.test(charBefore) ? 'mention' : 'text';
}
