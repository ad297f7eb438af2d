/*
 * Checks who is greeted when a conversation is opened, with the sending function mocked so that
 * only its calls are counted.
 */
import { expect, test, vi } from 'vitest';
import { getChatState, replaceChat } from '../chat-store.ts';
import { greet } from '../media/run-transfers.ts';
import { testKey, testMessage } from '../test-messages.ts';
import { greetPeers } from './greet-peers.ts';

vi.mock('../media/run-transfers.ts', () => ({ greet: vi.fn() }));

const bob = testKey(1);
/**
 * An envelope from the peer shows that the peer uses this app; plain text doesn't.
 */
const envelope = '{"dadu":1,"t":"msg","x":"Hi"}';

test.each([
  ['a stranger', [testMessage(envelope)], false],
  ['a friend with another app', [testMessage('Hi'), testMessage('Ho', { mine: true })], false],
  ['a friend', [testMessage(envelope), testMessage('Ho', { mine: true })], true],
])('only a friend who uses this app is told of an opened conversation: %s', (_, list, hears) => {
  // The mock is shared by all cases, so earlier calls must be forgotten.
  vi.mocked(greet).mockClear();
  replaceChat({ ...getChatState(), convs: { [bob]: list } });
  greetPeers(bob);
  expect(greet).toHaveBeenCalledTimes(hears ? 1 : 0);
});
