/*
 * Puts three simulated radio nodes behind WebSocket paths, so that a phone can scan for them and
 * link to one. Each socket goes through connect, which checks the phone's radio and then gives a
 * single answer, starts a scan or sets up a lasting link. All nodes share one ether, and a node
 * that is taken is left out of scans and refuses a second link.
 */
import type { IncomingMessage } from 'node:http';
import type { WebSocket } from 'ws';
import { b64decodeBytes, b64encode, hexToBytes } from '../../src/core/bytes.ts';
import type { Settings } from '../../src/settings.ts';
import type { createAir } from '../air/air.ts';
import { findRefusal } from '../air/radio.ts';
import { createEther } from './ether.ts';
import { createRadioNode } from './radio-node.ts';

const REFUSED = 4000;
/** The longest time until a scan finds a node. Real radios listen only part of the time. */
const LONGEST_SEARCH_MS = 2000;

/**
 * Simulated Meshtastic nodes in reach of all phones. A scan finds only nodes that no phone is connected to.
 */
export function createLora(settings: Settings, air: ReturnType<typeof createAir>) {
  const ether = createEther();
  const own = { name: 'REVIV', psk: hexToBytes(settings.loraChannelKey) };
  const createNode = (num: number, name: string) => createRadioNode(num, name, ether, own);
  const nodes = {
    hill: createNode(0x5a000001, 'Hill'),
    harbour: createNode(0x5a000002, 'Harbour'),
    church: createNode(0x5a000003, 'Church'),
  };

  function connect(socket: WebSocket, { headers, url }: IncomingMessage): void {
    // A missing or malformed origin gives an empty host instead of an exception.
    const host = URL.canParse(headers.origin ?? '') ? new URL(headers.origin ?? '').hostname : '';
    const radio = air.radioOf(host);
    const { pathname, searchParams } = new URL(url ?? '/', 'ws://lora');
    const refusal = findRefusal(radio, 'scan');
    // Answered before the refusal counts, so that a phone without a usable radio can still learn
    // this.
    if (pathname === '/state') socket.send(JSON.stringify({ supported: radio.isSupported }));
    else if (refusal) socket.close(REFUSED, refusal);
    else if (pathname === '/ready') socket.send('{}');
    else if (pathname === '/scan') scan(socket);
    else if (pathname === '/connect') link(socket, searchParams.get('to') ?? '');
    else socket.close();
  }

  function scan(socket: WebSocket): void {
    for (const [at, { name, isTaken }] of Object.values(nodes).entries()) {
      if (isTaken) continue;
      // The place in the list sets the strength: -58, -71 and -84. Taken nodes count too, so a
      // node's value stays the same.
      const rssi = -58 - 13 * at;
      const answer = JSON.stringify({ id: name, name: `Meshtastic ${name}`, rssi });
      const afterMs = (Math.random() * LONGEST_SEARCH_MS) / ether.weather.haste;
      setTimeout(() => socket.send(answer), afterMs);
    }
  }

  function link(socket: WebSocket, id: string): void {
    const node = Object.values(nodes).find(({ name }) => name === id);
    // Another phone may have taken the node since the scan.
    if (!node || node.isTaken) return void socket.close();
    const phone = node.connect((bytes) => socket.send(b64encode(bytes)));
    socket.on('message', (data) => phone.write(b64decodeBytes(String(data))));
    socket.on('close', phone.leave);
    // Sent once both handlers are in place, so the phone can write as soon as it gets this.
    socket.send('{}');
  }

  return {
    handlers: {},
    sockets: settings.loraNodes ? { [new URL(settings.loraNodes).hostname]: connect } : {},
    nodes,
    weather: ether.weather,
  };
}
