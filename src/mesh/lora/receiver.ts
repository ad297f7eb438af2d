import { type FromRadioItem, PORT_TEXT_MESSAGE } from './radio-messages.ts';
import { createLoraReassembler } from './reassembler.ts';

const PACKETS_REMEMBERED = 128;

type Place = {
  /** The position of the app's channel on this node. */
  readonly channelIndex: number;
  readonly myNodeNum: number;
};

/** Returns a function that takes the node's messages and gives the texts that are complete now. */
export function createLoraReceiver({ channelIndex, myNodeNum }: Place) {
  const isNew = createPacketDedupe();
  const reassembler = createLoraReassembler();

  function readText(item: FromRadioItem): string | null {
    if (item.kind !== 'packet') return null;
    const { from, id, channel, portnum, payload } = item.packet;
    const isMeant = from !== myNodeNum && channel === channelIndex && portnum === PORT_TEXT_MESSAGE;
    return isMeant && payload !== null && isNew(from, id) ? reassembler.push(payload) : null;
  }
  return (items: readonly FromRadioItem[]) => items.flatMap((item) => readText(item) ?? []);
}

/**
 * Returns a function that is true for a new packet. The mesh repeats packets, so the same one may arrive
 * several times.
 */
function createPacketDedupe() {
  const seen = new Set<string>();
  return (from: number, id: number): boolean => {
    const key = `${from}/${id}`;
    if (seen.has(key)) return false;
    seen.add(key);
    for (const oldest of [...seen].slice(0, -PACKETS_REMEMBERED)) seen.delete(oldest);
    return true;
  };
}
