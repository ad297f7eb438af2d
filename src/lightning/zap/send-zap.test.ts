/*
 * Runs sendZap and settleZaps against a sandbox of a ledger, a wallet service, an address server
 * and two relays, all joined in memory. A zap goes from the address server's invoice through the
 * wallet relay to the ledger, and its receipt lands on the square. The tests break one link at a
 * time, then check the result, the number of payments and the stored invoices. The clock is
 * controlled, so waits and expiry take no real time. The sandbox is rebuilt before each test, and
 * stored invoices are cleared after it.
 */
import { finalizeEvent, generateSecretKey, type NostrEvent } from 'nostr-tools/pure';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { createRelay, type Relay } from '../../../sandbox/chat/relay.ts';
import { createAddressServer } from '../../../sandbox/lightning/address-server.ts';
import { createLedger, type Fate, type Ledger } from '../../../sandbox/lightning/ledger.ts';
import { askDirectly } from '../../../sandbox/lightning/test-ask.ts';
import { createWallet, type Wallet } from '../../../sandbox/lightning/wallet-service.ts';
import { testPerson } from '../../core/nostr/test-wallet-core.ts';
import { pause } from '../../core/pace.ts';
import { replaceHttpClient, replaceWebSocket } from '../../platform/http.ts';
import { settings } from '../../settings.ts';
import { hurry, passTime, stopTime } from '../../wallet/test-time.ts';
import { NwcClient } from '../nwc/nwc-client.ts';
import { type NwcConnection, parseNwcUri } from '../nwc/nwc-uri.ts';
import { quickPerson, testNwcCrypto } from '../nwc/test-nwc-crypto.ts';
import { connectTo } from '../nwc/test-relay.ts';
import { sentInvoices } from '../sent-invoices.ts';
import { sendZap, settleZaps, type ZapInput } from './send-zap.ts';

const HOST = 'lightning.net.localhost';
const NOTE = 'ab'.repeat(32);
const sats = (count: number) => count * 1000;

const me = await quickPerson();
const mia = await testPerson();

let square: Relay;
let ledger: Ledger;
let wallet: Wallet;
let line: ReturnType<typeof connectTo>;
let nwc: NwcClient;
let addresses: ReturnType<typeof createAddressServer>;

beforeAll(() => {
  stopTime();
  // Reads the variable at the time of the request, so each test reaches its own address server
  // although the client is replaced just once.
  replaceHttpClient((address) => askDirectly(addresses.handler, new URL(address)));
});
beforeEach(() => {
  ledger = createLedger();
  square = createRelay(settings.socialRelays[0] ?? '');
  addresses = createAddressServer(HOST, ledger, [square]);
  const relay = createRelay('wss://wallets.example');
  wallet = createWallet('own', ledger, relay);
  line = connectTo(relay);
  const toSquare = connectTo(square);
  // The current line is looked up when a socket opens. A test can therefore assign another one, as
  // long as it does so before its client connects.
  replaceWebSocket((url) => (url.includes('square') ? toSquare : line).open(url));
  nwc = new NwcClient(parseNwcUri(wallet.code) as NwcConnection, testNwcCrypto);
});
// The sent invoices live in a module, so without this an open zap would be taken up by the next
// test.
afterEach(sentInvoices.reset);
afterAll(() => void vi.useRealTimers());

const zap = (change: Partial<ZapInput> = {}) =>
  sendZap({
    crypto: me,
    nwc,
    saved: async () => true,
    recipientPub: mia.key,
    lud16: `mia@${HOST}`,
    noteId: NOTE,
    amountMsat: sats(21),
    ...change,
  });
/**
 * Nobody is paid under the second name, so its balance serves as the baseline, and the difference
 * is what the zaps brought.
 */
const received = () => ledger.balanceOf('mia') - ledger.balanceOf('nobody');

/** Restarts the app with its stored state. */
function restart(): void {
  // The text must be taken before the reset, which empties the list. The new client uses the same
  // wallet code, so it speaks to the same wallet.
  const saved = sentInvoices.toText();
  sentInvoices.reset();
  sentInvoices.load(saved);
  nwc.close();
  nwc = new NwcClient(parseNwcUri(wallet.code) as NwcConnection, testNwcCrypto);
}

test('if the wallet’s answer is lost, the zap receipt proves the payment at once', async () => {
  ledger.decide('unanswered');
  expect(await hurry(zap())).toMatchObject({ ok: true });
  // A proven payment is no longer open, so its invoice has left the list.
  expect(sentInvoices.toText()).toBe('[]');
});

test('a zap for a note is paid, and its receipt appears on the square', async () => {
  const comment = 'x'.repeat(300);
  expect(await hurry(zap({ comment }))).toMatchObject({ ok: true, feesPaidMsat: 0 });
  expect(received()).toBe(sats(21));
  const [receipt] = square.store.all();
  expect(receipt?.tags).toContainEqual(['e', NOTE]);
  // The description tag of a receipt carries the signed zap request as JSON, which shows what the
  // address server was sent.
  const request = JSON.parse(receipt?.tags.find(([name]) => name === 'description')?.[1] ?? '');
  expect(request).toMatchObject({ kind: 9734, pubkey: me.key, content: 'x'.repeat(180) });

  // After a finished zap, another one can be sent. The first of these goes to the person, not to a note.
  expect(await hurry(zap({ noteId: null }))).toMatchObject({ ok: true });
  expect(await hurry(zap())).toMatchObject({ ok: true });
  // Three zaps of 21 sats each.
  expect(received()).toBe(sats(63));
});

