// @vitest-environment happy-dom
import { cleanup, render } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { lightTokens } from '../tokens.ts';
import { ChevronRight, Plus, RedPacket, Warning } from './icons.tsx';

// The helper below searches the whole document, so icons left from an earlier case would be read
// first.
afterEach(cleanup);

const attributes = (selector: string, name: string) =>
  [...document.querySelectorAll(selector)].map((element) => element.getAttribute(name));

// A ChevronRight of size 12 has 3 units, which are 3 * 12 / 24 = 1.5 pixels. Plus has a fixed
// width of 1.5 units and thins out to 0.75 pixels.
test.each([
  [ChevronRight, 24, 2],
  [ChevronRight, 12, 1.5],
  [Plus, 12, 0.75],
])('icons of every size have the right line width on the screen', (Icon, size, width) => {
  render(<Icon size={size} />);
  expect((Number(attributes('svg', 'stroke-width')[0]) * size) / 24).toBe(width);
});

test('a given colour doesn’t change the exclamation mark and the seal', () => {
  render(
    <>
      <Warning color="#123456" />
      <RedPacket color="#123456" />
      <RedPacket seal="#abcdef" />
    </>,
  );
  expect(attributes('svg', 'color')).toEqual(['#123456', '#123456', lightTokens.goldText]);
  // The selector matches only paths with a literal hex stroke, which leaves out those that inherit
  // currentColor or have none.
  expect(attributes('path[stroke^="#"]', 'stroke')).toEqual([lightTokens.panel3]);
  expect(attributes('circle', 'fill')).toEqual([lightTokens.gold, '#abcdef']);
});
