/*
 * Runs SOL and token payments through the app and the coin's own functions against a simulated
 * Solana ledger. The tests share one phone and one ledger, which they disturb by setting balances,
 * stopping blocks or scripting a node's answers. The balances of the two addresses are therefore
 * reset before each test, and other changes have to be undone by the test that makes them. Success
 * is mostly judged by what the recipient holds afterwards, because a payment made twice would show
 * there.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Refusal } from '../../../../sandbox/host.ts';
import type { Services } from '../../../../sandbox/services.ts';
import {
  scaledMint,
  taxedMint,
  tokenAccount,
  tokenPlace,
  USDC,
} from '../../../../sandbox/solana/accounts.ts';
import { getSendAssets } from '../../../wallet/assets.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { hurry, passTime } from '../../../wallet/test-time.ts';
import { waitUntil } from '../../engine/test-app.ts';
import type { AccountCoin } from '../account-coin.ts';
import { testAccountCoin } from '../test-account-coin.ts';

const FRIEND = '9xQeWvG816bUx9EPjHmaT23yvVM2ZWbrrpZb9PusVFin';
const STRANGER = '4Nd1mBQtrMJVYVfKf2PJy9NZUZdTAsp7D4xWLs4gDB4T';
/**
 * The ledger's minimum balance for an account without data, in lamports: 650,240 of them are
 * 0.00065024 SOL, the figure in the messages below.
 */
const RENT = 650_240n;

let solana: Services['solana'];
const phone = testAccountCoin({
  family: 'solana',
  // Keeps the ledger that the phone uses, so the tests can change it. `solana` has no value before
  // this has run.
  ledger: (services) => {
    solana = services.solana;
    return solana;
  },
  friend: FRIEND,
  amount: 1_500_000_000n,
  isPersistent: true,
});

// The sender starts with 12 SOL and the stranger without an account, whatever the test before has
// left.
beforeEach(() => {
  solana.setBalance(phone.coin.address, 12_000_000_000n);
  solana.close(STRANGER);
});

// Of 12,000,000,000 lamports the fee takes 5000, so 11,999,995,000 can be sent. The rest is
// exactly zero, which is allowed although it is below the minimum balance, and the account closes.
test('the whole balance can be sent', async () => {
  const { coin } = phone;
  const { maxBase } = await hurry(coin.quote(STRANGER));
  await hurry(coin.send(maxBase, STRANGER));
  expect(solana.account(STRANGER).balance).toBe(maxBase);
  expect(solana.account(coin.address)).toMatchObject({ balance: 0n, isOpen: false });
});

// In the second case, 12 SOL less the amount and the fee leave 650,239 lamports, one too few for
// an account that stays open. In the third, the address is the token itself, so a token program
// owns it.
test.each<[string, string, bigint, string]>([
  ['too little for a new account', STRANGER, RENT - 1n, 'must be at least 0.00065024 SOL'],
  [
    'a rest that no account may have',
    FRIEND,
    12_000_000_000n - 5000n - RENT + 1n,
    'leave at least 0.00065024 SOL',
  ],
  ['a token', USDC, 1_000_000_000n, 'belongs to a token'],
])('nothing is signed for %s', async (_, to, amount, reason) => {
  await expect(hurry(phone.coin.send(amount, to))).rejects.toThrow(reason);
});

test('two equal payments are both made, although nodes return the same blockhash for a while', async () => {
  const { app, draft, received } = phone;
  const latest = solana.latestBlockhash();
  // Equal payments over the same blockhash would have the same bytes and signature, and Solana
  // takes a signature once. Both amounts can only arrive if the second payment gets another
  // blockhash.
  vi.spyOn(solana, 'latestBlockhash').mockReturnValueOnce(latest).mockReturnValueOnce(latest);
  await hurry(app.payNow(draft));
  await hurry(app.payNow(draft));
  expect(received()).toBe(2n * BigInt(draft.amountBase));
});

