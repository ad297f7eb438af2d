/*
 * Calls the Solana reader directly, without the queue, and compares its answers with the holdings
 * it was given. Answers are matched by position, so one that is missing has to stay in the list as
 * null.
 */
import { expect, test } from 'vitest';
import { scaledMint } from '../../../sandbox/solana/accounts.ts';
import { getSendAssets } from '../assets.ts';
import type { SendAsset } from '../send-asset.ts';
import { hurry } from '../test-time.ts';
import { startTestWorld } from '../test-world.ts';
import { SOLANA_READER } from './solana.ts';

const ME = '9xQeWvG816bUx9EPjHmaT23yvVM2ZWbrrpZb9PusVFin';
const FRIEND = '4Nd1mBQtrMJVYVfKf2PJy9NZUZdTAsp7D4xWLs4gDB4T';
const world = startTestWorld();

const assetOf = (key: string) => getSendAssets().find((asset) => asset.key === key) as SendAsset;

test('the coins and tokens of several owners are read with one request', async () => {
  const { solana } = world.services;
  const eurc = assetOf('solana-eurc');
  solana.setTokens(ME, eurc.contract as string, 80n);
  // The reader's defaults turn an address without an account into 0n; null is left for what can't
  // be read.
  solana.close(FRIEND);
  const held: readonly [string, string, bigint | null][] = [
    // The stablecoins in the token list use the older token program.
    [ME, 'solana-eurc', 80n],
    ['what somebody typed', 'native-solana', null],
    [ME, 'solana-spyx', 150_000_000n],
    [FRIEND, 'native-solana', 0n],
    [ME, 'solana-xsgd', 0n],
    [ME, 'native-solana', 40_000_000_000n],
  ];
  const read = () =>
    hurry(SOLANA_READER.read(held.map(([owner, key]) => ({ owner, asset: assetOf(key) }))));
  // The invalid address is left out of the request, so five addresses stand for six holdings: the
  // last holding, at 5, has its account at 4.
  expect(await read()).toEqual(held.map(([, , amount]) => amount));
  const [node] = solana.hosts;
  // Counted after a first read, which may also have to look up token programs and scales.
  const before = node?.requestCount ?? 0;
  await read();
  expect(node?.requestCount).toBe(before + 1);
});

test('after a stock split, the balance is multiplied by the token’s new factor', async () => {
  const { solana } = world.services;
  const asset = assetOf('solana-nvdax');
  const mint = asset.contract as string;
  solana.put(mint, scaledMint(mint, 5.01));
  solana.setTokens(ME, mint, 300_000_001n);
  // 300,000,001 × 5.01 is 1,503,000,005.01, and the fraction of a base unit is dropped.
  expect(await hurry(SOLANA_READER.read([{ owner: ME, asset }]))).toEqual([1_503_000_005n]);
});

test('if a node doesn’t know a token, only this token’s balance is missing', async () => {
  const { solana } = world.services;
  const [tesla, sol] = ['solana-tslax', 'native-solana'].map(assetOf) as [SendAsset, SendAsset];
  solana.setTokens(ME, tesla.contract as string, 7n);
  solana.put(tesla.contract as string, null);
  const read = () => hurry(SOLANA_READER.read([tesla, sol].map((asset) => ({ owner: ME, asset }))));
  // Without a program or a scale the 7 units can't be stated, and 0n would look like an empty
  // account.
  expect(await read()).toEqual([null, 40_000_000_000n]);
});
