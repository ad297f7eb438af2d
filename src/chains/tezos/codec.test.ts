/*
 * Checks the hand-written Tezos encoding against Taquito, an independent implementation. A reveal
 * and a payment are forged into one operation, which Taquito's parser must read back field by
 * field. The same bytes then go through `readOperation` and the hash encoding, so one forged value
 * covers both directions. A second test covers address validation.
 */
import { localForger } from '@taquito/local-forging';
import { b58Encode, encodeOpHash, getPkhfromPk, PrefixV2 } from '@taquito/utils';
import { expect, test } from 'vitest';
import { bytesToHex } from '../../core/bytes.ts';
import { blake2b } from '../../core/digest/blake2b.ts';
import {
  encodeOperationHash,
  forgeOperation,
  forgeReveal,
  forgeTransaction,
  isValidTzAddress,
  readOperation,
} from './codec.ts';

const KEY = '5d'.repeat(32);
const source = getPkhfromPk(b58Encode(KEY, PrefixV2.Ed25519PublicKey));
const FRIEND = 'tz1VSUr8wwNhLAzempoch5d6hLRiTh8Cjcjb';
const BRANCH = 'BLzyjjHKEKMULtvkpSHxuZxx6ei6fpntH2BTkYZiLgs8zLVstvX';

// The amounts sit around the 7-bit limit of `natural`: 127 fits in one byte (7f), 128 needs two
// (80 01), and 2^62 is beyond what a number holds exactly.
test.each([1n, 127n, 128n, 1_500_000n, 2n ** 62n])(
  "the chain's own library reads a first payment of %s mutez",
  async (amount) => {
    const step = { source, fee: 600, storageLimit: 0 };
    const bytes = forgeOperation(BRANCH, [
      forgeReveal({ ...step, counter: 40_000_001n, gasLimit: 1100 }, KEY),
      forgeTransaction({ ...step, counter: 40_000_002n, gasLimit: 3000 }, FRIEND, amount),
    ]);
    const common = { source, fee: '600', storage_limit: '0' };
    expect(await localForger.parse(bytesToHex(bytes))).toEqual({
      branch: BRANCH,
      contents: [
        {
          ...common,
          kind: 'reveal',
          counter: '40000001',
          gas_limit: '1100',
          public_key: b58Encode(KEY, PrefixV2.Ed25519PublicKey),
        },
        {
          ...common,
          kind: 'transaction',
          counter: '40000002',
          gas_limit: '3000',
          amount: String(amount),
          destination: FRIEND,
        },
      ],
    });
    // `readOperation` reads only the reveal's counter and adds one for the payment, so the
    // counters forged above must be consecutive.
    expect(readOperation(bytes)).toEqual({
      ...{ branch: BRANCH, source },
      counters: [40_000_001n, 40_000_002n],
    });
    // `encodeOperationHash` expects a finished digest, while `encodeOpHash` hashes the operation
    // itself.
    expect(encodeOperationHash(blake2b(bytes))).toBe(encodeOpHash(bytesToHex(bytes)));
  },
);

test('only addresses that a payment can encode are valid', () => {
  expect(isValidTzAddress(` ${FRIEND} `)).toBe(true);
  const contract = 'KT1PWx2mnDueood7fEmfbBDKx1D9BAnnXitn';
  // One changed letter breaks the checksum; the block hash decodes, but has another prefix and
  // length.
  for (const text of [FRIEND.replace('w', 'x'), contract, BRANCH, '']) {
    expect(isValidTzAddress(text)).toBe(false);
  }
});
