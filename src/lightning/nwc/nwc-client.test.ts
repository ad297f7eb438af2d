/*
 * Runs NwcClient against a sandbox relay, ledger and wallet while the clock is simulated, so that
 * timeouts of 30 s and more can be tested. Before each test the relay, the ledger and the
 * WebSocket replacement are created anew, and the client opens its socket only with its first
 * request. The earlier tests use a wallet that really moves money in the ledger; the later ones
 * use script(), which sends prepared answers. Many expectations concern isOpen, which tells
 * whether a failed payment may still be carried out.
 */
import { v2 } from 'nostr-tools/nip44';
import {
  finalizeEvent,
  generateSecretKey,
  getEventHash,
  getPublicKey,
  type NostrEvent,
} from 'nostr-tools/pure';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { createRelay, type Relay } from '../../../sandbox/chat/relay.ts';
import { createLedger, type Ledger } from '../../../sandbox/lightning/ledger.ts';
import { visitRelay } from '../../../sandbox/lightning/relay-guest.ts';
import { createWallet } from '../../../sandbox/lightning/wallet-service.ts';
import { pause } from '../../core/pace.ts';
import { replaceWebSocket } from '../../platform/http.ts';
import { hurry, passTime, stopTime } from '../../wallet/test-time.ts';
import { NwcClient } from './nwc-client.ts';
import { type NwcConnection, parseNwcUri } from './nwc-uri.ts';
import { testNwcCrypto } from './test-nwc-crypto.ts';
import { connectTo } from './test-relay.ts';

let relay: Relay;
let ledger: Ledger;
let line: ReturnType<typeof connectTo>;

beforeAll(stopTime);
beforeEach(() => {
  relay = createRelay('wss://wallets.example');
  ledger = createLedger();
  line = connectTo(relay);
  replaceWebSocket(line.open);
});

type Habits = Parameters<typeof createWallet>[3];

/**
 * Nothing is sent here yet, so a test can still change the relay's behaviour before the first
 * request.
 */
function connect(habits?: Habits) {
  const wallet = createWallet('own', ledger, relay, habits);
  return {
    wallet,
    client: new NwcClient(parseNwcUri(wallet.code) as NwcConnection, testNwcCrypto),
  };
}

const invoiceFor = (msat: number) => ledger.createInvoice('shop', { msat, memo: 'tea' });
/**
 * Subtracts the balance of an account that no test uses, so that a starting balance common to both
 * cancels out.
 */
const paidTo = () => ledger.balanceOf('shop') - ledger.balanceOf('nobody');

test.each<[string, Habits]>([
  ['both schemes', {}],
  ['the old scheme alone', { schemes: ['nip04'] }],
  ['the old scheme alone, and says as little as it may', { schemes: ['nip04'], info: 'least' }],
])('asks a wallet that understands %s', async (_, habits) => {
  const { client, wallet } = connect(habits);
  const startedAt = Date.now();
  // The wallet's info event, which names its schemes, may arrive after the first request.
  expect(await hurry(client.getInfo())).toMatchObject({ alias: 'own wallet' });
  // The client starts with nip44_v2. Without the info event it would try the old scheme only after
  // the timeout of 30 s.
  expect(Date.now() - startedAt).toBeLessThan(1000);
  expect(await hurry(client.getBalance())).toBe(1_000_000_000);

  const { invoice, paymentHash } = await hurry(client.makeInvoice(1500, 'rent', 600));
  expect(await hurry(client.lookupInvoice(paymentHash))).toMatchObject({ settled: false });
  await ledger.pay('friend', invoice);
  const { preimage } = ledger.findInvoice(paymentHash) ?? {};
  expect(await hurry(client.lookupInvoice(paymentHash))).toEqual({
    ...{ settled: true, state: 'settled', isOwn: true, preimage, bolt11: invoice },
  });

  const bill = invoiceFor(21_000);
  const payment = { preimage: bill.preimage, feesPaidMsat: 0 };
  expect(await hurry(client.payInvoice(bill.bolt11))).toEqual(payment);
  // The wallet refuses to pay twice. The client takes this refusal as proof of payment, but it
  // carries no preimage or fees.
  expect(await hurry(client.payInvoice(bill.bolt11))).toEqual({
    preimage: null,
    feesPaidMsat: null,
  });
  expect(paidTo()).toBe(21_000);
  // One call each for info, balance and the new invoice, two lookups and two payments. The
  // payments need no extra get_info, because earlier answers already told the wallet's clock.
  expect(wallet.calls).toHaveLength(7);
});

