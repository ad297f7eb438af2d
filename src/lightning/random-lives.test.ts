/*
 * Plays random histories of payments against a simulated Lightning network and compares what the
 * app said with what the ledger really paid. The first test sends zaps through a wallet behind a
 * relay, the second pays bills through the user's node. In each step a fate for payments is drawn,
 * the app pays, time passes, and `expectTruth` compares both sides. Requests get delayed, answers
 * get lost, and the app is restarted from what it last saved. The store of sent invoices is shared
 * by all runs, so `createPhone` empties it first.
 */
import { finalizeEvent, generateSecretKey } from 'nostr-tools/pure';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { createRelay } from '../../sandbox/chat/relay.ts';
import { createAddressServer } from '../../sandbox/lightning/address-server.ts';
import { createLedger, type Fate, type Ledger } from '../../sandbox/lightning/ledger.ts';
import { createNode } from '../../sandbox/lightning/node.ts';
import { visitRelay } from '../../sandbox/lightning/relay-guest.ts';
import { askDirectly } from '../../sandbox/lightning/test-ask.ts';
import { createWallet } from '../../sandbox/lightning/wallet-service.ts';
import { mulberry32 } from '../core/mulberry32.ts';
import { pause } from '../core/pace.ts';
import { replaceHttpClient, replaceWebSocket } from '../platform/http.ts';
import { settings } from '../settings.ts';
import { hurry, passTime, stopTime } from '../wallet/test-time.ts';
import { clearLndNode, setLndNode } from './lnd/lnd-store.ts';
import { NwcClient } from './nwc/nwc-client.ts';
import { type NwcConnection, parseNwcUri } from './nwc/nwc-uri.ts';
import { quickPerson, testNwcCrypto } from './nwc/test-nwc-crypto.ts';
import { connectTo } from './nwc/test-relay.ts';
import { payOnce } from './pay-once.ts';
import { lnPayer } from './rail.ts';
import { findSentInvoice, findSentZaps, sentInvoices } from './sent-invoices.ts';
import { sendZap, settleZaps } from './zap/send-zap.ts';

/** More runs, as with `RUNS=200`, find rarer faults. */
const RUNS = Number(process.env.RUNS ?? 8);
/**
 * The number of a run is also the seed of its draws, so the name of a failed test tells which run
 * to repeat.
 */
const runs = Array.from({ length: RUNS }, (_, run) => run + 1);
const HOST = 'lightning.net.localhost';
const STEPS = 12;
const NWC_REQUEST = 23_194;

const me = await quickPerson();

beforeAll(stopTime);
afterAll(() => void vi.useRealTimers());

/** Something that the user wants to pay for exactly once. Several invoices may be made for it. */
type Wish = { readonly hashes: string[]; saidPaid: boolean; isGivenUp: boolean };

/**
 * A wish collects the hashes of all its invoices, because paying two different invoices for the
 * same thing would also be paying twice.
 */
const createWish = (): Wish => ({ hashes: [], saidPaid: false, isGivenUp: false });

/**
 * `ms` stays below its limit, and `pick` needs a list with at least one item.
 */
function createChance(run: number) {
  const random = mulberry32(run);
  return {
    is: (share: number) => random() < share,
    pick: <Item>(items: readonly Item[]) => items[Math.floor(random() * items.length)] as Item,
    ms: (most: number) => Math.floor(random() * most),
  };
}

/** A phone with a disk. Its app can be ended and restarted at any moment. */
function createPhone() {
  // The disk starts with an empty store. It changes only in `saved`, so `restart` loses whatever
  // was stored in memory after the last save.
  sentInvoices.reset();
  let disk = sentInvoices.toText();
  return {
    async saved() {
      disk = sentInvoices.toText();
      return true;
    },
    restart(): void {
      sentInvoices.reset();
      sentInvoices.load(disk);
    },
  };
}

type Chance = ReturnType<typeof createChance>;

/**
 * “unanswered” is listed twice, so it is drawn in two of five cases. The last fate waits for a
 * pause of less than 90 seconds.
 */
const drawFate = ({ pick, ms }: Chance): Fate =>
  pick<Fate>(['normal', 'fails', 'unanswered', 'unanswered', { until: pause(ms(90_000)) }]);

/** Lets time pass, sometimes until every invoice has expired. */
const wait = ({ is, ms }: Chance): Promise<void> =>
  is(0.3) ? vi.advanceTimersByTimeAsync(900_000).then(() => passTime(100)) : passTime(ms(60_000));

