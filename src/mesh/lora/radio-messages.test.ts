/*
 * Checks the app's own message encoding against the Meshtastic schema library in both directions:
 * the library reads what the app writes, and the app reads what the library writes. Damaged
 * messages are given as hex, since the library wouldn't produce them. Whatever is out of range or
 * unreadable must come back as null rather than throw.
 */
import { create, fromBinary, type MessageInitShape, toBinary } from '@bufbuild/protobuf';
import { Channel, Mesh } from '@meshtastic/protobufs';
import { expect, test } from 'vitest';
import { asciiBytes, hexToBytes } from '../../core/bytes.ts';
import { PbReader } from './protobuf.ts';
import {
  BROADCAST_ADDR,
  decodeFromRadio,
  encodeToRadioPacket,
  encodeToRadioWantConfig,
  PORT_TEXT_MESSAGE,
} from './radio-messages.ts';

const PACKET = {
  to: BROADCAST_ADDR,
  channel: 3,
  hopLimit: 2,
  portnum: PORT_TEXT_MESSAGE,
  payload: 'x'.repeat(196),
};

type Variant = MessageInitShape<typeof Mesh.FromRadioSchema>['payloadVariant'];
/**
 * The app doesn't read the id, so the messages built here also check that the decoder skips an
 * unknown field to reach the payload.
 */
const fromNode = (payloadVariant: Variant) =>
  toBinary(Mesh.FromRadioSchema, create(Mesh.FromRadioSchema, { id: 9, payloadVariant }));

test('a node can read the app’s messages', () => {
  const bytes = encodeToRadioPacket(PACKET) as Uint8Array;
  // The 196 characters grow by 20 bytes: the port and the text's tag and length make 201, the
  // packet's other fields and the tag and length of the data make 213, and the outer tag and
  // length make 216.
  expect(bytes).toHaveLength(216);
  const { payloadVariant } = fromBinary(Mesh.ToRadioSchema, bytes);
  expect(payloadVariant).toMatchObject({
    case: 'packet',
    value: {
      to: BROADCAST_ADDR,
      channel: 3,
      hopLimit: 2,
      payloadVariant: {
        case: 'decoded',
        value: { portnum: PORT_TEXT_MESSAGE, payload: asciiBytes(PACKET.payload) },
      },
    },
  });
  const request = encodeToRadioWantConfig(0xffffffff) as Uint8Array;
  expect(fromBinary(Mesh.ToRadioSchema, request).payloadVariant).toEqual({
    case: 'wantConfigId',
    value: 0xffffffff,
  });
});

// Each row breaks one rule of a valid packet. With 500 characters the message would take 520
// bytes, above the limit of 512.
test.each([
  { payload: 'é' },
  { payload: 'x'.repeat(500) },
  { hopLimit: 0 },
  { hopLimit: 8 },
  { channel: 256 },
  { to: -1 },
  { portnum: 1.5 },
])('refuses to send %o', (fault) => {
  expect(encodeToRadioPacket({ ...PACKET, ...fault })).toBeNull();
});

// 2 ** 32 would wrap to 0 when written as an unsigned 32-bit number, so it has to be refused
// beforehand.
test.each([0, 2 ** 32, Number.NaN])('refuses to ask with the nonce %s', (nonce) => {
  expect(encodeToRadioWantConfig(nonce)).toBeNull();
});

/**
 * These two bytes are "é" in UTF-8. The decoder must give two characters, one for each byte, and
 * not join them.
 */
const decoded = { portnum: PORT_TEXT_MESSAGE, payload: Uint8Array.of(195, 169) };

