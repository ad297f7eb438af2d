/*
 * Runs the outbox against one simulated ledger per family while a gateway interferes with
 * requests, and then checks that no payment was made twice or forgotten. All payments of a case go
 * to the same recipient, so the amount identifies a payment, and `told` maps each amount to what
 * the user last read. Random events pay, queue, retry, restart the app and disturb the ledger or
 * gateway. After that the faults are lifted, and the app gets repeated retries before the ledger
 * is compared with `told`.
 */
import { expect, test } from 'vitest';
import type { Coin } from '../../../sandbox/bitcoin/coin.ts';
import type { Ledger } from '../../../sandbox/ledgers/ledger.ts';
import type { Reaction } from '../../../sandbox/payment-hosts.ts';
import type { Services } from '../../../sandbox/services.ts';
import { COINS } from '../../chains/coins.ts';
import { mulberry32 } from '../../core/mulberry32.ts';
import { nativeAssetForFamily } from '../../wallet/assets.ts';
import type { Family, SendAsset } from '../../wallet/send-asset.ts';
import { passTime } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { startApp, type TestApp } from './test-app.ts';
import { createGateway } from './test-gateway.ts';

type Case = {
  readonly ledger: (services: Services) => Ledger | Coin;
  readonly to: string;
  /** In base units. */
  readonly amount: bigint;
};

/** The EVM chains have a test of their own. */
const CASES: Partial<Record<Family, Case>> = {
  algorand: {
    ledger: ({ algorand }) => algorand,
    to: 'GD64YIY3TWGDMCNPP553DZPPR6LDUSFQOIJVFDPPXWEG3FVOJCCDBBHU5A',
    amount: 1_000_000n,
  },
  polkadot: {
    ledger: ({ polkadot }) => polkadot,
    to: '15oF4uVJwmo4TdGW7VfQxNLavjCXviqxT9S1MgbjMNHr6Sp5',
    amount: 15_000_000_000n,
  },
  stellar: {
    ledger: ({ stellar }) => stellar,
    to: 'GA7QYNF7SOWQ3GLR2BGMZEHXAVIRZA4KVWLTJJFC7MGXUA74P7UJVSGZ',
    amount: 25_000_000n,
  },
  tezos: {
    ledger: ({ tezos }) => tezos,
    to: 'tz1VSUr8wwNhLAzempoch5d6hLRiTh8Cjcjb',
    amount: 2_500_000n,
  },
  ton: {
    ledger: ({ ton }) => ton,
    to: 'UQCD39VS5jcptHL8vMjEXrzGaRcCVYto7HUn4bpAOg8xqEBI',
    amount: 150_000_000n,
  },
  tron: {
    ledger: ({ tron }) => tron,
    to: 'TJRabPrwbZy45sbavfcjinPJC18kjpRTv8',
    amount: 25_000_000n,
  },
  ripple: {
    ledger: ({ xrp }) => xrp,
    to: 'rPT1Sjq2YGrBMTttX4GZHjKu9dyfzbpAYe',
    amount: 25_000_000n,
  },
  solana: {
    ledger: ({ solana }) => solana,
    to: '9xQeWvG816bUx9EPjHmaT23yvVM2ZWbrrpZb9PusVFin',
    amount: 15_000_000n,
  },
  bitcoin: {
    ledger: ({ bitcoinFamily }) => bitcoinFamily.bitcoin,
    to: 'bc1p0xlxvlhemja6c4dqv22uapctqupfhlxm9h8z3k2e72q4k9hcz7vqzk5jj0',
    amount: 20_000n,
  },
  dogecoin: {
    ledger: ({ bitcoinFamily }) => bitcoinFamily.dogecoin,
    to: 'DH5yaieqoZN36fDVciNyRueRGvGLR3mr7L',
    amount: 200_000_000n,
  },
  bitcoincash: {
    ledger: ({ bitcoinFamily }) => bitcoinFamily.bitcoinCash,
    to: 'bitcoincash:qpm2qsznhks23z7629mms6s4cwef74vcwvy22gdx6a',
    amount: 20_000n,
  },
};

/**
 * These are picked with equal chance, so one send in five that gets a reaction is answered
 * normally.
 */
const REACTIONS: readonly Reaction[] = ['answer', 'break-off', 'vanish', 'silence', 'swallow'];
/** More runs, such as `RUNS=100`, find rarer faults. */
const RUNS = Number(process.env.RUNS ?? 1);

const world = startTestWorld();

/** The number of payments with this amount that are in a block or waiting. */
const count = (ledger: Ledger | Coin, amount: bigint): number =>
  'payments' in ledger
    ? ledger.payments.filter((one) => one.amount === amount && /waiting|landed/.test(one.state))
        .length
    : ledger.transactions
        .filter(({ state }) => /waiting|mined/.test(state))
        .filter(({ outputs }) => outputs.some(({ value }) => BigInt(value) === amount)).length;

