import { pairWithNode } from '../../src/mesh/lora/pairing.ts';
import { createNodeSession } from '../../src/platform/meshtastic/node-session.ts';
import { createWebNodes } from '../../src/platform/meshtastic/web-nodes.ts';

const NONCE = 77;
const radio = createNodeSession(createWebNodes(navigator.bluetooth));
const pairing = document.querySelector('output') as HTMLOutputElement;

// The browser opens its device dialog only after a press.
document.querySelector('button')?.addEventListener('click', async () => {
  const [node] = await radio.scanForNodes(0);
  const { status } = await pairWithNode(node?.id ?? '', NONCE, radio);
  pairing.textContent = status;
});

/** An emulated node can't send notifications, so `notify` below imitates them. */
declare const BluetoothRemoteGATTCharacteristic: {
  readonly prototype: BluetoothRemoteGATTCharacteristic;
};
let notifier: EventTarget | null = null;
const { prototype } = BluetoothRemoteGATTCharacteristic;
const { startNotifications } = prototype;
prototype.startNotifications = function () {
  notifier = this;
  return startNotifications.call(this);
};
const notify = () => notifier?.dispatchEvent(new Event('characteristicvaluechanged'));

/** The app's connection to a node, without the screens. */
export const lora = { radio, notify };
Object.assign(window, { lora });
