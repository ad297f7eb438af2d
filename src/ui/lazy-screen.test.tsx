// @vitest-environment happy-dom
import { act, cleanup, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { lazyScreen, lazySheet } from './lazy-screen.ts';
import { ToastHost } from './toast.tsx';

const server = vi.fn<() => Promise<Response>>();

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', server);
  // Each test starts offline. A test that needs the server replaces this answer.
  server.mockRejectedValue(new TypeError('Failed to fetch'));
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/**
 * The async variant also lets promises settle between timers, and `act` applies the state changes
 * that they cause.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
const missing = () => Promise.reject(new TypeError('Failed to fetch dynamically imported module'));

test('a screen whose file is missing opens as soon as the app’s server answers', async () => {
  // Only the first call fails. A failed load leaves `file.screen` null, so a later call runs
  // `load` again and gets the component.
  const load = vi.fn(async () => () => <Text>The screen</Text>).mockImplementationOnce(missing);
  const Screen = lazyScreen(load);
  render(<Screen />);
  // While requests to the server fail, the file isn't requested again, so `load` still has one
  // call after 7 seconds.
  await pass(7000);
  expect(screen.getByText('This screen needs the internet once')).toBeTruthy();
  expect(load).toHaveBeenCalledTimes(1);

  server.mockResolvedValue(new Response());
  await pass(3000);
  expect(screen.getByText('The screen')).toBeTruthy();
});

// Here `load` fails each time, so an answer from the server can't be enough to open the screen.
test('when the server answers but the file doesn’t load, the screen offers a restart', async () => {
  const Screen = lazyScreen(missing);
  server.mockResolvedValue(new Response());
  render(<Screen />);
  await pass(100);
  await pass(3000);
  expect(screen.getByRole('button', { name: 'Restart' })).toBeTruthy();
});

test('a sheet whose file is missing closes and shows the reason', async () => {
  const Sheet = lazySheet<{ onClose: () => void }>(missing);
  const onClose = vi.fn();
  // The toast host is rendered beside the sheet, so the message has a place to appear that doesn't
  // depend on the sheet.
  render(
    <>
      <Sheet onClose={onClose} />
      <ToastHost />
    </>,
  );
  await pass(100);
  expect(onClose).toHaveBeenCalledOnce();
  expect(screen.getByText('This part of the app needs the internet once.')).toBeTruthy();
});
