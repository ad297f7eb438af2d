// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { draftsToJson, hydrateDrafts } from '../../../chat/drafts.ts';
import { ThemeProvider } from '../../../ui/theme.tsx';
import { ingestSocialEvents } from '../../ingest.ts';
import { event } from '../../test-events.ts';
import { ThreadView } from './ThreadView.tsx';

afterEach(cleanup);

// The typed text and the id of the answered note are both in the draft, so both have to survive
// the trip through JSON.
test('a half-written answer still knows whom it answers, also after a restart', () => {
  const root = event(1, { content: 'Hello' });
  const reply = event(1, { content: 'Hi', tags: [['e', root.id, '', 'root']] });
  ingestSocialEvents([root, reply], 'square');
  const open = () =>
    render(
      <ThemeProvider>
        <ThreadView rootId={root.id} onOpen={() => {}} onClose={() => {}} />
      </ThemeProvider>,
    );
  open();
  // Several buttons may have this name, so the first one in document order is used.
  const [first] = screen.getAllByRole('button', { name: 'Reply' });
  if (first) fireEvent.click(first);
  fireEvent.change(screen.getByRole('textbox'), { target: { value: 'I think' } });
  // Unmounting drops all component state. What the second `open` shows can come only from the
  // stores and the restored drafts.
  cleanup();
  hydrateDrafts(draftsToJson());
  open();
  expect(screen.getByRole<HTMLTextAreaElement>('textbox').value).toBe('I think');
  // A tap on the chip takes back the choice of the answered note.
  fireEvent.click(screen.getByText(/^Replying to/));
  expect(screen.queryByText(/^Replying to/)).toBeNull();
});
