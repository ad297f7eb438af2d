/*
 * Checks the pure readers `netTransfers` and `readNftMeta` with handmade rows, then runs the
 * gallery store against the simulated services of `startTestWorld`. The store lives at module
 * level, so the found items, names and the hidden key carry over from step to step, and the order
 * of the calls matters. The last test uses an address of its own, which makes the store start
 * again with empty results.
 */
import { expect, test } from 'vitest';
import { fetchActivity, getActivity } from '../activity/activity.ts';
import { hiddenNfts } from '../detected/hidden-list.ts';
import { hurry } from '../test-time.ts';
import { startTestWorld } from '../test-world.ts';
import { netTransfers, readNftMeta } from './nft-item.ts';
import { ensureNftMeta, ensureNftSweep, getNftState, hideNft } from './nfts.ts';

/**
 * Mixed case on purpose: the rows below hold this address in lower case, so they only match if
 * case is ignored.
 */
const OWN = `0x${'1A'.repeat(20)}`;
const FRIEND = `0x${'2b'.repeat(20)}`;
const CONTRACT = `0x${'C0'.repeat(20)}`;

const move = (tokenID: string, from: string, to: string, tokenName?: string) => ({
  contractAddress: CONTRACT,
  tokenID,
  from,
  to,
  tokenName,
});
const got = (id: string, name?: string) => move(id, FRIEND, OWN.toLowerCase(), name);
const gave = (id: string) => move(id, OWN.toLowerCase(), FRIEND);

// Rows are newest first, so a count may dip below zero on the way: `gave` then `got` is -1 + 1 =
// 0, not held. For a transfer to oneself the receiver is checked first, which gives +1.
test.each([
  ['an NFT that was sent on isn’t held', [gave('1'), got('1')], []],
  ['an NFT that came back is held', [got('1'), gave('1'), got('1')], ['1']],
  ['an NFT that was sent to the same address is held', [move('1', OWN, OWN)], ['1']],
  [
    'a transfer with invalid addresses is ignored',
    [{ ...got('1'), from: { toString: 1, valueOf: 1 }, to: null }],
    [],
  ],
  ['an invalid token id is ignored', [got('x'), got('"2')], []],
  [
    'at most 60 NFTs are kept',
    Array.from({ length: 70 }, (_, at) => got(String(at))),
    Array.from({ length: 60 }, (_, at) => String(at)),
  ],
])('%s', (_, rows, held) => {
  expect(netTransfers(rows, 1, OWN).map(({ tokenId }) => tokenId)).toEqual(held);
});

test('metadata without a picture is ignored, and invalid fields are removed', () => {
  expect(readNftMeta({ name: 'Lake', image: '' })).toBeNull();
  expect(
    readNftMeta({ name: 7, image: 'x', attributes: [null, { trait_type: {}, value: 3 }, 'odd'] }),
  ).toEqual({ name: null, image: 'x', attributes: [{ trait_type: null, value: '3' }] });
  // Converting this object with `String` would throw, because neither of its methods can be
  // called. Objects must therefore become an empty text before any conversion.
  const hostile = { trait_type: 'a\n\nb', value: { toString: 1, valueOf: 1 } };
  expect(readNftMeta({ name: '\u202eyenom', image: 'x', attributes: [hostile] })).toEqual({
    name: 'yenom',
    image: 'x',
    attributes: [{ trait_type: 'a b', value: '' }],
  });
});

const world = startTestWorld();
/**
 * Falls back to the token id, so one list shows both which items are visible and whose metadata
 * has loaded.
 */
const names = () => getNftState().items.map(({ meta, tokenId }) => meta?.name ?? tokenId);

test('hidden NFTs stay hidden, and a failed search removes no NFT', async () => {
  await hurry(ensureNftSweep(OWN));
  expect(names()).toEqual(['1', '2', '3', '4', '5', '6']);
  const [first, second] = getNftState().items;
  if (!first || !second) throw new Error('no items');
  await hurry(ensureNftMeta(first));
  hideNft(second.key);
  expect(names()).toEqual(['Lake 1', '3', '4', '5', '6']);

  world.services.explorerApi.history.behave('gone');
  // Forced, because the search before is still fresh and would otherwise be reused. The error
  // appears only when every chain has failed.
  await hurry(ensureNftSweep(OWN, true));
  expect(getNftState()).toMatchObject({ error: 'NFT sweep failed', loading: false });
  expect(names()).toEqual(['Lake 1', '3', '4', '5', '6']);
  world.services.explorerApi.history.behave('normal');
  // Needs no force: a search that ended with an error never counts as fresh.
  await hurry(ensureNftSweep(OWN));
  expect(getNftState().error).toBeNull();
  expect(names()).toEqual(['Lake 1', '3', '4', '5', '6']);
  expect(hiddenNfts.toText()).toBe(JSON.stringify([second.key]));
});

test('the gallery does not wait for a long history that is still being loaded', async () => {
  const owner = `0x${'3c'.repeat(20)}`;
  // Deliberately not awaited yet, so that the sweep has to finish while this history is still
  // loading.
  const history = fetchActivity(owner);
  await hurry(ensureNftSweep(owner));
  expect(getNftState(owner).error).toBeNull();
  expect(getActivity(owner).isLoading).toBe(true);
  await hurry(history);
  expect(getActivity(owner).failedChains).toEqual([]);
});