test('after a timeout the request is repeated in the old scheme, which is then kept', async () => {
  const { client, wallet } = connect({ schemes: ['nip04'], info: 'none' });
  const asked = client.getBalance();
  await passTime(29_900);
  // The wallet can't read the first request, which uses nip44_v2. The timeout at 30 s switches the
  // client to nip04, and it stays there for the next call.
  expect(wallet.calls).toEqual([]);
  expect(await hurry(asked)).toBe(1_000_000_000);
  const before = Date.now();
  await hurry(client.getBalance());
  expect(Date.now() - before).toBeLessThan(1000);
});

test('an answer to the first request counts, although the call was repeated in another scheme', async () => {
  const { client } = connect({ schemes: ['nip44_v2'], info: 'none' });
  // The payment ends after the first timeout at 30 s, but before the second one at 60 s. The
  // wallet can't read the repeated request, so the answer names the first one, which must still be
  // on the call's list.
  ledger.decide({ until: pause(40_000) });
  const { bolt11, preimage } = invoiceFor(5000);
  expect(await hurry(client.payInvoice(bolt11))).toMatchObject({ preimage });
});

test('if the second request is refused, the first one may still be paid', async () => {
  // Without an info event the client repeats the payment after 30 s, and this wallet understands
  // both schemes.
  const { client } = connect({ info: 'none' });
  // The second request arrives while the first payment is still on its way.
  ledger.decide({ until: pause(45_000) });
  const bill = invoiceFor(5000);
  await expect(hurry(client.payInvoice(bill.bolt11))).rejects.toMatchObject({ isOpen: true });
  // About 30 s have passed, so this goes beyond the 45 s of the first payment. The next attempt
  // then finds the invoice paid, and the shop has received the amount only once.
  await passTime(20_000);
  expect(await hurry(client.payInvoice(bill.bolt11))).toMatchObject({ preimage: null });
  expect(paidTo()).toBe(5000);
});

test('a payment refused by the relay was not sent, but a repeated request may have been sent before', async () => {
  const { client } = connect();
  // Tells the client the wallet's clock. Otherwise payInvoice would send get_info first, and the
  // relay's verdict would hit that request too.
  await hurry(client.getInfo());
  relay.judge(() => ({ refuse: 'blocked: not you' }));
  const pay = () => client.payInvoice(invoiceFor(5000).bolt11);
  await expect(hurry(pay())).rejects.toMatchObject({ code: 'UNREACHABLE', isOpen: false });

  relay.judge(() => 'ignore');
  const repeated = pay();
  // Keeps a rejection from being reported as unhandled while time passes before the expectation
  // below.
  repeated.catch(() => {});
  await passTime(1000);
  relay.judge(() => ({ refuse: 'blocked: not you' }));
  // After the break the client publishes the unconfirmed request again and marks it as repeated. A
  // refusal of the second copy proves nothing about the first, so the client ignores it and waits
  // for the timeout.
  line.break();
  await expect(hurry(repeated)).rejects.toMatchObject({ code: 'TIMEOUT', isOpen: true });
});

test('when an offline relay returns, waiting payments are sent, but not those that timed out', async () => {
  const { client, wallet } = connect();
  await hurry(client.getInfo());
  line.leave();
  const late = client.payInvoice(invoiceFor(5000).bolt11);
  late.catch(() => {});
  await passTime(20_000);
  const waiting = client.getBalance();
  // The payment times out at 30 s, and its request is dropped from the unsent ones. The balance
  // request is only 10 s old by then and is sent when the relay returns.
  await expect(hurry(late)).rejects.toMatchObject({ code: 'TIMEOUT', isOpen: true });
  line.comeBack();
  expect(await hurry(waiting)).toBe(1_000_000_000);
  await passTime(120_000);
  expect(wallet.calls).toEqual(['get_info', 'get_balance']);
  expect(paidTo()).toBe(0);
});

