// @vitest-environment happy-dom
import { act, cleanup, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { loadDiag } from '../../core/diagnostics.ts';
import { Contained } from './Contained.tsx';

afterEach(cleanup);

const Row = ({ text }: { readonly text: string }) => {
  // The message repeats the text, so the check of the log can show that the text stays out of it.
  if (text === 'secret') throw new Error(`no ${text}`);
  return <Text>{text}</Text>;
};

test('a short line replaces content that can’t be drawn, until the content changes', async () => {
  // React reports caught drawing errors through `console.error`, which would clutter the test
  // output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // With the text as key, React would mount a new boundary, and the reset by `of` would go
  // untested.
  const list = (second: string) =>
    ['first', second].map((text, at) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the row stays, and its content changes
      <Contained key={at} name="row" of={text}>
        <Row text={text} />
      </Contained>
    ));
  const { rerender } = render(list('secret'));
  expect(screen.getByText('first')).toBeTruthy();
  expect(screen.getByText("Can't be shown")).toBeTruthy();
  const marks = (await loadDiag()).map(({ msg }) => msg);
  // Exactly one mark: the row that could be drawn adds none.
  expect(marks).toEqual([expect.stringMatching(/^draw:row Error @ at Row/)]);

  await act(async () => rerender(list('second')));
  expect(screen.getByText('second')).toBeTruthy();
});
