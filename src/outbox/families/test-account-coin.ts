/*
 * Registers the tests that every account-based coin shares, run against a simulated ledger.
 * `testAccountCoin` is called once at the top of a coin's test file; its hooks start an app with
 * one wallet before each test and end it afterwards. The object it returns is empty until the
 * first hook has run, so callers may read its fields inside a test but not at the top level. The
 * tests lose answers, halt blocks or move the clock, and then compare what the ledger shows with
 * what the app says about the payment.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import type { Ledger } from '../../../sandbox/ledgers/ledger.ts';
import type { Services } from '../../../sandbox/services.ts';
import { COINS } from '../../chains/coins.ts';
import { nativeAssetForFamily } from '../../wallet/assets.ts';
import type { Family, SendAsset } from '../../wallet/send-asset.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import type { OutboxDraft } from '../engine/entry.ts';
import { startApp, type TestApp, waitUntil } from '../engine/test-app.ts';
import type { AccountCoin } from './account-coin.ts';

type Options = {
  readonly family: Family;
  /**
   * Without it, the native coin of the family is used.
   */
  readonly asset?: SendAsset;
  /**
   * A function, because the services are read only in the setup of each test.
   */
  readonly ledger: (services: Services) => Ledger;
  /** An address on this chain that gets the payments. */
  readonly friend: string;
  /** In base units. It is enough to open an account. */
  readonly amount: bigint;
  /**
   * The client sends the same bytes until the network has them, so a node that took nothing goes unnoticed.
   */
  readonly isPersistent?: boolean;
  /** How long a payment stays valid at most. */
  readonly validMinutes?: number;
  /** A payment stays valid for as long as its nonce is free. */
  readonly isAgeless?: boolean;
};

/** The first test of a file also loads the chain's library. */
const LOADING_LIMIT_MS = 60_000;

/** A phone with one wallet. Every test restarts the phone. */
type CoinPhone = {
  readonly ledger: Ledger;
  readonly app: TestApp;
  readonly coin: AccountCoin;
  /**
   * A payment of `amount` from the wallet to the friend. Tests that need another amount or
   * recipient spread it into a new object.
   */
  readonly draft: OutboxDraft;
  /** The amount that the friend has received. */
  readonly received: () => bigint;
};

/**
 * Tests that every account-based coin has to pass, whatever the nodes do. Returns the phone for the coin's
 * own tests.
 */
