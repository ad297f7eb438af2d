// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { draftsToJson, hydrateDrafts } from '../../chat/drafts.ts';
import { ThemeProvider } from '../../ui/theme.tsx';
import { ComposerRow } from './ComposerRow.tsx';

afterEach(cleanup);

test('the text stays in the field until it is sent, and text typed meanwhile is kept', async () => {
  // Each call of onSend leaves its promise open and puts the resolver here, so the test decides
  // when and how a sending ends.
  const ends: ((isSent: boolean) => void)[] = [];
  const onSend = vi.fn(() => new Promise<boolean>((resolve) => void ends.push(resolve)));
  const open = () =>
    render(
      <ThemeProvider>
        <ComposerRow
          draftKey="square"
          placeholder="Say something"
          sendTitle="Post"
          onSend={onSend}
        />
      </ThemeProvider>,
    );
  open();
  const field = screen.getByRole<HTMLTextAreaElement>('textbox');
  const write = (value: string) => fireEvent.change(field, { target: { value } });
  const post = () => fireEvent.click(screen.getByRole('button', { name: 'Post' }));
  // Ends the newest open sending. The async act lets the promise callbacks and the new render
  // finish before the next check.
  const end = (isSent: boolean) => act(async () => ends.pop()?.(isSent));

  // Text of spaces only can't be sent.
  write('  ');
  post();
  expect(onSend).not.toHaveBeenCalled();
  write(' Hello ');
  post();
  // A press during sending must not send again; the list of calls at the end proves it.
  fireEvent.click(screen.getByRole('button', { name: 'Uploading...' }));
  await end(false);
  expect(field.value).toBe(' Hello ');
  post();
  await end(true);
  expect(field.value).toBe('');
  // The text has changed since the press, so success must not clear it.
  write('one');
  post();
  write('one and two');
  await end(true);
  expect(field.value).toBe('one and two');

  // Takes the draft through its saved form and a new mount.
  cleanup();
  hydrateDrafts(draftsToJson());
  open();
  const text = () => screen.getByRole<HTMLTextAreaElement>('textbox').value;
  expect(text()).toBe('one and two');

  // The user leaves the screen while the note is being sent, comes back and presses again.
  post();
  // The new mount must still show the sending as running, and its end must clear the field there.
  cleanup();
  open();
  fireEvent.click(screen.getByRole('button', { name: 'Uploading...' }));
  await end(true);
  expect(text()).toBe('');
  expect(onSend.mock.calls).toEqual([
    ['Hello', null],
    ['Hello', null],
    ['one', null],
    ['one and two', null],
  ]);
});
