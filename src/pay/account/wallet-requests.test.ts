/*
 * Checks both directions of the wallet exchange with the pay service: which wallets go into a
 * request body, and how an answer's bits, counts and address marks are read. Bodies are decoded
 * before they are compared, while answers are given as plain objects.
 */
import { expect, test } from 'vitest';
import type { WalletEntry } from '../../wallet/registry.ts';
import {
  buildRegistryPush,
  daduStateCarriesTruth,
  PUSH_COIN_IDS,
  parseDaduWallets,
  registryPushList,
} from './wallet-requests.ts';

/**
 * A null path leaves the field out altogether, which is how a wallet that is only watched looks.
 */
const wallet = (coinId: string, address: string, derivationPath: string | null = 'm/1') =>
  ({ coinId, address, ...(derivationPath !== null && { derivationPath }) }) as WalletEntry;

const readBody = (body: string) => {
  const fields = new URLSearchParams(body);
  return [fields.get('function'), JSON.parse(fields.get('addresses') ?? '')];
};

test('own receiving addresses are published, with a coin’s first address last', () => {
  const items = registryPushList([
    wallet('bitcoin', 'A'),
    wallet('ethereum', '0xAB'),
    wallet('bitcoin', 'B'),
    wallet('ethereum', '0xab'),
    wallet('bitcoin', 'C'),
    wallet('monero', 'M', ''),
    wallet('bitcoin', 'a stranger’s', null),
    wallet('usdc-eth', ''),
    wallet('__proto__', 'P'),
  ]);
  const all = buildRegistryPush(items, 'link-dadu-wallet');
  // Bitcoin's A, B, C become B, C, A. The two spellings of the ethereum address count as one, and
  // a single address is sent as plain text instead of a list. The wallet without a path and the
  // coin id __proto__ are left out.
  const addresses = { bitcoin: ['B', 'C', 'A'], ethereum: '0xab', monero: 'M' };
  expect(readBody(all.body)).toEqual(['link-dadu-wallet', addresses]);
  expect(all.includedCoins).toEqual(['bitcoin', 'ethereum', 'monero']);
  const none = buildRegistryPush(items, 'unlink-dadu-wallet', ['solana']);
  expect(none).toEqual({ body: 'function=unlink-dadu-wallet&addresses=%7B%7D', includedCoins: [] });
});

test('the answer’s bits have their own order of coins', () => {
  expect(PUSH_COIN_IDS.slice(-2)).toEqual(['sui', 'monero']);
  const coinsOf = (answer: object) => {
    const coins = parseDaduWallets(answer)?.coins ?? {};
    return Object.keys(coins).filter((coin) => coins[coin] === 'pushed');
  };
  // The bit before the last one means monero, although monero is the last entry of PUSH_COIN_IDS.
  expect(coinsOf({ w: 'dadu000000000000010' })).toEqual(['monero']);
  // The bits are also accepted without their prefix, under the name wallets, and beside a response
  // that isn't an object.
  expect(coinsOf({ response: 'an error', wallets: '101' })).toEqual(['ethereum', 'bitcoin']);
});

// A given wk wins over the bits: 7 stays 7 although w has only two ones. Addresses are compared in
// lower case, and only the number 1 marks one as published, not the text '1'. The null entry and
// the value 5 are skipped without failing the whole answer.
test.each<[string, unknown, object | null]>([
  ['its own count', { response: { w: 'dadu101', wk: 7 } }, { keys: 7 }],
  ['no count', { w: 'dadu1010000000000000001' }, { keys: 3 }],
  [
    'a mark for each address',
    {
      w: 'dadu0',
      wa: { __proto__: null, bitcoin: [{ a: 'AB', p: 1 }, { a: 'CD', p: '1' }, null], x: 5 },
    },
    { addresses: { ab: true, cd: false } },
  ],
  ['an empty text', { response: { w: '' } }, null],
  ['nothing', null, null],
])('reads an answer with %s', (_, answer, expected) => {
  const read = parseDaduWallets(answer);
  if (expected) expect(read).toMatchObject(expected);
  else expect(read).toBeNull();
});

test('an empty answer doesn’t count, because it may come from a new session', () => {
  const carriesTruth = (answer: object) => {
    const read = parseDaduWallets(answer);
    return read !== null && daduStateCarriesTruth(read);
  };
  expect(carriesTruth({ w: 'dadu000' })).toBe(false);
  // Even an address marked with 0 shows that the service knows the account, so this answer counts.
  expect(carriesTruth({ w: 'dadu000', wa: { bitcoin: [{ a: 'x', p: 0 }] } })).toBe(true);
});
