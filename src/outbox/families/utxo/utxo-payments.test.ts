/*
 * Drives UTXO payments through a whole app on a simulated chain, with faults such as vanished
 * answers, dropped transactions, explorers that lag and fees that rise. `openPhone` has to run
 * first, because it fills the shared variables that `pay`, `received`, `first` and `restart` read.
 * A typical test pays, disturbs the network, retries, and compares the friend's gain with the
 * amount owed, which reveals lost and doubled payments alike. The simulated chain is shared by the
 * tests, so several of them put funds and fee rates back at the end.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import type { Coin } from '../../../../sandbox/bitcoin/coin.ts';
import { COINS } from '../../../chains/coins.ts';
import { BITCOIN_COINS, type UtxoFamily } from '../../../chains/utxo/utxo-coin-for.ts';
import { nativeAssetForFamily } from '../../../wallet/assets.ts';
import type { NewWallet } from '../../../wallet/registry.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { hurry, passTime } from '../../../wallet/test-time.ts';
import { startTestWorld } from '../../../wallet/test-world.ts';
import type { OutboxDraft } from '../../engine/entry.ts';
import { startApp, type TestApp, waitUntil } from '../../engine/test-app.ts';
import { OTHER_WAITS } from '../../engine/trouble-texts.ts';

const FRIENDS: Readonly<Record<UtxoFamily, string>> = {
  bitcoin: 'bc1p0xlxvlhemja6c4dqv22uapctqupfhlxm9h8z3k2e72q4k9hcz7vqzk5jj0',
  litecoin: 'ltc1qw508d6qejxtdg4y5r3zarvary0c5xw7kgmn4n9',
  dogecoin: 'DH5yaieqoZN36fDVciNyRueRGvGLR3mr7L',
  bitcoincash: 'bitcoincash:qpm2qsznhks23z7629mms6s4cwef74vcwvy22gdx6a',
};

const world = startTestWorld();
let disk: { outbox: string | null };
let app: TestApp;
let token: string;
let wallet: NewWallet;
let coin: Coin;
/** Pays a friend a tenth of the balance. */
let draft: OutboxDraft;
let before = 0;

/**
 * Starts an app with an empty outbox and registers a wallet derived from its core. `before` is
 * read last, so that `received` counts just what the friend gains from here on, whatever he
 * already had.
 */
async function openPhone(family: UtxoFamily): Promise<void> {
  const { bitcoinCash, ...others } = world.services.bitcoinFamily;
  coin = family === 'bitcoincash' ? bitcoinCash : others[family];
  disk = { outbox: null };
  app = await startApp({ disk });
  token = await app.unlock();
  const { coinType, id } = COINS[family];
  const { address, derivationPath } = await app.core.deriveAddressWithPath(token, coinType, '');
  wallet = { coinId: id, label: null, address, derivationPath, origin: 'added' };
  app.registry.addWallet(wallet);
  const to = FRIENDS[family];
  const amountBase = String(Math.floor(coin.balance(address) / 10));
  const asset = nativeAssetForFamily(family) as SendAsset;
  draft = { asset, fromAddress: address, to, amountBase };
  before = coin.balance(to);
}

/**
 * Closes the app and opens another on the same `disk`, as a user does on one phone. The wallet is
 * registered again, and `token` is renewed because `spendElsewhere` signs with it. A given
 * `stepsLeft` lets a test cut the new app off in the middle of its work.
 */
async function restart(stepsLeft?: () => number): Promise<void> {
  app.end();
  app = await startApp({ disk, ...(stepsLeft && { stepsLeft }) });
  app.registry.addWallet(wallet);
  token = await app.unlock();
}

/** Another phone of the user spends the same outputs as a payment. */
async function spendElsewhere(
  family: UtxoFamily,
  rival: Coin['transactions'][number] | undefined,
): Promise<void> {
  // One shared input is enough for a conflict, since an output can be spent once. Of a value of
  // 1,000,000, the wallet gets 900,000 back and 100,000 is the fee, so the friend's balance
  // doesn't change.
  const [input = { txid: '', vout: 0 }] = rival?.inputs ?? [];
  const value = coin.find(input).output?.value ?? 0;
  const { buildAndSign, broadcast } = BITCOIN_COINS[family];
  const { rawHex } = await buildAndSign(
    app.core,
    token,
    JSON.stringify([{ ...input, value }]),
    JSON.stringify([{ address: draft.fromAddress, value: Math.round(value * 0.9) }]),
    Math.round(value * 0.1),
    draft.fromAddress,
    '',
  );
  await hurry(broadcast(rawHex));
}

