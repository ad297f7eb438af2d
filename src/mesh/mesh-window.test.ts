/*
 * Lets simulated phones meet in mesh windows, over one sandbox that all tests share. Before each
 * test, two fresh phones with their own stores are paired with radios on two hosts. The first two
 * tests use the sandbox's radio, while the last two replace functions of the radio interface to
 * play a slow or a silent partner. The clock stands still unless a test moves it with `waitUntil`
 * or `hurry`.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { nearbyOf } from '../../sandbox/air/test-nearby.ts';
import { type Sandbox, startSandbox } from '../../sandbox/sandbox.ts';
import { encodePacket } from '../outbox/hand-off/packet.ts';
import { buildBatch } from '../outbox/nearby/batch.ts';
import type { DaduNearby } from '../platform/nearby/nearby.ts';
import { NearbyError } from '../platform/nearby/nearby-error.ts';
import { hurry, passTime, stopTime } from '../wallet/test-time.ts';
import { packet, startPhone, type TestPhone, wrap } from './test-phone.ts';

const LOST = 'The nearby connection dropped. Nothing was delivered.';

let sandbox: Sandbox;
let phones: { readonly app: TestPhone; readonly nearby: DaduNearby }[];

beforeAll(async () => {
  stopTime();
  sandbox = await startSandbox();
});
afterAll(async () => {
  // Real timers come back first, so that closing the sandbox can't wait on a clock that nobody
  // moves any more.
  vi.useRealTimers();
  await sandbox.close();
});
beforeEach(async () => {
  phones = [];
  for (const host of ['one.localhost', 'two.localhost']) {
    // The phones start one after another: `startPhone` resets the module registry, and overlapping
    // starts could end up sharing stores.
    phones.push({ app: await startPhone(), nearby: nearbyOf(sandbox.port, host) });
  }
});
afterEach(() => Promise.all(phones.map(({ nearby }) => nearby.endSession())));

/**
 * Runs the clock ten times as fast. A faster clock would find silence between two frames, and that ends an
 * exchange.
 */
async function waitUntil(isDone: () => boolean): Promise<void> {
  while (!isDone()) {
    const next = performance.now() + 2;
    // Yields to the event loop until 2 ms of real time have passed, so that the sandbox's traffic
    // gets through. Then the clock moves by 20 ms. `performance.now` must stay real here, or the
    // loop would never end.
    while (performance.now() < next) await new Promise((resolve) => setImmediate(resolve));
    await passTime(20);
  }
}

test('two phones exchange texts in both directions, completely or not at all, and ignore a third phone', async () => {
  const [ann, bob] = phones.map(({ app }) => app) as [TestPhone, TestPhone];
  const fromAnn = [1, 2, 3].map((number) => ann.sign(number));
  const fromBob = bob.sign(4);
  // The long content spreads the message over many frames.
  const message = wrap(5, undefined, 'x'.repeat(3000));
  bob.meshOutboxPush(message, Date.now());
  // A third phone hands a payment over to one person. The mesh must ignore it.
  const busy = nearbyOf(sandbox.port, 'three.localhost');
  // Mesh windows advertise with `startMeshAdvertise`, this phone with `startAdvertise`.
  await busy.startAdvertise(1, 900);

  let isOpen = true;
  // Both phones report into this list, so one broken link adds `LOST` twice, once for each end.
  const seen: string[] = [];
  const windows = phones.map(({ app, nearby }) =>
    app.runMeshWindow(nearby, {
      leftMs: () => (isOpen ? 600_000 : 0),
      onStatus: (status) => seen.push(status),
    }),
  );
  sandbox.services.air.cutAfter(12);
  await waitUntil(() => seen.filter((status) => status === LOST).length === 2);
  expect([ann.carried(), bob.carried(), ann.filed]).toEqual([[], [], []]);

  await waitUntil(() => bob.carried().length > 0 && ann.carried().length > 0);
  // `carried` holds only what came from others, because `sign` writes to the payment list and not
  // to the relay queue.
  expect([ann.carried(), bob.carried(), ann.filed]).toEqual([[fromBob], fromAnn, [message.id]]);

  isOpen = false;
  await Promise.all([busy, ...phones.map(({ nearby }) => nearby)].map((one) => one.endSession()));
  await waitUntil(() => seen.at(-1) !== 'Exchanging with a nearby phone…');
  // A window may reject when its session ends under it. Waiting for both keeps their loops out of
  // the next test.
  await Promise.allSettled(windows);
});

test('a phone that can’t advertise shows the reason', async () => {
  sandbox.services.air.radioOf('one.localhost').isOn = false;
  const [phone] = phones;
  const options = { leftMs: () => 60_000, onStatus: () => {} };
  const running = phone?.app.runMeshWindow(phone.nearby, options);
  // `runMeshWindow` advertises outside its `try`, so this error reaches the caller and doesn't
  // become a status.
  await expect(running).rejects.toMatchObject({ code: 'bluetooth_off' });
});

test('the exchange with a slow phone ends after 20 seconds, and its complete payments are kept', async () => {
  const [{ app, nearby }] = phones as [(typeof phones)[number]];
  app.sign(1);
  const session = '01020304';
  const frames = buildBatch(session, [encodePacket(packet(2))], 241);
  // Longer than the limit of 20 seconds, so not even the first frame is confirmed in time.
  const confirm = () => new Promise<void>((resolve) => setTimeout(resolve, 28_000));
  const slow = { exchangeInBatch: async () => ({ frames }), sendFrame: confirm };
  const startedAt = Date.now();
  const exchange = app.exchangeAsServer({ ...nearby, ...slow }, session);
  // The code is "unconfirmed" because the incoming payment was stored before sending failed.
  await expect(hurry(exchange)).rejects.toMatchObject({ code: 'unconfirmed' });
  expect(Date.now() - startedAt).toBeLessThan(21_000);
  expect(app.carried()).toEqual([packet(2).raw]);
});

test('a phone that calls all others and stays silent can’t keep them apart', async () => {
  const [phone] = phones as [(typeof phones)[number]];
  let isSeen = false;
  let hasMet = false;
  const endsAt = Date.now() + 600_000;
  const silence = () => Promise.reject(new NearbyError('timeout'));
  const running = phone.app.runMeshWindow(
    {
      ...phone.nearby,
      // The phone can be found from here until `endSession`. Each time it advertises, the silent
      // phone calls at once.
      async startMeshAdvertise() {
        isSeen = true;
        return { sessionId: '01020304' };
      },
      holderAwaitSession: async () => ({ mtu: 247 }),
      exchangeInBatch: silence,
      sendFrame: silence,
      finishBatch: silence,
      async endSession() {
        isSeen = false;
      },
      // The honest phone is found only while this one is hidden. Without the hidden turn after a
      // failed call, `hasMet` would stay false until the time ran out.
      scanForMesh: async () => ({ found: !isSeen, sessionId: '05060708', count: 0, chars: 600 }),
      async connectCourier() {
        hasMet = true;
        return { sessionId: '05060708' };
      },
      receiveBatch: async () => ({ frames: [] }),
      finishBatchIn: async () => {},
    },
    { leftMs: () => (hasMet ? 0 : endsAt - Date.now()), onStatus: () => {} },
  );
  await hurry(running);
  expect(hasMet).toBe(true);
});
