/*
 * Tests Polkadot payments on a simulated chain, through one `phone` that supplies the ledger, the
 * app, the coin and a draft. The tests steer the chain between payments: `behave('gone')` makes it
 * unreachable, `isMoving = false` holds back new blocks so that payments wait, and `drop` loses
 * waiting ones. `passTime` lets the app work while time goes by, whereas `vi.setSystemTime` only
 * moves the clock. What a test changes on the ledger it sets back before it ends.
 */
import { expect, test, vi } from 'vitest';
import { Refusal } from '../../../sandbox/host.ts';
import type { createPolkadot } from '../../../sandbox/ledgers/polkadot.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { testAccountCoin } from './test-account-coin.ts';

const FRIEND = '15oF4uVJwmo4TdGW7VfQxNLavjCXviqxT9S1MgbjMNHr6Sp5';
const phone = testAccountCoin({
  family: 'polkadot',
  isAgeless: true,
  ledger: ({ polkadot }) => polkadot,
  friend: FRIEND,
  amount: 15_000_000_000n,
});

// The deposit is 100,000,000 planck, or 0.01 DOT, so one planck less is refused and the exact
// amount passes. The minimum holds only for a recipient with a free balance of 0, which is why the
// account is closed first.
test('the first payment to an account must cover the existential deposit', async () => {
  const { ledger, coin, draft } = phone;
  ledger.close(FRIEND);
  const check = (amountBase: string) => hurry(coin.checkRecipient({ ...draft, amountBase }));
  await expect(check('99999999')).rejects.toThrow('must be at least 0.01 DOT');
  await check('100000000');
});

test('a transfer is found among many blocks', async () => {
  const { ledger, app, draft, received } = phone;
  ledger.setBalance(FRIEND, 1n);
  const before = received();
  await hurry(app.payNow(draft, { purpose: 'rent' }));
  // The app can't look for a minute, so it has to search through several blocks afterwards and not
  // just the newest one.
  ledger.behave('gone');
  await passTime(60_000);
  ledger.behave('normal');
  await passTime(60_000);
  expect(await app.findPayment('rent')).toMatchObject({ fate: 'landed' });
  expect(received() - before).toBe(BigInt(draft.amountBase));
});

test('a payment that landed an hour ago is found, although nodes keep only the last 256 states', async () => {
  const { app, draft } = phone;
  const chain = phone.ledger as ReturnType<typeof createPolkadot>;
  await hurry(app.payNow(draft, { purpose: 'gift' }));
  chain.behave('gone');
  await passTime(20_000);
  // At six seconds a block, an hour is about 600 blocks, so the state from the time of the payment
  // is no longer among the 256 that are kept.
  vi.setSystemTime(Date.now() + 3_600_000);
  chain.statesKept = 256;
  chain.behave('normal');
  await passTime(120_000);
  expect(await app.findPayment('gift')).toMatchObject({ fate: 'landed' });
  chain.statesKept = Number.POSITIVE_INFINITY;
});

test('a node that names a height far ahead while a payment is signed makes nobody pay twice', async () => {
  const { ledger, app, draft } = phone;
  const tellHeight = (answer: Refusal | null) => {
    // Both nodes tell the same height, so asking the other one doesn't correct it.
    for (const at of [0, 1]) ledger.answerOwn(at, 'chain_getHeader', answer);
  };
  // The search begins 3 blocks below the height seen at signing. If the chain is at 1000, the app
  // is told 1030 and stores 1027, although the transfer lands soon after 1000.
  const number = `0x${(Number(ledger.height) + 30).toString(16)}`;
  tellHeight(new Refusal(200, { jsonrpc: '2.0', id: 1, result: { number } }));
  const onSigned = async () => tellHeight(null);
  await hurry(app.payNow(draft, { purpose: 'fee', onSigned }));
  ledger.behave('gone');
  await passTime(20_000);
  // Ten minutes are about 100 blocks, so by now the real chain has passed the height that was
  // told.
  vi.setSystemTime(Date.now() + 600_000);
  ledger.behave('normal');
  await passTime(200_000);
  expect(await app.findPayment('fee')).toMatchObject({ fate: 'landed' });
});

test('lost payments are sent again before an older payment that has no nonce yet', async () => {
  const { ledger, app, draft, received } = phone;
  ledger.behave('gone');
  // It is queued while no node can be reached, so it gets no nonce and stays unsigned.
  app.enqueue({ ...draft, amountBase: '9' });
  await passTime(5000);
  ledger.isMoving = false;
  for (const amountBase of ['5', '7']) {
    ledger.behave('normal');
    // The first payment is sent again before the second one.
    if (amountBase === '7') ledger.onNextSend('answer');
    ledger.onNextSend('vanish');
    await hurry(app.payNow({ ...draft, amountBase }));
  }
  // Loses the payments of 5 and 7, which were taken but are in no block yet.
  for (const { id } of ledger.payments.slice(-2)) ledger.drop(id);
  ledger.behave('normal');
  ledger.isMoving = true;
  app.retryAll();
  await passTime(120_000);
  // 5 + 7 + 9. If the queued 9 had taken the nonce of a lost payment, that one could no longer
  // land and the sum would be smaller.
  expect(received()).toBe(21n);
});

