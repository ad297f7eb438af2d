import type { Channel, Mesh } from '@meshtastic/protobufs';

/** A packet on the air. Only nodes with the same channel can decrypt it. */
export type Transmission = {
  readonly packet: Mesh.MeshPacket;
  readonly channel: Channel.ChannelSettings;
};
type Listener = (transmission: Transmission) => void;

const LONGEST_DELAY_MS = 500;

/** The simulated air between the nodes. Every node hears all others, except for lost packets. */
export function createEther() {
  const listeners = new Set<Listener>();
  const weather = {
    /** The share of packets that get lost. */
    lost: 0.01,
    /** The share of packets that arrive twice, because another node repeated them. */
    repeated: 0.1,
    /** Other senders occupy the frequency all the time, so the nodes can't transmit. */
    isBusy: false,
    /** How many times faster than real time the simulated nodes run. */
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
