/*
 * Tests the relay in two ways. The first tests talk to a running sandbox over websockets, one
 * socket per question, with events signed by a single key. The last test builds three relays
 * itself and feeds them frames through a fake socket, so it needs no network. The sandbox starts
 * once, and its relay keeps stored events from one test to the next.
 */
import { EventEmitter } from 'node:events';
import { finalizeEvent, generateSecretKey } from 'nostr-tools/pure';
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { WebSocket } from 'ws';
import { type Sandbox, startSandbox } from '../sandbox.ts';
import { createRelay, type Relay } from './relay.ts';
import { connectLocal } from './test-socket.ts';

const secret = generateSecretKey();
const nowSec = Math.floor(Date.now() / 1000);
const sign = (kind: number, created_at: number, content = '', tags: string[][] = []) =>
  finalizeEvent({ kind, created_at, content, tags }, secret);

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
});
afterAll(() => sandbox.close());

/** Sends a frame to a relay and returns its next answers. */
async function ask(frame: readonly unknown[], count = 1): Promise<unknown[][]> {
  const socket = connectLocal(sandbox.port)('wss://relay.dadu.localhost');
  const answers: unknown[][] = [];
  await new Promise<void>((resolve) => {
    socket.addEventListener('open', () => socket.send(JSON.stringify(frame)));
    socket.addEventListener('message', ({ data }) => {
      // `push` returns the new length, so the promise resolves at exactly `count` answers. With
      // fewer answers it stays pending until the test times out.
      if (answers.push(JSON.parse(String(data))) === count) resolve();
    });
  });
  socket.close();
  return answers;
}

test.each([
  ['a changed text', { ...sign(1, nowSec), content: 'x' }, 'invalid: bad event'],
  [
    'a date far in the future',
    sign(1, nowSec + 1000),
    'invalid: created_at is too far in the future',
  ],
  ['an event of more than 64 KB', sign(1, nowSec, 'x'.repeat(65_536)), 'invalid: event too large'],
  ['a frame without an event', 5, 'invalid: bad event'],
])('refuses %s', async (_, event, reason) => {
  expect((await ask(['EVENT', event]))[0]?.slice(2)).toEqual([false, reason]);
});

test('a relay keeps only the newest replaceable event, and returns at most 500 events, newest first', async () => {
  const data = [['d', 'a']];
  // Version 3 replaces version 2, and version 1 is refused as older, so 3 must remain.
  for (const at of [2, 3, 1]) await ask(['EVENT', sign(30_078, at, `${at}`, data)]);
  const [found] = await ask(['REQ', 's', { kinds: [30_078], '#d': ['a'] }], 2);
  expect(found?.[2]).toMatchObject({ content: '3' });

  const [relay] = sandbox.services.chat.relays;
  const event = sign(7, 0);
  // These events go straight into the store, past the signature check. Of the dates 0 to 509,
  // `until` cuts off 509 and the limit of 500 leaves 508 down to 9. The EOSE frame makes it 501
  // answers.
  for (let at = 0; at < 510; at += 1) relay?.store.add({ ...event, id: `${at}`, created_at: at });
  const answers = await ask(['REQ', 's', { kinds: [7], until: 508 }], 501);
  const dates = answers
    .slice(0, -1)
    .map(([, , event]) => (event as { created_at: number }).created_at);
  expect(dates).toEqual(Array.from({ length: 500 }, (_, at) => 508 - at));
  expect(answers.at(-1)).toEqual(['EOSE', 's']);
});

test('each relay has its own fault: one limits rates, one loses accepted events, one forgets stored ones', () => {
  const relays = ['a', 'b', 'c'].map((name) => createRelay(`wss://${name}.example`));
  const [limited, lossy, forgetful] = relays as [Relay, Relay, Relay];
  limited.limitRates({ events: 1, requests: 2 });
  lossy.judge(() => 'lose');
  const frames = [
    ...[1, 2].map((at) => ['EVENT', sign(1, nowSec - at)]),
    ...[1, 2, 3].map((at) => ['REQ', `${at}`, { kinds: [1] }]),
  ];
  const answersOf = (relay: Relay): string => {
    const answers: string[] = [];
    const send = (text: string) => {
      const [type, , isTaken] = JSON.parse(text);
      answers.push(type === 'OK' ? `${isTaken}` : type);
    };
    // The relay handles a frame synchronously, so the answers are complete as soon as the loop
    // ends.
    const socket = Object.assign(new EventEmitter(), { send });
    relay.connect(socket as unknown as WebSocket);
    for (const frame of frames) socket.emit('message', JSON.stringify(frame));
    return answers.join(' ');
  };
  // The first relay refuses the second event and the third request. The second accepts both events
  // but finds nothing later. The third has no fault yet and returns both events each time.
  expect(relays.map(answersOf)).toEqual([
    'true false EVENT EOSE EVENT EOSE CLOSED',
    'true true EOSE EOSE EOSE',
    'true true EVENT EVENT EOSE EVENT EVENT EOSE EVENT EVENT EOSE',
  ]);
  forgetful.store.forget(({ created_at }) => created_at === nowSec - 1);
  expect(forgetful.store.all()).toHaveLength(1);
});
