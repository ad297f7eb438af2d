/*
 * Checks the payment serializer, its reader, the sender check and the address functions, with the
 * xrpl library as the reference. Both sides get the same payment and must produce the same
 * unsigned bytes. The library's signature is then put into the bytes made here, which the library
 * has to verify and the reader has to take apart again.
 */
import { expect, test } from 'vitest';
import { decode, ECDSA, encode, encodeForSigning, verifySignature, Wallet } from 'xrpl';
import { bytesToHex, hexToBytes } from '../../core/bytes.ts';
import { isValidXrpAddress, xrpAddress, xrpAddressToAccountId } from './address.ts';
import {
  readSignedPayment,
  serializePayment,
  serializeSignedPayment,
  type XrpPayment,
} from './codec.ts';
import { isSignedBySender } from './is-signed-by-sender.ts';

const ADDRESS = 'rPT1Sjq2YGrBMTttX4GZHjKu9dyfzbpAYe';
/**
 * The curve is named because isSignedBySender only verifies secp256k1 signatures.
 */
const wallet = Wallet.generate(ECDSA.secp256k1);
/**
 * The sequence is above 2^31, so reading it as a signed number would fail.
 */
const PAYMENT: XrpPayment = {
  account: wallet.address,
  destination: ADDRESS,
  amountDrops: 1n,
  feeDrops: 12n,
  sequence: 4_000_000_000,
  signingPubKey: wallet.publicKey,
};

// The optional fields shift what follows, by 5 bytes for the tag and 6 for the last ledger, and
// readSignedPayment has to allow for that.
test.each<[string, Partial<XrpPayment>]>([
  ['a plain payment', {}],
  ['with a last ledger', { lastLedgerSequence: 90_000_020 }],
  ['with a tag', { destinationTag: 7, lastLedgerSequence: 3 }],
  ['all the XRP there is', { amountDrops: 100_000_000_000_000_000n }],
])("the ledger's own library reads %s, signed and unsigned", (_, changes) => {
  const payment = { ...PAYMENT, ...changes };
  const { destinationTag, lastLedgerSequence } = payment;
  const transaction = {
    TransactionType: 'Payment',
    Account: payment.account,
    Destination: payment.destination,
    Amount: String(payment.amountDrops),
    Fee: '12',
    Sequence: payment.sequence,
    SigningPubKey: payment.signingPubKey,
    ...(destinationTag !== undefined && { DestinationTag: destinationTag }),
    ...(lastLedgerSequence !== undefined && { LastLedgerSequence: lastLedgerSequence }),
  } as const;
  const unsigned = bytesToHex(serializePayment(payment)).toUpperCase();
  expect(unsigned).toBe(encode(transaction));
  expect(encodeForSigning(transaction)).toBe(`53545800${unsigned}`);

  const { TxnSignature } = decode(wallet.sign(transaction).tx_blob);
  const signed = serializeSignedPayment(payment, String(TxnSignature));
  expect(verifySignature(bytesToHex(signed).toUpperCase())).toBe(true);
  const { account, sequence } = payment;
  expect(readSignedPayment(signed)).toMatchObject({ account, sequence, lastLedgerSequence });
  expect(isSignedBySender(signed)).toBe(true);
  // The other account doesn't match the hash of the key, and the other sequence changes the signed
  // digest.
  for (const lie of [{ account: ADDRESS }, { sequence: 7 }]) {
    const forged = serializeSignedPayment({ ...payment, ...lie }, String(TxnSignature));
    expect(isSignedBySender(forged)).toBe(false);
  }
});

test("a payment signed with another account's key is not accepted", () => {
  const { tx_blob } = wallet.sign({
    ...{ TransactionType: 'Payment', Account: ADDRESS, Destination: wallet.address },
    ...{ Amount: '1', Fee: '12', Sequence: 7 },
  });
  // The signature fits the key inside the blob, but the sender's address isn't the hash of that
  // key.
  expect(verifySignature(tx_blob)).toBe(true);
  expect(isSignedBySender(hexToBytes(tx_blob.toLowerCase()))).toBe(false);
});

// 2^62 is itself the bit that marks a positive amount, so without the check it would be written
// like 0 drops.
test.each([-1n, 2n ** 62n])('refuses %s drops', (amountDrops) => {
  expect(() => serializePayment({ ...PAYMENT, amountDrops })).toThrow('XRP amount out of range');
});

test('addresses are encoded and decoded, and a mistyped one is refused', () => {
  expect(xrpAddress(xrpAddressToAccountId(ADDRESS))).toBe(ADDRESS);
  // The account id 0. In base58, each leading zero byte is a letter of its own.
  expect(xrpAddress(hexToBytes('00'.repeat(20)))).toBe('rrrrrrrrrrrrrrrrrrrrrhoLvTp');
  expect(isValidXrpAddress('rrrrrrrrrrrrrrrrrrrrrhoLvTp')).toBe(true);
  // The changed letter breaks the checksum. With another r, the 35 characters still match the
  // pattern but decode to more than 25 bytes.
  for (const text of [ADDRESS.replace('Q', '5').replace('j', 'k'), `${ADDRESS}r`, 'r', '']) {
    expect(isValidXrpAddress(text)).toBe(false);
  }
});
