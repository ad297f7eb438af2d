/*
 * Holds the extended public keys that a person links, one per coin, and derives receiving
 * addresses from them on request. Linking checks the coin name and the key's form before anything
 * is stored. The pool is computed anew for each answer from the stored keys, except where a
 * swapped address has been planted for a coin and index.
 */
import { HDKey } from '@scure/bip32';
import { parseJson } from '../../../src/core/parse.ts';
import { VAULT_COINS } from '../../../src/platform/vault/coins/coins.ts';
import { refuse } from './refuse.ts';

const POOL_SIZE = 5;
const VERSIONS = {
  x: { private: 0x0488ade4, public: 0x0488b21e },
  z: { private: 0x04b2430c, public: 0x04b24746 },
};
const COIN_TYPES = {
  bitcoin: 'BITCOIN',
  litecoin: 'LITECOIN',
  dogecoin: 'DOGECOIN',
  'bitcoin-cash': 'BITCOINCASH',
  ripple: 'RIPPLE',
  tron: 'TRON',
  ethereum: 'ETHEREUM',
} as const;

/** The extended public keys that a person has shared, and the addresses derived from them. */
export function createKeyring() {
  const keys = new Map<keyof typeof COIN_TYPES, HDKey>();
  /** Wrong addresses that are served instead of the derived ones, by coin and index. */
  const swapped = new Map<string, string>();

  return {
    link(sent: Readonly<Record<string, unknown>>) {
      // Reads all entries before storing any, so one bad key refuses the whole request and leaves
      // the ring unchanged.
      const read = Object.entries(sent).map(
        ([coin, key]) => [readCoin(coin), readKey(coin, key)] as const,
      );
      if (read.length === 0) refuse('no keys');
      for (const [coin, key] of read) keys.set(coin, key);
      return {};
    },
    unlink(text: string | null) {
      const coins = parseJson(text);
      if (!Array.isArray(coins)) return refuse('coins: no list');
      for (const coin of coins) keys.delete(readCoin(String(coin)));
      // An empty list means all coins: "[]" removes every key, while '["tron"]' removes one.
      if (coins.length === 0) keys.clear();
      return {};
    },
    describePool() {
      return Object.fromEntries([...keys].map(([coin, key]) => [coin, describe(coin, key)]));
    },
    /** Simulates a dishonest service that replaces one of the user's addresses with its own. */
    swapAddress: (coin: string, index: number, address: string): void =>
      void swapped.set(`${coin}:${index}`, address),
  };

  // Lists indexes 0 to 4 and names 5 as the next one. Swapped addresses are looked up first and
  // are kept apart from the keys, so they outlast unlinking and linking again.
  function describe(coin: keyof typeof COIN_TYPES, key: HDKey) {
    const indexes = Array.from({ length: POOL_SIZE }, (_, index) => index);
    return {
      active: true,
      next: POOL_SIZE,
      addresses: indexes.map((i) => ({
        i,
        a: swapped.get(`${coin}:${i}`) ?? addressAt(coin, key, i),
      })),
    };
  }
}

function addressAt(coin: keyof typeof COIN_TYPES, key: HDKey, index: number): string {
  // Child 0, then the index: the third address is 0/2 below the shared key. Both steps are
  // unhardened, as derivation from a public key requires.
  const { publicKey } = key.deriveChild(0).deriveChild(index);
  return publicKey ? VAULT_COINS[COIN_TYPES[coin]].address(publicKey) : refuse('no key');
}

/**
 * `Object.hasOwn` also refuses inherited names such as "toString", which `in` would accept.
 */
const readCoin = (coin: string): keyof typeof COIN_TYPES =>
  Object.hasOwn(COIN_TYPES, coin)
    ? (coin as keyof typeof COIN_TYPES)
    : refuse(`${coin}: no such coin`);

function readKey(coin: string, text: unknown): HDKey {
  // Bitcoin and litecoin keys must start with "zpub", all others with "xpub". The same letter
  // picks the version numbers that the parser expects.
  const form = coin === 'bitcoin' || coin === 'litecoin' ? 'z' : 'x';
  if (typeof text !== 'string' || !text.startsWith(`${form}pub`)) return refuse(`${coin}: no key`);
  try {
    return HDKey.fromExtendedKey(text, VERSIONS[form]);
  } catch {
    return refuse(`${coin}: no key`);
  }
}
