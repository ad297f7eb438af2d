/*
 * Runs whole windows between simulated phones whose nodes share one `weather`, which the tests
 * change to lose packets or fill queues. `openWindow` pairs a phone, starts its window and records
 * what arrives, the latest counts and the turns. The tests then move the fake clock with `pass`
 * and look at those records. Order matters: a change of weather affects the packets of the seconds
 * that pass after it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createTestNodes } from '../../../sandbox/lora/test-nodes.ts';
import { type LoraCounts, runLoraWindow } from './lora-window.ts';
import { pairWithNode } from './pairing.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const textOf = (name: string, length: number) => name.padEnd(length, '.|');

type Phone = ReturnType<typeof createTestNodes>['phones'][number];
type Offers = { readonly payments?: readonly string[]; readonly chats?: readonly string[] };

/** Opens a window of ten minutes and records everything that it receives. */
async function openWindow({ radio }: Phone, { payments = [], chats = [] }: Offers = {}) {
  const pairing = await pairWithNode('', 77, radio);
  // Besides stopping a failed test early, this narrows the pairing to the case that has the link
  // and the channel.
  if (pairing.status !== 'ok') throw new Error(pairing.status);
  const window = {
    received: [] as string[],
    counts: {} as Partial<LoraCounts>,
    turns: [] as number[],
    isOpen: true,
  };
  // The promise is handed back without waiting, because the window runs on while the test moves
  // the clock.
  const end = runLoraWindow({
    ...pairing,
    plan(_, turn) {
      window.turns.push(turn);
      return payments;
    },
    chatPlan: () => chats,
    chatBeacon: () => 'ping',
    intake(texts) {
      window.received.push(...texts);
      const chat = texts.filter((text) => text.startsWith('chat')).length;
      // Whatever doesn't begin with "chat" counts as added here, even a ping, so the tests look at
      // `received` for those.
      return { added: texts.length - chat, chat, pings: 0 };
    },
    // The time left doesn't shrink with the clock. A window stays open until a test clears
    // `isOpen` or ends the connection.
    leftMs: () => (window.isOpen ? 600_000 : 0),
    onCounts(counts) {
      window.counts = counts;
    },
  });
  return { window, end };
}

const SECOND = 1000;
/**
 * The async variant lets promises settle between timers. Without that, the window would hang at
 * its first `await`.
 */
const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * SECOND);

test('payments and messages of two phones arrive whole, and lost packets are repeated after a minute', async () => {
  const { phones, weather } = createTestNodes(2);
  const [first, second] = phones as [Phone, Phone];
  Object.assign(weather, { lost: 1, repeated: 1 });
  const payments = [textOf('payment', 1000)];
  const chats = [textOf('chat', 300)];
  // The text "é" can't go by radio. It must not block the others.
  const a = await openWindow(first, { payments: ['é', ...payments], chats });
  const b = await openWindow(second, { payments: [textOf('other', 500)] });
  await pass(45);
  // Every packet is lost so far, yet the texts count as sent: the node's acceptance decides, not
  // the arrival.
  expect(a.window.counts).toMatchObject({ sentPayments: 1, sentChat: 1, stalled: false });
  expect(b.window.received).toEqual([]);
  weather.lost = 0;
  await pass(100);
  expect(new Set(a.window.received)).toEqual(new Set([textOf('other', 500), 'ping']));
  // Payments and messages that are sent repeatedly count once.
  expect(a.window.counts).toMatchObject({ sentPayments: 1, sentChat: 1 });
  // Sets are compared because repeats may deliver a text more than once.
  expect(new Set(b.window.received)).toEqual(new Set([...payments, ...chats, 'ping']));
});

// This works because the window reuses a text's packets with their stream id. With a new id for
// each try, the two halves would never meet.
test('a message can be joined from packets of two tries', async () => {
  const { phones, weather } = createTestNodes(2);
  const [first, second] = phones as [Phone, Phone];
  const chats = [textOf('chat', 1000)];
  const b = await openWindow(second);
  const a = await openWindow(first, { chats });
  weather.lost = 1;
  await pass(10);
  weather.lost = 0;
  await pass(50);
  expect(b.window.received).not.toContain(chats[0]);
  // The second try is only half done, but the first one delivered the other half.
  await pass(42);
  expect(b.window.received).toContain(chats[0]);
  await pass(400);
  // The sender counts a message at its first try, and the receiver counts a text when it first
  // hears it, so later tries change neither number.
  expect([a.window.counts.sentChat, b.window.counts.chat]).toEqual([1, 1]);
});

test('the window waits while the node’s queue is full, and then continues', async () => {
  const { phones, weather } = createTestNodes(2);
  const [first, second] = phones as [Phone, Phone];
  Object.assign(weather, { lost: 0, isBusy: true });
  const payments = [textOf('payment', 1400), textOf('next', 1400)];
  const a = await openWindow(first, { payments });
  const b = await openWindow(second);
  // A stall is reported after 30 seconds without room. At 38 seconds the sender is still waiting
  // for the second payment; at 48 it has given up.
  await pass(38);
  expect(a.window.counts).toMatchObject({ sentPayments: 1, stalled: false });
  await pass(10);
  expect(a.window.counts).toMatchObject({ sentPayments: 1, stalled: true });
  weather.isBusy = false;
  // After a stall the window rests until its minute is over and then sends its plan from the
  // start.
  await pass(200);
  expect(new Set(b.window.received)).toEqual(new Set([...payments, 'ping']));
});

test('a message is repeated only while the node’s queue has room', async () => {
  const { phones, weather } = createTestNodes(1);
  // 2000 / 105 rounds up to 20 packets, the most that one text may have.
  const { window } = await openWindow(phones[0] as Phone, { chats: [textOf('chat', 2000)] });
  await pass(60);
  weather.isBusy = true;
  // The second try fills the node's queue. If it waited for room, the window would report a stall.
  await pass(140);
  expect(window.counts).toMatchObject({ sentChat: 1, stalled: false });
});

test.each([
  [
    'the user',
    ({ window }: Awaited<ReturnType<typeof openWindow>>) => {
      // `leftMs` returns 0 from now on, and the sender checks it before each packet.
      window.isOpen = false;
    },
  ],
  ['the connection', (_: unknown, { radio }: Phone) => radio.endSession()],
])('%s ends the window in the middle of a text', async (_, close) => {
  const { phones, weather } = createTestNodes(2);
  const [first, second] = phones as [Phone, Phone];
  weather.lost = 0;
  const b = await openWindow(second);
  const a = await openWindow(first, { payments: [textOf('payment', 1000)] });
  await pass(10);
  await close(a, first);
  await pass(5);
  // Waiting here also proves that the window ends normally in both cases: a lost connection must
  // not reject the promise.
  await a.end;
  // The long wait shows that the rest of the text isn't sent later.
  await pass(300);
  expect(b.window.received).not.toContain(textOf('payment', 1000));
});

test('the next window continues with the texts that had no turn in the last one', async () => {
  const [phone] = createTestNodes(1).phones as [Phone];
  const first = await openWindow(phone);
  await pass(100);
  first.window.isOpen = false;
  // A resting window waits at most 5 seconds at a time before it checks whether it is still open,
  // so 10 are enough to end it.
  await pass(10);
  const second = await openWindow(phone);
  await pass(1);
  // Earlier tests have advanced the shared turn counter, so the start is read from the first
  // window. If that one had turns 7 and 8, the second must begin with 2 + 7 = 9.
  expect(second.window.turns[0]).toBe(first.window.turns.length + (first.window.turns[0] ?? 0));
});