/**
 * Tests with two payments send one and two tenths. A gain of three tenths then means that both
 * arrived, while one or two tenths tells which of them did.
 */
const tenths = (count: number) => String(count * Number(draft.amountBase));
const pay = (amountBase = tenths(1), reviewed?: unknown) =>
  hurry(app.payNow({ ...draft, amountBase }, { reviewed }));
const received = () => coin.balance(draft.to) - before;
const first = () => app.getOutbox()[0];

// The faults end before the 5 seconds pass, so work that is still running meets a network that
// answers and mines before the app is closed.
afterEach(async () => {
  coin.behave('normal');
  coin.isMining = true;
  coin.fallBehind(false);
  await passTime(5000);
  app.end();
});

describe.each(Object.keys(FRIENDS) as UtxoFamily[])('payments on %s', (family) => {
  beforeEach(() => openPhone(family));

  test('a payment arrives under its id, and the change comes back', async () => {
    const funds = coin.balance(draft.fromAddress);
    const outcome = await pay();
    const sent = coin.transactions.at(-1);
    expect(outcome).toMatchObject({ kind: 'sent', hash: sent?.txid });
    expect(received()).toBe(Number(tenths(1)));
    // If the change were lost, the wallet's balance would fall by more than the amount and the
    // fee.
    expect(funds - coin.balance(draft.fromAddress)).toBe(received() + (sent?.fee ?? 0));
    await waitUntil(() => app.outboxToJson().includes('"end":"landed"'));
  });

  test('with slow answers the phone still knows within a minute that a payment has landed', async () => {
    coin.behave({ delayMs: 1000 });
    await pay();
    await passTime(60_000);
    expect(app.outboxToJson()).toContain('"end":"landed"');
  });

  test('the nodes take a queued payment and vanish: after a restart a retry pays once', async () => {
    coin.onNextSend('vanish');
    app.enqueue(draft);
    await waitUntil(() => first()?.status === 'parked');
    await restart();
    // The fee rate hasn't changed, so `sign` would hand back the stored transaction. Its id stays
    // the same, and sending it a second time can't pay the friend twice.
    coin.behave('normal');
    app.retryAll();
    await waitUntil(() => !first());
    expect(received()).toBe(Number(tenths(1)));
  });

  test('two payments in a row while explorers are behind: neither replaces the other', async () => {
    coin.isMining = false;
    coin.fallBehind(true);
    await pay();
    // Three times the rate is beyond the doubling at which `isOutbid` has a payment signed again.
    // If the app took the second payment for a new version of the first, it would replace it here.
    coin.feeRate *= 3;
    expect(await pay(tenths(2))).toMatchObject({ kind: 'sent' });
    coin.feeRate /= 3;
    coin.fallBehind(false);
    expect(received()).toBe(Number(tenths(3)));
  });

  test('another phone has spent the same outputs: a retry makes one new payment', async () => {
    coin.isMining = false;
    await pay();
    const lost = coin.transactions.at(-1);
    coin.drop(lost?.txid ?? '');
    await spendElsewhere(family, lost);
    // While the other phone's payment waits, nodes may drop it, and the first one may still land.
    await passTime(40_000);
    expect(first()).toBeUndefined();
    // Until now `lookAlone` found a waiting rival and threw 'later', which leaves the payment
    // undecided. Once the rival has landed, the fate is 'dead', and the user may pay anew.
    coin.isMining = true;
    await waitUntil(() => first()?.status === 'parked');
    expect(first()?.lastError).toContain('another transaction used its slot');
    expect(received()).toBe(0);
    app.retryAll();
    await waitUntil(() => !first());
    expect(received()).toBe(Number(tenths(1)));
  });
});