test.each<[Variant, object]>([
  [
    {
      case: 'packet',
      // Every received packet has a signal strength below 0, which takes ten bytes as a varint.
      value: {
        ...{ from: 0xfedcba98, to: BROADCAST_ADDR, id: 7, rxRssi: -97, rxSnr: -4.25, rxTime: 5 },
        payloadVariant: { case: 'decoded', value: decoded },
      },
    },
    {
      kind: 'packet',
      packet: {
        ...{ from: 0xfedcba98, to: BROADCAST_ADDR, id: 7, channel: 0, hopLimit: 0 },
        ...{ portnum: PORT_TEXT_MESSAGE, payload: '\u00c3\u00a9' },
      },
    },
  ],
  [
    {
      case: 'packet',
      value: {
        ...{ from: 1, to: 2, channel: 200 },
        payloadVariant: { case: 'encrypted', value: Uint8Array.of(1, 2, 3) },
      },
    },
    { kind: 'packet', packet: { channel: 200, portnum: null, payload: null } },
  ],
  [
    { case: 'myInfo', value: { myNodeNum: 0xfedcba98, rebootCount: 3 } },
    { kind: 'myNodeNum', value: 0xfedcba98 },
  ],
  [
    { case: 'configCompleteId', value: 77 },
    { kind: 'configComplete', value: 77 },
  ],
  [
    {
      case: 'channel',
      value: {
        ...{ index: 2, role: Channel.Channel_Role.SECONDARY },
        settings: { psk: Uint8Array.of(1, 2), name: 'REVIV', id: 5 },
      },
    },
    {
      kind: 'channel',
      channel: { index: 2, role: 2, psk: Uint8Array.of(1, 2), name: 'REVIV' },
    },
  ],
  [
    { case: 'channel', value: {} },
    { kind: 'channel', channel: { index: 0, role: 0, psk: null, name: null } },
  ],
  [
    { case: 'queueStatus', value: { maxlen: 16 } },
    { kind: 'queueStatus', res: 0, free: 0, maxlen: 16 },
  ],
  // A negative number takes ten bytes.
  [
    { case: 'queueStatus', value: { res: -1, free: 3, maxlen: 16 } },
    { kind: 'queueStatus', free: 3, maxlen: 16 },
  ],
  [{ case: 'rebooted', value: true }, { kind: 'other' }],
])('reads a node’s message: %o', (message, item) => {
  expect(decodeFromRadio(fromNode(message))).toMatchObject(item);
});

test('reads the packet of a real radio', () => {
  // The sender's bytes 44332211 are little-endian and give 0x11223344. Fields 8 and 12 aren't read
  // and must be skipped, the latter a varint of ten bytes.
  const hex =
    '0801122e0d4433221115ffffffff180322090801120554317c61623507000000450000c8404802609fffffffffffffffff01';
  expect(decodeFromRadio(hexToBytes(hex))).toEqual({
    kind: 'packet',
    packet: {
      ...{ from: 0x11223344, to: BROADCAST_ADDR, channel: 3, id: 7, hopLimit: 2 },
      ...{ portnum: PORT_TEXT_MESSAGE, payload: 'T1|ab' },
    },
  });
});

// '0b' is 11, and 11 % 8 is 3, the wire type that starts a group. The unreadable nonce takes six
// bytes, one more than the reader accepts for a value.
test.each([
  ['nothing', ''],
  ['more than a node may send', '08'.repeat(513)],
  ['a field of the obsolete type "group"', '0b'],
  ['a truncated packet', '12050d4433'],
  ['a packet without a sender', '120515ffffffff'],
  ['data without a port', '120f0d4433221115ffffffff2203120161'],
  ['a varint without an end', `08${'ff'.repeat(10)}01`],
  ['an unreadable nonce', '38ffffffffff01'],
  ['a node without a number', '1a021001'],
])('refuses %s', (_, hex) => {
  expect(decodeFromRadio(hexToBytes(hex))).toBeNull();
});

test('random bytes are read or refused, without an error', () => {
  const whole = fromNode({
    case: 'packet',
    value: { from: 1, to: 2, rxRssi: -5, payloadVariant: { case: 'decoded', value: decoded } },
  });
  const damage = () => {
    // The damage is systematic: the message is cut at every position, and each byte is replaced by
    // every possible value. with() returns a copy, so the original stays intact for the next
    // round.
    for (const at of whole.keys()) {
      decodeFromRadio(whole.subarray(0, at));
      for (let value = 0; value < 256; value += 1) decodeFromRadio(whole.with(at, value));
    }
  };
  expect(damage).not.toThrow();
});

test('a number of five bytes is read completely', () => {
  // Five bytes carry 7 bits each, 35 in all, and the last one is below 128, which ends the number.
  expect(new PbReader(hexToBytes('ffffffff7f')).varint()).toBe(2 ** 35 - 1);
});