/**
 * A wish may have at most one successful payment. If the app called it paid, there must be exactly
 * one. If the app neither called it paid nor still keeps one of its invoices, there must be none.
 */
function expectTruth(ledger: Ledger, wishes: readonly Wish[]): void {
  for (const [at, { hashes, saidPaid, isGivenUp }] of wishes.entries()) {
    const paid = ledger.payments.filter(
      ({ hash, state }) => hashes.includes(hash) && state === 'succeeded',
    ).length;
    // An invoice that is still stored has an open result, so nothing is claimed about it. The same
    // holds for a wish that the user gave up while its result was open.
    const isKnown = !isGivenUp && !hashes.some(findSentInvoice);
    expect(paid, `wish ${at} is paid once`).toBeLessThanOrEqual(1);
    if (saidPaid) expect(paid, `wish ${at} was called paid`).toBe(1);
    else if (isKnown) expect(paid, `wish ${at} counts as unpaid`).toBe(0);
  }
}

test.each(runs)('run %i: each zap is paid at most once, as reported', async (run) => {
  const chance = createChance(run);
  const [ledger, phone] = [createLedger(), createPhone()];
  const square = createRelay(settings.socialRelays[0] ?? '');
  const addresses = createAddressServer(HOST, ledger, [square]);
  replaceHttpClient((address) => askDirectly(addresses.handler, new URL(address)));
  const relay = createRelay('wss://wallets.example');
  const [line, toSquare] = [connectTo(relay), connectTo(square)];
  replaceWebSocket((url) => (url.includes('square') ? toSquare : line).open(url));
  // What the wallet can look up is drawn once for each run, so the app must also cope with a
  // wallet that can't tell the fate of a payment.
  const looksUp = chance.pick(['all', 'received', 'nothing'] as const);
  const { code } = createWallet('own', ledger, relay, { looksUp });
  // A function, because the client is closed when the app ends, and the restarted app needs a new
  // one.
  const connect = () => new NwcClient(parseNwcUri(code) as NwcConnection, testNwcCrypto);

  // The relay delays some requests.
  const postman = visitRelay(relay);
  // About one request in five is held back and published up to 80 seconds later, so a payment may
  // start long after the app asked for it.
  relay.judge((event) => {
    if (event.kind !== NWC_REQUEST || chance.is(0.8)) return 'take';
    setTimeout(() => postman.publish(event), chance.ms(80_000));
    return 'ignore';
  });

  let nwc = connect();
  const to = { recipientPub: 'ab'.repeat(32), noteId: null };
  const wishes: Wish[] = [];
  // The ledger is wrapped so that each new invoice is noted in the wish for which it was made.
  // `sendZap` doesn't have to reveal the hash.
  const create = ledger.createInvoice;
  ledger.createInvoice = (...order) => {
    const invoice = create(...order);
    wishes.at(-1)?.hashes.push(invoice.hash);
    return invoice;
  };
  const wishOf = (hash: string) => wishes.find(({ hashes }) => hashes.includes(hash));

  async function openSheet(): Promise<void> {
    const means = { crypto: me, nwc, saved: phone.saved };
    // Every zap that `settleZaps` returns counts as reported to the user as paid, so the ledger
    // must confirm it.
    for (const { paymentHash } of await hurry(settleZaps(means, to))) {
      const wish = wishOf(paymentHash);
      if (wish) wish.saidPaid = true;
    }
  }

  // Presses the zap button once. If an earlier zap is still open, the press usually continues its
  // wish. In three of ten cases the user wants a new zap instead, which gives up the former wish
  // and creates another.
  async function press(): Promise<void> {
    const [former] = findSentZaps(to);
    const isAnew = former !== undefined && chance.is(0.3);
    const wish = (former && !isAnew && wishOf(former.paymentHash)) || createWish();
    if (former && isAnew) (wishOf(former.paymentHash) as Wish).isGivenUp = true;
    // New invoices belong to the last wish in the list.
    wishes.splice(0, wishes.length, ...wishes.filter((other) => other !== wish), wish);
    // Built for each press, because `nwc` is another client after a restart.
    const means = { crypto: me, nwc, saved: phone.saved };
    const zap = sendZap({ ...means, ...to, lud16: `mia@${HOST}`, amountMsat: 21_000, isAnew });
    // The app ends up to two seconds after the press. The result is ignored, since nobody could
    // see it any more. The restart comes after the call has finished, so that unsaved changes
    // which the call still made in memory are thrown away.
    if (chance.is(0.2)) {
      await passTime(chance.ms(2000));
      nwc.close();
      await hurry(zap);
      phone.restart();
      nwc = connect();
    } else if ((await hurry(zap)).ok) wish.saidPaid = true;
  }

  for (let step = 0; step < STEPS; step += 1) {
    ledger.decide(drawFate(chance));
    if (chance.is(0.2)) line.leave();
    else line.comeBack();
    // Some receipts get lost, and strangers publish forged ones.
    square.judge(() => (chance.is(0.3) ? 'ignore' : 'take'));
    // The forged receipts name the right recipient and invoice, but each is signed with a new
    // random key. If the app believed one for an unpaid zap, `expectTruth` would find a wish that
    // was called paid without a payment.
    for (const { bolt11 } of findSentZaps(to)) {
      const tags = [
        ['p', to.recipientPub],
        ['bolt11', bolt11],
      ];
      const created_at = Math.floor(Date.now() / 1000);
      const forged = { kind: 9735, content: '', tags, created_at };
      square.store.add(finalizeEvent(forged, generateSecretKey()));
    }
    // The sheet settles old zaps before the button is pressed, so the press only continues those
    // that are still open.
    await openSheet();
    await press();
    await wait(chance);
    expectTruth(ledger, wishes);
  }
  nwc.close();
});