test('a phone whose clock is 20 minutes fast can zap', async () => {
  const create = ledger.createInvoice;
  // The invoice is created with the clock set back 20 minutes, as if the phone were ahead of the
  // server. Counted from the invoice's own timestamp, a shorter lifetime would already be over on
  // arrival; counted from the phone's clock, it is whole.
  ledger.createInvoice = (...order) => {
    const now = Date.now();
    vi.setSystemTime(now - 20 * 60_000);
    const invoice = create(...order);
    vi.setSystemTime(now);
    // By the nodes' clock, the invoice is new.
    return Object.assign(invoice, { createdSec: now / 1000 });
  };
  expect(await hurry(zap())).toMatchObject({ ok: true });
});

test('a zap that takes 45 seconds is paid once, although the user presses again, also after a restart', async () => {
  ledger.decide({ until: pause(45_000) });
  // Person, note and amount are the same, so the second call gets the promise of the first instead
  // of starting its own zap.
  const presses = [zap(), zap()];
  for (const press of presses) {
    expect(await hurry(press)).toEqual({ ok: false, failure: { code: 'open' } });
  }
  // Both presses have ended, so no zap is running in memory any more. From here on, the stored
  // invoice alone prevents a second payment.
  restart();
  expect(await hurry(zap())).toEqual({ ok: false, failure: { code: 'open' } });
  await passTime(20_000);
  expect(await hurry(zap())).toMatchObject({ ok: true });
  expect(received()).toBe(sats(21));
  // The later presses found out the result without sending the wallet another payment request.
  expect(wallet.calls.filter((method) => method === 'pay_invoice')).toHaveLength(1);
});

test('while the result of one zap is unknown, zaps for other notes or people are paid', async () => {
  square.judge(() => 'ignore');
  ledger.decide('unanswered');
  expect(await hurry(zap())).toMatchObject({ ok: false });
  expect(await hurry(zap({ noteId: null }))).toMatchObject({ ok: true });
  // The first zap did arrive, although its result is unknown here, so both count: 21 + 21 sats.
  expect(received()).toBe(sats(42));
});

/**
 * Longer than the invoices in these tests are valid.
 */
const ELEVEN_MINUTES = 660_000;

// The columns are the title, the fate of the first payment, the wait before the second press, the
// result of that press, and the payments in the ledger at the end. A second payment is right only
// where the first one failed for certain; expiry alone doesn't prove that, since a payment may
// still be under way.
test.each<[string, Fate, number, object, number]>([
  ['whose answer was lost', 'unanswered', 0, { ok: true }, 1],
  ['whose answer was lost long ago', 'unanswered', ELEVEN_MINUTES, { ok: true }, 1],
  ['that failed is made anew', 'fails', 0, { ok: true }, 2],
  [
    'that is under way after its invoice has expired',
    { until: new Promise(() => {}) },
    ELEVEN_MINUTES,
    { failure: { code: 'open' } },
    1,
  ],
])('a zap %s', async (_, fate, laterMs, end, payments) => {
  // No receipts, so that only the wallet can tell.
  square.judge(() => 'ignore');
  ledger.decide(fate);
  expect(await hurry(zap())).toMatchObject({ ok: false });
  await passTime(laterMs);
  expect(await hurry(zap())).toMatchObject(end);
  expect(ledger.payments).toHaveLength(payments);
});

test('if the request never reached the wallet, the same invoice is paid later', async () => {
  // The client gets through to the wallet once before the line is cut, so that it is the later
  // payment request that gets lost.
  await hurry(nwc.getInfo());
  line.leave();
  const lost = { ok: false, failure: { code: 'open' } };
  expect(await hurry(zap())).toEqual(lost);
  const stored = sentInvoices.toText();
  line.comeBack();
  expect(await hurry(zap())).toMatchObject({ ok: true });
  // The text was stored before the line came back, so finding the paid hash in it proves that no
  // new invoice was ordered.
  expect(stored).toContain(ledger.payments[0]?.hash);

  line.leave();
  expect(await hurry(zap())).toEqual(lost);
  await passTime(ELEVEN_MINUTES);
  line.comeBack();
  // The wallet may have received the request, so only the user can decide to send another zap.
  expect(await hurry(zap())).toEqual(lost);
  expect(ledger.payments).toHaveLength(1);
  expect(await hurry(zap({ isAnew: true }))).toMatchObject({ ok: true });
  // Ordering anew drops the former invoice, and the new one goes once it is paid.
  expect(sentInvoices.toText()).toBe('[]');
});