test('a payment that waits for a lost and discarded one is not called sent', async () => {
  const { ledger, app, draft, received } = phone;
  ledger.isMoving = false;
  ledger.onNextSend('vanish');
  await hurry(app.payNow({ ...draft, amountBase: '5' }));
  ledger.behave('normal');
  expect(await hurry(app.payNow({ ...draft, amountBase: '7' }))).toMatchObject({ kind: 'sent' });
  for (const { id } of ledger.payments.slice(-2)) ledger.drop(id);
  // The first entry is the payment of 5. Without it nothing fills its nonce, and the 7 waits above
  // the gap.
  app.discardIntent(JSON.parse(app.outboxToJson())[0].id);
  ledger.isMoving = true;
  await passTime(60_000);
  expect(app.getOutbox()).toMatchObject([
    { amountBase: '7', lastError: expect.stringContaining('waits for an earlier one') },
  ]);
  await hurry(app.payNow({ ...draft, amountBase: '9' }));
  app.retryAll();
  await passTime(20_000);
  // The 9 takes the free nonce, and then the 7 can land as well: 9 + 7. The discarded 5 never
  // arrives.
  expect(received()).toBe(16n);
});

test('a node that lacks the newest block for a moment delays no payment', async () => {
  const { ledger, app, draft } = phone;
  await hurry(app.payNow({ ...draft, amountBase: '5' }));
  await passTime(3000);
  ledger.isMoving = false;
  const tellNext = (answer: Refusal | null) => {
    for (const at of [0, 1]) ledger.answerOwn(at, 'system_accountNextIndex', answer);
  };
  const onSigned = async () => {
    tellNext(new Refusal(200, { jsonrpc: '2.0', id: 1, result: 0 }));
    // `isAboveGap` looks after 0, 1.5, 4.5 and 7.5 seconds. The first two looks still see the
    // index 0, and the third one sees the right one.
    setTimeout(() => tellNext(null), 2000);
  };
  const payment = app.payNow({ ...draft, amountBase: '7' }, { onSigned });
  expect(await hurry(payment)).toMatchObject({ kind: 'sent' });
  ledger.isMoving = true;
});

test('the whole balance can be sent except for the existential deposit', async () => {
  const { ledger, coin, received } = phone;
  await hurry(coin.send(10n ** 10n, FRIEND));
  await passTime(3000);
  const { maxBase } = await hurry(coin.quote(FRIEND));
  const before = received();
  await hurry(coin.send(maxBase, FRIEND));
  await passTime(3000);
  // The recipient gets all of `maxBase`, because the quote has already set the fee aside.
  expect(received() - before).toBe(maxBase);
  expect(ledger.account(coin.address).balance).toBeGreaterThanOrEqual(100_000_000n);
});

test('two wallets that pay each other in the same block have both paid', async () => {
  const { ledger, app, coin, draft } = phone;
  const derivationPath = "m/44'/354'/1'/0/0";
  const token = await app.unlock();
  const { address } = await app.core.deriveAddressWithPath(token, 'POLKADOT', derivationPath);
  for (const account of [address, coin.address]) ledger.setBalance(account, 10n ** 12n);
  // No block is made until both have paid, so the two transfers end up in the same one.
  ledger.isMoving = false;
  const back = { ...draft, fromAddress: address, derivationPath, to: coin.address };
  await hurry(app.payNow({ ...draft, to: address }, { purpose: 'rent' }));
  await hurry(app.payNow({ ...back, amountBase: '90000000000' }, { purpose: 'wage' }));
  ledger.isMoving = true;
  await passTime(60_000);
  for (const purpose of ['rent', 'wage']) {
    expect(await app.findPayment(purpose)).toMatchObject({ fate: 'landed' });
  }
});

test('a payment for which waiting ones leave too little is not signed', async () => {
  const { ledger, app, coin, draft } = phone;
  ledger.setBalance(coin.address, 10n ** 12n);
  const { maxBase } = await hurry(coin.quote(FRIEND));
  ledger.isMoving = false;
  await hurry(app.payNow({ ...draft, amountBase: String(maxBase) }));
  // The chain still shows the full balance, as the first payment is in no block. Only the sum of
  // the waiting payments tells that it is spent.
  await expect(hurry(app.payNow(draft))).rejects.toThrow('exceeds the spendable balance');
  ledger.isMoving = true;
});

test('a waiting payment to the own address takes nothing from the next payment', async () => {
  const { ledger, app, coin, draft } = phone;
  ledger.setBalance(coin.address, 10n ** 12n);
  ledger.isMoving = false;
  // 90 of 100 DOT. If they counted as spent, the next payment of 50 would be refused.
  const own = { ...draft, to: coin.address, amountBase: '900000000000' };
  await hurry(app.payNow(own));
  const next = { ...draft, amountBase: '500000000000' };
  expect(await hurry(app.payNow(next))).toMatchObject({ kind: 'sent' });
  ledger.isMoving = true;
});

test('a landed payment that the app has not found yet is taken off the balance only once', async () => {
  const { ledger, app, coin, draft } = phone;
  ledger.setBalance(coin.address, 10n ** 12n);
  const before = await hurry(coin.quote(FRIEND));
  ledger.findLate(60);
  await hurry(app.payNow(draft));
  await passTime(5000);
  // Without an end in the outbox the app still counts the payment as open, although the chain's
  // balance has already gone down.
  expect(app.outboxToJson()).not.toContain('"end"');
  const { maxBase } = await hurry(coin.quote(FRIEND));
  // Taking the amount off twice would lower the maximum by 30,000,000,000 planck instead of
  // 15,000,000,000. Two fees of leeway are far less than that.
  expect(maxBase).toBeGreaterThan(before.maxBase - BigInt(draft.amountBase) - 2n * before.feeBase);
  ledger.findLate(0);
});
