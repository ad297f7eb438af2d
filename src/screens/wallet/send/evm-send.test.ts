/*
 * Runs EVM sends from a filled-in form to the chain, against the chain of a test world and a
 * wallet core that really signs. A test reviews an order, which prices it and checks the funds,
 * then may change fees, answers or nonces, and calls sendNow, which asks the network again before
 * it signs. What counts is the outcome and which transactions the chain then holds. The tests
 * share one world and one account, so they compare with earlier counts and balances, and the
 * chain's settings are put back after each test.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { formatAmount } from '../../../core/format/amount.ts';
import { hydrateOutbox, hydrateTombstones } from '../../../outbox/outbox.ts';
import { ETH, owner, paymentsTo } from '../../../outbox/test-app.ts';
import { createPhone } from '../../../platform/vault/test-phone.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { hurry } from '../../../wallet/test-time.ts';
import { startTestWorld } from '../../../wallet/test-world.ts';
import { type EvmSendOrder, type EvmSigner, mostOfCoin, reviewEvmSend } from './evm-send.ts';

const world = startTestWorld();
const chain = () => world.services.evm.chain(1);
const TO = `0x${'c0'.repeat(20)}`;
let signer: EvmSigner;

/**
 * With a null balance the form's own limit is off, so too large an amount is only stopped by the
 * funds check that follows the price.
 */
const orderOf = (changes: Partial<EvmSendOrder> = {}): EvmSendOrder => ({
  asset: ETH,
  fromAddress: owner.address.toLowerCase(),
  to: TO,
  amount: '0.001',
  balance: null,
  ...changes,
});

const review = (changes?: Partial<EvmSendOrder>) => hurry(reviewEvmSend(orderOf(changes), signer));

beforeAll(async () => {
  // sendNow waits until the outbox has been read before it takes the signing lock, so the outbox
  // has to be hydrated before the first send.
  hydrateOutbox(null);
  hydrateTombstones(null);
  const { core } = createPhone().start();
  await core.importMnemonic('test test test test test test test test test test test junk');
  signer = { walletCore: core, sessionToken: await core.unlock('Dadu App') };
});

afterEach(() => {
  chain().behave('normal');
  chain().refuse('eth_sendRawTransaction', null);
  chain().fees = chain().network.fees;
  chain().mine();
});

// The list says 6 decimals, the contract 3. So 1.5 must become 1500 base units; by the list's word
// it would be 1500000, a thousand times too much.
test("a listed token's amount is read with its contract's decimals", async () => {
  const address = `0x${'7e'.repeat(20)}`;
  const token = chain().deployToken({ address, symbol: 'ODD', decimals: 3, playAmount: 9 });
  const asset: SendAsset = {
    ...{ ...ETH, key: 'odd', symbol: 'ODD', native: false, contract: address },
    ...{ decimals: 6, unvalidatedDecimals: true },
  };
  const { draft, sendNow } = await review({ asset, amount: '1.5' });
  expect(draft).toMatchObject({ amountBase: '1500', asset: { decimals: 3 } });
  const before = token.balanceOf(TO);
  expect(await hurry(sendNow())).toMatchObject({ kind: 'sent' });
  chain().mine();
  expect(token.balanceOf(TO) - before).toBe(1500n);
});

// While the chain is gone, the review falls back to the list's 2 decimals and drafts 150 base
// units. sendNow then learns of 3 decimals, which would make it 1500, and must stop before
// anything is signed.
test('a token whose contract could not be asked at the review is looked at again', async () => {
  const address = `0x${'7f'.repeat(20)}`;
  chain().deployToken({ address, symbol: 'ODD', decimals: 3, playAmount: 9 });
  const asset: SendAsset = {
    ...{ ...ETH, key: 'odd', native: false, contract: address },
    ...{ decimals: 2, unvalidatedDecimals: true },
  };
  chain().behave('gone');
  const { sendNow } = await review({ asset, amount: '1.5' });
  chain().behave('normal');
  const before = chain().transactions.length;
  expect(await hurry(sendNow())).toMatchObject({ kind: 'changed' });
  expect(chain().transactions).toHaveLength(before);
});