describe('faults of the network', () => {
  beforeEach(() => openPhone('bitcoin'));
  afterEach(() => {
    // The numbers in these tests build on a rate of 4. A payment from one output is estimated at
    // 140 bytes, so its fee is 560.
    coin.feeRate = 4;
    coin.leastFeeRate = 1;
  });

  test.each([
    { feeRate: 8, name: 'is sent again unchanged' },
    {
      feeRate: 40,
      name: 'is signed again with the same outputs and a higher fee once fees have risen',
    },
  ])('a lost payment $name', async ({ feeRate }) => {
    coin.isMining = false;
    coin.onNextSend('vanish');
    app.enqueue(draft);
    await waitUntil(() => first()?.status === 'parked');
    const lost = coin.transactions.at(-1);
    coin.drop(lost?.txid ?? '');
    coin.feeRate = feeRate;
    coin.behave('normal');
    app.retryAll();
    await waitUntil(() => !first());
    const again = coin.transactions.at(-1);
    expect(again?.inputs).toEqual(lost?.inputs);
    // A rate of 8 is not more than twice 4, so the old transaction goes out with its old fee. A
    // rate of 40 is, and the same size then costs ten times as much.
    expect(again?.fee).toBe((lost?.fee ?? 0) * (feeRate > 8 ? 10 : 1));
    expect(received()).toBe(Number(tenths(1)));
  });

  test.each([
    { feeRate: 7, leastFeeRate: 6 },
    // A node that has kept the payment replaces it only if the new fee is higher by the relay fee.
    { feeRate: 4.6, leastFeeRate: 4.5 },
  ])(
    'a lost payment that nodes refuse for its fee is signed again by the next retry: %o',
    async (rates) => {
      coin.isMining = false;
      coin.onNextSend('vanish');
      app.enqueue(draft);
      await waitUntil(() => first()?.status === 'parked');
      const lost = coin.transactions.at(-1);
      coin.drop(lost?.txid ?? '');
      Object.assign(coin, rates);
      coin.behave('normal');
      // This retry sends the old transaction, because 7 is not more than twice 4. The refusal
      // marks it as too cheap, which lowers the factor in `isOutbid` from 2 to 1, and as 7 is more
      // than 4, the next retry signs anew.
      app.retryAll();
      await waitUntil(() => first()?.lastError?.includes('fee not met') === true);
      app.retryAll();
      await waitUntil(() => !first());
      const { inputs, fee = 0, size = 0 } = coin.transactions.at(-1) ?? {};
      expect(inputs).toEqual(lost?.inputs);
      // Going from 4 to 4.6 would add just 0.6 per byte. `signAnew` therefore takes at least the
      // old rate plus the coin's `leastFeeRate`, and the sum here demands one more per byte.
      expect(fee).toBeGreaterThanOrEqual((lost?.fee ?? 0) + size);
      expect(received()).toBe(Number(tenths(1)));
    },
  );

  test('the app dies at any step: the user retries, and one payment is made', {
    timeout: 120_000,
  }, async () => {
    let isDead = true;
    // The app gets one more step in each round, and the loop ends with the first round in which it
    // finishes without dying. The chain is kept between rounds, so `paid` is read afresh.
    for (let steps = 1; isDead; steps += 1) {
      const paid = received();
      let left = steps;
      isDead = false;
      // With `steps` at 2, two calls return 1 and the third returns 0. `isDead` then stays true,
      // so an app that has died can't go on.
      const stepsLeft = () => {
        isDead ||= left <= 0;
        left -= 1;
        return isDead ? 0 : 1;
      };
      disk = { outbox: null };
      await restart(stepsLeft);
      app.enqueue({ ...draft, amountBase: '5000' });
      await waitUntil(() => isDead || !first());
      app.end();
      // Odd rounds reopen the app at once, even ones after two seconds, so the retry meets the
      // chain both right after the death and somewhat later.
      await passTime(steps % 2 ? 0 : 2000);

      await restart();
      app.retryAll();
      await waitUntil(() => !first());
      expect(received() - paid, `after ${steps} steps`).toBe(5000);
      // Stops the test if the app keeps dying however many steps it gets.
      expect(steps).toBeLessThan(100);
    }
  });

  test('a payment that was given up does not double-spend the outputs of the next one', async () => {
    coin.isMining = false;
    coin.setFunds(draft.fromAddress, 1_000_000);
    coin.onNextSend('vanish');
    const payAgain = () => hurry(app.payNow(draft, { purpose: 'a gift' }));
    await payAgain();
    coin.drop(coin.transactions.at(-1)?.txid ?? '');
    coin.behave('normal');
    app.discardIntent(first()?.id ?? '');
    // The next payment is sent, but no node has it yet.
    coin.onNextSend('swallow');
    expect(await pay('5000')).toMatchObject({ kind: 'sent' });
    // The wallet has one output, for which both payments compete. `sign` throws 'later' if an
    // output of an earlier signature is in `used`, so that an old payment can't take it from a
    // newer one.
    await payAgain();
    await waitUntil(() => received() > 0);
    expect(received()).toBe(5000);
  });

  test("a refusal shows the node's own words, and leaves no payment behind", async () => {
    // The reviewed price is needed to reach the nodes at all: without one, `choose` refuses a fee
    // of 560 for an amount of 200 before anything is signed.
    await expect(pay('200', { feeBase: 560, feeRate: 4 })).rejects.toThrow(/^“dust”$/);
    expect(app.outboxToJson()).toBe('[]');
  });

  test('a payment stops if fees have more than doubled since the review; without a review, if they exceed the amount', async () => {
    const reviewed = { feeBase: 560, feeRate: 4 };
    // The limit is twice the reviewed rate of 4, so 8.1 is too much and 8 is still accepted, with
    // a fee of 8 × 140 = 1120, exactly twice 560. Without a review, 900 is less than the fee of
    // about 1134.
    coin.feeRate = 8.1;
    expect(await pay(tenths(1), reviewed)).toMatchObject({ kind: 'changed' });
    await expect(pay('900')).rejects.toThrow('Network fee exceeds the send amount');
    coin.feeRate = 8;
    expect(await pay(tenths(1), reviewed)).toMatchObject({ kind: 'sent' });
    expect(coin.transactions.at(-1)?.fee).toBe(1120);
  });

  test('the whole balance is sent at the reviewed fee, although fees have risen a little', async () => {
    const funds = coin.balance(draft.fromAddress);
    const count = coin.unspent(draft.fromAddress).length;
    const feeBase = 4 * (10 + 68 * count + 62);
    // With one output, the amount leaves 560 for the fee, but a rate of 5 would need 700. `choose`
    // finds no selection at 5 and falls back to the reviewed rate, because 5 is not more than
    // twice 4.
    coin.feeRate = 5;
    const all = String(funds - feeBase);
    expect(await pay(all, { feeBase, feeRate: 4 })).toMatchObject({ kind: 'sent' });
    expect(coin.balance(draft.fromAddress)).toBe(0);
    await expect(pay()).rejects.toThrow('Not enough confirmed BTC to cover the amount + fee.');
    coin.setFunds(draft.fromAddress, funds);
  });

  test('a payment signed on another phone is looked up and delivered by its bytes alone', async () => {
    coin.isMining = false;
    await pay();
    const [{ signed }] = JSON.parse(app.outboxToJson());
    const [{ txid, raw }] = signed;
    const { broadcastSignedPacket } = await import('../../engine/execute.ts');
    // The packet carries no `own`, so neither the spent outputs nor the fee rate are known from a
    // note. What the payment spends has to be read from its bytes.
    const deliver = () => hurry(broadcastSignedPacket({ family: 'bitcoin', txid, raw }));
    coin.drop(txid);
    coin.fallBehind(true);
    expect(await deliver()).toEqual({ ok: true, txid });
    expect(coin.transactions.at(-1)).toMatchObject({ txid, state: 'waiting' });
    // The payment is mined while explorers still lag, so a lookup can't settle the second
    // delivery. `readAnswer` turns refusals such as `txn-already` into 'taken'.
    coin.isMining = true;
    await passTime(2000);
    // No explorer shows the payment yet, and the nodes say that they already have it.
    expect(await deliver()).toEqual({ ok: true, txid });
  });
});

