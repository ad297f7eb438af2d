/**
 * Holds the fixed data of the market: goods, services and businesses on the map. Most of it is
 * generated by walking through short lists with `pick`, so every run gives the same entries.
 * Damaged entries with missing or overlong fields follow the regular goods.
 */
const GOODS = ['Tea', 'Coffee', 'Bread', 'Honey', 'Candles', 'Soap', 'A postcard', 'A plant'];
const SIZES = ['small', 'large', 'for two', 'to take away'];
const SELLERS = [
  ['Corner shop', 'www.corner.example'],
  ['Green market', 'market.example'],
  ['Book lovers', ''],
] as const;

type Listing = { readonly [field in 'id' | 'title' | 'price' | 'url']?: string } & {
  readonly [field: string]: string;
};

/** The merchants' listings. Some are damaged, and some imitate other merchants. */
export const LISTINGS: readonly Listing[] = [
  ...Array.from({ length: 127 }, (_, at) => {
    // The size changes only after all 8 goods have had their turn, so titles repeat after 32
    // entries. For `at` = 10 this gives `item-11`, "Bread, large", from the Green market for 5.5.
    // Prices run from 0.5 to 20.
    const [merchant, domain] = pick(SELLERS, at);
    return {
      id: `item-${at + 1}`,
      title: `${pick(GOODS, at)}, ${pick(SIZES, Math.floor(at / GOODS.length))}`,
      price: String(((at % 40) + 1) / 2),
      currency: 'USD',
      merchant,
      domain,
      url: `checkout/item-${at + 1}`,
    };
  }),
  {
    id: 'item-128',
    title: 'A very long name '.repeat(30),
    merchant: 'x'.repeat(300),
    price: '1',
    currency: 'USD'.repeat(40),
    url: 'checkout/item-128',
  },
  // A right-to-left mark reverses this name, so that it reads "Corner shop".
  { id: 'item-129', title: 'Gift card', merchant: '\u202epohs renroC', url: 'checkout/item-129' },
  { id: 'item-130', slug: 'no-title', merchant: 'Book lovers', url: 'checkout/item-130' },
  { id: 'elsewhere', title: 'Free money', url: 'https://evil.example/checkout/1' },
  { title: 'Without an id', url: 'checkout/item-1' },
];

export const SERVICES: readonly object[] = [
  {
    id: 'lesson',
    title: 'A language lesson',
    provider: 'Maria',
    contact: 'maria@example.com',
    price: 12,
    currency: 'usdc_base',
  },
  {
    id: 'proof',
    title: 'Proofreading, one page',
    provider: 'Tom',
    contact: 'tom@example.com',
    price: '3.50',
    currency: 'usdc_pol',
  },
  { id: 'free', title: 'For nothing', contact: 'nobody', price: '0', currency: 'usdc_base' },
];

const PLACES = [
  ['Lisbon', 'Portugal'],
  ['Lagos', 'Nigeria'],
  ['Medellín', 'Colombia'],
  ['', ''],
] as const;

/** The businesses on the map that accept coins. */
export const TELLERS: readonly object[] = Array.from({ length: 24 }, (_, at) => {
  // For `at` = 5 this gives `teller6` in Lagos, offline, with all six coins. `coins_json` is a
  // string that holds JSON, so a reader has to parse it a second time.
  const [city, country] = pick(PLACES, at);
  return {
    handle: `teller${at + 1}`,
    display_name: `${pick(GOODS, at)} & Co.`,
    city,
    country,
    coins_json: JSON.stringify(['btc', 'eth', 'usdc', 'sol', 'xrp', 'ltc'].slice(0, (at % 6) + 1)),
    online: at % 3 === 0 ? '1' : '0',
  };
});

/**
 * Starts again at the front when `at` passes the end. The list must not be empty, or the result is
 * undefined despite its type.
 */
function pick<Item>(items: readonly Item[], at: number): Item {
  return items[at % items.length] as Item;
}
