import type { IncomingMessage } from 'node:http';
import type { WebSocket } from 'ws';
import type { Settings } from '../../src/settings.ts';
import { askFor, type BluetoothPermission, createRadio, findRefusal, type Radio } from './radio.ts';

/** One socket of a simulated phone. It stands for an advertisement, a scan or a link. */
type Station = { readonly socket: WebSocket; readonly host: string };
type Offer = Station & { readonly id: string; readonly ad: string };

/** The largest packet (MTU) on a link. The Bluetooth protocol itself uses 3 bytes of it. */
const MTU = 247;
/** The longest time until a scan finds an advertisement. Real radios listen only part of the time. */
const LONGEST_SEARCH_MS = 2000;
const REFUSED = 4000;

/** Simulated Bluetooth LE: browsers that play phones find each other and connect here. */
export function createAir(settings: Settings) {
  const radios = new Map<string, Radio>();
  const offers = new Map<string, Offer>();
  const scans = new Set<Station>();
  let offerCount = 0;
  let framesToCut = Number.POSITIVE_INFINITY;

  /** The simulated Bluetooth of one phone. Each phone opens the app under a host name of its own. */
  function radioOf(host: string): Radio {
    const radio = radios.get(host) ?? createRadio();
    radios.set(host, radio);
    return radio;
  }

  function connect(socket: WebSocket, { headers, url }: IncomingMessage): void {
    const host = URL.canParse(headers.origin ?? '') ? new URL(headers.origin ?? '').hostname : '';
    const station = { socket, host };
    const radio = radioOf(host);
    const { pathname, searchParams } = new URL(url ?? '/', 'ws://air');
    const answer = (value: object) => socket.send(JSON.stringify(value));

    if (pathname === '/state') answer(describe(radio));
    else if (pathname === '/settings') {
      // The user who opens the phone's settings turns Bluetooth on there.
      radio.isOn = true;
      answer({});
    } else if (pathname === '/permissions') {
      answer(askFor(radio, searchParams.getAll('name') as BluetoothPermission[]));
    } else {
      const refusal = findRefusal(radio, pathname === '/advertise' ? 'advertise' : 'scan');
      if (refusal) socket.close(REFUSED, refusal);
      else if (pathname === '/advertise') advertise(station, searchParams.get('ad') ?? '');
      else if (pathname === '/scan') scan(station);
      else if (pathname === '/connect') link(station, searchParams.get('to') ?? '');
      else socket.close();
    }
  }

  function advertise(station: Station, ad: string): void {
    offerCount += 1;
    const offer = { ...station, ad, id: `${offerCount}` };
    offers.set(offer.id, offer);
    station.socket.on('close', () => offers.delete(offer.id));
    station.socket.send('{}');
    for (const other of scans) find(other, offer);
  }

  function scan(station: Station): void {
    scans.add(station);
    station.socket.on('close', () => scans.delete(station));
    for (const offer of offers.values()) find(station, offer);
  }

  /**
   * Reports the advertisement after a random delay. With equal delays, two phones could repeat the same
   * steps at the same time and never meet.
   */
  function find(station: Station, { id, ad, host }: Offer): void {
    const distance = Math.abs(radioOf(host).place - radioOf(station.host).place);
    if (host === station.host || distance > 1) return;
    setTimeout(() => {
      if (scans.has(station) && offers.has(id)) station.socket.send(JSON.stringify({ id, ad }));
    }, Math.random() * LONGEST_SEARCH_MS);
  }

  function link(station: Station, id: string): void {
    const offer = offers.get(id);
    if (!offer) return void station.socket.close();
    if (radioOf(offer.host).isDeaf) return;
    offers.delete(id);
    const ends = [station, offer] as const;
    for (const [from, to] of [ends, [offer, station] as const]) {
      from.socket.on('message', (data) => carry(String(data), from, to));
      from.socket.on('close', () => to.socket.close());
      from.socket.send(JSON.stringify({ mtu: MTU }));
    }
  }

  function carry(text: string, from: Station, to: Station): void {
    if (radioOf(from.host).isDeaf || radioOf(to.host).isDeaf) return;
    const isTooLong = Buffer.from(text, 'base64').length > MTU - 3;
    framesToCut -= 1;
    if (framesToCut >= 0 && !isTooLong) return void to.socket.send(text);
    framesToCut = Number.POSITIVE_INFINITY;
    from.socket.terminate();
  }

  return {
    handlers: {},
    sockets: settings.nearbyAir ? { [new URL(settings.nearbyAir).hostname]: connect } : {},
    radioOf,
    /** Breaks the link after this many more messages between two phones. */
    cutAfter(messages: number): void {
      framesToCut = messages;
    },
  };
}

const describe = ({ isSupported, granted }: Radio) => ({
  supported: isSupported,
  available: isSupported,
  permsGranted: granted.size === 3,
});