test.each(Object.keys(FRIENDS) as UtxoFamily[])(
  '%s: explorers answer few requests, and a lost payment from 29 outputs is still sent again',
  async (family) => {
    await openPhone(family);
    const funds = 40 * Number(draft.amountBase);
    // The 40 outputs hold a tenth each. An amount of 28 tenths takes 28 of them, and the fee needs
    // one more, which makes 29.
    coin.setFunds(draft.fromAddress, funds, 0, 40);
    coin.isMining = false;
    await pay(tenths(28));
    const lost = coin.transactions.at(-1);
    // Asking for the spender of 29 outputs would take six rounds of up to five requests.
    // `findSpenders` can first fetch the address's unspent outputs, and those need no request of
    // their own.
    coin.drop(lost?.txid ?? '');
    await waitUntil(() => coin.transactions.at(-1)?.state === 'waiting');
    expect(coin.transactions.at(-1)?.txid).toBe(lost?.txid);
    coin.setFunds(draft.fromAddress, funds);
  },
);

describe('Dogecoin, whose signatures do not cover the value of what they spend', () => {
  beforeEach(() => openPhone('dogecoin'));

  test('an explorer that names a hundredth of each value stops a payment, and does not make it expensive', async () => {
    const funds = coin.balance(draft.fromAddress);
    const sign = () => pay('100000000');
    // The fee is what the inputs hold beyond the outputs. If an output of 100 were taken for 1,
    // the other 99 would go to the miners, so `signAnew` calls `checkValues` before it signs.
    coin.toldShare = 0.01;
    await expect(sign()).rejects.toThrow('names a wrong value');
    expect(coin.balance(draft.fromAddress)).toBe(funds);
    coin.toldShare = 1;
    await passTime(1000);
    expect(await sign()).toMatchObject({ kind: 'sent' });
  });

  test('a payment spends 30 outputs, and its review says that the rest needs another one', async () => {
    const { fromAddress } = draft;
    const funds = 40 * Number(draft.amountBase);
    coin.setFunds(fromAddress, funds, 0, 40);
    const { utxoForm } = await import('../../form/utxo/utxo-form.ts');
    const { most, review } = utxoForm(BITCOIN_COINS.dogecoin);
    // `most` is asked with the funds of 40 outputs and has to come back with an amount that 30 of
    // them can pay, fee included. The review explains the difference in its caution.
    const amountBase = await hurry(most({ ...draft, amountBase: String(funds) }));
    const { reviewed, cautions } = await hurry(review({ ...draft, amountBase }));
    expect(cautions).toMatchObject([expect.stringContaining('Send the rest afterwards')]);
    expect(await pay(amountBase, reviewed)).toMatchObject({ kind: 'sent' });
    expect(coin.transactions.at(-1)?.inputs).toHaveLength(30);
    coin.setFunds(fromAddress, funds);
  });
});

