// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { recordNetSuccess, recordSweepFailure } from '../../core/connectivity.ts';
import { pause } from '../../core/pace.ts';
import { replaceHttpClient } from '../../platform/http.ts';
import { useMarket } from './use-market.ts';

// The services load at first while the directory fails, so the two lists reach the reconnect in
// different states.
test('with the network, only the lists that failed are read again', async () => {
  const asked: string[] = [];
  let isMapUp = false;
  replaceHttpClient(async (url) => {
    asked.push(String(url));
    const item = { id: '1', title: 'Tea', price: 5, currency: 'usdc_base', contact: 'a@b.example' };
    if (String(url).includes('services')) return Response.json({ response: { items: [item] } });
    return isMapUp ? Response.json({ tellers: [{ handle: 'ann' }] }) : Response.error();
  });
  // Created once, outside the render callback, because the hook looks up its state by this object.
  const route = {};
  const { result } = renderHook(() => useMarket(route));
  // A failed first load turns the directory from null into an empty list, which load() still
  // counts as missing.
  await vi.waitFor(() => expect(result.current.directory).toEqual([]));
  await vi.waitFor(() => expect(result.current.services).toHaveLength(1));

  isMapUp = true;
  // Empties the same array that the fake client writes to, so that only requests after the
  // reconnect are counted.
  asked.length = 0;
  act(() => {
    recordSweepFailure(2, false);
    recordSweepFailure(2, false);
    recordNetSuccess();
  });
  await vi.waitFor(() => expect(result.current.directory).toMatchObject([{ handle: 'ann' }]));
  // The services already have an entry, so an unforced load() returns before it fetches them.
  expect(asked.filter((url) => url.includes('services'))).toEqual([]);
});

test('a refresh that fails leaves the list as it was', async () => {
  let isUp = true;
  replaceHttpClient(async (url) => {
    const isMap = String(url).includes('directory');
    // The merchants' list answers last, so that the other answers have been used by then.
    if (isMap) await pause(50);
    // This error arrives with status 200 and has no list in it.
    if (!isUp && !isMap) return Response.json({ error: 'Too many requests' });
    const item = { id: '1', title: 'Tea', price: 5, currency: 'usdc_base', contact: 'a@b.example' };
    return Response.json({ response: { items: [item] }, tellers: [{ handle: isUp ? 'a' : 'b' }] });
  });
  const route = {};
  const { result } = renderHook(() => useMarket(route));
  await vi.waitFor(() => expect(result.current.directory).toMatchObject([{ handle: 'a' }]));
  isUp = false;
  // Forces load() to ask for filled lists again, too.
  act(() => result.current.refresh());
  // The handle changes from "a" to "b" only through the refresh, so this wait proves that the late
  // directory answer has been stored.
  await vi.waitFor(() => expect(result.current.directory).toMatchObject([{ handle: 'b' }]));
  // An empty result is stored only while a list has no entries, so the item from the first load
  // stays.
  expect(result.current.services).toHaveLength(1);
});
