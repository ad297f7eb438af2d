/*
 * Compares the hand-written encoding of transfers, storage keys, events and addresses with the
 * results of the Polkadot libraries. Transactions and events are built by the code under test and
 * decoded by the registry, while the payload to sign is built by both sides and must match byte
 * for byte. The registry is created once and shared by the tests.
 */
import { Metadata, TypeRegistry } from '@polkadot/types';
import metadata from '@polkadot/types-support/metadata/v15/asset-hub-polkadot-hex';
import { encodeAddress, xxhashAsHex } from '@polkadot/util-crypto';
import { expect, test } from 'vitest';
import { bytesToHex, hexToBytes } from '../../core/bytes.ts';
import { dotAccountId, dotAddress, isValidDotAddress } from './address.ts';
import {
  compact,
  DOT_EVENTS,
  dotSignedExtrinsic,
  dotSigningPayload,
  dotSystemAccountKey,
  dotTransferEvent,
  readExtrinsic,
} from './codec.ts';

const ALICE = hexToBytes('d43593c715fdd31c61141abd04a99fd6822c8559854ccde39a5684e7a56da27d');
const GENESIS = `0x68d56f15f85d3136970ec16946040bc1752654e906147f7e43e9d539d7c3de2f` as const;

/** A reference library with the metadata of the chain. */
function openRegistry(): TypeRegistry {
  const registry = new TypeRegistry();
  // Whatever precedes this marker in the hex text is cut off, so that `Metadata` starts reading at
  // the marker.
  const start = metadata.indexOf('6d657461');
  registry.setMetadata(new Metadata(registry, `0x${metadata.slice(start)}`));
  return registry;
}
const registry = openRegistry();

// The nonces take one, two and four bytes in compact form, and the amounts six, one and ten.
// Fields after them therefore move, which tests the offsets in `readExtrinsic`.
test.each([
  [5n, 10_000_000_000n],
  [64n, 1n],
  [20_000n, 2n ** 70n],
])("the chain's own library reads transfer %s of %s planck", (nonce, amountPlanck) => {
  const transfer = {
    signer: ALICE,
    destination: hexToBytes('07'.repeat(32)),
    ...{ nonce, amountPlanck, specVersion: 2_003_002, transactionVersion: 15 },
  };
  // Decoding doesn't verify the signature, so any 64 bytes will do. The repeated byte differs from
  // the one in the destination, so mixed-up fields would show.
  const signature = hexToBytes('5a'.repeat(64));
  const bytes = dotSignedExtrinsic(transfer, signature);
  const extrinsic = registry.createType('Extrinsic', bytes, { isSigned: true });
  expect(extrinsic.toHex()).toBe(`0x${bytesToHex(bytes)}`);
  expect(extrinsic.method.toHuman()).toMatchObject({ method: 'transferKeepAlive' });
  expect(extrinsic.method.args.map((arg) => arg.toString())).toEqual([
    encodeAddress(transfer.destination, 0),
    String(amountPlanck),
  ]);
  expect(extrinsic.nonce.toBigInt()).toBe(nonce);
  expect(extrinsic.signature.toHex()).toBe(`0x${bytesToHex(signature)}`);

  const payload = registry.createType(
    'ExtrinsicPayload',
    {
      ...{ method: extrinsic.method.toHex(), nonce, era: '0x00', tip: 0, mode: 0 },
      ...{ specVersion: 2_003_002, transactionVersion: 15 },
      ...{ genesisHash: GENESIS, blockHash: GENESIS },
    },
    { version: 4 },
  );
  const signed = dotSigningPayload(transfer);
  // With `method: true` the library leaves out the length in front of the call, which the signed
  // bytes don't have either.
  expect(bytesToHex(signed)).toBe(bytesToHex(payload.toU8a({ method: true })));
  const { signer, destination } = transfer;
  expect(readExtrinsic(bytes)).toEqual({
    transfer: { signer, destination, amountPlanck, nonce },
    signature,
  });
});

// The values lie on both sides of each change of length: 63 and 64, 16,383 and 16,384, and 2^30 -
// 1 and 2^30. For example, 64 becomes 64 * 4 + 1 = 257, written low byte first as 0101.
test.each([
  [0n, '00'],
  [63n, 'fc'],
  [64n, '0101'],
  [16_383n, 'fdff'],
  [16_384n, '02000100'],
  [2n ** 30n - 1n, 'feffffff'],
  [2n ** 30n, '0300000040'],
  [10_000_000_000n, '0700e40b5402'],
])('the compact encoding of %s is %s', (value, hex) => {
  expect(bytesToHex(compact(value))).toBe(hex);
  // Turns each value into a negative one, including zero, which becomes -1.
  expect(() => compact(-1n - value)).toThrow('negative');
});

test('an account has the right storage key, and addresses of other networks are refused', () => {
  const prefix = ['System', 'Account'].map((name) => xxhashAsHex(name, 128).slice(2)).join('');
  // The 32 characters in the middle are the 16-byte hash of the id. Only their number is checked
  // here.
  expect(dotSystemAccountKey(ALICE).slice(2)).toMatch(
    new RegExp(`^${prefix}.{32}${bytesToHex(ALICE)}$`),
  );
  const address = encodeAddress(ALICE, 0);
  expect(dotAddress(dotAccountId(` ${address} `))).toBe(address);
  // The replacement always differs from the last character, so the slip is never the valid address
  // itself.
  const slip = address.replace(/.$/, (last) => (last === '1' ? '2' : '1'));
  for (const text of [encodeAddress(ALICE, 42), slip, ''])
    expect(isValidDotAddress(text)).toBe(false);
});

test("a transfer's event has the right storage key and the bytes that the chain writes", () => {
  const hashes = ['System', 'Events'].map((name) => xxhashAsHex(name, 128).slice(2));
  expect(DOT_EVENTS).toBe(`0x${hashes.join('')}`);
  const transfer = { signer: ALICE, destination: hexToBytes('07'.repeat(32)), nonce: 0n };
  const start = dotTransferEvent(300, { ...transfer, amountPlanck: 2n ** 70n });
  // `dotTransferEvent` gives only the start of a record. The added zero is the empty list of
  // topics that ends it.
  const record = registry.createType('FrameSystemEventRecord', Uint8Array.of(...start, 0));
  expect(record.toHuman()).toMatchObject({
    phase: { ApplyExtrinsic: '300' },
    event: {
      ...{ section: 'balances', method: 'Transfer' },
      data: { from: encodeAddress(ALICE, 0), amount: '1,180,591,620,717,411,303,424' },
    },
  });
});