test('a payment request expires after a minute, if a slow relay holds it back', async () => {
  const { client } = connect();
  await hurry(client.getInfo());
  const held: NostrEvent[] = [];
  relay.judge((event) => {
    if (event.kind === 23_194) held.push(event);
    return 'ignore';
  });
  const asked = client.payInvoice(invoiceFor(5000).bolt11);
  await expect(hurry(asked)).rejects.toMatchObject({ code: 'TIMEOUT' });
  // With the 30 s until the timeout this makes 62 s, just past the 60 s after which the request
  // expires.
  await passTime(32_000);
  relay.judge(() => 'take');
  for (const event of held) visitRelay(relay).publish(event);
  await passTime(1000);
  expect(paidTo()).toBe(0);
});

test.each([150, -150])(
  'a payment succeeds if the phone’s clock is %i s behind the wallet’s',
  async (aheadSec) => {
    // The difference exceeds the 60 s a payment request is valid, so with 150 the wallet would
    // find it expired unless the client corrected the date. With -150 the answer is too old for
    // the subscription that starts 60 s back, and only the one by request id fits it.
    const { client } = connect({ aheadSec });
    const { bolt11, preimage } = invoiceFor(5000);
    expect(await hurry(client.payInvoice(bolt11))).toMatchObject({ preimage });
    // Dates are whole seconds, so a small deviation is allowed. The value is already known and
    // needs no further request.
    expect(Math.abs(Number(await client.findAheadSec()) - aheadSec)).toBeLessThan(2);
  },
);

test('if a relay refuses a request because of its date, nothing was sent to the wallet', async () => {
  const { client, wallet } = connect();
  // The reason also begins with "invalid", which would otherwise count as a final refusal with the
  // code UNREACHABLE. The client therefore checks for the clock first.
  relay.judge(() => ({ refuse: 'invalid: created_at too late' }));
  const asked = client.payInvoice(invoiceFor(5000).bolt11);
  await expect(hurry(asked)).rejects.toMatchObject({ code: 'CLOCK', isOpen: false });
  expect(wallet.calls).toEqual([]);
});

test('the connection closes after 90 idle seconds, and closing it ends all running calls', async () => {
  const { client } = connect();
  await hurry(client.getBalance());
  const own = relay.clientCount;
  // The idle time is counted from the last answer: the socket is still there after 89 s and gone
  // after 91 s.
  await passTime(89_000);
  expect(relay.clientCount).toBe(own);
  await passTime(2000);
  expect(relay.clientCount).toBe(own - 1);

  ledger.decide({ until: pause(20_000) });
  const asked = client.payInvoice(invoiceFor(5000).bolt11);
  asked.catch(() => {});
  // The closed connection has forgotten the wallet's clock, so get_info goes out again before the
  // payment. Closing must come after the payment request was sent, or there would be no open
  // payment to report.
  await passTime(1000);
  client.close();
  await expect(asked).rejects.toMatchObject({ message: 'connection closed', isOpen: true });
});

/** Creates a wallet that gives the answers and tags of the test. */
function script(
  reply: (request: NostrEvent) => { answer: string; tags: string[][]; key?: Uint8Array },
) {
  const [secret, clientSecret] = [generateSecretKey(), generateSecretKey()];
  const clientPub = getPublicKey(clientSecret);
  // The request is never decrypted, so the reply is the same for any method and scheme. This
  // includes the get_info that payInvoice sends first.
  const guest = visitRelay(relay, (request) => {
    const { answer, tags, key = secret } = reply(request);
    // The content is encrypted with the wallet's secret even if another key signs, so that only
    // the signer is wrong.
    const content = v2.encrypt(answer, v2.utils.getConversationKey(secret, clientPub));
    const created_at = Math.floor(Date.now() / 1000);
    const event = { kind: 23_195, created_at, content, tags: [['p', clientPub], ...tags] };
    guest.publish(finalizeEvent(event, key));
  });
  guest.subscribe({ kinds: [23_194], limit: 0 });
  const conn = { walletPub: getPublicKey(secret), relay: relay.url, lud16: null };
  return new NwcClient(
    { ...conn, secret: Buffer.from(clientSecret).toString('hex') },
    testNwcCrypto,
  );
}

