import { remember } from '../../../core/remember.ts';
import { type NoteToken, socialHashtagsAndLinks } from '../../note-tokens.ts';
import type { SocialNote } from '../../social-state.ts';

/** A part of a note as it is drawn: a paragraph, or a picture. */
export type NoteBlock =
  | { readonly kind: 'text'; readonly tokens: readonly NoteToken[] }
  | { readonly kind: 'image'; readonly url: string };

/** A note can name a hundred pictures: the later ones stay addresses. */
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

/** Without the empty lines around it, which pictures make, and some people write by the hundred. */
function trimBlanks(tokens: readonly NoteToken[]): NoteToken[] {
  return tokens
    .map(({ kind, value }, at) => {
      const start = at === 0 ? value.trimStart() : value;
      return { kind, value: at === tokens.length - 1 ? start.trimEnd() : start };
    })
    .filter(({ value }) => value !== '');
}
