/*
 * Supplies endless background traffic by cycling through a fixed table of messages. Each call of
 * listStrangers starts its own counter, which picks the text, the sender and the packet id, so
 * every caller gets the same sequence.
 */
import { create } from '@bufbuild/protobuf';
import { Channel, Mesh, Portnums } from '@meshtastic/protobufs';
import type { Transmission } from './ether.ts';

const { PortNum } = Portnums;
const PUBLIC = create(Channel.ChannelSettingsSchema, { psk: Uint8Array.of(1) });
const SECRET = create(Channel.ChannelSettingsSchema, { psk: new Uint8Array(32), name: 'club' });

const SENT = [
  [PUBLIC, PortNum.TEXT_MESSAGE_APP, 'Anybody up on the ridge?'],
  [SECRET, PortNum.TEXT_MESSAGE_APP, 'Not for everybody'],
  [PUBLIC, PortNum.TELEMETRY_APP, '\r\x05\x05\x05'],
  [PUBLIC, PortNum.POSITION_APP, '\r\x01\x02\x03\x04'],
] as const;

/** Returns a function that gives the next packet of other people's nodes at each call. */
export function listStrangers(): () => Transmission {
  let count = 0;
  return () => {
    const [channel, portnum, text] = SENT[count % SENT.length] ?? SENT[0];
    count += 1;
    // The counter has already grown, so the first packet has id 1 and sender 0xa0000001. With four
    // messages and five senders, a pairing returns after 20 packets.
    const packet = create(Mesh.MeshPacketSchema, {
      ...{ from: 0xa0000000 + (count % 5), to: 0xffffffff, id: count, hopLimit: 3 },
      payloadVariant: { case: 'decoded', value: { portnum, payload: Buffer.from(text) } },
    });
    return { packet, channel };
  };
}