// An error that isn't an object counts as a missing result, which leaves a payment open. An object
// without fields gets the default code and message.
test.each([
  ['{"error":{}}', { code: 'OTHER', message: 'wallet error' }],
  [
    '{"error":{"code":"INSUFFICIENT_BALANCE","message":"poor"}}',
    { code: 'INSUFFICIENT_BALANCE', isOpen: false },
  ],
  ['{"error":{"code":"OTHER","message":"payment already exists"}}', { isOpen: true }],
  ['{"error":"insufficient balance"}', { isOpen: true }],
  ['{"error":{"code":"INTERNAL","message":"context deadline exceeded"}}', { isOpen: true }],
])('the answer %s doesn’t count as a payment', async (answer, expected) => {
  const client = script(({ id }) => ({ answer, tags: [['e', id]] }));
  await expect(hurry(client.payInvoice('lnbc1'))).rejects.toMatchObject(expected);
});

// The date settled_at only counts if the wallet names no state, so "pending" wins over it.
test.each([
  ['{"result":{"settled_at":5}}', true],
  ['{"result":{"state":"pending","settled_at":5}}', false],
  ['{"result":{}}', false],
  ['null', false],
])('the answer %s means that the invoice is settled: %s', async (answer, settled) => {
  // An answer without a request id belongs to the only open request.
  const client = script(() => ({ answer, tags: [] }));
  expect(await hurry(client.lookupInvoice('ab'))).toMatchObject({ settled });
});

test('an answer without a request id is ignored if it is repeated or for another method', async () => {
  const client = script(() => ({
    answer: '{"result_type":"get_balance","result":{"balance":5}}',
    tags: [],
  }));
  expect(await hurry(client.getBalance())).toBe(5);
  // The answer names get_balance, so it doesn't fit, and neither does the one to the repeated
  // request after 30 s.
  await expect(hurry(client.payInvoice('lnbc1'))).rejects.toMatchObject({ code: 'TIMEOUT' });

  const answers: NostrEvent[] = [];
  const parrot = visitRelay(relay, (event) => answers.push(event));
  parrot.subscribe({ kinds: [23_195], limit: 0 });
  let isThere = true;
  const other = script(() => ({ answer: '{"result":{}}', tags: isThere ? [] : [['e', 'ab']] }));
  await hurry(other.payInvoice('lnbc1'));
  isThere = false;
  const next = other.payInvoice('lnbc2');
  next.catch(() => {});
  await passTime(1000);
  // The loop runs over a copy, because the parrot may receive the events it publishes and add them
  // to the list. The client remembers the ids of answers without a request id and skips them here,
  // although a payment is the only open call.
  for (const answer of [...answers]) parrot.publish(answer);
  await expect(hurry(next)).rejects.toMatchObject({ code: 'TIMEOUT' });
});

test('an answer signed by another key is ignored', async () => {
  const answer = '{"result":{"balance":5}}';
  // The subscription by recipient names no author, so the answer can reach the client, which drops
  // it because of its public key.
  const client = script(({ id }) => ({ answer, tags: [['e', id]], key: generateSecretKey() }));
  await expect(hurry(client.getBalance())).rejects.toMatchObject({ code: 'TIMEOUT' });
});

test.each(['its old id', 'an id that fits'])(
  'a relay can’t reuse an answer for another request, with %s',
  async (id) => {
    const former = 'ab'.repeat(32);
    let asked = '';
    // Puts the id of the current request in place of the old one on the way to the client. If the
    // event keeps its id, the hash no longer fits. If the id is computed anew, the hash fits but
    // the signature doesn't.
    const forge = (frame: string) => {
      const [kind, name, event] = JSON.parse(frame.replace(former, asked));
      if (kind !== 'EVENT' || id === 'its old id') return frame.replace(former, asked);
      return JSON.stringify([kind, name, { ...event, id: getEventHash(event) }]);
    };
    // Must come before the first request, which opens the socket.
    replaceWebSocket(connectTo(relay, forge).open);
    const client = script((request) => {
      asked = request.id;
      return { answer: '{"result":{"preimage":"ab"}}', tags: [['e', former]] };
    });
    await expect(hurry(client.payInvoice('lnbc1'))).rejects.toMatchObject({ code: 'TIMEOUT' });
  },
);

afterAll(() => void vi.useRealTimers());
