// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { nearbyOf, openAirAs } from '../../../sandbox/air/test-nearby.ts';
import { type Sandbox, startSandbox } from '../../../sandbox/sandbox.ts';
import { replaceWebSocket } from '../../platform/http.ts';
import { APP_HOSTS_SANDBOX } from '../../settings.ts';
import { encodePacket, type SignedPacket } from '../hand-off/packet.ts';
import { runHolderHandoff } from './hand-over.ts';
import { SendNearby } from './SendNearby.tsx';
import { TakeNearby } from './TakeNearby.tsx';

const PACKET: SignedPacket = {
  v: 1,
  fam: 'evm',
  chainId: 1,
  raw: 'ab'.repeat(110),
  txid: 'c'.repeat(64),
};
const ENVELOPE = encodePacket(PACKET);
/**
 * OTHER is driven directly by the tests; OWN is the phone whose sheets are rendered.
 */
const [OTHER, OWN] = APP_HOSTS_SANDBOX;

let sandbox: Sandbox;
const radio = () => sandbox.services.air.radioOf(OWN);

beforeAll(async () => {
  sandbox = await startSandbox();
  // The sheets' hooks pass no bluetooth of their own and fall back to the shared `nearby`, so the
  // simulated radio is put in beneath it.
  replaceWebSocket(openAirAs(sandbox.port, OWN));
});
afterAll(() => sandbox.close());
// All tests share one radio, so each must leave it supported, switched on and with the three
// permissions granted.
afterEach(() => {
  cleanup();
  Object.assign(radio(), { isSupported: true, isOn: true });
  radio().refused.clear();
  for (const name of ['advertise', 'scan', 'connect'] as const) radio().granted.add(name);
});

/** Waits until the simulated Bluetooth has answered all earlier requests. */
const readState = () => nearbyOf(sandbox.port, OWN).getState();

/**
 * The button that opens a sheet and the one inside it can bear the same name. The last match is
 * the one in the sheet once that is open, so pressing twice first opens it and then confirms.
 */
const press = async (name: string) =>
  fireEvent.click((await screen.findAllByRole('button', { name })).at(-1) as HTMLElement);

test('without the user’s permission nothing is sent, and the user can grant it later', async () => {
  radio().granted.clear();
  radio().refused.add('advertise');
  render(<SendNearby envelope={ENVELOPE} />);
  await press('Allow Nearby devices to send');
  // The request is for advertise and connect, and only advertise is refused. Seeing connect
  // granted proves that the request was answered, and that half a grant isn't enough.
  await waitFor(() => expect(radio().granted.has('connect')).toBe(true));
  await readState();
  expect(screen.queryByText('Hand this payment to a nearby phone?')).toBeNull();

  radio().refused.clear();
  await press('Allow Nearby devices to send');
  await screen.findByText('Hand this payment to a nearby phone?');
  // The user withdraws the permission in the phone's settings.
  radio().granted.clear();
  radio().refused.add('advertise');
  // The sheet is already open, so this press starts the sending, which asks for the permission
  // again and fails.
  await press('Send to a nearby phone');
  await screen.findByText('Nearby handoff needs the Nearby devices permission.');
});

test('a sheet that was closed while waiting can be opened again', async () => {
  render(<SendNearby envelope={ENVELOPE} />);
  // The second round would fail as busy if closing the sheet left the first advertisement running.
  for (let time = 0; time < 2; time += 1) {
    await press('Send to a nearby phone');
    await press('Send to a nearby phone');
    const other = nearbyOf(sandbox.port, OTHER);
    // A scan from another phone proves that the advertisement is really on the air, not just shown
    // in the sheet.
    expect(await other.scanForCourier(10_000)).toMatchObject({ found: true });
    screen.getByText('Waiting for a nearby phone…');
    fireEvent.click(screen.getByRole('button', { name: 'Close sheet' }));
  }
});

test('a phone without Bluetooth LE shows no button', async () => {
  radio().isSupported = false;
  const { container } = render(<TakeNearby onReceived={() => {}} />);
  // Waiting for this answer matters: the container would also be empty while the state is still
  // being read.
  expect(await readState()).toMatchObject({ supported: false });
  expect(container.textContent).toBe('');
});

test('a payment arrives even if its sheet was closed, but not without Bluetooth', async () => {
  const onReceived = vi.fn();
  const bluetooth = nearbyOf(sandbox.port, OTHER);
  // One handoff stays on offer through both searches, since the first attempt to accept it fails
  // on the receiving side.
  const given = runHolderHandoff(ENVELOPE, () => {}, bluetooth);
  render(<TakeNearby onReceived={onReceived} />);
  const search = async () => {
    await press('Take from a nearby phone');
    await press('Take from a nearby phone');
    await screen.findByText('A nearby Dadu App offers 1 payment(s) for delivery.');
  };
  await search();
  // Bluetooth goes off after the offer was found, so the failure comes from connecting and not
  // from the scan.
  radio().isOn = false;
  await press('Accept and receive');
  await screen.findByText('Nearby handoff needs Bluetooth turned on.');
  await press('Open Bluetooth settings');
  await waitFor(() => expect(radio().isOn).toBe(true));
  await press('Done');

  await search();
  await press('Accept and receive');
  // Closes the sheet right after accepting. The receiving hook has no cleanup, so the transfer
  // runs on and still calls onReceived.
  fireEvent.click(screen.getByRole('button', { name: 'Close sheet' }));
  await waitFor(() => expect(onReceived).toHaveBeenCalledWith(PACKET));
  expect(await given).toEqual({ ok: true });
});
