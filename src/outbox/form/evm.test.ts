/*
 * Checks how the contents of an EVM payment form become a priced transaction, with a simulated
 * chain in place of a node. `review` joins the two steps: typed text becomes a draft, and the
 * draft goes on to the EVM review, so a refusal by either step rejects the same promise. The tests
 * share one test world, so the behaviour of chain 1 is set back to normal after each test.
 */
import { afterEach, expect, test } from 'vitest';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { hurry } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { ETH, owner } from '../engine/test-app.ts';
import { type EvmPrice, feeOf } from '../families/evm/evm-payment.ts';
import { draftPayment, type PaymentOrder } from './draft-payment.ts';
import { evmForm, reviewEvmPayment } from './evm.ts';

const world = startTestWorld();
const chain = () => world.services.evm.chain(1);

async function review(changes: Partial<PaymentOrder> = {}) {
  const order: PaymentOrder = {
    asset: ETH,
    fromAddress: owner.address.toLowerCase(),
    to: `0x${'c0'.repeat(20)}`,
    amount: '0.001',
    balance: null,
    ...changes,
  };
  const draft = await hurry(draftPayment(order));
  return { draft, ...(await hurry(reviewEvmPayment(draft))) };
}

afterEach(() => chain().behave('normal'));

test("a listed token's amount is read with its contract's decimals", async () => {
  const address = `0x${'7e'.repeat(20)}`;
  // The asset below claims 6 decimals, but its contract says 3. Read with the contract's decimals,
  // 1.5 becomes 1500 base units; with the listed ones it would be 1500000, a thousand times as
  // much.
  chain().deployToken({ address, symbol: 'ODD', decimals: 3, playAmount: 9 });
  const asset: SendAsset = {
    ...{ ...ETH, key: 'odd', symbol: 'ODD', native: false, contract: address },
    ...{ decimals: 6, unvalidatedDecimals: true },
  };
  const { draft } = await review({ asset, amount: '1.5' });
  expect(draft).toMatchObject({ amountBase: '1500', asset: { decimals: 3 } });
});

test.each<[Partial<PaymentOrder>, string]>([
  [{ amount: '1,5' }, 'non-numeric amount'],
  [{ amount: '0.0' }, 'Enter a valid amount.'],
  [{ balance: '999999999999999' }, 'Amount exceeds balance.'],
  // An ENS name can also resolve to an address of another chain.
  [{ to: 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu' }, 'Enter a valid address or ENS name.'],
  [{ to: '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAeD' }, 'Enter a valid address or ENS name.'],
  // The whole balance leaves nothing for the fee.
  [{ amount: '2' }, 'Insufficient funds for the amount + fee.'],
])('a payment with %o is refused: %s', async (changes, reason) => {
  await expect(review(changes)).rejects.toThrow(reason);
});

test('without a fee estimate the user can still pay', async () => {
  // The chain gives no price now. The review then skips the check of the funds and leaves out
  // `reviewed`, but it still builds the transaction.
  chain().behave('gone');
  const { subject, reviewed } = await review();
  expect(subject).toMatchObject({ kind: 'evm-tx', feeNote: null });
  expect(reviewed).toBeUndefined();
});

test('"MAX" leaves twice the fee, and is never negative', async () => {
  const { draft, reviewed } = await review();
  const most = (amountBase: string) => hurry(evmForm.most({ ...draft, amountBase }));
  const reserve = 2n * feeOf(reviewed as EvmPrice);
  // A balance of the reserve plus 5 leaves 5. A balance of 1000 is below the reserve, so the
  // result stops at 0.
  expect(await most(String(reserve + 5n))).toBe('5');
  expect(await most('1000')).toBe('0');
});

test('on a rollup "MAX" also leaves the fee for the transaction\'s data', async () => {
  const rollup = world.services.evm.chain(10);
  rollup.fees = { ...rollup.fees, dataFeePerByte: 10_000_000_000n };
  const asset = { ...ETH, chainId: 10 };
  const { draft, reviewed } = await review({ asset, balance: null });
  const balance = rollup.balanceOf(owner.address);
  const most = BigInt(await hurry(evmForm.most({ ...draft, amountBase: String(balance) })));
  // After the amount and one execution fee, the rest must still cover the data: 110 *
  // 10_000_000_000 = 1_100_000_000_000 wei.
  const rest = balance - most - feeOf(reviewed as EvmPrice);
  // A signed transfer of ether has about 110 bytes.
  expect(rest).toBeGreaterThan(110n * rollup.fees.dataFeePerByte);
});
