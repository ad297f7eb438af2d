// @vitest-environment happy-dom
import { act, cleanup, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { ErrorBoundary } from './ErrorBoundary.tsx';

afterEach(cleanup);

/**
 * While this is true, rendering the component throws, so the test decides from outside when it
 * recovers.
 */
let isBroken = true;
const App = () => {
  if (isBroken) throw new Error('no address');
  return <Text>The screen</Text>;
};

test('an error takes the place of the app until "Try again"', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  render(
    <ErrorBoundary>
      <App />
    </ErrorBoundary>,
  );
  expect(screen.getByText('Dadu App hit an error')).toBeTruthy();
  expect(screen.getByText('no address')).toBeTruthy();

  // This has to come before the press, since the boundary renders its children again at once and
  // would otherwise catch the same error.
  isBroken = false;
  await act(async () => screen.getByRole('button', { name: 'Try again' }).click());
  expect(screen.getByText('The screen')).toBeTruthy();
});
