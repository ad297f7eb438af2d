// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { isNip05Loaded } from '../../core/nostr/nip05.ts';
import { reportAppState } from '../../platform/app-state.ts';
import { ThemeProvider } from '../../ui/theme.tsx';
import { setChatOwner } from '../chat-store.ts';
import { unreadCountOf } from '../conversations.ts';
import { appendIncoming } from '../incoming.ts';
import { testKey, testWrap } from '../test-messages.ts';
import { ChatScreen } from './ChatScreen.tsx';

const ann = testKey(2);

// The test functions are imported, not global, so the rendered screens have to be unmounted
// explicitly. Otherwise queries would also find elements of earlier tests.
afterEach(cleanup);

test('a message in the open conversation counts as read once the app is in the foreground', async () => {
  // No lookup can reach the network, so the person appears under the npub.
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('no network')));
  setChatOwner(testKey(1));
  render(
    <ThemeProvider>
      <ChatScreen sessionToken="open" initialWith={ann} onPush={() => {}} />
    </ThemeProvider>,
  );
  // The app goes to the background before the message comes. The message is thus displayed in the
  // open conversation but still counts as unread.
  act(() => reportAppState('background'));
  act(() => void appendIncoming([testWrap(ann, 'Are you there')]));
  await screen.findByText('Are you there');
  // The text that screen readers read out.
  screen.getByText(/^npub1qqqqq….{4}: Are you there$/);
  screen.getByRole('heading', { name: /^npub1qqqqq/ });
  expect(unreadCountOf(ann)).toBe(1);
  // Nothing is opened or tapped here: the return to the foreground alone must mark the message as
  // read.
  act(() => reportAppState('active'));
  expect(unreadCountOf(ann)).toBe(0);
});

test('a slow handle lookup does not close the conversation that the user has opened meanwhile', async () => {
  // The stub hands its resolve function to this variable, so the test decides when the lookup is
  // answered.
  let answer = (_: Response) => {};
  vi.stubGlobal('fetch', () => new Promise<Response>((resolve) => (answer = resolve)));
  setChatOwner(testKey(1));
  appendIncoming([testWrap(ann, 'Lunch at noon')]);
  render(
    <ThemeProvider>
      <ChatScreen sessionToken="open" onPush={() => {}} />
    </ThemeProvider>,
  );
  fireEvent.change(screen.getByPlaceholderText('npub or public key'), { target: { value: 'bob' } });
  // This starts the lookup of "bob", which stays pending while the next click opens the
  // conversation with ann.
  fireEvent.click(screen.getByRole('button', { name: 'Start a conversation' }));
  fireEvent.click(screen.getByRole('button', { name: /Lunch at noon/ }));
  // Only now does the lookup find a key. The screen's openFromList must keep the conversation that
  // is already open instead of switching to bob.
  await act(async () => answer(Response.json({ names: { bob: testKey(3) } })));
  await vi.waitFor(() => expect(isNip05Loaded()).toBe(true));
  // An empty async act lets React finish updates that are still pending, so that a late switch
  // would show before the check.
  await act(async () => {});
  // The query throws if nothing matches, so it is the assertion.
  screen.getByRole('button', { name: /: Lunch at noon/ });
});

test('the first incoming message does not clear the invite code that the user is typing', () => {
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('no network')));
  // The tests above use the same owner and receive messages from ann. Going through null lets this
  // one start with an empty list, so that the message below is really the first.
  setChatOwner(null);
  setChatOwner(testKey(1));
  render(
    <ThemeProvider>
      <ChatScreen sessionToken="open" onPush={() => {}} />
    </ThemeProvider>,
  );
  fireEvent.click(screen.getByRole('button', { name: 'Join a group' }));
  const code = screen.getByPlaceholderText<HTMLInputElement>('Paste an invite code');
  fireEvent.change(code, { target: { value: 'tjoin1' } });
  act(() => void appendIncoming([testWrap(ann, 'Hello')]));
  screen.getByRole('button', { name: /Hello/ });
  // The same DOM element must still be there. If the list's layout changed so that React mounted
  // the field anew, the typed text would be lost.
  expect(screen.getByPlaceholderText('Paste an invite code')).toBe(code);
});
