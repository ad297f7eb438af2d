/*
 * Pays from simulated phones to servers that count a transaction at once but find it only later,
 * and checks that the app neither gives a payment up too early nor makes it twice. `startPhone`
 * puts a new app with an empty outbox into the shared `app`, so whatever reads that variable must
 * run after it. The servers in `world` outlive the single test: balances are compared with a value
 * read at the start, and each test sets the lag back to 0 when it is done.
 */
import { afterEach, expect, test } from 'vitest';
import { Refusal } from '../../../sandbox/host.ts';
import type { Ledger } from '../../../sandbox/ledgers/ledger.ts';
import type { Services } from '../../../sandbox/services.ts';
import { COINS } from '../../chains/coins.ts';
import { nativeAssetForFamily } from '../../wallet/assets.ts';
import type { Family, SendAsset } from '../../wallet/send-asset.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { startApp, type TestApp } from '../engine/test-app.ts';

const world = startTestWorld();
let app: TestApp;
// After a test that uses `payFromNewPhone` this is the second call for the same app, so `end` has
// to bear being called twice.
afterEach(() => app.end());

/** Starts another phone with the same phrase. */
async function startPhone(family: Family) {
  // Without a stored outbox this phone knows nothing of what the phone before it has signed, so it
  // can choose a nonce that a lost payment already has.
  app = await startApp({ disk: { outbox: null } });
  const { coinType, id } = COINS[family];
  const token = await app.unlock();
  const { address, derivationPath } = await app.core.deriveAddressWithPath(token, coinType, '');
  app.registry.addWallet({ coinId: id, label: null, address, derivationPath, origin: 'added' });
  return { asset: nativeAssetForFamily(family) as SendAsset, fromAddress: address };
}

/** Pays from a new phone, which then stands still. Returns a function that looks the payment up. */
async function payFromNewPhone(family: Family, to: string, amountBase: string) {
  const { asset, fromAddress } = await startPhone(family);
  await hurry(app.payNow({ asset, fromAddress, to, amountBase }));
  // Ended before the clock moves on, so that this phone can't send a lost payment again.
  app.end();
  // TON's server takes one request a second, and knows all phones by the same address.
  await passTime(2000);
  const { paymentsOf } = await import('./families.ts');
  // The outbox was empty when the phone started, so its first entry is this payment.
  const [{ signed }] = JSON.parse(app.outboxToJson());
  // The signature, asset and address are kept here, so the lookup still works after `app` has been
  // replaced by the next phone. A lookup that throws gives 'unclear', and so does a family without
  // payments.
  return () =>
    hurry(
      paymentsOf(family)?.look(signed[0], asset.chainId, fromAddress) ?? Promise.reject(),
    ).catch(() => 'unclear');
}

/** The servers of a coin whose ledger counts payments at once, and lists them later. */
const ledgerRow = (
  family: Family,
  ledgerOf: (services: Services) => Ledger,
  friend: string,
  amount: string,
  fates: Pick<Row, 'early' | 'overtaken'>,
): Row => ({
  ...{ family, friend, amount, ...fates },
  chain: ledgerOf,
  breakNext: (services) =>
    ledgerOf(services).takeAndFail(new Refusal(504, { message: 'gateway timeout' })),
  received: (services) => ledgerOf(services).account(friend).balance,
});

/**
 * What the two tests need to know about a family. Only the first one uses `early` and `overtaken`,
 * and only the second one `breakNext` and `received`.
 */
type Row = {
  readonly family: Family;
  readonly chain: (services: Services) => {
    /**
     * Transactions are found only after this many seconds, while the count of them goes up at
     * once. 0 ends the lag.
     */
    findLate(lagSec: number): void;
    /**
     * 'swallow' loses the next payment, so its nonce stays free for the next phone.
     */
    onNextSend(reaction: 'swallow'): void;
  };
  /** The next payment is passed on, and then the server reports that its own connection broke. */
  readonly breakNext: (services: Services) => void;
  readonly received: (services: Services, friend: string) => bigint;
  readonly friend: string;
  readonly amount: string;
  /** While the servers count transactions that they don't find: nothing tells which one was used. */
  readonly early: string;
  /** After that, the state of a payment whose nonce another one has used. */
  readonly overtaken: string;
};

/**
 * No row has 'dead' as its `early` state, which is the rule that the first test checks. Where
 * `overtaken` is 'dead', the state may change only after the servers find the transaction that
 * took the nonce.
 */