test('while blocks are full, a payment is soon called sent; once it has expired, only the user can pay again', async () => {
  const { app, draft, received } = phone;
  solana.isMoving = false;
  const startedAt = Date.now();
  expect(await hurry(app.payNow(draft))).toMatchObject({ kind: 'sent' });
  // The nodes have taken the payment but no block has, so `sendUntilConfirmed` returns after its
  // limit of 30 seconds instead of throwing.
  expect(Date.now() - startedAt).toBeLessThan(45_000);
  await waitUntil(() => app.getOutbox()[0]?.end === 'expired');
  solana.isMoving = true;
  // Blocks move again for a minute, to show that the app doesn't repeat an expired payment by
  // itself.
  await passTime(60_000);
  expect(app.getOutbox()).toMatchObject([
    { lastError: expect.stringContaining('Nothing was sent') },
  ]);
  expect(received()).toBe(0n);
  app.retryAll();
  await waitUntil(() => app.getOutbox().length === 0);
  await passTime(5000);
  expect(received()).toBe(BigInt(draft.amountBase));
});

// If no node takes it, the sender gives up after six rounds of two seconds, within the 25 seconds.
// If the false node takes it, the full 30 seconds pass, hence the limit of 45.
test.each([
  ['no node takes the payment', false, 25],
  ['it takes the payment itself', true, 45],
])(
  'a node gives false blockhashes, and %s: the user soon knows, and pays once',
  async (_, takesIt, limitSec) => {
    const { app, draft, received } = phone;
    const lie = (word: string, result: unknown) =>
      solana.answerOwn(0, word, new Refusal(200, { jsonrpc: '2.0', id: 1, result }));
    const { lastValidBlockHeight } = solana.latestBlockhash();
    // `FRIEND` has the form of a blockhash but belongs to no block, so honest nodes refuse the
    // transaction. The block height is real, so the payment still expires at the usual time.
    lie('getLatestBlockhash', { value: { blockhash: FRIEND, lastValidBlockHeight } });
    if (takesIt) lie('sendTransaction', 'id');
    const startedAt = Date.now();
    const first = await hurry(app.payNow(draft));
    expect(Date.now() - startedAt).toBeLessThan(limitSec * 1000);
    if (!takesIt) {
      expect(first).toEqual({ kind: 'unreached' });
      // The failed attempt made the app doubt the first node, so this one gets a real blockhash
      // although the node still lies.
      expect(await hurry(app.payNow(draft))).toMatchObject({ kind: 'sent' });
    } else {
      await passTime(120_000);
      expect(app.getOutbox()).toMatchObject([{ end: 'expired' }]);
      app.retryAll();
      await waitUntil(() => app.getOutbox().length === 0);
    }
    await passTime(5000);
    expect(received()).toBe(BigInt(draft.amountBase));
    // The ledger outlives this test, so the scripted answers have to go.
    for (const word of ['getLatestBlockhash', 'sendTransaction']) solana.answerOwn(0, word, null);
  },
);

test('a payment that landed long before the app could look it up is found, and not made again', async () => {
  const { app, draft, received } = phone;
  solana.onNextSend('vanish');
  app.enqueue(draft);
  // This is longer than a blockhash stays valid, so the payment must be found by its signature
  // before it may count as expired.
  await passTime(200_000);
  solana.behave('normal');
  app.retryAll();
  await waitUntil(() => app.getOutbox().length === 0);
  await passTime(5000);
  expect(received()).toBe(BigInt(draft.amountBase));
});

test('a transaction that landed but failed is called failed', async () => {
  const { app, draft, coin } = phone;
  solana.isMoving = false;
  const payment = app.payNow(draft);
  await waitUntil(() => solana.payments.at(-1)?.state === 'waiting');
  // The payment was taken while there was enough money. Now 650,240 lamports are left for
  // 1,500,000,000, so it lands in a block and fails there.
  solana.setBalance(coin.address, RENT);
  solana.isMoving = true;
  expect(await hurry(payment)).toMatchObject({ kind: 'failed' });
});

test("a friend's token account that now has another owner gets nothing", async () => {
  const asset = getSendAssets().find(({ key }) => key === 'solana-usdc') as SendAsset;
  const { accountCoinFor } = await import('../account-coin.ts');
  const coin = accountCoinFor(asset, phone.coin.address) as AccountCoin;
  const place = tokenPlace(FRIEND, USDC);
  // Bound before the spy takes its place; otherwise the mock would call itself.
  const read = solana.look.bind(solana);
  const look = vi.spyOn(solana, 'look').mockImplementation((address) => {
    // The account sits at the friend's token address but names the stranger as its holder, which
    // `readTokenSender` compares with the recipient.
    return address === place ? tokenAccount(STRANGER, USDC, 0n) : read(address);
  });
  await expect(hurry(coin.send(1_000_000n, FRIEND))).rejects.toThrow('belongs to somebody else');
  look.mockRestore();
});