export function testAccountCoin({ family, ledger: ledgerOf, friend, amount, ...given }: Options) {
  const asset = given.asset ?? (nativeAssetForFamily(family) as SendAsset);
  const world = startTestWorld();
  // The setup refills this same object for each test. Putting a new object in its place would
  // leave the coin's own tests with the empty one they got at the start.
  const phone = {} as { -readonly [Key in keyof CoinPhone]: CoinPhone[Key] };

  beforeEach(async () => {
    const ledger = ledgerOf(world.services);
    await ledger.load();
    // A test may end with halted blocks or a failing node, so both are put right before the next
    // one.
    ledger.behave('normal');
    ledger.isMoving = true;
    // Without a stored outbox, no payment of an earlier test is taken up again.
    const app = await startApp({ disk: { outbox: null } });
    const { coinType, id } = COINS[family];
    const token = await app.unlock();
    const account = await app.core.deriveAddressWithPath(token, coinType, '');
    const { address, derivationPath } = account;
    app.registry.addWallet({ coinId: id, label: null, address, derivationPath, origin: 'added' });
    const { accountCoinFor } = await import('./account-coin.ts');
    // The friend may already own something, so `received()` counts from here: 50 before and 57 now
    // give 7.
    const before = ledger.pending(friend).balance;
    Object.assign(phone, {
      app,
      ledger,
      coin: accountCoinFor(asset, address),
      draft: { asset, fromAddress: address, to: friend, amountBase: String(amount) },
      received: () => ledger.pending(friend).balance - before,
    });
  }, LOADING_LIMIT_MS);
  afterEach(async () => {
    // The app ends first. The clock then runs on for two seconds, so that work still under way is
    // over before the next setup.
    phone.app.end();
    await passTime(2000);
  });

  describe(`every coin: ${asset.symbol}`, () => {
    test('a payment arrives, under the id that was given', async () => {
      // The blanks around the address stand for careless pasting. The ledger must still see the
      // bare address.
      const id = await hurry(phone.coin.send(amount, ` ${friend} `));
      await passTime(3000);
      expect(phone.ledger.payment(id)).toMatchObject({ to: friend, state: 'landed' });
      expect(phone.received()).toBe(amount);
      // The history may still be empty, which is accepted. A row without a direction can be
      // recognised only by its id.
      const [row] = await hurry(phone.coin.getActivity());
      if (row)
        expect(row).toMatchObject(row.direction ? { direction: 'out', amount } : { txid: id });
    });

    test.each(['break-off', 'silence'] as const)(
      'the answer is lost (%s): the payment is found',
      async (reaction) => {
        phone.ledger.onNextSend(reaction);
        // The ledger has the payment, but the app never hears so from the broadcast. It can say
        // "sent" only after finding the payment itself.
        expect(await hurry(phone.app.payNow(phone.draft))).toMatchObject({ kind: 'sent' });
        await passTime(5000);
        expect(phone.received()).toBe(amount);
      },
    );

    test('the node takes a queued payment and vanishes: a retry pays once', async () => {
      // The payment does reach the ledger before the node falls silent. A retry that made a new,
      // independent payment would bring the friend twice the amount.
      phone.ledger.onNextSend('vanish');
      phone.app.enqueue(phone.draft);
      await waitUntil(() => phone.app.getOutbox()[0]?.status === 'parked');
      phone.ledger.behave('normal');
      phone.app.retryAll();
      await waitUntil(() => phone.app.getOutbox().length === 0);
      await passTime(5000);
      expect(phone.received()).toBe(amount);
    });

    test("the balance is gone before a queued payment lands: nothing arrives, and the app doesn't say it did", async () => {
      const { ledger, app, draft, coin } = phone;
      const { balance } = ledger.account(coin.address);
      // Runs between signing and sending. It leaves just the amount in the account and nothing for
      // the fee, so the signed payment can't go through.
      const onSigned = async () => ledger.setBalance(coin.address, amount);
      await hurry(app.payNow(draft, { purpose: 'rent', onSigned })).catch(() => {});
      await passTime(20_000);
      // No record of the payment is as good as a failed one. Any other fate would claim too much.
      expect((await app.findPayment('rent'))?.fate ?? 'failed').toBe('failed');
      expect(phone.received()).toBe(0n);
      ledger.setBalance(coin.address, balance);
    });

    test('two equal payments at the same moment are both made', async () => {
      const { app, draft } = phone;
      // Neither call waits for the other, so both could pick the same nonce. One would then
      // displace the other, and the friend would get the amount only once.
      const ends = await hurry(Promise.all([app.payNow(draft), app.payNow(draft)]));
      expect(ends).toMatchObject([{ kind: 'sent' }, { kind: 'sent' }]);
      await passTime(20_000);
      expect(phone.received()).toBe(2n * amount);
    });

    test('nothing is signed if the fee is more than twice the reviewed one, or the amount above the balance', async () => {
      const { app, draft, coin } = phone;
      const { feeBase, maxBase } = await hurry(coin.quote(friend));
      // The largest reviewed fee whose double is still below the real one. For a fee of 100 it is
      // 49, and twice that is 98; for 101 it is 50, which gives 100.
      const reviewed = (feeBase - 1n) / 2n;
      expect(await hurry(app.payNow(draft, { reviewed }))).toMatchObject({ kind: 'changed' });
      // One unit above the limit is enough to be refused, so the limit is tested exactly.
      const all = { ...draft, amountBase: String(maxBase + 1n) };
      await expect(hurry(app.payNow(all))).rejects.toThrow('exceeds the spendable balance');
      await passTime(3000);
      expect(phone.received()).toBe(0n);
    });

    test('blocks stay full for longer than a payment is valid: it arrives once', async () => {
      const { ledger, app, draft } = phone;
      const { validMinutes = 3 } = given;
      ledger.isMoving = false;
      app.enqueue(draft);
      // The count starts at zero and includes the limit, so the blocks stand still for one minute
      // longer than a payment is valid: four minutes for the default of three. Each round also
      // asks for a retry, which may sign anew once the old payment has expired.
      for (let minutes = 0; minutes <= validMinutes; minutes += 1) {
        await passTime(60_000);
        app.retryAll();
      }
      ledger.isMoving = true;
      // Blocks move again, and three more minutes let the last signed payment land. An older one
      // that landed as well would double the amount.
      for (let minutes = 0; minutes < 3; minutes += 1) {
        await passTime(60_000);
        app.retryAll();
      }
      expect(app.getOutbox()).toEqual([]);
      expect(phone.received()).toBe(amount);
    });

    test.skipIf(given.isAgeless)('one that no block takes in time has expired', async () => {
      const { ledger, app, draft } = phone;
      const { validMinutes = 3 } = given;
      ledger.isMoving = false;
      await hurry(app.payNow(draft));
      // After some time the payment is looked up only every ten minutes.
      await passTime((validMinutes + 12) * 60_000);
      const lastError = expect.stringContaining('Nothing was sent');
      expect(app.getOutbox()).toMatchObject([{ status: 'parked', end: 'expired', lastError }]);
    });

    test.skipIf(given.isAgeless)(
      'a lost payment of yesterday is over for sure if its nonce is still unused',
      async () => {
        const { ledger, app, draft } = phone;
        ledger.onNextSend('lose');
        expect(await hurry(app.payNow(draft))).toMatchObject({ kind: 'unanswered' });
        const [{ signed }] = JSON.parse(app.outboxToJson());
        // Jumps a whole day without running the timers in between, as if the phone had been off.
        vi.setSystemTime(Date.now() + 24 * 60 * 60_000);
        ledger.behave('normal');
        // An unused nonce proves that the payment never landed, and its age that it no longer can.
        // Without a noted nonce there is no such proof, so the app may only say that it's
        // uncertain.
        const hasNonce = signed[0].slots.length > 0;
        const text = hasNonce ? 'Nothing was sent' : 'It may have gone through';
        await waitUntil(() => app.getOutbox()[0]?.lastError?.startsWith(text) === true);
      },
    );

    test('a lost payment comes back after its purpose was paid with another amount: only one arrives', async () => {
      const { ledger, app, draft, received } = phone;
      ledger.onNextSend('lose');
      const pay = (amountBase: string) =>
        hurry(app.payNow({ ...draft, amountBase }, { purpose: 'rent' }).catch(() => {}));
      await pay('7');
      ledger.behave('normal');
      await pay('9');
      await hurry(ledger.bringBack());
      await passTime(20_000);
      // Either payment may win. A sum of 16 would mean that the rent was paid twice, and 0 that it
      // wasn't paid at all.
      expect([7n, 9n]).toContain(received());
    });

    test('with slow answers the phone still knows within a minute that a payment has landed', async () => {
      const { ledger, app, draft } = phone;
      // Each answer now takes a second, so a long chain of lookups, one after another, would use
      // up the minute.
      ledger.behave({ delayMs: 1000 });
      await hurry(app.payNow({ ...draft, amountBase: '7' }, { purpose: 'rent' }));
      await passTime(60_000);
      ledger.behave('normal');
      expect(await hurry(app.findPayment('rent'))).toMatchObject({ fate: 'landed' });
    });

    test('a node that took nothing gets the payment again', async () => {
      phone.ledger.onNextSend('swallow');
      await hurry(phone.app.payNow(phone.draft));
      // A persistent client has already sent the bytes again before `payNow` returns, so the
      // friend may have the money by now.
      if (!given.isPersistent) expect(phone.received()).toBe(0n);
      await passTime(20_000);
      expect(phone.received()).toBe(amount);
    });
  });
  return phone as CoinPhone;
}
