import { PbWriter, readFields } from './protobuf.ts';

// The part of Meshtastic's published protobuf schema that the app uses.

const MAX_TO_FROM_RADIO_SIZE = 512;
export const PORT_TEXT_MESSAGE = 1;
/** The address of all nodes (broadcast). */
export const BROADCAST_ADDR = 0xffffffff;
export const CHANNEL_ROLE_DISABLED = 0;

export type OutgoingRadioPacket = {
  readonly to: number;
  /** The channel's position on this node. */
  readonly channel: number;
  readonly hopLimit: number;
  readonly portnum: number;
  readonly payload: string;
};

export type RadioPacket = {
  readonly from: number;
  readonly to: number;
  readonly channel: number;
  readonly id: number;
  readonly hopLimit: number;
  /** Null, like the payload, if the node couldn't decrypt the packet. */
  readonly portnum: number | null;
  /** The bytes as text, one character per byte. */
  readonly payload: string | null;
};

export type NodeChannel = {
  readonly index: number;
  readonly role: number;
  readonly psk: Uint8Array | null;
  /** The bytes as text, one character per byte. */
  readonly name: string | null;
};

export type QueueStatus = {
  /** 0, or the node's error code if it refused the packet. */
  readonly res: number;
  readonly free: number;
  readonly maxlen: number;
};

export type FromRadioItem =
  | { readonly kind: 'packet'; readonly packet: RadioPacket }
  | { readonly kind: 'myNodeNum' | 'configComplete'; readonly value: number }
  | { readonly kind: 'channel'; readonly channel: NodeChannel }
  | ({ readonly kind: 'queueStatus' } & QueueStatus)
  | { readonly kind: 'other' };

/**
 * Asks the node for its configuration. The answer ends with the same nonce. Null if the nonce is out of
 * range.
 */
export function encodeToRadioWantConfig(nonce: number): Uint8Array | null {
  return isWhole(nonce, 1, 0xffffffff) ? new PbWriter().varintField(3, nonce).finish() : null;
}

/** Null if a field is out of range, the payload isn't ASCII or the message is too long. */
export function encodeToRadioPacket(packet: OutgoingRadioPacket): Uint8Array | null {
  const { to, channel, hopLimit, portnum } = packet;
  const payload = asciiToBytes(packet.payload);
  const isSound =
    isWhole(to, 0, 0xffffffff) &&
    isWhole(channel, 0, 255) &&
    isWhole(hopLimit, 1, 7) &&
    isWhole(portnum, 0, 0xffff);
  if (!isSound || !payload) return null;
  const data = new PbWriter().varintField(1, portnum).bytesField(2, payload).finish();
  const meshPacket = new PbWriter()
    .fixed32Field(2, to)
    .varintField(3, channel)
    .bytesField(4, data)
    .varintField(9, hopLimit)
    .finish();
  const message = new PbWriter().bytesField(1, meshPacket).finish();
  return message.length <= MAX_TO_FROM_RADIO_SIZE ? message : null;
}

const FROM_RADIO = {
  packet: [2, 'bytes'],
  myInfo: [3, 'bytes'],
  configCompleteId: [7, 'varint'],
  channel: [10, 'bytes'],
  queueStatus: [11, 'bytes'],
} as const;
const MESH_PACKET = {
  from: [1, 'fixed32'],
  to: [2, 'fixed32'],
  channel: [3, 'varint'],
  decoded: [4, 'bytes'],
  id: [6, 'fixed32'],
  hopLimit: [9, 'varint'],
} as const;
const DATA = { portnum: [1, 'varint'], payload: [2, 'bytes'] } as const;
const MY_NODE_INFO = { varint: [1, 'varint'], fixed32: [1, 'fixed32'] } as const;
const CHANNEL = { index: [1, 'varint'], settings: [2, 'bytes'], role: [3, 'varint'] } as const;
const CHANNEL_SETTINGS = { psk: [2, 'bytes'], name: [3, 'bytes'] } as const;
const QUEUE_STATUS = { res: [1, 'varint'], free: [2, 'varint'], maxlen: [3, 'varint'] } as const;

/** Reads the first known field of a message from the node. Null if the message is damaged. */
export function decodeFromRadio(bytes: Uint8Array): FromRadioItem | null {
  if (bytes.length === 0 || bytes.length > MAX_TO_FROM_RADIO_SIZE) return null;
  const message = readFields(bytes, FROM_RADIO, true);
  if (!message) return null;
  if (message.packet) return readPacket(message.packet);
  if (message.myInfo) return readMyInfo(message.myInfo);
  if (message.channel) return readChannel(message.channel);
  if (message.queueStatus) return readQueueStatus(message.queueStatus);
  const value = message.configCompleteId;
  return value === undefined ? { kind: 'other' } : { kind: 'configComplete', value };
}

function readPacket(bytes: Uint8Array): FromRadioItem | null {
  const fields = readFields(bytes, MESH_PACKET);
  if (fields?.from === undefined || fields.to === undefined) return null;
  // Protocol Buffers omit fields whose value is 0.
  const { from, to, channel = 0, id = 0, hopLimit = 0, decoded } = fields;
  const packet = { from, to, channel, id, hopLimit, portnum: null, payload: null };
  if (!decoded) return { kind: 'packet', packet };
  const data = readFields(decoded, DATA);
  if (data?.portnum === undefined) return null;
  const payload = data.payload ? bytesToAscii(data.payload) : '';
  return { kind: 'packet', packet: { ...packet, portnum: data.portnum, payload } };
}

function readMyInfo(bytes: Uint8Array): FromRadioItem | null {
  const info = readFields(bytes, MY_NODE_INFO, true);
  const value = info?.varint ?? info?.fixed32;
  return value === undefined ? null : { kind: 'myNodeNum', value };
}

function readChannel(bytes: Uint8Array): FromRadioItem | null {
  const fields = readFields(bytes, CHANNEL);
  const settings = fields?.settings ? readFields(fields.settings, CHANNEL_SETTINGS) : {};
  if (!fields || !settings) return null;
  const { index = 0, role = CHANNEL_ROLE_DISABLED } = fields;
  const { psk = null, name } = settings;
  return {
    kind: 'channel',
    channel: { index, role, psk, name: name ? bytesToAscii(name) : null },
  };
}

function readQueueStatus(bytes: Uint8Array): FromRadioItem | null {
  const fields = readFields(bytes, QUEUE_STATUS);
  return fields && { kind: 'queueStatus', res: 0, free: 0, maxlen: 0, ...fields };
}

/** One byte per character. Null if the text isn't ASCII. */
function asciiToBytes(text: string): Uint8Array<ArrayBuffer> | null {
  const bytes = new Uint8Array(text.length);
  for (let at = 0; at < text.length; at += 1) {
    const code = text.charCodeAt(at);
    if (code > 127) return null;
    bytes[at] = code;
  }
  return bytes;
}

/** One character per byte. */
const bytesToAscii = (bytes: Uint8Array): string => String.fromCharCode(...bytes);

const isWhole = (value: number, lowest: number, highest: number): boolean =>
  Number.isInteger(value) && value >= lowest && value <= highest;
