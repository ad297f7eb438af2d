// @vitest-environment happy-dom
import { act, cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { recordNetSuccess, recordSweepFailure } from '../../../core/connectivity.ts';
import { replaceHttpClient } from '../../../platform/http.ts';
import { NoteImage } from './NoteImage.tsx';

afterEach(cleanup);

test('a picture that could not be loaded is requested again after a reconnect', async () => {
  const url = 'https://photos.example/lake.png';
  replaceHttpClient(async () => new Response(null, { status: 503 }));
  render(<NoteImage url={url} />);
  await screen.findByText(url);

  // Has to be in place before the success is recorded, because the new request can start as soon
  // as the component hears of it.
  replaceHttpClient(async () => new Response('PNG', { headers: { 'content-type': 'image/png' } }));
  act(() => {
    // The failures come first, so that the success after them is a change from offline to online.
    for (let at = 0; at < 2; at += 1) recordSweepFailure(2, false);
    recordNetSuccess();
  });
  await screen.findByRole('button', { name: 'Photo' });
  // Checks just once without waiting, so it must follow the search for the button.
  expect(screen.queryByText(url)).toBeNull();
});
