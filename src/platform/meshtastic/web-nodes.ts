/// <reference types="web-bluetooth" />
import { b64decodeBytes, b64encode } from '../../core/bytes.ts';
import { NearbyError } from '../nearby/nearby-error.ts';
import { createQueue } from '../one-by-one.ts';
import type { Nodes } from './node-session.ts';

// What every Meshtastic node offers over Bluetooth.
const SERVICE = '6ba1b218-15a8-461f-9fa8-5dcae273eafd';
const TO_RADIO = 'f75c76d2-129e-4dad-a1dd-7866124401e7';
/** Each read gives the next message, and nothing when there is none. */
const FROM_RADIO = '2c55e69e-4993-11ed-b878-0242ac120002';
/** Tells that there is something to read. */
const FROM_NUM = 'ed9da18c-a800-4f66-a670-aa7547e34453';

/** Real nodes, where the browser has Bluetooth. */
export function createWebNodes(bluetooth: Bluetooth): Nodes {
  const chosen = new Map<string, BluetoothDevice>();
  return {
    isSupported: () => bluetooth.getAvailability(),

    /** The browser shows what is near, and the user chooses one. */
    async scan() {
      const device = await bluetooth.requestDevice({ filters: [{ services: [SERVICE] }] });
      chosen.set(device.id, device);
      // A nameless node's name may also be empty.
      return [{ id: device.id, ...(device.name && { name: device.name }) }];
    },

    async connect(id, { signal, receive, lose }) {
      const device = chosen.get(id);
      const gatt = device?.gatt;
      if (!gatt) throw new NearbyError('link_lost');
      signal.addEventListener('abort', () => gatt.disconnect());
      await gatt.connect();
      // A browser doesn't break off while it connects; what follows here rejects then.
      if (signal.aborted) gatt.disconnect();
      device.addEventListener('gattserverdisconnected', () => lose('link_lost'), { once: true });
      const service = await gatt.getPrimaryService(SERVICE);
      const toRadio = await service.getCharacteristic(TO_RADIO);
      const fromRadio = await service.getCharacteristic(FROM_RADIO);
      const fromNum = await service.getCharacteristic(FROM_NUM);

      // A browser refuses to read while it writes.
      const inTurn = createQueue();
      async function drain(): Promise<void> {
        for (;;) {
          const value = await inTurn(() => fromRadio.readValue());
          if (value.byteLength === 0) return;
          receive(b64encode(new Uint8Array(value.buffer, value.byteOffset, value.byteLength)));
        }
      }
      const read = () => void drain().catch(() => lose('link_lost'));
      fromNum.addEventListener('characteristicvaluechanged', read);
      await fromNum.startNotifications();
      return async (message) => {
        await inTurn(() => toRadio.writeValueWithResponse(b64decodeBytes(message)));
        read();
      };
    },
  };
}
