// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { subscribeSilence } from './connectivity.ts';

test('when the browser reports a lost network, the app checks the network', () => {
  const look = vi.fn();
  // Importing the module has already passed `reportSilence` to `onNetworkLoss`, so the event needs
  // only a listener here.
  subscribeSilence(look);
  window.dispatchEvent(new Event('offline'));
  expect(look).toHaveBeenCalledOnce();
});