// The draft checks the amount, then the balance, then the address; the funds come last, once there
// is a price. The balance here is one wei below 0.001 ETH, and the last 0x address has a single
// letter in the wrong case for its checksum.
test.each<[Partial<EvmSendOrder>, string]>([
  [{ amount: '1,5' }, 'non-numeric amount'],
  [{ amount: '0.0' }, 'Enter a valid amount.'],
  [{ balance: '999999999999999' }, 'Amount exceeds balance.'],
  [{ to: null }, 'Enter a valid address or ENS name.'],
  // A name may stand for an address of another chain.
  [{ to: 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu' }, 'Enter a valid address or ENS name.'],
  [{ to: '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAeD' }, 'Enter a valid address or ENS name.'],
  // All that there is leaves nothing for the network.
  [{ amount: '2' }, 'Insufficient funds for the amount + fee.'],
])('%o is no payment: %s', async (changes, reason) => {
  await expect(review(changes)).rejects.toThrow(reason);
});

// The limit is inclusive: only a price above twice the reviewed one counts as changed. The same
// sendNow serves both tries, as each compares with the price of the one review.
test('a fee that has exactly doubled passes, one above stops the payment', async () => {
  const { sendNow } = await review();
  const before = chain().transactions.length;
  chain().raiseFees(2.001);
  expect(await hurry(sendNow())).toMatchObject({ kind: 'changed' });
  expect(chain().transactions).toHaveLength(before);
  chain().fees = chain().network.fees;
  chain().raiseFees(2);
  expect(await hurry(sendNow())).toMatchObject({ kind: 'sent' });
});

test('payments that are approved together follow each other', async () => {
  const sends = [await review({ amount: '0.002' }), await review({ amount: '0.003' })];
  const next = chain().nonceOf(owner.address, true);
  // Both sends start at once. The signing lock covers the question for the nonce up to the
  // broadcast, so the second asks only after the first is out; otherwise both could get the same
  // nonce.
  await hurry(Promise.all(sends.map(({ sendNow }) => sendNow())));
  expect(chain().transactions.slice(-2)).toMatchObject([{ nonce: next }, { nonce: next + 1 }]);
});

test('a node that does not count the last payment yet makes the next one no rival', async () => {
  const first = await review({ amount: '0.002' });
  const second = await review({ amount: '0.003' });
  const nonce = chain().nonceOf(owner.address, true);
  // The node's count stays where it was before the first send, so the second can get nonce + 1
  // only from what the phone itself remembers. The fee rises by less than double, or the second
  // send would end as changed.
  const count = vi.spyOn(chain(), 'nonceOf').mockReturnValue(nonce);
  await hurry(first.sendNow());
  // Dear enough to take the place of the first.
  chain().raiseFees(1.5);
  await hurry(second.sendNow());
  count.mockRestore();
  expect(chain().transactions.slice(-2)).toMatchObject([{ nonce }, { nonce: nonce + 1 }]);
});

test('says what became of a payment', async () => {
  const { sendNow } = await review();
  chain().onNextSend('break-off');
  expect(await hurry(sendNow())).toMatchObject({
    kind: 'sent',
    hash: chain().transactions.at(-1)?.hash,
  });

  // The hash is known even without an answer, so the user can still be given it. After this the
  // node stays silent, and the next try fails at the price, before signing.
  chain().onNextSend('vanish');
  expect(await hurry(sendNow())).toEqual({
    kind: 'unanswered',
    hash: chain().transactions.at(-1)?.hash,
  });
  // Counted after the vanished send, so that neither the unreached nor the refused try may add a
  // payment.
  const before = paymentsTo(chain(), TO).length;
  expect(await hurry(sendNow())).toEqual({ kind: 'unreached' });

  chain().behave('normal');
  chain().refuse('eth_sendRawTransaction', 'not today');
  await expect(hurry(sendNow())).rejects.toThrow(/^not today$/);
  expect(paymentsTo(chain(), TO)).toHaveLength(before);
});

test('all coins can go although the fee doubles meanwhile', async () => {
  const balance = String(chain().balanceOf(owner.address));
  // There is no recipient yet, so the price is asked for a payment to the sender himself. Twice
  // that fee is held back, just what the doubled fee below may take.
  const most = await hurry(mostOfCoin(orderOf({ to: null }), balance));
  const { sendNow } = await review({ amount: formatAmount(most, 18), balance });
  chain().raiseFees(2);
  expect(await hurry(sendNow())).toMatchObject({ kind: 'sent' });
  chain().mine();
  expect(chain().transactions.at(-1)?.state).toBe('mined');
  // 1000 wei are less than the reserve, so the rest is cut to 0 rather than negative. Without a
  // price the answer would have been the whole balance, 1000.
  expect(await hurry(mostOfCoin(orderOf(), '1000'))).toBe('0');
});
