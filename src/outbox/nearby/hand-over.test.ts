/*
 * Runs whole handoffs between two simulated phones that share one sandbox, mostly on a stopped
 * clock. `give` plays the holder on `ann`, while `take` scans and receives on `bob`; a test
 * usually starts both together and compares the two results. The simulated air can cut the link,
 * and a radio can be switched off or made deaf, to reach the failure paths. The last test skips
 * the handoff functions and drives the mesh calls of both phones directly.
 */
import {
  afterAll,
  afterEach,
  beforeAll,
  beforeEach,
  expect,
  onTestFinished,
  test,
  vi,
} from 'vitest';
import { nearbyOf } from '../../../sandbox/air/test-nearby.ts';
import { type Sandbox, startSandbox } from '../../../sandbox/sandbox.ts';
import type { DaduNearby } from '../../platform/nearby/nearby.ts';
import { APP_HOSTS_SANDBOX } from '../../settings.ts';
import { hurry, passTime, stopTime } from '../../wallet/test-time.ts';
import { encodePacket, type SignedPacket } from '../hand-off/packet.ts';
import { buildBatch, reassembleBatches } from './batch.ts';
import { receiveFromOffer, runHolderHandoff, scanForOffer } from './hand-over.ts';

const PACKET: SignedPacket = {
  v: 1,
  fam: 'evm',
  chainId: 1,
  raw: 'ab'.repeat(700),
  txid: 'c'.repeat(64),
  meta: { sym: 'ETH', amt: '1 ETH' },
};
const ENVELOPE = encodePacket(PACKET);
const [ANN, BOB] = APP_HOSTS_SANDBOX;
const LOST = { ok: false, code: 'link_lost' };

let sandbox: Sandbox;
let ann: DaduNearby;
let bob: DaduNearby;
let steps: string[];

beforeAll(async () => {
  stopTime();
  sandbox = await startSandbox();
});
afterAll(async () => {
  vi.useRealTimers();
  await sandbox.close();
});
beforeEach(() => {
  [ann, bob] = [nearbyOf(sandbox.port, ANN), nearbyOf(sandbox.port, BOB)];
  steps = [];
});
afterEach(async () => {
  // The sandbox outlives each test, so a radio that one test switched off or made deaf would spoil
  // the next.
  Object.assign(sandbox.services.air.radioOf(BOB), { isOn: true, isDeaf: false });
  // A phone still advertising or linked would refuse the next test's handoff as busy.
  await Promise.all([ann.endSession(), bob.endSession()]);
});

const give = (envelope = ENVELOPE) => runHolderHandoff(envelope, (step) => steps.push(step), ann);

/**
 * Resolves to null, without trying to connect, when the scan finds no offer.
 */
async function take() {
  const offer = await scanForOffer(bob);
  return offer && receiveFromOffer(offer, bob);
}

test('two payments are handed over one after the other', async () => {
  // The second round needs both phones free again after a success, with no endSession in between.
  // `steps` then holds the entries of both rounds, so only the first three are compared.
  for (let time = 0; time < 2; time += 1) {
    const results = await hurry(Promise.all([give(), take()]));
    expect(results).toEqual([{ ok: true }, { ok: true, packet: PACKET }]);
  }
  expect(steps.slice(0, 3)).toEqual(['advertising', 'transferring', 'delivered']);
});

test('when the link breaks, nothing is accepted, and the next try succeeds', async () => {
  sandbox.services.air.cutAfter(5);
  // Both sides fail here before the holder has sent its last frame, so neither reports
  // 'unconfirmed'. Each gives up by ending its session, which lets the next line start afresh.
  expect(await hurry(Promise.all([give(), take()]))).toEqual([LOST, LOST]);
  expect(await hurry(Promise.all([give(), take()]))).toMatchObject([{ ok: true }, { ok: true }]);
});

test('when the last confirmation is lost, the payment counts as unconfirmed, not as undelivered', async () => {
  // Each frame and the end of the batch are confirmed. The link breaks before the last confirmation.
  sandbox.services.air.cutAfter(2 * buildBatch('00000000', [ENVELOPE], 241).length + 1);
  // All frames have gone out, so the holder is in finishBatch when the link breaks and can't tell
  // whether the batch arrived. The receiver already has it whole.
  const results = await hurry(Promise.all([give(), take()]));
  expect(results).toEqual([
    { ok: false, code: 'unconfirmed' },
    { ok: true, packet: PACKET },
  ]);
});

test('a text that is no payment is refused', async () => {
  // The holder sends its text unread and counts it as delivered. Only the receiver parses it.
  const results = await hurry(Promise.all([give('DADU1{}'), take()]));
  expect(results).toEqual([{ ok: true }, { ok: false, code: 'parse' }]);
});

