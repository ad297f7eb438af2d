// @vitest-environment happy-dom
import { act, cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { reportAppState } from '../../platform/app-state.ts';
import { ThemeProvider } from '../../ui/theme.tsx';
import { setChatOwner } from '../chat-store.ts';
import { unreadCountOf } from '../conversations.ts';
import { appendIncoming } from '../incoming.ts';
import { testKey, testWrap } from '../test-messages.ts';
import { ChatScreen } from './ChatScreen.tsx';

const ann = testKey(2);

afterEach(cleanup);

test('what comes into the open conversation is read once the app is in sight', async () => {
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('no network')));
  setChatOwner(testKey(1));
  render(
    <ThemeProvider>
      <ChatScreen sessionToken="open" initialWith={ann} onPush={() => {}} />
    </ThemeProvider>,
  );
  act(() => reportAppState('background'));
  act(() => void appendIncoming([testWrap(ann, 'Are you there')]));
  await screen.findByText('Are you there');
  // For screen readers.
  screen.getByText(/^npub1qqqqq….{4}: Are you there$/);
  expect(unreadCountOf(ann)).toBe(1);
  act(() => reportAppState('active'));
  expect(unreadCountOf(ann)).toBe(0);
});
