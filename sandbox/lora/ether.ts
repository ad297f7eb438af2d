import type { Channel, Mesh } from '@meshtastic/protobufs';

/** What a node sends: only nodes with the same channel can read it. */
export type Transmission = {
  readonly packet: Mesh.MeshPacket;
  readonly channel: Channel.ChannelSettings;
};
type Listener = (transmission: Transmission) => void;

const LONGEST_DELAY_MS = 500;

/** The air between the nodes. Each hears all others, if it hears well. */
export function createEther() {
  const listeners = new Set<Listener>();
  const weather = {
    /** The share of the packets that don't arrive. */
    lost: 0.01,
    /** The share of those that arrive twice, by way of another node. */
    repeated: 0.1,
    /** Others talk all the time: the nodes wait. */
    isBusy: false,
    /** How many times faster than ours the time of the nodes runs. */
    haste: 1,
  };
  return {
    weather,
    join: (listener: Listener) => void listeners.add(listener),
    send(transmission: Transmission, sender: Listener): void {
      for (const listener of listeners) {
        if (listener === sender || Math.random() < weather.lost) continue;
        const copies = Math.random() < weather.repeated ? 2 : 1;
        for (let copy = 0; copy < copies; copy += 1) {
          setTimeout(listener, (Math.random() * LONGEST_DELAY_MS) / weather.haste, transmission);
        }
      }
    },
  };
}

export type Ether = ReturnType<typeof createEther>;