test('after the recipient has changed his address, the old invoice is not paid any more', async () => {
  const fresh = { lud16: `new@${HOST}` };
  await hurry(nwc.getInfo());
  line.leave();
  expect(await hurry(zap())).toMatchObject({ failure: { code: 'open' } });
  line.comeBack();
  // The stored invoice belongs to the old address, so it is only looked up. It is unpaid but may
  // still be valid, so the result stays open and nothing is ordered from the new address yet.
  expect(await hurry(zap(fresh))).toEqual({ ok: false, failure: { code: 'open' } });
  expect(ledger.payments).toEqual([]);
  expect(await hurry(zap({ ...fresh, isAnew: true }))).toMatchObject({ ok: true });
  expect(ledger.payments).toHaveLength(1);
  // The single payment went to the new address.
  expect(ledger.balanceOf('new') - ledger.balanceOf('nobody')).toBe(sats(21));
});

test('if the wallet can’t look up payments, the zap receipt counts, but not a forged one', async () => {
  const relay = createRelay('wss://plain.example');
  line = connectTo(relay);
  const { code } = createWallet('plain', ledger, relay, { looksUp: 'nothing' });
  nwc = new NwcClient(parseNwcUri(code) as NwcConnection, testNwcCrypto);
  const receipts: NostrEvent[] = [];
  // The square drops the receipts but the test keeps them, to publish them later at a moment of
  // its choice.
  square.judge((event) => {
    receipts.push(event);
    return 'ignore';
  });
  ledger.decide('unanswered');
  expect(await hurry(zap())).toMatchObject({ failure: { code: 'open' } });
  await passTime(ELEVEN_MINUTES);
  const means = { crypto: me, nwc, saved: async () => true };
  const settled = () => hurry(settleZaps(means, { recipientPub: mia.key, noteId: NOTE }));
  const [receipt] = receipts as [NostrEvent];
  // The same content signed with a random key isn't from the address server's key, so it proves
  // nothing. The copy is needed because finalizeEvent writes the new key, id and signature into
  // the object it is given.
  square.store.add(finalizeEvent({ ...receipt }, generateSecretKey()));
  expect(await settled()).toEqual([]);
  // Still open after the forged receipt: the former zap neither counts as paid nor makes way for a
  // new one.
  expect(await hurry(zap())).toMatchObject({ failure: { code: 'open' } });
  square.store.add(receipt);
  expect(await settled()).toMatchObject([{ amountMsat: sats(21) }]);
  // The former zap is finished, so pressing again sends a new one.
  expect(await hurry(zap())).toMatchObject({ ok: true });
  expect(received()).toBe(sats(42));
});

test('if the wallet is erased while a zap is prepared, nothing is stored', async () => {
  const crypto = {
    ...me,
    // Signing comes after the server's limits are read and before the invoice is ordered, so the
    // wallet disappears in the middle of the preparation.
    async sign(id: string) {
      nwc.close();
      return me.sign(id);
    },
  };
  expect(await hurry(zap({ crypto }))).toMatchObject({ ok: false, failure: { code: 'wallet' } });
  expect(sentInvoices.toText()).toBe('[]');
});

test('if the invoice can’t be stored, it is not paid', async () => {
  const end = await hurry(zap({ saved: async () => false }));
  expect(end).toEqual({ ok: false, failure: { code: 'unsaved' } });
  expect(ledger.payments).toEqual([]);
  // The invoice isn't kept in memory either, so a later press starts afresh.
  expect(sentInvoices.toText()).toBe('[]');
});

const locked = { ...me, sign: () => Promise.reject(new Error('locked')) };

// Each case stops at a later step or for another reason. "mia" isn't an address, while "a%b"
// passes the pattern and fails at the request. 999 is just below the minimum of 1000. Two million
// sats are 2,000,000,000 msat, well within the server's maximum, so it is the wallet that refuses
// them.
test.each<[object, Partial<ZapInput>]>([
  [{ code: 'no-lud16' }, { lud16: 'mia' }],
  [{ code: 'offline' }, { lud16: `a%b@${HOST}` }],
  [{ code: 'bounds', minMsat: 1000, maxMsat: 100_000_000_000 }, { amountMsat: 999 }],
  [{ code: 'sign' }, { crypto: locked }],
  [{ code: 'wallet', walletCode: 'INSUFFICIENT_BALANCE' }, { amountMsat: sats(2_000_000) }],
])('a zap that can’t be sent fails with %j', async (failure, change) => {
  expect(await hurry(zap(change))).toMatchObject({ ok: false, failure });
  expect(received()).toBe(0);
});

test('an invoice with a wrong amount is not paid', async () => {
  // The tricks apply to successive orders. The first answer has an invoice for another amount and
  // gives no reason, so the default "no invoice" is reported; the second brings the server's own
  // reason.
  addresses.trick('wrong amount', 'no invoice');
  for (const reason of ['no invoice', 'not today']) {
    expect(await hurry(zap())).toEqual({ ok: false, failure: { code: 'invoice', reason } });
  }
  expect(ledger.payments).toEqual([]);
});
