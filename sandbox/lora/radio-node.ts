import { create, fromBinary, type MessageInitShape, toBinary } from '@bufbuild/protobuf';
import { AppOnly, Channel, Mesh } from '@meshtastic/protobufs';
import type { Ether, Transmission } from './ether.ts';
import { listStrangers } from './strangers.ts';

type Message = NonNullable<MessageInitShape<typeof Mesh.FromRadioSchema>['payloadVariant']>;
type ChannelSettings = MessageInitShape<typeof Channel.ChannelSettingsSchema>;

const CHANNEL_SLOTS = 8;
const QUEUE_SLOTS = 16;
/** The firmware's error code for a packet that it didn't accept. */
const UNSENT = 32;
/**
 * The firmware drops a text that follows the phone's last one sooner than this, but reports it as accepted.
 */
const TEXT_GAP_MS = 2000;
/** The airtime of one byte with the radio's usual speed setting. */
const AIRTIME_MS_PER_BYTE = 8;
const STRANGERS_EVERY_MS = 3000;

/** Simulates a node with Meshtastic's firmware, as the connected phone sees it. */
export function createRadioNode(num: number, name: string, ether: Ether, own: ChannelSettings) {
  // Every new node comes with the first channel, whose key is public.
  let channels: readonly ChannelSettings[] = [{ psk: Uint8Array.of(1) }, own];
  const queue: Transmission[] = [];
  let tell: ((bytes: Uint8Array) => void) | null = null;
  let lastTextAt = Number.NEGATIVE_INFINITY;
  let messageCount = 0;

  function send(payloadVariant: Message): void {
    messageCount += 1;
    const message = create(Mesh.FromRadioSchema, { id: messageCount, payloadVariant });
    tell?.(toBinary(Mesh.FromRadioSchema, message));
  }

  function describe(nonce: number): void {
    send({ case: 'myInfo', value: { myNodeNum: num, minAppVersion: 30200 } });
    send({ case: 'nodeInfo', value: { num, user: { longName: name }, snr: -3.5 } });
    for (let index = 0; index < CHANNEL_SLOTS; index += 1) {
      const { PRIMARY, SECONDARY, DISABLED } = Channel.Channel_Role;
      const settings = channels[index];
      const role = index === 0 ? PRIMARY : settings ? SECONDARY : DISABLED;
      send({ case: 'channel', value: { index, role, ...(settings && { settings }) } });
    }
    send({ case: 'configCompleteId', value: nonce });
  }

  const reportQueue = (meshPacketId: number, res = 0): void =>
    send({
      case: 'queueStatus',
      value: { res, free: QUEUE_SLOTS - queue.length, maxlen: QUEUE_SLOTS, meshPacketId },
    });

  function takePacket(packet: Mesh.MeshPacket): void {
    const id = Math.ceil(Math.random() * 0xffffffff);
    const settings = channels[packet.channel];
    if (!settings || queue.length === QUEUE_SLOTS) {
      reportQueue(id, UNSENT);
      return;
    }
    if (Date.now() - lastTextAt >= TEXT_GAP_MS / ether.weather.haste) {
      lastTextAt = Date.now();
      const channel = create(Channel.ChannelSettingsSchema, settings);
      queue.push({ packet: { ...packet, id, from: num }, channel });
      if (queue.length === 1) transmitNext();
    }
    reportQueue(id);
  }

  function transmitNext(): void {
    const [next] = queue;
    if (!next) return;
    const length = toBinary(Mesh.MeshPacketSchema, next.packet).length;
    const airtimeMs = (length * AIRTIME_MS_PER_BYTE) / ether.weather.haste;
    setTimeout(() => {
      if (ether.weather.isBusy) return transmitNext();
      const wasFull = queue.length === QUEUE_SLOTS;
      queue.shift();
      if (wasFull) reportQueue(0);
      ether.send(next, hear);
      transmitNext();
    }, airtimeMs);
  }

  function hear({ packet, channel }: Transmission): void {
    const index = channels.findIndex(
      ({ name = '', psk }) => name === channel.name && isSame(psk, channel.psk),
    );
    const reception = { rxTime: Math.floor(Date.now() / 1000), rxSnr: -7.25, rxRssi: -104 };
    const { payloadVariant, hopLimit } = packet;
    // A packet that the node can't decrypt goes to the phone still encrypted, with channel 0.
    const sealed = { case: 'encrypted', value: new Uint8Array(40) } as const;
    send({
      case: 'packet',
      value: {
        ...packet,
        ...reception,
        hopLimit: Math.max(0, hopLimit - 1),
        channel: Math.max(0, index),
        payloadVariant: index < 0 ? sealed : payloadVariant,
      },
    });
  }
  ether.join(hear);

  return {
    num,
    name,
    get isTaken(): boolean {
      return tell !== null;
    },
    /** Connects a phone, one at a time. The returned functions send to the node and disconnect. */
    connect(listener: (bytes: Uint8Array) => void) {
      tell = listener;
      const strangers = listStrangers();
      const everyMs = STRANGERS_EVERY_MS / ether.weather.haste;
      const timer = setInterval(() => hear(strangers()), everyMs);
      return {
        write(bytes: Uint8Array): void {
          const { payloadVariant } = fromBinary(Mesh.ToRadioSchema, bytes);
          if (payloadVariant.case === 'wantConfigId') describe(payloadVariant.value);
          if (payloadVariant.case === 'packet') takePacket(payloadVariant.value);
        },
        leave(): void {
          clearInterval(timer);
          tell = null;
        },
      };
    },

    setChannels(next: readonly ChannelSettings[]): void {
      channels = next;
    },
    /** Imports a channel link, as Meshtastic's own apps do. The link's channels replace all others. */
    importLink(link: string): void {
      const { hash } = new URL(link);
      const bytes = Buffer.from(hash.slice(1), 'base64url');
      channels = fromBinary(AppOnly.ChannelSetSchema, bytes).settings;
    },
  };
}

export type RadioNode = ReturnType<typeof createRadioNode>;

const isSame = (a: Uint8Array | undefined, b: Uint8Array): boolean =>
  Buffer.from(a ?? []).equals(b);
