import { settings } from '../../../settings.ts';

export type CoinMeta = {
  /** The address's page on a public explorer; null where the deployment has none. */
  readonly explorer: (address: string) => string | null;
  /** The scheme of the coin's payment requests; without it no amount can be asked for. */
  readonly uri?: string;
  readonly decimals?: number;
};

const { coinExplorer } = settings;

/** What the receive screens know of a coin, by its id. */
export const COIN_META: Readonly<Record<string, CoinMeta>> = {
  ethereum: {
    explorer: pageOn(settings.evmExplorer[1], '/address/'),
    uri: 'ethereum',
    decimals: 18,
  },
  bitcoin: { explorer: pageOn(coinExplorer.bitcoin, '/address/'), uri: 'bitcoin', decimals: 8 },
  litecoin: {
    explorer: pageOn(coinExplorer.litecoin, '/litecoin/address/'),
    uri: 'litecoin',
    decimals: 8,
  },
  dogecoin: {
    explorer: pageOn(coinExplorer.dogecoin, '/dogecoin/address/'),
    uri: 'dogecoin',
    decimals: 8,
  },
  'bitcoin-cash': {
    explorer: pageOn(coinExplorer['bitcoin-cash'], '/bitcoin-cash/address/'),
    uri: 'bitcoincash',
    decimals: 8,
  },
  solana: { explorer: pageOn(coinExplorer.solana, '/account/') },
  ripple: { explorer: pageOn(coinExplorer.ripple, '/accounts/') },
  tron: { explorer: pageOn(coinExplorer.tron, '/#/address/') },
  stellar: { explorer: pageOn(coinExplorer.stellar, '/explorer/public/account/') },
  algorand: { explorer: pageOn(coinExplorer.algorand, '/account/') },
  tezos: { explorer: pageOn(coinExplorer.tezos, '/') },
  polkadot: { explorer: pageOn(coinExplorer.polkadot, '/account/') },
  ton: { explorer: pageOn(coinExplorer.ton, '/') },
};

function pageOn(site: string | undefined, path: string): CoinMeta['explorer'] {
  return (address) => (site ? `${site}${path}${address}` : null);
}
