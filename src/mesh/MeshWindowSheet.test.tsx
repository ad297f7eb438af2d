// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { nearbyOf, openAirAs } from '../../sandbox/air/test-nearby.ts';
import { type Sandbox, startSandbox } from '../../sandbox/sandbox.ts';
import { idleState } from '../core/idle-clock.ts';
import { replaceWebSocket } from '../platform/http.ts';
import { APP_HOSTS_SANDBOX } from '../settings.ts';
import { MeshWindowSheet } from './MeshWindowSheet.tsx';

const [OTHER, OWN] = APP_HOSTS_SANDBOX;
/** A busy machine needs more time. */
const PATIENT = { timeout: 20_000 };
// A single wait may last 20 seconds, so Vitest's default limit of five seconds per test would cut
// it off.
vi.setConfig({ testTimeout: 60_000 });

let sandbox: Sandbox;
/**
 * Looked up at each call, because `sandbox` is assigned only in `beforeAll`.
 */
const radio = () => sandbox.services.air.radioOf(OWN);

beforeAll(async () => {
  sandbox = await startSandbox();
  replaceWebSocket(openAirAs(sandbox.port, OWN));
  // The simulated scan finds phones without a delay.
  vi.spyOn(Math, 'random').mockReturnValue(0);
});
afterAll(() => sandbox.close());
// All tests share one sandbox, so changes to the radio would leak into the next test. Grants
// aren't restored here: a test that needs one missing removes it itself.
afterEach(() => {
  cleanup();
  radio().isOn = true;
  radio().refused.clear();
});

async function open(): Promise<void> {
  render(<MeshWindowSheet onClose={() => {}} />);
  fireEvent.click(await screen.findByRole('button', { name: 'Open for 10 minutes' }));
}

/**
 * Asks from outside: the other phone scans for this one, whatever the sheet displays.
 */
const isInAir = async () => (await nearbyOf(sandbox.port, OTHER).scanForMesh(500)).found;

test('an open window counts as user activity, and closes with its button or its sheet', async () => {
  for (const close of [
    () => fireEvent.click(screen.getByRole('button', { name: 'Close mesh mode' })),
    cleanup,
  ]) {
    // Starting from zero, any recorded activity shows up as a larger value.
    idleState.lastTouch = 0;
    await open();
    // The clock drops below ten minutes as soon as the window runs, for example to 09:59.
    await screen.findByText(/^· 09:/, {}, PATIENT);
    expect(idleState.lastTouch).toBeGreaterThan(0);
    await vi.waitFor(async () => expect(await isInAir()).toBe(true), PATIENT);
    close();
    await vi.waitFor(async () => expect(await isInAir()).toBe(false), PATIENT);
  }
});

// A missing grant alone wouldn't show the reason, as the radio then grants it on request (see the
// last test). It must also be listed in `refused`.
test.each([
  ['Bluetooth', 'Nearby handoff needs Bluetooth turned on.', () => (radio().isOn = false)],
  [
    'the permission to be found',
    'Nearby handoff needs the Nearby devices permission.',
    () => radio().granted.delete('advertise') && radio().refused.add('advertise'),
  ],
])('without %s the window shows the reason at once', async (_, text, prepare) => {
  prepare();
  await open();
  await screen.findByText(text, {}, PATIENT);
});

test('a permission granted after the sheet was closed opens no window', async () => {
  radio().granted.delete('advertise');
  await open();
  cleanup();
  // Without this wait, the check below would pass simply because the permission hadn't arrived
  // yet.
  await vi.waitFor(() => expect(radio().granted.has('advertise')).toBe(true), PATIENT);
  expect(await isInAir()).toBe(false);
});
