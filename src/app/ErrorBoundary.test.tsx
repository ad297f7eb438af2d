// @vitest-environment happy-dom
import { act, cleanup, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { ErrorBoundary } from './ErrorBoundary.tsx';
import { lazyScreen } from './lazy-screen.ts';

afterEach(cleanup);

test('an error takes the place of the app until "Try again", which loads what was missing', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const load = vi
    .fn(async () => () => <Text>The screen</Text>)
    .mockRejectedValueOnce(new Error('no network'));
  const Screen = lazyScreen(load);
  await act(async () => {
    render(
      <ErrorBoundary>
        <Screen />
      </ErrorBoundary>,
    );
  });
  expect(screen.getByText('Dadu App hit an error')).toBeTruthy();
  expect(screen.getByText('no network')).toBeTruthy();

  await act(async () => screen.getByRole('button', { name: 'Try again' }).click());
  expect(screen.getByText('The screen')).toBeTruthy();
  expect(load).toHaveBeenCalledTimes(2);
});