test.each(runs)('run %i: the user’s node pays each bill at most once', async (run) => {
  const chance = createChance(run);
  const [ledger, phone] = [createLedger(), createPhone()];
  const node = createNode('home', ledger);
  // An old node doesn't know the path for tracking payments. Such requests are sent to `/v3`
  // instead, so the app has to manage without that answer.
  const isOld = chance.is(0.3);
  replaceHttpClient(async (_, init) => {
    const { url, method, headers, body } = JSON.parse(String(init?.body));
    const { pathname } = new URL(url);
    // Here the node never sees the request. In the “silent” case below it was asked, and may pay
    // although the app gets no answer.
    if (chance.is(0.1)) return Response.json({ failure: 'unreachable' });
    const isUnknown = isOld && pathname.includes('/track/');
    const answer = node.answer(
      ...[method, isUnknown ? '/v3' : pathname, headers['Grpc-Metadata-macaroon'], body],
    );
    // The app gets an answer within 75 seconds or none, while a payment that was started can take
    // up to 90.
    const patience = pause(75_000).then(() => null);
    const found = chance.is(0.2) ? null : await Promise.race([answer, patience]);
    return Response.json(
      found ? { status: found.status, body: found.text } : { failure: 'silent' },
    );
  });
  setLndNode({ url: 'node.home', macaroon: node.macaroons.admin, tlsCert: null });

  const wishes: Wish[] = [];
  let bill = newBill(createWish());
  /** After the user has said that his invoice expired unpaid, the shop makes a new one. */
  function newBill(wish: Wish) {
    // A second invoice for the same wish adds its hash to the first one's, so payments of both are
    // counted together.
    if (!wishes.includes(wish)) wishes.push(wish);
    // The long wait of 900 seconds outlasts these 600, so bills do expire during a run.
    const expirySec = 600;
    const invoice = ledger.createInvoice('shop', { msat: 50_000, memo: 'Tea', expirySec });
    wish.hashes.push(invoice.hash);
    return { wish, invoice };
  }

  for (let step = 0; step < STEPS; step += 1) {
    ledger.decide(drawFate(chance));
    const { wish, invoice } = bill;
    const payer = lnPayer(1);
    if (!payer) throw new Error('no node');
    const end = await hurry(
      payOnce({ crypto: me, saved: phone.saved }, payer, {
        ...{ bolt11: invoice.bolt11, paymentHash: invoice.hash, amountMsat: invoice.msat },
        orderedAtSec: invoice.createdSec,
        expiresAtSec: invoice.createdSec + invoice.expirySec,
        ...{ recipientPub: null, noteId: null, nostrPubkey: null },
      }),
    );
    if (end.kind === 'paid') wish.saidPaid = true;
    // A paid bill is followed by a new wish, and an expired one by a new invoice for the same
    // wish. After any other end the same invoice is paid again in the next step.
    if (end.kind === 'paid') bill = newBill(createWish());
    else if (end.kind === 'expired') bill = newBill(wish);
    if (chance.is(0.2)) phone.restart();
    await wait(chance);
    expectTruth(ledger, wishes);
  }
  // The connected node is kept outside the test, so it must be removed for the next run.
  clearLndNode();
});
