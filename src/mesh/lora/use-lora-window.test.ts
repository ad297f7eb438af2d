// @vitest-environment happy-dom
import { act, renderHook, waitFor } from '@testing-library/react';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { openAirAs } from '../../../sandbox/air/test-nearby.ts';
import { type Sandbox, startSandbox } from '../../../sandbox/sandbox.ts';
import { replaceWebSocket } from '../../platform/http.ts';
import { APP_HOSTS_SANDBOX } from '../../settings.ts';
import { useLoraWindow } from './use-lora-window.ts';

const [HOST] = APP_HOSTS_SANDBOX;

let sandbox: Sandbox;
/**
 * These are functions because the sandbox exists only after beforeAll has run.
 */
const radio = () => sandbox.services.air.radioOf(HOST);
const isTaken = () => sandbox.services.lora.nodes.hill.isTaken;

beforeAll(async () => {
  sandbox = await startSandbox();
  replaceWebSocket(openAirAs(sandbox.port, HOST));
});
afterAll(() => sandbox.close());

test('shows why the phone can’t use a node', async () => {
  radio().isOn = false;
  const paired = renderHook(useLoraWindow).result;
  await act(() => paired.current.pair([], 'Hill'));
  const off = 'Nearby handoff needs Bluetooth turned on.';
  expect(paired.current.step).toEqual({ kind: 'closed', failure: off });
  radio().isOn = true;

  // With nothing granted and scanning refused, the search must end before it scans.
  radio().granted.clear();
  radio().refused.add('scan');
  const searched = renderHook(useLoraWindow).result;
  await act(() => searched.current.search());
  const refused = 'LoRa pairing needs the Nearby devices permission.';
  expect(searched.current.step).toEqual({ kind: 'closed', failure: refused });
  // Both tests share one sandbox, so the radio's permissions are restored for the pairings that
  // follow.
  radio().refused.clear();
  for (const name of ['advertise', 'scan', 'connect'] as const) radio().granted.add(name);
});

test('disconnects from the node when the window closes, or when the component unmounts while pairing', async () => {
  const start = () => {
    const { result, unmount } = renderHook(useLoraWindow);
    let end = Promise.resolve();
    // The callback returns nothing, so act doesn't wait for the pairing, whose promise lasts until
    // the window closes. It is kept in end and awaited later.
    act(() => {
      end = result.current.pair([], 'Hill');
    });
    return { result, unmount, end };
  };
  const open = start();
  await waitFor(() => expect(open.result.current.step.kind).toBe('running'));
  act(open.result.current.close);
  // The exchange must stop on closing and not last until the time is up; otherwise the test would
  // be stuck here.
  await open.end;
  expect(open.result.current.step).toEqual({ kind: 'closed', failure: null });
  await waitFor(() => expect(isTaken()).toBe(false));

  const gone = start();
  // The unmount has to come when the node is connected but the exchange hasn't started.
  await waitFor(() => expect(isTaken()).toBe(true));
  gone.unmount();
  await gone.end;
  // The last rendered step is still the pairing one, so the window neither began to run nor showed
  // a failure.
  expect(gone.result.current.step.kind).toBe('found');
  await waitFor(() => expect(isTaken()).toBe(false));
});
