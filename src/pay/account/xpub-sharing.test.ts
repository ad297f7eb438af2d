/*
 * Checks what survives of a served address pool: first the comparison with the wallet's own
 * derivation, then a locked wallet, then the size limits. The first two tests derive real
 * addresses from a fixed seed phrase, so the expected addresses never change. The pool is module
 * state and is cleared before each test.
 */
import { beforeEach, expect, test } from 'vitest';
import { createSeedOperations } from '../../platform/vault/seed-operations.ts';
import type { DeriveAddress } from '../../wallet/registry.ts';
import {
  clearVerifiedPool,
  currentRotationAddress,
  getVerifiedPool,
  hydrateVerifiedPool,
  removeCoinsFromPool,
  verifiedPoolToJson,
} from './xpub-pool.ts';
import { parseXpubPool, syncAndVerifyPool } from './xpub-sharing.ts';

const vault = createSeedOperations(`${'abandon '.repeat(11)}about`);
const derive: DeriveAddress = async (coinType, path) =>
  (await vault.deriveAddressWithPath(coinType, path)).address;

const BITCOIN_3 = 'bc1qgl5vlg0zdl7yvprgxj9fevsc6q6x5dmcyk3cn3';
const ETHEREUM_1 = '0x6Fac4D18c912343BF86fa7049364Dd4e424Ab9C0';
const BITCOIN_CASH_0 = 'bitcoincash:qqyx49mu0kkn9ftfj6hje6g2wfer34yfnq5tahq3q6';
const served = (...addresses: [number, string][]) => ({
  active: true,
  next: 9,
  addresses: addresses.map(([i, a]) => ({ i, a })),
});

beforeEach(clearVerifiedPool);

test('only addresses that this wallet derives itself are shown', async () => {
  // Index 3 is genuine, while index 4 repeats its address and becomes a mismatch. The trailing
  // space and the index 10,000 already fail the parser, so they vanish without being reported.
  // Litecoin gets a foreign address, tron's `active` is text instead of `true`, and solana isn't a
  // shareable coin.
  const response = {
    bitcoin: served([3, BITCOIN_3], [4, BITCOIN_3], [5, `${BITCOIN_3} `], [10_000, BITCOIN_3]),
    ethereum: served([1, ETHEREUM_1]),
    'bitcoin-cash': served([0, BITCOIN_CASH_0]),
    litecoin: served([7, BITCOIN_3]),
    tron: { ...served([0, BITCOIN_3]), active: 'true' },
    solana: served([0, BITCOIN_3]),
  };
  const { pool, mismatches } = await syncAndVerifyPool({ response }, derive, 5);
  expect(pool).toEqual({
    bitcoin: { active: true, nextIndex: 9, addresses: [{ index: 3, address: BITCOIN_3 }] },
    ethereum: { active: true, nextIndex: 9, addresses: [{ index: 1, address: ETHEREUM_1 }] },
    'bitcoin-cash': {
      active: true,
      nextIndex: 9,
      addresses: [{ index: 0, address: BITCOIN_CASH_0 }],
    },
  });
  expect(mismatches).toEqual(['bitcoin:4', 'litecoin:7']);

  const saved = verifiedPoolToJson();
  clearVerifiedPool();
  // An array isn't accepted as a pool, so the store stays empty.
  hydrateVerifiedPool('{"pool":[]}');
  expect(getVerifiedPool()).toBeNull();
  hydrateVerifiedPool(saved);
  removeCoinsFromPool(['bitcoin']);
  expect(currentRotationAddress(getVerifiedPool(), 'ethereum')?.address).toBe(ETHEREUM_1);
  expect(currentRotationAddress(getVerifiedPool(), 'bitcoin')).toBeNull();
  // Every plain object inherits `constructor`, so a lookup that didn't check for own properties
  // would find something here.
  expect(currentRotationAddress(getVerifiedPool(), 'constructor')).toBeNull();
  expect(getVerifiedPool()?.mismatches).toEqual(['litecoin:7']);
});

test('a wallet that is locked during the check keeps its former pool', async () => {
  const response = { ethereum: served([1, ETHEREUM_1]) };
  const before = await syncAndVerifyPool({ response }, derive, 5);
  const locked = () => Promise.reject(new Error('locked'));
  await expect(syncAndVerifyPool({ response }, locked, 6)).rejects.toThrow('locked');
  // `toBe` compares identity: the rejection must come before the store is written at all.
  expect(getVerifiedPool()).toBe(before);
});

test('a huge answer is read only up to a limit', async () => {
  const many = Array.from({ length: 60 }, (_, i): [number, string] => [i, BITCOIN_3]);
  const coins = Array.from({ length: 20 }, (_, at) => [`coin${at}`, served(...many)]);
  const pool = parseXpubPool({ response: Object.fromEntries(coins) }) ?? {};
  expect(Object.keys(pool)).toHaveLength(16);
  expect(pool.coin0?.addresses).toHaveLength(50);

  const calls: string[] = [];
  // Agrees with every served address, so only the limits can reduce the result.
  const yes: DeriveAddress = async (_, path) => {
    calls.push(path);
    return BITCOIN_3;
  };
  const { pool: kept } = await syncAndVerifyPool(
    { response: { bitcoin: served(...many) } },
    yes,
    5,
  );
  expect(kept.bitcoin?.addresses).toHaveLength(16);
  // All 50 parsed addresses are derived and checked, although only 16 are kept. The eighth call is
  // for index 7.
  expect([calls.length, calls[7]]).toEqual([50, "m/84'/0'/0'/0/7"]);
});
