/*
 * Checks the form rules for UTXO coins: which addresses count, what a review shows or refuses, how
 * much "MAX" pays, and how the dust limit follows the address. The payment tests use a bitcoin
 * coin whose fee rate and outputs are stubs, so the expected fees can be worked out by hand.
 */
import { expect, test } from 'vitest';
import { BITCOIN_COINS, type UtxoFamily } from '../../../chains/utxo/utxo-coin-for.ts';
import { nativeAssetForFamily } from '../../../wallet/assets.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { leastAmountTo } from './least-amount.ts';
import { utxoForm } from './utxo-form.ts';

const CASH = 'qpm2qsznhks23z7629mms6s4cwef74vcwvy22gdx6a';

test.each<[UtxoFamily, string]>([
  ['bitcoin', 'bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4'],
  ['bitcoin', 'bc1p0xlxvlhemja6c4dqv22uapctqupfhlxm9h8z3k2e72q4k9hcz7vqzk5jj0'],
  // QR codes hold addresses in capital letters.
  ['bitcoin', 'BC1QW508D6QEJXTDG4Y5R3ZARVARY0C5XW7KV8F3T4'],
  ['litecoin', 'LTC1QW508D6QEJXTDG4Y5R3ZARVARY0C5XW7KGMN4N9'],
  ['bitcoincash', `BITCOINCASH:${CASH.toUpperCase()}`],
  ['bitcoin', '1BvBMSEYstWetqTFn5Au4m4GFg7xJaNVN2'],
  ['bitcoin', '3J98t1WpEZ73CNmQviecrnyiWrnqRhWNLy'],
  ['litecoin', 'ltc1qw508d6qejxtdg4y5r3zarvary0c5xw7kgmn4n9'],
  ['dogecoin', 'DH5yaieqoZN36fDVciNyRueRGvGLR3mr7L'],
  ['bitcoincash', CASH],
  ['bitcoincash', `bitcoincash:${CASH}`],
  ['bitcoincash', '1BpEi6DfDAUFd7GtittLSdBeYJvcoaVggu'],
])('%s accepts %s, but not with one letter changed', (family, address) => {
  const { isAddress } = utxoForm(BITCOIN_COINS[family]);
  expect(isAddress(address)).toBe(true);
  const at = address.length - 9;
  // Both q and p belong to the Bech32 and Base58 alphabets. Outside the addresses in capitals, the
  // length and the alphabet therefore stay right, and the checksum has to catch the change.
  const changed = address[at] === 'q' ? 'p' : 'q';
  expect(isAddress(address.slice(0, at) + changed + address.slice(at + 1))).toBe(false);
});

// The first address mixes capital and small letters, which Bech32 forbids, and the second one has
// another chain's prefix.
test.each<[UtxoFamily, string]>([
  ['bitcoin', 'Bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4'],
  ['bitcoin', 'ltc1qw508d6qejxtdg4y5r3zarvary0c5xw7kgmn4n9'],
  ['litecoin', 'LaMT348PWRnrqeeWArpwQPbuanpXDZGEUz'],
  ['dogecoin', '9rKbqKcLXA1HSMfyHuiQkXXcfLB9uFtVvy'],
  ['bitcoincash', 'ppm2qsznhks23z7629mms6s4cwef74vcwvn0h829pq'],
])('%s does not accept %s', (family, address) => {
  expect(utxoForm(BITCOIN_COINS[family]).isAddress(address)).toBe(false);
});

const ID = 'ab'.repeat(32);
const FRIEND = 'bc1p0xlxvlhemja6c4dqv22uapctqupfhlxm9h8z3k2e72q4k9hcz7vqzk5jj0';

/** A wallet with outputs of 50000, 30000 and 20000, at a fee rate of 10 per virtual byte. */
const form = (getFeeRate = async () => 10) =>
  utxoForm({
    ...BITCOIN_COINS.bitcoin,
    getFeeRate,
    getUtxos: async () =>
      [50_000, 30_000, 20_000].map((value, vout) => ({ txid: ID, vout, value })),
  });
const draftOf = (amountBase: string) => ({
  asset: nativeAssetForFamily('bitcoin') as SendAsset,
  fromAddress: 'me',
  to: FRIEND,
  amountBase,
});

test('the review shows the fee, and refuses an amount that the outputs do not cover', async () => {
  // At rate 10 the fee of 2080 stands for 208 virtual bytes. The outputs of 50000 and 30000 cover
  // the total of 62080 without the third.
  expect(await form().review(draftOf('60000'))).toMatchObject({
    subject: { kind: 'utxo-tx', amount: '0.0006', fee: '0.0000208', to: FRIEND },
    reviewed: { feeBase: 2080 },
  });
  // An amount of 98000 leaves 2000 of the 100000, less than the 2760 that spending all three
  // outputs costs.
  const refused = form().review(draftOf('98000'));
  await expect(refused).rejects.toThrow('Not enough confirmed BTC to cover the amount + fee.');
  const tooLarge = form().review(draftOf(String(Number.MAX_SAFE_INTEGER)));
  await expect(tooLarge).rejects.toThrow('safe integer limit');
});

test('"MAX" is the value of all outputs without the fee, and the review shows the same fee', async () => {
  // The balance of 170000 includes unconfirmed money, which can't be spent.
  const most = await form().most(draftOf('170000'));
  expect(most).toBe('97240');
  // This is 2760, which is 680 more than for the payment of 60000: one more input of 68 virtual
  // bytes at rate 10.
  const reviewed = { feeBase: 100_000 - Number(most) };
  expect(await form().review(draftOf(most))).toMatchObject({ reviewed });
});

// The limit scales with the bytes for creating and spending the output. For the bc1p address it is
// 294 * (9 + 34 + 67) / (9 + 22 + 67) = 330, and for the bitcoin address that starts with 1 it is
// 294 * 182 / 98 = 546. Dogecoin's limit doesn't depend on the address.
test.each<[UtxoFamily, string, string]>([
  ['bitcoin', 'bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4', '294'],
  ['bitcoin', FRIEND, '330'],
  ['bitcoin', '1BvBMSEYstWetqTFn5Au4m4GFg7xJaNVN2', '546'],
  ['bitcoin', '3J98t1WpEZ73CNmQviecrnyiWrnqRhWNLy', '540'],
  ['litecoin', 'ltc1qw508d6qejxtdg4y5r3zarvary0c5xw7kgmn4n9', '2940'],
  ['dogecoin', 'DH5yaieqoZN36fDVciNyRueRGvGLR3mr7L', '1000000'],
  ['bitcoincash', CASH, '546'],
])('%s to %s: the dust limit is %s', (family, to, least) => {
  expect(String(leastAmountTo(family, to))).toBe(least);
});

test('an amount below the dust limit is refused before the approval', async () => {
  // One below the 330 that a bc1p address needs.
  const refused = form().review(draftOf('329'));
  await expect(refused).rejects.toThrow('minimum for this address is 0.0000033 BTC');
});

test('without a fee rate the user can still pay', async () => {
  // The failed lookup leaves the review without funds, so it shows a text in place of the fee.
  // "MAX" has nothing to calculate from and throws.
  const silent = form(() => Promise.reject(new Error('no network')));
  const { subject, reviewed } = await silent.review(draftOf('60000'));
  expect(subject).toMatchObject({ fee: 'Estimated at send time' });
  expect(reviewed).toBeUndefined();
  await expect(silent.most(draftOf('100000'))).rejects.toThrow('This needs a connection.');
});
