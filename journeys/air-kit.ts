import { openAirAs } from '../sandbox/air/test-nearby.ts';
import type { Phone } from './kit.ts';

/**
 * Bluetooth and LoRa work without a network. The sandbox simulates them with sockets, which an offline
 * browser can't open, so they are opened outside the browser.
 */
export async function reachAir({ context, address }: Phone): Promise<void> {
  const { hostname, port } = new URL(address);
  await context.routeWebSocket(/^ws:\/\/(air|lora)\./, (page) => {
    const air = openAirAs(Number(port), hostname)(page.url());
    air.onmessage = ({ data }) => page.send(String(data));
    air.onclose = ({ reason }) => void page.close(reason ? { code: 4000, reason } : {});
    page.onMessage((text) => air.send(String(text)));
    page.onClose(() => air.close());
  });
}
