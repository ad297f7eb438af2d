/*
 * Compares the hand-written Tron serializer with `tronweb`, byte for byte, for TRX and token
 * transfers. `written` produces the expected hex from the same values as JSON. The last test
 * checks that both sides refuse the same damaged addresses.
 */
import { fromHex, isAddress, txJsonToPb, txPbToRawDataHex } from 'tronweb/utils';
import { expect, test } from 'vitest';
import { bytesToHex } from '../../core/bytes.ts';
import { isValidTrxAddress, trxAddressToHex } from './address.ts';
import {
  serializeTronTransaction,
  tokenTransferAction,
  transferAction,
  transferParameter,
} from './codec.ts';

const [ME, FRIEND, USDT] = ['11', '22', 'a6'].map((byte) => fromHex(`41${byte.repeat(20)}`)) as [
  string,
  string,
  string,
];

/**
 * There is no `fee_limit` here, so it counts as 0 and its field is left out of the bytes.
 */
const HEADER = {
  ref_block_bytes: 'c0de',
  ref_block_hash: '0011223344556677',
  expiration: 1_798_810_283_026,
  timestamp: 1_798_810_223_026,
};

// 127 is the last amount that fits in one varint byte; 128 becomes 0x80 0x01. The largest one is
// the limit of exact integers in a JavaScript number, which the library's JSON needs.
test.each([1n, 127n, 128n, 25_000_000n, 9_007_199_254_740_991n])(
  "the chain's own library writes a transfer of %s sun in the same bytes",
  (amount) => {
    const value = { owner_address: ME, to_address: FRIEND, amount: Number(amount) };
    const bytes = serializeTronTransaction(HEADER, transferAction(ME, FRIEND, amount));
    expect(bytesToHex(bytes)).toBe(written('TransferContract', value, HEADER));
  },
);

test('the chain’s own library writes a token transfer in the same bytes', () => {
  const parameter = transferParameter(FRIEND, 1_500_000n);
  // Each parameter is a word of 64 hex digits, and the address loses its 41 prefix. 1,500,000 is
  // 0x16e360.
  expect(parameter).toBe(`${'22'.repeat(20).padStart(64, '0')}${'16e360'.padStart(64, '0')}`);
  const record = { ...HEADER, fee_limit: 100_000_000 };
  const value = { owner_address: ME, contract_address: USDT, data: `a9059cbb${parameter}` };
  const action = tokenTransferAction(ME, USDT, FRIEND, 1_500_000n);
  const bytes = serializeTronTransaction(record, action);
  expect(bytesToHex(bytes)).toBe(written('TriggerSmartContract', value, record));
});

test('a mistyped address is refused', () => {
  expect(trxAddressToHex(ME)).toBe('11'.repeat(20));
  // The changed character is still valid Base58 and the length is right, so the pattern lets it
  // through and the checksum must catch it.
  const wrong = ME.slice(0, -1) + (ME.endsWith('1') ? '2' : '1');
  for (const text of [wrong, ME.slice(0, -1), `${ME}1`, ME.toLowerCase(), '']) {
    expect(isAddress(text)).toBe(false);
    expect(isValidTrxAddress(text)).toBe(false);
  }
});

function written(type: string, value: object, header: object): string {
  const parameter = { value, type_url: `type.googleapis.com/protocol.${type}` };
  const raw_data = { contract: [{ type, parameter }], ...header };
  return txPbToRawDataHex(txJsonToPb({ raw_data, visible: true })).toLowerCase();
}
