import { create, fromBinary, type MessageInitShape, toBinary } from '@bufbuild/protobuf';
import { AppOnly, Channel, Mesh } from '@meshtastic/protobufs';
import type { Ether, Transmission } from './ether.ts';
import { listStrangers } from './strangers.ts';

type Message = NonNullable<MessageInitShape<typeof Mesh.FromRadioSchema>['payloadVariant']>;
type ChannelSettings = MessageInitShape<typeof Channel.ChannelSettingsSchema>;

const CHANNEL_SLOTS = 8;
const QUEUE_SLOTS = 16;
/** The firmware's code for a packet that it couldn't take. */
const UNSENT = 32;
/** A text that a phone sends sooner after its last one is dropped, and reported as taken. */
const TEXT_GAP_MS = 2000;
/** What a byte costs at the speed that most nodes are set to. */
const AIRTIME_MS_PER_BYTE = 8;
const STRANGERS_EVERY_MS = 3000;

/** A node as Meshtastic's firmware plays it towards the phone that is connected. */
export function createRadioNode(num: number, name: string, ether: Ether, own: ChannelSettings) {
  // The first one is what every new node has.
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
    // What the node can't read, it hands on as it came, without saying which channel it is.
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
    /** One phone at a time; gives the phone's ways to speak and to leave. */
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
    /** As Meshtastic's own apps do with a link: all channels that the node had are gone. */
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
