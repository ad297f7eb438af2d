import { remember } from '../../../core/remember.ts';
import { type NoteToken, socialHashtagsAndLinks } from '../../note-tokens.ts';
import type { SocialNote } from '../../social-state.ts';

/** A block of a note's card: a paragraph or a picture. */
type NoteBlock =
  | { readonly kind: 'text'; readonly tokens: readonly NoteToken[] }
  | { readonly kind: 'image'; readonly url: string };

/** A note can contain a hundred pictures. Those after the first eight are shown as URLs. */
const MOST_PICTURES = 8;

export const noteBlocks = remember(({ text }: SocialNote): readonly NoteBlock[] => {
  const blocks: NoteBlock[] = [];
  let paragraph: NoteToken[] = [];
  let pictures = 0;
  const endParagraph = () => {
    const tokens = trimBlanks(paragraph);
    if (tokens.length > 0) blocks.push({ kind: 'text', tokens });
    paragraph = [];
  };
  for (const token of socialHashtagsAndLinks(text)) {
    if (token.kind === 'image' && pictures < MOST_PICTURES) {
      endParagraph();
      blocks.push({ kind: 'image', url: token.value });
      pictures += 1;
    } else {
      paragraph.push(token);
    }
  }
  endParagraph();
  return blocks;
});

/** Removes empty lines at both ends. Pictures leave some behind, and some people write hundreds. */
function trimBlanks(tokens: readonly NoteToken[]): NoteToken[] {
  return tokens
    .map(({ kind, value }, at) => {
      const start = at === 0 ? value.trimStart() : value;
      return { kind, value: at === tokens.length - 1 ? start.trimEnd() : start };
    })
    .filter(({ value }) => value !== '');
}
