/*
 * Checks the hand-written encoding of Stellar payments against the network's own library. A
 * payment is hashed, signed with a random key and wrapped in an envelope, which both the library
 * and the app's own reader then take apart. The other tests cover the upper limit of amounts and
 * the forms of address that are accepted.
 */
import { Keypair, Networks, TransactionBuilder } from '@stellar/stellar-base';
import { expect, test } from 'vitest';
import { bytesToHex } from '../../core/bytes.ts';
import { isValidXlmAddress, keyToStrkey, strkeyToKey } from './address.ts';
import {
  buildSignedEnvelope,
  readEnvelope,
  serializeStellarPayment,
  stellarTxHash,
} from './codec.ts';

const sender = Keypair.random();
const friend = Keypair.random();

// The second row has the largest signed 64-bit amount, 9,223,372,036,854,775,807 stroops, and a
// sequence number above 2^53, which a JavaScript number couldn't hold exactly.
test.each([
  [1n, 1n, '0.0000001'],
  [205_000_000_000_000_001n, 2n ** 63n - 1n, '922337203685.4775807'],
])("the network's own library reads payment %s of %s stroops", (seqNum, amountStroops, amount) => {
  const payment = {
    sourceKey: strkeyToKey(sender.publicKey()),
    destinationKey: strkeyToKey(friend.publicKey()),
    fee: 100,
    seqNum,
    amountStroops,
  };
  const hash = stellarTxHash(payment);
  const signature = sender.sign(Buffer.from(hash));
  const key = bytesToHex(sender.rawPublicKey());
  const envelope = buildSignedEnvelope(payment, key, bytesToHex(signature));
  const transaction = TransactionBuilder.fromXDR(envelope, Networks.PUBLIC);
  // Equal hashes mean that the network id, the envelope type and the fields were encoded as the
  // library does it.
  expect(bytesToHex(transaction.hash())).toBe(bytesToHex(hash));
  expect(transaction).toMatchObject({
    source: sender.publicKey(),
    sequence: String(seqNum),
    fee: '100',
    operations: [{ type: 'payment', destination: friend.publicKey(), amount }],
  });
  expect(transaction.signatures[0]?.signature()).toEqual(signature);
  expect(readEnvelope(envelope)).toEqual({
    source: sender.publicKey(),
    seqNum,
    signature: new Uint8Array(signature),
    txid: bytesToHex(stellarTxHash(payment)),
  });
});

test('an amount that is too large for the network is refused, not cut', () => {
  // 2^63 is one more than the largest amount. The sequence number 1 is valid, so the error can
  // only come from the amount.
  const payment = { sourceKey: new Uint8Array(32), destinationKey: new Uint8Array(32), fee: 100 };
  expect(() =>
    serializeStellarPayment({ ...payment, seqNum: 1n, amountStroops: 2n ** 63n }),
  ).toThrow('out of range');
});

test('public keys are valid addresses, but not seeds, muxed accounts or mistyped keys', () => {
  const address = friend.publicKey();
  expect(keyToStrkey(strkeyToKey(address))).toBe(address);
  // Spaces and lower case are only tolerated here, since strkeyToKey itself refuses both.
  expect(isValidXlmAddress(` ${address.toLowerCase()}`)).toBe(true);
  // The last character belongs to the checksum. It is replaced by "A", or by "B" if it is "A"
  // already, so the address really changes.
  const slip = address.slice(0, -1) + (address.endsWith('A') ? 'B' : 'A');
  const muxed = 'MA7QYNF7SOWQ3GLR2BGMZEHXAVIRZA4KVWLTJJFC7MGXUA74P7UJVAAAAAAAAAAAAAJLK';
  for (const text of [friend.secret(), muxed, slip, ''])
    expect(isValidXlmAddress(text)).toBe(false);
});