describe.each(Object.keys(FRIENDS) as UtxoFamily[])('a %s wallet with one output', (family) => {
  beforeEach(async () => {
    await openPhone(family);
    // With a single output and no new blocks, a second payment can spend nothing but the
    // unconfirmed change of the first. The tests of this group examine that dependence.
    coin.setFunds(draft.fromAddress, 10 * Number(draft.amountBase));
    coin.isMining = false;
  });
  const sent = () => coin.transactions.at(-1) as Coin['transactions'][number];
  const idOfFirst = () => JSON.parse(app.outboxToJson())[0].id;

  test('a second payment before the next block spends the change of the first', async () => {
    await pay();
    const { txid } = sent();
    expect(await pay(tenths(2))).toMatchObject({ kind: 'sent' });
    expect(sent().inputs.map((input) => input.txid)).toEqual([txid]);
    // The first payment can't be replaced any more: the second one spends its change.
    const count = coin.transactions.length;
    // Ten times the rate is far beyond the doubling in `isOutbid`, so it isn't a low fee rate that
    // keeps the first payment from being signed again.
    coin.feeRate *= 10;
    await hurry(app.payNow(draft, { raisesFeeOf: idOfFirst() })).catch(() => {});
    coin.feeRate /= 10;
    expect(coin.transactions).toHaveLength(count);
    expect(received()).toBe(Number(tenths(3)));
  });

  test("the first payment's fee is too low: one retry pays it, the next retry pays the second", async () => {
    const { feeRate, leastFeeRate } = coin;
    await pay();
    const lost = sent();
    await pay(tenths(2));
    for (const { txid } of [sent(), lost]) coin.drop(txid);
    // The old rate lies below the 1.5 that nodes now demand. As 1.8 is less than double, the
    // refusal is what lets the first payment be signed again. Its new id removes the change that
    // the second one spent, so the second needs a retry of its own.
    coin.feeRate *= 1.8;
    coin.leastFeeRate = 1.5 * feeRate;
    await waitUntil(() => first()?.lastError?.includes('fee not met') === true);
    coin.isMining = true;
    app.retryAll();
    await waitUntil(() => first()?.lastError?.includes('another transaction used') === true);
    expect(received()).toBe(Number(tenths(1)));
    app.retryAll();
    await waitUntil(() => app.getOutbox().length === 0);
    expect(received()).toBe(Number(tenths(3)));
    Object.assign(coin, { feeRate, leastFeeRate });
  });

  test('the whole balance was sent and refused for its fee: it is sent unchanged once nodes accept less', async () => {
    const { feeRate, leastFeeRate } = coin;
    const feeBase = Math.ceil(feeRate * BITCOIN_COINS[family].estimateVbytes(1, 2));
    const all = coin.balance(draft.fromAddress) - feeBase;
    await pay(String(all), { feeBase, feeRate });
    coin.drop(sent().txid);
    coin.leastFeeRate = 1.5 * feeRate;
    await waitUntil(() => first()?.lastError?.includes('fee not met') === true);
    // For a refused transaction, 1.2 times the old rate is enough to try a new signature. The
    // wallet has nothing left for a higher fee, and `sign` answers a refusal of kind 'funds' with
    // the old transaction, which nodes accept again.
    Object.assign(coin, { feeRate: 1.2 * feeRate, leastFeeRate });
    app.retryAll();
    await waitUntil(() => !first());
    expect(received()).toBe(all);
    coin.feeRate = feeRate;
    coin.setFunds(draft.fromAddress, all + feeBase);
  });

  test('the first payment is lost and given up: the second one, which spent its change, is signed again by itself', async () => {
    const { feeRate, leastFeeRate } = coin;
    await pay();
    const lost = sent();
    await pay(tenths(2));
    for (const { txid } of [sent(), lost]) coin.drop(txid);
    coin.leastFeeRate = 1.5 * feeRate;
    await waitUntil(() => first()?.lastError?.includes('fee not met') === true);
    // A discarded payment is neither open nor parked, so `findLost` and `isGivenUp` let the second
    // one do without it. `replaceLostChange` then puts the output that the first payment spent in
    // place of its change.
    app.discardIntent(first()?.id ?? '');
    coin.leastFeeRate = leastFeeRate;
    // Both spend the same outputs, so only one can land, even if some node has kept the first one.
    const isReplaced = () => JSON.stringify(sent().inputs) === JSON.stringify(lost.inputs);
    await waitUntil(isReplaced);
    coin.isMining = true;
    await waitUntil(() => received() > 0);
    expect(received()).toBe(Number(tenths(2)));
  });

  test('both payments are lost, and the second is retried first: it is paid once the first one is', async () => {
    const { feeRate, leastFeeRate } = coin;
    await pay();
    const lost = sent();
    coin.onNextSend('vanish');
    app.enqueue({ ...draft, amountBase: tenths(2) });
    await waitUntil(() => first()?.status === 'parked');
    coin.behave('normal');
    for (const { txid } of [sent(), lost]) coin.drop(txid);
    coin.feeRate *= 3;
    coin.leastFeeRate = 1.5 * feeRate;
    await waitUntil(() => app.getOutbox().length === 2);
    const second = () => app.getOutbox().at(-1);
    // The first payment is parked and may still be sent, so `isGivenUp` keeps its change from
    // being replaced. The second one thus depends on a transaction that no node has, which
    // `broadcast` reports as `OTHER_WAITS` and not as a lost slot.
    app.retryIntent(second()?.id ?? '');
    await waitUntil(() => second()?.lastError === OTHER_WAITS);
    coin.isMining = true;
    app.retryAll();
    await waitUntil(() => app.getOutbox().length === 0);
    expect(received()).toBe(Number(tenths(3)));
    Object.assign(coin, { feeRate, leastFeeRate });
  });

  test("when the first payment can't land any more, nor can the second, and a retry pays both again", async () => {
    await pay();
    const lost = sent();
    await pay(tenths(2));
    for (const { txid } of [sent(), lost]) coin.drop(txid);
    await spendElsewhere(family, lost);
    coin.isMining = true;
    await waitUntil(() => app.getOutbox().length === 2);
    // The other phone took the output of the first payment alone. The second one shares its fate
    // through `look`, which also checks the payments in `before` and returns 'dead' if one of them
    // is.
    for (const { lastError } of app.getOutbox()) {
      expect(lastError).toContain('another transaction used its slot');
    }
    expect(received()).toBe(0);
    // Nine tenths came back from the other phone's payment, enough for one tenth, two tenths and
    // their fees.
    app.retryAll();
    await waitUntil(() => app.getOutbox().length === 0);
    expect(received()).toBe(Number(tenths(3)));
  });
});
