/*
 * Checks the review and the "MAX" amount of accountForm against a made-up coin with 6 decimals.
 * Each test replaces single functions of that coin, mostly to let the fee quote or the recipient
 * check fail. Two kinds of failure matter: a refusal of the kind "unreached" lets the payment go
 * on with less information, and any other one used here stops it.
 */
import { expect, test } from 'vitest';
import { nativeAssetForFamily } from '../../../wallet/assets.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { PaymentRefusal } from '../../engine/refusal.ts';
import type { AccountCoin } from '../../families/account-coin.ts';
import type { CoinQuote } from '../../families/account-payments.ts';
import { accountForm } from './account-form.ts';

/**
 * In base units: a fee of 0.000012 XRP and at most 5 XRP to spend.
 */
const QUOTE: CoinQuote = { feeBase: 12n, maxBase: 5_000_000n };
/**
 * Holds just what these tests touch, hence the cast. A test that reaches another member of the
 * coin has to add it.
 */
const coin = {
  symbol: 'XRP',
  decimals: 6,
  quote: async () => QUOTE,
  // Answers without any cautions, which differs from giving no answer at all.
  checkRecipient: async () => {},
} as Partial<AccountCoin> as AccountCoin;

const DRAFT = {
  asset: nativeAssetForFamily('ripple') as SendAsset,
  fromAddress: 'me',
  to: 'you',
};

/**
 * The default amount is exactly maxBase. No available balance is passed, so the quote alone sets
 * the limit.
 */
const review = (changes: Partial<AccountCoin>, amountBase = '5000000') =>
  accountForm({ ...coin, ...changes }).review({ ...DRAFT, amountBase });

const rejecting = (error: Error) => ({ quote: () => Promise.reject(error) });
/**
 * A function, so that each call makes a new rejection and none exists before something awaits it.
 */
const unreached = () => Promise.reject(new PaymentRefusal('unreached', 'no answer'));
const SILENT = { quote: unreached };

test('the whole spendable balance passes the review, which shows the fee', async () => {
  expect(await review({})).toMatchObject({
    subject: { kind: 'account-tx', amount: '5', fee: '0.000012 XRP', to: 'you' },
    reviewed: 12n,
  });
});

// The first case is one base unit above the limit of 5000000. In the second the quote itself fails
// with a reason, which must reach the user unchanged.
test.each<[string, Partial<AccountCoin>, string]>([
  ['Amount exceeds your spendable balance (max 5 XRP).', {}, '5000001'],
  ['no account', rejecting(new PaymentRefusal('funds', 'no account')), '1'],
])('refuses a payment with the reason "%s"', async (reason, changes, amountBase) => {
  await expect(review(changes, amountBase)).rejects.toThrow(reason);
});

test('if the recipient could not be checked, the user is warned that he may need a memo', async () => {
  // Neither the fee nor the recipient can be read here, and warnOfUnknown supplies the caution.
  const silent = { ...SILENT, checkRecipient: unreached, warnOfUnknown: () => 'memo?' };
  expect((await review(silent)).cautions).toEqual(['memo?']);
  // Known warnings about the recipient are shown even if the fee couldn't be read.
  const checkRecipient = async () => ['a tag?'];
  // The recipient check answered this time, so its own caution is shown and "memo?" is not.
  expect((await review({ ...silent, checkRecipient })).cautions).toEqual(['a tag?']);
});

test('"MAX" leaves the fee and the reserve, also while another payment is pending', async () => {
  const quote = async () => ({ ...QUOTE, leastRest: 1n });
  const draft = { ...DRAFT, amountBase: '3000000' };
  // 3000000 - 12 for the fee - 1 that has to remain = 2999987. That is below the chain's limit of
  // 5000000, so the smaller amount counts.
  expect(await accountForm({ ...coin, quote }).most(draft)).toBe('2999987');
});

test('without a fee quote the user can still pay, and "MAX" works if the fee has a limit', async () => {
  // Without a quote there is no fee to record, so `reviewed` is missing from the result and not 0.
  const { subject, reviewed } = await review(SILENT);
  expect(subject).toMatchObject({ fee: 'Estimated at send time' });
  expect(reviewed).toBeUndefined();
  const { most } = accountForm({ ...coin, ...SILENT });
  const draft = { ...DRAFT, amountBase: '5000000' };
  await expect(most(draft)).rejects.toThrow('This needs a connection.');
  // With a known upper limit of the fee the amount can be worked out offline: 5000000 - 1000 =
  // 4999000.
  const limited = accountForm({ ...coin, ...SILENT, mostFee: 1000n });
  expect(await limited.most(draft)).toBe('4999000');
  // The same limit takes nothing from a token, so its whole balance of 5000000 remains.
  const token = { ...DRAFT.asset, native: false };
  expect(await limited.most({ ...draft, asset: token })).toBe('5000000');
});
