import { refuse } from './refuse.ts';

/** The order of the coins in the bit string of the answer. */
// biome-ignore format: a list of coins
const ORDER = [
  'ethereum', 'solana', 'bitcoin', 'litecoin', 'dogecoin', 'bitcoin-cash', 'ripple', 'tron',
  'stellar', 'algorand', 'tezos', 'polkadot', 'ton', 'monero', 'sui',
];

/** The addresses at which a person wants to be paid. */
export function createAddressBook() {
  /** For each coin, every address that was ever linked, and whether it is still linked. */
  const coins = new Map<string, Map<string, boolean>>();

  function mark(sent: Readonly<Record<string, unknown>>, isLinked: boolean) {
    const entries = Object.entries(sent).map(([coin, value]) => readEntry(coin, value));
    if (entries.length === 0) refuse('no addresses');
    for (const [coin, addresses] of entries) {
      const known = coins.get(coin) ?? new Map<string, boolean>();
      coins.set(coin, known);
      for (const address of addresses) {
        if (!isLinked && !known.has(address)) continue;
        // An address that is linked again becomes the newest one.
        if (isLinked) known.delete(address);
        known.set(address, isLinked);
      }
    }
    return { keys: list().length };
  }

  const list = (): readonly string[] =>
    [...coins.values()].flatMap((known) =>
      [...known].flatMap(([address, isLinked]) => (isLinked ? [address] : [])),
    );

  return {
    link: (sent: Readonly<Record<string, unknown>>) => mark(sent, true),
    unlink: (sent: Readonly<Record<string, unknown>>) => mark(sent, false),
    /** All linked addresses. */
    list,
    describe() {
      const isHeld = (coin: string) => [...(coins.get(coin)?.values() ?? [])].includes(true);
      const marks = [...coins].map(([coin, known]) => [
        coin,
        [...known].map(([a, isLinked]) => ({ a, p: isLinked ? 1 : 0 })),
      ]);
      return {
        w: `dadu${ORDER.map((coin) => (isHeld(coin) ? '1' : '0')).join('')}`,
        keys: list().length,
        wa: Object.fromEntries(marks),
      };
    },
  };
}

function readEntry(coin: string, value: unknown): readonly [string, readonly string[]] {
  const addresses: readonly unknown[] = Array.isArray(value) ? value : [value];
  const isAddress = (text: unknown): text is string =>
    typeof text === 'string' && /^[\w:-]{14,120}$/.test(text);
  if (!ORDER.includes(coin) || !addresses.every(isAddress)) return refuse(`${coin}: no address`);
  if (coin === 'ethereum' && addresses.some((address) => address !== address.toLowerCase())) {
    return refuse('ethereum: not in lower case');
  }
  return [coin, addresses];
}
