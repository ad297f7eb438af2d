/*
 * Lets the browser's own Web Bluetooth talk to a sandbox radio node through the emulation commands
 * of the DevTools protocol. Bytes from the node queue up in `waiting`, and each read by the
 * browser takes one entry, while writes go straight to the node. The answering handlers are
 * registered before the emulation is switched on, so no operation arrives without a handler. The
 * caller gets a `disconnect` that ends both sides in a fixed order.
 */
import type { Browser } from 'playwright-core';
import type { RadioNode } from '../../sandbox/lora/radio-node.ts';
import { pause } from '../../src/core/pace.ts';

const ADDRESS = '09:09:09:09:09:09';
const SERVICE = '6ba1b218-15a8-461f-9fa8-5dcae273eafd';
const TO_RADIO = 'f75c76d2-129e-4dad-a1dd-7866124401e7';
const FROM_RADIO = '2c55e69e-4993-11ed-b878-0242ac120002';
const FROM_NUM = 'ed9da18c-a800-4f66-a670-aa7547e34453';
/** The descriptor that switches notifications on. Without it, browsers accept none. */
const NOTIFICATION_SWITCH = '00002902-0000-1000-8000-00805f9b34fb';

/** Emulates this node for the browser's own Bluetooth, as if it were near. */
export async function emulateNode(browser: Browser, node: RadioNode) {
  const waiting: Uint8Array[] = [];
  const phone = node.connect((bytes) => waiting.push(bytes));
  const bluetooth = await browser.newBrowserCDPSession();
  /** True if the browser has read all waiting messages. */
  let isDrained = false;

  bluetooth.on('BluetoothEmulation.gattOperationReceived', ({ address, type }) =>
    bluetooth.send('BluetoothEmulation.simulateGATTOperationResponse', { address, type, code: 0 }),
  );
  bluetooth.on('BluetoothEmulation.characteristicOperationReceived', async (operation) => {
    // Cleared before the answer is sent, so `disconnect` can't cut the link while this operation
    // is still open.
    isDrained = false;
    const { characteristicId, type, data } = operation;
    if (type === 'write') phone.write(Buffer.from(data ?? '', 'base64'));
    // A read of an empty queue is answered with zero bytes. A write gives null, so its answer has
    // no `data` field at all.
    const message = type === 'read' ? (waiting.shift() ?? []) : null;
    const answer = {
      ...{ characteristicId, type, code: 0 },
      ...(message && { data: Buffer.from(message).toString('base64') }),
    };
    await bluetooth
      .send('BluetoothEmulation.simulateCharacteristicOperationResponse', answer)
      // The browser may have disconnected from the node meanwhile.
      .catch(() => {});
    // With two messages waiting, the third read is the first empty one and sets this to true.
    // After a write, `undefined === 0` keeps it false.
    isDrained = message?.length === 0;
  });

  await bluetooth.send('BluetoothEmulation.enable', { state: 'powered-on', leSupported: true });
  await bluetooth.send('BluetoothEmulation.simulatePreconnectedPeripheral', {
    ...{ address: ADDRESS, name: node.name },
    ...{ manufacturerData: [], knownServiceUuids: [SERVICE] },
  });
  const { serviceId } = await bluetooth.send('BluetoothEmulation.addService', {
    ...{ address: ADDRESS, serviceUuid: SERVICE },
  });
  const add = (characteristicUuid: string, properties: object) =>
    bluetooth.send('BluetoothEmulation.addCharacteristic', {
      ...{ serviceId, characteristicUuid, properties },
    });
  await add(TO_RADIO, { write: true });
  await add(FROM_RADIO, { read: true });
  const { characteristicId } = await add(FROM_NUM, { read: true, notify: true });
  await bluetooth.send('BluetoothEmulation.addDescriptor', {
    ...{ characteristicId, descriptorUuid: NOTIFICATION_SWITCH },
  });
  return {
    // Resolves only after the page has made an empty read, so the page must keep reading while
    // this waits.
    async disconnect(): Promise<void> {
      phone.leave();
      // If the emulated node disappears during a read, the browser waits forever.
      while (!isDrained) await pause(50);
      await bluetooth.send('BluetoothEmulation.simulateGATTDisconnection', { address: ADDRESS });
    },
  };
}
