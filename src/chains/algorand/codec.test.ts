/*
 * Compares the hand-written transaction encoding with algosdk byte for byte, both unsigned and
 * signed, and checks addresses in both directions. The accounts are new in each run, so the
 * expected values come from the library.
 */
import { generateAccount, makePaymentTxnWithSuggestedParamsFromObject } from 'algosdk';
import { expect, test } from 'vitest';
import { algoAddressFromKey, decodeAlgoAddress, isValidAlgoAddress } from './address.ts';
import { type AlgoPayment, algoSignableBytes, serializeSignedAlgoTxn } from './codec.ts';

const [sender, receiver] = [generateAccount(), generateAccount()];
const PAYMENT: AlgoPayment = {
  from: sender.addr.publicKey,
  to: receiver.addr.publicKey,
  amountMicroAlgos: 1n,
  feeMicroAlgos: 1000n,
  firstValid: 50_000_000,
  lastValid: 50_001_000,
};

// These amounts lie on both sides of each change in length: 127 fits in the single byte, 128 needs
// a prefix and one byte, 256 two bytes, 65,536 four and 2 ** 32 eight.
test.each([
  127n,
  128n,
  255n,
  256n,
  65_535n,
  65_536n,
  2n ** 32n - 1n,
  2n ** 32n,
  10_000_000_000_000_000n,
])("the network's own library writes a payment of %s in the same bytes", (amountMicroAlgos) => {
  const payment = { ...PAYMENT, amountMicroAlgos };
  // With flatFee, the library takes the fee as the total instead of a price per byte, so both
  // sides write 1000.
  const transaction = makePaymentTxnWithSuggestedParamsFromObject({
    sender: sender.addr,
    receiver: receiver.addr,
    amount: amountMicroAlgos,
    suggestedParams: {
      fee: payment.feeMicroAlgos,
      flatFee: true,
      minFee: 1000n,
      firstValid: payment.firstValid,
      lastValid: payment.lastValid,
      genesisID: 'mainnet-v1.0',
      genesisHash: Buffer.from('wGHE2Pwdvd7S12BL5FaOP20EGYesN73ktiC1qzkkit8=', 'base64'),
    },
  });
  expect(algoSignableBytes(payment)).toEqual(transaction.bytesToSign());
  // The codec doesn't sign. It only wraps a finished signature and the payment in a map.
  const signature = transaction.rawSignTxn(sender.sk);
  expect(serializeSignedAlgoTxn(payment, signature)).toEqual(transaction.signTxn(sender.sk));
});

test('refuses a negative amount', () => {
  // A negative amount is below 128, so it takes the single-byte path, where uintBytes has to
  // refuse it.
  expect(() => algoSignableBytes({ ...PAYMENT, amountMicroAlgos: -1n })).toThrow(RangeError);
});

test('addresses are encoded and decoded, and a mistyped one is refused', () => {
  const address = String(sender.addr);
  expect(algoAddressFromKey(sender.addr.publicKey)).toBe(address);
  expect(decodeAlgoAddress(` ${address} `)).toEqual(sender.addr.publicKey);
  // Still 58 letters of the right alphabet, so only the checksum can reveal the mistake. The other
  // texts fail on their letters or length.
  const wrong = `${address.startsWith('A') ? 'B' : 'A'}${address.slice(1)}`;
  for (const text of [wrong, address.toLowerCase(), address.slice(1), `${address}A`, '']) {
    expect(isValidAlgoAddress(text)).toBe(false);
  }
});
