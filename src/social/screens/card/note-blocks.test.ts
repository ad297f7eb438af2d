/*
 * Checks how noteBlocks divides a text into paragraphs and pictures, which blanks it removes and
 * how many pictures it shows.
 */
import { expect, test } from 'vitest';
import type { SocialNote } from '../../social-state.ts';
import { noteBlocks } from './note-blocks.ts';

/**
 * Reduces blocks to plain arrays that are easy to compare. The cast is enough because noteBlocks
 * reads only the text.
 */
const draw = (text: string) =>
  noteBlocks({ text } as SocialNote).map((block) =>
    block.kind === 'image' ? ['picture', block.url] : block.tokens.map(({ value }) => value),
  );
const picture = 'https://a.example/b.png';

test.each([
  [
    'a picture separates two paragraphs',
    `Look #here\n${picture}\nand there`,
    [['Look ', '#here'], ['picture', picture], ['and there']],
  ],
  ['a text of empty lines has no blocks', '\n'.repeat(500), []],
  ['spaces and empty lines inside a paragraph are kept', 'a\n\n b', [['a\n\n b']]],
])('%s', (_, text, blocks) => {
  expect(draw(text)).toEqual(blocks);
});

test('only the first of a hundred pictures are shown, the others stay URLs', () => {
  // Of 85 pictures, 8 become blocks. The other 77 and the spaces between them form one paragraph,
  // which makes 9 blocks.
  const blocks = draw(`${picture} `.repeat(85));
  expect(blocks.filter(([kind]) => kind === 'picture')).toHaveLength(8);
  expect(blocks).toHaveLength(9);
});
