/*
 * Compares the id computed for a freshly signed payment with the two that the xrpl library gives,
 * from signing and from hashing the blob.
 */
import { expect, test } from 'vitest';
import { hashes, Wallet } from 'xrpl';
import { hexToBytes } from '../../core/bytes.ts';
import { xrpTxHashHex } from './hash.ts';

test('a signed payment has the same id as in the ledger', () => {
  const wallet = Wallet.generate();
  const { tx_blob, hash } = wallet.sign({
    TransactionType: 'Payment',
    Account: wallet.address,
    Destination: 'rPT1Sjq2YGrBMTttX4GZHjKu9dyfzbpAYe',
    Amount: '1000000',
    Fee: '12',
    Sequence: 1,
  });
  // The library writes its hex in capitals.
  expect(xrpTxHashHex(hexToBytes(tx_blob)).toUpperCase()).toBe(hash);
  expect(hashes.hashSignedTx(tx_blob)).toBe(hash);
});
