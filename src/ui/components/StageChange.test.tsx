// @vitest-environment happy-dom
import { cleanup, render, screen } from '@testing-library/react';
import { TextInput } from 'react-native';
import { afterEach, expect, test } from 'vitest';
import { showMotion } from '../test-motion.ts';
import { StageChange } from './StageChange.tsx';

// Testing Library cleans up by itself only where afterEach is a global, so it is registered here.
afterEach(cleanup);

test('the animation is slower when going deeper, and the content stays mounted while its key is the same', () => {
  showMotion();
  // Collects the duration of each started animation, in order. The replaced animate method
  // finishes at once, so the test needn't wait for real time.
  const durations: number[] = [];
  Object.assign(HTMLElement.prototype, {
    animate(_: unknown, { duration }: { duration: number }) {
      durations.push(duration);
      return { finished: Promise.resolve(), cancel() {} };
    },
  });
  const show = (changeKey: string, depth: number) => (
    <StageChange changeKey={changeKey} depth={depth}>
      <TextInput accessibilityLabel="Note" />
    </StageChange>
  );
  const { rerender } = render(show('tab:wallet', 0));
  // The element's identity shows whether the content was mounted anew: a changed key must give
  // another text box, an equal key the same one.
  const first = screen.getByRole('textbox');
  rerender(show('tab:wallet', 0));
  expect(screen.getByRole('textbox')).toBe(first);
  rerender(show('tab:chat', 0));
  expect(screen.getByRole('textbox')).not.toBe(first);
  rerender(show('1:coin', 1));
  rerender(show('1:send', 1));
  rerender(show('tab:chat', 0));
  // Mounting at depth 0 counts as going deeper, because the last depth starts at -1: 260. The
  // repeated key adds nothing. Then come 200 for an equal depth, 260 for 0 to 1, 200 for 1 to 1
  // and 200 for going back to 0.
  expect(durations).toEqual([260, 200, 260, 200, 200]);

  const showInner = (changeKey: string) => (
    <StageChange changeKey="tab:chat">
      <StageChange changeKey={changeKey} />
    </StageChange>
  );
  // Empties the same array, because the replaced animate method keeps pushing to it.
  durations.length = 0;
  const { rerender: rerenderInner } = render(showInner('list'));
  // Only the outer stage animates on mounting. The inner one skips its first content, but not the
  // later change to another key.
  expect(durations).toHaveLength(1);
  rerenderInner(showInner('thread'));
  expect(durations).toHaveLength(2);
});