test('each wait for another phone has a time limit', async () => {
  expect(await hurry(scanForOffer(bob))).toBeNull();
  // Left unawaited on purpose: `ann` goes on advertising while the scan below looks for her.
  const waiting = give();
  const offer = await hurry(scanForOffer(bob));
  expect(offer).toMatchObject({ count: 1, chars: ENVELOPE.length });
  // An explicit null reaches the function, whereas undefined would select the default `nearby`. It
  // returns before any session starts, so the waiting handoff isn't disturbed.
  expect(await runHolderHandoff(ENVELOPE, () => {}, null)).toMatchObject({ code: 'not_supported' });
  expect(await hurry(waiting)).toMatchObject({ ok: false });
  // The offer is stale by now, because the holder stopped waiting in the line above. Connecting to
  // it fails as a lost link.
  expect(offer && (await hurry(receiveFromOffer(offer, bob)))).toEqual(LOST);
});

test('the transfer fails when the other phone becomes silent', async () => {
  const giving = give();
  const taking = take();
  // Moves the clock in small steps, so that `bob` falls silent during the transfer and not before
  // the link is open.
  while (!steps.includes('transferring')) await passTime(20);
  sandbox.services.air.radioOf(BOB).isDeaf = true;
  const results = await hurry(Promise.all([giving, taking]));
  expect(results).toMatchObject([{ ok: false }, { ok: false }]);
});

test('a phone makes one hand-off at a time, and only with Bluetooth turned on', async () => {
  const waiting = ann.startAdvertise(1, 9);
  await hurry(waiting);
  await expect(ann.startAdvertise(1, 9)).rejects.toMatchObject({ code: 'busy' });
  sandbox.services.air.radioOf(BOB).isOn = false;
  // Written by hand, with an id that no phone gave out. That does no harm, as both uses below fail
  // before a link opens.
  const offer = { sessionId: '00000000', count: 1, chars: 9 };
  await expect(hurry(scanForOffer(bob))).rejects.toMatchObject({ code: 'bluetooth_off' });
  await hurry(bob.openBluetoothSettings());
  expect(await hurry(scanForOffer(bob))).toMatchObject({ count: 1, chars: 9 });
  sandbox.services.air.radioOf(BOB).isOn = false;
  expect(await hurry(receiveFromOffer(offer, bob))).toEqual({ ok: false, code: 'bluetooth_off' });
  // The radio is still off, yet the code is batch_limit: the count is checked before the phone
  // tries to connect.
  expect(await receiveFromOffer({ ...offer, count: 2 }, bob)).toEqual({
    ok: false,
    code: 'batch_limit',
  });
});

test('two phones of the mesh exchange several batches in both directions', async () => {
  // Sends each text as a batch of its own. `isIn` picks the direction: the phone that joined
  // writes with the In calls, the advertising phone with the plain ones.
  const send = async (texts: readonly string[], id: string, phone: DaduNearby, isIn: boolean) => {
    for (const text of texts) {
      for (const frame of buildBatch(id, [text], 241)) {
        await (isIn ? phone.sendFrameIn(frame) : phone.sendFrame(frame));
      }
      await (isIn ? phone.finishBatchIn() : phone.finishBatch());
    }
  };
  const serve = async () => {
    const { sessionId } = await ann.startMeshAdvertise(2, 600);
    await ann.holderAwaitSession(9000);
    // Receiving starts before sending, and is awaited only afterwards, because the other phone
    // sends at the same time.
    const received = ann.exchangeInBatch(20_000);
    await send(['a'.repeat(1000), 'b'], sessionId, ann, false);
    return reassembleBatches(sessionId, (await received).frames);
  };
  const join = async () => {
    expect(await bob.scanForMesh(5000)).toMatchObject({ found: true, count: 2 });
    const { sessionId } = await bob.connectCourier(10_000);
    const received = bob.receiveBatch(20_000);
    await send(['c', 'd', 'e'], sessionId, bob, true);
    return reassembleBatches(sessionId, (await received).frames);
  };
  // Silence ends this exchange. The fast test clock would find silence between two frames, so this test
  // uses real time.
  vi.useRealTimers();
  onTestFinished(stopTime);
  // The results are crossed: `serve` returns what `bob` sent, and `join` what `ann` sent.
  expect(await Promise.all([serve(), join()])).toEqual([
    { ok: true, strings: ['c', 'd', 'e'] },
    { ok: true, strings: ['a'.repeat(1000), 'b'] },
  ]);
});