const ROWS: readonly Row[] = [
  {
    family: 'evm',
    chain: ({ evm }) => evm.chain(1),
    breakNext: ({ evm }) => evm.chain(1).onNextSend('lose-sequencer'),
    received: ({ evm }, friend) => evm.chain(1).balanceOf(friend),
    ...{ friend: `0x${'0f'.repeat(20)}`, amount: '7' },
    ...{ early: 'doubtful', overtaken: 'doubtful' },
  },
  {
    family: 'ton',
    chain: ({ ton }) => ton,
    breakNext({ ton }) {
      const error = 'LITE_SERVER_NETWORKtimeout for adnl query query';
      ton.takeAndFail(new Refusal(500, { ok: false, error, code: 500 }));
    },
    received: ({ ton }, friend) => ton.account(friend).balance,
    ...{ friend: 'UQCD39VS5jcptHL8vMjEXrzGaRcCVYto7HUn4bpAOg8xqEBI', amount: '1500000000' },
    ...{ early: 'unclear', overtaken: 'dead' },
  },
  {
    family: 'stellar',
    chain: ({ stellar }) => stellar,
    breakNext: ({ stellar }) => stellar.takeAndFail(new Refusal(504, { title: 'Timeout' })),
    received: ({ stellar }, friend) => stellar.account(friend).balance,
    ...{ friend: 'GA7QYNF7SOWQ3GLR2BGMZEHXAVIRZA4KVWLTJJFC7MGXUA74P7UJVSGZ', amount: '25000000' },
    ...{ early: 'unclear', overtaken: 'dead' },
  },
  ledgerRow('tezos', ({ tezos }) => tezos, 'tz1VSUr8wwNhLAzempoch5d6hLRiTh8Cjcjb', '2500000', {
    early: 'doubtful',
    overtaken: 'doubtful',
  }),
  ledgerRow('ripple', ({ xrp }) => xrp, 'rPT1Sjq2YGrBMTttX4GZHjKu9dyfzbpAYe', '2500000', {
    ...{ early: 'doubtful', overtaken: 'doubtful' },
  }),
  ledgerRow(
    'polkadot',
    ({ polkadot }) => polkadot,
    '15oF4uVJwmo4TdGW7VfQxNLavjCXviqxT9S1MgbjMNHr6Sp5',
    '15000000000',
    { early: 'unclear', overtaken: 'dead' },
  ),
  ledgerRow(
    'algorand',
    ({ algorand }) => algorand,
    'GD64YIY3TWGDMCNPP553DZPPR6LDUSFQOIJVFDPPXWEG3FVOJCCDBBHU5A',
    '2500000',
    { early: 'missing', overtaken: 'missing' },
  ),
  ledgerRow('tron', ({ tron }) => tron, 'TJRabPrwbZy45sbavfcjinPJC18kjpRTv8', '2500000', {
    ...{ early: 'missing', overtaken: 'missing' },
  }),
];

/** Their libraries load too slowly for a clock that runs fast. */
const listLedgers = ({ ton, stellar, tezos, xrp, polkadot, algorand, tron }: Services) => [
  ...[ton, stellar, tezos, xrp, polkadot, algorand, tron],
];

// Two phones of the same wallet pay one after the other. The first payment is lost, and the second
// one lands. While nothing is found, both lookups must give the same answer, because the raised
// count could belong to either payment.
test.each(ROWS)(
  '$family: a payment is never called dead while servers count transactions that they don’t find',
  { timeout: 60_000 },
  async ({ family, chain: chainOf, friend, amount, early, overtaken }) => {
    const chain = chainOf(world.services);
    await Promise.all(listLedgers(world.services).map((ledger) => ledger.load()));
    chain.onNextSend('swallow');
    const lookForLost = await payFromNewPhone(family, friend, amount);
    // The added digit makes the amounts differ, such as 7 and 71, so the two transactions can't be
    // the same.
    const lookForLanded = await payFromNewPhone(family, friend, `${amount}1`);
    chain.findLate(90);
    await passTime(3000);
    expect([await lookForLost(), await lookForLanded()]).toEqual([early, early]);
    // With the 3 seconds from above, at least 93 have passed since the second payment, more than
    // the lag of 90.
    await passTime(90_000);
    expect([await lookForLost(), await lookForLanded()]).toEqual([overtaken, 'landed']);
    chain.findLate(0);
  },
);

// A payment made twice would show in the balance: for the evm row it would grow by 14 instead of
// 7.
test.each(ROWS)(
  '$family: the answer breaks off, and servers find the payment a minute later: it is made once',
  { timeout: 60_000 },
  async ({ family, chain: chainOf, breakNext, received, friend, amount }) => {
    const { services } = world;
    // The friend may already have money from the test above, so only the difference counts.
    const before = received(services, friend);
    const wallet = await startPhone(family);
    chainOf(services).findLate(60);
    breakNext(services);
    const { kind } = await hurry(app.payNow({ ...wallet, to: friend, amountBase: amount }));
    // Both are right at this moment, as it depends on whether the app has already learned what
    // became of the payment.
    expect(['sent', 'unanswered']).toContain(kind);
    // Far longer than the lag of 60 seconds, so that a second payment would have time to arrive,
    // too.
    await passTime(5 * 60_000);
    expect(app.getOutbox()).toEqual([]);
    expect(received(services, friend) - before).toBe(BigInt(amount));
    chainOf(services).findLate(0);
  },
);