// Makes one test per family and run. With RUNS=2, each family appears as run 1 and run 2.
test.each(
  Object.entries(CASES).flatMap(([family, one]) =>
    Array.from({ length: RUNS }, (_, run) => [family as Family, run + 1, one] as const),
  ),
)(
  '%s, run %i: gateways that answer in place of nodes cause no double payment and no forgotten one',
  { timeout: 60_000 },
  async (family, run, { ledger: ledgerOf, to, amount }) => {
    // The seed is the run number alone, so all families start from the same random sequence.
    const random = mulberry32(run);
    const pick = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)] as T;
    const ledger = ledgerOf(world.services);
    // Only some ledgers have something to load, and it has to be there before the app starts and
    // the account is funded.
    if ('load' in ledger) await ledger.load();
    const gateway = createGateway(random);
    const disk: { outbox: string | null } = { outbox: null };
    const asset = nativeAssetForFamily(family) as SendAsset;
    let life = { left: 0 };
    let fromAddress = '';

    async function start(): Promise<TestApp> {
      // A new object for each app, so that the steps of an ended app aren't refilled by a restart.
      const own = { left: Number.POSITIVE_INFINITY };
      life = own;
      const { request } = gateway;
      const next = await startApp({ disk, request, stepsLeft: () => own.left-- });
      const { coinType, id } = COINS[family];
      const account = await next.core.deriveAddressWithPath(await next.unlock(), coinType, '');
      const { address, derivationPath } = account;
      // Only the outbox text is handed from one app to the next, so the wallet is added again at
      // each start.
      next.registry.addWallet({
        coinId: id,
        label: null,
        address,
        derivationPath,
        origin: 'added',
      });
      // Kept outside the app, because the funding and all drafts need the sender's address.
      fromAddress = address;
      return next;
    }
    let app = await start();
    // A run makes at most 30 payments, so a thousand times the base amount keeps the balance from
    // becoming the reason for a failure.
    if ('setFunds' in ledger) ledger.setFunds(fromAddress, 1000 * Number(amount));
    else ledger.setBalance(fromAddress, 1000n * amount);

    /** The text that the user has read, by the payment's amount. */
    const told = new Map<bigint, string>();
    const draft = (amountBase: bigint) => ({ asset, fromAddress, to, amountBase: `${amountBase}` });
    // For Algorand, run 1 pays 1000100, then 1000101 and so on. The 30 steps use fewer than 100
    // amounts, so runs on the same ledger don't overlap.
    const next = () => amount + BigInt(100 * run + told.size);
    function payNow(): void {
      const paid = next();
      // Entered before the payment starts, since the map's size determines the next amount. The
      // empty text means that nothing is owed yet, and it stays if the payment is rejected.
      told.set(paid, '');
      const asked = app;
      app.payNow(draft(paid)).then(
        ({ kind }) => asked === app && told.set(paid, kind),
        () => {},
      );
    }
    const events: readonly (() => unknown)[] = [
      payNow,
      payNow,
      () => {
        const queued = next();
        // A queued payment is owed at once, so it counts as "sent" without waiting for an answer.
        told.set(queued, 'sent');
        app.enqueue(draft(queued));
      },
      () => app.retryAll(),
      async () => {
        // The app gets 0 to 11 more steps, which can end it between signing, storing and sending.
        life.left = Math.floor(random() * 12);
        await passTime(2000);
        life.left = 0;
        app.end();
        app = await start();
      },
      () => ledger.onNextSend(pick(REACTIONS)),
      () => ledger.behave('normal'),
      () => 'findLate' in ledger && ledger.findLate(pick([0, 3, 20, 90]), pick([undefined, 0])),
      () => {
        gateway.trouble = pick([0, 0.1, 0.4, 0.9]);
      },
    ];
    for (let step = 0; step < 30; step += 1) {
      await pick(events)();
      await passTime(pick([200, 1000, 3000, 10_000, 30_000]));
    }

    gateway.trouble = 0;
    if ('findLate' in ledger) ledger.findLate(0);
    // Sixteen rounds of 30 seconds give waiting payments eight minutes of simulated time, with a
    // retry after each round.
    for (let rounds = 0; rounds < 16; rounds += 1) {
      ledger.behave('normal');
      await Promise.all([app.findOutWhetherOnline(), passTime(30_000)]);
      app.retryAll();
    }
    await passTime(60_000);
    for (const [paid, word] of told) {
      // A payment with another word, or none, may have landed or not. The limit of one payment
      // applies to it all the same.
      const isOwed = ['sent', 'unanswered'].includes(word);
      expect(count(ledger, paid), `${paid}, told: ${word}`).toBeLessThan(2);
      if (isOwed) expect(count(ledger, paid), `${paid}, told: ${word}`).toBe(1);
    }
    app.end();
  },
);