test("after a stock split, a payment uses the token's new factor", async () => {
  const asset = getSendAssets().find(({ key }) => key === 'solana-nvdax') as SendAsset;
  const mint = asset.contract as string;
  const { accountCoinFor } = await import('../account-coin.ts');
  const coin = accountCoinFor(asset, phone.coin.address) as AccountCoin;
  solana.put(mint, scaledMint(mint, 5));
  solana.setTokens(coin.address, mint, 300n);
  // The ledger holds 300 units, and the factor 5 shows them as 1500.
  expect(await hurry(coin.quote(STRANGER))).toMatchObject({ maxBase: 1500n });
  await hurry(coin.send(1001n, STRANGER));
  // 1001 shown units are 200.2 held ones, which are rounded up to 201. The other 99 are shown as
  // 495, the amount that empties the account next.
  expect(solana.tokens(STRANGER, mint)).toBe(201n);
  await hurry(coin.send(495n, STRANGER));
  expect(solana.tokens(coin.address, mint)).toBe(0n);

  // A node that is behind doesn't know the token's factor. The old factor would pay another amount.
  solana.put(mint, null);
  await expect(hurry(coin.send(1n, STRANGER))).rejects.toThrow('did not answer');
  solana.put(mint, scaledMint(mint, 5));
});

test('the recipient of a token with a transfer fee gets the amount that the review shows', async () => {
  const asset = getSendAssets().find(({ name }) => name === 'Anthropic PreStocks') as SendAsset;
  const mint = asset.contract as string;
  const { accountCoinFor } = await import('../account-coin.ts');
  const { address } = phone.coin;
  const coin = accountCoinFor(asset, address) as AccountCoin;
  solana.setTokens(address, mint, 50_000_000_000n);
  // The odd last unit tests the rounding. At 1.5% the fee on 2,000,000,001 is 30,000,000.015,
  // rounded up to 30,000,001, so exactly 1,970,000,000 arrive.
  const check = () =>
    hurry(
      coin.checkRecipient({ asset, fromAddress: address, to: STRANGER, amountBase: '2000000001' }),
    );
  expect(await check()).toEqual([expect.stringContaining('ANTHROPIC keeps back 1%')]);
  // The announced fee applies from the next epoch on.
  solana.put(mint, taxedMint(mint, 150, 1));
  expect(await check()).toEqual([]);
  solana.put(mint, taxedMint(mint, 150));
  expect(await check()).toEqual([
    'ANTHROPIC keeps back 1.5% of every payment: the recipient gets 1.97 ANTHROPIC.',
  ]);
  // Without a token account the stranger starts from nothing, so the balance afterwards is what
  // this payment brought.
  solana.setTokens(STRANGER, mint, null);
  await hurry(coin.send(2_000_000_001n, STRANGER));
  expect(solana.tokens(STRANGER, mint)).toBe(1_970_000_000n);
});

// Rent here is 5080 lamports a byte, with 128 bytes added to the size of an account. For USDC, 165
// + 128 bytes cost 1,488,440, and with the fee of 5000 that makes 0.00149344 SOL. The other
// token's accounts have 170 bytes, which the app has to read from the sender's own account.
test.each([
  ['solana-usdc', '0.00149344'],
  ['solana-spyx', '0.00151884'],
])('%s arrives at a recipient without a token account, which costs %s SOL', async (key, fee) => {
  const asset = getSendAssets().find((each) => each.key === key) as SendAsset;
  const mint = asset.contract as string;
  const { accountCoinFor } = await import('../account-coin.ts');
  const coin = accountCoinFor(asset, phone.coin.address) as AccountCoin;
  solana.setTokens(STRANGER, mint, null);
  const before = solana.account(coin.address).balance;
  const quote = await hurry(coin.quote(STRANGER));
  expect(quote.feeNote).toContain(fee);
  await hurry(coin.send(1_000_000n, STRANGER));
  expect(solana.tokens(STRANGER, mint)).toBe(1_000_000n);
  // The amount itself is in tokens, so the SOL balance falls by the quoted fee and nothing else.
  expect(before - solana.account(coin.address).balance).toBe(quote.feeBase);
  expect(await hurry(coin.quote(STRANGER))).toMatchObject({
    feeBase: 5000n,
    feeNote: '0.000005 SOL',
  });
});
