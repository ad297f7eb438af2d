/// <reference types="web-bluetooth" />
import { b64decodeBytes, b64encode } from '../../core/bytes.ts';
import { NearbyError } from '../nearby/nearby-error.ts';
import { createQueue } from '../one-by-one.ts';
import type { Nodes } from './node-session.ts';

// The Bluetooth service and characteristics of every Meshtastic node.
const SERVICE = '6ba1b218-15a8-461f-9fa8-5dcae273eafd';
const TO_RADIO = 'f75c76d2-129e-4dad-a1dd-7866124401e7';
/** Each read returns the next message, or nothing if there is none. */
const FROM_RADIO = '2c55e69e-4993-11ed-b878-0242ac120002';
/** Notifies the phone of new messages. */
const FROM_NUM = 'ed9da18c-a800-4f66-a670-aa7547e34453';

/** Connects to real nodes by Web Bluetooth. */
export function createWebNodes(bluetooth: Bluetooth): Nodes {
  const chosen = new Map<string, BluetoothDevice>();
  return {
    isSupported: () => bluetooth.getAvailability(),

    /** The browser shows a list of nearby nodes, of which the user selects one. */
    async scan() {
      const device = await bluetooth.requestDevice({ filters: [{ services: [SERVICE] }] });
      chosen.set(device.id, device);
      // The name can be missing or empty.
      return [{ id: device.id, ...(device.name && { name: device.name }) }];
    },

    async connect(id, { signal, receive, lose }) {
      const device = chosen.get(id);
      const gatt = device?.gatt;
      if (!gatt) throw new NearbyError('link_lost');
      signal.addEventListener('abort', () => gatt.disconnect());
      await gatt.connect();
      // Web Bluetooth can't cancel a connection attempt. Disconnecting makes the following steps reject.
      if (signal.aborted) gatt.disconnect();
      device.addEventListener('gattserverdisconnected', () => lose('link_lost'), { once: true });
      const service = await gatt.getPrimaryService(SERVICE);
      const toRadio = await service.getCharacteristic(TO_RADIO);
      const fromRadio = await service.getCharacteristic(FROM_RADIO);
      const fromNum = await service.getCharacteristic(FROM_NUM);

      // A browser refuses to read a characteristic while it writes one.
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
