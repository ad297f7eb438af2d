// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { subscribeSilence } from './connectivity.ts';

test('the browser’s own word for a lost network has the network looked for', () => {
  const look = vi.fn();
  subscribeSilence(look);
  window.dispatchEvent(new Event('offline'));
  expect(look).toHaveBeenCalledOnce();
});
